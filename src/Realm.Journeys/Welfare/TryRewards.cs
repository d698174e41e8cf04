/*
 * Signs a newcomer in for the day and then claims the first login gift.
 */
namespace Realm.Journeys.Welfare;

/// <summary>The first day is signed, and the first presents are taken.</summary>
public sealed class TryRewards : RewardJourney, IFirstUse
{
    public int Opens => Function.Rewards;

    protected override void Play()
    {
        var rewards = OpenRewards("Sign-in");
        rewards.Button("Sign in for today").Tap();
        See("Come back tomorrow", rewards);
        Choose(rewards, "Login gifts");
        rewards["LoginSevenDayView"].Row("day 1").Button("Claim").Tap();
        // The dot of the login gifts goes out when the claim has gone through, so the window is
        // not closed too early.
        Until(() => !rewards.Shows("left/grid/seven_day/hhhd"), "the first present is taken");
        Close<ActivityView>();
    }
}
