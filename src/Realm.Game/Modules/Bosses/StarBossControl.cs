namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class StarBossControl : BaseControl<StarBossControl>
{
    public void RequestStarBossInfo() => Send(Module_8.write_8_88());
}
