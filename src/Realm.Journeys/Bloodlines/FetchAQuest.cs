using Realm.Journeys.Daily;

namespace Realm.Journeys.Bloodlines;

/// <summary>In the open country a match brings a team together for old blood. The leader says once that it wants a quest, and they are on their way.</summary>
public sealed class FetchAQuest : HubJourney
{
    protected override void Play()
    {
        Begin(level: 50, map: Maps.Emberwood);
        Entry(OpenHub(), Function.BloodTasks).Tap("btn");
        Opened<BloodTaskView>().Tap("btns/btn_match");
        var question = Asked("Fetch a team quest now?");
        Picture("the team is complete");
        question.Ok();
        Toast("Your team has a quest");
        Until(() => MapParser.Instance.IsBloonTask && !MapMode.Instance.IsChangingScene, "the team is there", seconds: 180);
    }
}
