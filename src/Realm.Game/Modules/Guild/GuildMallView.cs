/*
 * Lists the offers of the guild page held by MallMode and shows the chosen one beside them, with
 * its price and a count to buy. Codes from MallMode and GuildMode lead to ShowOffers, which
 * settles on an offer; Choose stores it in limit and marks its row, and UpdatebuyInfo fills the
 * details. Setting CurBuyCount comes last, as it draws the total from limit. onBuy then sends the
 * purchase, or points to where the currency can be got.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's shop. It sells to members for their merit, and the more the higher the guild's level.</summary>
public sealed class GuildMallView : BaseView<GuildMallView>
{
    /// <summary>
    /// The entry in GuildMode's RedPoints that opening this page clears.
    /// </summary>
    const ushort ShopDot = 4;
    /// <summary>The pad of digits leaves the count in sight.</summary>
    static readonly Vector3 padPlace = new(0, -50, 0);

    public override int panelID => Function.GuildShop;
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("scrollview/grid")]                              UIGrid gri_griItem;
    [Child("nothing")]                                      EmptyNote nothing;
    [Child("buyView")]                                      SceneObject go_buyView;
    [Child("buyView/info/itemName")]                        UILabel lab_name;
    [Child("buyView/info/desc/desc")]                       UILabel lab_desc;
    [Child("buyView/info/num")]                             UILabel lab_limit;
    [Child("buyView/info/hav/icon")]                        UISprite sp_hav;
    [Child("buyView/info/hav/num")]                         UILabel lab_hav;
    [Child("buyView/info/item")]                            ItemContainer icon;
    [Child("buyView/info/price/icon")]                      UISprite sp_icon;
    [Child("buyView/info/price/price")]                     UILabel AllPrice;
    [Child("buyView/info/numSelect")]                       CountStepper numSelect;
    [Child("buyView/info/numSelect/use_count/Label")]       UILabel BuyCount;
    [Child("buyView/info/numSelect/use_count/Background")]  Button btn_count;
    [Child("buyView/info/btn_buy")]                         Button btn_buy;
    [Child("buyView/info/none")]                            UILabel lab_none;

    /// <summary>The chosen offer.</summary>
    PLimitGoods? limit;
    /// <summary>Chosen as soon as the offers have come; 0 for none.</summary>
    uint selectId;

    /// <summary>
    /// Currency is counted like goods in the bag, under the item id that belongs to its money type.
    /// </summary>
    static ulong Held(PLimitGoods offer) => GoodsMode.Instance.getGoodsCountInBag(VoUtils.GetMoneyId(offer.moneyType));

    public void OpenView(uint goodsId)
    {
        // Set before opening, since HandleAfterOpenView reads it by way of UpdateInfo.
        selectId = goodsId;
        OpenView();
    }

    public override void Init()
    {
        numSelect.onChange = _ => ShowCount();
        btn_count.onClick = _ => KeyBoardView.Instance.OpenView($"{CurBuyCount}", go_buyView, padPlace, UpdateKeyBoardNum);
        btn_buy.onClick = onBuy;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MallMode.Instance, UpateDateHandle);
        Listen(GuildMode.Instance, UpdateGuildHandle);
    }

    public override void HandleAfterOpenView()
    {
        // Asks for the offers anew, while UpdateInfo below already draws those at hand; the
        // answer's code draws them again.
        MallMode.Instance.ApplyLimitInfo(MallMode.GuildPage, true);
        GuildMode.Instance.RedPoints.RemoveAll(static dot => dot == ShopDot);
        // CloseView turns this back with ShowGold, so the two calls belong together.
        MoneyView.Instance.ShowDevotion();
        UpdateInfo();
    }

    public override void CloseView()
    {
        MoneyView.Instance.ShowGold();
        base.CloseView();
    }

    void UpateDateHandle(object sender, int code)
    {
        if (code is MallMode.UPDATE_LIMIT_INFO or MallMode.UPDATE_GOODSINFO) UpdateInfo();
    }

    /// <summary>The guild's level decides what is sold, and the player's merit what can be paid.</summary>
    void UpdateGuildHandle(object sender, int code)
    {
        // News of the guild keeps the count the player has set. A change of merit redraws just the
        // amounts, and only with an offer chosen, because ShowCount needs limit.
        if (code is GuildMode.UPDATE_GUILD_INFO or GuildMode.UPDATE_GUILD_LEVEL_UP) ShowOffers(keepCount: true);
        else if (code == GuildMode.UPDATE_DEVOTION && limit != null) ShowCount();
    }

    // ---- the offers

    /// <summary>What the shop tells anew, also after a purchase, begins with one again.</summary>
    public void UpdateInfo() => ShowOffers(keepCount: false);

    void ShowOffers(bool keepCount)
    {
        var offers = MallMode.Instance.getPlimitgoods(MallMode.GuildPage);
        // A page that comes again has new records of the same offers.
        var chosen = offers.Find(offer => offer.id == limit?.id) ?? offers.FirstOrDefault();
        // -1 stands for no wish or no match, and offers without items are passed over. On a miss
        // selectId is kept, so the goods can still be chosen when a later update brings them.
        int wanted = selectId == 0 ? -1 : offers.FindIndex(offer => offer.items is [var goods, ..] && goods.id == selectId);
        // The wish is cleared once met; otherwise each later update would pull the choice back to
        // it.
        if (wanted >= 0) (chosen, selectId) = (offers[wanted], 0);
        nothing.Show(offers.Count == 0);
        go_buyView.Active = chosen != null;
        if (chosen == null) return;
        // The ids are compared before Choose overwrites limit. A count is carried over to the same
        // offer alone, never to a different one.
        Choose(chosen, keepCount && chosen.id == limit?.id);
        // Scrolls after Choose, which has filled the list with its rows.
        if (wanted >= 0) gri_griItem.Owner.Get<UIList>()!.ScrollTo(wanted);
    }

    void Choose(PLimitGoods offer, bool keepCount)
    {
        // Stored first, because Left and UpdatebuyInfo read limit and not the parameter.
        limit = offer;
        // The whole list is filled again to move the mark. The offer must be one of the records
        // MallMode holds now, or no row is marked. A click on the row already chosen keeps the
        // count, any other starts at 1.
        gri_griItem.Fill<OfferItem, (PLimitGoods, bool)>(
            MallMode.Instance.getPlimitgoods(MallMode.GuildPage).ConvertAll(other => (other, other == offer)), row => Choose(row.Item1, row.Item1 == limit));
        // A count of 8 with 5 left becomes 5. The inner Max keeps the upper bound at 1 for a
        // sold-out offer, as Clamp throws when the bounds are crossed.
        UpdatebuyInfo(keepCount ? Math.Clamp(CurBuyCount, 1, Math.Max(1, Left)) : 1);
    }

    // ---- buying

    void UpdatebuyInfo(int count)
    {
        var goods = limit!.items.FirstOrDefault();
        var item = BaseDataMgr.instance.getGoodsVo(goods?.id ?? 0);
        (lab_name.text, lab_desc.text) = (item?.name ?? "", item?.desc ?? "");
        lab_limit.text = $"{limit.count}/{limit.sum}";
        icon.Show(goods?.id ?? 0, goods?.count ?? 0);
        sp_icon.SetItemIcon(VoUtils.GetMoneyIcon(limit.moneyType));
        sp_hav.SetItemIcon(VoUtils.GetMoneyIcon(limit.moneyType));
        // Two separate limits: an offer the guild may not buy hides the button and shows the level
        // needed, while a sold-out one leaves the button visible but disabled.
        bool sold = MallMode.GuildMayBuy(limit);
        btn_buy.Owner.Active = sold;
        btn_buy.isEnabled = limit.count > 0;
        lab_none.Owner.Active = !sold;
        lab_none.text = Word("GuildMallView_100", limit.lvlLimit);
        CurBuyCount = count;
    }

    /// <summary>
    /// Capped at int.MaxValue so that the cast cannot overflow; without an offer it is 0.
    /// </summary>
    int Left => (int)Math.Min(limit?.count ?? 0, int.MaxValue);

    /// <summary>More than is left, or none, leaves it as it was; of a sold-out offer it is always none.</summary>
    public int CurBuyCount
    {
        get => numSelect.Value;
        set
        {
            // With 5 left, a value of 7 or 0 is dropped. With none left the value passes, and the
            // stepper gets 0 as both its upper and its lower bound.
            if (Left > 0 && (value < 1 || value > Left)) return;
            numSelect.Show(value, Left, Math.Min(1, Left));
            ShowCount();
        }
    }

    /// <summary>
    /// A count of 0 still shows the price of one piece. Both factors are widened before
    /// multiplying: 50,000 times 100,000 is 5,000,000,000, more than 32 bits hold.
    /// </summary>
    ulong Total => (ulong)limit!.price * (ulong)Math.Max(1, CurBuyCount);

    void ShowCount()
    {
        BuyCount.text = $"{CurBuyCount}";
        lab_hav.text = $"{Held(limit!):N0}";
        AllPrice.text = $"{Total:N0}";
        VoUtils.SetLabelColorByEnough(AllPrice, (long)Total, (long)Held(limit!));
    }

    /// <summary>No digits, or nothing but zeros, leave the count as it was.</summary>
    public void UpdateKeyBoardNum(string text)
    {
        // Digits beyond int.MaxValue fail to parse and are dropped as well.
        if (int.TryParse(text, out int typed) && typed > 0) numSelect.Write(text);
    }

    public void onBuy(SceneObject go)
    {
        if (limit == null) return;
        // Holding exactly the total is enough to buy. With less, nothing is sent and a view on
        // getting that currency opens.
        if (Held(limit) < Total) GoodsGuideToGetView.Instance.OpenTheView(VoUtils.GetMoneyId(limit.moneyType));
        else MallMode.Instance.ApplyBuyGoods(MallMode.GuildPage, limit.id, (uint)CurBuyCount);
    }

    /// <summary>An offer, and whether it is the one beside the list.</summary>
    sealed class OfferItem : UIEntry<(PLimitGoods Offer, bool Chosen)>
    {
        [Child("0")]        ItemContainer item;
        [Child("name")]     UILabel name;
        [Child("iocn")]     UISprite iocn;
        [Child("price")]    UILabel price;
        [Child("lvl")]      UILabel lvl;
        [Child("num")]      UILabel num;
        [Child("over")]     SceneObject over;
        [Child("chosen")]   SceneObject chosen;

        protected override void Show()
        {
            var offer = data.Offer;
            var goods = offer.items.FirstOrDefault();
            item.Show(goods?.id ?? 0, goods?.count ?? 0);
            name.text = BaseDataMgr.instance.getGoodsVo(goods?.id ?? 0)?.name ?? "";
            iocn.SetItemIcon(VoUtils.GetMoneyIcon(offer.moneyType));
            price.text = $"{offer.price:N0}";
            // The level text and the remaining count exclude each other: a row shows the count if
            // the guild may buy the offer, and the level needed if not.
            bool sold = MallMode.GuildMayBuy(offer);
            lvl.text = sold ? "" : Word("GuildMallView_100", offer.lvlLimit);
            num.Owner.Active = sold;
            num.text = $"{offer.count}/{offer.sum}";
            over.Active = offer.count == 0;
            chosen.Active = data.Chosen;
        }
    }
}
