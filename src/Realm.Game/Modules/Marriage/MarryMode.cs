namespace Realm.Game.Modules.Marriage;

/// <summary>The player's engagement and marriage as the server last told them: the times for weddings, and what a couple shares.</summary>
public sealed partial class MarryMode : BaseMode<MarryMode>
{
    public const int UPDATE_INFO = 1, UPDATE_ROOM = 2, UPDATE_ORDER = 3, UPDATE_MYROOM = 4, UPDATE_HOT = 6, UPDATE_FIRE = 8, UPDATE_MARRY_STATE = 9,
        UPDATE_ADVANCE = 10, UPDATE_WISH_TIMES = 11, UPDATE_WISH = 12, UPDATE_WISH_UP = 13, UPDATE_BOX_INFO = 14, UIDATE_GET_BOX = 15;
    /// <summary>These come with a value: the gold, the balloons that were caught, and the wedding's map.</summary>
    public const int UPDATE_GOLD = 7, UPDATE_BUBBLE = 16, UPDATE_MARRMAP = 17;
    /// <summary>Only scripts raise this.</summary>
    public const int UPDATE_PROPOSE = 5;

    const byte PurchaseReward = 1, DailyReward = 2;
    /// <summary>How something was bought: not for the player by somebody else.</summary>
    internal const byte ByPlayer = 1;

    public MarryUpInfoMsg_152_1 info = new();
    /// <summary>The times of the day, the earliest first.</summary>
    public MarryUpRoomInfoMsg_152_2 roomInfo = new();
    public MarryUpUpdateLoveInfoMsg_152_12 loveInfo = new();
    /// <summary>The time that the couple has booked; 0 for none.</summary>
    public ushort MyRoomId;
    public PCrystalBox boxInfo = new();
    public PBestWish wishInfo = new();
    public PWeddingRing ringInfo = new();

    /// <summary>Who has asked for the player's hand last.</summary>
    public MarryUpPushRequestMsg_152_8? Suitor { get; set; }

    /// <summary>The rings in the order of their levels, from 1 without gaps.</summary>
    public List<SysLoveRingVo> ringDic => field ??= BaseDataMgr.instance.GetDataListByType<SysLoveRingVo>();

    public static List<SysLoveChoic> Kinds => BaseDataMgr.instance.GetDataListByType<SysLoveChoic>();
    /// <summary>The row of a kind of wedding, which count from 1.</summary>
    public static SysLoveChoic? KindOf(int kind) => Kinds.ElementAtOrDefault(kind - 1);

    public bool IsMarried => info.days != 0;
    /// <summary>The partner's looks, once the two are married.</summary>
    public PRoleSurfaceInfo? Spouse => info.surfaceInfo.FirstOrDefault();

    // ---- the couple

    public void UpdateInfo(MarryUpInfoMsg_152_1 msg)
    {
        info = msg;
        boxInfo = msg.crystalBox.FirstOrDefault() ?? boxInfo;
        wishInfo = msg.bestWish.FirstOrDefault() ?? wishInfo;
        ringInfo = msg.ring.FirstOrDefault() ?? ringInfo;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateRoomInfo(MarryUpRoomInfoMsg_152_2 msg)
    {
        msg.list = [.. msg.list.OrderBy(room => room.time)];
        roomInfo = msg;
        DataUpdate(UPDATE_ROOM);
    }

    public void UpdateRoomInfo(MarryUpMyBookRoomMsg_152_4 msg)
    {
        MyRoomId = msg.roomId;
        DataUpdate(UPDATE_MYROOM);
    }

    public void UpdateOrder() => DataUpdate(UPDATE_ORDER);

    public void UpdateLoveInfo(MarryUpUpdateLoveInfoMsg_152_12 msg)
    {
        bool isMine = msg.roleId == MeVo.instance.Id;
        if (isMine) loveInfo = msg;
        var player = AppMap.Instance.GetPlayer($"{msg.roleId}");
        // The state comes last: whoever hears of it asks for the partner.
        if ((isMine ? MeVo.instance : player?.PlayerVo) is { } vo) (vo.loveId, vo.loveName, vo.loveState) = (msg.loveId, msg.loveName, (LoveState)msg.loveState);
        player?.SetLoveName(msg.loveName);
        if (isMine && msg.loveState == (byte)LoveState.SingleDog) MessageManager.Show(Word("MarryMode_1800"));
    }

    public void UpdateMap(uint mapId) => DataUpdateWithParam(UPDATE_MARRMAP, mapId);

    // ---- the ring

    public SysLoveRingVo? RingOf(uint level) => ringDic.Find(row => row.lvl == level);

    /// <summary>The row of the couple's ring; that of the first level for whoever has none yet.</summary>
    public SysLoveRingVo? RingRow => RingOf(ringInfo.level) ?? RingOf(1);

    public bool IsTopRing => ringInfo.level == ringDic.Count;

    /// <summary>All that the ring gives: what its level does, and for each point that it was fed, what the first material is worth.</summary>
    public OrderedDictionary<int, int> AllAttr()
    {
        OrderedDictionary<int, int> sum = [];
        foreach (var pair in RingRow?.attribute ?? [])
            if (pair is [var id, var value, ..]) Add((int)id, (int)value);
        foreach (var pair in GainsOf(ringDic.FirstOrDefault()?.goods.FirstOrDefault()?.FirstOrDefault() ?? 0))
            if (pair is [var id, var value, ..]) Add(id, (int)(value * (long)ringInfo.exp));
        return sum;

        void Add(int id, int value) => sum[id] = sum.GetValueOrDefault(id) + value;
    }

    /// <summary>Rows of [attribute, value] that one piece of a material adds to the ring.</summary>
    public static int[][] GainsOf(uint goodsId) => TableNumbers.Rows(BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId)?.attr);

    public void UpdateRingInfo(MarryUpRingInfoMsg_152_26 msg)
    {
        ringInfo = msg.ring.FirstOrDefault() ?? ringInfo;
        DataUpdate(UPDATE_ADVANCE);
    }

    public void UpdateRingAdvance(MarryUpAdvanceMsg_152_27 msg)
    {
        ringInfo.exp = msg.exp;
        if (msg.breakThrough == 1) MarryControl.Instance.Request_152_28();
        DataUpdate(UPDATE_ADVANCE);
    }

    public void UpdateRingBreak(MarryUpBreakThroughMsg_152_28 msg)
    {
        (ringInfo.exp, ringInfo.level) = (msg.exp, msg.level);
        DataUpdate(UPDATE_ADVANCE);
    }

    // ---- the wishing tree

    public void UpdateWishInfo(MarryUpBestWishInfoMsg_152_29 msg)
    {
        wishInfo = msg.bestWish.FirstOrDefault() ?? wishInfo;
        DataUpdate(UPDATE_WISH_TIMES);
    }

    public void UpdateWishTimes(MarryUpPurchaseMsg_152_31 msg)
    {
        (wishInfo.count, wishInfo.isOur) = (msg.count, 1);
        if (msg.way == ByPlayer) MessageManager.Show(Word("MarryMode_1700"));
        DataUpdate(UPDATE_WISH_TIMES);
    }

    public void UpdateWish(MarryUpBestWishMsg_152_32 msg)
    {
        MarryQuestionView.Instance.OpenTheView(msg.subject);
        DataUpdate(UPDATE_WISH);
    }

    public void UpdateWishUp(MarryUpUpgradeMsg_152_33 msg)
    {
        (wishInfo.lvl, wishInfo.exp) = ((byte)msg.level, msg.exp);
        DataUpdate(UPDATE_WISH_UP);
    }

    public void UpdateAsk(MarryUpSubAnswerMsg_152_34 msg)
    {
        (wishInfo.exp, wishInfo.count, wishInfo.breakThrough) = (msg.exp, msg.count, msg.breakThrough);
        DataUpdate(UPDATE_WISH_UP);
    }

    // ---- the love box

    public void UpdateBoxInfo(MarryUpCrystalBoxInfoMsg_152_36 msg)
    {
        boxInfo = msg.crystalBox.FirstOrDefault() ?? boxInfo;
        DataUpdate(UPDATE_BOX_INFO);
    }

    public void UpdateGetBox(MarryUpReceiveRewardMsg_152_39 msg)
    {
        if (msg.type == PurchaseReward) boxInfo.isPurchase = 1;
        else if (msg.type == DailyReward) boxInfo.isReward = 1;
        DataUpdate(UIDATE_GET_BOX);
    }
}
