/*
 * Lists the goods held by KingWarMode, one KingShopItem per cell, beside a panel with the details
 * of the chosen one. ShopItemData is the state they share: a cell sets it when it is ticked or
 * updated, and the panel, the count and the purchase all follow from it. Buying and refreshing go
 * out through KingWarControl. The answers come back through the mode, either as a new list, which
 * rebuilds the cells, or as a new stock for one position.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>The king's shop, which takes skill points.</summary>
public sealed class KingShopSimpleView : SimpleView
{
    const uint Payment = 16;
    /// <summary>A purchase names its count in one byte.</summary>
    const int MostAtOnce = byte.MaxValue;
    /// <summary>
    /// Stands as the upper limit of the count until the first item is chosen and sets its own.
    /// </summary>
    const int UntilChosen = 999;
    static readonly Vector3 pad = new(0, 100, 0);

    [Child("mall/scrollView/grid")]   UIGrid mall;
    [Child("mall/scrollView/grid/0")] SceneObject cell;
    [Child("mall/none")]              SceneObject? none;
    [Child("itemInfo/name")]          UILabel itemName;
    [Child("itemInfo/Itemdesc")]      UILabel Itemdesc;
    [Child("itemInfo/icon")]          ItemContainer? picture;
    [Child("itemInfo/num")]           CountStepper stepper;
    [Child("itemInfo/num/input")]     UILabel input;
    [Child("itemInfo/num/diban")]     Button diban;
    [Child("itemInfo/need/value")]    UILabel need;
    [Child("itemInfo/need/icon")]     UISprite needIcon;
    [Child("itemInfo/money/value")]   UILabel money;
    [Child("itemInfo/money/icon")]    UISprite moneyIcon;
    [Child("itemInfo/time")]          UILabel time;
    [Child("btn_buy")]                Button btn_buy;
    [Child("itemInfo/btn_refresh")]   Button btn_refresh;

    /// <summary>
    /// Keyed by the position in the shop, by which a purchase answer names its item.
    /// </summary>
    readonly Dictionary<uint, KingShopItem> ShopItems = [];
    int curCanUseMaxCount = UntilChosen;

    static KingWarMode Mode => KingWarMode.Instance;

    public override void Init()
    {
        needIcon.SetItemIcon(VoUtils.GetMoneyIcon(Payment));
        moneyIcon.SetItemIcon(VoUtils.GetMoneyIcon(Payment));
        stepper.onChange = _ => ShowCount();
        // Text that is no whole number is dropped; a number goes through CurBuyCount and its
        // checks.
        diban.onClick = go => KeyBoardView.Instance.OpenView($"{CurBuyCount}", go, pad, typed => { if (int.TryParse(typed, out int wish)) CurBuyCount = wish; });
        btn_buy.onClick = _ => Buy();
        btn_refresh.onClick = _ => Refresh();
    }

    public override void OnRegiest()
    {
        Listen(RoleMode.Instance, DataUpdate);
        Listen(Mode, DataUpdate);
    }

    public override void Show()
    {
        base.Show();
        UpdateInfo();
    }

    /// <summary>
    /// The sender is tested first, so each mode's codes are compared only with its own constants. A
    /// purchase answer for a position without a cell is ignored.
    /// </summary>
    void DataUpdate(object sender, int code)
    {
        if (sender is RoleMode)
        {
            if (code == RoleMode.UPDATE_FORTUNE) ShowMoney();
        }
        else if (code == KingWarMode.UPDATE_SHOPITEM) UpdateInfo();
        else if (code == KingWarMode.UPDATE_BUYITEM) ShopItems.GetValueOrDefault(Mode.pos)?.UpdateItemCount(Mode.count);
    }

    void ShowMoney() => money.text = CommonPart.Amount(MeVo.instance.medal);

    public void UpdateInfo()
    {
        ShowMoney();
        time.text = Word("KingShopSimpleView_300");
        none?.Active = Mode.items.Count == 0;
        ShopItems.Clear();
        // Other goods may have taken the place of what was chosen.
        if (!Mode.items.Exists(item => item.pos == ShopItemData?.pos)) ShopItemData = null;
        // The loop runs over the places but indexes the items too, so there must not be more
        // places than items.
        var places = VoUtils.GetGameObjList(mall, cell, Mode.items.Count);
        for (int i = 0; i < places.Count; i++)
        {
            var item = new KingShopItem(this);
            item.InitItem(places[i]);
            item.UpdateItem(Mode.items[i]);
            ShopItems[Mode.items[i].pos] = item;
        }
    }

    // ---- what is chosen

    public PShopItem? ShopItemData
    {
        get;
        set
        {
            // Stored before anything is drawn, since ShowCount reads the price from it. Null only
            // clears the choice and leaves the panel as it is.
            field = value;
            if (value == null) return;
            // A stock of 5 starts the count at 1 with limit 5, a stock of 300 is cut to 255, and a
            // stock of 0 makes count and both limits 0.
            curCanUseMaxCount = Math.Min((int)value.count, MostAtOnce);
            stepper.Show(curCanUseMaxCount > 0 ? 1 : 0, curCanUseMaxCount, Math.Min(1, curCanUseMaxCount));
            ShowCount();
            itemName.text = GoodsConst.GetGoodsName(value.goodsId);
            Itemdesc.text = BaseDataMgr.instance.GetDataById<SysItemVo>(value.goodsId)?.desc ?? "";
            picture?.Show(value.goodsId, value.num);
        }
    }

    public int CurBuyCount
    {
        get => ShopItemData == null ? 1 : stepper.Value;
        set
        {
            // A count below 1 is ignored while there is stock; for a sold-out item 0 passes. A
            // count above the limit is not turned away here but goes to the stepper together with
            // the limit.
            if (ShopItemData == null || value < 1 && curCanUseMaxCount > 0) return;
            stepper.Show(value, curCanUseMaxCount, Math.Min(1, curCanUseMaxCount));
            ShowCount();
        }
    }

    void ShowCount()
    {
        input.text = $"{stepper.Value}/{curCanUseMaxCount}";
        // Widened before multiplying, because 255 pieces at 20,000,000 come to 5,100,000,000, more
        // than 32 bits hold.
        need.text = $"{(ulong)stepper.Value * (ShopItemData?.price ?? 0)}";
    }

    // ---- buying

    void Buy()
    {
        // With nothing chosen the button does nothing. The cast to byte below relies on the limit
        // of 255 set when the item was chosen.
        if (ShopItemData is not { } item) return;
        if (item.count == 0) MessageManager.Show(Word("KingShopSimpleView_100"));
        else KingWarControl.Instance.Send_155_13(KingWarView.KINGSHOPTYPE, item.pos, item.goodsId, (byte)CurBuyCount);
    }

    void Refresh()
    {
        var row = BaseDataMgr.instance.GetSysPriceVos(PriceConst.RefreshKingShop);
        if (row?.diam is not { Length: > 0 } prices) return;
        // Each refresh has its own price and the last one repeats: with prices 10, 20 and 50, a
        // RefreshShopTime of 0 costs 10 and one of 5 costs 50.
        uint price = prices[Math.Min(Mode.RefreshShopTime, prices.Length - 1)];
        ConfirmMgr.Instance.ShowCommonAlert(Word("KingShopSimpleView_200", price, VoUtils.GetMoneyName((uint)row.money)), "OK_CANCEL",
            () => KingWarControl.Instance.Send_155_16(KingWarView.KINGSHOPTYPE));
    }
}

/// <summary>One of the goods for sale.</summary>
public sealed class KingShopItem(KingShopSimpleView shop)
{
    const uint Payment = 16;

    [Child("item")]  ItemContainer ic;
    [Child("name")]  UILabel itemName;
    [Child("cur")]   UISprite cur;
    [Child("price")] UILabel ItemCost;
    [Child("")]      UIToggle tog;

    public PShopItem? data { get; private set; }

    public void InitItem(SceneObject cell)
    {
        // Must come first, as the lines below use the fields it fills.
        Binder.Bind(this, cell, nameof(KingShopItem));
        cur.SetItemIcon(VoUtils.GetMoneyIcon(Payment));
        tog.onChange = OnStateChange;
    }

    public void UpdateItem(PShopItem item)
    {
        data = item;
        ic.Show(item.goodsId, item.num);
        itemName.text = GoodsConst.GetGoodsName(item.goodsId);
        ItemCost.text = $"{item.price}";
        ic.IsGray = item.count == 0;
        // What was chosen may be sold out by now, or there again; and something is always chosen.
        if (shop.ShopItemData == null || shop.ShopItemData.pos == item.pos)
        {
            // Ticked silently, because the next line sets the choice itself and OnStateChange
            // would otherwise do it a second time.
            tog.Set(true, notify: false);
            shop.ShopItemData = item;
        }
    }

    public void UpdateItemCount(ushort count)
    {
        if (data == null) return;
        // The same object stands in the mode's list, so the stock changes there too.
        data.count = count;
        ic.IsGray = count == 0;
        // Setting the same item again is deliberate: the setter works out the limit anew. If the
        // stock falls from 5 to 2, the panel goes back to 1/2.
        if (shop.ShopItemData?.pos == data.pos) shop.ShopItemData = data;
    }

    public void OnStateChange(bool state)
    {
        // Unticking is ignored, so the old choice stands until another cell is ticked and replaces
        // it.
        if (state && data != null) shop.ShopItemData = data;
    }
}
