/*
 * Walks through the carnival's pages in one session and returns the next day. Orders fulfil the
 * tasks, so that the journey can go straight to claiming and check the goods that come of it. The
 * points earned and given pay in the mall, which is reached by a tip instead of the carnival
 * button. At the end a new day must bring new tasks while the claims of day 1 remain, and ending
 * the event must close the window.
 */
namespace Realm.Journeys.Festivals;

/// <summary>A day at the carnival: tasks and a prize are claimed, a card leads to the mall, and rockets are bought by the dozen.</summary>
public sealed class VisitCarnival : Journey
{
    const uint Diamonds = 900001, Points = 900057, Box = 1071, GemBox = 1027, Rocket = 100724, Elixir = 100050, Egg = 100012;

    protected override void Play()
    {
        Begin(level: 24);
        Give(Diamonds, 300);
        Order("event carnival");
        var window = Open<CarnivalRootView>("btn_carnival");
        window.Button("Fairground").Tap();
        See("Yours for 40 stars", window);
        Picture("the fairground");
        Order("attempt 441");
        Order("attempt 10005 2");
        long points = Owned(Points);
        foreach (string task in (string[])["Wildmane Pastures", "practice quests"])
        {
            window.Row(task).Button("Claim").Tap();
            // "Claimed" begins with "Claim", so the second half lets a row pass that shows the
            // finished word; the first covers a row whose button is gone.
            Until(() => !window.Row(task).Says("Claim") || window.Row(task).Says("Claimed"), "it is claimed");
        }
        // The sum of both tasks is checked, not the share of either.
        Expect(() => Owned(Points), points + 25);
        Order("attempt 20101 10");
        window.Row("herbs").Button("Claim").Tap();
        long boxes = Owned(GemBox);
        window.Named("claim").Tap();
        Until(() => Owned(GemBox) == boxes + 2, "six stars bring the first prize");
        window.Button("Day 2").Tap();
        Toast("come on day 2");

        window.Button("Showmen's Boxes").Tap();
        window.Row("Juggler's Box").Button("20").Tap();
        // No count is taken beforehand, so this holds only if the hero owned no such box.
        Until(() => Owned(Box) == 1, "the box is bought");
        CloseGains();
        window.Button("Fireworks").Tap();
        See("Bonus for buying rockets", window);
        Picture("fireworks");
        window.Button("Buy").Tap();
        Opened<CarnivalView_FeuerwerkGift_BatchBuy>().Button("Buy 10").Tap();
        Until(() => Owned(Rocket) == 10, "ten rockets");
        Until(() => Owned(Elixir) > 0, "and something on top");
        CloseGains();
        Press(Key.Escape);
        Close<CarnivalRootView>();

        // The points for the first goods of the mall.
        Give(Points, 60);
        // The gift of points brings up this tip, and its button opens the carnival again; hence
        // the new handle without a tap on btn_carnival.
        Opened<CarnivalCanBuyTipsView>().Button("To the mall").Tap();
        window = Opened<CarnivalRootView>();
        Picture("the mall for points");
        window.Row("Mystery Egg").Button("Buy").Tap();
        Until(() => Owned(Egg) == 1, "paid with points");
        CloseGains();
        Close<CarnivalRootView>();

        SignInAnew();
        Order("day");
        window = Open<CarnivalRootView>("btn_carnival");
        window.Button("Fairground").Tap();
        Until(() => window.Says("Training Grounds"), "a new day has new tasks");
        // The page has moved on to the new day, so the claimed herbs must be looked up under day
        // 1.
        window.Button("Day 1").Tap();
        Until(() => window.Row("herbs").Says("Claimed"), "all is kept");
        Order("event carnival 0");
        Closed<CarnivalRootView>();
    }
}
