namespace Realm.Game.Modules.Welfare.Shortcut;

/// <summary>The timed activities that run now or begin soon, for the button of the main screen and the list behind it.</summary>
public sealed class LimitActFastModel : BaseMode<LimitActFastModel>
{
    public const int UPDATE = 255, Update_key = 170, Update_click = 187, Update_predition = 204;

    const float FirstLook = 1, LookEvery = 5;
    const int AnnouncedBefore = 300, AnnouncedEvery = 60;
    const uint WorldServerActivity = 640;

    /// <summary>An activity that is announced before it begins.</summary>
    /// <param name="remain">The seconds until then, when it was noted.</param>
    public sealed record PreditionAct(SysCrontabActivity cfg, int remain)
    {
        public double? lastTime;
    }

    readonly List<SysCrontabActivity> openingActList = [];
    readonly List<PreditionAct> preditionActList = [];
    /// <summary>The running activity that was last announced as new.</summary>
    uint lastKey;
    int timerHandler;

    /// <summary>The player has looked at the list since the last announcement.</summary>
    public bool clicked;
    /// <summary>The button has something to say.</summary>
    public bool showTalk;

    static ExperienceMode Hub => ExperienceMode.Instance;

    // ---- questions

    /// <summary>What runs stands first, the latest before the others; then what comes next.</summary>
    public List<SysCrontabActivity> OpeningActList => openingActList;
    public bool Has() => openingActList.Count > 0;
    public SysCrontabActivity? GetFrist() => openingActList.FirstOrDefault();

    // ---- looking

    public void Init()
    {
        Platform.Timers.Cancel(timerHandler);
        timerHandler = Main.Session.Repeat(FirstLook, LookEvery, 0, Check);
    }

    public void UpdateMsg_53_8()
    {
        Check();
        DataUpdate(UPDATE);
    }

    public void Check()
    {
        if (!OpenLevelLimitManager.CheckOpenState(Function.ActivityShortcut)) return;
        int before = openingActList.Count;
        openingActList.Clear();
        foreach (var activity in Hub.GetActLimitList())
            if (activity.level <= MeVo.instance.Level) Look(activity);
        openingActList.StableSort(Compare);
        if (openingActList.Count != before) DataUpdate(UPDATE);
        if (!AnnounceNew()) BootPreditionActCheck();
    }

    void Look(SysCrontabActivity activity)
    {
        int state = ExperienceMode.GetActivityState(activity.key);
        if (state is ExperienceMode.Running or ExperienceMode.Announced) openingActList.Add(activity);
        if (activity.id == WorldServerActivity) WorldServerModel.Instance.SetAct640HHHD(state == ExperienceMode.Running);

        long left = Hub.GetLimitActBeginTime(activity.key) - (long)ServerTime.Instance.Timestamp;
        if (state is not (ExperienceMode.Announced or ExperienceMode.SignedUp) || !activity.is_advance || left > AnnouncedBefore)
            preditionActList.RemoveAll(known => known.cfg.key == activity.key);
        else if (!preditionActList.Exists(known => known.cfg.key == activity.key)) preditionActList.Add(new(activity, (int)left));
    }

    static int Compare(SysCrontabActivity x, SysCrontabActivity y)
    {
        bool xRuns = IsRunning(x), yRuns = IsRunning(y);
        if (xRuns != yRuns) return xRuns ? -1 : 1;
        int earlier = Hub.GetLimitActBeginTime(x.key).CompareTo(Hub.GetLimitActBeginTime(y.key));
        return xRuns ? -earlier : earlier;
    }

    public static bool IsRunning(SysCrontabActivity activity) => ExperienceMode.GetActivityState(activity.key) == ExperienceMode.Running;

    // ---- announcing

    /// <summary>Tells once of each activity that has come to head the list.</summary>
    bool AnnounceNew()
    {
        if (GetFrist() is not { } first)
        {
            clicked = showTalk = false;
            return false;
        }
        if (!IsRunning(first))
        {
            (clicked, showTalk, lastKey) = (false, false, 0);
            return false;
        }
        if (first.key == lastKey) return false;
        (clicked, showTalk, lastKey) = (false, !ActivitysShowView.Instance.IsOpened, first.key);
        DataUpdate(Update_key);
        return true;
    }

    /// <summary>Tells of the next activity that begins soon. Each is repeated once a minute.</summary>
    public void BootPreditionActCheck()
    {
        preditionActList.StableSort(static (x, y) => x.remain.CompareTo(y.remain));
        if (preditionActList.Find(static soon => soon.lastTime is not { } last || Platform.Clocks.Real - last >= AnnouncedEvery) is not { } next) return;
        next.lastTime = Platform.Clocks.Real;
        DataUpdateWithParam(Update_predition, next.cfg);
        showTalk = true;
    }

    public void SetClickedTrue()
    {
        (clicked, showTalk) = (true, false);
        DataUpdate(Update_click);
    }

    /// <summary>The screen tells of the activity in another way: nobody needs to hear it twice.</summary>
    public void TakeAnnounced()
    {
        showTalk = false;
        DataUpdate(Update_click);
    }

    /// <summary>A row of the list has seen its activity begin or end.</summary>
    public void TriggerUpdate() => DataUpdate(UPDATE);
}
