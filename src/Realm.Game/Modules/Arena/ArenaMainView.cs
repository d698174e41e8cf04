/*
 * Shows the player's arena standing and turns presses on the window into requests to ArenaMode.
 * Opening sends requests and hides the window; the answers come back as event codes, and the
 * handlers copy the mode's values into labels. The rest after a duel is counted down locally
 * between server messages: Update lowers curRemainTime once a beat, and ShowRemainTime draws it. A
 * challenge runs from StarteBattle, which weighs the attempts left against the assistant's needs,
 * to StarteBattle_, which sends it. Init must run first, since it reads the settings that the
 * countdown and the prices use.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>The player's standing, and four rivals to choose from.</summary>
public sealed partial class ArenaMainView : BaseView<ArenaMainView>
{
    const uint CLEAR_ARENA_CD = 1902, REFRESH_CHALLENGERS = 4848, RestSetting = 1047, PurchaseSetting = 1042, PurchaseRight = 10, AssistantEntry = 2;
    /// <summary>How long the hero's own standing shows before the rivals are drawn again.</summary>
    const float RedrawDelay = 1.5f;
    const int ScriptPeriod = 2;
    const float UP_RANK_DELTAETIME = 0.03f;
    static readonly Vector3 timesBesideRest = new(214, 26, 0), timesAlone = new(214, -12, 0);

    public override bool IsLazyUI => true;

    [Child("MyArenaInfo/name")]              UILabel myName;
    [Child("MyArenaInfo/MyRank/Value")]      UILabel myRank;
    [Child("MyArenaInfo/MyFight/Value")]     UILabel myFight;
    [Child("MyArenaInfo/head/touxiang")]     UISprite myHead;
    [Child("MyArenaInfo/head/lv")]           UILabel myLevel;
    [Child("MyDanInfo/MyDan/Icon")]          UISprite danIcon;
    [Child("MyDanInfo/MyDan/nextIcon")]      UISprite nextIcon;
    [Child("MyDanInfo/MyDan/DanName")]       UILabel danName;
    [Child("MyDanInfo/MyDan/slier")]         UISlider danSlider;
    [Child("MyDanInfo/MyDan/slier/score")]   UILabel danScore;
    [Child("MyDanInfo/Time")]                UILabel seasonTime;
    [Child("MyDanInfo/Ranking")]             UILabel ranking;
    [Child("MyDanInfo/Num")]                 UILabel rankingScore;
    [Child("MyDanInfo/Num/desc")]            UILabel rankingCaption;
    [Child("MyDanInfo/btn_Ranking")]         Button btn_Ranking;
    [Child("MyDanInfo/btn_Reward")]          Button btn_Reward;
    [Child("Challenge/btn_record")]          Button btn_record;
    [Child("Challenge/btn_record/hhhd")]     SceneObject recordDot;
    [Child("Challenge/btn_ladder")]          Button btn_ladder;
    [Child("Challenge/btn_rank")]            Button btn_rank;
    [Child("Challenge/btn_hookHelper")]      Button btn_hookHelper;
    [Child("Challenge/Times")]               SceneObject times;
    [Child("Challenge/Times/Label")]         UILabel timesCaption;
    [Child("Challenge/Times/Value")]         UILabel timesLeft;
    [Child("Challenge/Times/btn_add_times")] Button btn_add_times;
    [Child("Challenge/Times/buyTips")]       SceneObject buyTips;
    [Child("Challenge/CD")]                  SceneObject rest;
    [Child("Challenge/CD/Value")]            UILabel restLeft;
    [Child("Challenge/CD/cost/value")]       UILabel restCost;
    [Child("Challenge/CD/cost/icon")]        UISprite restCostIcon;
    [Child("Challenge/CD/btn_clear_cd")]     Button btn_clear_cd;
    [Child("Challenge/btn_refresh")]         Button btn_refresh;
    [Child("Challenge/cost")]                SceneObject refreshCost;
    [Child("Challenge/cost/value")]          UILabel refreshCostValue;
    [Child("Challenge/cost/icon")]           UISprite refreshCostIcon;
    [Child("sp_none")]                       SceneObject sp_none;
    [Child("Heroes")]                        UIScrollView heroes;
    [Child("Heroes/grid")]                   UIGrid grid;

    ArenaVo? arenaViewInfo;
    /// <summary>
    /// curMyRank is the place on display, which UpRank moves away from the mode's own value while
    /// it counts. curMyDan is the grade last drawn, kept so that its icons and name are set only on
    /// a change.
    /// </summary>
    int second, min, curMyRank, curMyDan;
    /// <summary>
    /// Seconds of rest still ahead. It starts from the server's whole number and drops by exactly
    /// 1, so it stays whole and can be compared with MaxTime for equality.
    /// </summary>
    float curRemainTime;
    /// <summary>
    /// The place at which UpRank stops counting.
    /// </summary>
    uint newRank;
    /// <summary>So many seconds of rest may be ahead, and the player can still fight.</summary>
    uint MaxTime;
    SysPriceVo? refreshPrice;
    readonly SecondBeat UpdateTime = new(byRealTime: false);
    public bool IsUIOpened { get; private set; }

    static ArenaMode Mode => ArenaMode.Instance;
    static HookHelperModel Assistant => HookHelperModel.Instance;

    /// <summary>The assistant makes several attempts at once.</summary>
    static bool HasAssistant => Assistant.IsOpen(AssistantEntry, false) && !Assistant.IsScreenFunc(AssistantEntry);

    public override void Init()
    {
        // The limit is the second number of the setting's first group. A missing row or a shorter
        // group gives 0, and then any rest at all counts as too long.
        MaxTime = BaseDataMgr.instance.GetDataById<SysMiscClient>(RestSetting)?.num is [[_, var most, ..], ..] ? most : 0;
        refreshPrice = BaseDataMgr.instance.GetSysPriceVos(REFRESH_CHALLENGERS);
        InitData();
        btn_Ranking.onClick = static _ => ArenaView.Instance.OpenArenaDanRankView();
        btn_Reward.onClick = static _ => ArenaView.Instance.OpenArenaRewardView();
        btn_record.onClick = static _ => ArenaView.Instance.OpenArenaRecordView();
        btn_ladder.onClick = static _ => ArenaView.Instance.OpenArenaRankView();
        btn_rank.onClick = static _ =>
        {
            ArenaView.Instance.CloseView();
            MallShopView.Instance.OpenView(MallShopView.OpenType.Credit, StoreShopConst.StoreType.SHOPTYPE_ARENA);
        };
        btn_hookHelper.onClick = _ =>
        {
            SystemSettingNewView.Instance.OpenView(SubView.HookHelper, Function.Arena);
            ArenaView.Instance.CloseView();
        };
        btn_add_times.onClick = AddTimesOnClick;
        btn_clear_cd.onClick = ClearOnClick;
        btn_refresh.onClick = RefreshOnClick;
        // New rivals come by themselves, when one is beaten and at the latest on the next day.
        btn_refresh.Owner.Active = refreshCost.Active = buyTips.Active = false;
        refreshCostValue.text = $"{refreshPrice?.diam.FirstOrDefault()}";
        // Only the currency is taken from the cost here. The price depends on the rest still ahead
        // and is written by ShowRemainTime.
        restCostIcon.SetItemIcon(VoUtils.GetMoneyIcon((uint)(getClearCDCost().vo?.money ?? 0)));
        refreshCostIcon.SetItemIcon(VoUtils.GetMoneyIcon((uint)(refreshPrice?.money ?? 0)));
    }

    public override void DisposeLangText()
    {
        timesCaption.text = Word("ArenaMainView.times");
        rankingCaption.text = Word("ArenaMainView_700");
        btn_refresh.text = Word("ArenaMainView.refresh");
    }

    void InitData() => (curRemainTime, curMyRank, newRank, curMyDan, IsUIOpened) = (0, 0, 0, 0, false);

    // ---- opening

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, UpdateChallengers);
        Listen(Mode, UpdateChallengeTimes);
        Listen(Mode, UpdateChallengeCD);
        Listen(Mode, UpdateArenaMainView);
        Listen(Mode, UpdateHistoryRed);
        Listen(ExperienceMode.Instance, UpdateChallengeTimes);
    }

    public override void HandleAfterOpenView()
    {
        if (GuideModel.Instance.IsInButtonGuide) Mode.ResetOldInfo();
        btn_hookHelper.Owner.Active = Assistant.FuncIsOpen() && !Assistant.IsScreenFunc(AssistantEntry);
        var me = MeVo.instance;
        myName.SetLiteral(me.Name ?? "");
        myHead.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        (myLevel.text, myFight.text) = ($"{me.Level}", CommonPart.Amount(me.fightPoint));
        recordDot.Active = Mode.isShowHistoryRed;
        IsUIOpened = true;
        UpdateTime.Restart();
        Mode.ApplyArenaInfo();
        // The ranking request sends CurPage, and the last season's request uses the same field, so
        // it has to be set back to the first page before the request goes out.
        Mode.CurPage = 1;
        Mode.ApplyArenaRankingInfo();
        // The window stays hidden until UPDATE_ARENA arrives and ShowStanding turns it on, so the
        // player does not see figures from an earlier opening.
        gameObject?.Active = false;
        Opening.Repeat(ScriptPeriod, ScriptPeriod, int.MaxValue, arenaMainViewGetChallengerInfo);
    }

    /// <summary>For scripts.</summary>
    public void arenaMainViewGetChallengerInfo() { }

    public override void HandleBeforeCloseView()
    {
        // UpRank checks this flag at each step, so clearing it also ends a count that is still
        // running.
        IsUIOpened = false;
        base.HandleBeforeCloseView();
    }

    public override void ForgetRows() => grid.ForgetRows();

    // ---- what the server tells

    public void UpdateArenaMainView(object sender, int code)
    {
        if (code == ArenaMode.UPDATE_ARENA) ShowStanding();
        else if (code == ArenaMode.UPDATE_HeroesScoreRank)
        {
            rankingScore.text = CommonPart.Amount(Mode.MeScore);
            // Place 0 means that the player has no place in the season's ranking.
            ranking.text = Mode.MePos == 0 ? "--" : Word("ArenaMainView_800", Mode.MePos);
        }
    }

    /// <summary>
    /// Draws everything that one answer about the standing brings. The rivals follow only after
    /// RedrawDelay.
    /// </summary>
    void ShowStanding()
    {
        gameObject?.Active = true;
        // This is the mode's own object and not a copy, so later messages change it under this
        // view as well.
        var me = arenaViewInfo = Mode.myArenaVo;
        curMyRank = (int)me.rank;
        ShowRank();
        if (me.dan != curMyDan)
        {
            curMyDan = me.dan;
            var grade = GetDanInfo(me.dan);
            danIcon.spriteName = nextIcon.spriteName = grade.Icon;
            grade.WriteTo(danName);
        }
        // The bar measures the score against what the next grade asks: 150 of 200 fills it to
        // 0.75, and 250 of 200 is held at 1. In the highest grade there is no next row, so the bar
        // is full and the label falls back to that grade's own score. A goal of 0 also gives a
        // full bar, which avoids dividing by zero.
        var next = GradeOf(curMyDan + 1);
        uint goal = (next ?? GradeOf(curMyDan))?.rank_score ?? 0;
        danSlider.value = next == null || goal == 0 ? 1 : Math.Min(1, (float)me.score / goal);
        danScore.text = $"{me.score} / {goal}";
        ShowSeasonTime();
        ShowTimes();
        // Must be set before ShowRemainTime, which reads the field and takes no argument.
        curRemainTime = me.cd;
        ShowRemainTime();
        Opening.After(RedrawDelay, () => ShowRankList(0));
    }

    static SysArenaRank? GradeOf(int dan) => BaseDataMgr.instance.GetDataById<SysArenaRank>((uint)dan);

    /// <summary>Its signs are pictures.</summary>
    void ShowRank() => myRank.text = "j_d" + string.Concat($"{Math.Max(0, curMyRank)}".Select(digit => $"j_{digit}")) + "j_m";

    public void UpdateChallengers(object sender, int code)
    {
        if (code != ArenaMode.UPDATE_CHALLENGERLIST) return;
        // newTarget has to be read before ResetOldInfo sets it to 0. Clearing it afterwards means
        // that a later redraw does not present the same beaten rival again.
        ShowRankList(Mode.newTarget);
        Mode.ResetOldInfo();
    }

    public void UpdateChallengeTimes(object sender, int code)
    {
        // Two modes share this handler and number their codes independently, so the sender decides
        // which constant the code is compared with.
        if (sender is ArenaMode ? code == ArenaMode.UPDATE_CHALLENG_TIMES : code == ExperienceMode.UPDATE_LIVENESS) ShowTimes();
    }

    /// <summary>
    /// The attempts left come from the arena's own data, but the total comes from ExperienceMode,
    /// so a change in either has to lead here. Without an entry for the arena the total reads 0.
    /// </summary>
    void ShowTimes() =>
        timesLeft.text = $"{Mode.myArenaVo.challengeRemainTimes}/{ExperienceMode.Instance.Infos.GetValueOrDefault((uint)Function.Arena)?.totalTimes ?? 0}";

    public void UpdateHistoryRed(object sender, int code)
    {
        if (code == ArenaMode.UPDATE_HISTORY) recordDot.Active = Mode.isShowHistoryRed;
    }

    // ---- the season's end, and the rest after a duel

    void ShowSeasonTime()
    {
        // Signed arithmetic lets an end that has passed come out as zero or less, which selects
        // the first text instead of a huge time.
        long left = (long)Mode.myArenaVo.seasonTime - ServerTime.Instance.Timestamp;
        seasonTime.text = left <= 0 ? Word("ArenaMainView_1700") : Word("ArenaMainView.Season", TimeUtil.GetTimeDdHhmmss2((int)left));
    }

    public void UpdateChallengeCD(object sender, int code)
    {
        if (code != ArenaMode.UPDATE_CD) return;
        // The server's value replaces the local count, whatever that has reached, so any drift
        // ends here.
        curRemainTime = Mode.myArenaVo.cd;
        ShowRemainTime();
        // Their buttons may be pressed again.
        ShowRankList(0);
    }

    /// <summary>
    /// Draws curRemainTime and moves the attempts label to make room for the rest. With no rest
    /// left it only hides the block and puts the label back.
    /// </summary>
    void ShowRemainTime()
    {
        bool rests = curRemainTime > 0;
        (rest.Active, times.LocalPosition) = (rests, rests ? timesBesideRest : timesAlone);
        if (!rests) return;
        // The countdown has just come down to the longest rest with which a duel is allowed, so
        // the rivals are redrawn at that very second.
        if (curRemainTime == MaxTime) ShowRankList(0);
        (second, min) = ((int)curRemainTime % 60, (int)curRemainTime / 60);
        // Red while the rest still forbids a duel, green from MaxTime downwards.
        restLeft.text = (curRemainTime > MaxTime ? "[DB0606]" : "[00cc2d]") + $"{min:00}:{second:00}";
        restCost.text = Word("ArenaMainView_100", getClearCDCost().price);
    }

    /// <summary>
    /// The season's time is refreshed on every beat, even without a rest. The beat that brings the
    /// rest to 0 still calls ShowRemainTime, which is what hides the block.
    /// </summary>
    public override void Update()
    {
        if (!UpdateTime.IsDue()) return;
        ShowSeasonTime();
        if (curRemainTime <= 0) return;
        curRemainTime = Math.Max(0, curRemainTime - 1);
        ShowRemainTime();
    }

    /// <summary>
    /// The price grows by one step for each full period still ahead. With periods of 10 minutes and
    /// a step of 5, 599 seconds cost 5, 600 cost 10, and 1500 give 1500 / 600 = 2 full periods and
    /// so 5 * 3 = 15. A row without both numbers gives 0, and a period of 0 minutes charges a
    /// single step.
    /// </summary>
    public PriceVO getClearCDCost()
    {
        var row = BaseDataMgr.instance.GetSysPriceVos(CLEAR_ARENA_CD);
        if (row?.diam is not [var minutes, var step, ..]) return new(row, 0);
        uint steps = minutes == 0 ? 0 : (uint)curRemainTime / (minutes * 60);
        return new(row, step * (steps + 1));
    }

    static string MoneyOf(SysPriceVo? row) => GoodsConst.GetItemName(VoUtils.GetMoneyId((uint)(row?.money ?? 0)), false);

    void ClearOnClick(SceneObject go)
    {
        var cost = getClearCDCost();
        if (cost.price == 0)
        {
            MessageManager.Show(Word("ArenaMainView.CDCleared"));
            return;
        }
        // The price in the question is the one at the moment of the press. Agreeing only sends the
        // request; the countdown changes when UPDATE_CD comes back.
        ConfirmMgr.Instance.ShowCommonAlert(Word("ArenaMainView.payEnsure") + cost.price + MoneyOf(cost.vo) + Word("ArenaMainView.clearCDEnsure"), "OK_CANCEL",
            Mode.ApplyClearCD, Word("ConfirmView.Ok"), null, Word("ConfirmView.Cancel"));
    }

    void RefreshOnClick(SceneObject go) =>
        ConfirmMgr.Instance.ShowCommonAlert(Word("ArenaMainView_1600", refreshPrice?.diam.FirstOrDefault() ?? 0, MoneyOf(refreshPrice)), "OK_CANCEL",
            Mode.ApplyFresh, Word("ConfirmView.Ok"), null, Word("ConfirmView.Cancel"));

    // ---- challenging

    public void AddTimesOnClick(SceneObject? go) =>
        ConfirmView3.Instance.InitOpenView(Mode.myArenaVo.buyTimes, PurchaseSetting, PurchaseRight, null, null, Function.Arena);

    /// <summary>For scripts.</summary>
    public void AddTimes(byte way) { }

    /// <summary>
    /// Entry point for a challenge. If the assistant wants 5 runs, 5 attempts left start at once, 3
    /// left ask whether to buy more or fight anyway, and 0 left go straight to buying. Without the
    /// assistant these checks are skipped.
    /// </summary>
    public void StarteBattle(SceneObject obj, int selectHero)
    {
        int runs = Assistant.GetCurTimes(Function.Arena), left = Mode.myArenaVo.challengeRemainTimes;
        if (!HasAssistant || left >= runs) StarteBattle_(obj, selectHero);
        else if (left == 0) AddTimesOnClick(null);
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("ArenaMainView_1300", runs), "SELECT_ONE", () => AddTimesOnClick(null), Word("ArenaMainView_1400"),
                () => StarteBattle_(obj, selectHero), Word("ArenaMainView_1500"));
    }

    /// <summary>
    /// Checks for 0 attempts again, because StarteBattle passes players without the assistant on
    /// unchecked. The index counts from 0 in the mode's sorted list, and one outside the list does
    /// nothing.
    /// </summary>
    public void StarteBattle_(SceneObject obj, int selectHero)
    {
        if (Mode.myArenaVo.challengeRemainTimes == 0) AddTimesOnClick(null);
        else if (Mode.challengerList.ElementAtOrDefault(selectHero) is { } rival)
        {
            Mode.selectHeroSub = selectHero;
            Mode.ApplyStartChallenge(rival.roleId, rival.rank);
        }
    }

    /// <summary>
    /// Acts on the first row only, and does nothing if that row or its button is not found.
    /// </summary>
    public override void OnReturn() => heroes.Owner.Find("grid/0/state_cur/btn_fight")?.Get<Button>()?.PressByKey();

    // ---- for scripts

    /// <summary>Counts the shown place down to a better one.</summary>
    public void UpRank()
    {
        if (!IsUIOpened) return;
        // The step is a tenth of the number's leading unit, and at least 1, so large places fall
        // quickly and small ones slowly. From 1034 the step is 100 and gives 934, where it becomes
        // 10 and gives 924.
        int digits = $"{Math.Max(0, curMyRank)}".Length, step = 1;
        for (int i = 2; i < digits; i++) step *= 10;
        curMyRank -= step;
        ShowRank();
        if (newRank < curMyRank) Opening.After(UP_RANK_DELTAETIME, UpRank);
    }

    public void setStars(SceneObject go, int star)
    {
        go.Active = true;
        // With star at 3, star0 to star2 are lit and the other four are put out. Stars missing
        // from the object are skipped.
        for (int i = 0; i < 7; i++) go.Find($"stars/star{i}")?.Active = i < star;
    }
}
