namespace Realm.Game.Modules.Wardrobe;

[Unbuilt]
public class ClosetControl : BaseControl<ClosetControl>
{
    public void RequestInfo() => Send(Module_72.write_72_1());
}
