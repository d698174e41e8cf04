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
    public override ViewType viewType => ViewType.CityView;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    /// <summary>Before anybody is in the world it is only loaded.</summary>
    public override bool FirstOpen => MeVo.instance.Id != 0;

    [Child("topMask")] UICollider maskBox = null!;
    [Child("quit")] SceneObject quitObj = null!;
    [Child("quit/btn_exit")] public Button? btnQuit;

    // Filled by others, also while the screen is closed.
    public static readonly Queue<ulong[]> HangUpExpQueue = [], itemQueue = [], goodsQueue = [];
    public static readonly Queue<string> barrageQueue = [], skillQueue = [];

    public BattleSkillsView skillView { get; } = new();
    public SmallMap smallMap { get; } = new();
    public SceneObject? RewardItems, RewardItemsMode;
    public ulong minExpShow;
    bool isCommonVisible = true, isBattleChecked;
    double timer;

    // ---- set-up

    public override void Init()
    {
        RewardItems = FindChild("GoodsItems");
        RewardItemsMode = FindChild("GoodsItems/0");
        RewardItemsMode?.Active = false;
        maskBox.Enabled = !CanOperate;
        Hand(MainBottomRightView.Instance, "bottomright");
        Hand(MainBottomView.Instance, "bottom");
        Hand(MainBottomLeftView.Instance, "bottomleft");
        Hand(MainExp.Instance, "exp");
        smallMap.buildView(FindChild("map"));
        Hand(MainTopLeftView.Instance, "topleft");
        Hand(MainTopRightView.Instance, "topright");
        Hand(MainLeftView.Instance, "left");
        Hand(MainRightView.Instance, "right");
        Hand(BattleView.Instance, "BattleView");
        btnQuit?.onClick += OnClickQuit;
        skillView.buildView(FindChild("skillbtns"));
        robber.Get<Button>()?.onClick += OnClickRobber;
        transPowerMask.onPress += OnPressTransfer;
        InitBanners();
    }

    void Hand(IView panel, string path)
    {
        if (FindChild(path) is { } child) panel.gameObject = child;
    }

    public override void AfterInit()
    {
        base.AfterInit();
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(1036)?.num is [[var least, ..], ..]) minExpShow = (ulong)least;
        Platform.Timers.After(3, static () => RoleControl.Instance.CheckDayFristMaxLv());
    }

    // ---- opening and closing

    public override void OpenView() => OpenView(false);

    public void OpenView(bool isNpcDialogClose)
    {
        bool covered = !isNpcDialogClose && Shown(NpcDialogView.Instance.gameObject) || Shown(CommonGetTreasureView.Instance.gameObject);
        if (covered || IsOpened && Shown(gameObject)) return;
        base.OpenView();

        static bool Shown(SceneObject? window) => window.Alive() && window.ActiveInTree;
    }

    public override void HandleAfterOpenView()
    {
        UpdateCommonViewVisible();
        skillView.ChangeAttackBtnState(true);
        go_transPowerMask.Active = false;
        MainRightView.Instance.OpenView();
        MainBottomView.Instance.OpenView();
        MainBottomLeftView.Instance.OpenView();
        MainExp.Instance.OpenView();
        MainTopLeftView.Instance.OpenView();
        MainTopRightView.Instance.OpenView();
        MainLeftView.Instance.OpenView();
        var map = MapParser.Instance;
        SetQuitBtnVisible(map.IsGuildMap || map.IsMarryMap || map.IsPartyMap);
        skillView.HandleAfterOpenView();
        MainBottomRightView.Instance.OpenView();
        RoleMode.AllowControlSelf = true;
        if (isBattleChecked) return;
        // Who signs in on a map of a fight is there before this layout, and with it the panel of the fight.
        isBattleChecked = true;
        MapControl.Instance.CheckBattleView();
    }

    public override void HandleBeforeCloseView()
    {
        TeleportView.Instance.CloseView();
        MainRightView.Instance.CloseView();
        MainBottomView.Instance.CloseView();
        MainBottomLeftView.Instance.CloseView();
        MainTopLeftView.Instance.CloseView();
        MainTopRightView.Instance.CloseView();
        MainLeftView.Instance.CloseView();
        NpcDialogView.Instance.CloseView();
        itemQueue.Clear();
        HangUpExpQueue.Clear();
        ClearSkill();
        base.HandleBeforeCloseView();
    }

    public override void RegisterUpdateHandler()
    {
        RoleMode.Instance.dataUpdated += UpdateUpGrade;
        MapMode.Instance.dataUpdated += UpdateMap;
        BattleMode.Instance.dataUpdated += UpdateBattleMode;
        TransPowerMode.Instance.dataUpdated += UpdateBattleMode;
    }

    public override void CancelUpdateHandler()
    {
        RoleMode.Instance.dataUpdated -= UpdateUpGrade;
        MapMode.Instance.dataUpdated -= UpdateMap;
        BattleMode.Instance.dataUpdated -= UpdateBattleMode;
        TransPowerMode.Instance.dataUpdated -= UpdateBattleMode;
        UIJoystick.IsPressed = false;
        base.CancelUpdateHandler();
    }

    void UpdateUpGrade(object sender, int code)
    {
        if (code == RoleMode.UpdatePKMode) skillView.UpdateBtnChangeMode();
    }

    void UpdateMap(object sender, int code)
    {
        const int MapChanged = 40000;
        if (code != MapChanged) return;
        ClearBarrage();
        ClearSkill();
    }

    public override void Update()
    {
        skillView.Update();
        smallMap.Update();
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

    void MoveTo(float x)
    {
        if (gameObject is { } root) root.LocalPosition = root.LocalPosition with { X = x };
    }

    public void HideView()
    {
        if (gameObject?.LocalPosition.X != Away) AppMap.Instance.me?.SetHalfAi(false);
        MoveTo(Away);
    }

    public void ShowView()
    {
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
        if (gameObject == null) return;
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
        if (!MainTopLeftView.Instance.IsOpened) MainTopLeftView.Instance.OpenView();
        if (MapParser.Instance.IsMarryMap) MainLeftView.Instance.Hide();
        else MainLeftView.Instance.Show();
    }

    public void ChangeAttackBtnState(bool state) => skillView.ChangeAttackBtnState(state);
    public void SetQuitBtnVisible(bool b) => quitObj.Active = b;

    void OnClickQuit(SceneObject go)
    {
        ClearBarrage();
        if (MapParser.Instance.IsMarryMap) ConfirmMgr.Instance.ShowOkCancelAlert(LanguageManager.GetWord("MarryMainUI_100"), "OK_CANCEL", Leave);
        else Leave();

        static void Leave() => CopyMode.Instance.ApplyQuitCopy(false, 0, 0, 0);
    }

    /// <summary>The quests have come, and with them the functions that they open.</summary>
    public void InitTaskInfo()
    {
        if (gameObject == null || !IsOpened) return;
        MainTopRightView.Instance.UpdateButtonOpenStatus(true, null, true);
        MainTopRightView.Instance.UpdateButtonOpenStatus(false, null, true);
    }
}
