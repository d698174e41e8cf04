namespace Realm.Game.Modules.Dungeons;

public class CopyControl : BaseControl<CopyControl>
{
    public void OpenCopyFailView(int reason, int reviveCount) { }
}
