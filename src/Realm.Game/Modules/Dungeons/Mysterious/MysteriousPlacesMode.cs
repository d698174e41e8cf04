namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>The tower of mysterious places. A floor is named by its map; consecutive floors have consecutive maps.</summary>
public sealed class MysteriousPlacesMode : BaseMode<MysteriousPlacesMode>
{
    public const int UPDATE_LAYER = 0, UPDATE_RANK = 1, UPDATE_TIME = 3;

    /// <summary>The map of the highest floor that is cleared; 0 before the first.</summary>
    public uint layer;
    public List<PMysteriousPlaceRank>? rankList;
    public bool hasGetRank;
    /// <summary>The magic period.</summary>
    public DungeonMysteriousPlaceMagicMsg_8_84 timeInfo = new();
    /// <summary>False after a floor was lost.</summary>
    public bool ChallengeResults = true;

    public List<SysMysteriousPlace> PlaceList => field ??= BaseDataMgr.instance.GetDataListByType<SysMysteriousPlace>();
    public int FloorsCleared => layer == 0 ? 0 : NumberOf(layer);
    public long MagicSecondsLeft => timeInfo.endTime - ServerTime.Instance.Timestamp;

    public bool IsMaxFloor() => PlaceList.Count == 0 || layer == PlaceList[^1].id;
    public SysMysteriousPlace? GetCurFloorCfg() => ChallengeResults ? PlaceList.Find(floor => floor.id == layer) : null;
    public SysMysteriousPlace? GetNextFloorCfg() => PlaceList.Find(floor => layer == 0 || floor.id == layer + 1);
    public SysMysteriousPlace? GetNextTitleCfg() => PlaceList.Find(floor => floor.id > layer && floor.getnew == 1);
    public int GetFloorIndex(uint floor) => PlaceList.Count > 0 ? PlaceList.FindIndex(row => row.id == floor) : 0;
    public bool IsPassed(uint floor) => GetFloorIndex(layer) >= GetFloorIndex(floor);

    /// <summary>As players count, from 1.</summary>
    public int NumberOf(uint floor) => GetFloorIndex(floor) + 1;

    public void UpdateMsg_8_77(uint layer)
    {
        this.layer = layer;
        DataUpdate(UPDATE_LAYER);
    }

    public void UpdateMsg_8_78(List<PMysteriousPlaceRank> rankList)
    {
        this.rankList = rankList;
        DataUpdate(UPDATE_RANK);
    }

    public void UdpateTime(DungeonMysteriousPlaceMagicMsg_8_84 time)
    {
        timeInfo = time;
        DataUpdate(UPDATE_TIME);
    }

    public override void Clear()
    {
        base.Clear();
        hasGetRank = false;
        rankList?.Clear();
    }
}
