/*
 * Follows the bloodline from its first soul to its second and checks the prices on the way. Play
 * claims a soul, exchanges experience, takes ten steps, claims the next soul and changes back to
 * the first. The steps must come before the second claim, as the button offers it only after the
 * tenth.
 */
namespace Realm.Journeys.Bloodlines;

/// <summary>The first soul, own experience for blood experience, ten steps, and the next soul, which is sent away for the first.</summary>
public sealed class WakeTheBlood : BloodJourney
{
    const ulong HalfALevel = 33_300;

    protected override void Play()
    {
        Begin(level: 42);
        var role = OpenBlood();
        See("Wake it", role);
        Picture("the blood sleeps");
        ClaimSoul(role, 1);
        See("Take the step", role);

        Order($"exp {HalfALevel}");
        role.Tap("Blood/blood/exchange");
        See("Exchange", role);
        role.Button("Exchange").Tap();
        Until(() => Blood.exp == 1680, "own experience becomes blood experience");
        Picture("exchanged once");
        Press(Key.Escape);
        ulong power = Me.fightPoint;
        role.Tap(Main);
        Until(() => Blood.CurLevel == 1, "the first step is done");
        // The first step costs 150, from 1680 down to 1530.
        Require(Blood.exp == 1530 && Me.fightPoint > power, "it costs and gives what it says");

        Give(BloodExperience, 5000);
        // Starts at 2 because the first step was taken above. Waiting for each level keeps taps
        // from running ahead.
        for (uint level = 2; level <= 10; level++)
        {
            Wait(1);
            role.Tap(Main);
            Until(() => Blood.CurLevel == level, $"step {level}");
        }
        See("Claim the soul", role);
        ClaimSoul(role, 2);
        Require(Me.soulId == 2, "a new soul is worn at once");
        role.Tap("Blood/blood/soulContainer/view");
        role.Tap("Blood/soul/menu/transform");
        Picture("all souls");
        role.Button("Call to my side").Tap();
        Until(() => Me.soulId == 1, "the first soul comes back");

        SignInAnew();
        // Two souls are still owned, so changing back to the first did not give up the second.
        Expect(() => (Blood.CurLevel, Me.soulId, Blood.posseseedSoulList?.Count), (10u, 1u, 2));
    }
}
