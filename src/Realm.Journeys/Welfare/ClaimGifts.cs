/*
 * Claims gifts for the first day, for levels, for power and for time played, and checks after a
 * new sign-in that none is offered again. Play goes through the tabs of one rewards window, using
 * OpenRewards and Choose from RewardJourney. The red dots serve as the sign that a tab has nothing
 * left to claim.
 */
namespace Realm.Journeys.Welfare;

/// <summary>A present for the first day, for a level, for power, and for five minutes of play. Each red dot goes out, and nothing is paid again.</summary>
public sealed class ClaimGifts : RewardJourney
{
    const uint Chest = 1022;

    protected override void Play()
    {
        Begin(level: 10);
        Until(() => Screen.ShowsNamed(Button), "rewards have a button");
        Until(() => Screen.Shows($"topright/container/content/container/firstRow/{Button}/hhhd"), "something waits");
        var rewards = OpenRewards();
        Require(rewards.Shows("LoginSevenDayView"), "the button leads to the first days");
        long chests = Owned(Chest);
        rewards["LoginSevenDayView"].Row("day 1").Button("Claim").Tap();
        Expect(() => Owned(Chest), chests + 1);
        Until(() => !rewards.Shows("left/grid/seven_day/hhhd"), "the dot of the first days goes out");

        Choose(rewards, "Level gifts");
        Picture("gifts for levels");
        // The hero is level 10, so the gifts for 8 and 10 are both due. Waiting for each row to go
        // keeps the next tap from landing on a list that is still changing.
        foreach (int level in (int[])[8, 10])
        {
            rewards.Row($"Reach level {level}").Button("Claim").Tap();
            Until(() => !rewards["right_dj"].Says($"level {level}"), "it goes");
        }
        Until(() => !rewards.Shows("left/grid/902tab_dj/hhhd"), "the dot of the levels goes out");

        Choose(rewards, "Power gifts");
        rewards.Row("power of 9,000").Button("Claim").Tap();
        Until(() => !rewards["right_zl"].Says("of 9,000"), "it goes");
        Picture("gifts for power");
        // How many power gifts are due depends on the hero's power, so the claims go on for as
        // long as the dot is lit. With none left the loop does not run.
        while (rewards.Shows("left/grid/902tab_zl/hhhd"))
        {
            // The pauses on both sides of the tap give the list and the dot time to change before
            // they are looked at again.
            Wait(0.6);
            rewards["right_zl"].Button("Claim").Tap();
            Wait(0.4);
        }

        Pass(TimeSpan.FromMinutes(5));
        // Counted anew, since the gifts claimed in between may have held chests too.
        chests = Owned(Chest);
        rewards[Online].Row("5 min").Button("Claim").Tap();
        Expect(() => Owned(Chest), chests + 1);
        Until(() => !rewards[Online].Says("Claim"), "the next one takes ten minutes more");
        Picture("one for playing");
        Close<ActivityView>();

        SignInAnew();
        rewards = OpenRewards("Level gifts");
        Require(!rewards["right_dj"].Says("Reach level 10") && !rewards[Online].Says("Claim"), "all is kept");
        Require(!rewards.Shows("left/grid/seven_day/hhhd") && !rewards.Shows("left/grid/902tab_dj/hhhd") && !rewards.Shows("left/grid/902tab_zl/hhhd"));
        Close<ActivityView>();
    }
}
