/*
 * Decides where the exit button of the main screen stands and whether it shows, and runs the
 * question that comes before leaving a map. HandleAfterOpenView places the button by the kind of
 * map, and Update then checks each frame whether a map or quest hides it. StopGame pauses the
 * dungeon and keeps the dialog's number in `question`; Leave and StayHere are the two answers, and
 * Leave runs through StayHere as well. Update calls StayHere when the dialog has gone without an
 * answer, so that a pause does not outlast its question.
 */
namespace Realm.Game.Hud;

/// <summary>
/// The upper right of the main screen: the button that leaves a map, and the functions that are open. The way out asks first, and the
/// dungeon waits for the answer. The functions' buttons have files of their own.
/// </summary>
public sealed partial class MainTopRightView : BaseView<MainTopRightView>
{
    const float Scale = 1.5f;
    const int GateWard = 20003;
    const uint GateQuest = 100034;

    public override bool IsCloseCantrol => false;
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container")] SceneObject mainContainer;
    [Child("container/btn_exit")] public Button btnExit;

    bool isInBattle, showExit;
    /// <summary>It stands beside the map; that is where the layout has it until a map says otherwise.</summary>
    bool exitIsNear = true;
    /// <summary>The question whether to leave, while nobody has answered it; 0 = none.</summary>
    int question;

    public override void Init()
    {
        if (LoginMode.IsAttention) MoveToTheLeft();
        btnExit.onClick += StopGame;
        btn_hide.onClick += OnHide;
        btn_show.onClick += OnShow;
        // That view gets a child of this one as its object, so it is shown and hidden along with
        // this tree.
        MainActiveThingView.Instance.gameObject = FindChild("container/aheadActiveThing");
        InitFunctions();
        InitSigns();
        MailMode.Instance.StartTips();
        InitButtonOpen();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GratiaGiftShopMode.Instance, UpdateGratiaGiftShop);
        Listen(GuideModel.Instance, GuideDataUpdate);
        Listen(ActivityMode.Instance, UpdateOnlineInfoHandler);
        Listen(RoleMode.Instance, UpdateRoleDataHandler);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(WorldServerModel.Instance, DataUpdated);
        Listen(WorldLeaderMode.Instance, OnDungeoBossInfoUpate);
        Listen(ZazeDoorBossMode.Instance, OnDungeoBossInfoUpate);
        Listen(TaierPassMode.Instance, TaierPassInfoUpdate);
        Listen(TeilTavernModel.Instance, TaierPassInfoUpdateWithParam);
        // The window is opened again while it is open.
        UIRoot.Resized -= FitButtons;
        UIRoot.Resized += FitButtons;
    }

    public override void HandleAfterOpenView()
    {
        SetActive(true);
        ShowFirstPayDesc();
        ShowRedDots();
        MainActiveThingView.Instance.CloseView();
        var map = MapParser.Instance;
        // This comes after SetActive(true) and undoes it on these maps. The method still runs to
        // its end, so the exit's state and position are set even while the whole view is hidden.
        if (map.MapVo?.type == MapTypeConst.QUIZ_MAP || map.IsMarryMap || map.IsGuildMap || map.IsPartyMap) gameObject!.Active = false;
        // A provisional value: UpdateShowState overwrites it through PlaceExit. It survives where
        // that method returns early, on a two-turn copy or a map without an entry in the tables.
        showExit = !map.IsMirrorCopy;
        UpdateShowState();
        UpdateExit();
        updateActBtnState();
        ShowWhatWaits();
        CanShowFirstPayTips();
        SetDefaultMainIconState();
        CheckShowSomethingFrist();
        showHuangGuEquiptTips();
        SetCrossServerEffect();
        ShowTaierPassEffect();
    }

    /// <summary>Windows that features want to show once the player is in the world.</summary>
    static void ShowWhatWaits()
    {
        if (MailMode.Instance is { IsOpenFirstGongGao: true, IsFirst: true })
        {
            MailView.Instance.OpenView();
            // Without this the mail window would open again each time this view opens, since
            // IsFirst would still hold.
            MailMode.Instance.IsFirst = false;
        }
        if (ChatSmallView.Instance.firstLogin) ExperienceMode.Instance.OpenFindBackView();
        LoginAwardMode.Instance.OpenActivityOpenHint();
    }

    public override void Update()
    {
        // Asked each frame because the answer also hangs on the main quest and on a flag of the
        // guild's secret area, which can change while the map stays the same.
        UpdateExit();
        StepButtons();
        // The dialog can disappear without calling either answer. StayHere sets `question` to 0,
        // so this happens once for a lost dialog.
        if (question != 0 && !ConfirmMgr.Instance.StillAsks(question)) StayHere();
    }

    public override void HandleBeforeCloseView()
    {
        FuncRecommendTip2View.Instance.CloseView();
        HidePopMenu();
        isShowTaierPssEffect = true;
        base.HandleBeforeCloseView();
    }

    public override void CancelUpdateHandler()
    {
        // The counterpart of RegisterUpdateHandler. The event is static and would go on holding
        // this view and calling FitButtons after it has closed.
        UIRoot.Resized -= FitButtons;
        base.CancelUpdateHandler();
    }

    public void ShowContainer() => mainContainer.Active = true;
    public void HideContainer() => mainContainer.Active = false;
    public void OnEnterBattle() => isInBattle = true;
    public void OnExitBattle() => isInBattle = false;

    // ---- the way out

    /// <summary>Whether a view of a fight wants the button; the map decides where it is.</summary>
    public void SetShowExit(bool show) => showExit = show;

    public void UpdateShowState()
    {
        var parser = MapParser.Instance;
        // With no entry for the map, or on a two-turn copy, the button stays where it was last
        // placed.
        if (parser.IsTwoTurnCopy || BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is not { } map) return;
        // && binds tighter than ||, so the subtype and camp war tests concern wild boss maps
        // alone. A city map passes at once; a wild boss map of subtype 4 fails and gets the exit
        // near the map.
        bool open = map.type == MapTypeConst.CITY_MAP || map.type == MapTypeConst.WILD_BOSS_MAP && map.subtype != 4 && !parser.IsCampWarMap;
        if (open && !parser.isSecondChangeJobMainMap && !parser.IsGuildWar) ShowMapAndHideExit();
        else HideMapAndShowExit();
    }

    public void HideMapAndShowExit() => PlaceExit(true, 85);
    /// <summary>Above the edge of the screen.</summary>
    public void ShowMapAndHideExit() => PlaceExit(false, 230);

    /// <summary>
    /// Both flags take the same value here, but SetShowExit can change `showExit` later without
    /// moving the button. Positions are scaled by 1.5: height 85 gives (187.5, 127.5), height 230
    /// gives (187.5, 345).
    /// </summary>
    void PlaceExit(bool near, float height)
    {
        showExit = exitIsNear = near;
        btnExit.Owner.LocalPosition = new Vector3(125, height, 0) * Scale;
        FitButtons();
    }

    void UpdateExit()
    {
        var map = MapParser.Instance;
        // The gate ward hides the exit just while GateQuest is the main quest, and Is2_42 just
        // during its challenge; the other conditions hide it alone. A missing MapVo hides nothing,
        // as null does not equal 1.
        bool hidden = map.MapId == GateWard && TaskModel.Instance.GetMainTaskId() == GateQuest || map.Is3_10 || map.IsMySteriousPlacesMap || map.IsHeroExpedition
            || map.Is2_42 && GuildSecretAreaNewMode.Instance.ShowChallengeAdventure || map.isSecondChangeJobFightMap || map.MapVo?.hide_btn_close == 1;
        // Active and hidden are opposites when the button is already right, so unequal values mean
        // there is nothing to do. Past this line the state has changed, and the buttons are fitted
        // once instead of every frame.
        if (btnExit.Owner.Active != hidden) return;
        btnExit.Owner.Active = !hidden;
        FitButtons();
    }

    public void StopGame(SceneObject? go)
    {
        // Where nobody asks, nobody would say that it goes on.
        if (MapParser.Instance.IsMiningWarMap)
        {
            CopyMode.Instance.ApplyQuitCopy();
            return;
        }
        // Pausing comes before the dialog, and each way out of the dialog leads to StayHere, which
        // undoes it. A new answer added here has to do the same, or the dungeon stays paused.
        CopyMode.Instance.PauseCopy();
        var dialog = ConfirmMgr.Instance.ShowSelectOneAlert(LeaveQuestion(), "SELECT_ONE", Leave, Word("BattleView_2000"),
            StayHere, Word("BattleView_2100"));
        (question, dialog.MustStay) = (dialog.Question, false);
    }

    static string LeaveQuestion()
    {
        var map = MapParser.Instance;
        // Team dungeons are kept out of this case and the next, so that they reach their own
        // question below even if the map is also a cross-server boss or PUBG map.
        if (map.IsCrossBoss && !map.IsDungeonTeamMap) return Word("MainTopRightView_700", WorldServerModel.Instance.ActExitCD);
        if (map.IsPUBGMap && !map.IsDungeonTeamMap)
            return Word("BattleView_600") + LanguageManager.GetWord(PUBGMode.Instance.IsFinal ? "BattleView_4100" : "BattleView_4000");
        // The first condition that holds wins, so the order matters where a map answers to
        // several. One that is both IsWildBoss and IsWildBossMap gets BattleView_1900, not
        // MainTopRightView_900.
        return LanguageManager.GetWord(
            map.IsDungeonTeamMap ? "BattleView_5100"
            : map.IsWildBoss || map.IsCrystal || map.IsCrossTeamDuel ? "BattleView_1900"
            : map.IsStarCraftMap ? "BattleView_5000"
            : map.IsYearMonsterMap ? "MainTopRightView_800"
            : map.IsBossMap || map.IsWildBossMap ? "MainTopRightView_900"
            : map.IsZazeDoorBoss ? "MainTopRightView_1000"
            : map.IsGuildBoss ? "MainTopRightView_1100"
            : map.IsHangUp ? "MainTopRightView_1200"
            : map.isSecondChangeJobFightMap ? "MainTopRightView_1300"
            : "BattleView_600");
    }

    void Leave()
    {
        // Set before the request to quit, so that the function is already there when the map
        // changes.
        if (MapParser.Instance.IsPUBGMap) MapMode.Instance.changeMapFunc = PUBGView.OpenAgain;
        StayHere();
        CopyMode.Instance.ApplyQuitCopy();
        // The timer belongs to the session and the static lambda captures nothing, so it does not
        // depend on this view still being open 0.4 seconds later.
        Main.Session.After(0.4f, static () =>
        {
            if (CollectTrapView.Instance.IsOpened) CollectTrapView.Instance.CloseView();
        });
    }

    /// <summary>The dungeon goes on: the player stays, leaves, or was asked something else in between.</summary>
    void StayHere()
    {
        question = 0;
        // Speed returns to normal on every map, while ResumeCopy is left out on an MMO_COPY_MAP. A
        // missing MapVo counts as another type and resumes.
        Platform.Clocks.Scale = 1;
        if (MapParser.Instance.MapVo?.type != MapTypeConst.MMO_COPY_MAP) CopyMode.Instance.ResumeCopy();
    }
}
