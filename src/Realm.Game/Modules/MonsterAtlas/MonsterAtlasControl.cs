namespace Realm.Game.Modules.MonsterAtlas;

[Unbuilt]
public class MonsterAtlasControl : BaseControl<MonsterAtlasControl>
{
    public void Send_159_1() => Send(Module_159.write_159_1());
}
