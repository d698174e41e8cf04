namespace Realm.Journeys.Quests;

/// <summary>The story asks for a higher level; the panel leads to the experience quest, whose rounds follow each other.</summary>
public sealed class LevelGap : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100120, level: 14, Maps.Emberwood);
        See("Reach Level 15", Tracker);
        Picture("the story waits for a level");
        ClickQuest();
        var ways = Opened<NeedLevelUpPanel>();
        See("This quest needs level 15", ways);
        Picture("the ways to experience");
        ways.Row("Experience Quest").Button("Go").Tap();
        Closed<NeedLevelUpPanel>();
        Until(() => addExpView.Instance.IsOpened, "a round is done", LongWay);
        Wait(0.5);
        Picture("a round pays");
        Until(() => Quests.GetTaskVoByType(TaskType.Exp) is { Num: > 0, taskCountInfo.accept: 2 }, "the next round follows", LongWay);

        Order("exp 7000");
        See("Strong Enough", Tracker);
    }
}
