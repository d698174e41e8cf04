/*
 * Draws one lot and handles its two buttons. A page calls initItem first, because it binds the
 * widgets that the Data setter then fills with goods, corner, prices and time. Step redraws the
 * countdown about once a second, and when it drops below zero the row either puts an advance lot
 * on sale or tells an open page that the lot is over. A click on bid stores the row in
 * AuctionMode.CurItem and asks for the lot afresh; AuctionMode.UpdateItemInfo goes on from the
 * answer and comes back to AskToBuyOut if the player wants it outright.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>The row of one lot, in the market, in the player's stall, or among what the player bids for.</summary>
public sealed class AuctionItemView : Component
{
    /// <summary>
    /// Values of PAuctionHouse.isBidder: 1 brings the ribbon in ShowCorner, 2 the isMe mark in
    /// ShowGoods.
    /// </summary>
    const byte MyBid = 1, MyLot = 2;
    const uint SkillBooks = 3;

    [Child("item")]                         public SceneObject goItem;
    [Child("item/icon")]                    public ItemContainer itemContainer;
    [Child("item/name")]                    public UILabel labelItemName;
    [Child("item/biddingPrice")]            public UILabel lab_biddingPrice;
    [Child("item/biddingPrice/iconMoney")]  UISprite? biddingIcon;
    [Child("item/Price")]                   public UILabel lab_price;
    [Child("item/Price/iconMoney")]         UISprite? priceIcon;
    [Child("item/time")]                    public UILabel labelTime;
    [Child("item/up")]                      public SceneObject? goUp;
    [Child("item/isMe")]                    public SceneObject? goIsMe;
    [Child("item/isUp")]                    public SceneObject? goIsUp;
    [Child("item/Bidding")]                 public UISprite? BiddingTips;
    [Child("item/btn_bidding")]             Button? btn_bidding;
    [Child("item/btn_buy")]                 public Button? btn_buy;
    [Child("item/CurBiddingDesc")]          public UILabel? CurBiddingDesc;
    [Child("item/CurBiddingPrice")]         public UILabel? CurBiddingPrice;
    [Child("item/CurBiddingPrice/iconMoney")] public UISprite? curbiddingIcon;
    /// <summary>What has become of a lot of the player's stall.</summary>
    [Child("item/biddingDesc")]             public UILabel? biddingDesc;

    /// <summary>
    /// Table row for the goods of the lot. It is null when the table has none, so readers must
    /// allow for that.
    /// </summary>
    [OwnState] public SysAuctionVo? AuctionVo;
    /// <summary>How the time is written.</summary>
    [OwnState] public string TimeDesc = "{0}";
    [OwnState] public AuctionMode.ItemType itemType;
    [OwnState] public ushort page;
    [OwnState] public int index;
    [OwnState] PAuctionHouse? data;
    /// <summary>The page knows that the time of this lot is over.</summary>
    [OwnState] bool refresh;
    /// <summary>
    /// Game clock at the last redraw of the time, from which Step measures one second.
    /// </summary>
    [OwnState] float timer;

    public void initItem(AuctionMode.ItemType itemType, int index)
    {
        (this.itemType, this.index) = (itemType, index);
        // The lines below use child widgets that nothing else in this class assigns, so binding
        // comes first.
        Binder.Bind(this, Owner, nameof(AuctionItemView));
        itemContainer.initContainer();
        btn_bidding?.onClick = OnClickBid;
        btn_buy?.onClick = OnClickBuy;
    }

    public PAuctionHouse? Data
    {
        get => data;
        set
        {
            // Null is ignored rather than clearing the row, so the last lot stays on show.
            if (value == null) return;
            // The same lot sent again keeps the flag, so an expiry already told is not told twice.
            // Only another id starts afresh.
            if (value.id != data?.id) refresh = false;
            data = value;
            // Looked up before the drawing methods run, since they read AuctionVo. Rows that get
            // another lot of the same goods skip the lookup.
            if (AuctionVo?.id != value.goodsId) AuctionVo = LotPrices.RowOf(value.goodsId);
            ShowGoods(value);
            ShowCorner(value);
            ShowPrices(value);
            UpdateLeftTime();
        }
    }

    // ---- drawing

    void ShowGoods(PAuctionHouse lot)
    {
        itemContainer.Show(lot.goodsId, lot.count);
        labelItemName.text = GoodsConst.GetItemName(lot.goodsId, true);
        goUp?.SetActive_EX(AuctionVo?.is_top == true);
        goIsMe?.SetActive_EX(lot.isBidder == MyLot);
        goIsUp?.SetActive_EX(AuctionMode.CheackItemShowIsUp(lot.goodsId));
    }

    /// <summary>A ribbon marks what the player bids for, a badge what the player could use.</summary>
    void ShowCorner(PAuctionHouse lot)
    {
        if (BiddingTips == null) return;
        bool wide = itemType == AuctionMode.ItemType.myAuction;
        // Both marks share one sprite, so the player's own bid takes precedence over useful goods.
        // In myAuction rows the sprite sits further left, at -550 instead of -440.
        if (lot.isBidder == MyBid) Show("cyjj", new(wide ? -550 : -440, 0, 0), 36, 112);
        else if (NeedEquiptOrItem(lot)) Show("mall_47", new(wide ? -538 : -423, 17, 0), 80, 80);
        else BiddingTips.Owner.SetActive_EX(false);

        void Show(string sprite, Vector3 place, int width, int height)
        {
            BiddingTips!.Owner.SetActive_EX(true);
            (BiddingTips.spriteName, BiddingTips.Owner.LocalPosition) = (sprite, place);
            (BiddingTips.width, BiddingTips.height) = (width, height);
        }
    }

    void ShowPrices(PAuctionHouse lot)
    {
        uint money = AuctionMode.GetMoneyType(AuctionVo?.is_pearl == true);
        LotPrices.ShowMoney(biddingIcon, money);
        LotPrices.ShowMoney(priceIcon, money);
        LotPrices.ShowMoney(curbiddingIcon, money);
        // Price of the whole lot. For the stall, the switch below replaces this text with the
        // income.
        lab_price.text = LotPrices.BuyOut(AuctionVo, lot.count).ToString("N0");
        bool canBuy = lot.canFixedPrice == 1, hasBidder = lot.curBidderId != 0;
        btn_buy?.SetActive(canBuy);
        lab_price.Owner.SetActive_EX(canBuy);
        switch (itemType)
        {
            case AuctionMode.ItemType.auction or AuctionMode.ItemType.myAuction:
                lab_biddingPrice.text = LotPrices.NextBid(lot, AuctionVo).ToString("N0");
                // The current bid and its caption are hidden while nobody has bid, when
                // curBidderId is 0.
                CurBiddingPrice?.Owner.SetActive_EX(hasBidder);
                CurBiddingDesc?.Owner.SetActive_EX(hasBidder);
                CurBiddingPrice?.text = lot.price.ToString("N0");
                CurBiddingDesc?.text = Word(lot.curBidderId == MeVo.instance.Id ? "AuctionItemView_1000" : "AuctionItemView_1100");
                break;
            case AuctionMode.ItemType.stand:
                // The stall tells prices of one piece: what the player gets stands there for each.
                biddingDesc?.text = Word(hasBidder ? "AuctionItemView_900" : lot.kind != 0 ? "AuctionItemView_800" : "AuctionItemView_700");
                // Widened before multiplying: 3,000,000 for each of 2,000 pieces is 6,000,000,000,
                // more than a uint holds.
                lab_biddingPrice.text = ((ulong)lot.price * lot.count).ToString("N0");
                // Undoes the hiding above, because here the label tells income, which matters even
                // if the lot has no fixed price.
                lab_price.Owner.SetActive_EX(true);
                lab_price.text = hasBidder ? LotPrices.Income(lot.price, AuctionVo).ToString("N0") : "0";
                break;
        }
    }

    public void setIconGray(bool isGray)
    {
        itemContainer.spriteIcon?.grey = isGray;
        itemContainer.spriteEffectBackground?.grey = isGray;
    }

    /// <summary>Equipment for a place that is empty or holds less, or a book from which the player can learn at once.</summary>
    public bool NeedEquiptOrItem(PAuctionHouse d)
    {
        // Goods other than equipment need a skill book row whose jobs is 0 or the player's job,
        // and RoleSkillModel must agree. Equipment is compared by grade with what is worn at the
        // same pos.
        var me = MeVo.instance;
        if (!GoodsConst.IsEquip(d.goodsId))
            return LotPrices.RowOf(d.goodsId) is { type: AuctionTypes.Books, subtype: SkillBooks } vo && (vo.jobs == 0 || vo.jobs == me.job)
                && RoleSkillModel.Instance.CanUpdateRoleSkillByCostGoodsId(d.goodsId);
        if (BaseDataMgr.instance.getEquipVo(d.goodsId) is not { } piece || piece.job != me.job) return false;
        var worn = RoleMode.Instance.GetCurEquipSetList(0, isRoleEquip: true).Find(other => other.pos == piece.pos);
        // An empty place counts as a need. A worn piece without a table row compares as null,
        // which gives false. Worn grade 5 against 6 is true, 6 against 6 is false.
        return worn == null || worn.EquipRow?.grade < piece.grade;
    }

    // ---- time

    protected override void Step()
    {
        if (Platform.Clocks.Game - timer >= 1) UpdateLeftTime();
    }

    void UpdateLeftTime()
    {
        // Set even without a lot, so that an empty row also waits a second between checks.
        timer = (float)Platform.Clocks.Game;
        if (data != null) UpdateTimeDesc(data);
    }

    void UpdateTimeDesc(PAuctionHouse d)
    {
        switch ((AuctionMode.GoodsStatus)d.status)
        {
            case AuctionMode.GoodsStatus.Forsale:
                long left = LotTime.Left(d.expireTime);
                // The prefix depends on the time left, so the template is built anew at each
                // redraw.
                TimeDesc = LotTime.Color(left) + LanguageManager.GetWord("AuctionItemView_400");
                setTime(left);
                break;
            case AuctionMode.GoodsStatus.Advance:
                TimeDesc = LanguageManager.GetWord("AuctionItemView_300");
                // Advance lots count down to endTime, the moment OpensLater also uses; lots on
                // sale or delayed count to expireTime.
                setTime(LotTime.Left(d.endTime));
                break;
            case AuctionMode.GoodsStatus.Off:
                // A row that has shown another lot would go on with its time.
                labelTime.text = TimeDesc = LanguageManager.GetWord("AuctionItemView_500");
                break;
            case AuctionMode.GoodsStatus.TimeDelay:
                TimeDesc = LanguageManager.GetWord("AuctionItemView_600");
                setTime(LotTime.Left(d.expireTime));
                break;
        }
    }

    void setTime(long left)
    {
        // Zero still counts as running; expiry begins below it. Clearing the flag lets a lot whose
        // time was extended report its end again later.
        if (left >= 0)
        {
            refresh = false;
            labelTime.text = StringUtils.Fill(TimeDesc, LotTime.Clock(left));
            return;
        }
        labelTime.text = "";
        // The flag limits this to one report for each expiry, though Step returns here every
        // second. Data is not null, as UpdateLeftTime checks it before the call chain starts.
        if (!refresh) TellPage(data!);
    }

    /// <summary>The time is over: a lot that was shown in advance is on sale now, and any other is gone.</summary>
    void TellPage(PAuctionHouse lot)
    {
        var (market, stall, mine) = (SubAuctionView.Instance, SubSellView.Instance, SubMyAuctionView.Instance);
        // Leaves before the flag is set, so the next redraw tries again until one of these pages
        // is open.
        if (!market.IsOpened && !stall.IsOpened && !mine.IsOpened) return;
        // Must precede the switch, because assigning Data below leads back into setTime. If
        // expireTime has passed as well, the flag stops a nested TellPage; if it lies ahead,
        // setTime clears the flag for the next expiry.
        refresh = true;
        switch ((AuctionMode.GoodsStatus)lot.status)
        {
            case AuctionMode.GoodsStatus.Advance:
                var opened = AuctionMode.PAuctionHouseClone(lot);
                opened.status = (byte)AuctionMode.GoodsStatus.Forsale;
                // Replaces the held lot in the lists of AuctionMode; otherwise scrolling would
                // hand the row the old advance lot again.
                AuctionMode.Instance.Renew(opened);
                Data = opened;
                break;
            case AuctionMode.GoodsStatus.Forsale or AuctionMode.GoodsStatus.TimeDelay:
                // Only the first open page in this order is told. The stall takes the row's index,
                // the other two a state.
                if (market.IsOpened) market.UpdateAuctionItemlist(lot.id, ItemDateState.Off);
                else if (stall.IsOpened) stall.UpdateAuctionItemlist(lot.id, index);
                else mine.UpdateAuctionItemlist(lot.id, ItemDateState.Off);
                break;
        }
    }

    // ---- clicks

    /// <summary>Tells how long the player must still wait, if that is so.</summary>
    static bool OpensLater(PAuctionHouse lot, string key)
    {
        if (lot.status != (byte)AuctionMode.GoodsStatus.Advance) return false;
        // The countdown may have run out before the row changes its status, so a negative rest is
        // shown as 0.
        MessageManager.Show(Word(key, LotTime.Clock(Math.Max(0, LotTime.Left(lot.endTime)))));
        return true;
    }

    void OnClickBid(SceneObject go)
    {
        if (data == null || OpensLater(data, "AuctionItemView_100")) return;
        // Assigned before the request, since the setter notes the lot id by which UpdateItemInfo
        // recognises the answer.
        AuctionMode.Instance.CurItem = this;
        AuctionControl.Instance.GetItemInfoById(data.id);
    }

    void OnClickBuy(SceneObject go)
    {
        if (data is not { } lot || OpensLater(lot, "AuctionItemView_200")) return;
        // Someone who does not lead pays the full price, so the held lot is enough to open the
        // dialog. A leader's deduction depends on the current bid and needs fresh data.
        if (lot.curBidderId != MeVo.instance.Id)
        {
            AskToBuyOut(lot);
            return;
        }
        // The player's own bid counts only if nobody has bid more since.
        AuctionMode.Instance.CurItem = this;
        // Has to follow the assignment of CurItem, whose setter resets buysOut to false.
        AuctionMode.Instance.buysOut = true;
        AuctionControl.Instance.GetItemInfoById(lot.id);
    }

    /// <summary>Whoever leads has paid a part already.</summary>
    internal void AskToBuyOut(PAuctionHouse lot)
    {
        // Checked here because the lot may come fresh from the server and no longer allow a fixed
        // price.
        if (lot.canFixedPrice != 1 || LotPrices.RowOf(lot.goodsId) is not { } vo) return;
        ulong price = LotPrices.BuyOut(vo, lot.count);
        // Only a leading bid below the buy-out price is deducted. With a price of 500 and an own
        // bid of 200, paid is 200; if somebody else leads, or the bid is 500 or more, paid is 0.
        uint paid = lot.curBidderId == MeVo.instance.Id && lot.price < price ? lot.price : 0;
        AuctionBuyView.Instance.OpenView(AuctionBuyView.BuyOut, lot.count, paid, price.Less(paid), AuctionMode.GetMoneyType(vo.is_pearl), vo.id, () =>
        {
            // Runs on confirmation, not on opening: UpdateItemInfo has set CurItem to null before
            // it calls this method.
            AuctionMode.Instance.CurItem = this;
            AuctionMode.Instance.buyGoodsId = lot.goodsId;
            // The 1 asks for a buy-out; the bid dialog in AuctionMode sends 0.
            AuctionControl.Instance.Buy(lot.id, 1);
        });
    }
}
