namespace Realm.Game.Hud;

/// <summary>
/// The main screen while the player is in the world: one window whose layout holds every panel. It hands each child to the
/// window of that panel, and opens and closes them with itself.
/// </summary>
public sealed partial class MainView : BaseView<MainView>
{
    const float Away = 10000;
    const uint FirstMap = 99999, FirstQuest = 100006;

    public override string url => "UI/Main/MainView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowLayer;
    public override bool IgnoresKeys => true;
    public override ViewType viewType => ViewType.CityView;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    /// <summary>Before anybody is in the world it is only loaded.</summary>
    public override bool FirstOpen => MeVo.instance.Id != 0;

    [Child("topMask")] UICollider maskBox;
    [Child("quit")] SceneObject quitObj;
    [Child("quit/btn_exit")] public Button? btnQuit;
    [Child("TeleportView")] SceneObject teleportGo;

    // Filled by others, also while the screen is closed.
    public static readonly Queue<ulong[]> HangUpExpQueue = [], itemQueue = [], goodsQueue = [];
    public static readonly Queue<string> barrageQueue = [], skillQueue = [];

    public BattleSkillsView skillView { get; } = new();
    public SmallMap smallMap { get; } = new();
    public SceneObject? RewardItems, RewardItemsMode;
    public ulong minExpShow;
    MonsterHurtView? hurtView;
    bool isCommonVisible = true, isBattleChecked;
    double timer;

    // ---- set-up

    public override void Init()
    {
        if (isAway) MoveTo(Away);
        RewardItems = FindChild("GoodsItems");
        RewardItemsMode = FindChild("GoodsItems/0");
        RewardItemsMode?.Active = false;
        maskBox.Enabled = !CanOperate;
        InitBanners();
        robber.Get<Button>()?.onClick += OnClickRobber;
        ChatSmallView.Instance.Begin(FindChild("sound"));
        Hand(MainBottomRightView.Instance, "bottomright");
        Hand(MainBottomView.Instance, "bottom");
        Hand(MainBottomLeftView.Instance, "bottomleft");
        Hand(MainExp.Instance, "exp");
        smallMap.buildView(FindChild("map"));
        Hand(MainTopLeftView.Instance, "topleft");
        Hand(MarryMainView.Instance, "MarryView");
        Hand(MainTopRightView.Instance, "topright");
        Hand(MainLeftView.Instance, "left");
        Hand(CampfireBattleView.Instance, "CampfireView");
        Hand(MainTopView.Instance, "top");
        Hand(MainTrailer.Instance, "trailer");
        Hand(MainTopGongNengView.Instance, "functionStrip");
        Hand(EatView.Instance, "eatview").CloseView();
        Hand(FuncRecommendTipView.Instance, "FuncRecommendTip").CloseView();
        Hand(FuncRecommendTip2View.Instance, "FuncRecommendTip2").CloseView();
        Hand(GlobalBuffView.Instance, "topleft/globalBuff");
        Hand(activityPromptView.Instance, "topleft/activityPrompt");
        Hand(MiningPromptView.Instance, "top/MiningPrompt");
        LabaView.INSTANCE.ShowOn(FindChild("LabaView"));
        Hand(TeamBeInviteShortCutMenuView.Instance, "DM/TeamBeInviteShortCutMenuView").CloseView();
        Hand(GuildApplyShortCutMenuView.Instance, "DM/GuildApplyBeInviteShortCutMenuView").CloseView();
        btnQuit?.onClick += OnClickQuit;
        skillView.buildView(FindChild("skillbtns"));
        // It stays on the screen when the rest is moved away, and so do the parts of it that keep to a side.
        BattleView.Instance.gameObject = FindChild("BattleView");
        Hand(MianTipsView.Instance, "MainTipsView");
        Hand(MainRightView.Instance, "right");
        Hand(TeleportView.Instance, "TeleportView").CloseView();
        Hand(SeqKillView.Instance, "seqKill").CloseView();
        Hand(VipTipsView.Instance, "vipTips").CloseView();
        Hand(MainTargetView.Instance, "chapterTarget").CloseView();
        Hand(MainActivityListView.Instance, "activityList").CloseView();
        transPowerMask.onPress += OnPressTransfer;
        Hand(CopyPhaseView.Instance, "M/CopyPhaseView");
        Hand(GuildRobberActTimerView.Instance, "TM/GuildRobberActTimerView");
        Hand(NewYearMonsterEventView.Instance, "TM/NewYearMonsterEventView").CloseView();
    }

    IView Hand(IView panel, string path)
    {
        var child = FindChild(path) ?? throw new InvalidOperationException($"{url} has no \"{path}\" for {panel.GetType().Name}");
        // What keeps to a side of the screen goes away with the main screen when that is hidden, and comes back with it.
        foreach (var anchor in child.AllBelow<UIAnchor>(includeInactive: true)) anchor.container ??= gameObject;
        panel.gameObject = child;
        return panel;
    }

    public override void AfterInit()
    {
        base.AfterInit();
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(1036)?.num is [[var least, ..], ..]) minExpShow = (ulong)least;
    }

    /// <summary>The screen outlives a logout; what it checks at the start, it checks for each character.</summary>
    bool hasGreeted;

    /// <summary>It was called for by the first map after a sign-in. Its layout may come a moment later, when that map counts no more as the first.</summary>
    internal bool IsArrival { get; private set; }

    [OutlivesWindow]
    void DoSendHHHData()
    {
        RoleControl.Instance.CheckDayFristMaxLv();
        YuLingControl.Instance.CheckRedPointNeed();
        GuideScriptManager.Instance.TeachAgain();
    }

    // ---- opening and closing

    public override void OpenView() => OpenView(false);

    public void OpenView(bool isNpcDialogClose)
    {
        bool revealing = Shown(CommonGetTreasureView.Instance.gameObject);
        if (revealing) CommonGetTreasureView.Instance.IsMainViewWaiting = true;
        bool covered = !isNpcDialogClose && Shown(NpcDialogView.Instance.gameObject) || revealing;
        if (covered || IsOpened && Shown(gameObject)) return;
        IsArrival = MapMode.Instance.IsFirstInToScene;
        base.OpenView();

        static bool Shown(SceneObject? window) => window.Alive() && window.ActiveInTree;
    }

    public override void HandleAfterOpenView()
    {
        MyDebug.Log("HandleAfterOpenViewMain========");
        if (!hasGreeted) Main.Session.After(3, DoSendHHHData);
        hasGreeted = true;
        var map = MapParser.Instance;
        // Windows of their own that have no layout yet are not asked.
        if (CollectView.Instance is { IsOpened: false } collect) collect.OpenView();
        if (!CopyPhaseView.Instance.IsOpened) CopyPhaseView.Instance.OpenView();
        UpdateCommonViewVisible();
        skillView.ChangeAttackBtnState(true);
        teleportGo.Active = go_transPowerMask.Active = false;
        MainRightView.Instance.OpenView();
        MainBottomView.Instance.OpenView();
        MainBottomLeftView.Instance.OpenView();
        MainExp.Instance.OpenView();
        MainTopLeftView.Instance.OpenView();
        MainTopRightView.Instance.OpenView();
        MianTipsView.Instance.OpenView();
        ShowCampfire(IsAtCampfire);
        if (map.IsMarryMap) MarryMainView.Instance.OpenView();
        else MarryMainView.Instance.CloseView();
        MainTopView.Instance.OpenView();
        GlobalBuffView.Instance.OpenView();
        activityPromptView.Instance.OpenView();
        SeqKillView.Instance.OpenView();
        PingView.Instance.OpenViewByObject(FindChild("an"));
        AutoPopPanelView();
        SetQuitBtnVisible(map.IsGuildMap || map.IsMarryMap || map.IsPartyMap);
        LoginAwardControl.Instance.checkOpenView();
        skillView.HandleAfterOpenView();
        MainBottomRightView.Instance.OpenView();
        RoleMode.AllowControlSelf = true;
        HookRewardView.Instance.OpenView();
        GuildRobberActTimerView.Instance.OpenView();
        CheckFuncRecommend();
        BossRemindControl.Instance.FirstShow();
        UpdateTeamInvite();
        if (!MapParser.Instance.IsGuildWar) UpdateMyGuildVerifyList();
        if (!SystemSettingMode.Instance.HideMainViewChat && !ChatView.Instance.IsOpened) ChatControl.Instance.OpenChatUI(false);
        if (isBattleChecked) return;
        // Who signs in on a map of a fight is there before this layout, and with it the panel of the fight.
        isBattleChecked = true;
        MapControl.Instance.CheckBattleView();
    }

    public override void HandleBeforeCloseView()
    {
        TeleportView.Instance.CloseView();
        MyDebug.Log("HandleBeforeCloseViewwMain========");
        MainTopGongNengView.Instance.CloseView();
        MainTrailer.Instance.CloseView();
        MainRightView.Instance.CloseView();
        FuncRecommendTipView.Instance.CloseView();
        FuncRecommendTip2View.Instance.CloseView();
        TeamBeInviteShortCutMenuView.Instance.CloseView();
        GuildApplyShortCutMenuView.Instance.CloseView();
        MainBottomView.Instance.CloseView();
        MainBottomLeftView.Instance.CloseView();
        MainTopLeftView.Instance.CloseView();
        MainTopRightView.Instance.CloseView();
        CampfireBattleView.Instance.CloseView();
        MianTipsView.Instance.CloseView();
        MainLeftView.Instance.CloseView();
        MainTopView.Instance.CloseView();
        GlobalBuffView.Instance.CloseView();
        activityPromptView.Instance.CloseView();
        foreach (var tip in (ReadOnlySpan<IView>)[SeqKillView.Instance, VipTipsView.Instance, MainActivityListView.Instance, EatView.Instance])
            if (tip.IsOpened) tip.CloseView();
        NpcDialogView.Instance.CloseView();
        NewYearMonsterEventView.Instance.CloseView();
        ClearGains();
        HangUpExpQueue.Clear();
        ClearSkill();
        base.HandleBeforeCloseView();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TaskModel.Instance, UpdateNoticeHandle);
        Listen(FuncRecommendModel.Instance, UpdateFuncRecommend);
        Listen(RoleMode.Instance, UpdateUpGrade);
        Listen(ActivityMode.Instance, UpdateLevelGifts);
        Listen(MapMode.Instance, UpdateMap);
        Listen(NewYearActivityMode.Instance, UpdateNewYearMonsterEvent);
        Listen(TeamMode.Instance, DataUpdatedWithParam);
        Listen(GuildMode.Instance, UpdateMyGuildVerifyListHandle);
        Listen(CMessageModel.Instance, UpdateNoticeHandle);
        Listen(BattleMode.Instance, UpdateBattleMode);
        Listen(CampfireMode.Instance, UpdateBattleMode);
        Listen(TransPowerMode.Instance, UpdateBattleMode);
    }

    public override void CancelUpdateHandler()
    {
        UIJoystick.IsPressed = false;
        base.CancelUpdateHandler();
    }

    /// <summary>At logout. The screen outlives it, but what it was still to show belongs to the character who has left.</summary>
    public void ClearData()
    {
        hasGreeted = false;
        goodsQueue.Clear();
        itemQueue.Clear();
        HangUpExpQueue.Clear();
        ClearBarrage();
        ClearSkill();
        DeleteRedPacket();
        DeleteRobber();
        SetFireEffect(false);
        (TransPowerDownTime, learnBloonTime, isLateUpdating, CanOperate) = (Idle, 0, false, true);
        // These stay open from map to map. The next character has other Modes for them to listen to.
        CopyPhaseView.Instance.CloseView();
        ChatSmallView.Instance.CloseView();
        ChatView.Instance.ClearData();
        LabaView.INSTANCE.ClearData();
        MainExp.Instance.DropSettlement();
        MainBottomView.Instance.ForgetRoad();
        MainBottomView.Instance.BallonToolTip.ClearData();
        MainRightView.Instance.ClearData();
        MainTargetView.Instance.CloseView();
        GlobalBuffView.Instance.OnHideBuffList(null);
        ChatLaBaView.Instance.ClearData();
        hurtView?.Hide();
    }

    public override void Update()
    {
        skillView.Update();
        hurtView?.Update();
        PingView.Instance.Update();
        MainBottomView.Instance.Update();
        MainBottomRightView.Instance.Update();
        smallMap.Update();
        KeepGainsOffScenes();
        EndWelcome();
        if (Platform.Clocks.Game - timer >= TickSeconds)
        {
            timer = Platform.Clocks.Game;
            ShowGains();
            CountTransfer();
            LearnFromBlood();
        }
        DrainTransfer();
    }

    // ---- out of the way: everything stays alive

    /// <summary>Also while its layout is still on its way.</summary>
    bool isAway;

    void MoveTo(float x)
    {
        if (gameObject is { } root) root.LocalPosition = root.LocalPosition with { X = x };
    }

    public void HideView()
    {
        MyDebug.Log("hideview========");
        if (gameObject?.LocalPosition.X != Away) AppMap.Instance.me?.SetHalfAi(false);
        isAway = true;
        MoveTo(Away);
    }

    public void ShowView()
    {
        MyDebug.Log("showview========");
        isAway = false;
        if (gameObject?.LocalPosition.X is null or 0) return;
        MoveTo(0);
        AppMap.Instance.me?.SetAIStateByMapId(MapParser.Instance.MapId, false);
    }

    /// <summary>Leaves nothing but the panel of the fight.</summary>
    public void ShowBattleHideMain()
    {
        HideView();
        if (BattleView.Instance.gameObject is { } fight) fight.LocalPosition = new(-Away, 0, 0);
    }

    public void ShowMain()
    {
        ShowView();
        if (BattleView.Instance.gameObject is { } fight) fight.LocalPosition = Vector3.Zero;
    }

    /// <summary>Whether the player may touch the screen.</summary>
    public bool CanOperate
    {
        get;
        set
        {
            field = value;
            if (maskBox != null) maskBox.Enabled = !value;
            if (!value) skillView.IsAttack = false;
        }
    } = true;

    // A new character first sees the way, then the rest.
    public void UpdateCommonViewVisible() => SetCommonViewVisble(MapParser.Instance.MapId != FirstMap || TaskModel.Instance.IsDoneTask(FirstQuest));

    public void SetCommonViewVisble(bool visible)
    {
        if (!isInited) return;
        TeleportView.Instance.CloseView();
        if (isCommonVisible == visible) return;
        isCommonVisible = visible;
        MainLeftView.Instance.FirstMapShowHide(visible);
        MainRightView.Instance.HideSubMenu(visible);
        if (visible) MainTopRightView.Instance.ShowContainer();
        else MainTopRightView.Instance.HideContainer();
    }

    public void OnEnterBattle()
    {
        MainTopRightView.Instance.OnEnterBattle();
        MainLeftView.Instance.OnEnterBattle();
        var map = MapParser.Instance;
        if (map.MapVo?.type == 3 || map.IsPVPMap || map.isBraveDuel) MainTopLeftView.Instance.CloseView();
    }

    public void OnExitBattle()
    {
        MainTopRightView.Instance.OnExitBattle();
        // The panel of the fight also closes after this screen has, at logout.
        if (IsOpened && !MainTopLeftView.Instance.IsOpened) MainTopLeftView.Instance.OpenView();
        if (MapParser.Instance.IsMarryMap) MainLeftView.Instance.Hide();
        else MainLeftView.Instance.Show();
    }

    public void ChangeAttackBtnState(bool state) => skillView.ChangeAttackBtnState(state);
    public void SetQuitBtnVisible(bool b) => quitObj?.Active = b;

    public void OpenMonsterHurtView()
    {
        if (gameObject == null) return;
        (hurtView ??= new()).buildView(FindChild("hurtView"));
        hurtView.Show();
    }

    /// <summary>Gives a function's button its three pictures, each as large as it was drawn.</summary>
    public void SetFuncIcon(Button button, string hightlight, string background, string name)
    {
        foreach (var (child, picture) in (ReadOnlySpan<(string, string)>)[("hightlight", hightlight), ("background", background), ("name", name)])
        {
            if (button.Owner.Find(child)?.Get<UISprite>() is not { } sprite) continue;
            sprite.spriteName = picture;
            sprite.MakePixelPerfect();
        }
    }

    public void OnClickQuit(SceneObject go)
    {
        ClearBarrage();
        if (MapParser.Instance.IsMarryMap) ConfirmMgr.Instance.ShowOkCancelAlert(Word("MarryMainUI_100"), "OK_CANCEL", Leave);
        else Leave();

        static void Leave() => CopyMode.Instance.ApplyQuitCopy();
    }

    /// <summary>The quests have come, and with them the functions that they open.</summary>
    public void InitTaskInfo()
    {
        if (gameObject == null || !IsOpened) return;
        MainTopRightView.Instance.UpdateButtonOpenStatus(true, null, true);
        MainTopRightView.Instance.UpdateButtonOpenStatus(false, null, true);
    }
}
