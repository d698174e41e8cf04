namespace Realm.Game.Scene.Display;

// The actor's side of its actions. What may follow what is decided by the controller on its body.
public partial class ActionDisplay
{
    public ActionEventController? actionEvent;
    /// <summary>What the body that was replaced had been asked for.</summary>
    public int lastActState;
    public CacheAction cacheAction;
    public WarnAction warnAction;
    /// <summary>It hangs on the stairs without moving.</summary>
    public bool isStopClimbState;
    public UILabel? SpeakLabel;
    public UISprite? speakBg;
    public int speakId;
    (int Size, int Width) usualWriting;

    /// <summary>The lines of a story are there to be read.</summary>
    static (int Size, int Width) StoryWriting => (21, 300);

    public ActionEventController? ActionEventController => actionEvent;
    /// <summary>The body can play actions. Until then the last request is kept.</summary>
    public bool ActionEventInited => actionEvent.Alive() && actionEvent.isStart;
    public int ActState => ActionEventInited ? actionEvent!.curActionState : ActionState.NONE;
    public int TempActState => ActionEventInited ? actionEvent!.tmpActionState : 0;
    public string? CurAction => ActionEventInited ? actionEvent!.curAction : null;
    public ClipPlayer? animation => body.Alive() ? body.Get<ClipPlayer>() : null;
    public float CurrAnimationTime() => ActionEventInited ? actionEvent!.CurrAnimationTime() : 0;
    public float CurrAnimationLength() => ActionEventInited ? actionEvent!.CurrAnimationLength() : 0;

    /// <summary>Seconds; 1 for what cannot be played.</summary>
    public float GetAnimationLength(int state) =>
        ActionEventInited && actionEvent!.GetAnimationLength(ActionMgr.GetAction(state), true) is > 0 and var length ? length : 1;

    public bool HasAnimation(string name) => ActionEventInited && actionEvent!.HasAnimation(name);
    public bool HasAnimation(int state) => ActionEventInited && actionEvent!.HasAnimation(state);

    // ---- playing

    /// <summary>Asks for an action; a forced one is played also when the running action would not let it in. Answers whether it plays now.</summary>
    public bool PlayAction(string actionName, bool force, bool allowChangeAction)
    {
        if (IsFrozen || IsDie && isSence && actionName != ActionState.NAME_DEATH) return false;
        cacheAction.Clear();
        if (!ActionEventInited)
        {
            (cacheAction.action, cacheAction.force) = (actionName, force);
            return false;
        }
        if (animation == null) return false;
        var controller = actionEvent!;
        controller.AllowChangeAction = true;
        controller.SetState(ActionMgr.GetState(actionName));
        if (isStopClimbState)
        {
            isStopClimbState = false;
            controller.PlayAnimation(actionName);
        }
        else if (force && controller.curAction != actionName || actionName == ActionState.NAME_SHOW_CITY) controller.PlayAnimation(actionName);
        controller.AllowChangeAction = allowChangeAction;
        return controller.curAction == actionName;
    }

    /// <summary>Plays a clip whatever the rules say: poses of stories.</summary>
    public void PlayActionNoCheck(string name)
    {
        if (bodyR || !body.Alive()) cacheAction.action = name;
        else if (actionEvent.Alive()) actionEvent.ReallyPlay(name);
        else animation?.Play(name);
    }

    /// <summary>Holds a pose at a part of an action.</summary>
    public bool StopAction(string name, float time)
    {
        cacheAction.Clear();
        if (ActionEventInited)
        {
            actionEvent!.StopAction(name, time);
            return true;
        }
        (cacheAction.action, cacheAction.time, cacheAction.isStop) = (name, time, true);
        return false;
    }

    public bool SetState(int state) =>
        ActionEventInited && !(IsDie && isSence && state != ActionState.DEATH) && actionEvent!.SetState(state);

    /// <summary>The body is ready: plays what was asked for meanwhile.</summary>
    public void PlayInitAction()
    {
        var asked = cacheAction;
        if (asked.action != null)
        {
            if (asked.isStop) StopAction(asked.action, asked.time);
            else PlayAction(asked.action, true, true);
            cacheAction.Clear();
        }
        else if (lastActState is ActionState.SHOW_CITY or ActionState.IDLECITY) IdelCity();
        else Idel();
    }

    public void RePlayAction()
    {
        if (animation != null && ActionEventInited) actionEvent!.RePlayAction();
    }

    /// <summary>Starts an action anew, also when it is playing.</summary>
    public void RefreshAction(string? name)
    {
        if (!ActionEventInited) return;
        var controller = actionEvent!;
        name ??= string.IsNullOrEmpty(controller.CurRealAction) ? ActionState.NAME_IDLE : controller.curAction ?? ActionState.NAME_IDLE;
        controller.tmpActionState = ActionState.NONE;
        controller.curAction = null;
        PlayAction(name, true, true);
    }

    public void ContinueAction()
    {
        if (ActionEventInited) actionEvent!.ContinuePlayAction();
    }

    public void StopClimbAction()
    {
        if (IsDie || !ActionEventInited || isStopClimbState) return;
        actionEvent!.StopAction(ActionState.NAME_CLIMB, 0);
        isStopClimbState = true;
    }

    // ---- named actions

    public virtual void Idel()
    {
        if (ActState != ActionState.IDLE) PlayAction(ActionState.NAME_IDLE, true, true);
        showFootShadow = true;
    }

    public void IdelCity() => PlayAction(ActionState.NAME_IDLECITY, true, true);
    public void IdelCity1() => PlayAction(ActionState.NAME_IDLECITY1, true, true);
    // Named like the one that makes a display visible, as windows call it on figures that they show off.
    public new void Show() => PlayAction(ActionState.NAME_SHOW, true, true);
    public void Float() => PlayAction(ActionState.NAME_FLOAT, true, true);

    public void Run(bool force)
    {
        if (ActState != ActionState.RUN) PlayAction(ActionState.NAME_RUN, force, true);
        showFootShadow = true;
    }

    public void HurtFly() => PlayAction(ActionState.NAME_HITFLY, true, true);
    public virtual void BreakAction() => controlerMgr?.BreakAction();
    public bool CanBeBreak() => controlerMgr?.CanBeBreak() ?? true;
    public void CheckBreak() => controlerMgr?.CheckBreak();
    public bool bStiff => controlerMgr?.bStiff ?? false;

    public void ChangeActionSpeed(string name, float speed)
    {
        if (ActionEventInited) actionEvent!.ChangeActionSpeed(name, speed);
    }

    /// <summary>Changes an action's speed until its clip has come to a moment.</summary>
    public void AdjustActionWarnTime(string name, float speed, float normalTime)
    {
        ChangeActionSpeed(name, speed);
        (warnAction.action, warnAction.normalWarnTime) = (name, normalTime);
    }

    public void ClearWarnAction() => warnAction.Clear();

    /// <summary>Whether the body is posed also while no camera sees it.</summary>
    public void SetCullingType(bool alwaysAnimate)
    {
        if (ActionEventInited) actionEvent!.SetCullingType(alwaysAnimate);
    }

    public void SetWeaponVisible(bool visible)
    {
        if (GoWeapon.Alive()) GoWeapon.Active = visible;
    }

    // ---- a new body

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (go == null) return;
        if (IsDetroyed)
        {
            callback = null;
            DestroyGo(modUrl, go);
            return;
        }
        var player = go.Get<ClipPlayer>();
        if (player != null)
        {
            if (actionEvent.Alive()) lastActState = actionEvent.tmpActionState;
            actionEvent = go.GetOrAdd<ActionEventController>();
        }
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (IsDetroyed) return;
        if (mappingUrl != vo?.Mapping) ChangeModeText(body, vo?.Mapping, PartType.BODY, null);
        if (player != null && actionEvent.Alive() && actionEvent.BodyAnimation != player)
        {
            actionEvent.SetDisplay(this);
            actionEvent.BodyAnimation = player;
            actionEvent.aRole = ActionMgr.GetARole(GetActDataKey());
            if (actionEvent.aRole != null) InitAnimation(actionEvent.aRole);
        }
        Try(ShowState);
        Try(ShowBuffEffect);
        Try(SetShader);
    }

    void ShowState()
    {
        if (BaseRoleVo is { StateFlag: not 0 and var word }) UpdateStateFlag(word, true);
    }

    /// <summary>Puts the events of the action data into the body's clips, which all copies of the model share.</summary>
    public void InitAnimation(ARole aRole)
    {
        if (animation is not { } player) return;
        foreach (var clip in player.Clips)
        {
            if (clip.Events.Length > 0 || aRole.Astates.GetValueOrDefault(FilterJob(clip.Name)) is not { AEvents.Count: > 0 } action) continue;
            clip.Events = [.. action.AEvents
                .Select(told => new ClipEvent(clip.Length * told.time, told.functionName, told.intParameter, told.stringParameter ?? ""))
                .OrderBy(told => told.Time)];
        }
    }

    /// <summary>The action that a clip shows, without the number of a job.</summary>
    public virtual string FilterJob(string name) => name;
    public virtual void SetShader() { }

    // ---- speech

    public override void InitSpeakView()
    {
        base.InitSpeakView();
        if (!speakObject.Alive() || SpeakLabel.Alive()) return;
        SpeakLabel = speakObject.Find("msg")?.Get<UILabel>();
        if (SpeakLabel != null) usualWriting = (SpeakLabel.fontSize, SpeakLabel.width);
        speakBg = speakObject.Find("msgBg")?.Get<UISprite>();
    }

    /// <param name="time">Seconds; 0 for as long as the text needs.</param>
    public virtual void Speak(string word, int bubble, float time)
    {
        // A bubble without its speaker tells nothing.
        if (!IsOnScreen || OpenBubble() is not { } shown) return;
        if (speakBg.Alive()) ItemSpriteExt.SetCommon(speakBg, GameUtils.GetBubbleBg(ChatMode.Drawable((uint)bubble)));
        if (SpeakLabel.Alive()) ChatView.ShowEmotion(SpeakLabel, ChatText.FromPlayer(word), false, ChatConfig.LargeFace, true);
        FitBubble();
        if (time <= 0) time = GameUtils.GetSpeakTime(Math.Min(word.Length, ChatText.Longest));
        speakId = Platform.Timers.After(time, EndSpeak, shown.Scope);
    }

    /// <summary>Shows its bubble, for as long as nobody takes it away.</summary>
    public SceneObject? OpenBubble()
    {
        Platform.Timers.Cancel(speakId);
        speakId = 0;
        InitSpeakView();
        if (!speakObject.Alive()) return null;
        speakObject.Active = true;
        if (SpeakLabel.Alive()) (SpeakLabel.fontSize, SpeakLabel.width) = MapMode.InStory ? StoryWriting : usualWriting;
        return speakObject;
    }

    public void FitBubble() => SpeechBubble.Fit(SpeakLabel, speakBg, Plate?.Top ?? 0);

    void EndSpeak()
    {
        speakId = 0;
        if (speakObject.Alive()) speakObject.Active = false;
    }
}
