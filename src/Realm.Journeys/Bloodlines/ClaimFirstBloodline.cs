/*
 * Claims the reward for the first step of a bloodline and checks that it stays claimed after a new
 * sign-in. Rewards opens the celebration window afresh, so the journey closes it before the order
 * raises the bloodline and then looks again.
 */
namespace Realm.Journeys.Bloodlines;

/// <summary>In the first week of a realm whoever raises a bloodline takes a share of what there is for everybody.</summary>
public sealed class ClaimFirstBloodline : BloodJourney
{
    const uint Chest = 1022;
    const string FirstStep = "first step";

    protected override void Play()
    {
        Begin(level: 45);
        Order("event celebration");
        var window = Rewards();
        Require(window.Row(FirstStep).Says("Not yet"), "nothing is earned yet");
        Close<NewServerCelebrationView>();
        Order("blood 1");
        window = Rewards();
        // Counted before the claim, so that chests already owned do not matter: with 3 before, the
        // wait ends at 5.
        long chests = Owned(Chest);
        window.Row(FirstStep).Button("Claim").Tap();
        Until(() => Owned(Chest) == chests + 2, "the first step is rewarded");
        Picture("the first step is rewarded");
        SignInAnew();
        Require(NewServerActivityMode.Instance.GetBloodList()!.Exists(one => one.state == (byte)StatusReward.hadGet), "it stays claimed");
    }

    UIHand Rewards()
    {
        var window = Open<NewServerCelebrationView>("btn_huodong");
        window.Button("First Bloodlines").Tap();
        return window;
    }
}
