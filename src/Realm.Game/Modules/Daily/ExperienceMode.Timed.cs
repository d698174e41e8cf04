namespace Realm.Game.Modules.Daily;

// The activities that run at set times.
public sealed partial class ExperienceMode
{
    /// <summary>States: before the start the player has not signed up, or has.</summary>
    public const int Running = 1, Announced = 2, SignedUp = 3, Over = 4;
    /// <summary>The state of a sign-up with which nothing points to the activity any more.</summary>
    public const byte TookPart = 2;

    /// <summary>One may enter so many seconds before the start.</summary>
    const int Early = 5;
    /// <summary>So many seconds does the news of an activity wait for a quiet moment.</summary>
    const int LongestWait = 300;
    const uint GuildPartyHours = 1058;
    const int WeaponBoss = 1, FashionBoss = 2, SecondsOfDay = 86400, RandomBossZone = 8 * 3600;

    public List<PActivityStatus> activityList = [];
    /// <summary>Timed activities that have begun, and whether they have been announced.</summary>
    public Dictionary<uint, bool> ShowList = [];
    /// <summary>The announcement that waits for the next field map; 0 is none.</summary>
    public uint ChangeMapShowActivitId;
    /// <summary>The row that the player last asked to sign up for.</summary>
    public uint SignUpActivityId;
    /// <summary>The key of an activity that runs, and the earliest end of all that do.</summary>
    public uint CurActivityId, CurEndTime;
    /// <summary>How far the news of the running activity have come, and the maps that have had them all.</summary>
    public int CurActivityTipsShowedIndex;
    public List<uint> CurActivityTipsShowedMapId = [];
    public string NextOpenTime_Weapon_BOSS = "", NextOpenTime_Fashion_BOSS = "", NextOpenTime_Random_BOSS = "";

    List<SysCrontabActivity>? openedCrontabList;
    bool _limitActHasOpening, _limitActCanHHHD;

    public bool limitActHasOpening { get => _limitActHasOpening; set => SetDot(ref _limitActHasOpening, value); }
    public bool LimitActCanHHHD { get => _limitActCanHHHD; set => SetDot(ref _limitActCanHHHD, value); }

    static long Now => ServerTime.Instance.Timestamp;
    static List<SysCrontabActivity> TimedRows => BaseDataMgr.instance.GetDataListByType<SysCrontabActivity>();

    // ---- questions

    public PActivityStatus? GetActivityStatus(uint id)
    {
        foreach (var status in activityList)
            if (status.id == id) return status;
        return null;
    }

    public static int GetActivityState(uint key) => Instance.GetActivityStatus(key) switch
    {
        null or { startTime: not 0, endTime: 0 } => Over,
        { signUp: <= TookPart } status when status.startTime == 0 || Now < status.startTime => status.signUp == 0 ? Announced : SignedUp,
        var status => Runs(status) ? Running : Over,
    };

    /// <summary>The run that is going on, by key or by function.</summary>
    public static PActivityStatus? GetActStatus(int id, bool isKey) =>
        Instance.activityList.Find(status => (isKey ? status.id : status.actId) == id && Runs(status));

    public uint GetLimitActBeginTime(uint id) => GetActivityStatus(id)?.startTime ?? 0;
    public bool LimitActIsOpening(int actId) => GetActStatus(actId, isKey: false) != null;

    /// <summary>Whether one may enter now.</summary>
    public static bool CheckTimeBykey(uint id) => id == ActivityId.GuildParty ? IsPartyTime()
        : Instance.activityList.Exists(status => status.id == id && status.startTime <= Now + Early && Now < status.endTime);

    public bool CheckTips(PActivityStatus p) => p.signUp != TookPart && CheckTimeBykey(p.id);
    public static bool CheckIsOpen(SysCrontabActivity vo) =>
        Level >= OpenLevelLimitManager.GetOpenLevel((int)vo.key) && CheckTimeBykey(vo.key);

    public int GetActivityRemainTimeInt(int key) => SecondsLeft(GetActStatus(key, isKey: true));
    public string GetActivityRemainTime(int key, bool isKey) => TimeUtil.GetTimeMmss(SecondsLeft(GetActStatus(key, isKey)));
    public string GetActivityName(int actId) => TimedRows.Find(row => row.id == actId)?.name ?? "";

    public bool CheckIsShow(int key) =>
        (openedCrontabList ??= TimedRows.FindAll(row => row.not_show != 1)).Exists(row => row.key == key)
            && GetActivityStatus((uint)key) != null;

    public List<SysCrontabActivity> GetActLimitList() => RemoveCloseItem(TimedRows.FindAll(row => GameConfig.isFuncOpen((int)row.id)));
    public List<SysCrontabActivity> RemoveCloseItem(List<SysCrontabActivity> datas) => datas.FindAll(row => CheckIsShow((int)row.key));

    public static bool HasLevelFor(SysCrontabActivity row) => Level >= OpenLevelLimitManager.GetOpenLevel((int)row.id);

    /// <summary>The power transfer is of no use to who has no transfers left.</summary>
    public static bool IsSpent(SysCrontabActivity row) => row.key == ActivityId.PowerTransfer && TransPowerMode.Instance.remainTimes == 0;

    static bool Runs(PActivityStatus status) => status.startTime <= Now && Now < status.endTime;
    static int SecondsLeft(PActivityStatus? run) => run == null ? 0 : (int)(run.endTime - Now);

    /// <summary>The guild's party keeps the hours of a client setting: weekdays from Sunday as 0, start, end.</summary>
    static bool IsPartyTime()
    {
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(GuildPartyHours)?.num is not [var days, [_, _, ..] start, [_, _, ..] end, ..])
            return false;
        var now = TimeUtil.GetServerDateTime();
        return days.Contains((uint)now.DayOfWeek) && At(start) <= now && now <= At(end);

        DateTime At(uint[] time) => now.Date.AddHours(time[0]).AddMinutes(time[1]);
    }

    // ---- changes

    public void UpdateState(List<PActivityStatus> list)
    {
        activityList = list;
        UpdateLimitActHHHd();
        UpdateactivityShow();
        UpdateCheckLimitActOpeningState();
        GuildSecretAreaNewMode.Instance.UpdateActivityState(list);
        DataUpdate(UPDATE_LIMITACT);
    }

    public void UpdateActivityState(LivenessSignUpActivityMsg_53_9 msg) => activitySignUpView.Instance.OpenView(msg);

    public void UpdateLimitActHHHd() => LimitActCanHHHD = GetActLimitList().Exists(row => HasLevelFor(row) && !IsSpent(row)
        && GetActivityStatus(row.key) is not { signUp: TookPart } && GetActivityState(row.key) <= Announced
        && string.IsNullOrEmpty(row.rules_awr));

    // ---- what runs now

    /// <summary>Answers the earliest end of what runs; 0 when nothing does.</summary>
    public uint CheckLimitActOpeningState()
    {
        CurEndTime = 0;
        // What is open all day is no news.
        foreach (var row in GetActLimitList().Where(static row => HasLevelFor(row) && row.last_time < SecondsOfDay))
            foreach (var run in activityList.Where(status => status.id == row.key && Runs(status)))
                (CurActivityId, CurEndTime) = (run.id, CurEndTime == 0 ? run.endTime : Math.Min(CurEndTime, run.endTime));
        return CurEndTime;
    }

    public void UpdateCheckLimitActOpeningState()
    {
        bool before = limitActHasOpening;
        limitActHasOpening = CheckLimitActOpeningState() != 0;
        if (!limitActHasOpening && Withdraw(CurActivityId))
        {
            (CurActivityId, CurActivityTipsShowedIndex) = (0, 0);
            CurActivityTipsShowedMapId.Clear();
        }
        if (limitActHasOpening != before) DataUpdate(UPDATE_LIMITACT);
    }

    public void UpdateCheckLimitActOpeningEnd()
    {
        if (limitActHasOpening && CurEndTime < Now) UpdateCheckLimitActOpeningState();
    }

    // ---- announcements

    public void UpdateactivityShow()
    {
        foreach (var status in activityList.Where(status => OpenLevelLimitManager.CheckOpenState((int)status.actId)))
        {
            if (!CheckTips(status)) Withdraw(status.id);
            else if (ShowList.TryAdd(status.id, false)) Announce(status.id);
        }
    }

    public void ChangeShowListState(uint id)
    {
        if (ShowList.ContainsKey(id)) ShowList[id] = true;
        // The next map has no news of it.
        if (ChangeMapShowActivitId == id) ChangeMapShowActivitId = 0;
    }

    void Announce(uint key)
    {
        var map = MapParser.Instance;
        bool atOnce = (map.Is4_1 || map.isHangUpOnline) && !map.IsChange && !ActivitysShowView.Instance.IsOpened;
        ChangeMapShowActivitId = atOnce ? 0 : key;
        if (atOnce) Unasked.InTurn(Kind.Card, () => ShowIfDue(key), LongestWait);
    }

    void ShowIfDue(uint key)
    {
        // It may be over, or have had its turn after another one.
        if (ShowList.TryGetValue(key, out bool shown) && !shown) ActivitysShowView.Instance.OpenViewById(key);
    }

    bool Withdraw(uint key)
    {
        if (!ShowList.Remove(key)) return false;
        // Or it would be announced on the next map, when it is long over.
        if (ChangeMapShowActivitId == key) ChangeMapShowActivitId = 0;
        if (ActivitysShowView.Instance is { IsOpened: true } notice && notice.ActivitysId == key) notice.CheckCanShow();
        if (key == ActivityId.GuildBoss) GuildBossControl.Instance.send_161_1();
        return true;
    }

    // ---- when bosses come next

    public void SummonBossNextTime(List<PSummonNextTime> list)
    {
        foreach (var next in list)
        {
            if (next.bossType == WeaponBoss) NextOpenTime_Weapon_BOSS = Word("ExperienceMode_300", next.hour, next.min.ToString("00"));
            else if (next.bossType == FashionBoss) NextOpenTime_Fashion_BOSS =
                Word("ExperienceMode_400", next.hour, next.min.ToString("00"));
        }
    }

    public void BossRandomNextTime(List<PRandomBoss> list)
    {
        var now = TimeSpan.FromSeconds((Now + RandomBossZone) % SecondsOfDay);
        if (list.Find(boss => now < new TimeSpan(boss.bornHour, boss.bornMin, 0)) is { } today)
            NextOpenTime_Random_BOSS = Word("ExperienceMode_500", today.bornHour, today.bornMin.ToString("00"));
        else if (list is [var first, ..]) NextOpenTime_Random_BOSS =
            Word("ExperienceMode_600", first.bornHour, first.bornMin.ToString("00"));
    }
}
