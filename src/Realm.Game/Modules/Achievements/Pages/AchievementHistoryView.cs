namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>The overview's plain twin: by subtype, without the summary, and it stays where it is. No tab leads here; scripts may.</summary>
public sealed class AchievementHistoryView : AchievementPage<AchievementHistoryView>
{
    [Child("right/grid")] UIGrid grid;

    public override UIGrid rightGrid => grid;
    protected override TreeSteps Steps => new(Type: 65, Branch: 40, Tuck: 15);
    public override List<SysAchievementTypeVo> listType => AchievementMode.Types.FindAll(type => type.type != Summary);
    protected override int BranchOf(SysAchievementVo vo) => vo.subtype;

    public override void HandleAfterOpenView()
    {
        updateType();
        if (listType is [var first, ..]) OpenType(first.type);
    }

    public override void OnDataUpdated(object sender, int code)
    {
        if (code != AchievementMode.UPDATE_ACHIEVE) return;
        ChangeRight(curType);
        SetLeftTips();
    }

    protected override void OnTypeOpened()
    {
        OpenBranch(TypeListNew.FirstOrDefault());
        SetLeftTips();
    }
}
