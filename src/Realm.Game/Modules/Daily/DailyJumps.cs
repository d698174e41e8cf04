namespace Realm.Game.Modules.Daily;

/// <summary>The ways into the hub of daily activities.</summary>
public sealed class DailyJumps : Jumps
{
    [Jump(Function.Activities), Unbuilt]
    void Hub() => NotYet();

    [Jump(Function.DailyTasks), Unbuilt]
    void DailyTasks() => NotYet();

    [Jump(Function.TimedTasks), Unbuilt]
    void TimedTasks() => NotYet();

    [Jump(Function.GrowStronger), Unbuilt]
    void GrowStronger()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.BloodRuin), Unbuilt]
    void BloodRuin() => NotYet();

    [Jump(Function.HeroExpedition), Unbuilt]
    void HeroExpedition()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.ExpQuest, Function.ExpQuestWindow), Unbuilt]
    void ExpQuest() => NotYet();

    [Jump(Function.FeaturedActivity), Unbuilt]
    void ShowActivity()
    {
        if (Level(Id, "UIGuideConst_3100")) NotYet();
        else WaitingView.Instance.CloseView();
    }
}
