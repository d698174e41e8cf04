namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>How far the player has come in the blood ruin. A layer is passed with three stars, and only then the next one opens.</summary>
public sealed class BloodRuinMode : BaseMode<BloodRuinMode>
{
    public const int UPDATE_INFO = 1, RESULT = 2;
    public const int AllStars = 3;

    const int PlacesAChapter = 1000;
    /// <summary>The guardian of a map has its number and so many more.</summary>
    const uint GuardiansAfterMaps = 100;

    /// <summary>None before the server's first word.</summary>
    public DungeonBloodRuinInfoMsg_8_74? curInfo;
    readonly uint levelNum = 10;

    /// <summary>All layers, in their order.</summary>
    public List<SysAdventure> Layers => field ??= BaseDataMgr.instance.GetDataListByType<SysAdventure>();

    /// <summary>The layers of a page.</summary>
    public uint LevelNum => levelNum;
    /// <summary>The furthest layer that was won, or 0.</summary>
    public uint CurLayer => curInfo?.layer ?? 0;
    public byte CurStar => curInfo?.star ?? 0;
    public byte RemainTimes => curInfo?.remainTimes ?? 0;
    public byte MaxTimes => curInfo?.maxTimes ?? 0;

    public override bool ShowTips
    {
        get => RemainTimes != 0 && OpenLevelLimitManager.CheckOpenState(Function.BloodRuin);
        set => base.ShowTips = value;
    }

    public void UpdateInfo(DungeonBloodRuinInfoMsg_8_74 msg)
    {
        curInfo = msg;
        DataUpdate(UPDATE_INFO);
    }

    static SysAdventure? RowOf(uint layer) => BaseDataMgr.instance.GetDataById<SysAdventure>(layer);

    public bool IsPassed(uint layer) => RowOf(CurLayer) is { } current && RowOf(layer) is { } asked
        && (asked.order < current.order || asked.order == current.order && CurStar == AllStars);

    /// <summary>The place of a layer on its page, from 1.</summary>
    public uint GetLevel(SysAdventure vo) => vo.order % LevelNum is not 0 and var place ? place : LevelNum;

    /// <summary>A page of a chapter, counted from 1.</summary>
    public List<SysAdventure> GetInfo(int page, List<SysAdventure> listVo) => [.. listVo.Skip((page - 1) * (int)LevelNum).Take((int)LevelNum)];

    /// <summary>The layer that the player can play now; none when all are passed.</summary>
    public SysAdventure? Next => RowOf(CurLayer) is not { } current ? Layers.FirstOrDefault()
        : CurStar < AllStars ? current : Layers.Find(row => row.order == current.order + 1);

    /// <summary>The chapter and the page of that layer; at the end, of the last one.</summary>
    public uint[] GetCurLevel() => (Next ?? RowOf(CurLayer)) is { } shown ? [shown.type, (shown.id % PlacesAChapter).Less(1) / LevelNum + 1] : [1, 1];

    /// <summary>Who waits in a layer.</summary>
    public static SysMonsterVo? Guardian(SysAdventure layer) => BaseDataMgr.instance.getSysMonsterVo(layer.map_id + GuardiansAfterMaps);

    /// <param name="layer">0 is the one that can be played now.</param>
    public void RetryBloodRuin(uint layer)
    {
        var row = layer == 0 ? Next ?? RowOf(CurLayer) : RowOf(layer);
        if (row == null) return;
        // On the same map the hero stays where it is, until the map begins anew.
        ushort x = 0, y = 0;
        if (row.map_id == MapParser.Instance.MapId) AppMap.Instance.me?.GetTilePos(out x, out y);
        MapMode.Instance.changeScene(row.map_id, toX: x, toY: y, forceRefresh: true);
    }
}
