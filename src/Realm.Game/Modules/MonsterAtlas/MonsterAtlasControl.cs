namespace Realm.Game.Modules.MonsterAtlas;

public class MonsterAtlasControl : BaseControl<MonsterAtlasControl>
{
    public void Send_159_1() => AppNet.gameNet.send(Module_159.write_159_1());
}
