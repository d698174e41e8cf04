namespace Realm.Journeys.Quests;

/// <summary>Foxes live around the footprints of Frostpine Pass. They let the hero measure, who has no hand free.</summary>
public sealed class MeasureFootprints : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100143, level: 34, 10005);
        ulong least = Me.CurHp;
        ClickQuest();
        Until(() =>
        {
            least = Math.Min(least, Me.CurHp);
            return Quests.CurrentMainTaskVo!.CanCommit;
        }, "four footprints are measured", LongWay);
        Picture("the last footprint");
        Require(least > Me.Hp / 2, $"the foxes have left {least} HP");
    }
}
