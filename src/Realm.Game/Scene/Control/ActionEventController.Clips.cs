/*
 * Sets and remembers the speeds of clips for the parts of a figure, answers questions about the
 * body's clips, and passes on what clips tell while they play. A speed goes to the player and into
 * animationSpeed together, so GetAtionSpeed can answer without the player. OnClipEvent picks a
 * handler by the event's name, and most handlers hand the matter to display. InitLoopNum and
 * LoopStop share loopNum to end an action after a number of loops.
 */
namespace Realm.Game.Scene.Control;

// Speeds and lengths of the clips, and what is told while they play.
public partial class ActionEventController
{
    /// <summary>
    /// Created at the first change. The key holds the action as it was asked for, not the name
    /// converted by job; a missing entry means speed 1.
    /// </summary>
    Dictionary<(PartType, string), float>? animationSpeed;

    public void ChangeActionSpeed(string action, float speed)
    {
        // The mount is left out here; its speed changes through the overload that names the part.
        ChangeActionSpeed(action, PartType.BODY, speed, false);
        ChangeActionSpeed(action, PartType.HEAD, speed, false);
        ChangeActionSpeed(action, PartType.HAIR, speed, false);
    }

    public void ChangeActionSpeed(string action, PartType type, float speed, bool force)
    {
        var player = type switch
        {
            PartType.BODY => body,
            PartType.HEAD => head,
            PartType.MOUNT => mount,
            PartType.HAIR => hair,
            _ => null,
        };
        // An unchanged speed is skipped by what is remembered, not by what the player has. Setting
        // 1 on an untouched action thus does nothing unless force is given.
        if (!player.Alive() || !force && GetAtionSpeed(action, type) == speed) return;
        // The plain name goes before the one converted by job. When neither clip exists nothing is
        // remembered, so a later call with the same speed tries again.
        if ((player[action] ?? player[ConvertActionByJob(action)]) is not { } state) return;
        state.Speed = speed;
        (animationSpeed ??= [])[(type, action)] = speed;
    }

    public float GetAtionSpeed(string action, PartType type) => animationSpeed?.GetValueOrDefault((type, action), 1) ?? 1;

    public float CurrAnimationTime() =>
        !string.IsNullOrEmpty(CurRealAction) && body.Alive() && body[CurRealAction] is { } state ? state.Time : 0;

    public float CurrAnimationLength() => GetAnimationLength(CurRealAction, false);

    /// <summary>Seconds; 0 when the body has no such clip.</summary>
    public float GetAnimationLength(string? ClipName, bool convertByJob)
    {
        if (string.IsNullOrEmpty(ClipName) || !body.Alive()) return 0;
        return body[convertByJob ? ConvertActionByJob(ClipName) : ClipName]?.Length ?? 0;
    }

    public bool HasAnimation(string clipName) => body.Alive() && body.Has(clipName);

    public bool HasAnimation(int state)
    {
        if (!body.Alive()) return false;
        // Compares the state that ActionMgr derives from a clip's name, so clips of different
        // names can answer for the same state.
        foreach (var clip in body.Clips)
            if (ActionMgr.GetState(clip.Name) == state) return true;
        return false;
    }

    /// <summary>Whether the body is posed also while no camera sees it.</summary>
    public void SetCullingType(bool alwaysAnimate)
    {
        if (body.Alive()) body.AlwaysPose = alwaysAnimate;
    }

    protected override void Destroyed() => BodyAnimation = null;

    // ---- what clips tell

    void OnClipEvent(ClipPlayer player, ClipEvent told)
    {
        // Without a display all events are dropped, including those that merely count loops.
        if (display == null) return;
        switch (told.Name)
        {
            // The names come from the methods themselves: renaming a handler also changes the
            // event name that clips must carry. Unknown names are ignored.
            case nameof(CheckStateString): CheckStateString(told.Text); break;
            case nameof(CheckDamanage): CheckDamanage(told.Number); break;
            case nameof(ShowActionEffect): ShowActionEffect(told.Number); break;
            case nameof(CheckHitFly): CheckHitFly(); break;
            case nameof(SkillStartMove): SkillStartMove(told.Text); break;
            case nameof(DeathCallBack): DeathCallBack(told.Number); break;
            case nameof(WinCallBack): WinCallBack(); break;
            case nameof(LoopStop): LoopStop(told.Number); break;
            case nameof(InitLoopNum): InitLoopNum(); break;
            case nameof(ShowFootShadow): ShowFootShadow(told.Number); break;
        }
    }

    /// <summary>A blow of the running skill strikes.</summary>
    public void CheckDamanage(int attNum) => display?.CheckDamage(attNum);
    public void ShowActionEffect(int unused) => display?.ShowActionEffect();
    public void CheckHitFly() => display?.CheckHitFly();
    public void SkillStartMove(string action) => display?.StartSkillMove(action);

    /// <summary>The dead have fallen. One who is shown lying there has died before.</summary>
    public void DeathCallBack(int type)
    {
        if (!actionStateVo.isStop) display?.DeathCallBack(type);
    }

    /// <summary>The action is over.</summary>
    public void WinCallBack() => display?.Idel();

    public void LoopStop(int count)
    {
        // With a count of 3, two calls only count and the third ends the action. The counter is
        // not reset here, so further calls end it again until InitLoopNum runs.
        if (++loopNum >= count) display?.Idel();
    }

    public void InitLoopNum() => loopNum = 0;
    public void ShowFootShadow(int shown) => display?.ShowFootShadow(shown != 0);
}
