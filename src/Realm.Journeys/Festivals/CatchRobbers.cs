using Realm.Journeys.Quests;

namespace Realm.Journeys.Festivals;

/// <summary>After the story a hero follows the robbers of the festival: five in a day, with a wait after each, until the band is caught.</summary>
public sealed class CatchRobbers : Newcomer
{
    const TaskType Robber = TaskType.ZhiXian7;
    const uint Leaf = 100010;
    const int Band = 5;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    protected override void Play()
    {
        BeginFree(level: 24, map: Maps.Town);
        Order("event festival");
        // What comes after the story comes first, and the next of its kind waits while robbers are about.
        Follow(Robber);
        Until(() => Quests.GetTaskVoByType(Robber) != null, "another quest of the type is there");
        uint waiting = Quests.GetTaskVoByType(Robber)!.TaskId;
        for (int caught = 0; caught < Band; caught++)
        {
            Rest();
            var window = Open<NewYearActivityView>("btn_newYear");
            window.Button("Robber Hunt").Tap();
            Until(() => window.Says($"{caught}/{Band}"), $"{caught} are caught");
            if (caught > 0)
            {
                window.Button("Follow the trail").Tap();
                Toast("The trail is cold");
                if (caught == 1) Picture("the trail is cold");
                Order("away 2");
                Reconnected();
                window = Open<NewYearActivityView>("btn_newYear");
                window.Button("Robber Hunt").Tap();
                See("The trail is fresh", window);
            }
            window.Button("Follow the trail").Tap();
            Closed<NewYearActivityView>();
            Until(() => Mode.HeldRobber != null, "the hero is on the trail");
            Follow(Robber);
            Expect(() => (int)Mode.nowCount, caught + 1);
        }
        Expect(() => Quests.GetTaskVoByType(Robber)?.TaskId, waiting);
        Require(Owned(Leaf) == 4, "the robbers had leaves");
        Rest();
        var last = Open<NewYearActivityView>("btn_newYear");
        last.Button("Robber Hunt").Tap();
        See("All five are caught", last);
        Wait(1);
        Picture("the band is caught");
    }
}
