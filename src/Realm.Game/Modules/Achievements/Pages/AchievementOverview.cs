namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>The main page: achievements by type and mid type, or the summary. It goes by itself to where a reward waits.</summary>
public sealed partial class AchievementOverview : AchievementPage<AchievementOverview>
{
    [Child("rightView1")]                 SceneObject rightView1;
    [Child("rightView1/ScrollView/grid")] UIGrid grid;
    [Child("rightView2")]                 SceneObject rightView2;

    /// <summary>Where to open next; 0 leaves it to the page.</summary>
    public int DefaultType;
    public uint DefaultMidType;

    public override UIGrid rightGrid => grid;
    protected override TreeSteps Steps => new(Type: 107.5f, Branch: 54, Tuck: 25);
    public override List<SysAchievementTypeVo> listType => AchievementMode.Types;
    protected override int BranchOf(SysAchievementVo vo) => (int)vo.midtype;

    public void SetData(SysAchievementVo achieve) => (DefaultType, DefaultMidType) = (achieve.type, achieve.midtype);
    public void ClearTypeData() => (DefaultType, DefaultMidType) = (0, 0);

    public override void Init()
    {
        base.Init();
        InitRecentAchievementsSV();
    }

    public override void HandleAfterOpenView()
    {
        AchievementControl.Instance.GetAchieveHistory();
        if (DefaultType != 0) curType = DefaultType;
        else AutoSelectMidType(Summary, Change: true);
        updateType();
        OpenType(curType);
    }

    public override void OnDataUpdated(object sender, int code)
    {
        if (code == AchievementMode.UPDATE_ACHIEVE) ChangeSelectTog();
        else if (code == AchievementMode.UPDATE_ACHIEVEHISTORY) UpdateRecentAchievements();
    }

    protected override void OnTypeOpened()
    {
        // The first waiting reward of the type wins, even over the message that was tapped.
        if (curType == Summary) GetAllInfo();
        else AutoSelectMidType(curType, Change: false);
        rightView1.Active = curType != Summary;
        rightView2.Active = curType == Summary;
        SetLeftTips();
        ChangeMidType();
    }

    /// <summary>Aims at the first waiting reward of a type; from the summary, of any type.</summary>
    /// <param name="Change">The list follows at once.</param>
    public void AutoSelectMidType(int type, bool Change)
    {
        var group = AchievementMode.Instance.WaitingGroups.FirstOrDefault(group => type == Summary || group.type == type);
        curType = type;
        if (group == null || AchievementMode.Find(group.doList[0]) is not { } vo) return;
        (curType, DefaultMidType) = (vo.type, vo.midtype);
        if (Change) ChangeRight(curType);
    }

    public void ChangeMidType()
    {
        OpenBranch((int)DefaultMidType);
        ClearTypeData();
    }

    /// <summary>After a claim: on to the next reward, in this type while it has one.</summary>
    public void ChangeSelectTog()
    {
        if (AchievementMode.Instance.IsWaiting(curType)) ChangeRight(curType);
        else OpenType(AchievementMode.Instance.WaitingGroups.FirstOrDefault()?.type ?? curType);
        SetLeftTips();
    }

    public override void SetLeftTips()
    {
        base.SetLeftTips();
        int waiting = TypeListNew.FirstOrDefault(IsWaiting, curSubType);
        if (DefaultMidType == 0 && waiting != curSubType) OpenBranch(waiting);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        ClearData();
    }

    public override void ForgetRows()
    {
        base.ForgetRows();
        RecentAchievementsGrid.ForgetRows();
    }

    public void ClearData()
    {
        ClearTypeData();
        ClearSummary();
    }
}
