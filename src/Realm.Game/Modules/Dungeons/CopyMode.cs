namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public partial class CopyMode : BaseMode<CopyMode>
{
    public void UpdateCostItemNum(bool changed) { }
    public void ApplyQuitCopy(bool fixedPos, uint map, ushort x, ushort y) => Send(Module_8.write_8_4(fixedPos, map, x, y));
    public (int PanelId, object? PanelData) AfterExitCopyOpenPanelStruct => default;
    public void ResumeCopy() => Send(Module_8.write_8_7());
    public void SetAfterExitCopyOpenPanel(int panel, object? data) { }
    /// <summary>The clock of a dungeon that others play too does not wait.</summary>
    public void PauseCopy()
    {
        if (!MapParser.Instance.NeedSyn) Send(Module_8.write_8_6());
    }
    public bool isCopyMap(SysMapVo? map) => map is { type: MapTypeConst.COPY_MAP };
    /// <summary>The player is ready for the wave.</summary>
    public void StartCopyMonsterBorn() => Send(Module_8.write_8_44());
}
