namespace Realm.Game.Modules.Auction;

/// <summary>The page on which the player sells: what the bag holds that may be auctioned, and the stall with what is on sale.</summary>
public sealed class SubSellView : BaseView<SubSellView>
{
    const int LeastCells = 15;
    const float PressForTips = 0.5f;

    public override bool IsLazyUI => true;

    [Child("count")]                 UILabel labelCount;
    [Child("itemsMy/grid")]          UIGrid gridEquip;
    [Child("noItem")]                EmptyNote goNoItem;
    [Child("hint")]                  UILabel? hint;
    [Child("btnSell")]               Button btnSell;
    [Child("scrollView/itemsStall")] UIGrid itemsStall;

    /// <summary>The rows of the stall, in the order of its lots.</summary>
    readonly List<AuctionItemView> listItemStall = [];

    // What is chosen in the bag; 0 is nothing.
    public uint selectedGoodsIdInBag, selectedIdInBag;
    public PGoods? pgoods;
    /// <summary>The mark of the chosen cell.</summary>
    SceneObject? sellectTog;
    /// <summary>The stack that the page was opened for: its sale is offered as soon as the cells are there.</summary>
    ulong goodsId;
    int VpTimeId;
    bool showedTips;

    /// <summary>The stall: the list that the Mode holds.</summary>
    List<PAuctionHouse> list = [];

    public void OpenViewById(ulong goodsid)
    {
        goodsId = goodsid;
        OpenView();
    }

    public override void Init()
    {
        btnSell.onClick = onSell;
        listItemStall.Clear();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(AuctionMode.Instance, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        AuctionControl.Instance.GetStallInfo();
        updateMyGoods();
    }

    // What the stall was asked for may have been lost with the connection.
    public override void OnReConnect() => AuctionControl.Instance.GetStallInfo();

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (AuctionMode, AuctionMode.UPDATE_MY_STALL): updateMyStall(); break;
            case (AuctionMode, AuctionMode.UPDATE_SELL_BAG):
                AuctionControl.Instance.GetStallInfo();
                updateMyGoods();
                break;
            case (RoleMode, RoleMode.UPDATE_EQUIP): updateMyGoods(); break;
        }
    }

    public override void HandleBeforeCloseView()
    {
        Platform.Timers.Cancel(VpTimeId);
        VpTimeId = 0;
        CloseTips();
        base.HandleBeforeCloseView();
    }

    // ---- the bag

    void updateMyGoods()
    {
        var goods = AuctionMode.Instance.GetEquipsSellFromBag();
        if (goods.Count == 0) Choose(null, null);
        btnSell.onlyRefuses = goods.Count == 0;
        hint?.text = Word(goods.Count == 0 ? "SubSellView.NoGoods" : "SubSellView.Hint");
        gridEquip.Owner.GetOrAdd<UIList>().Fill(Math.Max(LeastCells, goods.Count),
            (cell, i) => setInfo(cell.GetOrAdd<ItemContainer>(), goods.ElementAtOrDefault(i)));
    }

    void Choose(PGoods? goods, SceneObject? mark)
    {
        (pgoods, selectedGoodsIdInBag, selectedIdInBag) = (goods, goods?.goodsId ?? 0, goods?.id ?? 0);
        sellectTog?.Active = false;
        sellectTog = mark;
        sellectTog?.Active = true;
    }

    void setInfo(ItemContainer itemContainer, PGoods? pGoods)
    {
        var cell = itemContainer.Owner;
        var mask = cell.Find("mask");
        var mark = cell.Find("on");
        itemContainer.initContainer().setTipsActive(false);
        bool isChosen = pGoods != null && pGoods.id == selectedIdInBag;
        mark?.Active = isChosen;
        // After a sale the same stack holds less.
        if (isChosen) (pgoods, sellectTog) = (pGoods, mark);
        if (pGoods == null)
        {
            itemContainer.Clear();
            (itemContainer.onPress, itemContainer.onClick) = (null, _ => Choose(null, null));
            mask?.Active = false;
            return;
        }
        itemContainer.Show(pGoods);
        itemContainer.SetBind(pGoods.bind);
        itemContainer.onPress = (_, down) => OnPress(cell, pGoods, down);
        itemContainer.onClick = _ => OnClickCell(pGoods, mark);
        if (cell.Name == "0" && GoodsMode.Instance.GetPGoodsById(selectedIdInBag) is not { canAuction: not 0 }) Choose(pGoods, mark);
        ShowLock(itemContainer, mask, pGoods);
        if (goodsId == 0 || goodsId != pGoods.id) return;
        goodsId = 0;
        Choose(pGoods, mark);
        onSell(btnSell.Owner);
    }

    /// <summary>What was bought a short while ago may not be sold on yet. The server refuses it; the page only says so.</summary>
    static void ShowLock(ItemContainer itemContainer, SceneObject? mask, PGoods goods)
    {
        long left = LotTime.Left(goods.auctionTime) + AuctionMode.NOT_SELL_TIME;
        mask?.Active = left >= 1;
        itemContainer.spriteIcon?.grey = left >= 1;
        mask?.GetOrAdd<Button>().onClick = _ =>
        {
            int now = (int)Math.Max(0, LotTime.Left(goods.auctionTime) + AuctionMode.NOT_SELL_TIME);
            MessageManager.Show(Word("SubSellView_400") + TimeUtil.GetTimeDdHhmmss(now) + Word("SubSellView_500"));
        };
    }

    void OnClickCell(PGoods goods, SceneObject? mark)
    {
        btnSell.text = Word("SubSellView_800");
        Choose(goods, mark);
        // Who has only looked at it does not want to sell it.
        if (!showedTips) onSell(btnSell.Owner);
        showedTips = false;
    }

    void onSell(SceneObject go)
    {
        if (selectedGoodsIdInBag == 0 || pgoods == null) MessageManager.Show(Word("SubSellView_700"));
        else if (pgoods.canAuction != 0)
            AuctionSellTipsView.Instance.Open(selectedGoodsIdInBag, selectedIdInBag, pgoods, AuctionMode.Opr.On, true);
        else
        {
            MessageManager.Show(Word("SubSellView_600"));
            updateMyGoods();
        }
    }

    // ---- tips, for as long as a cell is pressed

    void OnPress(SceneObject cell, PGoods goods, bool down)
    {
        Platform.Timers.Cancel(VpTimeId);
        VpTimeId = 0;
        if (down)
        {
            showedTips = false;
            VpTimeId = cell.Scope.After(PressForTips, () => ShowTips(cell, goods));
        }
        else CloseTips();
    }

    void ShowTips(SceneObject cell, PGoods goods)
    {
        (VpTimeId, showedTips) = (0, true);
        var (x, y) = (cell.Position.X, cell.Position.Y);
        if (GoodsConst.IsEquip(goods.goodsId))
        {
            GoodsTipsView.Instance.CloseView();
            EquiptTipsView.Instance.OpenViewByVo(goods, EquiptTipsState.FuncBtns, PopupRule.A_AutoRule, x, y, 0, false, null, 0, null);
            return;
        }
        EquiptTipsView.Instance.CloseView();
        GoodsTipsView.Instance.openViewByGoodsId(goods.goodsId, PopupRule.B_ManualRule, x, y, null, Word("SubSellView_300"), false);
        GoodsTipsView.Instance.SetBind(goods.bind);
    }

    static void CloseTips()
    {
        if (GoodsTipsView.Instance.IsOpened) GoodsTipsView.Instance.CloseView();
        if (EquiptTipsView.Instance.IsOpened) EquiptTipsView.Instance.CloseView();
    }

    // ---- the stall

    void updateMyStall()
    {
        list = AuctionMode.Instance.listMyStall ?? [];
        listItemStall.Clear();
        itemsStall.Owner.GetOrAdd<UIList>().Fill(list.Count, (node, i) =>
        {
            // A lot whose time is over leaves while it is drawn, and has the rest drawn again.
            if (i >= list.Count) return;
            var row = node.GetOrAdd<AuctionItemView>();
            row.initItem(AuctionMode.ItemType.stand, i);
            var lot = list[i];
            row.Data = lot;
            row.setIconGray(lot.status == (byte)AuctionMode.GoodsStatus.Off);
            node.GetOrAdd<Button>().onClick = onStall;
            if (!listItemStall.Contains(row)) listItemStall.Add(row);
        });
        ShowCount();
    }

    /// <summary>A tap on a lot of the stall. Only scripts do something here.</summary>
    void onStall(SceneObject go) { }

    void ShowCount()
    {
        labelCount.text = Word("SubSellView_100", list.Count);
        goNoItem.Show(list.Count == 0);
    }

    /// <summary>The time of a lot is over: its goods or their price are on the way.</summary>
    public void UpdateAuctionItemlist(ulong id, int index)
    {
        if (index >= list.Count || list.RemoveAll(lot => lot.id == id) == 0) return;
        updateMyStall();
    }
}
