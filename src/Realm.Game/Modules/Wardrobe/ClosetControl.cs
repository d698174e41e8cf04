namespace Realm.Game.Modules.Wardrobe;

public class ClosetControl : BaseControl<ClosetControl>
{
    public void RequestInfo() => AppNet.gameNet.send(Module_72.write_72_1());
}
