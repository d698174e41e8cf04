namespace Realm.Journeys.Achievements;

/// <summary>An achievement that is done by then brings the first title.</summary>
public sealed class TryTitles : AchievementJourney, IFirstUse
{
    public int Opens => Function.Titles;

    protected override void Play()
    {
        OpenAchievements().Button("Claim all").Tap();
        Opened<TitlePutOnView>().Button("Wear it").Tap();
        Until(() => Hero.GoTitle is { ActiveInTree: true } && Hero.CurTitleId > 0, "a title stands over the head");
        Close<AchievementView>();
    }
}
