namespace Realm.Game.Combat;

/// <summary>
/// The panel of a fight by appointment: how much time is left, warnings, the sign of the automatic fight, and whatever a kind of map adds
/// with a part of its own (<see cref="BattleNodes"/>). Its two headers, time, stories and the automatic fight have files of their own.
/// </summary>
public sealed partial class BattleView : BaseView<BattleView>
{
    const int WarnedUntilLevel = 8;

    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    public override bool isFastestAssetBundleLoad => false;
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("guidetext")] public SceneObject guideText;
    [Child("battleTimeBarView")] SceneObject timeBar;

    readonly List<BattleViewNode> Nodes = [];
    double recoveryShieldTime;

    public BattleTimeBarView? timeBarView { get; private set; }
    /// <summary>How far the guide of the first map has come; -1 = none runs.</summary>
    public int _guideStage = -1;
    /// <summary>Skills are refused.</summary>
    public bool Stop;

    public override void Init()
    {
        HideCountdowns();
        Nodes.Clear();
        foreach (var entry in BattleNodes.All) AddNode(entry.Node(), entry.Path);
        InitDungeonHeader();
        InitPlayersHeader();
        InitRewardPanel();
        guideText.Active = false;
        timeBarView = new(timeBar);
        // The panel itself is only a point in the middle of the screen.
        foreach (var anchor in gameObject!.AllBelow<UIAnchor>(includeInactive: true)) anchor.container = gameObject.Parent;
    }

    /// <summary>Adds the part of a kind of map, and gives it its place in the panel.</summary>
    public void AddNode(BattleViewNode node, string goPath)
    {
        if (goPath.Length > 0 && FindChild(goPath) is { } place)
        {
            node.gameObject = place;
            place.Active = false;
        }
        Nodes.Add(node);
    }

    /// <summary>One of its parts tells how the fight has ended.</summary>
    public bool ShowsResult
    {
        get
        {
            if (!IsOpened) return false;
            foreach (var node in Nodes)
                if (node.ShowsResult) return true;
            return false;
        }
    }

    // ---- opening and closing

    /// <summary>Every opening starts anew.</summary>
    public override void OpenView()
    {
        // The main screen brings its layout, and opens it then.
        if (gameObject == null) return;
        CloseView();
        base.OpenView();
    }

    public override void RegisterUpdateHandler()
    {
        MeVo.instance.DataUpdated += UpdateHpMpHandler;
        MeVo.instance.DataUpdatedWithParam += UpdateMonsterHpHandlerWithParam;
        Listen(MapMode.Instance, UpdateLeftTimeHandler);
        Listen(BattleMode.Instance, UpdateBattleMode);
        Listen(FamilyWarModel.Instance, UpdateLeftTimeHandler);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(BuffMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        var map = MapParser.Instance;
        uint mapId = MeVo.instance.mapId;
        MainBottomView.Instance.ShowTeamFollow(true);
        HideCountdowns();
        clickedEntrust = !map.IsCrystal && !map.IsCampWarMap;
        MainView.Instance.OnEnterBattle();
        Stop = false;
        SetCopyMap();
        UpdateLeftTime();
        UpdateInfo();
        UpdateAutoSystemStatu();
        ResetUi();
        AdjustUiByMapId();
        if (!GuideModel.Instance.IsFirstGuideMap(mapId) || MapMode.CUR_MAP_PHASE == 1) GuideSkillOpen.Instance.CheckEnterScene(mapId);
        InitPlayerInfo();
        secondLook = Opening.Start(TimerFunc(1, UpdateLeftTime));
        AttributeTipsView.Instance.Start();
        CheckContinueEntrust(true, 0);
        IsShowBuyBuffView();
    }

    void AdjustUiByMapId()
    {
        timeBarView!.setEnble(true);
        topLeft.Active = true;
        btnCall.Owner.Active = false;
        // All are asked: a map may have several.
        bool claimed = false;
        foreach (var node in Nodes) claimed |= node.TryOpen(this);
        if (!claimed) OpenTopView();

        var map = MapParser.Instance;
        bool arena = map.MapId == MapTypeConst.ARENA_MAP || map.IsShenMoDian || map.IsJueZhanYiJi || map.isBraveDuel || map.IsPVPMap || map.IsKingWarRank || map.ISContestMap;
        bool players = !map.IsCrossTeamDuel && (arena || map.Is3_10 || map.MapId == MapTypeConst.MiningWarBattleMap);
        pvpObj.Active = players;
        // The head of the main screen stands in the same corner.
        if (players && MainTopLeftView.Instance.IsOpened) MainTopLeftView.Instance.CloseView();
        fbObj.Active = arena || !players;
        if (arena || map.IsCrossTeamDuel)
        {
            topLeft.Active = false;
            StopLeftTime();
        }
        if (arena) topRight.Active = true;
        if (!DailyDungeonMode.Instance.IsExpDungeon()) labelDungeonInfo.Owner.Active = false;
        if (map.IsPVPMap) MainTopRightView.Instance.SetShowExit(true);
        if (map.IsConvoyMap) ShowCallButton();
    }

    public override void CloseView()
    {
        Clear();
        // Closing what is closed would end a fight that never began.
        if (IsOpened) base.CloseView();
        foreach (var node in Nodes)
            if (node.IsOpened) node.CloseView();
        if (ChatSmallView.Instance is { IsOpened: true, openType: ChatSmallViewType.guildWar } chat) chat.CloseView();
        GuideView.Instance.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        HideCountdowns();
        MainBottomView.Instance.ShowTeamFollow(false);
        NoticeMode.Instance.ClearList();
        HideHalfAiStatus();
        MainView.Instance.OnExitBattle();
        secondLook?.Stop();
        StopLeftTime();
        base.HandleBeforeCloseView();
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= UpdateHpMpHandler;
        MeVo.instance.DataUpdatedWithParam -= UpdateMonsterHpHandlerWithParam;
        UIJoystick.IsPressed = false;
        base.CancelUpdateHandler();
    }

    public void SetActive(bool active)
    {
        if (IsOpened) gameObject?.LocalPosition = new(0, active ? 0 : 300, 0);
    }

    public void OnChangeScene()
    {
        HideCountdowns();
        if (IsOpened) SetCopyMap();
    }

    /// <summary>A new character learns its skills from the beginning.</summary>
    public void ResetGuide()
    {
        _guideStage = -1;
        GuideSkillOpen.Instance.Clear();
        _sldBossHp?.Clear();
    }

    public void OnChatBtnClick(SceneObject? go) => ChatView.Instance.OpenView();

    // ---- what happens to the player

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        if (sender is CMessageModel && code is CMessageModel.UPDATE_MAINICON_IN or CMessageModel.UPDATE_MAINICON_OUT)
            timeBarView?.OnMainIconState(code == CMessageModel.UPDATE_MAINICON_IN);
        else if (sender is BuffMode && code == BuffMode.UPDATE_ME_BUFF) IsShowBuyBuffView();
    }

    void UpdateHpMpHandler(object sender, int code)
    {
        var me = MeVo.instance;
        switch (code)
        {
            case MeVo.DataHpMpUpdate:
                if (pvpObj.Active) UpdateInfo();
                break;
            case MeVo.DataMyPetHpUpdate:
                foreach (var pet in me.PetList) UpdatePetHp(pet);
                break;
            case MeVo.DataHpUpdate:
                if (MapControl.CanPlayHeroHpChangeStory) PlayHeroHpChangeStory();
                if ((float)me.CurHp / me.Hp <= 0.05f && SpeechMgr.Instance.IsMagicSpeech)
                    SpeechMgr.Instance.PlaySpeech(SpeechConst.MagicHPBelowPercent5);
                GuideSkillOpen.Instance.ShowTalentSkill();
                break;
            case MeVo.DataHurtOverPercent10Update:
                if (SpeechMgr.Instance.IsMagicSpeech) SpeechMgr.Instance.PlaySpeech(SpeechConst.MagicAttackedAndHurtOverPercent10);
                break;
            case MeVo.MONSTER_WARNING_SKILL_START:
                labelWarning.Active = me.Level <= WarnedUntilLevel;
                break;
            case MeVo.MONSTER_WARNING_SKILL_END:
                labelWarning.Active = false;
                break;
        }
    }

    void UpdateBattleMode(object sender, int code)
    {
        switch (code)
        {
            case BattleMode.UpdataAutoSystemStatu: UpdateAutoSystemStatu(); break;
            case BattleMode.UpdateMonsterDeath: RemoveMonsterBloodUi(); break;
            case BattleMode.UpdateGoodsPickup: ShowGoodsAnima(); break;
            case BattleMode.UpdateHalfAutoSystemStatu: UpdateHalfAutoSystemStatu(); break;
            case BattleMode.UpdateShieldBar: UpdateShieldBar(); break;
        }
    }

    /// <summary>A shield bursts in slow motion, at most every ten seconds.</summary>
    void UpdateShieldBar()
    {
        if (BattleMode.Instance is not { MaxShielDef: >= 1, CurShielDef: 0 } || Platform.Clocks.Game <= recoveryShieldTime) return;
        recoveryShieldTime = Platform.Clocks.Game + 10;
        Platform.Clocks.Scale = 0.2f;
        Platform.Timers.After(0.4f, [OutlivesWindow] static () => Platform.Clocks.Scale = 1);
        StatisLog.SendNewbieStep(10150);
    }
}
