/*
 * Ties the buttons of the upper right corner to their clicks, the rules that keep them and their
 * red dots. InitFunctions builds the table from Functions, adds the clicks and fills the lists for
 * order, opening levels and opening checks; the groups insert their clones into two of those
 * lists, so it has to run before them. Afterwards the step that runs every second asks the rules
 * and dots of the table. The taps open views or send requests, and some set a flag that a rule, a
 * dot or a light reads later. Short cuts to daily activities share one handler, which finds its
 * entry in the button's parameter.
 */
namespace Realm.Game.Hud;

// The functions at the upper right: their buttons, how long each is kept, when it has a red dot, and where it leads.
public sealed partial class MainTopRightView
{
    /// <summary>
    /// Both paths end in a slash because the child names are appended directly. The groups and the
    /// signs build their paths from the same two constants.
    /// </summary>
    const string Row = "container/content/container/firstRow/", Grid = "container/content/horizontal/";
    /// <summary>
    /// Both types are asked of the same TeilTavernModel, in IsOpened as well as in hhhdTypeDic. A
    /// type missing from that dictionary counts as false, so it gives no dot.
    /// </summary>
    const ActType Tavern = ActType.NationalDay, Carnival = ActType.Carnival;
    /// <summary>
    /// Compared with &gt;=, so level 10 itself already gets the dots of the rewards and of the
    /// sign-in; at level 9 both stay dark whatever waits.
    /// </summary>
    const int RewardDotLevel = 10;

    /// <summary>Entries of the daily activities that have a button here.</summary>
    const int TeamActivity = 62, WeddingActivity = 115, TeamQuestActivity = 188, PartyActivity = 230, RechargeGiftActivity = 312, GiftShopActivity = 506;

    /// <summary>
    /// The path in the attribute binds the button, not the field's name. Renaming a field leaves
    /// the binding alone, but an object renamed in the panel is no longer found under its path.
    /// </summary>
    [Child(Row + "btn_lilian")] public Button btnLilian;
    [Child(Row + "btn_dungeonBoss")] public Button btn_dungeonBoss;
    /// <summary>
    /// Easily mixed up with btnLoginGift, which is bound to btn_login_reward. This one opens the
    /// EightDay page, and it is a group's button and that group's first member at once.
    /// </summary>
    [Child(Row + "btn_denglujiangli")] public Button btnLoginReward;
    [Child(Row + "btn_shangcheng")] public Button btnShangCheng;
    [Child(Row + "btn_auction")] public Button btnAuction;
    [Child(Row + "btn_shouchong")] public Button btnShouChong;
    [Child(Row + "btn_sevenDay")] public Button btnSevenDayActivity;
    [Child(Grid + "btn_download")] public Button btn_download;
    [Child(Grid + "btn_leichong")] public Button btnLeiChong;
    [Child(Grid + "btn_qiandao")] public Button btnSign;
    [Child(Grid + "btn_fuben")] public Button btnCopy;
    [Child(Grid + "btn_hundred")] public Button btn_hundred;
    [Child(Grid + "btn_KingWar")] public Button btn_KingWar;
    [Child(Grid + "btn_newYear")] public Button btn_newYearAct;
    [Child(Grid + "btn_challenge")] public Button btn_challenge;
    [Child(Grid + "btn_TaierPass")] public Button btn_TaierPass;
    [Child(Grid + "btn_compete")] public Button btn_compete;
    [Child(Grid + "btn_newServerGift")] public Button btn_newServerGift;
    [Child(Grid + "btn_GratiaGiftShop")] public Button btn_GratiaGiftShop;
    [Child(Grid + "btn_TeilTreasure")] public Button btn_TeilTreasure;
    [Child(Grid + "btn_HangUp")] public Button btn_HangUp;
    [Child(Grid + "btn_WorldServer")] public Button btn_WorldServer;
    [Child(Grid + "btn_teilTavern")] public Button btn_teilTavern;
    [Child(Grid + "btn_carnival")] public Button btn_carnival;
    [Child(Grid + "btn_pushgoods")] public Button btnPushGoods;
    /// <summary>
    /// The field says 10, but the object is btn_act_62 and InitFunctions gives it entry 62,
    /// TeamActivity.
    /// </summary>
    [Child(Grid + "btn_act_62")] public Button btn_act_10;
    [Child(Grid + "btn_mTask")] public Button btn_mTask;
    [Child(Grid + "btn_qqInvite")] public Button btnQQInvite;
    [Child(Grid + "btn_changeJob")] public Button btn_changeJob;
    /// <summary>
    /// Has no entry in Functions, like btn_party and btn_giftrecharge: its click comes from
    /// setExperienceActBtn, and the check that runs every second asks no rule for it.
    /// </summary>
    [Child(Grid + "btn_wedding")] public Button btn_wedding;
    [Child(Grid + "btn_party")] public Button btn_party;
    [Child(Grid + "btn_giftrecharge")] public Button btn_giftrecharge;
    [Child(Grid + "btn_spriteDeed")] public Button btn_spriteDeed;
    [Child(Grid + "btn_login_reward")] public Button btnLoginGift;
    [Child(Grid + "btn_GoodsLimitsShop")] public Button btn_GoodsLimitsShop;
    [Child(Grid + "btn_huodong")] public Button btn_huodong;

    /// <summary>
    /// Starts true, so the dot of the pushed goods shows until the first tap. The table reads it
    /// through a lambda that captures this panel, which is why that lambda is not static.
    /// </summary>
    bool isClickPushGoods = true;

    /// <param name="Kept">While it holds, the button is a candidate. Without it, only the level or a newly opened function decides.</param>
    /// <param name="Dot">While it holds, the red dot shows.</param>
    /// <param name="Steady">Its rule is asked when the panel opens and when its feature says so, not every second.</param>
    sealed record Entry(Button Button, UIWidgetContainer.VoidDelegate? Click, Func<bool>? Kept = null, Func<bool>? Dot = null, bool Steady = false)
    {
        /// <summary>
        /// Looked up once, when the entry is made, so the button must be bound by then. A button
        /// without such a child gives null, which SetHHHD passes over.
        /// </summary>
        public SceneObject? RedDot { get; } = Button.Owner.Find("hhhd");
    }

    /// <summary>
    /// An entry with a null click gets its handler from setExperienceActBtn. Rules follow C#
    /// precedence: btn_compete is kept when the rank is open, or when FirstVictories is open and
    /// not yet out of time; an open rank alone is enough. Lambdas are static except where they read
    /// this panel.
    /// </summary>
    Entry[] Functions() =>
    [
        new(btnLilian, OnClickLilian, static () => ExperienceMode.Instance.IsOpen, static () => ExperienceMode.Instance.IsShowTips),
        new(btn_dungeonBoss, OnClickDungeonBoss, Dot: BossesWait),
        new(btnLoginReward, OnClickLoginReward, Dot: RewardsWait),
        new(btnShangCheng, OnClickShop, Dot: static () => MallMode.Instance is { CreditRedPoint: true } or { VipRedPoint: true } or { ShowGetAwardTips: true }),
        new(btnAuction, OnClickAuction, Dot: static () => AuctionMode.Instance.ShowTips),
        new(btnShouChong, OnClickFirstPay, static () => IsOpen(Function.FirstPayGift) && MallMode.Instance.firstPayStatus != MallMode.FirstPayStatus.HASGET, static () => MallMode.Instance.ShowTips),
        new(btnSevenDayActivity, Opens<SevenDayActivityView>, static () => SevenDayActivityMode.Instance.SevenDayActivityIsOpen, static () => SevenDayActivityMode.Instance.CanGetReward),

        new(btn_download, Opens<DownloadGiftView>),
        new(btnLeiChong, OnClickLeiChong, static () => IsOpen(Function.RechargeTree) && !LoginMode.IsAttention,
            static () => CActivityMode.Instance is { LeiChongTip: true } or { dailyGiftTip: true } or { monthlyCardTip: true } || MoneyTreeMode.Instance.ShowTips),
        new(btnSign, OnClickSign, Dot: static () => MeVo.instance.Level >= RewardDotLevel && LoginAwardMode.Instance.ShowTips),
        new(btnCopy, CopyOnClick),
        new(btn_hundred, OnClickHundred, static () => !ActivityMode.Instance.isGetHundred,
            static () => !ActivityMode.Instance.isGetHundred && Platform.Preferences.GetInt(HundredKey) == 0, Steady: true),
        new(btn_KingWar, Opens<KingWarView>, static () => IsOpen(Function.KingWar) && GameConfig.isFuncOpen(Function.KingWar), static () => KingWarMode.Instance.ShowTips),
        new(btn_newYearAct, Opens<NewYearActivityView>, static () => IsOpen(Function.Festival) && !NewYearActivityMode.Instance.IsOutTime(), static () => NewYearActivityMode.Instance.ShowTips),
        new(btn_challenge, Opens<ChallengeShowView>),
        new(btn_TaierPass, OnClickTaierPass, static () => TaierPassMode.Instance.GetOpenAct(),
            static () => TaierPassMode.Instance.CanGetPassportLevelReward || TaierPassMode.Instance.isFirstOpen()),
        new(btn_compete, OnClickCompete, static () => ActivityMode.Instance.CheckRankOpenState() || IsOpen(Function.FirstVictories) && !NewServerActivityMode.Instance.IsOutTime(Function.FirstVictories),
            static () => ActivityMode.Instance.ShowRankActiviyTip || NewServerActivityMode.Instance.ShowTip(Function.FirstVictories)),
        new(btn_newServerGift, OnClickNewServerGift, static () => NewServerActivityMode.Instance.ShowGiftTip && IsOpen(Function.NewServerGifts), static () => NewServerActivityMode.Instance.ShowTips),
        new(btn_huodong, Opens<NewServerCelebrationView>, static () => IsOpen(Function.Celebration) && !NewServerActivityMode.Instance.IsOutTime(), static () => NewServerActivityMode.Instance.CelebrationWaits),
        new(btn_GratiaGiftShop, null, static () => GratiaGiftShopMode.Instance.IsOpen, static () => GratiaGiftShopMode.Instance.ShowTips, Steady: true),
        new(btn_TeilTreasure, Opens<TeilTreasureView>, static () => TeilTreasureModel.Instance.VIPLevelIsEnough()),
        new(btn_HangUp, OnHangUpBtnClick, static () => IsOpen(Function.TrainingCamp)),
        new(btn_WorldServer, Opens<WorldServerBossView>, static () => IsOpen(Function.WorldServer),
            static () => WorldServerModel.Instance.ShowTips || GuildSecretAreaNewMode.Instance.crossrverActivityIsOpen),
        new(btn_teilTavern, Opens<TeilTavernView>, static () => TeilTavernModel.Instance.IsOpened(Tavern), static () => TeilTavernModel.Instance.hhhdTypeDic.GetValueOrDefault(Tavern)),
        new(btn_carnival, OnClickCarnival, static () => TeilTavernModel.Instance.IsOpened(Carnival), static () => TeilTavernModel.Instance.hhhdTypeDic.GetValueOrDefault(Carnival)),
        new(btnPushGoods, OnClickPushGoods, Dot: () => isClickPushGoods),
        new(btn_act_10, null, static () => TeamCopyMode.Instance.ShowTips),
        new(btn_mTask, null, static () => GuildMode.Instance.IsMTaskMatch, Steady: true),
        new(btnQQInvite, QQInviteOnClick, () => GameConfig.QQInviteFriend && GetQQInviteLocalValue() != 1, Steady: true),
        new(btn_changeJob, OnClickChangeJob),
        new(btn_spriteDeed, Opens<SpriteDeedView>),
        new(btnLoginGift, RemoveEffect, Dot: static () => ActivityMode.Instance.CanGetLoginReward()),
    ];

    void InitFunctions()
    {
        // Makes new entries and looks up the red dots again. The clicks below are added with +=,
        // so a second run on the same buttons would make each tap act twice.
        functions = Functions();
        // Adding a null click leaves the delegate as it is, so entries without one need no check.
        foreach (var function in functions) function.Button.onClick += function.Click;
        setExperienceActBtn(btn_act_10, TeamActivity);
        setExperienceActBtn(btn_wedding, WeddingActivity);
        setExperienceActBtn(btn_mTask, TeamQuestActivity);
        setExperienceActBtn(btn_party, PartyActivity);
        setExperienceActBtn(btn_giftrecharge, RechargeGiftActivity);
        setExperienceActBtn(btn_GratiaGiftShop, GiftShopActivity);
        // A button without a name label is passed over instead of failing.
        btn_teilTavern.FindInChild<UILabel>("name")?.text = Word("MainTopRightView_1400");

        // AddGroup puts a group's clone directly before its button. btnLoginReward is at index 2,
        // so its clone takes 2 and the button moves to 3.
        firstRow = [btnLilian, btn_dungeonBoss, btnLoginReward, btnShangCheng, btnAuction, btnShouChong, btnSevenDayActivity];
        // A group whose button is missing here, such as btn_contests, gets its clone at the end of
        // the list. The groups therefore follow the buttons named here, in the order in which
        // InitMenu adds them.
        sortClone =
        [
            btn_dungeonBoss, btn_download, btnShouChong, btnSevenDayActivity, btnLeiChong, btnShangCheng, btnLoginReward, btnAuction, btnSign, btnCopy,
            btn_hundred, btnLilian, btn_KingWar, btn_newYearAct, btn_challenge, btn_TaierPass, btn_compete, btn_newServerGift, btn_GratiaGiftShop,
            btn_TeilTreasure, btn_HangUp, btn_WorldServer, btn_teilTavern, btn_carnival,
        ];
        banshuClosed = [btn_download, btnShouChong];
        // Keyed by function, while levelLimit below is keyed by button. btnAuction stands in both,
        // so a change to how it opens concerns both maps.
        openCheckList = new()
        {
            [Function.Rewards] = btnLoginReward, [Function.Auction] = btnAuction, [Function.Shop] = btnShangCheng, [Function.Activities] = btnLilian,
            [Function.ChallengeLords] = btn_challenge,
        };
        // The levels are read once, here; a later change in OpenLevelLimitManager does not reach
        // this map.
        levelLimit = new()
        {
            [btnSign] = OpenLevelLimitManager.GetOpenLevel(Function.DailyRewards),
            [btn_dungeonBoss] = OpenLevelLimitManager.GetOpenLevel(Function.Bosses),
            [btnAuction] = OpenLevelLimitManager.GetOpenLevel(Function.Auction),
        };
    }

    /// <summary>
    /// Short form for the rules of the table. Taps that should tell the player why a function is
    /// closed call CheckOpenState with isShowTips: true instead.
    /// </summary>
    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);
    /// <summary>
    /// True only in a sub package, and there until the download has finished and SplitStatus is
    /// set. With the download finished but SplitStatus still false it stays true, and
    /// CountDownloadGift then shows a word instead of a percentage.
    /// </summary>
    static bool DownloadWaits => AppStart.isSubPackage && !(LoginAwardMode.Instance.SplitStatus && GameDownLoadingManager.instance.GetDownloadFinish());
    /// <summary>
    /// Holds the role's id, so each role has its own mark and a second role on the device still
    /// sees the dot.
    /// </summary>
    static string HundredKey => $"{MeVo.instance.Id}ShowHundredTips";

    /// <summary>
    /// Serves the check of every second and OnDungeoBossInfoUpate alike, so both reach the same
    /// answer. One boss feature with something waiting is enough.
    /// </summary>
    static bool BossesWait() => WorldLeaderMode.Instance.HasRemainTimes || BloodBossModel.Instance.ShowTips || VIPBossMode.Instance.ShowTips
        || DarkBossModel.Instance.ShowTips || StarBossModel.Instance.ShowTips || ZazeDoorBossMode.Instance.ShowTips;

    /// <summary>
    /// Below RewardDotLevel the answer is false before any feature is asked. A Status with fewer
    /// entries than Day also lights the dot: 3 entries on day 4 do, 4 entries do not.
    /// </summary>
    static bool RewardsWait()
    {
        var welfare = ActivityMode.Instance;
        return MeVo.instance.Level >= RewardDotLevel && (welfare.LevelTips || welfare.ShowOnlineGiftTips || welfare.ZhanliTips || welfare.ReturnTips
            || LoginAwardMode.Instance.ShowTips || welfare.CheckLoginTips() || welfare.Status.Count < welfare.Day || CActivityMode.Instance.ShowTips);
    }

    // ---- taps

    static void Opens<V>(SceneObject? go) where V : BaseView<V>, new() => BaseView<V>.Instance.OpenView();

    /// <summary>
    /// Also takes the button out of the lit set, so a light that is still loading is dropped when
    /// it arrives. The clicked object must carry a Button.
    /// </summary>
    void RemoveEffect(SceneObject go) => ShowFirstActEffect(go.Get<Button>()!, false);

    void OnClickLilian(SceneObject go)
    {
        // Closing comes before opening, here and in the taps below; the other way round the new
        // view would be closed with the rest.
        ViewManager.CloseAllView();
        ExperienceView.Instance.OpenView(ExperienceViewType.RCHD, ExperienceView.SubViewType.None, null);
    }

    void OnClickDungeonBoss(SceneObject go) => DungeonBossView.Instance.OpenView(0, null);

    void OnClickLoginReward(SceneObject go)
    {
        RemoveEffect(go);
        ViewManager.CloseAllView();
        ActivityView.Instance.OpenView(ActivityView.ActivityType.EightDay);
    }

    void OnClickShop(SceneObject go)
    {
        RemoveEffect(go);
        ViewManager.CloseAllView();
        MallShopView.Instance.OpenView(MallShopView.OpenType.sale, StoreShopConst.StoreType.SHOPTYPE_ARENA);
    }

    void OnClickAuction(SceneObject go)
    {
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenView();
        AuctionMode.Instance.FristClick();
    }

    void OnClickFirstPay(SceneObject go)
    {
        // Puts the light out at once, but ShowFirstPayEffect sets it again every second from
        // MallMode.ShowEffect. It stays away only while that is false.
        RemoveEffect(go);
        ViewManager.CloseAllView();
        MallMode.Instance.ClickFirstPay = true;
        FristPayGiftView.Instance.OpenView();
        // Closes the bubble that ShowFirstPayTips and FollowFirstPay open at this button, since
        // the tap has done what it asked for.
        FuncRecommendTip2View.Instance.CloseView();
    }

    void OnClickLeiChong(SceneObject go)
    {
        RemoveEffect(go);
        ViewManager.CloseAllView();
        LeiChongView.Instance.OpenView();
    }

    void OnClickSign(SceneObject go)
    {
        // The button can be tapped before the function is open; then the player gets a hint, and
        // the other views stay open because the check comes before the closing.
        if (!OpenLevelLimitManager.CheckOpenState(Function.DailyRewards, isShowTips: true)) return;
        ViewManager.CloseAllView();
        LoginAwardView.Instance.OpenView();
    }

    public void CopyOnClick(SceneObject? go)
    {
        ViewManager.CloseAllView();
        // A stored 0 means that no copy is remembered, and the common ones open. Any other number,
        // say 12, is passed on as the copy to open.
        if (LocalVarManager.GetInt("last_fight_copyid") is not 0 and var last) CopyControl.Instance.RunAndOpenCopy((uint)last, false, false);
        else CopyControl.Instance.RunAndOpenCopy(CopyType.Common);
    }

    void OnClickHundred(SceneObject go)
    {
        HundredGiftView.Instance.OpenView();
        // The dot's rule looks for 0 under this key, so it goes out at the next check and stays
        // out for this role. Steady does not delay that, as it holds back only the rule for
        // keeping the button.
        Platform.Preferences.Set(HundredKey, 1);
    }

    void OnClickTaierPass(SceneObject go)
    {
        NewTaierPassView.Instance.OpenView();
        // ShowTaierPassEffect reads this at its next run, within about a second, and removes the
        // light.
        isShowTaierPssEffect = false;
    }

    public void OnClickCompete(SceneObject? go)
    {
        // Opens no view itself: the flag is set first, so it already stands when the answer to the
        // request comes.
        ActivityMode.Instance.IsOpenActivity = true;
        ActivityControl.Instance.RequestRankOpenActivityInfo();
    }

    void OnClickNewServerGift(SceneObject go)
    {
        NewServerLimitGift_1View.Instance.OpenView();
        // Must be set before the next call, which reads it to switch off the button's go_eff
        // child.
        NewServerActivityMode.Instance.NewServerGiftClickState = true;
        ShowNewServerGiftEffect();
    }

    public void OnHangUpBtnClick(SceneObject? go)
    {
        // With a time other than 0 the main view opens. At 0 the tips view opens instead, and only
        // then is the button's own tips mark hidden.
        if (HangUpMode.Instance.time != 0)
        {
            HangUpMainView.Instance.OpenView();
            return;
        }
        HangUpTipsView.Instance.OpenView();
        btn_HangUp.SetActive("tips", false);
    }

    void OnClickCarnival(SceneObject go)
    {
        isCarnivalClicked = true;
        CarnivalRootView.Instance.OpenView();
    }

    void OnClickPushGoods(SceneObject go)
    {
        isClickPushGoods = false;
        MallShopView.Instance.OpenPushGoods();
    }

    public void QQInviteOnClick(SceneObject? go)
    {
        // Set before the request goes out. The tap does not mark the day as used;
        // SetQQInviteLocalValue does that.
        OOIFView.Instance.bShowProgress = true;
        ActivityMode.Instance.ApplyQQInviteInfo();
    }

    /// <summary>
    /// Only level 0 leads to the first job change; 1 and anything above lead to the second.
    /// </summary>
    void OnClickChangeJob(SceneObject go) => UIGuideConst.openByUIGuideID(MeVo.instance.ChangeJobLevel == 0 ? Function.JobChange : Function.SecondJobChange);

    /// <summary>The list of all activities; only the tutorial leads there.</summary>
    public void ActivityOnClick(SceneObject? go)
    {
        if (!OpenLevelLimitManager.CheckOpenState(Function.WelfareButton, isShowTips: true)) return;
        ViewManager.CloseAllView();
        MainActivityListView.Instance.openActivityView();
    }

    /// <summary>Makes a button a short cut to an entry of the daily activities.</summary>
    void setExperienceActBtn(Button btn, int type)
    {
        // Kept as a boxed int and unboxed as int in OnClickExperienceAct, so another number type,
        // such as uint, would throw there.
        btn.parameter = type;
        // Adds to the clicks already there. Call it once per button, or one tap opens the entry
        // twice.
        btn.onClick += OnClickExperienceAct;
    }

    void OnClickExperienceAct(SceneObject go)
    {
        var btn = go.Get<Button>()!;
        RemoveEffect(go);
        ExperienceMode.Instance.OpenExperieItem((int)btn.parameter!);
        // Matters only for btn_GratiaGiftShop, whose bubble must go when the button itself is
        // tapped.
        OnSomeBtnClick(btn);
    }

    // ---- one invitation a day

    static string InviteKey => $"{MeVo.instance.accountName}{TimeUtil.GetServerDateTime():yyyyMMdd}";

    /// <summary>
    /// The key holds the account and the server's date, so a new day finds no value and gets 0. The
    /// button's rule is steady, however, so midnight alone does not bring the button back.
    /// </summary>
    public int GetQQInviteLocalValue() => LocalVarManager.GetInt(InviteKey, 0, true);

    public void SetQQInviteLocalValue()
    {
        LocalVarManager.SetInt(InviteKey, 1, true);
        // The rule of this button is not asked every second, so the list is changed here as soon
        // as the mark is set.
        modifyButtonList(true, btnQQInvite, true, true);
    }
}
