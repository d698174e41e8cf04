namespace Realm.Game.Modules.Mounts;

public class WingControl : BaseControl<WingControl>
{
    public void request1() => Send(Module_51.write_51_1());
}
