/*
 * Runs the right side of the main screen and calls the activity, fight and transfer code that
 * shares its nodes. HandleAfterOpenView sets the whole state once; after that, messages arrive in
 * DataUpdated by their code or in DataUpdateWithParam with a value. Update does quick work on each
 * call and slower checks about once a second. needCheckFunOpen joins the two: whoever changes what
 * the hint or the switch depends on sets it, and the next slow check works both out again.
 */
namespace Realm.Game.Hud;

/// <summary>
/// The right side: what opens next, the hint to grow stronger, and the switch between the skills and the doors in the lower corner.
/// The other files hold what only some maps or hours have.
/// </summary>
public sealed partial class MainRightView : BaseView<MainRightView>
{
    const uint WayHome = 10000;
    const string IdleGlow = "30060";

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("btn_FuncOpen")]           Button btn_FuncOpen;
    [Child("btn_FuncOpen/sp_icon")]   UISprite sp_funcOpen;
    [Child("btn_FuncOpen/lab_title")] UILabel lab_funcOpen;
    [Child("btn_FuncOpen/hhhd")]      SceneObject go_hhhd_funcOpen;
    [Child("grid")]                   UIGrid gri_btnGrid;
    [Child("btn_exitWS")]             Button btn_exitWS;
    /// <summary>On: the skills; off: the doors.</summary>
    [Child("btn_hide")]               public UIToggle btnHide;
    [Child("btn_hide/selected/hhhd")] public SceneObject hhh_Hide;

    // Only scripts show these.
    [Child("btn_daguai")]             SceneObject guaJi;
    [Child("btn_daguai/tips")]        SceneObject hookTips;
    [Child("GouldBossTips")]          SceneObject btn_GouldBossTips;
    [Child("rubbish_tip")]            SceneObject rubbish_tip;
    [Child("btn_pig")]                SceneObject btn_pig;
    [Child("btn_pig/glow")]           EffectSlot pigEffectGo;

    /// <summary>A function has opened: the hint to grow stronger may show, or there may be a door to switch to.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>
    /// Set by HideSubMenu. While it is false, ShowSwitch keeps the switch away, whatever the map
    /// and the doors say.
    /// </summary>
    bool allowed = true;
    double _lastShowTime;

    public AscensionTipsView AscensionTips { get; private set; } = new();

    // ---- set-up

    public override void Init()
    {
        hhh_Hide.Active = guaJi.Active = btn_GouldBossTips.Active = rubbish_tip.Active = btn_pig.Active = false;
        btnHide.onChange = onBtnHide;
        btn_exitWS.onClick = OnClickExit;
        btn_limitAct.onClick = OnLimitActBtnClick;
        attackerButton.onClick = OnClickAttacker;
        // Loads the transfer hours that SetTransBtn compares with the clock; until then
        // IsTransferTime answers false.
        InitTransfer();
        (AscensionTips = new()).buildView(FindChild("grid/AscensionTips"));
        AscensionTips.Hide();
        if (LoginMode.IsAttention) MoveToTheLeft();
    }

    public override void AfterInit()
    {
        base.AfterInit();
        btn_FuncOpen.onClick = OnClickFuncOpen;
    }

    /// <summary>The switch stays with the corner that it switches; what unfolds from a button now does so to the right.</summary>
    void MoveToTheLeft()
    {
        gameObject?.KeepTo(AnchorSide.TopLeft, new(217, -411));
        // The switch needs an anchor of its own at the lower right of the parent, because the view
        // it sits in has just been moved to the upper left.
        btnHide.Owner.Add(new UIAnchor { container = gameObject?.Parent, side = AnchorSide.BottomRight, unitOffset = new(-47, 392) });
        foreach (var part in (ReadOnlySpan<SceneObject>)[go_trans, limitTalkAnim.Owner]) Mirror(part);
        btn_limitAct.Owner.Active = false;
    }

    /// <summary>
    /// Turns (120, 30, 0) into (-120, 30, 0). A second call undoes the first, so a node must be
    /// mirrored once per layout.
    /// </summary>
    internal static void Mirror(SceneObject node) => node.LocalPosition *= new Vector3(-1, 1, 1);

    // ---- opening and closing

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(LimitActFastModel.Instance, DataUpdated);
        Listen(GuildMode.Instance, DataUpdated);
        Listen(TransPowerMode.Instance, DataUpdated);
        Listen(TaskModel.Instance, DataUpdated);
        Listen(FuncOpenNoticeModel.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(SpriteDeedDModel.Instance, DataUpdated);
        // This model is heard twice: DataUpdated takes the codes that come alone,
        // DataUpdateWithParam the one that brings an activity.
        Listen(LimitActFastModel.Instance, DataUpdateWithParam);
        Listen(SkillMode.Instance, DataUpdateWithParam);
        Listen(ViewMode.Instance, DataUpdateWithParam);
        Listen(MapMode.Instance, DataUpdateWithParam);
    }

    public override void HandleAfterOpenView()
    {
        var map = MapParser.Instance;
        go_beAttack.Active = false;
        btn_exitWS.Owner.Active = map.IsCrossCity;
        hookTips.Active = map.MapVo?.is_hook == 1;
        SetLimitActState();
        ShowNewAct();
        LimitActFastModel.Instance.BootPreditionActCheck();
        // Has to precede ShowAscensionTips, which hides the hint while the transfer button is on.
        SetTransBtn();
        // Has to precede UpdateMainTask, which hides the label again for the quest that is not
        // counted.
        lab_mainTaskName.Owner.Active = map.IsFirstMap;
        UpdateMainTask();
        CloseTransList(null);
        needCheckFunOpen = true;
        ShowAscensionTips();
        ShowFuncOpenState();
        ChangeRubbishTipState();
        ShowSwitch();
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        // A code is matched together with its sender, except that any code from TaskModel or
        // FuncOpenNoticeModel will do. A case for a new model also needs a Listen in
        // RegisterUpdateHandler.
        switch (sender)
        {
            case LimitActFastModel when code is LimitActFastModel.Update_key or LimitActFastModel.Update_click: ShowNewAct(); break;
            case LimitActFastModel when code == LimitActFastModel.UPDATE: SetLimitActState(); break;
            case TaskModel: UpdateMainTask(); break;
            case TransPowerMode when code == TransPowerMode.UPDATE_START: CloseTransList(null); break;
            case GuildMode when code == GuildMode.UPDATE_GUILD_MEMBERS: UdpateTransMember(); break;
            case FuncOpenNoticeModel: ShowFuncOpenState(); break;
            case GoodsMode or SpriteDeedDModel when code is GoodsMode.UPDATE_GOODS or SpriteDeedDModel.Update_Info:
                UpdateBtnPigState();
                break;
        }
    }

    public void DataUpdateWithParam(object sender, int code, object? param)
    {
        // The type of the value is part of the match: an id has to arrive boxed as ulong, because
        // a boxed int or uint fits no case and is dropped in silence.
        switch (sender, code, param)
        {
            case (LimitActFastModel, LimitActFastModel.Update_predition, SysCrontabActivity activity): ShowCountdown(activity); break;
            case (SkillMode, SkillMode.UPDATE_BEHURT, _): UpdateBeAttack(); break;
            case (MapMode, MapMode.ROLE_LEAVE, ulong id): ForgetAttacker(id); break;
            case (ViewMode, ViewMode.BEATTACK_REMOVE, ulong id): ForgetAttacker(id); break;
        }
    }

    public override void Update()
    {
        if (Platform.Clocks.Game - _lastShowTime > 1)
        {
            _lastShowTime = Platform.Clocks.Game;
            if (needCheckFunOpen)
            {
                // Cleared before the work, so that a request made meanwhile is kept. SetTransBtn
                // runs last in this block; when it sets the flag, hint and switch follow in the
                // next pass, about a second later.
                needCheckFunOpen = false;
                ShowAscensionTips();
                ShowSwitch();
            }
            UpdateAscensionTips();
            SetTransBtn();
        }
        // These two stand outside the slow pass. ShowKillMonster keeps its own gap of 0.5, which a
        // check once a second could not meet.
        AscensionTips.MakeRoom();
        ShowKillMonster();
    }

    public void OnChangeScene()
    {
        if (!isInited || gameObject == null) return;
        ShowSwitch();
        UpdateBtnPigState();
        ShowPigEffect(MapParser.Instance.isHangUpOnline || MapParser.Instance.IsExpCopy);
    }

    public override void HandleBeforeCloseView()
    {
        target?.Destroy();
        target = null;
        // The lines hang under ViewTree.go and not under this view, so closing it would leave them
        // on the screen. What still waits in killQueue is kept for the next opening.
        foreach (var line in killLines) line.Destroy();
        LimitActFastView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    /// <summary>At logout: the next character has killed nobody and has no enemy.</summary>
    public void ClearData()
    {
        // Entries still waiting belong to the character who leaves. A curNum kept at 5 would also
        // make a first count of 7 read as +2 for the next one, where +7 is due.
        killQueue.Clear();
        (curNum, attackMeDisplay) = (0, 0);
    }

    // ---- the switch of the lower corner

    void onBtnHide(bool state) => MainBottomRightView.Instance.HideIcons(state);

    /// <summary>It shows only while there is a door to switch to.</summary>
    public void ShowSwitch()
    {
        if (!isInited || gameObject == null) return;
        // Nothing watches these three conditions, so whoever changes one of them has to call this
        // method or set needCheckFunOpen.
        btnHide.Owner.SetActive_EX(allowed && !MapParser.Instance.IsFirstMap && MainBottomRightView.Instance.HasIcons);
    }

    public void HideSubMenu(bool enabled)
    {
        if (!isInited || gameObject == null) return;
        // In spite of the method's name, true allows the switch and false takes it away. In both
        // cases the corner goes back to the skills, so that nobody is left among the doors without
        // a way to switch.
        allowed = enabled;
        btnHide.ForceOn();
        ShowSwitch();
    }

    // ---- what opens next

    void ShowFuncOpenState()
    {
        var notices = FuncOpenNoticeModel.Instance;
        btn_FuncOpen.Owner.Active = notices.CanShow();
        // Told before the early return, so that the top left view hears of both states: the room
        // is free when this button is off.
        MainTopLeftView.Instance.GiveRoomBelowMoney(!btn_FuncOpen.Owner.Active);
        if (!btn_FuncOpen.Owner.Active || notices.GetFristShow() is not { } next) return;
        // A notice without a table row gets an empty sprite name, and its level and name are still
        // written below.
        sp_funcOpen.spriteName = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(next.id)?.show_icon ?? "";
        go_hhhd_funcOpen.Active = false;
        lab_funcOpen.text = StringUtils.Fill(VoUtils.GetWordWithLine("MainRightView_400"), next.level, next.function_name);
    }

    void OnClickFuncOpen(SceneObject go) => FuncOpenNoticeView.Instance.OpenView();

    // ---- growing stronger

    // It shares its place with the button of the power transfer.
    void ShowAscensionTips()
    {
        if (OpenLevelLimitManager.CheckOpenState(Function.GrowStronger) && !btn_trans.Owner.Active && !MapParser.Instance.IsPvpSoloMap) AscensionTips.Show();
        else AscensionTips.Hide();
        // Done in both cases, since an entry that comes or goes shifts the places of the others in
        // the grid.
        gri_btnGrid.Reposition();
    }

    void UpdateAscensionTips()
    {
        if (AppMap.Instance.me is { IsHalfAI: true }) return;
        var role = RoleMode.Instance;
        bool waits = role.PowerUpValue == 1;
        AscensionTips.ShowTips();
        // clickedPowerUp holds the state last passed on, so UpdateEffect runs on a change alone.
        // If PowerUpValue becomes 1 while the hint is hidden, the state is not stored and the next
        // pass tries again; the change back is stored even when hidden.
        if (waits == role.clickedPowerUp || waits && !AscensionTips.IsVisible) return;
        role.clickedPowerUp = waits;
        AscensionTips.UpdateEffect();
    }

    // ---- the rest

    void OnClickExit(SceneObject go) => ConfirmMgr.Instance.ShowSelectOneAlert(Word("MainRightView_100"), ConfirmCommands.SELECT_ONE,
        static () => MapMode.Instance.changeScene(WayHome));

    /// <summary>
    /// Runs on goods and sprite updates and on a change of scene, so a button that a script has
    /// turned on lasts until the next of these.
    /// </summary>
    void UpdateBtnPigState() => btn_pig.Active = false;
    void ShowPigEffect(bool show) => pigEffectGo.Show(IdleGlow, show);

    /// <summary>For scripts: the game itself never shows the tip.</summary>
    void ChangeRubbishTipState() { }

    public void CloseRubbishTip()
    {
        // The flag makes a second call end here. It is cleared even when the node is gone, so
        // GoodsMode does not go on reporting a tip.
        if (!GoodsMode.Instance.isShowCleanTip) return;
        GoodsMode.Instance.isShowCleanTip = false;
        if (rubbish_tip.Alive()) rubbish_tip.Active = false;
    }
}
