namespace Realm.Game.Modules.Dungeons;

/// <summary>The tower of mysterious places.</summary>
[Unbuilt]
public class MysteriousPlacesMode : BaseMode<MysteriousPlacesMode>
{
    /// <summary>The map of the highest floor that is cleared; 0 before the first.</summary>
    public uint layer;
    /// <summary>False after a floor was lost.</summary>
    public bool ChallengeResults = true;

    static List<SysMysteriousPlace> Floors => BaseDataMgr.instance.GetDataListByType<SysMysteriousPlace>();

    public SysMysteriousPlace? GetCurFloorCfg() => ChallengeResults ? Floors.Find(floor => floor.id == layer) : null;
    public SysMysteriousPlace? GetNextFloorCfg() => Floors.Find(floor => layer == 0 || floor.id == layer + 1);
    public int GetFloorIndex(uint floor) => Floors is { Count: > 0 } floors ? floors.FindIndex(row => row.id == floor) : 0;
    public bool IsPassed(uint floor) => GetFloorIndex(layer) >= GetFloorIndex(floor);

    public void UpdateMsg_8_77(uint layer)
    {
        this.layer = layer;
        DataUpdate(0);
    }
}
