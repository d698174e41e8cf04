/*
 * Enters another hero's invitation code, then lets a friend enter the hero's own and claims the
 * reward for it. Corvin's code is asked of the practice world, while the hero's own is read from
 * ActivityMode.
 */
namespace Realm.Journeys.Welfare;

/// <summary>Corvin's code comes by letter and is entered. A friend enters the hero's own, and a target is reached.</summary>
public sealed class BringFriends : RewardJourney
{
    const uint Chest = 1022;

    protected override void Play()
    {
        Begin(level: 12);
        Order("invite");
        string code = Venue.Home.Ask(world => Practice.Features.Invitations.CodeOf(world.Heroes.Find("Corvin")!));
        var rewards = OpenRewards("Bring a friend");
        rewards.Type("right_yq/input", "nobody");
        // A wrong code comes first, to show that a refusal leaves the field open for the right
        // one. That one is sent with Enter, so both ways of sending are used.
        rewards.Button("Enter").Tap();
        Toast("Nobody has this code");
        rewards.Type("right_yq/input", code);
        Press(Key.Enter);
        See("You were brought here by", rewards);
        See("Corvin", rewards);
        Picture("Corvin's code is entered");

        var bert = Join("Bert");
        Order("level 12");
        bert.Send(Module_89.write_89_4(ActivityMode.Instance.ICode!.myCode));
        Until(() => rewards.Shows("left/grid/999_yq/hhhd"), "a target is reached");
        // The count is taken just before the claim, so the two chests expected can come from
        // nothing earlier.
        long chests = Owned(Chest);
        rewards["right_yq/tg2"].Button("Claim").Tap();
        Expect(() => Owned(Chest), chests + 2);
        Until(() => rewards.Shows("right_yq/complete2"), "it is claimed");
        Picture("a friend has come");
        Close<ActivityView>();
        Order("befriend Petra");
        SignInAnew();
        rewards = OpenRewards("Bring a friend");
        Require(rewards.Shows("right_yq/complete2") && rewards.Says("Corvin"), "all is kept");
    }
}
