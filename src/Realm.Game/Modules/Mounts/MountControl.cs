namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class MountControl : BaseControl<MountControl>
{
    public void request1() => Send(Module_68.write_68_1());
}
