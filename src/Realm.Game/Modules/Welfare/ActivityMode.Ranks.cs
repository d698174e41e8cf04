namespace Realm.Game.Modules.Welfare;

// The races of a new server: which of them run, how far the hero is, and what waits to be claimed.
public sealed partial class ActivityMode
{
    const int Running = 1, NotOpen = 0;

    public List<PRankActivity>? RankOpenList { get; set; }
    /// <summary>The next answer opens the window: set before the races are asked for.</summary>
    public bool IsOpenActivity;
    public bool ShowRankActiviyTip { get; set; }

    bool _HaveOpenRankActivity;

    /// <summary>Set when the server says which events run.</summary>
    public bool HaveOpenRankActivity
    {
        get => _HaveOpenRankActivity;
        set
        {
            _HaveOpenRankActivity = value;
            if (value) ActivityControl.Instance.RequestRankOpenActivityInfo();
            else DataUpdate(HIDE_COMPETE_ACTIVITY);
        }
    }

    // ---- questions

    public bool CheckRankOpenState() => RankOpenList?.Exists(static race => race.state == Running) == true;
    public bool CheckRankOpenHHHD() => RankOpenList?.Exists(HasClaimableGoal) == true;
    public bool CheckRankHHHDByType(uint type) => RankOpenList?.Find(race => race.id == type) is { } race && HasClaimableGoal(race);

    static bool HasClaimableGoal(PRankActivity race) =>
        race.state == Running && race.goalReward.Exists(static goal => goal.val == (uint)StatusReward.Get);

    public SysListActivityVo? GetActivityVoByType(uint type) => RankOpenList?.Find(race => race.rankType == type) is { id: var id }
        ? BaseDataMgr.instance.GetDataListByType<SysListActivityVo>().Find(row => row.type == id) : null;

    /// <summary>All races by their day, also those that are still to come or over; each is told by the first row of its type.</summary>
    public List<CompeteRankVo> GetCompeteRank()
    {
        var races = new List<SysListActivityVo>();
        int last = 0;
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysListActivityVo>())
        {
            if (row.type == last) continue;
            last = row.type;
            races.Add(row);
        }

        var list = new List<CompeteRankVo>();
        foreach (var race in RankOpenList ?? [])
        {
            if (races.Find(row => row.type == race.id) is not { } row) continue;
            races.Remove(row);
            list.Add(new()
            {
                name = row.tab, vo = row, endTime = race.endTime, myRank = race.myRank, desc = row.desc, rankType = race.id, info = race,
                tex_flag = $"xf_{row.type}", panelId = row.guide, rankRole = race.role,
            });
        }
        list.AddRange(races.Select((row, place) => new CompeteRankVo { name = row.tab, vo = row, info = new() { state = NotOpen }, isNext = place == 0 }));
        return [.. list.OrderBy(static race => race.vo.day)];
    }

    // ---- changes

    public void UpdateRankOpenInfo(List<PRankActivity> list)
    {
        RankOpenList = list;
        if (IsOpenActivity)
        {
            IsOpenActivity = false;
            CompeteActivityView.Instance.OpenView();
            return;
        }
        if (!CheckRankOpenState())
        {
            DataUpdate(HIDE_COMPETE_ACTIVITY);
            return;
        }
        DataUpdate(SHOW_COMPETE_ACTIVITY);
        ShowRankActiviyTip = CheckRankOpenHHHD();
    }

    // The server names a race by the type of its ranking here, and by its id when a goal was claimed.
    public void UpdateGoalRewardState(uint type, List<PKeyValue> goalState)
    {
        if (RankOpenList?.Find(race => race.rankType == type) is not { } race) return;
        race.goalReward = goalState;
        TellGoals();
    }

    public void UpdateGoalRewardGetState(uint type, uint goalId)
    {
        if (RankOpenList?.Find(race => race.id == type)?.goalReward.Find(goal => goal.key == goalId) is not { } goal) return;
        goal.val = (uint)StatusReward.hadGet;
        TellGoals();
    }

    void TellGoals()
    {
        DataUpdate(GOAL_REWARD_STATE);
        ShowRankActiviyTip = CheckRankOpenHHHD();
    }
}
