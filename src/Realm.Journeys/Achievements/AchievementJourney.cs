namespace Realm.Journeys.Achievements;

/// <summary>Steps that the journeys of achievements and titles share.</summary>
public abstract class AchievementJourney : Journey
{
    /// <summary>The message that came last, while it is on the screen.</summary>
    protected static UIHand? Message =>
        ViewManager.OpenViews.OfType<AchievementMessageView>().LastOrDefault()?.gameObject is { } node ? new(node) : null;

    /// <summary>Its button is among those that take the place of the skills.</summary>
    protected UIHand OpenAchievements()
    {
        Until(() => Message == null, "the messages have gone");
        return OpenDoor<AchievementView>("btn_achieve");
    }
}
