/*
 * Follows two new characters through the opening and the scene at the gate. Tilda watches
 * everything, tries the keys against it, and must not see it again after a new sign-in. Runa skips
 * the opening, signs out in the middle of the scene and must come back to its later part, not to
 * the opening.
 */
namespace Realm.Journeys.Story;

/// <summary>A new character sees the opening and the scene before the gate, once.</summary>
public sealed class Arrival : Journey
{
    const uint Road = 99999;
    const string Skip = "play/bottom/skip";

    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        SignIn("Tilda");
        var window = Opened<StoryView>();
        Require(!window.Shows(Skip), "the opening can be skipped at once");
        // Each shot takes 5.5 seconds, with its picture after 3, so the four fill 22 seconds.
        foreach (string shot in (string[])["the lamp", "the town", "the old watch", "the road"])
        {
            Wait(3);
            Picture($"the opening: {shot}");
            Wait(2.5f);
        }

        StoryBegins("first_create");
        Require(MapParser.Instance.MapId == Road, "the story does not play on the road");
        Watch("end of a long day");
        Watch("A bed, a bath");
        Watch("never once gone out");
        // The place is compared exactly, since the held keys must not move the hero at all; the
        // empty HoldKeys lets them go before the check.
        float place = Hero.Position.X;
        HoldKeys(Key.Left, Key.J);
        Wait(0.5f);
        HoldKeys();
        Require(Hero.Position.X == place && BlackSlideStoryView.Instance.IsOpened, "keys get round the story");
        Watch("...Never once");
        Watch("Mind your feet");
        Watch("Where is the Heartstone");
        Watch("as if you can fight, Tilda");
        var picture = Opened<FadeView>();
        // Gives the picture time to reach full alpha, which the next line demands.
        Wait(2.5f);
        Require(picture.Node("panel").Get<UIPanel>()!.FinalAlpha == 1, "the picture has not faded in");
        Picture("a picture covers the way into the town");
        Arrive(Maps.Town);
        HasControl();
        Picture("in the town");

        SignInAnew();
        Require(MapParser.Instance.MapId == Maps.Town && Playing == null, "the opening plays again");

        // The next one skips the opening, leaves in the middle of the scene, and comes back to its second half.
        SignOut();
        SignIn("Runa");
        window = Opened<StoryView>();
        Until(() => window.Shows(Skip), "the opening can be skipped", seconds: 3.5f);
        Press(Key.Escape);
        // Signing out only after this line has been spoken makes sure that the scene is well under
        // way.
        Until(() => Anywhere.Says("Step into the light"), "the hero comes to the gate");
        SignOut();
        Require(!MapMode.InStory && !BlackSlideStoryView.Instance.IsOpened, "the story outlives the sign-out");
        SignIn("Runa");
        // Skipping the opening must count as having seen it, so it may not show on the return.
        Never(() => StoryMode.Instance.IsShowingIntroduce);
        Watch("Still there, traveller");
        Press(Key.Escape);
        StoryEnds("first_move");
        Arrive(Maps.Town);
        HasControl();
    }
}
