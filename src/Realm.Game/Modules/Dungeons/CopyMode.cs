namespace Realm.Game.Modules.Dungeons;

public class CopyMode : BaseMode<CopyMode>
{
    public void SetAfterExitCopyOpenPanel(int panel, object? data) { }
    public void PauseCopy() { }
    public void ResumeCopy() { }
}
