/*
 * Takes the presents of seven days one by one, turning the day by order. On the first day the
 * window comes by itself; later the hero must leave town and return after the day has turned,
 * which Return does. Take then waits for the window, claims the present and waits for the window
 * to close, so it must follow whatever brings the window up.
 */
namespace Realm.Journeys.Recharges;

/// <summary>The seven-day event opens by itself, and again on the next day when the player comes to town. After the last present its button goes.</summary>
public sealed class TakeSevenPresents : Journey
{
    const string Button = "btn_sevenDay";
    const uint Bridle = 7001;

    protected override void Play()
    {
        Begin(level: 12);
        Order("sevendays");
        Take(day: 1, waits: "Pouch of Diamonds");
        Require(Screen.ShowsNamed(Button), "six presents are still to come");

        Order("day");
        // The new day alone must not open the window; the return to town does.
        Never(() => SevenDayActivityView.Instance.IsOpened, seconds: 2);
        Return();
        Take(day: 2, waits: "Chestnut's Bridle");
        Until(() => Owned(Bridle) == 1, "the present is in the bag");
        var week = Open<SevenDayActivityView>(Button);
        // The nodes count from 0: reward/1 is the second day, taken, and reward/2 is the third,
        // still to come.
        Require(week.Shows("reward/1/isGet") && !week.Shows("reward/2/isGet"));
        // A second claim on the same day brings a message instead of a present.
        week.Tap("btn_get");
        Toast("comes tomorrow");
        Picture("two are taken");
        Close<SevenDayActivityView>();

        SignInAnew();
        Require(!SevenDayActivityView.Instance.IsOpened && Screen.ShowsNamed(Button), "nothing waits today");
        for (int day = 3; day <= 7; day++)
        {
            Order("day");
            Return();
            Take(day);
        }
        Until(() => !Screen.ShowsNamed(Button), "the button has gone");
        Picture("the week is over");
    }

    /// <summary>
    /// Town is left first, so that the second journey is a real arrival there.
    /// </summary>
    void Return()
    {
        Travel(Maps.Sunmeadow);
        Travel(Maps.Town);
    }

    /// <summary>
    /// Day 3 is looked for at reward/2. Without a text to wait for, as on days 3 to 7, the look at
    /// the present and its picture are left out.
    /// </summary>
    void Take(int day, string? waits = null)
    {
        var week = Opened<SevenDayActivityView>();
        Until(() => week.Shows($"reward/{day - 1}/cur"), $"day {day} waits");
        if (waits != null)
        {
            See(waits, week);
            Picture($"day {day} waits");
        }
        Wait(0.6);
        week.Tap("btn_get");
        Closed<SevenDayActivityView>();
    }
}
