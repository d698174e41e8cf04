namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class ZazeDoorBossControl : BaseControl<ZazeDoorBossControl>
{
    public void Send_156_1() => Send(Module_156.write_156_1());
}
