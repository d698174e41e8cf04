/*
 * Opens the rewards window and picks a tab by its caption, for the journeys that claim rewards.
 */
namespace Realm.Journeys.Welfare;

public abstract class RewardJourney : Journey
{
    protected const string Button = "btn_denglujiangli", Online = "right_zx/grid";

    protected UIHand OpenRewards(string? tab = null)
    {
        var rewards = Open<ActivityView>(Button);
        if (tab != null) Choose(rewards, tab);
        return rewards;
    }

    protected void Choose(UIHand rewards, string tab)
    {
        rewards["left/grid"].Button(tab).Tap();
        // Gives the chosen page time to appear before the caller looks for anything on it.
        Wait(0.5);
    }
}
