namespace Realm.Game.Modules.Mounts;

public class WingControl : BaseControl<WingControl>
{
    public void request1() => AppNet.gameNet.send(Module_51.write_51_1());
}
