/*
 * Refreshes what the buttons show while the panel is open. StepButtons drives it: count-downs run
 * at each step, rules, dots and lights once a second, and the rows are arranged last, once, if
 * anything raised needUpdateButtonStatus. Handlers of the features' messages set a flag for the
 * next step or apply a single rule at once. Lights are loaded on demand, and two sets record which
 * are wanted and which are loading, so a late load can be dropped. The bubbles for the first
 * payment, the auction and the gift shop each have their own conditions and do not use the table
 * of functions.
 */
namespace Realm.Game.Hud;

// What keeps the buttons up to date: red dots, count-downs, lights, and the bubbles that point at an offer.
public sealed partial class MainTopRightView
{
    /// <summary>
    /// The goods ids of the level cards follow one another from FirstLevelCard in the order of
    /// cardLevels: level 60 belongs to 100039, level 100 to 100040.
    /// </summary>
    const uint FirstPayLevels = 1016, FirstLevelCard = 100039;
    /// <summary>From each of these levels on one more level card can be used.</summary>
    static readonly int[] cardLevels = [60, 100, 130, 149];

    [Child(Row + "btn_auction/go_package")] Button btnAuctionTips;
    [Child(Row + "btn_shouchong/lab_cd")] UILabel firstPayTime;
    [Child(Grid + "btn_download/value")] UILabel downloadShare;
    [Child(Grid + "btn_pushgoods/value")] UILabel pushGoodsTime;
    [Child(Grid + "btn_GratiaGiftShop/lab_time")] UILabel giftShopTime;
    [Child(Grid + "btn_GratiaGiftShop/go_package")] Button giftPackage;
    [Child("container/content/btn_show/hhhd")] SceneObject hhhd_btnShow;

    /// <summary>
    /// A button is in lit while its light is wanted, and in loadingLight from the request until the
    /// load answers. It can be in the second without the first when the light was cancelled
    /// meanwhile.
    /// </summary>
    readonly HashSet<Button> lit = [], loadingLight = [];
    /// <summary>
    /// Moments on the game clock at which the next run is due. They start at 0, so the first step
    /// runs both.
    /// </summary>
    double nextShowTipsTime, m_DownBtnUpdateTime;
    /// <summary>
    /// The number of seconds last written to the label, so that the text is built only when it
    /// changes.
    /// </summary>
    int pushGoodsSeconds, auctionGuide = Function.Auction;
    bool isShowTaierPssEffect = true, isCarnivalClicked, downloadWaited;

    void InitSigns()
    {
        btnAuctionTips.onClick += OnClickAuctionTips;
        giftPackage.onClick += OnClickGiftPackage;
        ShowNewServerGiftEffect();
        resetFirstPayName();
    }

    // ---- steps

    void StepButtons()
    {
        // Runs at every step because the offer can end between two seconds; the method itself
        // skips the text when nothing changed.
        CountPushGoods();
        CountDownloadGift();
        if (needCheckFunOpen) UpdateButtonByOpenState();
        if (Platform.Clocks.Game >= nextShowTipsTime) EverySecond();
        // Comes last, so that all changes of dots and buttons in this step lead to one
        // arrangement.
        if (!needUpdateButtonStatus) return;
        // Cleared before the update, so a wish raised during it survives to the next step.
        needUpdateButtonStatus = false;
        UpdateButtonOpenStatus(true, null, true);
    }

    void EverySecond()
    {
        // Counted from now, not from the moment that was due: a run at 12.4 sets 13.4, and a long
        // pause is not made up for by several runs.
        nextShowTipsTime = Platform.Clocks.Game + 1;
        if (makesRoom != MainTopLeftView.Instance.ShowsBoss) FitButtons();
        // A closed shop counts as 0 and a passed end gives a negative number; both empty the label
        // and hide its ground.
        int left = GratiaGiftShopMode.Instance.IsOpen ? (int)((long)GratiaGiftShopMode.Instance.Time - ServerTime.Instance.Timestamp) : 0;
        Tell(giftShopTime, left >= 1 ? TimeUtil.GetTimeHHMMSS(left) : "");
        ShowFirstPayDesc();
        // Lowers a counter by one at each call, so it may be called only from here, once a second.
        hideShowHuangGuEquiptTips();
        ExperienceMode.Instance.UpdateCheckLimitActOpeningEnd();
        // A risen VIP level or a new day opens functions too.
        KeepOpenFunctions();
        foreach (var function in functions)
            if (!function.Steady) ApplyRule(function);
        ShowRedDots();
        ShowFirstPayEffect();
        ShowTaierPassEffect();
        ShowCarnivalEffect();
    }

    void ShowRedDots()
    {
        // Steady entries are asked too: that word concerns the rule for keeping a button, not its
        // dot.
        foreach (var function in functions)
            if (function.Dot != null) SetHHHD(function.RedDot, function.Dot());
        // This dot has its own three sources and is not the sum of the dots above.
        SetHHHD(hhhd_btnShow, CActivityMode.Instance.LeiChongTip || MallMode.Instance.ShowTips || CarnivalModel.Instance.ShowTips);
    }

    /// <summary>A folded grid keeps the buttons that have one, so a red dot can move them.</summary>
    public void SetHHHD(SceneObject? hhhd, bool visible)
    {
        // Without the comparison the check of every second would have the rows arranged anew each
        // time, even with nothing changed.
        if (hhhd == null || hhhd.Active == visible) return;
        hhhd.Active = visible;
        needUpdateButtonStatus = true;
    }

    // ---- count-downs

    /// <summary>The ground of such a label shows only while there is something to read.</summary>
    static void Tell(UILabel label, string text)
    {
        label.text = text;
        label.Owner.Find("bg")?.Active = text.Length > 0;
    }

    void CountPushGoods()
    {
        // PushGoodsCountdown is the end on the game clock, not a duration. With an end of 130.4 at
        // 100 there are 30.4 seconds left and the label gets 30, which stands until less than 29.5
        // are left.
        double left = MallMode.Instance.PushGoodsID != 0 ? MallMode.Instance.PushGoodsCountdown - Platform.Clocks.Game : 0;
        Keep(btnPushGoods, left > 0);
        int seconds = (int)Math.Round(left);
        if (left <= 0 || seconds == pushGoodsSeconds) return;
        pushGoodsSeconds = seconds;
        Tell(pushGoodsTime, TimeUtil.GetTimeHhmmss(seconds));
    }

    void CountDownloadGift()
    {
        if (Platform.Clocks.Game < m_DownBtnUpdateTime) return;
        m_DownBtnUpdateTime = Platform.Clocks.Game + 0.2;
        // Compared with the old value before the next line overwrites it. The |= keeps a wish that
        // something else has already raised.
        needUpdateButtonStatus |= downloadWaited != DownloadWaits;
        downloadWaited = DownloadWaits;
        if (!downloadWaited) return;
        var download = GameDownLoadingManager.instance;
        // With a total of 0 the division is by 1 instead of by zero. 30 of 120 give 25 percent.
        Tell(downloadShare, download.GetDownloadFinish() ? Word("MainTopRightView_600") : $"{100f * download.DownCount() / Math.Max(1, download.totalCount):f}%");
    }

    void ShowFirstPayDesc() => Tell(firstPayTime, MallMode.Instance.GetFristPayTipsCD() is >= 1 and var left ? TimeUtil.GetTimeMmss(left) : "");

    public void resetFirstPayName()
    {
        // Can be called from outside before the panel has its object or the gift its data; then
        // the name stays as it is.
        if (gameObject == null || MallMode.Instance.nextipGiftVo == null) return;
        btnShouChong.text = LanguageManager.GetWord(MallMode.Instance.isGetFirstPay == 3 ? "MainTopRightView_1700" : "MainTopRightView_400");
        // Holds only until the next ShowRedDots, which sets this dot from MallMode.ShowTips again.
        SetHHHD(btnShouChong.FindChild("hhhd"), false);
    }

    // ---- the light around a button that wants to be tapped

    public void ShowFirstActEffect(Button btn, bool isShowEffect)
    {
        if (!isShowEffect)
        {
            // Leaving the set matters even when no light is there yet: OnLightLoaded checks it and
            // drops a light nobody wants any more.
            lit.Remove(btn);
            btn.FindChild("effect")?.Destroy();
            return;
        }
        lit.Add(btn);
        // This is asked every second, so a light that is there or on its way must not be loaded
        // again. Add returns false for a button whose load is still running.
        if (btn.FindChild("effect") == null && loadingLight.Add(btn)) LoadLight(btn);
    }

    // Apart from its caller, which runs every second and would make the closure each time.
    void LoadLight(Button btn) => Main.Session.Load<SceneObject>(UrlUtils.GetUIEffectUrl(EffectId.UI_FIRST_PAY),
        template => OnLightLoaded(btn, template));

    void OnLightLoaded(Button btn, SceneObject? template)
    {
        // Taken out before the checks, so that after a failed load the next call can try again.
        loadingLight.Remove(btn);
        if (template == null || !btn.Alive() || !lit.Contains(btn)) return;
        // The copy is named "effect" below because ShowFirstActEffect finds it by that name, both
        // to remove it and to avoid a second one.
        var light = template.Clone(btn.Owner);
        (light.Name, light.LocalScale) = ("effect", template.LocalScale * Scale);
        light.SetLayer(btn.Owner.Layer);
        UIDrawBinding.Bind(light, btn.FindInChild<UIWidget>("icon"));
    }

    void ShowFirstPayEffect() => ShowFirstActEffect(btnShouChong, MallMode.Instance.ShowEffect);
    /// <summary>
    /// A tap ends this light through the flag, and it also needs the button to be in
    /// _allButtonsTop.
    /// </summary>
    void ShowTaierPassEffect() => ShowFirstActEffect(btn_TaierPass, isShowTaierPssEffect && _allButtonsTop.Contains(btn_TaierPass));
    void ShowCarnivalEffect() => ShowFirstActEffect(btn_carnival, !isCarnivalClicked && _allButtonsTop.Contains(btn_carnival));
    void SetCrossServerEffect() => ShowFirstActEffect(btn_WorldServer, WorldServerModel.Instance.Act640HHHD);
    /// <summary>
    /// Uses a child the button already has, so nothing is loaded and the lit set plays no part.
    /// </summary>
    void ShowNewServerGiftEffect() => btn_newServerGift.SetActive("go_eff", !NewServerActivityMode.Instance.NewServerGiftClickState);

    // ---- the bubble of the first payment, at some levels and only in the fields

    void CanShowFirstPayTips()
    {
        if (!MapParser.Instance.Is4_1 || !MallMode.Instance.CanShowFirstPayTips) return;
        // The wish is used up before the conditions are asked, so one level leads to one attempt
        // even if the bubble may not show.
        MallMode.Instance.CanShowFirstPayTips = false;
        if (MallMode.Instance.GetCanFristPayTipsShow()) Opening.After(1, FollowFirstPay);
    }

    void ShowFirstPayTips()
    {
        uint level = (uint)MeVo.instance.Level;
        // Missing data gives an empty list and so no bubble. The first row that contains the level
        // counts.
        var levels = Array.Find(BaseDataMgr.instance.GetDataById<SysMiscClient>(FirstPayLevels)?.num ?? [], row => row.Contains(level));
        if (levels == null || !MallMode.Instance.GetCanFristPayTipsShow()) return;
        // Outside the fields the wish is only noted, and CanShowFirstPayTips takes it up later. In
        // the fields the place in the row decides: with a row of 20, 21 and 22, level 20 opens the
        // bubble after a delay, while 21 and 22 open it at once and pass false.
        if (!MapParser.Instance.Is4_1) MallMode.Instance.CanShowFirstPayTips = true;
        else if (levels[0] == level) Opening.After(1, FollowFirstPay);
        else FuncRecommendTip2View.Instance.OpenView(btnShouChong.Owner, 0, false);
    }

    void FollowFirstPay()
    {
        // The panel may have been closed during the delay.
        if (IsOpened) FuncRecommendTip2View.Instance.OpenView(btnShouChong.Owner, 0, true);
    }

    /// <summary>Offers the level cards of the bag when a level lets the player use one.</summary>
    void UpGoodsMindUse()
    {
        var (role, offer) = (RoleMode.Instance, GoodsMindUseView.Instance);
        // Finds the first card level passed by this rise and goes down from there, so lower cards
        // are offered too: from 99 to 100 gives index 1, then goods 100040 and 100039. If no card
        // level was passed the index is -1 and the loop does not run. Pieces already waiting are
        // not added twice.
        for (int card = Array.FindIndex(cardLevels, level => role.oldLevel < level && level <= role.newLevel); card >= 0; card--)
            foreach (var goods in GoodsMode.Instance.GetSameGoodsIdListByGoodsId(FirstLevelCard + (uint)card))
                if (!offer.pgoods.Exists(waiting => waiting.id == goods.id)) offer.pgoods.Add(goods);
        // Also opens for goods still waiting from an earlier rise.
        if (offer.pgoods.Count > 0) offer.OpenListView();
    }

    /// <summary>The first level card is on offer just before it can be used, and for a few levels.</summary>
    void HintBuyLevelCard()
    {
        // 59 is one level before the first card can be used at 60. Both levels are compared for
        // equality, so the levels between them neither open nor close the notice.
        const int Offered = 59, Withdrawn = 65;
        if (gameObject is not { Active: true }) return;
        var notice = MainActiveThingView.Instance;
        if (MeVo.instance.Level == Offered && !MallMode.Instance.MallDiscountGoodsMsgList.Contains(FirstLevelCard))
        {
            // The notice serves several types, so one that is already open is closed before it
            // opens as a level card.
            if (notice.IsOpened) notice.CloseView();
            notice.OpenView(MainActiveThingView.Type.LevelCard, false);
        }
        else if (MeVo.instance.Level == Withdrawn && notice is { IsOpened: true, type: MainActiveThingView.Type.LevelCard }) notice.CloseView();
    }

    /// <summary>The carnival tells of its state; only scripts listen.</summary>
    public void ChangeCarnivalState(bool state) { }

    // ---- the bubble of the auction

    /// <summary>Points at a piece for a job that has come up for auction.</summary>
    public void ShowHuangGuEquiptTips(byte type, int job) => Main.Session.Load<Picture>($"UI/Main/texture/hgsb_{job}.assetbundle", picture =>
    {
        // The load answers later, when the button may be gone or the picture missing; then the
        // bubble stays as it was.
        if (picture == null || !btnAuctionTips.Alive()) return;
        auctionGuide = type == 1 ? Function.Auction : Function.AuctionPage2;
        btnAuctionTips.FindInChild<UITexture>("sp_icon")!.mainTexture = picture;
        btnAuctionTips.SetActive(true);
    });

    void showHuangGuEquiptTips() => btnAuctionTips.SetActive(AuctionMode.Instance.AuctionHouseFocusTipsTime > 0);

    void hideShowHuangGuEquiptTips()
    {
        // Hides at 0 and then moves on to -1, where nothing more happens. From 3 the calls leave
        // 2, 1 and 0, and the fourth hides the bubble, so a bubble shown later with the counter at
        // -1 is left alone.
        if (AuctionMode.Instance.AuctionHouseFocusTipsTime == 0) btnAuctionTips.SetActive(false);
        if (AuctionMode.Instance.AuctionHouseFocusTipsTime >= 0) AuctionMode.Instance.AuctionHouseFocusTipsTime--;
    }

    void OnClickAuctionTips(SceneObject go)
    {
        UIGuideConst.openByUIGuideID2(auctionGuide, null);
        btnAuctionTips.SetActive(false);
    }

    // ---- the bubble of the gift shop

    void CheckShowSomethingFrist()
    {
        if (!GratiaGiftShopMode.Instance.CanShowBuyGiftTips()) return;
        giftPackage.SetActive(true);
        // The index counts from 0 and the icons from 1: index 0 takes kflb_1.
        giftPackage.FindInChild<UISprite>("sp_icon")!.SetItemIcon($"kflb_{GratiaGiftShopMode.Instance.GetCanBuyGiftIndex() + 1}");
    }

    void OnClickGiftPackage(SceneObject go)
    {
        if (GratiaGiftShopMode.Instance.IsOpen) GratiaGiftShopMode.Instance.fristClick = true;
        UIGuideConst.openByUIGuideID2(Function.GiftShop, null);
        giftPackage.SetActive(false);
    }

    void OnSomeBtnClick(Button btn)
    {
        // Every short cut to a daily activity comes through here; only the shop's own button, with
        // the shop open and the bubble showing, counts as its first click.
        if (btn != btn_GratiaGiftShop || !GratiaGiftShopMode.Instance.IsOpen || !giftPackage.Owner.Active) return;
        GratiaGiftShopMode.Instance.fristClick = true;
        giftPackage.SetActive(false);
    }

    // ---- what the features tell

    public override void DataUpdated(object sender, int code)
    {
        if (sender is WorldServerModel && code == WorldServerModel.UPDATE_ACT_HHHD) SetCrossServerEffect();
        else if (sender is CMessageModel && code == CMessageModel.UPDATE_FUNC_CHECKOPEN) needCheckFunOpen = true;
    }

    void UpdateGratiaGiftShop(object sender, int code)
    {
        // The rule of this button is steady, so the shop's message has to ask it again.
        if (code == GratiaGiftShopMode.UPDATE_GRATIAGIFTSHOP) ApplyRule(btn_GratiaGiftShop);
        else if (code == GratiaGiftShopMode.UPDATE_GRATIAGIFTBUY) GratiaGiftShopMode.Instance.TryOpenGratiaGiftShopView();
    }

    // The tutorial points at a button that the function strip hides.
    void GuideDataUpdate(object sender, int code)
    {
        if (code != GuideModel.ShowGuideStatuUpdate) return;
        var guided = GuideView.Instance.GetGuideItemTf();
        // The strip must give way before the group is opened, because a guided button in the grid
        // lies hidden behind it.
        if (MainTopGongNengView.Instance.IsOpened && guided?.Parent == grid) MainTopGongNengView.Instance.ShowView(false);
        PopUpFor(guided);
    }

    void UpdateOnlineInfoHandler(object sender, int code)
    {
        // Shows or hides the button at once by the message. Its rule is not steady, so the check
        // of every second asks it again and has the last word.
        if (code is ActivityMode.SHOW_COMPETE_ACTIVITY or ActivityMode.HIDE_COMPETE_ACTIVITY) Keep(btn_compete, code == ActivityMode.SHOW_COMPETE_ACTIVITY);
        else if (code == ActivityMode.UPDATE_HUNDRED_GIFT) ApplyRule(btn_hundred);
    }

    void UpdateRoleDataHandler(object sender, int code)
    {
        if (code != RoleMode.PLAYER_UPGRADE_INFO) return;
        // Only raises the flag; the check itself runs in the next step, once for however many
        // messages arrived.
        needCheckFunOpen = true;
        ActivityMode.Instance.checkLevelTips();
        ApplyRule(btn_TaierPass);
        UpGoodsMindUse();
        HintBuyLevelCard();
        ShowFirstPayTips();
        CheckShowSomethingFrist();
    }

    /// <summary>
    /// Answers every code, so the dot need not wait for the check of every second.
    /// </summary>
    void OnDungeoBossInfoUpate(object sender, int code) => SetHHHD(btn_dungeonBoss.FindChild("hhhd"), BossesWait());

    void TaierPassInfoUpdate(object sender, int code)
    {
        if (code == TaierPassMode.UPDATE_AllDATAINFO) ApplyRule(btn_TaierPass);
    }

    void TaierPassInfoUpdateWithParam(object sender, int code, object? param)
    {
        if (code == TeilTavernModel.UPDATE_ACTDATA) ApplyRule(btn_TaierPass);
    }
}
