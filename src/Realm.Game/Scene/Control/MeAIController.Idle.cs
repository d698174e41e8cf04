namespace Realm.Game.Scene.Control;

// What begins by itself when the player does nothing for a while.
public partial class MeAIController
{
    const double HangUpMapWait = 7, levelingPlaceIdleTime = 180, OPENVIEW_AUTO_TIME = 60, NONE_OPENVIEW_AUTO_TIME = 7;
    const uint CLOSED_TO_HANG_UP = MapTypeConst.ChangeJob2MainMap;
    const int FieldLevel = 150, QuestLevel = 78;
    const double AfterGuide = 0.5;
    /// <summary>Whoever was struck so lately, or fought by hand, is still in a fight.</summary>
    const double Chase = 4, Blow = 1;
    /// <summary>A great beast takes so long between two of its blows.</summary>
    const double SlowBlows = 12;
    const int OrdinaryBeast = 1;
    /// <summary>Up to this level beginners learn to fight.</summary>
    const int FirstHunts = 4;
    /// <summary>Whoever defends herself does not run after others, who may be too strong.</summary>
    const int DefendedTiles = 6;

    public double idletimeall = 300;
    public List<SysMonsterPosVo> GuajiPos = [];
    // Real time
    double hangTime, noTaskHalfAiTime, lastGuideTime;
    /// <summary>When the hero last ran somewhere without hunting.</summary>
    double ranTime = double.NegativeInfinity;
    /// <summary>Game time at which the wait for a quest or a hang-up began; 0 while the player acts.</summary>
    double autoTime;
    bool havOpen;
    /// <summary>The number of the last question whether the quest shall go on.</summary>
    int taskTip;
    /// <summary>The hero fights only because somebody bites while its player does nothing.</summary>
    public bool Defends { get; private set; }
    /// <summary>The map on which it has done so while a window stood; 0 = none.</summary>
    uint defendedOn;
    /// <summary>The quest whose window the player has closed. It would open again every few seconds, over whatever comes next.</summary>
    uint closedQuest;

    static bool IsCommonMap => MapParser.Instance.IsCommonMap();
    static bool PressedPointer => Platform.Input.Frame.Buttons.Exists(static press => press.Down);

    public void ResetHangTime() => hangTime = 0;
    public void ResetAutoTaskTime(float time) => autoTime = Platform.Clocks.Game;

    public void AutoTask()
    {
        ResetAutoTaskTime(0);
        // Whoever stands idle, and is not held up, has no other aim left.
        if (!AutoRoad.intance.IsHeld) AutoRoad.intance.StopLeading();
        TaskNavigator.Instance.ResetTaskKey();
        TaskNavigator.Instance.AutoDoMainTask(false);
    }

    /// <summary>Maps made for hanging up: the fight begins after a moment.</summary>
    void CheckHangUpMap()
    {
        var map = MapParser.Instance;
        if (isHalfAi || !map.IsHangUp && !map.isHangUpOnline)
        {
            hangTime = 0;
            return;
        }
        double now = Platform.Clocks.Real;
        if (hangTime == 0) hangTime = now;
        else if (now - hangTime > HangUpMapWait) Me.SetHalfAi(true);
    }

    /// <summary>Idle in the open country, a strong player goes where monsters of its level are.</summary>
    void IsIdleAddTime()
    {
        if (!SystemSettingMode.Instance.sysAutomaticallyAI) return;
        double now = Platform.Clocks.Game;
        if (display.ActState != ActionState.IDLE || ViewManager.hasOpen)
        {
            idletime = now;
            return;
        }
        if (now - idletime < idletimeall || MeVo.instance.Level <= FieldLevel || isHalfAi || MapParser.Instance.MapVo is not { type: MapTypeConst.WILD_BOSS_MAP }) return;
        idletime = now;
        SysMonsterPosVo? place = null;
        foreach (var row in GuajiPos)
        {
            if (row.mon_lvl > MeVo.instance.Level) break;
            place = row;
        }
        if (place is { pos: [var x, var y, ..] }) AutoRoad.intance.moveTo(new RunPathVo(place.map, x, y, "", "", 1, false), SwitchHalfAi, false);
        else SwitchHalfAi(display);
    }

    void SwitchHalfAi(BaseDisplay display)
    {
        taskMonster = null;
        SetHalfAi(!BattleMode.Instance.IsHalfAutoSystem);
        MainBottomView.Instance.UpdateAutoSystem();
    }

    /// <summary>At the place of levelling the mode in force is set anew from time to time.</summary>
    void AutomaticProtection()
    {
        if (MapParser.Instance.MapId != MapTypeConst.LEVELING_PLACE) return;
        double now = Platform.Clocks.Game;
        if (display.ActState is ActionState.IDLE or ActionState.IDLECITY)
        {
            if (now - idletime < levelingPlaceIdleTime) return;
            taskMonster = null;
            SetHalfAi(BattleMode.Instance.IsHalfAutoSystem);
            MainBottomView.Instance.UpdateAutoSystem();
        }
        idletime = now;
    }

    /// <summary>Beginners are led on along their quest.</summary>
    void CheckAutoTask()
    {
        // Whoever has no quest is not asked whether it shall go on.
        if (MeVo.instance.Level > QuestLevel || MapParser.Instance.IsMirrorCopy || TaskModel.Instance.CurrentMainTaskVo is not { } quest) return;
        if (!TaskModel.Instance.CheckCanAuto(quest)) return;
        if (havOpen && !ViewManager.hasOpen && quest.ShowsTheWay) (closedQuest, havOpen) = (quest.TaskId, false);
        if (closedQuest == quest.TaskId && quest.ShowsTheWay) return;
        // Whoever was beaten there wants to grow stronger first.
        if (quest.LeadsToFight && MeVo.instance.Level > TaskModel.FirstChapter) return;
        if (PressedPointer) ResetAutoTaskTime(0);
        if (!IsCommonMap || MapMode.InStory || MapParser.Instance.IsFirstMap || GuideModel.Instance.IsShowGuide || Defends
            || MapView.Instance.IsOpened
            // Whoever hunts has found the way.
            || quest.ShowsTheWay && Unasked.IsFighting)
        {
            ResetAutoTaskTime(0);
            return;
        }
        double real = Platform.Clocks.Real, now = Platform.Clocks.Game;
        if (isHalfAi && taskMonster == null && !ViewManager.hasOpen && !isOpenTaskTipWin)
        {
            // Whoever goes to the downs goes there to hunt, and so does whoever is still too young for the quest.
            if (MapParser.Instance.isHangUpOnline || quest.Level > MeVo.instance.Level) return;
            if (noTaskHalfAiTime == 0) noTaskHalfAiTime = real;
            else if (real - noTaskHalfAiTime > HangUpMapWait)
            {
                ConfirmMgr.Instance.ShowCommonAlert(Word("MeAIController_100"), "OK_CANCEL", GoOnWithQuest);
                taskTip = ConfirmMgr.Instance.CurrentConfirmView!.Question;
                noTaskHalfAiTime = 0;
            }
            return;
        }
        if (isOpenTaskTipWin) return;
        noTaskHalfAiTime = 0;
        if (display.ActState != ActionState.IDLE)
        {
            autoTime = 0;
            return;
        }
        if (autoTime == 0)
        {
            ResetAutoTaskTime(0);
            return;
        }
        if (WindowsChanged()) return;
        if (now - autoTime < (havOpen ? OPENVIEW_AUTO_TIME : NONE_OPENVIEW_AUTO_TIME)) return;
        if (havOpen) ViewManager.CloseAllView();
        AutoTask();
    }

    void GoOnWithQuest()
    {
        AutoTask();
        // By itself it does not go on while she hunts for another, nor before it is taken up.
        if (TaskModel.Instance.CurrentMainTaskVo is { } quest) TaskNavigator.Instance.OnClickTask(quest);
    }

    /// <summary>The question still stands. It may have gone without an answer, or made way for another.</summary>
    bool isOpenTaskTipWin => ConfirmMgr.Instance.StillAsks(taskTip);

    /// <summary>Opening or closing a window is a sign of life.</summary>
    bool WindowsChanged()
    {
        if (ViewManager.hasOpen == havOpen) return false;
        havOpen = ViewManager.hasOpen;
        ResetAutoTaskTime(0);
        return true;
    }

    /// <summary>Others are offered to fight on while they are away.</summary>
    void CheckAutoHangUpOnline()
    {
        if (HangUpMode.AutoHangUpLvl == 0 || MeVo.instance.Level < HangUpMode.AutoHangUpLvl) return;
        var map = MapParser.Instance;
        if (map.MapId != MapTypeConst.FirstCityMap && !map.IsWildMap || map.MapId == CLOSED_TO_HANG_UP)
        {
            ResetAutoTaskTime(0);
            return;
        }
        if (PressedPointer) ResetAutoTaskTime(0);
        if (display.ActState != ActionState.IDLE || isHalfAi)
        {
            autoTime = 0;
            return;
        }
        if (!IsCommonMap || MapMode.InStory || map.IsFirstMap || GuideModel.Instance.IsShowGuide || autoTime == 0)
        {
            ResetAutoTaskTime(0);
            return;
        }
        if (WindowsChanged() || Platform.Clocks.Game - autoTime < HangUpMode.AutoHangUpTime) return;
        ResetAutoTaskTime(0);
        ConfirmMgr.Instance.ShowCommonAlert(Word("MeAIController_200"), "OK_CANCEL", GotoHangUp, Word("MeAIController_300"),
            null, Word("MeAIController_400"), 0, null, -800);
    }

    static void GotoHangUp()
    {
        if (ChallengeTheLordsView.Instance.IsOpened) ChallengeTheLordsView.Instance.CloseView();
        ViewManager.CloseAllView();
        MapMode.Instance.GotoHangUpOnlineMap();
    }

    /// <summary>Having flown to a quest's place, the player begins it.</summary>
    void CheckFlayTask()
    {
        if (TaskUtil.taskFlyVo is not { task: { } task } flight || flight.mapId != MapParser.Instance.MapId) return;
        display.GetTilePos(out ushort x, out ushort y);
        if ((uint)(x - flight.tx) > 2 || (uint)(y - flight.ty) > 2) return;
        TaskUtil.DoTask(task);
        TaskUtil.taskFlyVo.Clear();
    }

    /// <summary>A window holds the hero, but nobody is eaten behind one. A conversation that had to wait begins when nothing is in its way any more.</summary>
    void CheckViewOpen()
    {
        double peace = Platform.Clocks.Real - Me.StruckTime;
        bool isOpen = HasOpenWindow, isChased = peace < Chase;
        if (isOpen && !isChased && !isHalfAi && display.ActState == ActionState.RUN && MeVo.instance.Level <= QuestLevel)
        {
            AutoRoad.intance.Hold();
            display.StopMove();
        }
        // Whoever reads the map walks on, but does not see what bites either.
        bool isAway = isOpen || MapView.Instance.IsOpened;
        CheckDefence(peace, isAway);
        // After that: whoever sets out anew does not run yet.
        if (!isOpen || isChased) AutoRoad.intance.GoOn(Me);
        if (!isAway) ResumeQuest();
        else if (Defends) defendedOn = MapParser.Instance.MapId;
        TaskUtil.GoOnAfterFight(!isAway);
        if (GuideScriptManager.IsInGuide) lastGuideTime = Platform.Clocks.Real;
        else if (!MallMainView.Instance.IsOpened && !FunOpenMgr.Instance.IsRunning && !ViewManager.hasOpen && !MapView.Instance.IsOpened
                 && Platform.Clocks.Real - lastGuideTime > AfterGuide)
            NpcDialogModel.Instance.OpenWaitNpc();
    }

    // Nobody is eaten who does nothing

    /// <summary>Whoever struck last, and lives.</summary>
    MonsterDisplay? Assailant => Me.Assailant is MonsterDisplay { HasObject: true, BaseRoleVo.CurHp: > 0 } beast ? beast : null;
    /// <summary>The same, if that is a great beast: it strikes from afar, and takes its time between two blows.</summary>
    MonsterDisplay? GreatBeast => Assailant is { SysMonsterVo.quality: > OrdinaryBeast } beast ? beast : null;
    /// <summary>Beginners learn to fight, and are only kept from the worst.</summary>
    static bool NeedsDefence => MeVo.instance.Level > FirstHunts || MeVo.instance.CurHp < MeVo.instance.Hp / 2;

    void CheckDefence(double peace, bool isAway)
    {
        double now = Platform.Clocks.Real;
        if (!isHalfAi && display.ActState == ActionState.RUN) ranTime = now;
        // As long as somebody talks, the beasts wait.
        if (peace >= (GreatBeast != null ? SlowBlows : Chase) || now - Math.Max(Me.MoveByDirectTime, Me.HandTime) < Chase || NpcDialogView.Instance.IsOpened)
            StopDefence();
        // Whoever bites may do so from further away.
        else if (Defends) huntingGround = peace < Blow ? AssailantTiles : DefendedTiles;
        // Whoever has just come somewhere has a mind to do something there, such as to strike first, or to dig.
        else if (peace < Blow && display.ActState == ActionState.IDLE && (isAway || now - ranTime >= Chase && NeedsDefence)) Defend();
    }

    /// <summary>Blows also come from further away than she looks for enemies, and from other rows.</summary>
    protected override ActionDisplay? FindAssailant() =>
        Defends && (Platform.Clocks.Real - Me.StruckTime < Blow ? Assailant : GreatBeast) is { } beast ? beast : base.FindAssailant();

    /// <summary>Nothing leads the hero away from what bites. "Auto" stays off: its player has not asked for it.</summary>
    void Defend()
    {
        if (isHalfAi || IsAi || AutoRoad.intance is { isRoading: true } or { IsHeld: true } || !MapParser.Instance.IsWildMap) return;
        SetHalfAi2(true, false);
        (Defends, huntingGround) = (true, AssailantTiles);
    }

    public void StopDefence()
    {
        if (Defends && isHalfAi) SetHalfAi2(false, false);
        (Defends, huntingGround) = (false, WholeMap);
    }

    /// <summary>The player is back, and the quest goes on from which the hero was kept.</summary>
    void ResumeQuest()
    {
        if (defendedOn == 0) return;
        // Whoever has gone elsewhere, or was sent on its way by the window, has another aim.
        bool waits = defendedOn == MapParser.Instance.MapId && (Defends || !isHalfAi) && !AutoRoad.intance.IsUnderWay;
        defendedOn = 0;
        if (waits && TaskUtil.Errand is { } quest && TaskModel.Instance.GetTaskVoById(quest.TaskId) == quest) TaskUtil.DoTask(quest);
    }
}
