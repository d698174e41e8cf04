namespace Realm.Game.Modules.EventGames.Digging;

/// <summary>
/// Treasure maps. One is read, the player walks to its cross and digs, a wheel shows what was there, and the next map is read by itself:
/// see <see cref="NexItemsCallBack"/>.
/// </summary>
public sealed partial class DiggerModle : BaseMode<DiggerModle>
{
    /// <summary>There is a new find.</summary>
    public const int UPDATE_DIGGEREWARD = 1;

    /// <summary>The goods that stand for finds that are none.</summary>
    public const uint GOLDTREE_ID = 900016, MysticalFB_ID = 900017, BOX_ID = 900018, BOSSMIN_ID = 610280, BOSSMAX_ID = 610281;

    public const uint GOLDTREE_NPC_ID = MonsterConst.GoldTree, BOX_NPC_ID = MonsterConst.DIGGER_BOX;
    public const int FB_SMALL_NPC_ID = 100135, FB_BIG_NPC_ID = 100136, FB_LAST_NPC_ID = 100137;

    /// <summary>Doors to mystical dungeons.</summary>
    public static readonly List<int> list_NpcId = [FB_SMALL_NPC_ID, FB_BIG_NPC_ID, FB_LAST_NPC_ID];

    /// <summary>Goods whose use is not told.</summary>
    public static readonly List<uint> list_DiggerId = [100019, 100020];

    const uint PlainMap = GoodsConst.WabaoItemId, RareMap = GoodsConst.WabaoRareId;
    const int StopBefore = 1, There = 2;

    /// <summary>Where the crosses are of the maps that were read.</summary>
    public List<PDiggerPos>? listDiggerPos;

    /// <summary>Where the two kinds of treasure maps lead.</summary>
    public RunPathVo? CurRunPathVo_low, CurRunPathVo_High;

    /// <summary>A map of this kind is being read: the player sets out as soon as its place is known.</summary>
    public bool isFirstRequest_low, isFirstRequest_high;

    /// <summary>The treasure map that is being followed.</summary>
    public uint goodsId;

    /// <summary>How many boxes were opened today, and how many of them held twice as much.</summary>
    public ushort boxTimes;
    public byte doubleLimitTimes;

    bool _showIsWAbao;

    /// <summary>The player may dig. A fight takes the spade out of its hands, and afterwards it still stands on the cross.</summary>
    public override bool ShowTips { get => _showIsWAbao || CrossHere() != null; set => _showIsWAbao = value; }

    public bool listDiggerPosCountsId(uint goodsId) => listDiggerPos?.Exists(pos => pos.goods == goodsId) == true;

    static uint Owned(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    // ---- requests

    public void Request67_1() => Send(Module_67.write_67_1());
    public void Request67_2()
    {
        goodsId = CrossHere()?.goods ?? goodsId;
        Ask(Module_67.write_67_2(goodsId));
    }

    public void Request67_3(uint treeId) => Ask(Module_67.write_67_3(treeId));
    public void Request67_4() => Ask(Module_67.write_67_4());
    public void Request67_6(uint boxId) => Ask(Module_67.write_67_6(boxId));

    // ---- the way to a cross

    public void GetDiggerInfo(DiggerInfoMsg_67_1 msg)
    {
        listDiggerPos = msg.list;
        foreach (var pos in msg.list)
            if (pos.goods == PlainMap) CurRunPathVo_low = WayTo(pos);
            else if (pos.goods == RareMap) CurRunPathVo_High = WayTo(pos);
        if (msg.list.Count == 0) return;
        if (isFirstRequest_low)
        {
            isFirstRequest_low = false;
            AutoWabao(PlainMap);
        }
        else if (isFirstRequest_high)
        {
            isFirstRequest_high = false;
            AutoWabao(RareMap);
        }
    }

    static RunPathVo WayTo(PDiggerPos pos)
    {
        var spot = MapControl.Instance.getWabaoNewPoint(pos.mapId, new(pos.x, pos.y, 0));
        return new(pos.mapId, spot.X, spot.Y, "", "", StopBefore, false);
    }

    /// <summary>The server did not let a map be read: nobody waits for its place any more.</summary>
    public void ForgetRequests() => isFirstRequest_low = isFirstRequest_high = false;

    /// <summary>Takes the player to the cross of such a map.</summary>
    public void AutoWabao(uint goodsId)
    {
        if (!listDiggerPosCountsId(goodsId)) return;
        this.goodsId = goodsId;
        if ((goodsId == PlainMap ? CurRunPathVo_low : CurRunPathVo_High) is not { } way)
        {
            Request67_1();
            return;
        }
        ViewManager.CloseAllView();
        MessageManager.Show(Word("DiggerModle_100", $"[00cc2d]{BaseDataMgr.instance.GetMapVo(way.MapId)?.name}[-]"));
        AppMap.Instance.me?.SetHalfAi(false);
        if (MeVo.instance.mapId == way.MapId) Walk(way);
        else MapMode.Instance.changeScene(way.MapId, isBornPlace: false, func: () => Walk(way));
    }

    void Walk(RunPathVo way)
    {
        TaskUtil.ForgetWalk();
        // Who stands there already has no way to go, and would never arrive.
        if (IsAt(way)) ShowDiggerIcon(AppMap.Instance.me);
        else AutoRoad.intance.moveTo(way, ShowDiggerIcon, false);
    }

    static bool IsAt(RunPathVo? way)
    {
        if (way == null || way.MapId != MeVo.instance.mapId || AppMap.Instance.me is not { HasObject: true } me) return false;
        me.GetTilePos(out ushort x, out ushort y);
        return MathF.Abs(x - way.x) <= There && MathF.Abs(y - way.y) <= There;
    }

    /// <summary>The cross under the feet of a player who has nothing else to do.</summary>
    PDiggerPos? CrossHere()
    {
        if (listDiggerPos == null || AppMap.Instance.me is not { ActState: 0 }) return null;
        foreach (var cross in listDiggerPos)
            if (IsAt(cross.goods == PlainMap ? CurRunPathVo_low : CurRunPathVo_High)) return cross;
        return null;
    }

    public void ShowDiggerIcon(BaseDisplay? display)
    {
        MessageManager.Show(Word("DiggerModle_200"));
        ShowTips = true;
    }

    // ---- boxes

    public void UpdateBoxTimes(ushort times, byte doubleLimitTimes) => (boxTimes, this.doubleLimitTimes) = (times, doubleLimitTimes);
}
