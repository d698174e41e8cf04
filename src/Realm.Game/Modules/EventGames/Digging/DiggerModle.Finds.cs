namespace Realm.Game.Modules.EventGames.Digging;

// What was in the ground, and how it goes on.
public sealed partial class DiggerModle
{
    const int Kind = 0, Id = 1, Count = 2, Triple = 3;
    const float BeforeLooking = 0.5f, BesideABox = 1;

    /// <summary>The find among the others that the map might have led to, in the order of the wheel.</summary>
    public List<PDiggerTreasure> listDiggerResult = [];
    /// <summary>The place of the find in <see cref="listDiggerResult"/>.</summary>
    public int pos;
    public byte rewardType;
    public uint rewardGoodsId, rewardNum;
    /// <summary>Until the player signs out, finds are claimed without a wheel.</summary>
    public bool isSkip;
    public ulong myBoxId;
    /// <summary>The door that the player dug up last.</summary>
    public ulong myNpcId;

    public void GetListDiggerResult(DiggerDoMsg_67_2 msg)
    {
        if (MapView.Instance.IsOpened) MapView.Instance.CloseView();
        // The place is empty now, and the next map leads to another.
        listDiggerPos?.RemoveAll(dug => dug.goods == msg.goods);
        if (msg.goods == PlainMap) CurRunPathVo_low = null;
        else CurRunPathVo_High = null;
        ShowTips = false;
        if (msg.list is not [var find, ..]) return;
        (rewardType, rewardGoodsId, rewardNum) = (find.type, find.id, find.num);
        if ((DiggerType)rewardType == DiggerType.MysticalFB) myNpcId = find.id;
        listDiggerResult = [.. msg.list];
        addShowItemToList();
        listDiggerResult = listSort(listDiggerResult);
        if (isSkip) Request67_4();
        else DiggerView.Instance.OpenView();
        DataUpdate(UPDATE_DIGGEREWARD);
    }

    /// <summary>The other finds of such a map. The last row that reaches up to the player's level counts.</summary>
    public void addShowItemToList()
    {
        var rows = BaseDataMgr.instance.GetDataListByType<SysDigger>();
        uint type = uint.TryParse(StringUtils.GetValueString(BaseDataMgr.instance.getGoodsVo(goodsId)?.other ?? ""), out uint kind) ? kind : 0;
        var row = rows.FindLast(row => row.type == type && row.lvl >= MeVo.instance.Level) ?? rows.LastOrDefault();
        foreach (uint[] other in row?.show.Chunk(Triple) ?? [])
            if (other.Length == Triple)
                listDiggerResult.Add(new() { type = (byte)other[Kind], id = other[Id], num = other[Count] });
    }

    /// <summary>Shuffles the wheel. The first one, which is the find, comes last and tells its place.</summary>
    public List<PDiggerTreasure> listSort(List<PDiggerTreasure> list)
    {
        List<PDiggerTreasure> shuffled = [];
        for (int i = list.Count - 1; i >= 0; i--)
        {
            pos = shuffled.Count == 0 ? 0 : Platform.Random.Next(shuffled.Count);
            shuffled.Insert(pos, list[i]);
        }
        return shuffled;
    }

    /// <summary>The goods that picture a find.</summary>
    public static uint GoodsOf(byte type, uint id) => (DiggerType)type switch
    {
        DiggerType.BossMin => BOSSMIN_ID,
        DiggerType.BossMax => BOSSMAX_ID,
        DiggerType.GoldTree => GOLDTREE_ID,
        DiggerType.box => BOX_ID,
        DiggerType.MysticalFB => MysticalFB_ID,
        _ => id,
    };

    public void getRewardAfter()
    {
        rewardGoodsId = GoodsOf(rewardType, rewardGoodsId);
        var gains = CommonNewItemsAlertView.Instance;
        gains.addOneGoods(rewardGoodsId, rewardNum);
        gains.addComplete();
        gains.CallBack = NexItemsCallBack;
    }

    // ---- the next map

    /// <summary>The find was seen: the next map is read, unless the find itself wants the player's attention.</summary>
    public void NexItemsCallBack()
    {
        if ((DiggerType)rewardType != DiggerType.Item) Main.Session.After(BeforeLooking, AutoOpen);
        else FollowNextMap();
    }

    public void FollowNextMap()
    {
        if (HasNextMap()) AutoNext();
    }

    public void AutoOpen()
    {
        if ((DiggerType)rewardType == DiggerType.box) SpecialAutoNext();
    }

    public void SpecialAutoNext()
    {
        if (HasNextMap()) Main.Session.After(BesideABox, AutoNext);
    }

    /// <summary>Another map of the kind, or else of the other kind. Where a place is known already, the player sets out for it.</summary>
    bool HasNextMap()
    {
        if (Owned(goodsId) > 0) return true;
        uint other = goodsId == PlainMap ? RareMap : PlainMap;
        if (Owned(other) == 0) return false;
        if (listDiggerPos is [var known, ..])
        {
            AutoWabao(known.goods);
            return false;
        }
        goodsId = other;
        return true;
    }

    public bool HasMaps => Owned(PlainMap) + Owned(RareMap) > 0;

    public void AutoNext()
    {
        if (GoodsMode.Instance.GetPGoodsByGoodsId(goodsId) is { } map) Read(map.id, goodsId);
    }

    /// <summary>Reads a map, and follows it as soon as its place is known.</summary>
    public void Read(uint id, uint goodsId)
    {
        if (goodsId == PlainMap) isFirstRequest_low = true;
        else isFirstRequest_high = true;
        GoodsControl.Instance.UseGoods(id, "");
    }
}
