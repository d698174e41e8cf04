/*
 * Opens one window for any kind of activity: each type ends in the same parameterless OpenView.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class ActivityView : BaseView<ActivityView>
{
    public enum ActivityType { LOGIN, LEVEL, ONLINE, TEST_PAYBACK, GongGao, ZhanLi, LoginLimitTime, FbInvite, Award, Gift, GrowthFund, EightDay }

    public void OpenView(ActivityType type) => OpenView();
}
