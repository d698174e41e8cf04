namespace Realm.Game.Scene.Control;

/// <summary>
/// What the local player does without being told: fights on when nobody steers, recovers, goes on with its quest after a while of
/// idleness. The automatic fight of the main screen is the half-automatic one.
/// </summary>
public partial class MeAIController(ActionDisplay owner) : RoleAIController(owner)
{
    const double HALFAI_MOVE_DELAY = 0.6, HALFAI_ROLL_DELAY = 1.3;
    const double DeathPrompt = 2, Recovery = 3, ReportMp = 2, ReportHurts = 0.5, MeditateAfter = 60;
    const int MeditationLevel = 23;
    /// <summary>The function as the opening table knows it.</summary>
    const int Meditation = 20004;

    // Game time of the last automatic meditation, and of the last sign of life
    static double sleepTime, idletime;

    float deadTime;
    double _lastPressedTime = double.NegativeInfinity, _lastRollTime = double.NegativeInfinity;
    /// <summary>The switch was just pressed: the fight begins even though the stick is still held.</summary>
    public bool ClickAutoFight;
    double tf = Platform.Clocks.Real, updateTime, sendMonHurtTime, NpcCheckTime;
    uint lastmp;

    MeDisplay Me => (MeDisplay)display;

    public override void InitControler()
    {
        base.InitControler();
        idletime = Platform.Clocks.Game;
        GuajiPos = BaseDataMgr.instance.GetDataListByType<SysMonsterPosVo>();
    }

    public override void SetAi(bool value)
    {
        base.SetAi(value);
        BattleMode.Instance.IsAutoSystem = value;
    }

    public override void SetHalfAi(bool value) => SetHalfAi2(value, true);

    /// <summary>As <see cref="SetHalfAi"/>, but the main screen need not hear of it.</summary>
    public void SetHalfAi2(bool value, bool updateValue)
    {
        base.SetHalfAi(value);
        // Whoever says so means it, also in peace.
        Defends = false;
        if (updateValue) BattleMode.Instance.IsHalfAutoSystem = value;
        else BattleView.Instance.HideHalfAiStatus();
    }

    public void ResetFindEnemyTime()
    {
        _lastPressedTime = _lastRollTime = double.NegativeInfinity;
        ClickAutoFight = true;
    }

    public void DoRollRecord() => _lastRollTime = Platform.Clocks.Game;
    public static void ResetSleepTime() => sleepTime = Platform.Clocks.Game;

    public override bool CanUseAi() => Platform.Clocks.Real - Me.MoveByDirectTime >= 1 && base.CanUseAi();

    /// <summary>Steering holds the half-automatic fight back, and so does a roll.</summary>
    public override bool CheckCanHalfAi()
    {
        double now = Platform.Clocks.Game;
        if (!ClickAutoFight && Me.GetOperateDirect() != Directions.None)
        {
            _lastPressedTime = now;
            return false;
        }
        if (now - _lastPressedTime < HALFAI_MOVE_DELAY || now - _lastRollTime < HALFAI_ROLL_DELAY) return false;
        ClickAutoFight = false;
        return true;
    }

    public override void Update(float deltaTime)
    {
        CheckDeath(deltaTime);
        if (CollectView.Instance.IsShow) return;
        CheckHangUpMap();
        IsIdleAddTime();
        AutomaticProtection();
        CheckAutoTask();
        CheckAutoHangUpOnline();
        CheckFlayTask();
        CheckRecoverHpMp();
        CheckPotions();
        CheckViewOpen();
        base.Update(deltaTime);
        if (Platform.Clocks.Real >= NpcCheckTime) NpcCheckTime = Platform.Clocks.Real + AppMap.Instance.CheckNpcDistance();
    }

    static bool HasOpenWindow
    {
        get
        {
            ViewManager.CheckOpenStateTaskImmediately();
            return ViewManager.hasOpen;
        }
    }

    /// <summary>Whoever lies dead without a window gets the question again how to go on.</summary>
    void CheckDeath(float deltaTime)
    {
        if (!display.IsDie || HasOpenWindow || ReviveView.Instance.IsOpened || ConfirmMgr.Instance.GetConfirmView(0) is { IsAsking: true }
            || BattleView.Instance.ShowsResult)
        {
            deadTime = 0;
            return;
        }
        deadTime += deltaTime;
        if (deadTime <= DeathPrompt) return;
        Me.RepeatDeath();
        deadTime = 0;
    }

    /// <summary>HP and MP come back in peace, force always. Elsewhere the server does it.</summary>
    void CheckRecoverHpMp()
    {
        var map = MapParser.Instance;
        if (map.NeedSyn || map.IsSoloMap || map.IsKingWarMap || BaseRoleVo is not { CurHp: > 0 } vo) return;
        double now = Platform.Clocks.Real;
        if (now - tf >= Recovery)
        {
            tf = now;
            if (vo.CurForce < vo.Force) vo.CurForce = (uint)Math.Min(vo.Force, vo.CurForce + vo.GetAttrValueById(PropertyConst.force_restore));
        }
        if (now - Me.AttackTime < Recovery) return;
        Me.UpdateAttackTime();
        if (vo.CurHp < vo.Hp)
        {
            ulong gain = Math.Min(vo.Hp - vo.CurHp, vo.GetAttrValueById(PropertyConst.recover_hp));
            if (gain > 0) vo.CurHp += gain;
            ShowGain(HeadInfoItemType.HP, gain, -8);
        }
        if (vo.CurMp < vo.Mp)
        {
            uint gain = (uint)Math.Min(vo.Mp - vo.CurMp, vo.GetAttrValueById(PropertyConst.recover_mp));
            if (gain > 0) vo.CurMp += gain;
            ShowGain(HeadInfoItemType.MP, gain, 0);
        }
    }

    void ShowGain(HeadInfoItemType type, ulong gain, int spacing)
    {
        if (gain > 0) HeadInfoItemManager.Instance.ShowHeadInfoByTarget(display, type, gain.ToString(), 1, Directions.Left, 1, 1, 32, false, false, 0, false, spacing);
    }

    /// <summary>What the server has to hear, and meditation in towns.</summary>
    public override void UpdateOther()
    {
        double now = Platform.Clocks.Game;
        if (now >= updateTime)
        {
            updateTime = now + ReportMp;
            if (MeVo.instance.CurMp != lastmp)
            {
                lastmp = MeVo.instance.CurMp;
                RoleMode.Instance.SyncMpChange();
            }
        }
        if (MapParser.Instance.NeedSyn && now >= sendMonHurtTime)
        {
            sendMonHurtTime = now + ReportHurts;
            SkillMode.Instance.SendMonHurt();
        }
        // Whoever talks is not idle.
        if (NpcDialogView.Instance.IsOpened) sleepTime = now;
        if (now - sleepTime <= MeditateAfter || MeVo.instance.Level <= MeditationLevel || MeditationMode.IsFull) return;
        sleepTime = now;
        if (MapParser.Instance.IsCityMap && !MeditationMode.Instance.IsOnMeditation && GameConfig.isFuncOpen(Meditation)
            && OpenLevelLimitManager.CheckOpenState(Meditation)) MeditationControl.Instance.CallStartMeditation();
    }
}
