/*
 * Binds an account for a present and invites two friends from the channel's own list. The journey
 * signs in through AccountJourney with the edition named by Channel, creates a hero and raises her
 * level before the rewards open. As it does not derive from RewardJourney, it opens the window and
 * picks the tabs itself.
 */
using Realm.Game.Login.Channel;
using Realm.Journeys.Accounts;

namespace Realm.Journeys.Welfare;

/// <summary>In an edition whose channel knows the player's friends, the account is bound for a present, and friends are invited from a list.</summary>
public sealed class InviteByChannel : AccountJourney
{
    const uint Chest = 1022;

    protected override string Channel => "_000401";

    protected override void Play()
    {
        Choose("tilda");
        EnterNew("Tilda");
        Level(12);
        var rewards = Open<ActivityView>("btn_denglujiangli");
        rewards["left/grid"].Button("Bind account").Tap();
        // The same button is tapped twice: this first tap binds the account and brings a tip, and
        // the later one pays the three chests.
        rewards["right_bind"].Button("Claim").Tap();
        See("is bound", Opened<TipView>());
        Wait(0.6);
        long chests = Owned(Chest);
        rewards["right_bind"].Button("Claim").Tap();
        Expect(() => Owned(Chest), chests + 3);
        Until(() => !rewards.Shows("left/grid/906tab_bind"), "there is no more to bind");

        rewards["left/grid"].Button("Invite friends").Tap();
        rewards["invitehead"].Button("Invite").Tap();
        var friends = Opened<FFListView>();
        friends.Row("Beatrix").Tap("ckbSelect");
        // The row is found only if the square brackets in the name are shown as they are and not
        // taken for markup.
        friends.Row("Fenja [b]").Tap("ckbSelect");
        Picture("friends outside the game");
        friends.Button("Invite them").Tap();
        Closed<FFListView>();
        Close<ActivityView>();
        // Opened anew, so the number of invited friends is read from a fresh window.
        rewards = Open<ActivityView>("btn_denglujiangli");
        rewards["left/grid"].Button("Invite friends").Tap();
        See("Friends invited: 2", rewards);
        rewards.Row("Invite 2 friends").Button("Claim").Tap();
        Toast("Your reward is in your bag");
        Picture("two are invited");
        Close<ActivityView>();
    }
}
