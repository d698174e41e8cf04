namespace Realm.Game.Hud;

/// <summary>
/// Watches the buttons of the main screen whose functions are still closed. When one opens during play, its icon flies to the button,
/// which shows once it has landed. What was open when the character's quests arrived never flies.
/// </summary>
public sealed class FunOpenMgr : Singleton<FunOpenMgr>
{
    /// <summary>Seconds between a change of the quests and the look at the buttons.</summary>
    public const float t3 = 0.2f;
    /// <summary>A quest opens this function without a flight.</summary>
    const uint Quiet = 12;

    readonly OrderedDictionary<SceneObject, FunOpenVo> dic = [];
    /// <summary>Guides that wait for the flight of their function.</summary>
    readonly List<int> guides = [];
    /// <summary>The button whose flight a panel has started by asking for it.</summary>
    FunOpenVo? openVo;
    SysFunctionTrailerVo? flying;
    TaskHandle? task;
    Action? guideCallBack;

    public uint CurFlyFunId { get; private set; }
    public bool IsInited { get; private set; }
    /// <summary>The banner or the icon is on the screen: guides, talks, quests and the automatic fight wait.</summary>
    public bool IsRunning { get; internal set; }

    /// <summary>An icon flies, or will as soon as there is room for it.</summary>
    public bool IsUnderWay => flying != null;

    public FunOpenMgr()
    {
        Init();
        ServerTime.dayChange -= OnDayChanged;
        ServerTime.dayChange += OnDayChanged;
    }

    static List<SysFunctionTrailerVo> Functions => BaseDataMgr.instance.GetDataListByType<SysFunctionTrailerVo>();

    /// <summary>Tried again at each use, until there is a main screen and a character: the screen is loaded before the sign-in.</summary>
    void Init()
    {
        if (IsInited || MainView.Instance.gameObject is not { } root || MeVo.instance.Id == 0) return;
        IsInited = true;
        foreach (var function in Functions)
        {
            bool open = FunOpenVo.IsOpenFunId(function.id);
            if (!open && function.guide != 0 && !guides.Contains(function.guide)) guides.Add(function.guide);
            if (function.path is not { Length: > 0 } || root.Find(function.path) is not { } button) continue;
            if (!dic.TryGetValue(button, out var vo)) dic[button] = vo = new(button, []);
            if (open) vo.IsOpend = true;
            else vo.AddFunId(function.id);
        }
        DropFinished();
        ClearData();
    }

    // ---- what the panels ask

    public FunOpenVo? FindVoByTarget(SceneObject button)
    {
        Init();
        return dic.GetValueOrDefault(button);
    }

    public bool CheckIsOpen(SceneObject button) => FindVoByTarget(button)?.IsOpend ?? true;

    /// <summary>Whether a panel that lays out its buttons is to show this one. The question may start its flight.</summary>
    public bool CheckNeedAddToOpenList(SceneObject button) => CheckIsOpen(button) && !(CheckFlyState(button) && openVo!.IsNewOpend);

    /// <summary>Whether an icon is on its way to this button.</summary>
    public bool CheckFlyState(SceneObject button)
    {
        if (openVo == null && FindVoByTarget(button) is { } vo && WithIcon(vo.CheckOpenFunIdAndDelete()) is { } function)
        {
            (CurFlyFunId, openVo) = (function.id, vo);
            Fly(function, vo);
        }
        return openVo?.Target == button;
    }

    // ---- flights

    /// <summary>A quest is done or the VIP level has risen: the first function that this opens flies.</summary>
    public void CheckNeedOpen()
    {
        Init();
        foreach (var vo in dic.Values)
        {
            uint id = vo.CheckOpenFunIdAndDelete();
            if (id == 0) continue;
            if (id != Quiet && !MapMode.Instance.IsChangingScene && WithIcon(id) != null) Test(id);
            return;
        }
    }

    /// <summary>Lets the icon of a function fly, if its button is one of those that are watched.</summary>
    public void Test(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysFunctionTrailerVo>(id) is not { path.Length: > 0 } function) return;
        if (MainView.Instance.FindChild(function.path) is not { } button || FindVoByTarget(button) is not { } vo) return;
        vo.IsNewOpend = true;
        Fly(function, vo);
    }

    static SysFunctionTrailerVo? WithIcon(uint id) =>
        id != 0 && BaseDataMgr.instance.GetDataById<SysFunctionTrailerVo>(id) is { icon.Length: > 0 } function ? function : null;

    void Fly(SysFunctionTrailerVo function, FunOpenVo vo)
    {
        StopFlyTask();
        flying = function;
        task = Platform.Tasks.Start(MainView.Instance.ShowFunFlyIcon(function, vo), Main.Session);
    }

    public void StopFlyTask()
    {
        task?.Stop();
        (task, flying, IsRunning) = (null, null, false);
    }

    /// <summary>The last step of a flight.</summary>
    /// <returns>Whether a guide had been waiting for it.</returns>
    public bool OnRunEndHandler()
    {
        var waiting = guideCallBack;
        // First, or the guide would find an icon in the air and wait once more.
        (guideCallBack, IsRunning) = (null, false);
        waiting?.Invoke();
        Reset();
        return waiting != null;
    }

    /// <summary>What has opened during a flight is there without one, but with its lesson.</summary>
    void Reset()
    {
        ClearData();
        var opened = dic.Values.Select(static vo => vo.Reset()).Where(static id => id != 0).ToList();
        DropFinished();
        foreach (uint id in opened) GuideScriptManager.Instance.TriggerGuide(id, TriggerType.FunOpen);
    }

    void ClearData() => (CurFlyFunId, IsRunning, openVo, flying) = (0, false, null, null);

    void DropFinished()
    {
        for (int i = dic.Count - 1; i >= 0; i--)
            if (!dic.GetAt(i).Value.HasFunIds) dic.RemoveAt(i);
    }

    // ---- guides and quests

    /// <summary>A guide waits until the new function has been shown.</summary>
    public void AddGuideCallBack(Action action) => guideCallBack = action;
    public bool havCallBack() => guideCallBack != null;

    /// <summary>Whether a guide still waits for its function. One that has opened without a flight holds nothing up.</summary>
    public bool IsIncludeGuide(int guideId)
    {
        Init();
        if (!guides.Contains(guideId)) return false;
        if (flying?.guide == guideId || MainView.Instance.AwaitsNewButtons) return true;
        foreach (var function in Functions)
            if (function.guide == guideId && !FunOpenVo.IsOpenFunId(function.id)) return true;
        ClearGuide(guideId);
        return false;
    }

    public void ClearGuide(int id) => guides.Remove(id);

    /// <summary>A new function has its place: the quests go on, unless a guide comes first.</summary>
    public static void ResumeQuests()
    {
        if (!Instance.havCallBack()) TaskModel.Instance.AutoFindTask(false);
    }

    /// <summary>Some functions open on a certain day of the server.</summary>
    public static void OnDayChanged()
    {
        TaskModel.Instance.NotifyTaskChanged();
        ExperienceMode.Instance.OnServerDayChanged();
        CMessageModel.Instance.OnDayChanged();
        GuildMode.Instance.OnFuncWillChange();
        MallMode.Instance.UpdateLimitRepuCount();
    }

    /// <summary>The next one begins with what is open by then.</summary>
    public override void Clear()
    {
        StopFlyTask();
        ServerTime.dayChange -= OnDayChanged;
        base.Clear();
    }
}
