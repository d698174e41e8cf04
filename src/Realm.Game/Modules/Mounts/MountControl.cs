namespace Realm.Game.Modules.Mounts;

public class MountControl : BaseControl<MountControl>
{
    public void request1() => AppNet.gameNet.send(Module_68.write_68_1());
}
