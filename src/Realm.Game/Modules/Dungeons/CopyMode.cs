namespace Realm.Game.Modules.Dungeons;

public class CopyMode : BaseMode<CopyMode>
{
    public (int PanelId, object? PanelData) AfterExitCopyOpenPanelStruct => default;
    public void ApplyQuitCopy(bool fixedPos, uint map, ushort transX, ushort transY) { }
    public void ResumeCopy() { }
    public void SetAfterExitCopyOpenPanel(int panel, object? data) { }

    public void PauseCopy() { }
}
