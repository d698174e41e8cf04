namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>The gifts that the server offers for a time, and the windows that open by themselves because of them.</summary>
public sealed class GratiaGiftShopMode : BaseMode<GratiaGiftShopMode>
{
    /// <summary>The list has come; a gift was bought or claimed.</summary>
    public const int UPDATE_GRATIAGIFTSHOP = 141, UPDATE_GRATIAGIFTBUY = 142;

    /// <summary>Gifts of this type grant a buff; all others that are shown in a fight grant a skill.</summary>
    const int BuffGift = 101;
    const int LongestWait = 60;

    public List<POpenServerGift> list = [];
    /// <summary>The player has gone to the month cards, and comes back to the shop from there.</summary>
    public bool CanOpenSelfFormMonCard;
    /// <summary>The player has come back from there: the shop begins with the tab that holds several gifts.</summary>
    public bool OpenFormmMonCard;
    public GiftVO? nowSelectGiftVo;
    /// <summary>Nothing was bought or looked at since the login: the red dot stays lit.</summary>
    public bool isFirst = true;
    /// <summary>A tab has chosen itself, because its gift is paid for.</summary>
    public bool haveRedBall;
    uint time;
    /// <summary>One of its windows has opened by itself since the login.</summary>
    bool fristShow;
    bool isopen;
    /// <summary>The player has pressed the button on the main screen since the login.</summary>
    public bool fristClick;
    public GiftOpenServerGiftBuyMsg_29_142? CurBuyItemInfo;

    // ---- questions

    public bool IsOpen => isopen && OpenLevelLimitManager.CheckOpenState(Function.GiftShopOffer);
    /// <summary>The server time at which it closes.</summary>
    public uint Time => time;
    public bool IsBuyOver => !list.Exists(CanBuy);

    static bool CanBuy(POpenServerGift gift) => gift.remainTimes > 0;
    static SysGiftVo? RowOf(POpenServerGift gift) => BaseDataMgr.instance.GetDataById<SysGiftVo>(gift.id * 100 + gift.type);

    public bool CanShowBuyGiftTips() => MapParser.Instance.Is4_1 && !fristClick && IsOpen && !IsBuyOver;

    /// <summary>The place of the first gift that can still be bought; the first one if there is none.</summary>
    public int GetCanBuyGiftIndex() => Math.Max(0, list.FindIndex(CanBuy));

    public POpenServerGift? getServerGiftByIdAndType(SysGiftVo vo) => list.Find(gift => gift.id == vo.id && gift.type == vo.type);

    /// <summary>The tabs. The gifts for diamonds share one; every other gift has its own.</summary>
    public List<GiftVO> GetData()
    {
        var tabs = new List<GiftVO>();
        var shared = new GiftVO();
        foreach (var gift in list)
        {
            if (RowOf(gift) is not { } row) continue;
            var tab = row.group == GiftVO.Several ? shared : new();
            if (!tabs.Contains(tab)) tabs.Add(tab);
            tab.AddData(gift, row);
        }
        return tabs;
    }

    public List<SysGiftVo> ReturnGiftFormGroup(int groupId) => [.. list.Select(RowOf).OfType<SysGiftVo>().Where(row => row.group == groupId)];
    public uint[][][]? ReturnGiftItems(uint giftId) => BaseDataMgr.instance.GetDataById<SysGiftVo>(giftId)?.goods;
    public List<SysGiftVo> GetAllGift() => [.. list.SelectMany(gift => BaseDataMgr.instance.GetItems<SysGiftVo>(row => row.id == gift.id))];
    public uint GetGiftGroup(uint giftId) => 1;

    // ---- changes

    public void UpdateLimitShop(GiftOpenServerGiftInfoMsg_29_141 msg)
    {
        isopen = msg.giftList.Count > 0;
        if (isopen)
        {
            (time, list) = (msg.giftList[0].endTime, msg.giftList);
            ShowTips = isFirst || IsPaidGiftWaiting;
        }
        else GratiaGiftShopView.Instance.CloseView();
        DataUpdate(UPDATE_GRATIAGIFTSHOP);
    }

    public void UpdateLimitShopBuy(GiftOpenServerGiftBuyMsg_29_142 msg)
    {
        if (list.Find(gift => gift.id == msg.id && gift.type == msg.type) is { } bought) (bought.isPayed, bought.remainTimes) = (0, msg.remainTimes);
        ShowTips = IsPaidGiftWaiting || isFirst;
        (CurBuyItemInfo, isFirst) = (msg, false);
        DataUpdate(UPDATE_GRATIAGIFTBUY);
    }

    bool IsPaidGiftWaiting => IsOpen && list.Exists(gift => gift.isPayed == 1);

    // ---- windows that open by themselves

    public void TryOpenGratiaGiftShopView()
    {
        var shop = GratiaGiftShopView.Instance;
        if (shop.IsOpened || !IsOpen || IsBuyOver || fristShow || !MapParser.Instance.Is4_1) return;
        if (!AwaitsArrival(shop, shop.panelID) && MainView.Instance.IsOpened) Unasked.InTurn(Kind.Window, OfferShop, LongestWait);
    }

    void OfferShop()
    {
        GratiaGiftShopView.Instance.OpenView();
        fristShow = true;
    }

    /// <summary>The small shows stand beside the gift that they belong to.</summary>
    public void TryOpenSKillShowView_1() => Offer(SkillShowView_1.Instance);
    public void TryOpenSKillShowView_2() => Offer(BuffShowView_1.Instance);

    /// <summary>The large show of the chosen gift.</summary>
    public void TryOpenSKillShowView()
    {
        if (nowSelectGiftVo is not { data: [var gift, ..] }) return;
        if (gift.type != BuffGift) Offer(SkillShowView.Instance);
        if (!SkillShowView.Instance.IsOpened) Offer(BuffShowView.Instance);
    }

    void Offer<V>(BaseView<V> show) where V : class, new()
    {
        if (show.IsOpened || AwaitsArrival(show, show.panelID) || !MainView.Instance.IsOpened) return;
        show.OpenView();
        fristShow = true;
    }

    /// <summary>On a new map it takes its turn among all that wants to open then.</summary>
    bool AwaitsArrival(IView view, int panelId) => AutoPopPanelControl.Instance.Add(view, panelId, null, () => fristShow = true);

    public override void Clear()
    {
        fristShow = fristClick = false;
        base.Clear();
    }
}
