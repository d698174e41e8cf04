/*
 * Tests two things: the order in which EventWeeks lets the great events follow one another, and
 * how PayEvents counts spending and pays for it. For the second, the feature Fair registers an
 * event with steps at 10, 30 and 100 diamonds, and the test begins and ends it by the order "event
 * fair". The other tests set World.TellsStory, so that the weeks come by themselves.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Which great event runs in which week, and what they pay for recharges and spending.</summary>
public sealed class EventWeekTests : PracticeTest
{
    const uint OpenToAll = 1, Spending = 70, Ore = 2001;

    sealed class Fair : PracticeFeature
    {
        protected override void Register()
        {
            var days = Other<EventDays>().Add("fair", OpenToAll, Season.SinceOpening(1, 7));
            Other<PayEvents>().Add(new(Spending, PayEvent.Counted.Spending, PayEvent.Window.Festival, days,
                (10, [new(Ore, 2)]), (30, [new(Ore, 3)]), (100, [new(Ore, 4)])));
        }
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Fair()];

    [Fact]
    public void The_first_week_is_followed_by_festivals_and_carnivals_by_turns()
    {
        World.TellsStory = true;
        var weeks = World.Feature<EventWeeks>();
        string Now() => string.Join(' ', new[] { weeks.Gifts, weeks.Races, weeks.Celebration, weeks.Festival, weeks.Carnival }
            .Where(each => each.IsRunning).Select(each => $"{each.Name} {each.Day}"));
        Enter("Mira");
        List<string> told = [Now()];
        // The jumps lead from day 1 to days 7, 8, 15, 21, 22 and 29. The opening events fill days
        // 1 to 7, and from day 8 festival and carnival take a week each by turns.
        foreach (int days in (int[])[6, 1, 7, 6, 1, 7])
        {
            for (int day = 0; day < days; day++) World.Console.Run("day");
            told.Add(Now());
        }
        Assert.Equal(["gifts 1 races 1 celebration 1", "gifts 7 races 7 celebration 7", "festival 1", "carnival 1", "carnival 7", "festival 1", "carnival 1"], told);
    }

    [Fact]
    public void A_festival_begins_by_itself_and_its_button_has_its_turn_in_time()
    {
        World.TellsStory = true;
        var mira = Enter("Mira");
        World.Console.Run("level 30");
        // Seven changes of day lead to day 8, the first of the festival.
        for (int day = 1; day < 8; day++) World.Console.Run("day");
        int waits = 0;
        // Received empties the messages at every look, so each round sees just the news of its own
        // day. The bound of 7 ends the loop if the button never comes; the assertion then fails.
        while (!mira.Received().Any(line => line.StartsWith("reply 29/109 ") && line.Contains("isOpen:1")) && waits < 7)
        {
            waits++;
            World.Console.Run("day");
        }
        Assert.InRange(waits, 0, 3);
    }

    [Fact]
    public void An_event_counts_what_is_spent_while_it_runs_pays_each_step_once_and_posts_the_rest()
    {
        var mira = Enter("Mira");
        string List() => mira.Ask(Module_29.write_29_14()).Single();
        string Claim(byte step) => mira.Ask(Module_29.write_29_16(Spending, step)).First(line => line.StartsWith("reply 29/16 "));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 100));
        void Spend(ulong diamonds) => World.Step("a purchase", () => mira.Hero.Goods.Take(new Goods(Money.Diamonds, diamonds)));
        // Spent before the event begins, so it must not count: the value told later is 9 + 21 = 30
        // and not 50.
        Spend(20);
        Assert.DoesNotContain($"{{id:{Spending} ", List());
        Assert.Contains("code:42903", Claim(1));

        World.Console.Run("event fair 1");
        World.Advance(1);
        Spend(9);
        Assert.Contains("code:42903", Claim(1));
        mira.Received();
        Spend(21);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/15 ") && line.Contains($"id:{Spending} value:30"));
        // Step 1 is paid, and a second claim for it is refused with 42904. Step 3 needs 100
        // diamonds and step 0 does not exist; both give 42903.
        Assert.Equal(["code:0", "code:42904", "code:42903", "code:42903"],
            new byte[] { 1, 1, 3, 0 }.Select(step => Claim(step).Split(' ').First(word => word.StartsWith("code:"))));
        Assert.Equal(2u, mira.Hero.Goods.Count(Ore));
        Assert.Contains($"{{id:{Spending} type:3 value:30 ", List());

        // Step 2 was reached with 30 diamonds and deliberately not claimed, so there is something
        // left to post.
        World.Console.Run("event fair 0");
        World.Advance(1);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 12/1 ") && line.Contains("title:\"Left behind\""));
    }
}
