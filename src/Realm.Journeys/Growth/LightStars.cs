/*
 * Plays the star page of the godhead from a prepared state of level 80, 23 stars and granted
 * experience. Two taps buy stars 24 and 25, and the model is checked after each. After a new
 * sign-in the count must still be 25, and with a further order and more experience star 26
 * follows.
 */
using Realm.Journeys.Roles;

namespace Realm.Journeys.Growth;

/// <summary>From the second change of job on, experience makes stars, until a light is complete and flies to its page.</summary>
public sealed class LightStars : RoleJourney
{
    const string Page = "GodHead/UpStar/";

    static GodHeadMode Godhead => GodHeadMode.Instance;

    protected override void Play()
    {
        Begin(level: 80);
        Order("jobchange 1");
        Order("secondchange 1");
        Order("stars 23");
        Order("exp 400000");
        var role = OpenRole();
        role.Tap("left/ckb_godHead");
        role.Tap("GodHead/Togs/btn_upStar");
        Until(() => Godhead is { CurGodHeadStar: 23, canUpStar: true }, "there is enough for a star");
        // Both are read before the tap, so the wait can demand that the star was paid for and has
        // brought power, not just that the counter rose.
        ulong exp = Me.exp, power = Me.fightPoint;
        Picture("a light lacks two stars");
        role.Tap(Page + "info/btn_go");
        Until(() => Godhead.CurGodHeadStar == 24 && Me.exp < exp && Me.fightPoint > power, "a star for experience");
        Wait(1);
        role.Tap(Page + "info/btn_go");
        Until(() => Godhead.CurGodHeadStar == 25, "the light is complete");
        // The model counts the star before the flight is over, so the picture waits for the
        // screen.
        Wait(2.2);
        Picture("the light flies");
        See("The Ship", role);
        Picture("a new page");

        SignInAnew();
        // Heroes of a high level are welcomed once.
        for (Opened<NewServerView>(); NewServerView.Instance.IsOpened; Wait(0.5)) Press(Key.Escape);
        role = OpenRole();
        role.Tap("left/ckb_godHead");
        role.Tap("GodHead/Togs/btn_upStar");
        Until(() => Godhead.CurGodHeadStar == 25, "the stars stay");
        Order("secondchange 4");
        Order("exp 200000");
        See("From the second change of job on", role);
        Picture("the seal is broken");
        role.Tap(Page + "info/btn_go");
        Until(() => Godhead.CurGodHeadStar == 26, "stars are still to be won");
    }
}
