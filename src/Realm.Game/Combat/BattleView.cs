namespace Realm.Game.Combat;

/// <summary>
/// The panel of a fight by appointment: how much time is left, warnings, the sign of the automatic fight, and whatever a kind of map adds
/// with a part of its own. Time and stories have files of their own.
/// </summary>
public sealed partial class BattleView : BaseView<BattleView>
{
    const int WarnedUntilLevel = 8, FightingAlone = 7;

    public override bool IsCloseCantrol => false;
    public override bool waiting => false;
    public override bool isFastestAssetBundleLoad => false;
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("fuben")] SceneObject fbObj = null!;
    [Child("fuben/warning")] SceneObject labelWarning = null!;
    [Child("guidetext")] public SceneObject guideText = null!;
    [Child("battleTimeBarView")] SceneObject timeBar = null!;

    readonly List<BattleViewNode> Nodes = [];
    SceneObject? _autoSystemEffect;
    bool _hasLoadAutoSystemEffect, clickedEntrust;
    double recoveryShieldTime, showGoldTime;
    uint TempGoldNum;
    bool oldEnd;

    public BattleTimeBarView? timeBarView { get; private set; }
    /// <summary>How far the guide of the first map has come; -1 = none runs.</summary>
    public int _guideStage = -1;
    /// <summary>Skills are refused.</summary>
    public bool Stop;
    public int dropGoodsNum;

    public override void Init()
    {
        labelWarning.Active = false;
        guideText.Active = false;
        timeBarView = new(timeBar);
        foreach (var anchor in pvpObj.AllBelow<UIAnchor>(includeInactive: true)) anchor.container = gameObject!.Parent;
        InitTime();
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

    // ---- opening and closing

    /// <summary>Every opening starts anew.</summary>
    public override void OpenView()
    {
        CloseView();
        base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        var map = MapParser.Instance;
        MainBottomView.Instance.ShowTeamFollow(true);
        HideCountdowns();
        clickedEntrust = !map.IsCrystal && !map.IsCampWarMap;
        MainView.Instance.OnEnterBattle();
        Stop = false;
        UpdateAutoSystemStatu();
        AdjustUiByMapId();
        InitPlayerInfo();
        UpdateInfo();
        foreach (var node in Nodes) node.TryOpen(this);
        UpdateLeftTime();
        AttributeTipsView.Instance.Start();
        CheckContinueEntrust(0);
    }

    /// <summary>Closing what is closed would end a fight that never began.</summary>
    public override void CloseView()
    {
        if (IsOpened) base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        HideCountdowns();
        MainBottomView.Instance.ShowTeamFollow(false);
        StopLeftTime();
        foreach (var node in Nodes) node.CloseView();
        Clear();
        HideHalfAiStatus();
        MainView.Instance.OnExitBattle();
        base.HandleBeforeCloseView();
    }

    public override void RegisterUpdateHandler()
    {
        MeVo.instance.DataUpdated += UpdateHpMpHandler;
        MeVo.instance.DataUpdatedWithParam += UpdateMonsterHpHandlerWithParam;
        MapMode.Instance.dataUpdated += UpdateLeftTimeHandler;
        BattleMode.Instance.dataUpdated += UpdateBattleMode;
        CMessageModel.Instance.dataUpdated += UpdateIcons;
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= UpdateHpMpHandler;
        MeVo.instance.DataUpdatedWithParam -= UpdateMonsterHpHandlerWithParam;
        MapMode.Instance.dataUpdated -= UpdateLeftTimeHandler;
        BattleMode.Instance.dataUpdated -= UpdateBattleMode;
        CMessageModel.Instance.dataUpdated -= UpdateIcons;
        UIJoystick.IsPressed = false;
        base.CancelUpdateHandler();
    }

    void UpdateIcons(object sender, int code)
    {
        if (code is CMessageModel.UPDATE_MAINICON_IN or CMessageModel.UPDATE_MAINICON_OUT) timeBarView?.OnMainIconState(code == CMessageModel.UPDATE_MAINICON_IN);
    }

    public void SetActive(bool active)
    {
        if (IsOpened) gameObject?.LocalPosition = new(0, active ? 0 : 300, 0);
    }

    public void InitDropInfo()
    {
        dropGoodsNum = 0;
        DropGoodsController.flyNum = 0;
    }

    public void OnChangeScene() => HideCountdowns();

    /// <summary>A new character learns its skills from the beginning.</summary>
    public void ResetGuide()
    {
        _guideStage = -1;
        GuideSkillOpen.Instance.guideSkillId = -1;
    }

    // ---- what happens to the player

    void UpdateHpMpHandler(object sender, int code)
    {
        switch (code)
        {
            case MeVo.DataHpMpUpdate:
                if (pvpObj.Active) UpdateInfo();
                break;
            case MeVo.DataMyPetHpUpdate:
                foreach (var pet in MeVo.instance.PetList) UpdatePetHp(pet);
                break;
            case MeVo.DataHpUpdate:
                var me = MeVo.instance;
                if (MapControl.CanPlayHeroHpChangeStory) PlayHeroHpChangeStory();
                if (me.CurHp <= me.Hp * 0.05) SpeechMgr.Instance.PlaySpeech(6);
                break;
            case MeVo.DataHurtOverPercent10Update:
                SpeechMgr.Instance.PlaySpeech(5);
                break;
            case MeVo.MONSTER_WARNING_SKILL_START:
                labelWarning.Active = MeVo.instance.Level <= WarnedUntilLevel;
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
        Platform.Timers.After(0.4f, static () => Platform.Clocks.Scale = 1);
        StatisLog.SendNewbieStep(10150);
    }

    /// <summary>Gold that is picked up in quick succession is told as one sum.</summary>
    public void ShowGoldText(ActionDisplay me, uint num)
    {
        TempGoldNum += num;
        showGoldTime = Platform.Clocks.Real + 0.3;
        if (oldEnd) return;
        oldEnd = true;
        TellGold();

        void TellGold()
        {
            double left = showGoldTime - Platform.Clocks.Real;
            if (left > 0.001)
            {
                Platform.Timers.After((float)left, TellGold);
                return;
            }
            oldEnd = false;
            if (me.gameObject.Alive()) HeadInfoItemManager.Instance.ShowDropTextByTarget(me, HeadInfoItemType.Gold, $"+{TempGoldNum}", true);
            TempGoldNum = 0;
        }
    }

    // ---- fighting by itself

    void UpdateAutoSystemStatu() => ShowMark(BattleMode.Instance.IsAutoSystem || BattleMode.Instance.IsHalfAutoSystem);

    void UpdateHalfAutoSystemStatu()
    {
        UpdateAutoSystemStatu();
        MainBottomView.Instance.UpdateAutoSystem();
    }

    /// <summary>A mark ends with the body that it follows.</summary>
    bool HasMark => _autoSystemEffect.Alive() && _autoSystemEffect.Get<EffectControler>() is { Enabled: true };

    void ShowMark(bool on)
    {
        if (HasMark) _autoSystemEffect!.Active = on;
        else if (on && !_hasLoadAutoSystemEffect && AppMap.Instance.me?.gameObject is { } me)
        {
            _hasLoadAutoSystemEffect = true;
            EffectMgr.Instance.CreateMainFollowEffect(UrlUtils.GetUIEffectUrl(EffectId.UI_AutoBattle), me, new(0, 2, 0), createdCallBack: CreateAutoBattleEffectBack, isAbsUrl: true, rotationForMain: true);
        }
    }

    void CreateAutoBattleEffectBack(SceneObject? obj)
    {
        _hasLoadAutoSystemEffect = false;
        if (HasMark)
        {
            // The view closed and opened again before the first one came.
            obj?.Get<EffectControler>()?.Clear(false);
            return;
        }
        _autoSystemEffect = obj;
        if (obj.Alive()) obj.Active = IsOpened && (BattleMode.Instance.IsAutoSystem || BattleMode.Instance.IsHalfAutoSystem);
    }

    /// <summary>Takes the sign of the automatic fight away.</summary>
    public void HideHalfAiStatus()
    {
        if (HasMark) _autoSystemEffect!.Active = false;
    }

    public override void Clear()
    {
        _hasLoadAutoSystemEffect = false;
    }

    public void CallHalfEntrust(SceneObject? go)
    {
        if (MeVo.instance.Level > FightingAlone) clickedEntrust = !BattleMode.Instance.IsHalfAutoSystem;
        else MessageManager.Show(LanguageManager.GetWord("BattleView_1000") + (FightingAlone + 1) + LanguageManager.GetWord("BattleView_1100"));
    }

    void CheckContinueEntrust(float delay)
    {
        if (!IsOpened || !clickedEntrust || MapParser.Instance.IsWildMap || MapParser.Instance.IsCityMap) return;
        Platform.Timers.After(delay, static () => AppMap.Instance.me?.SetTaskMonster(null));
    }
}
