/*
 * Claims what waits in the achievements window, and is done once MyPoint has risen above the value
 * read before the tap.
 */
namespace Realm.Journeys.Achievements;

/// <summary>The level that opens the achievements is one.</summary>
public sealed class TryAchievements : AchievementJourney, IFirstUse
{
    public int Opens => Function.Achievements;

    protected override void Play()
    {
        var window = OpenAchievements();
        uint points = AchievementMode.Instance.MyPoint;
        window.Button("Claim all").Tap();
        Until(() => AchievementMode.Instance.MyPoint > points, "a reward is claimed");
        Close<AchievementView>();
    }
}
