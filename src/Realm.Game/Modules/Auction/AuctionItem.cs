/*
 * Shows one guild lot in a row of the list, counts down its time and starts a bid or a buy-out.
 * The constructor binds the row once, and SetData may then be called repeatedly to put another lot
 * in it. SetData chooses between the open and the sold layout by the lot's state. Update has to be
 * called by the owner; about once a second it redraws the clock through RefreshTime, and when an
 * open lot has run out it asks the server for the list again. GuildAuctionModel is shared by the
 * rows: it holds the item being bid for and the flag that keeps them from asking repeatedly.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>The row of one lot of the guild.</summary>
public sealed class AuctionItem
{
    /// <summary>
    /// The first two are values of the lot's state; any other state is drawn as sold. The last two
    /// are values of isBidder.
    /// </summary>
    const byte Bidding = 1, NotStarted = 2, MyBid = 1, MyLot = 2;
    const string NameColor = "[62432b]";
    /// <summary>Where the state stands with a price below it, and alone.</summary>
    const float Upper = 39, Middle = 15;

    [Child("")]                                 public SceneObject m_thisObj;
    [Child("go_joinedFlag")]                    SceneObject go_joinedFlag;
    [Child("go_selledFlag")]                    SceneObject go_selledFlag;
    [Child("itemIcon")]                         ItemContainer m_itemIcon;
    [Child("itemName")]                         UILabel m_itemName;
    [Child("curPrice/Sprite")]                  SceneObject priceGround;
    [Child("curPrice/costItem")]                UISprite sp_nowIcon;
    [Child("curPrice/auctionPrice")]            UILabel m_curAuctionPrice;
    [Child("curPrice/lab_priceBiddingState")]   UILabel m_curAuctionPriceState;
    [Child("go_bidding/btn_auctionBuy")]        Button m_auctionButton;
    [Child("go_bidding/btn_auctionBuy/addPrice")]   UILabel m_addPrice;
    [Child("go_bidding/btn_auctionBuy/costItem")]   UISprite sp_auctionIcon;
    [Child("go_bidding/btn_auctionBuy/disable")]    SceneObject m_auctionBtnDis;
    [Child("go_bidding/btn_auctionBuy/fixedPrice")] UILabel lab_auctionPrice;
    [Child("go_bidding/btn_buy")]               Button m_buyButton;
    [Child("go_bidding/btn_buy/fixedPrice")]    UILabel m_fixedPrice;
    [Child("go_bidding/btn_buy/costItem")]      UISprite sp_fixIcon;
    [Child("go_bidding/btn_buy/disable")]       SceneObject m_buyBtnDis;
    [Child("go_bidding/lab_biddingCD")]         UILabel lab_biddingCD;
    [Child("go_bidding/lab_biddingState")]      UILabel lab_biddingState;
    [Child("up")]                               SceneObject? go_up;
    [Child("isMe")]                             SceneObject? goIsMe;
    [Child("isUp")]                             SceneObject? goIsUp;

    byte m_state, curJob;
    public ulong m_goodsAuctionId;
    PGuildAuction? auction;
    double startTime;
    /// <summary>The bid that stands, or the price that is asked.</summary>
    uint price;

    public AuctionItem(SceneObject row)
    {
        // Binding fills the Child fields, so it has to come before the first use of them below.
        Binder.Bind(this, row, nameof(AuctionItem));
        go_selledFlag!.Active = false;
        m_auctionButton!.onClick = OnClickBid;
        m_buyButton!.onClick = OnClickBuy;
    }

    /// <summary>
    /// Looked up by auction.id, the key of the table row, not by auctionId, which names this one
    /// lot. It is null without a lot or without a table row.
    /// </summary>
    SysAuctionVo? Vo => auction == null ? null : LotPrices.RowOf(auction.id);

    public void SetData(PGuildAuction auction, int index, byte job)
    {
        (this.auction, curJob, m_state, m_goodsAuctionId) = (auction, job, auction.state, auction.auctionId);
        startTime = Platform.Clocks.Game;
        var vo = Vo;
        // The cast comes before the multiplication, so the product is worked out in 64 bits:
        // 3,000,000 times 2,000 is 6,000,000,000 and would not fit in 32.
        m_fixedPrice.text = ((ulong)auction.fixedPrice * auction.num).ToString("N0");
        foreach (var icon in (ReadOnlySpan<UISprite>)[sp_auctionIcon, sp_fixIcon, sp_nowIcon])
            LotPrices.ShowMoney(icon, AuctionMode.GetMoneyType(vo?.is_pearl == true));
        go_up?.SetActive_EX(vo?.is_top == true);
        goIsMe?.SetActive_EX(auction.isBidder == MyLot);
        goIsUp?.SetActive_EX(AuctionMode.CheackItemShowIsUp(auction.goodsId));
        m_addPrice.text = "";
        m_itemIcon.Show(auction.goodsId, auction.num);
        m_itemName.text = NameColor + GoodsConst.GetGoodsName(auction.goodsId);
        bool hasBidder = auction.currRoleId != 0;
        // auction.price is what the next bid costs. Once somebody has bid, the standing bid is one
        // step lower: price 110 with perPrice 10 shows 100 as the current bid and 110 on the bid
        // button.
        price = hasBidder ? auction.price.Less(auction.perPrice) : auction.price;
        (m_curAuctionPrice.text, lab_auctionPrice.text) = (price.ToString("N0"), auction.price.ToString("N0"));
        if (m_state is Bidding or NotStarted) ShowOpen(auction, hasBidder);
        else ShowSold(auction);
        // Fills the clock at once instead of after the first second. It must not ask for the list,
        // because SetData itself runs when a list is drawn.
        if (m_state is Bidding or NotStarted) RefreshTime(mayAsk: false);
    }

    void ShowOpen(PGuildAuction lot, bool hasBidder)
    {
        // The zeros are replaced right away by RefreshTime at the end of SetData.
        lab_biddingCD.text = Word(m_state == Bidding ? "GuildAuctionView_Biddend_EndCD" : "GuildAuctionView_Biddend_StartCD", "00:00:00");
        go_joinedFlag.Active = m_state == Bidding && lot.isBidder == MyBid;
        lab_biddingState.Owner.Active = false;
        m_buyButton.SetActive(lot.canFixedPrice == 1);
        m_auctionButton.SetActive(true);
        // Without a bidder the price under the state is hidden, since the bid button already
        // carries it. Otherwise the words tell whether the player or somebody else leads.
        ShowState(hasBidder, !hasBidder ? "GuildAuctionView_BiddendState_3"
            : lot.currRoleId == MeVo.instance.Id ? "GuildAuctionView_BiddendState_1" : "GuildAuctionView_BiddendState_0");
    }

    void ShowSold(PGuildAuction lot)
    {
        // What is sold waits for nothing; its old time would have the list asked for again and again.
        lab_biddingCD.text = "";
        go_joinedFlag.Active = lot.isBidder == MyBid;
        m_buyButton.SetActive(false);
        m_auctionButton.SetActive(false);
        lab_biddingState.Owner.Active = true;
        lab_biddingState.text = Word("GuildAuctionView_Biddend_Succer", ":", ChatText.Name(lot.buyerName));
        ShowState(true, "GuildAuctionView_BiddendState_2");
    }

    /// <summary>
    /// Moves the state text and its ground together: to 39 when a price stands below them, to 15
    /// when they stand alone. X and Z are kept.
    /// </summary>
    void ShowState(bool hasPrice, string key)
    {
        m_curAuctionPriceState.text = LanguageManager.GetWord(key);
        m_curAuctionPrice.Owner.Active = sp_nowIcon.Owner.Active = hasPrice;
        foreach (var part in (ReadOnlySpan<SceneObject>)[priceGround, m_curAuctionPriceState.Owner])
            part.LocalPosition = part.LocalPosition with { Y = hasPrice ? Upper : Middle };
    }

    /// <summary>
    /// Goes by the state passed in, not by m_state. It covers both buttons while the lot has not
    /// started, and returns true just for a lot that is open for bids.
    /// </summary>
    public bool CheckState(byte state)
    {
        m_auctionBtnDis.Active = m_buyBtnDis.Active = state == NotStarted;
        return state == Bidding;
    }

    // ---- time

    public void Update(float delta)
    {
        // A row that is gone or hidden does no work, so its clock stands still and it asks for
        // nothing until it is visible again.
        if (!m_thisObj.Alive() || !m_thisObj.ActiveInTree) return;
        if (auction == null) lab_biddingCD.text = "";
        else if (m_state is Bidding or NotStarted && Platform.Clocks.Game - startTime > 1)
        {
            startTime = Platform.Clocks.Game;
            RefreshTime(mayAsk: true);
        }
    }

    void RefreshTime(bool mayAsk)
    {
        // The same endTime serves both states: for a lot that has not started it is counted down
        // to the opening, for a running one to the close. Zero seconds left still shows a clock;
        // below zero the lot has run out.
        long left = LotTime.Left(auction!.endTime);
        if (left >= 0)
        {
            lab_biddingCD.text = m_state == Bidding ? LotTime.Color(left) + Word("GuildAuctionView_Biddend_EndCD", LotTime.Clock(left))
                : Word("GuildAuctionView_Biddend_StartCD", LotTime.Clock(left));
            return;
        }
        lab_biddingCD.text = "";
        // The first row that runs out asks for all. A list that comes with such a row must not be answered by asking for the next.
        if (!mayAsk || GuildAuctionModel.Instance.IsReset) return;
        // Set before the request, so that other rows running out in the meantime return above. It
        // is not cleared in this class.
        GuildAuctionModel.Instance.IsReset = true;
        // The job is added to 10, so job 3 asks for 13.
        GuildAuctionControl.Instance.GetAuctionItemsInfo((byte)(10 + curJob));
    }

    // ---- clicks

    void OnClickBid(SceneObject go)
    {
        (GuildAuctionModel.Instance.CurItem, GuildAuctionModel.Instance.curJob) = (this, curJob);
        // The row and its job are in the model before the request leaves, so they are already
        // there when an answer comes.
        GuildAuctionControl.Instance.Send_162_3(m_goodsAuctionId);
    }

    void OnClickBuy(SceneObject go)
    {
        if (auction is not { } lot || Vo is not { } vo) return;
        // The first line of the window gets the number of pieces, and 0 as the sum already paid
        // hides its middle line. The callback holds on to lot, so the player buys what was shown
        // even if SetData has since put another lot in this row.
        AuctionBuyView.Instance.OpenView(AuctionBuyView.BuyOut, lot.num, 0, LotPrices.BuyOut(vo, lot.num), AuctionMode.GetMoneyType(vo.is_pearl), vo.id, () =>
        {
            // The goods id is noted before the purchase is sent; the 1 asks for the buy-out
            // instead of a bid.
            AuctionMode.Instance.buyGoodsId = lot.goodsId;
            AuctionControl.Instance.Buy(lot.auctionId, 1);
        });
    }
}
