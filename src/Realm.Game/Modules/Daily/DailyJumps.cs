/*
 * Opens windows of the daily hub and its neighbours, with a Jump attribute tying each method to
 * the functions it serves. Some methods open their window at once, while others first test a gate,
 * a level or a running quest.
 */
namespace Realm.Game.Modules.Daily;

/// <summary>The ways into the hub of daily activities, and to its two ways of training.</summary>
public sealed class DailyJumps : Jumps
{
    const uint RobbersHoard = 103;

    static ExperienceView Window => ExperienceView.Instance;

    [Jump(Function.Activities)]
    void Hub()
    {
        // A hub that is already open stays on the page it shows.
        if (!Window.IsOpened) Window.OpenView();
    }

    [Jump(Function.DailyTasks)]
    void DailyTasks()
    {
        // A missing number, zero or a negative one fails the pattern and opens the plain hub; 18,
        // say, opens the daily tasks at activity 18.
        if (TryNumber<int>() is >= 1 and var activity)
        {
            ViewManager.CloseAllView();
            Window.OpenSubView(ExperienceView.SubViewType.DailyTask, activity);
        }
        else Window.OpenView();
    }

    [Jump(Function.TimedTasks)]
    void TimedTasks() => Window.OpenView(ExperienceViewType.RCHD, ExperienceView.SubViewType.LimitTask);

    [Jump(Function.GrowStronger)]
    void GrowStronger()
    {
        if (Gate(Id)) Window.OpenView(ExperienceViewType.STRONGER);
    }

    [Jump(Function.BloodRuin)]
    void BloodRuin() => Window.OpenView(ExperienceViewType.COPY, ExperienceView.SubViewType.BloodRuin);

    [Jump(Function.HeroExpedition)]
    void HeroExpedition()
    {
        if (Gate(Id)) Window.OpenView(ExperienceViewType.COPY, ExperienceView.SubViewType.HeroExpeditiont);
    }

    [Jump(Function.ExpDungeon)]
    void ExpDungeon() => ExpCopyView.Instance.OpenView();

    [Jump(Function.ExpQuest, Function.ExpQuestWindow)]
    void ExpQuest()
    {
        if (TaskModel.Instance.GetTaskVoByType(TaskType.Exp) != null) ExpTaskView.Instance.OpenView();
        else Tell("UIGuideConst_500");
    }

    [Jump(Function.FeaturedActivity)]
    void ShowActivity()
    {
        WaitingView.Instance.CloseView();
        // The level is tested before the other views are closed, so a refused player keeps them.
        if (!Level(Id, "UIGuideConst_3100")) return;
        ViewManager.CloseAllView();
        ActivitysShowView.Instance.OpenViewById(RobbersHoard);
    }
}
