/*
 * Shows the goods now on sale in the black market, a row of showcase goods that arrows and drags
 * move sideways, and the price and time of the next refresh. Opening fills both lists and resets
 * their scrolling; UPDATE_BLACKMARKET fills them again but leaves the player's place in them.
 * CentredStrip knows how far the showcase can move, and arrowsUntil links the end of a drag to
 * Update, which keeps the arrows right while the row still moves.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The black market: what lies there now, and above it the best that may ever lie there.</summary>
public sealed class NewYear_BlackMarketView : BaseView<NewYear_BlackMarketView>
{
    const byte PaidRefresh = 1;
    const uint Diamonds = 1;
    /// <summary>
    /// The first is how long the arrows are followed after a drag, the second how near to an end
    /// the row already counts as being there.
    /// </summary>
    const float ArrowSeconds = 2, Leeway = 5;

    public override int panelID => Function.BlackMarket;
    public override bool IsLazyUI => true;

    [Child("time/lab_endTime")]                UILabel lab_endTime;
    [Child("lab_nextRefreshTime")]             UILabel lab_nextRefreshTime;
    [Child("btn_refresh")]                     Button btn_refresh;
    [Child("btn_refresh/sp_moneyIcon")]        UISprite sp_moneyIcon;
    [Child("btn_refresh/lab_refreshPrice")]    UILabel lab_refreshPrice;
    [Child("list_all/sv_all")]                 UIScrollView sv_all;
    [Child("list_all/sv_all/grid_all")]        UIGrid grid_all;
    [Child("list_better/sv_better")]           UIScrollView sv_better;
    [Child("list_better/sv_better/grid_better")] UIGrid grid_better;
    [Child("list_better/btn_moveLeft")]        Button btn_moveLeft;
    [Child("list_better/btn_moveRight")]       Button btn_moveRight;
    [Child("btn_help")]                        Button btn_help;

    CentredStrip strip = null!;
    /// <summary>
    /// A moment on the real clock, not on the server's. Update leaves the arrows alone once it has
    /// passed.
    /// </summary>
    double arrowsUntil;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init()
    {
        btn_moveLeft.onClick = OnLeftBtnClick;
        btn_moveRight.onClick = OnRightBtnClick;
        btn_refresh.onClick = OnRefreshBtnClick;
        btn_help.onClick = OnHelpBtnClick;
        sv_better.onDragFinished = OnSV_BetterDragEnd;
        // Needs the children bound already, and must exist before ShowBetterGoodsList, which uses
        // it at each opening.
        strip = new(sv_better, grid_better);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowTimer);
        ShowTimer();
        ShowRefreshPrice();
        ShowGoodsList(true);
        ShowBetterGoodsList(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != NewYearActivityMode.UPDATE_BLACKMARKET) return;
        ShowRefreshPrice();
        ShowBetterGoodsList(false);
        ShowGoodsList(false);
    }

    public void ShowTimer()
    {
        long now = ServerTime.Instance.Timestamp;
        // Held at 0 once the market has closed, so the clock does not run into negative time.
        lab_endTime.text = Countdown.Clock((int)Math.Max(0, Mode.BlackMarketOutTime() - now));
        int refresh = (int)(Mode.BlackMarketNextRefreshTime() - now);
        // A refresh time in the past empties the label, while exactly 0 seconds is still shown.
        lab_nextRefreshTime.text = refresh < 0 ? "" : Word("NewYear_BlackMarketView_100", Countdown.Clock(refresh));
    }

    public void ShowRefreshPrice()
    {
        uint goods = Mode.blackMarketRefreshGoodsId;
        long owned = GoodsMode.Instance.GetGoodsNum(goods);
        // One refresh item pays for one refresh. Owning 3 shows the item's icon and "3/1"; owning
        // none shows the diamond icon and the price in diamonds.
        sp_moneyIcon.SetItemIcon(owned < 1 ? VoUtils.GetMoneyIcon(Diamonds) : GoodsConst.GetIconByGoodsId(goods));
        lab_refreshPrice.text = owned < 1 ? $"{Mode.BlackMarketRefreshPrice()}" : $"{owned}/1";
    }

    // ---- the goods

    public void ShowGoodsList(bool resetSV)
    {
        if (resetSV) sv_all._Reset_(Vector3.Zero);
        // A null list counts as empty, so cells from an earlier filling do not remain for want of
        // data.
        grid_all.Fill<BlackMarketGoodsItem, PGiftBlackMarket>(Mode.GetBlackMarketGoodsList() ?? []);
    }

    void OnRefreshBtnClick(SceneObject go) => NewYearActivityControl.Instance.Request_29_114(PaidRefresh);
    void OnHelpBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);

    // ---- the showcase

    public void ShowBetterGoodsList(bool restSV)
    {
        if (restSV) strip.Reset();
        // The showcase comes from the game's own table, not from the goods on sale. It is filled
        // again on updates because each cell also shows how often its goods can still be bought.
        strip.Fill<BetterItem, SysGiftBlackmarket>(BaseDataMgr.instance.GetDataListByType<SysGiftBlackmarket>().FindAll(static row => row.is_show == 1));
        if (restSV && strip.CanMove)
        {
            // The row starts at its greatest X. The position read right after the call may not be
            // the final one, so the arrows are left to Update for the next two seconds.
            strip.MoveTo(GetMaxX());
            OnSV_BetterDragEnd();
        }
        else ShowLeftRightBtn(sv_better.Owner.LocalPosition);
    }

    public float GetMinX() => strip.MinX;
    public float GetMaxX() => strip.MaxX;

    /// <summary>The buttons are called by the way in which they move the row.</summary>
    public void ShowLeftRightBtn(Vector3 svPos)
    {
        // With ends at -200 and 200, a row at 197 counts as fully right: 197 is not below 195, so
        // only the left button stays.
        btn_moveRight.SetActive(strip.CanMove && svPos.X < GetMaxX() - Leeway);
        btn_moveLeft.SetActive(strip.CanMove && svPos.X > GetMinX() + Leeway);
    }

    /// <summary>
    /// One cell per click, stopped at the end: from -150 with cells 100 wide and MinX at -200 the
    /// row goes to -200, not to -250.
    /// </summary>
    void OnLeftBtnClick(SceneObject go) => Move(Math.Max(sv_better.Owner.LocalPosition.X - grid_better.cellWidth, GetMinX()));
    void OnRightBtnClick(SceneObject go) => Move(Math.Min(sv_better.Owner.LocalPosition.X + grid_better.cellWidth, GetMaxX()));

    void Move(float x)
    {
        strip.MoveTo(x);
        // The arrows are set for the target, since the row's own position may not have reached it
        // yet.
        ShowLeftRightBtn(new(x, 0, 0));
    }

    /// <summary>The arrows follow the row until it has come to rest.</summary>
    void OnSV_BetterDragEnd() => arrowsUntil = Platform.Clocks.Real + ArrowSeconds;

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Real < arrowsUntil) ShowLeftRightBtn(sv_better.Owner.LocalPosition);
    }

    sealed class BetterItem : UIEntry<SysGiftBlackmarket>
    {
        [Child("item")]     ItemContainer item;
        [Child("lab_name")] UILabel lab_name;
        [Child("go_numBg")] SceneObject go_numBg;

        protected override void Show()
        {
            // The first number of the row is the goods id; an empty list gives 0.
            item.Show(data.goods is [var goods, ..] ? goods : 0);
            int left = Mode.GetBlackMarketGoodsRemainBuyTimes(data.key);
            // A negative count means that no number is shown, whereas 0 is shown as a count.
            go_numBg.Active = left >= 0;
            lab_name.text = left < 0 ? "" : Word("NewYear_BlackMarketView_200", left);
        }
    }
}
