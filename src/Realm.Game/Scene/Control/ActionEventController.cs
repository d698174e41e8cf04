using System.Globalization;

namespace Realm.Game.Scene.Control;

/// <summary>
/// Plays the actions of an actor on its body and all its parts. Whether one may follow another stands in the action data: a
/// request is kept, so that the playing clip can still let it in at a later moment.
/// </summary>
public partial class ActionEventController : Component
{
    /// <summary>Rules may lead from action to action; more steps than this are a circle.</summary>
    const int LongestChain = 8;

    public ARole? aRole;
    public string? curAction;
    /// <summary>The clip that plays it on the body; it may carry the number of a job.</summary>
    public string? CurRealAction;
    public int curActionState = ActionState.NONE;
    /// <summary>The action asked for last, let in or not.</summary>
    public int tmpActionState;
    public bool isStart;
    public int MountType;
    public int WingRole;
    public ActionStateVo actionStateVo;

    ActionDisplay? display;
    ClipPlayer? body, head, hair, mount;
    int loopNum;
    int chain;

    /// <summary>While false, nothing changes the action.</summary>
    public bool AllowChangeAction { get; set; }
    public ClipPlayer? WingAnimation { get; set; }
    public ClipPlayer? WeaponAnimation { get; set; }

    public ClipPlayer? BodyAnimation
    {
        get => body;
        set
        {
            if (body == value) return;
            body?.Told -= OnClipEvent;
            body = value;
            body?.Told += OnClipEvent;
            OnAnimationUpdate(PartType.BODY);
        }
    }

    public ClipPlayer? HeadAnimation { get => head; set => Change(ref head, value, PartType.HEAD); }
    public ClipPlayer? HairAnimation { get => hair; set => Change(ref hair, value, PartType.HAIR); }
    public ClipPlayer? MountAnimation { get => mount; set => Change(ref mount, value, PartType.MOUNT); }

    void Change(ref ClipPlayer? player, ClipPlayer? value, PartType part)
    {
        if (player == value) return;
        player = value;
        OnAnimationUpdate(part);
    }

    public void OnAnimationUpdate(PartType part) { }

    public void SetDisplay(ActionDisplay display) => this.display = display;

    // ---- start

    protected override void Started()
    {
        isStart = true;
        InitAction();
    }

    /// <summary>Plays what fits the actor's state: it may be dead, frozen, or stand on stairs.</summary>
    public void InitAction()
    {
        if (display == null) return;
        if (!display.isSence) display.PlayInitAction();
        else if (display.IsDie)
        {
            if (display.Type == DisplayType.ROLE) StopAction(ActionState.NAME_DEATH, 1);
            else display.DoDeath();
        }
        else if (display == AppMap.Instance.me && MapParser.Instance.IsFishArea)
            display.PlayAction(ActionState.NAME_FISH_IDEL, true, true);
        else if (display is RoleDisplay && MapParser.Instance.IsStairs(display.Position.X, display.Position.Y)) StopAction(ActionState.NAME_CLIMB, 0);
        else if (!display.IsFrozen) display.PlayInitAction();
        else StopAction(ActionState.NAME_IDLE, 0);
    }

    // ---- rules

    /// <summary>Asks for an action. The same request again changes nothing, also when it was refused.</summary>
    public bool SetState(int state)
    {
        if (state == tmpActionState) return false;
        tmpActionState = state;
        if (string.IsNullOrEmpty(curAction) || aRole?.Astates.GetValueOrDefault(curAction) is not { } playing) return false;
        foreach (var rule in playing.AEventChanges)
        {
            if (!CheckState(rule)) continue;
            PlayAnimation(rule.actionId);
            return true;
        }
        return false;
    }

    public bool CheckState(AEventStateCheckVo ac) => ac.Passes(tmpActionState);

    /// <summary>Plays an action, or the one that its own rules put in its place for what was asked.</summary>
    public void PlayAnimation(string? clipName)
    {
        if (string.IsNullOrEmpty(clipName) || !AllowChangeAction) return;
        (actionStateVo.isStop, actionStateVo.stopAction, actionStateVo.stopTime) = (false, null, 0);
        if (aRole?.Astates.GetValueOrDefault(clipName) is { } action && Redirect(action) is { } other)
        {
            if (chain < LongestChain)
            {
                chain++;
                try { PlayAnimation(other); }
                finally { chain--; }
                return;
            }
            Log.Error($"The actions of model {aRole.id} lead in a circle: {clipName}, {other}");
        }
        body?.Stop();
        if (!ReallyPlay(AdjustMountAction(clipName))) body?.PlayDefault();
    }

    string? Redirect(AState action)
    {
        foreach (var rule in action.AEventChanges)
            if (CheckState(rule)) return rule.actionId == action.name ? null : rule.actionId;
        return null;
    }

    /// <summary>A moment of the clip at which a request is let in: "Equals,4,attack2".</summary>
    public void CheckStateString(string st)
    {
        if (!AllowChangeAction || Rule(st) is not { } rule || !CheckState(rule)) return;
        display?.OnPlayAction(rule.actionId);
        PlayAnimation(rule.actionId);
    }

    static readonly Dictionary<string, AEventStateCheckVo?> rules = [];

    static AEventStateCheckVo? Rule(string text)
    {
        if (rules.TryGetValue(text, out var known)) return known;
        string[] parts = text.Split(',');
        AEventStateCheckVo? rule = null;
        if (parts.Length >= 3 && Enum.TryParse(parts[0], out EqualsType kind) && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int value))
            rule = new() { eqType = kind, value = value, actionId = parts[2] };
        else Log.Error($"The action data has a rule that says nothing: {text}");
        return rules[text] = rule;
    }

    // ---- playing

    /// <summary>On the back of a mount some actions have other clips, by the way of sitting.</summary>
    public string AdjustMountAction(string name)
    {
        if (!mount.Alive() || display is not { MountVisible: true }) return name;
        if (name == ActionState.NAME_ARDER1) return ActionState.NAME_IDLE;
        return (GameUtils.GetRideActionType(MountType, display.GetSex()), name) switch
        {
            (1, ActionState.NAME_IDLE) => ActionState.NAME_RIDE_IDLE,
            (1, ActionState.NAME_RUN) => ActionState.NAME_RIDE_RUN,
            (1, ActionState.NAME_JUMP) => ActionState.NAME_RIDE_JUMP,
            (1, ActionState.NAME_FALL) => ActionState.NAME_RIDE_FALL,
            (1, ActionState.NAME_FALLING) => ActionState.NAME_RIDE_FALLING,
            (2, ActionState.NAME_IDLE) => ActionState.NAME_RIDE_IDLE1,
            (2, ActionState.NAME_RUN) => ActionState.NAME_RIDE_RUN1,
            (2, ActionState.NAME_JUMP) => ActionState.NAME_RIDE_JUMP1,
            (2, ActionState.NAME_FALL) => ActionState.NAME_RIDE_FALL1,
            (2, ActionState.NAME_FALLING) => ActionState.NAME_RIDE_FALLING1,
            (3, ActionState.NAME_IDLE) => ActionState.NAME_RIDE_IDLE2,
            (3, ActionState.NAME_RUN) => ActionState.NAME_RIDE_RUN2,
            (3, ActionState.NAME_JUMP) => ActionState.NAME_RIDE_JUMP2,
            (3, ActionState.NAME_FALL) => ActionState.NAME_RIDE_FALL2,
            (3, ActionState.NAME_FALLING) => ActionState.NAME_RIDE_FALLING2,
            _ => name,
        };
    }

    static readonly Dictionary<(string, byte), string> byJob = [];

    /// <summary>People fight in the way of their job: "attack1_2".</summary>
    public string ConvertActionByJob(string name)
    {
        if (display is not (RoleDisplay or NpcDisplay) || display.BaseRoleVo is not { job: not 0 } role) return name;
        if (!byJob.TryGetValue((name, role.job), out var own)) byJob[(name, role.job)] = own = $"{name}_{role.job}";
        return own;
    }

    /// <summary>Answers the clip that plays, none when the part has no such clip.</summary>
    public string? Play(ClipPlayer player, string action)
    {
        if (!player.Has(action) && !player.Has(action = ConvertActionByJob(action))) return null;
        player.Play(action);
        if (player == mount) actionStateVo.mountAct = action;
        else if (player == WingAnimation) actionStateVo.wingAct = action;
        else if (player == head) actionStateVo.headAct = action;
        else if (player == body) actionStateVo.bodyAct = action;
        else if (player == WeaponAnimation) actionStateVo.weaponAct = action;
        else if (player == hair) actionStateVo.hairAct = action;
        return action;
    }

    /// <summary>Plays a clip on the body and all parts, whatever the rules say. False when the body has none of that name.</summary>
    public bool ReallyPlay(string clipName)
    {
        if (!body.Alive() || Play(body, clipName) is not { } played) return false;
        curAction = clipName;
        CurRealAction = played;
        if (ActionMgr.GetState(clipName) is var state and not ActionState.NONE) curActionState = state;
        WingPlay(clipName);
        HeadPlay(clipName);
        MountPlay(curActionState == ActionState.RUN ? "rush" : ActionMgr.GetAction(curActionState));
        WeaponPlay(clipName);
        HairPlay(clipName);
        return true;
    }

    /// <summary>Shows a clip in place of the running action, whose rules go on holding.</summary>
    public void Pose(string clipName)
    {
        PlayAlong(body, clipName);
        HeadPlay(clipName);
        HairPlay(clipName);
    }

    /// <summary>Wings only know how to idle; those of the dead stand still.</summary>
    public void WingPlay(string? clipName)
    {
        if (!WingAnimation.Alive()) return;
        if (display is RoleDisplay role) role.IsShowWingEffect = curActionState != ActionState.DEATH;
        Play(WingAnimation, ActionState.NAME_IDLE);
        if (clipName == ActionState.NAME_DEATH) WingAnimation.Stop();
    }

    public void HeadPlay(string? clipName) => PlayAlong(head, clipName);
    public void WeaponPlay(string? clipName) => PlayAlong(WeaponAnimation, clipName);
    public void HairPlay(string? clipName) => PlayAlong(hair, clipName);
    public void MountPlay(string? clipName) => PlayAlong(mount, clipName);

    void PlayAlong(ClipPlayer? player, string? clipName)
    {
        if (player.Alive() && clipName != null) Play(player, clipName);
    }

    // ---- held poses

    /// <summary>Holds a pose at a part of an action, until another one is played.</summary>
    public void StopAction(string action, float time)
    {
        action = AdjustMountAction(action);
        if (!ReallyPlayByTime(action, time)) return;
        (actionStateVo.isStop, actionStateVo.stopAction, actionStateVo.stopTime) = (true, action, time);
        (actionStateVo.delay, actionStateVo.count, actionStateVo.haveStop) = (1, 0, false);
    }

    public bool ReallyPlayByTime(string action, float time)
    {
        if (!ReallyPlay(action)) return false;
        tmpActionState = curActionState;
        SetTime(body, actionStateVo.bodyAct, time);
        SetTime(head, actionStateVo.headAct, time);
        SetTime(WeaponAnimation, actionStateVo.weaponAct, time);
        SetTime(mount, actionStateVo.mountAct, time);
        SetTime(WingAnimation, actionStateVo.wingAct, time);
        SetTime(hair, actionStateVo.hairAct, time);
        return true;
    }

    static void SetTime(ClipPlayer? player, string? clip, float part)
    {
        if (player.Alive() && clip != null && player[clip] is { } state) state.Time = state.Length * part;
    }

    protected override void LateStep()
    {
        if (!actionStateVo.isStop || actionStateVo.haveStop || ++actionStateVo.count <= actionStateVo.delay) return;
        actionStateVo.haveStop = true;
        Stop(body);
        Stop(head);
        Stop(mount);
        Stop(WingAnimation);
    }

    static void Stop(ClipPlayer? player)
    {
        if (player.Alive()) player.Stop();
    }

    /// <summary>Starts the current action again, or holds the held pose on parts that are new.</summary>
    public void RePlayAction()
    {
        if (actionStateVo is { isStop: true, stopAction: { } held }) StopAction(held, actionStateVo.stopTime);
        else PlayAnimation(ActionMgr.GetAction(curActionState));
    }

    public void ContinuePlayAction()
    {
        if (body.Alive()) body.PlayDefault();
        if (head.Alive()) head.PlayDefault();
        if (mount.Alive()) mount.PlayDefault();
        if (WingAnimation.Alive()) WingAnimation.PlayDefault();
    }

    /// <summary>Lets go of a held pose: its action goes on from the beginning.</summary>
    public void LetGo()
    {
        if (actionStateVo is not { isStop: true, stopAction: { } held }) return;
        (actionStateVo.isStop, actionStateVo.stopAction, actionStateVo.stopTime) = (false, null, 0);
        ReallyPlay(held);
    }
}
