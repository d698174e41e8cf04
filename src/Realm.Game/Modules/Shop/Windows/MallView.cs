/*
 * Draws the offers of one page into reusable cells and keeps one of them chosen. OpenViewForShop
 * sets the page; opening or UpdateData asks for the lists and draws what is already there, and
 * messages of MallMode draw again. Each draw ends by forcing on the toggle of the chosen cell,
 * which reports to OnStateChange, and that opens the dialog. The choice is remembered in
 * guideGoodsId, togTemp and itemcount, so that it outlives a redraw.
 */
namespace Realm.Game.Modules.Shop.Windows;

/// <summary>One page of the shop: its offers, of which one is chosen and shown in the dialog beside them.</summary>
public sealed class MallView : BaseView<MallView>
{
    /// <summary>The offer and the flag of the tutorial.</summary>
    const uint GuideOffer = 60;
    const int GuideFlag = 41;
    /// <summary>
    /// Has to match the columns of the grid, or the scroll goes to the wrong row.
    /// </summary>
    const int CellsInRow = 2;

    public override bool IsLazyUI => true;

    [Child("scrollView")]      UIScrollView scrollView;
    [Child("scrollView/grid")] UIGrid grid;
    [Child("scrollView/1")]    SceneObject baseGridItem;
    [Child("none")]            EmptyNote NoneObj;
    [Child("ScrollArrow")]     SceneObject scrollArrow;

    UIArrowScrollMove ScrollArrow = null!;
    ItemAsynCreater itemCreat = null!;
    /// <summary>
    /// Kept between draws: the list grows to the longest page shown, and spare cells are hidden.
    /// </summary>
    readonly List<MallItem> cells = [];

    MallShopView.OpenType openType = MallShopView.OpenType.Gift;
    /// <summary>The next question for pages is sent in any case.</summary>
    bool forceApply;
    /// <summary>The offer that is to be chosen at the next draw; 0 is the first one.</summary>
    public uint guideGoodsId;
    /// <summary>The same for the menu at the left; -1 has not been set yet.</summary>
    public int guideGoodsIdLeftSubType = -1;
    /// <summary>
    /// The toggle switched on last. It marks the place of the choice when the offer itself has
    /// gone.
    /// </summary>
    UIToggle? togTemp;
    /// <summary>The row of the chosen offer, from 1 on.</summary>
    int itemcount;
    /// <summary>
    /// Counts draws that had offers. It is still 0 while the first one fills its cells, so the
    /// tutorial button and flag wait for the second.
    /// </summary>
    int guideNum;

    public UIScrollView ScrollView => scrollView;

    public void OpenViewForShop(MallShopView.OpenType openType)
    {
        this.openType = openType;
        // A view that is already open has to be refreshed here, without the forced question that
        // HandleAfterOpenView prepares.
        if (IsOpened) UpdateData();
        else OpenView();
    }

    public override void Init()
    {
        // The cells belong to an earlier layout.
        cells.Clear();
        itemCreat = grid.Owner.GetOrAdd<ItemAsynCreater>();
        itemCreat.itemTemplete = baseGridItem;
        ScrollArrow = scrollArrow.GetOrAdd<UIArrowScrollMove>().Init(scrollView.Owner, itemCreat);
        ScrollArrow.autoHideBtn = false;
        NoneObj.Show(false);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MallMode.Instance, DataUpdated);
        Listen(MallMode.Instance, OfferUpdated);
    }

    public override void HandleAfterOpenView()
    {
        forceApply = true;
        if (openType == 0) openType = MallShopView.OpenType.Gift;
        UpdateData();
    }

    void UpdateData()
    {
        scrollView.Owner.Active = true;
        // The pages are Gift, BindDiamond and Charge, asked for whichever page is on show.
        foreach (byte page in (ReadOnlySpan<byte>)[1, 3, 6]) MallMode.Instance.ApplyLimitInfo(page, forceApply);
        forceApply = false;
        updateView(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // On the BindDiamond page, news of limits and purchases is passed over; UPDATE_GOODSINFO
        // alone redraws it.
        bool showsGifts = openType == MallShopView.OpenType.BindDiamond;
        if (code == MallMode.UPDATE_LIMIT_INFO)
        {
            if (!showsGifts) updateView(true);
        }
        else if (code == MallMode.UPDATE_BUY_INFO && !showsGifts) UpdateViewByBuy();
        else if (code == MallMode.UPDATE_GOODSINFO) updateView(false);
    }

    void OfferUpdated(object sender, int code, object? param) => DataUpdated(sender, code);

    // ---- drawing

    /// <param name="isreset">Goes to the chosen offer.</param>
    public void updateView(bool isreset)
    {
        guideButton = null;
        if (!MallMode.Instance.limit.ContainsKey((byte)openType))
        {
            ShowNothing();
            return;
        }
        UpdateViewByBuy();
        // Has to follow the draw, in which OnStateChange sets itemcount for the chosen cell.
        if (isreset) ScrollArrow.AutoMoveAppointedPosionY2(itemcount);
    }

    void ShowNothing()
    {
        scrollView.Owner.Active = false;
        MallPuyView.Instance.CloseView();
    }

    public void UpdateViewByBuy()
    {
        // The callback may open the dialog at an offer of its own. That offer is taken over as the
        // choice, or the draw below would replace it.
        if (MallShopView.Instance.openShopViewcallback is { } callback)
        {
            callback();
            if (MallPuyView.Instance.plGoods is { } shown)
            {
                guideGoodsId = shown.id;
                if (guideGoodsIdLeftSubType == -1) guideGoodsIdLeftSubType = (int)shown.id;
            }
        }
        updateViewBySubType(MallMode.Instance.getListPlimitgoods((byte)openType, MallMode.Instance.subType));
    }

    public void updateViewBySubType(List<PLimitGoods> goods)
    {
        guideButton = null;
        NoneObj.Show(goods.Count == 0);
        if (goods.Count == 0)
        {
            ShowNothing();
            return;
        }
        scrollView.Owner.Active = true;
        // Runs to the longer of the two: 5 offers on 3 cells add 2 cells, 3 offers on 5 cells hide
        // 2.
        for (int i = 0; i < goods.Count || i < cells.Count; i++)
        {
            if (i == cells.Count) cells.Add(new(itemCreat.Add(onComplete: null), OnStateChange));
            if (i < goods.Count) initGridItem(cells[i], goods[i], i);
            else cells[i].Hide();
        }
        grid.Reposition();
        if (guideNum++ != 0 && !GuideScriptManager.Instance.GetGuideFlag(GuideFlag)) GuideScriptManager.Instance.SetGuideFlag(GuideFlag, true);
        var chosen = Chosen();
        // All offers may have their time later.
        NoneObj.Show(chosen == null);
        if (chosen != null) chosen.Toggle.ForceOn();
        else MallPuyView.Instance.CloseView();
    }

    void initGridItem(MallItem cell, PLimitGoods listing, int index)
    {
        cell.Show(listing);
        if (listing.id == GuideOffer && guideNum != 0) guideButton = cell.Node.GetOrAdd<Button>();
    }

    /// <summary>The goods that an opener wants, the offer that was chosen before, whatever took its place, or else the first one.</summary>
    MallItem? Chosen()
    {
        var shown = cells.FindAll(cell => cell.Node.Active);
        uint goodsId = MallShopView.Instance.openGoodsId;
        // openGoodsId is compared with the first goods of an offer, guideGoodsId with the id of
        // the offer itself. If the chosen offer is gone, the cell of togTemp is taken, and so the
        // choice stays in its place.
        return (goodsId != 0 ? shown.Find(cell => cell.Offer.items is [var goods, ..] && goods.id == goodsId) : null)
            ?? (guideGoodsId != 0 ? shown.Find(cell => cell.Offer.id == guideGoodsId) ?? shown.Find(cell => cell.Toggle == togTemp) : null)
            ?? shown.FirstOrDefault();
    }

    public void OnStateChange(bool state)
    {
        if (!state || UIToggle.current is not { } toggle) return;
        togTemp = toggle;
        int index = cells.FindIndex(cell => cell.Toggle == toggle);
        var offer = MallMode.Instance.GetLimitGoods((byte)openType, cells[index].Offer.id);
        // Index 3 gives 3 / 2 + 1 = 2, the second row.
        itemcount = index / CellsInRow + 1;
        // The wish of the opener is spent. Left standing, it would pull each redraw back from what
        // the player chose since.
        MallShopView.Instance.openGoodsId = 0;
        if (offer == null)
        {
            MallPuyView.Instance.CloseView();
            return;
        }
        guideGoodsId = offer.id;
        MallPuyView.Instance.OpenView(offer, (byte)openType);
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        MoneyView.Instance.ShowGold();
        MallPuyView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
