namespace Realm.Game.Hud;

/// <summary>
/// Which buttons of the main screen have a function behind them that is open: the table of functions names the button of each by
/// its place on the screen. A button that no function is behind is always open, and what was open once stays so.
/// </summary>
public sealed class FunOpenMgr : Singleton<FunOpenMgr>
{
    /// <summary>The functions of a button that were closed when it was last asked for.</summary>
    readonly Dictionary<SceneObject, List<SysFunctionTrailerVo>> dic = [];
    SceneObject? screen;
    Action? guideCallBack;

    /// <summary>A function is being shown as newly opened.</summary>
    [Unbuilt]
    public static bool IsRunning => false;

    /// <summary>The main screen's buttons, again for each new one.</summary>
    void Init()
    {
        if (MainView.Instance.gameObject is not { } root || root == screen) return;
        screen = root;
        // Once, however many logins there were.
        ServerTime.dayChange -= OnDayChanged;
        ServerTime.dayChange += OnDayChanged;
        dic.Clear();
        if (BaseDataMgr.instance.GetTable(nameof(SysFunctionTrailerVo)) is not { } functions) return;
        foreach (var row in functions.Values)
        {
            if (row is not SysFunctionTrailerVo { path.Length: > 0 } function || root.Find(function.path) is not { } button) continue;
            if (!dic.TryGetValue(button, out var behind)) dic[button] = behind = [];
            behind.Add(function);
        }
    }

    public bool CheckIsOpen(SceneObject button)
    {
        Init();
        if (!dic.TryGetValue(button, out var behind)) return true;
        foreach (var function in behind)
        {
            if (!OpenLevelLimitManager.CheckOpenStateByCondition(function.lvl, function.condition, false)) continue;
            dic.Remove(button);
            return true;
        }
        return false;
    }

    /// <summary>Whether a panel that lays out its buttons is to show this one.</summary>
    public bool CheckNeedAddToOpenList(SceneObject button) => CheckIsOpen(button);

    /// <summary>Some functions open on a certain day of the server.</summary>
    static void OnDayChanged()
    {
        TaskModel.Instance.NotifyTaskChanged();
        ExperienceMode.Instance.OnServerDayChanged();
        CMessageModel.Instance.OnDayChanged();
        GuildMode.Instance.OnFuncWillChange();
        MallMode.Instance.UpdateLimitRepuCount();
    }

    /// <summary>A tutorial waits until the new function has been shown.</summary>
    public void AddGuideCallBack(Action action) => guideCallBack = action;
    public bool havCallBack() => guideCallBack != null;

    /// <summary>A panel has made room for the new function: the quests go on, unless a tutorial comes first.</summary>
    public static void ResumeQuests()
    {
        if (!Instance.havCallBack()) TaskModel.Instance.AutoFindTask(false);
    }

    /// <summary>At logout: the next character begins with what is open for it.</summary>
    public void StopFlyTask()
    {
        (screen, guideCallBack) = (null, null);
        ServerTime.dayChange -= OnDayChanged;
    }
}
