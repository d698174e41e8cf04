namespace Realm.Game.Modules.Auction;

/// <summary>The auction house as the server last told it: the lists of its pages, the player's stall and what the player follows.</summary>
public sealed partial class AuctionMode : BaseMode<AuctionMode>
{
    public enum Opr : byte { On, Off, OnAgain }

    /// <summary>Where a row stands: in the player's stall, in the guild, in the market, among what the player bids for.</summary>
    public enum ItemType { stand, guildAuction, auction, myAuction }

    public enum GoodsStatus : byte { Forsale = 1, Advance, Off, TimeDelay }

    /// <summary>So many seconds after it was bought, a piece may be sold again.</summary>
    public const int NOT_SELL_TIME = 15 * ServerTime.OneDaySecond;

    public const int UPDATE_AUCTION_INFO = 0;
    public const int UPDATE_MY_STALL = 1;
    public const int UPDATE_HOUSE_BADE = 2;
    public const int UPDATE_SELL_BAG = 3;
    public const int UPDATE_RECORD_INFO = 4;
    public const int UPDATE_SCREENING_INFO = 5;
    public const int UPDATE_SELL_ID = 6;
    public const int UPDATE_BUY_SUCCESS = 8;
    public const int UPDATE_AUCTIONITEM = 10;       // with the list that was refilled
    public const int UPDATE_SUBTYPE_INFO = 14;
    public const int UPDATE_TIPS = 16;
    public const int UPDATE_ITEM_DATE = 37;
    public const int UPDATE_FOCUSON = 39;

    // ---- lists

    /// <summary>The page of the last list, and how many there are.</summary>
    public ushort pageCur, pageSum;
    /// <summary>The list that was asked for goes on with the one that is there.</summary>
    public bool isRefresh;
    /// <summary>The list that was asked for fills the place of a lot that has gone.</summary>
    public bool IsUpdate;

    public List<NewPAuctionHouse> listAuction = [], HouseBadeItems = [];
    public List<PAuctionHouse>? listMyStall;
    public List<PAuctionHouseSubtype>? subtypeInfo;
    public List<PTradeLog>? listRecordSell, listRecordBuy;

    /// <summary>A new query: what comes next replaces the list, whatever an earlier page was waiting for.</summary>
    public void BeginQuery() => isRefresh = IsUpdate = false;

    public void UpdateInfo(ushort page, ushort pageSum, List<PAuctionHouse> items) =>
        Store(listAuction, page, pageSum, items, UPDATE_AUCTION_INFO);

    public void UpdateHouseBade(ushort page, ushort pageSum, List<PAuctionHouse> items) =>
        Store(HouseBadeItems, page, pageSum, items, UPDATE_HOUSE_BADE);

    void Store(List<NewPAuctionHouse> list, ushort page, ushort sum, List<PAuctionHouse> items, int code)
    {
        (pageCur, pageSum) = (Math.Min(page, sum), Math.Max(sum, (ushort)1));
        WaitingView.Instance.CloseView();
        bool goesOn = IsUpdate || isRefresh;
        if (!goesOn) list.Clear();
        foreach (var lot in items)
            if (!goesOn || !list.Exists(held => held.pAuctionHouse.id == lot.id)) list.Add(new(lot, (byte)pageCur));
        if (IsUpdate) DataUpdateWithParam(UPDATE_AUCTIONITEM, list);
        else DataUpdate(code);
    }

    public void UpdateMyStallInfo(List<PAuctionHouse> items)
    {
        listMyStall = items;
        DataUpdate(UPDATE_MY_STALL);
    }

    public void UpdateRecordInfo(List<PTradeLog> sales, List<PTradeLog> purchases)
    {
        (listRecordSell, listRecordBuy) = (sales, purchases);
        DataUpdate(UPDATE_RECORD_INFO);
    }

    public void UpdateSubtypeInfo(List<PAuctionHouseSubtype> info)
    {
        subtypeInfo = info;
        subtypeInfo.StableSort((a, b) => a.subtype - b.subtype);
        WaitingView.Instance.CloseView();
        DataUpdate(UPDATE_SUBTYPE_INFO);
    }

    // ---- buying

    /// <summary>Goods of the last buy-out: its reply names only the lot.</summary>
    public uint buyGoodsId;
    public AuctionHouseBidMsg_71_5? curBuyAuction;
    ulong askedLot;
    /// <summary>The lot is being asked for to buy it out, not to bid for it.</summary>
    public bool buysOut;

    /// <summary>The row whose lot is being asked for, before the player bids or buys.</summary>
    public AuctionItemView? CurItem
    {
        get;
        set
        {
            field = value;
            // The row may show another lot by the time of the answer.
            (askedLot, buysOut) = (value?.Data?.id ?? 0, false);
        }
    }

    /// <summary>Lots as they stand now. The one that the player wants to bid for opens the dialog.</summary>
    public void UpdateItemInfo(List<PAuctionHouse> items)
    {
        foreach (var lot in items)
        {
            Renew(lot);
            if (CurItem == null || lot.id != askedLot)
            {
                if (SubAuctionView.Instance.IsOpened) SubAuctionView.Instance.RowOf(lot.id)?.Data = lot;
                continue;
            }
            var (row, wantsAll) = (CurItem, buysOut);
            if (row.Alive() && row.Data?.id == lot.id) row.Data = lot;
            CurItem = null;
            if (wantsAll)
            {
                row.AskToBuyOut(lot);
                continue;
            }
            if (LotPrices.RowOf(lot.goodsId) is not { } vo) continue;
            uint add = lot.curBidderId != 0 ? vo.premium : 0;
            AuctionBuyView.Instance.OpenView(AuctionBuyView.Bid, lot.price, add, LotPrices.NextBid(lot, vo), GetMoneyType(vo.is_pearl), vo.id,
                () => AuctionControl.Instance.Buy(lot.id, 0));
        }
    }

    /// <summary>The lists give it to their rows again when they scroll.</summary>
    public void Renew(PAuctionHouse lot)
    {
        foreach (var list in (ReadOnlySpan<List<NewPAuctionHouse>>)[listAuction, HouseBadeItems])
            list.Find(held => held.pAuctionHouse.id == lot.id)?.pAuctionHouse = lot;
    }

    public void BuySuccess(AuctionHouseBidMsg_71_5 msg)
    {
        CurItem = null;
        MessageManager.Show(msg.isFixedPrice == 1 ? Word("AuctionControl_200", GoodsConst.GetItemName(buyGoodsId, false)) : Word("AuctionMode_500"));
        curBuyAuction = msg;
        DataUpdate(UPDATE_BUY_SUCCESS);
    }

    /// <summary>A lot is no longer what the page shows: it asks again.</summary>
    public void AuctionItemErrorUpdate()
    {
        CurItem = null;
        if (SubAuctionView.Instance.IsOpened) SubAuctionView.Instance.Reload();
        else if (SubGuildAuctionView.Instance.IsOpened) SubGuildAuctionView.Instance.RequestList();
    }

    public static uint GetMoneyType(bool type) => type ? GoodsConst.SPECIAL_GOLD_GOODS_ID : GoodsConst.DIAM_GOODS_ID;
    public static string GetMoneyName(bool type) => Word(type ? "AuctionMode_400" : "AuctionMode_300");

    /// <summary>A copy that a page may change without touching what the server has sent.</summary>
    public static PAuctionHouse PAuctionHouseClone(PAuctionHouse house) => house.ShallowCopy();

    // ---- selling

    /// <summary>What the player is selling in the market.</summary>
    public PGoods? curAuctionItem;

    public List<PGoods> GetEquipsSellFromBag() => [.. GoodsMode.Instance.AllDic.Values.Where(goods => goods.canAuction != 0)];

    /// <summary>Called when goods have stopped being tradable. The bag tells of that itself.</summary>
    public void UpdateSellFromBag() { }

    public void SellSuccess()
    {
        DataUpdate(UPDATE_SELL_BAG);
        if (EquiptTipsView.Instance.IsOpened) EquiptTipsView.Instance.CloseView();
    }

    // ---- what the player follows

    public List<PAuctionHouseFocus> FocusList = [];
    /// <summary>The settings that were sent clear a choice; otherwise they save one.</summary>
    public bool IsReset;
    /// <summary>Steps for which the main screen still points at a lot; below 0 it does not.</summary>
    public int AuctionHouseFocusTipsTime = -1;

    public void UpdateAuctionHouseFocusInfo(List<PAuctionHouseFocus> list)
    {
        bool knowsNone = FocusList.Count == 0;
        foreach (var entry in list)
            if (!knowsNone && FocusList.Find(held => IsFor(held, entry.type, entry.filter, entry.job)) is { } known)
                (known.goodsList, known.subtypeList) = (entry.goodsList, entry.subtypeList);
            else FocusList.Add(entry);
        MessageManager.Show(Word(IsReset ? "AuctionMode_600" : "AuctionMode_700"));
        DataUpdate(UPDATE_FOCUSON);
    }

    /// <summary>Copies of what is saved for a choice: a page edits them, and the list changes when the server says so.</summary>
    public List<PAuctionHouseFocus> GetPAuctionHouseFocusData(int curType, int curFilter, int curJob) =>
        [.. FocusList.Where(held => IsFor(held, curType, curFilter, curJob)).Select(held => held.DeepCopy())];

    static bool IsFor(PAuctionHouseFocus held, int type, int filter, int job) => (held.type, held.filter, held.job) == (type, filter, job);

    /// <summary>Goods that the player follows are on sale. The main screen itself points at the very finest.</summary>
    public void ShowAuctionHouseFocusTips(AuctionHouseAuctionFocusNoticeMsg_71_40 msg)
    {
        if (PieceOf(msg.goodsId) is { grade: FinestGrade, color: FinestColor, type: (int)GoodsConst.EquipType.Common } piece)
        {
            MainTopRightView.Instance.ShowHuangGuEquiptTips(msg.kind, piece.job);
            AuctionHouseFocusTipsTime = FocusTipsSteps;
        }
        else AuctionFocusTipsView.Instance.OpenAuctionFocusTips(msg.goodsId, msg.id);
    }

    const int FinestGrade = 10, FinestColor = 9, FocusTipsSteps = 15;
    /// <summary>It holds a piece for the job of whoever opens it.</summary>
    const uint Casket = 191050;
    const uint IdsOfAJob = 100_000;

    static SysEquipVo? PieceOf(uint goodsId)
    {
        if (GoodsConst.IsEquip(goodsId)) return BaseDataMgr.instance.getEquipVo(goodsId);
        if (goodsId != Casket || !uint.TryParse(BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId)?.other, out uint drop)) return null;
        return BaseDataMgr.instance.GetDataById<SysDrop>(drop)?.drop_list is [[var first, ..], ..]
            ? BaseDataMgr.instance.getEquipVo((uint)(MeVo.instance.job * IdsOfAJob + first).Less(IdsOfAJob)) : null;
    }

    // ---- the button of the main screen

    /// <summary>The player has not opened the auction house yet.</summary>
    public bool fristClickTips = true;
    public override bool ShowTips => fristClickTips;

    public void FristClick()
    {
        fristClickTips = false;
        DataUpdate(UPDATE_TIPS);
    }

    public override void Clear()
    {
        fristClickTips = true;
        // Its pages keep what was chosen, and the next player is somebody else.
        AuctionView.Instance.Forget();
        base.Clear();
    }
}
