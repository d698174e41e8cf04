/*
 * Goes through the three tabs that the two orders bring: a gift code to read, a picture to scan
 * and a reward for rating. The orders come before the window is opened.
 */
namespace Realm.Journeys.Welfare;

/// <summary>A publisher has a gift of its own, a picture to be scanned, and a present for rating the game.</summary>
public sealed class HearFromPublisher : RewardJourney
{
    const uint Chest = 1022;

    protected override void Play()
    {
        Begin(level: 12);
        Order("publisher");
        Order("rating");
        var rewards = OpenRewards("Map gift");
        See("Enter the code WELCOME", rewards);
        // Opening the tab is enough to put out its dot; nothing has to be claimed.
        Until(() => !rewards.Shows("left/grid/903tab_wx/hhhd"), "it was seen");
        Choose(rewards, "Follow us");
        // The picture may arrive after its tab is shown, so the texture itself is awaited.
        Until(() => rewards.Node("right_gzwx/Label/Texture").Get<UITexture>()!.mainTexture != null, "the picture has come");
        See("riddles on Fridays", rewards);
        Picture("the picture to be scanned");

        Choose(rewards, "Rate the game");
        long chests = Owned(Chest);
        rewards.Button("Rate it").Tap();
        See("Take the reward", rewards);
        Wait(0.6);
        rewards.Button("Take the reward").Tap();
        Expect(() => Owned(Chest), chests + 3);
        // The whole tab goes away here, not just its dot.
        Until(() => !rewards.Shows("left/grid/904tab_zy"), "there is nothing more to rate");
        Close<ActivityView>();
    }
}
