namespace Realm.Game.Modules.Achievements;

/// <summary>In the order in which lists show them.</summary>
public enum AchievementState { Claimable, InProgress, Claimed }

/// <summary>
/// The achievements as the server last told them. Those of one type and subtype are the steps of a group, which has one count.
/// </summary>
public sealed partial class AchievementMode : BaseMode<AchievementMode>
{
    public const int UPDATE_ACHIEVE = 1;            // rewards were claimed
    public const int UPDATE_POINT = 2;
    public const int UPDATE_LVL = 3;
    public const int UPDATE_ACHIEVEHISTORY = 4;

    /// <summary>The points float up after the goods, not among them.</summary>
    const float GainDelay = 0.5f;

    // ---- data

    public AchieveAchieveMsg_37_1? Info { get; set; }
    public uint MyPoint { get; set; }
    public bool isViewTips { get; set; }
    /// <summary>What was completed, newest first: the id of a known achievement, and the server's time.</summary>
    public List<PKeyValue> historyList { get; private set; } = [];
    public readonly int AchieveLvlMax = BaseDataMgr.instance.GetDataListByType<SysAchievementTitleVo>().Count;

    // ---- questions

    public override bool ShowTips => isViewTips;

    public static List<SysAchievementVo> All => BaseDataMgr.instance.GetDataListByType<SysAchievementVo>();
    public static List<SysAchievementTypeVo> Types => BaseDataMgr.instance.GetDataListByType<SysAchievementTypeVo>();
    public static SysAchievementVo? Find(uint id) => BaseDataMgr.instance.GetDataById<SysAchievementVo>(id);

    /// <summary>The groups in which a reward waits.</summary>
    public IEnumerable<PAchieve> WaitingGroups => Info?.list.Where(group => group.doList.Count > 0) ?? [];

    public bool IsWaiting(int type) => WaitingGroups.Any(group => group.type == type);
    public bool IsWaiting(int type, int subtype) => Group(type, subtype) is { doList.Count: > 0 };
    public uint CountOf(SysAchievementVo vo) => Group(vo.type, vo.subtype)?.n ?? 0;

    public AchievementState StateOf(SysAchievementVo vo) => Group(vo.type, vo.subtype) switch
    {
        { } group when group.doList.Contains((uint)vo.id) => AchievementState.Claimable,
        { } group when group.doneList.Contains((uint)vo.id) => AchievementState.Claimed,
        _ => AchievementState.InProgress,
    };

    public List<uint> ClaimableIds() => [.. All.Where(vo => StateOf(vo) == AchievementState.Claimable).Select(vo => (uint)vo.id)];

    /// <summary>The points of a type, or of all. Only what was claimed is earned.</summary>
    public (int Earned, int Possible) PointsOf(int? type = null)
    {
        var counted = All.FindAll(vo => type == null || vo.type == type);
        return (counted.Where(vo => StateOf(vo) == AchievementState.Claimed).Sum(vo => vo.reward), counted.Sum(vo => vo.reward));
    }

    PAchieve? Group(int type, int subtype) => Info?.list.Find(group => group.type == type && group.subtype == subtype);

    // ---- changes

    // Neither the list nor progress raises an event: rows do not move under the pointer while the hero fights on.
    public void UpdateInfo(AchieveAchieveMsg_37_1 msg)
    {
        Info = msg;
        CheckViewTips();
    }

    public void UpdateAchieve(AchieveUpdateMsg_37_3 msg)
    {
        if (Group(msg.type, msg.subtype) is not { } group) return;
        (group.n, group.doList) = (msg.n, msg.doList);
        CheckViewTips();
    }

    public void OnGetReward(uint id) => OnGetRewardAll([id]);

    public void OnGetRewardAll(List<uint> list)
    {
        var claimed = list.Select(Find).OfType<SysAchievementVo>().ToList();
        claimed.ForEach(MarkClaimed);
        CheckViewTips();
        if (claimed.Count > 0) Platform.Timers.After(GainDelay, () => ShowGain(claimed.Sum(vo => vo.reward)), Main.Session);
        DataUpdate(UPDATE_ACHIEVE);
    }

    void MarkClaimed(SysAchievementVo vo)
    {
        if (Group(vo.type, vo.subtype) is not { } group) return;
        group.doList.Remove((uint)vo.id);
        if (!group.doneList.Contains((uint)vo.id)) group.doneList.Add((uint)vo.id);
    }

    static void ShowGain(int points) => MainView.Instance.ShowItem(GoodsConst.ACHIEVE_POINT, (ulong)points, isAdd: true, 0, 0);

    public void UpdatePoint() => DataUpdate(UPDATE_POINT);

    public void UpdatePoint(uint point)
    {
        MyPoint = point;
        DataUpdate(UPDATE_POINT);
    }

    public void UpdateLvl(uint lvl)
    {
        MeVo.instance.AchieveLvl = (byte)lvl;
        MeVo.instance.UpdateTitleInfo();
        DataUpdate(UPDATE_LVL);
    }

    public void UpdateAchieveHistory(AchieveHistoryMsg_37_13 msg)
    {
        historyList = [.. msg.historyList.Where(entry => Find(entry.key) != null).OrderByDescending(entry => entry.val)];
        DataUpdate(UPDATE_ACHIEVEHISTORY);
    }

    public void CheckViewTips() => isViewTips = OpenLevelLimitManager.CheckOpenState(Function.Achievements) && WaitingGroups.Any();
}
