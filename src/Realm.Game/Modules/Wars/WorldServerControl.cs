namespace Realm.Game.Modules.Wars;

public class WorldServerControl : BaseControl<WorldServerControl>
{
    public void Init()
    {
        AppNet.gameNet.send(Module_174.write_174_1());
        AppNet.gameNet.send(Module_174.write_174_2());
        AppNet.gameNet.send(Module_174.write_174_7());
    }
}
