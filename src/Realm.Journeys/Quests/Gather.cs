/*
 * Plays two gathering quests through Collect, with a talk and the way back to the meadow between
 * them.
 */
namespace Realm.Journeys.Quests;

/// <summary>The hero picks flowers and catches Glowbugs by itself, and the row counts both.</summary>
public sealed class Gather : QuestJourney
{
    protected override void Play()
    {
        Begin(level: 12, map: Maps.Sunmeadow);
        Collect(100106, "Sunpetal");
        Reaches(100107);
        Talk("Nerissa the Wise");
        Until(() => MapParser.Instance.MapId == Maps.Sunmeadow, "the hero flies back to the meadow", LongWay);
        Arrive(Maps.Sunmeadow);
        Collect(100110, "Glowbug");
        Reaches(100111);
    }

    void Collect(uint quest, string what)
    {
        Order($"quest {quest}");
        ClickQuest();
        // Waits for a count of exactly one. The other two are left to the wait in Talk, which
        // gives the hero up to LongWay again to finish and reach the scout.
        Until(() => Tracker.Says($"{what} (1/3)"), () => $"a {what} is gathered; the hero is at {Hero.Position}", LongWay);
        Picture($"the first {what}");
        Talk("Scout Linnea");
    }
}
