namespace Realm.Game.Modules.Story.Playing;

/// <summary>Plays the actions of the loaded story one after the other, at most one a frame.</summary>
public sealed class StoryActionMgr
{
    public static readonly StoryActionMgr Instance = new();

    public Action? EndStoryCallBack;
    /// <summary>The story has put the open windows out of sight.</summary>
    public bool HidesWindows;

    /// <summary>The stories that have begun on this map.</summary>
    readonly List<string> playedScripts = [];
    /// <summary>Stories that were asked for while another one played, oldest first.</summary>
    readonly List<FunAction> funActions = [];
    int talkIndex = -1;

    static List<BaseAction> Actions => StoryMode.Instance.ActionList;

    BaseAction? curAction => talkIndex >= 0 && talkIndex < Actions.Count ? Actions[talkIndex] : null;
    public BaseAction? CurAction => curAction;
    public BaseAction? NextAction => talkIndex < Actions.Count - 1 ? Actions[talkIndex + 1] : null;

    public void Init() => ResetTalkIndex();
    public void ResetTalkIndex() => talkIndex = -1;

    // ---- from one action to the next

    public void Start()
    {
        Step();
        CheckGuideShow();
    }

    public void Step()
    {
        if (curAction is { } left) Try(left, static action => action.AfterPlayed());
        if (talkIndex < Actions.Count) RunNextAction();
        else OnEnd();
        CheckGuideShow();
    }

    public void RunNextAction()
    {
        talkIndex++;
        if (curAction is { } next) Try(next, static action => action.Run());
        else OnEnd();
    }

    public void AutoStep()
    {
        if (curAction is { } current)
        {
            if (IsOver(current) && current == curAction) Step();
        }
        else if (funActions.Count > 0 && !MapMode.InStory && !StoryMode.Instance.IsLoadingStory && funActions[0].PlayStory())
            funActions.RemoveAt(0);
    }

    static bool IsOver(BaseAction action)
    {
        try
        {
            action.Update();
            if (action.CanInterrupt) return true;
        }
        catch (Exception error) { Failed(action, error); }
        return action.IsSkiped;
    }

    static void Try(BaseAction action, Action<BaseAction> step)
    {
        try { step(action); }
        catch (Exception error) { Failed(action, error); }
    }

    /// <summary>An action that fails must not hold the story: it counts as skipped.</summary>
    static void Failed(BaseAction action, Exception error)
    {
        Log.Exception(error, $"{action.GetType().Name} of the story {StoryMode.Instance.curScriptEntry?.ScriptName}");
        action.isSkiped = true;
    }

    /// <summary>The player clicks on the story.</summary>
    public void FullOnClick()
    {
        if (curAction is { MannualSwitch: true, CanMannualSwitch: true }) Step();
    }

    public void CheckGuideShow()
    {
        if (StoryView.Instance.IsOpened) StoryView.Instance.CheckGuideShow();
    }

    // ---- ways out

    public void Skip() => curAction?.Stop();

    /// <summary>Goes on where the black bars leave; what follows them is played.</summary>
    public void SkipCG()
    {
        if (curAction is CGEndAction marker)
        {
            marker.Run();
            return;
        }
        while (curAction is { } action and not CGEndAction)
        {
            Try(action, static skipped => skipped.skip());
            talkIndex++;
        }
        if (curAction is { } end) end.Run();
        // A story that is only about to begin, or over, has nothing to skip.
        else if (talkIndex >= 0) OnEnd();
        MapControl.Instance.MyCamera?.ResetCamera();
    }

    /// <summary>The map changes under the story. Its caller hears of the end when the next map stands.</summary>
    public void SkipAllActionScript()
    {
        if (curAction is { } current)
        {
            Try(current, static action => action.skip());
            ClearStage();
            ShowUIAction.ClearUI(null);
        }
        MapControl.Instance.MyCamera?.ZoomCamera(1, 0);
        StoryMode.Instance.ClearActions();
    }

    public void Stop()
    {
        curAction?.AfterPlayed();
        StoryMode.Instance.ClearActions();
    }

    public void OnEnd()
    {
        EndStoryCallBack?.Invoke();
        ClearStage();
        MapMode.InStory = false;
        StatisLog.FirstCopyStoryEnd();
    }

    /// <summary>Takes away what would keep the player out for good where a script has not come to do it.</summary>
    void ClearStage()
    {
        BlackSlideStoryView.Instance.Hide();
        if (StoryView.Instance.IsOpened && !StoryMode.Instance.IsShowingIntroduce) StoryView.Instance.CloseView();
        if (HidesWindows) ViewManager.ShowPrevFullUI();
        HidesWindows = false;
        MainView.Instance.ShowMain();
        // The player may leave the way of a walk that nobody waited for, and would keep its pace.
        foreach (var walk in StoryMode.Instance.Moves.Reverse())
            if (walk.display == AppMap.Instance.me) walk.Clear();
    }

    /// <summary>The player signs out: nobody waits for the story any more.</summary>
    public void DropStory()
    {
        StoryMode.Instance.SetCloseStoryCallback(null);
        SkipAllActionScript();
        FadeView.Instance.Drop();
        if (MapMode.InStory) MapMode.InStory = false;
        MapMode.InStageEndStory = false;
    }

    // ---- what has played, and what waits to

    public void SavePlayedScripts(string name)
    {
        if (!playedScripts.Contains(name)) playedScripts.Add(name);
    }

    public bool HavePlayedScript(string name) => playedScripts.Contains(name);

    public void AddPlayStoryAction(FunAction action)
    {
        if (!funActions.Exists(waiting => waiting.storyName == action.storyName)) funActions.Add(action);
    }

    public void ClearFunActions() => funActions.Clear();

    public void ClearData()
    {
        ClearFunActions();
        ResetTalkIndex();
        playedScripts.Clear();
        PlayAudioAction.StopAllCGAudio();
        SystemSettingMode.Instance.OpenSceneVolumn();
        StoryMode.IsStopAI = false;
        Platform.Clocks.Scale = 1;
    }
}
