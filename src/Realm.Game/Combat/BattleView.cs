namespace Realm.Game.Combat;

/// <summary>A panel over the scene that belongs to some maps only; it comes with its feature.</summary>
public interface BattleViewNode
{
    /// <summary>Opens the panel if the current map is one of its own, and answers whether it did.</summary>
    bool TryOpen(BattleView battle);
}

/// <summary>
/// What lies over the scene while one fights by appointment: the sign of automatic fighting, calls for help, and the panels of single
/// maps. It has no layout of its own; the main screen hands it a part of its own one.
/// </summary>
public sealed class BattleView : BaseView<BattleView>
{
    const float NearlyDead = 0.05f;
    const int HurtSpeech = 5, NearlyDeadSpeech = 6;
    static readonly Vector3 overHead = new(0, 2, 0);

    /// <summary>The sign over a player who fights by itself.</summary>
    SceneObject? _autoSystemEffect;
    bool _hasLoadAutoSystemEffect;

    /// <summary>Stage of the first map's skill guide; -1 while none runs.</summary>
    public int _guideStage = -1;
    /// <summary>While true, the skill buttons refuse.</summary>
    public bool Stop;
    /// <summary>All of them are asked at each opening, in this order.</summary>
    public readonly List<BattleViewNode> Nodes = [];

    public override bool IsCloseCantrol => false;

    public void AddNode(BattleViewNode node) => Nodes.Add(node);

    // ---- coming and going

    /// <summary>Each opening begins anew.</summary>
    public override void OpenView()
    {
        CloseView();
        base.OpenView();
    }

    public override void RegisterUpdateHandler()
    {
        MeVo.instance.DataUpdated += UpdateHpMpHandler;
        BattleMode.Instance.dataUpdated += UpdateBattleMode;
    }

    public override void HandleAfterOpenView()
    {
        MainBottomView.Instance.ShowTeamFollow(true);
        MainView.Instance.OnEnterBattle();
        Stop = false;
        UpdateAutoSystemStatu();
        foreach (var node in Nodes) node.TryOpen(this);
    }

    public override void HandleBeforeCloseView()
    {
        MainBottomView.Instance.ShowTeamFollow(false);
        MainView.Instance.OnExitBattle();
        base.HandleBeforeCloseView();
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= UpdateHpMpHandler;
        BattleMode.Instance.dataUpdated -= UpdateBattleMode;
        UIJoystick.IsPressed = false;
        base.CancelUpdateHandler();
    }

    public override void CloseView()
    {
        _hasLoadAutoSystemEffect = false;
        HideHalfAiStatus();
        base.CloseView();
        foreach (var node in Nodes)
            if (node is IView { IsOpened: true } panel) panel.CloseView();
    }

    public void OnChangeScene() { }
    public void InitDropInfo() => DropGoodsController.flyNum = 0;

    /// <summary>A new character learns its skills from the beginning.</summary>
    public void ResetGuide() => _guideStage = -1;

    // ---- what happens meanwhile

    void UpdateBattleMode(object sender, int code)
    {
        if (code is BattleMode.UpdataAutoSystemStatu or BattleMode.UpdateHalfAutoSystemStatu) UpdateAutoSystemStatu();
        if (code == BattleMode.UpdateHalfAutoSystemStatu) MainBottomView.Instance.UpdateAutoSystem();
    }

    void UpdateHpMpHandler(object sender, int code)
    {
        var me = MeVo.instance;
        if (code == MeVo.DataHpUpdate && (float)me.CurHp / Math.Max(1, me.Hp) <= NearlyDead) SpeechMgr.Instance.PlaySpeech(NearlyDeadSpeech);
        else if (code == MeVo.DataHurtOverPercent10Update) SpeechMgr.Instance.PlaySpeech(HurtSpeech);
    }

    // No monster has a story yet that it would wait for.
    public void PlayMonsterBornStory(int monsterId, Action? callBack) => callBack?.Invoke();
    public void PlayMonsterDeadStory(int monsterId, Action? callBack) => callBack?.Invoke();

    // ---- the sign of automatic fighting

    static bool FightsByItself => BattleMode.Instance.IsAutoSystem || BattleMode.Instance.IsHalfAutoSystem;

    void UpdateAutoSystemStatu()
    {
        if (_autoSystemEffect.Alive()) _autoSystemEffect.Active = FightsByItself;
        else if (FightsByItself && !_hasLoadAutoSystemEffect && AppMap.Instance.me?.gameObject is { } me)
        {
            _hasLoadAutoSystemEffect = true;
            EffectMgr.Instance.CreateMainFollowEffect(UrlUtils.GetUIEffectUrl(EffectId.UI_AutoBattle), me, overHead, createdCallBack: CreateAutoBattleEffectBack,
                isAbsUrl: true, rotationForMain: true);
        }
    }

    void CreateAutoBattleEffectBack(SceneObject? made)
    {
        // One that does not come can be asked for again.
        _hasLoadAutoSystemEffect = made.Alive();
        _autoSystemEffect = made;
        if (made.Alive()) made.Active = FightsByItself;
    }

    public void HideHalfAiStatus()
    {
        if (_autoSystemEffect.Alive()) _autoSystemEffect.Active = false;
    }
}
