namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>
/// What the overview and the history page share: a tree of types, with the branches of the open one below it, and beside it the
/// achievements of the chosen branch. They differ in what a branch is, and in where they open.
/// </summary>
public abstract partial class AchievementPage<T> : BaseView<T> where T : class, new()
{
    /// <summary>The first type of the table has no achievements: it stands for the summary.</summary>
    protected const int Summary = 0;
    protected const int WholeType = 0;

    public override bool IsLazyUI => true;

    [Child("waiting")]   UILabel waitingCount;
    [Child("btnAllGet")] Button btnAllGet;

    public int curType;
    /// <summary>The chosen branch.</summary>
    public new int curSubType;

    public abstract UIGrid rightGrid { get; }
    /// <summary>The row that the others are copies of.</summary>
    public SceneObject itemMode => rightGrid.Owner.Children[0];

    /// <summary>The number of the branch that an achievement hangs on.</summary>
    protected abstract int BranchOf(SysAchievementVo vo);

    public override void Init()
    {
        InitTree();
        itemMode.Active = false;
        btnAllGet.onClick = OnClickClaimAll;
    }

    public override void RegisterUpdateHandler() => Listen(AchievementMode.Instance, OnDataUpdated);

    public override void ForgetRows() => rightGrid.ForgetRows();

    public abstract void OnDataUpdated(object sender, int code);

    public void ChangeRight(int type)
    {
        curType = type;
        var shown = AchievementMode.All.FindAll(vo => vo.type == type && (curSubType == WholeType || BranchOf(vo) == curSubType));
        shown.StableSort(ComparisonAchievement);
        rightGrid.Owner.GetAbove<UIScrollView>()?.ResetPosition();
        rightGrid.Fill<AchievementItem, AchievementOffer>(shown.ConvertAll(vo => new AchievementOffer(vo, GetReward)));

        int claimable = AchievementMode.Instance.ClaimableIds().Count;
        waitingCount.text = claimable > 0 ? Word("AchievementOverview.Waiting", claimable) : Word("AchievementOverview.NothingWaits");
        btnAllGet.isEnabled = claimable > 0;
    }

    /// <summary>Draws one row of the list anew.</summary>
    public void InitSysAchievementVo(SceneObject obj, SysAchievementVo vo) => obj.Entry<AchievementItem, AchievementOffer>()?.Show(vo);

    public int ComparisonAchievement(SysAchievementVo x, SysAchievementVo y) =>
        (AchievementMode.Instance.StateOf(x), x.id).CompareTo((AchievementMode.Instance.StateOf(y), y.id));

    public void GetReward(uint id) => AchievementControl.Instance.GetReward(id);

    void OnClickClaimAll(SceneObject go) => GetRewardAll();

    /// <summary>Of every type, not only of the one that is shown.</summary>
    public void GetRewardAll()
    {
        if (AchievementMode.Instance.ClaimableIds() is { Count: > 0 } ids) AchievementControl.Instance.GetRewardAll(ids);
    }
}
