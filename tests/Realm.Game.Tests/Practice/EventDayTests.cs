/*
 * Tries events that run by days, with a feature of its own that registers an inn, a fair and a
 * market. That feature writes a line into Heard whenever the inn or the fair is told to a hero or
 * closes for one. Told advances the world by a second and empties that list, and NextDay gives the
 * order "day" before it. Tests in which the seasons run by themselves set World.TellsStory after
 * each start and before Mira enters; without it, events are begun by the order "event".
 */
using Realm.Practice;
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

/// <summary>Events that last for days, tried on an inn of three days and a fair of two in every five.</summary>
public sealed class EventDayTests : PracticeTest
{
    sealed class Fairs : PracticeFeature
    {
        const uint OpenToAll = 1;

        /// <summary>
        /// What a hero did in one run of an event. Kept hands out the record of the current run, so
        /// Cups is 0 again when a new run begins.
        /// </summary>
        public sealed class Taken
        {
            public uint Cups { get; set; }
        }

        public DayEvent Inn { get; private set; } = null!;
        public DayEvent Fair { get; private set; } = null!;
        public DayEvent Market { get; private set; } = null!;
        public List<string> Heard { get; } = [];

        protected override void Register()
        {
            // The inn stands before the fair here although it is registered after it. On the first
            // day both are in season and the inn alone is told, so this list decides who comes
            // first.
            Other<EventDays>().Buttons.AddRange(["inn", "fair"]);
            Market = Other<EventDays>().Add("market", OpenToAll, Season.Weekly(DayOfWeek.Monday, 7));
            // In the order in which nobody should meet them.
            Fair = Add("fair", Season.SinceOpening(1, 2, every: 5));
            Inn = Add("inn", Season.SinceOpening(1, 3));
        }

        DayEvent Add(string name, Season season)
        {
            var added = Other<EventDays>().Add(name, OpenToAll, season);
            // Openness and day are read when the line is written, so the same callback says "inn
            // day 1" while the event runs and "inn over" after it.
            added.Tells(hero => Heard.Add($"{hero.Name}: {name} {(added.IsOpenTo(hero) ? $"day {added.Day}" : "over")}"));
            // While an event closes, Kept must still give the record of the run that ends;
            // otherwise the inn would pay 0 where 4 was claimed.
            added.Closes(hero => Heard.Add($"{hero.Name}: {name} pays {added.Kept<Taken>(hero).Cups}"));
            return added;
        }
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Fairs()];

    Fairs Days => World.Feature<Fairs>();

    List<string> Told()
    {
        World.Advance(1);
        // A copy is needed, since the next line empties the very list that Heard returns.
        List<string> told = [.. Days.Heard];
        Days.Heard.Clear();
        return told;
    }

    List<string> NextDay()
    {
        World.Console.Run("day");
        return Told();
    }

    /// <summary>
    /// Day 1 of the world is number 100 here, so 99 is added to both sides, and a run of null stays
    /// null. RunOn gives the first day of the run: with 8, 14 and 14 the runs last from day 8 to 14
    /// and from 22 to 28, so day 21 has none and day 28 gives 22.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 3, 0, null)]
    [InlineData(1, 1, 3, 0, 1)]
    [InlineData(3, 1, 3, 0, 1)]
    [InlineData(4, 1, 3, 0, null)]
    [InlineData(21, 8, 14, 14, null)]
    [InlineData(22, 8, 14, 14, 22)]
    [InlineData(28, 8, 14, 14, 22)]
    public void A_season_knows_the_days_of_the_world(int day, int first, int last, int every, int? run) =>
        Assert.Equal(run + 99, Season.SinceOpening(first, last, every).RunOn(day + 99, worldsFirst: 100));

    /// <summary>
    /// 1 March 2025 is a Saturday: the Sunday belongs to the run that began the day before, and the
    /// Monday to none.
    /// </summary>
    [Theory]
    [InlineData("2025-03-01", "2025-03-01")]
    [InlineData("2025-03-02", "2025-03-01")]
    [InlineData("2025-03-03", null)]
    public void A_weekend_is_one_everywhere(string day, string? run) =>
        Assert.Equal(run == null ? null : DateOnly.Parse(run).DayNumber, Season.Weekly(DayOfWeek.Saturday, 2).RunOn(DateOnly.Parse(day).DayNumber, 0));

    [Fact]
    public void A_hero_meets_one_new_button_a_day_and_what_it_did_belongs_to_one_run()
    {
        World.TellsStory = true;
        var mira = Enter("Mira");
        Assert.Equal(["Mira: inn day 1"], Told());
        // The fair is in season on this day too, but stays closed to her until its button has had
        // its turn.
        Assert.False(Days.Fair.IsOpenTo(mira.Hero));
        Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
        Assert.Equal(["Mira: fair day 2"], NextDay());
        Days.Fair.Kept<Fairs.Taken>(mira.Hero).Cups = 7;
        World.Console.Run("away 2");

        Restart();
        World.TellsStory = true;
        mira = Enter("Mira");
        Assert.Equal(["Mira: fair day 2", "Mira: inn day 2"], Told());
        Assert.Equal((7u, 4u), (Days.Fair.Kept<Fairs.Taken>(mira.Hero).Cups, Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups));
        Assert.Equal(["Mira: fair pays 7", "Mira: fair over"], NextDay());
        // The record of the finished run can still be read after its payment; it gives way to an
        // empty one when the next run begins, as the last assertion shows.
        Assert.Equal(7u, Days.Fair.Kept<Fairs.Taken>(mira.Hero).Cups);

        // She is away when the inn closes, and comes back into the next fair, whose button is not new.
        World.Console.Run("away 72");
        // Emptied before she enters, so the payment of the inn has to come from her return. The 72
        // hours lead from day 3 to day 6, on which the second run of the fair begins.
        Days.Heard.Clear();
        mira = Enter("Mira");
        Assert.Equal(["Mira: fair day 1", "Mira: inn pays 4"], Told());
        Assert.Equal(0u, Days.Fair.Kept<Fairs.Taken>(mira.Hero).Cups);
    }

    [Fact]
    public void What_was_claimed_on_an_evening_with_a_wrong_date_can_be_claimed_in_the_run_of_today()
    {
        // The second round puts the date back by ten years. The 4 cups claimed in 2035 must not
        // turn up in the run of 2025, which is told as day 1 again.
        foreach (int year in (int[])[2035, 2025])
        {
            Restart(year);
            World.TellsStory = true;
            var mira = Enter("Mira");
            Assert.Contains("Mira: inn day 1", Told());
            Assert.Equal(0u, Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups);
            Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
            World.Console.Run("event fair");
        }
    }

    [Fact]
    public void An_order_begins_an_event_anew_and_ends_it_and_without_it_only_the_gifts_of_a_new_server_run()
    {
        var mira = Enter("Mira");
        Assert.Empty(Told());
        // The sum is 7 only if the gifts are at day 1.
        Assert.Equal((true, 7), (World.Feature<EventDays>().Gifts.IsRunning, World.Feature<EventDays>().Gifts.Day + 6));

        World.Console.Run("event inn");
        World.Console.Run("event fair 2");
        Assert.Equal(["Mira: inn day 1", "Mira: fair day 1"], Told());
        Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
        // An order for an event that is already running closes the old run first, with its 4 cups,
        // and then begins one with an empty record.
        World.Console.Run("event inn 1");
        Assert.Equal(["Mira: inn pays 4", "Mira: inn day 1"], Told());
        Assert.Equal(0u, Days.Inn.Kept<Fairs.Taken>(mira.Hero).Cups);
        World.Console.Run("event inn 0");
        Assert.Equal(["Mira: inn pays 0", "Mira: inn over"], Told());
        // The fair was ordered for two days: the first change of day leads into its second day and
        // says nothing, the next one ends it.
        Assert.Empty(NextDay());
        Assert.Equal(["Mira: fair over"], NextDay());
        Assert.Contains("The events are", World.Console.Run("event picnic"));
    }

    [Fact]
    public void A_date_that_is_put_back_brings_no_second_claim()
    {
        // The market is open all week, and each week is a run of its own. Both years start without
        // a claim, and on going back each finds its own 4 again, so a later week must not wipe out
        // an earlier one.
        foreach (var (year, claimed) in ((int, uint)[])[(2025, 0), (2026, 0), (2025, 4), (2026, 4)])
        {
            Restart(year);
            World.TellsStory = true;
            var mira = Enter("Mira");
            Assert.Equal(claimed, Days.Market.Kept<Fairs.Taken>(mira.Hero).Cups);
            Days.Market.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
            World.Advance(1);
        }
    }

    [Fact]
    public void A_run_begins_once_also_where_the_world_starts_in_its_middle_and_its_end_is_told_later()
    {
        // Listens from now on, gives the order and returns the news of activity 138 alone. Each
        // call fills a list of its own, so listeners left from an earlier call in the same world
        // do not mix in.
        string[] News(string order)
        {
            List<string> heard = [];
            World.When<ActivityBegan>(news => heard.Add($"began {news.Row.key}"));
            World.When<ActivityEnded>(news => heard.Add($"ended {news.Row.key}"));
            World.Console.Run(order);
            World.Advance(2);
            return [.. heard.Where(line => line.EndsWith(" 138"))];
        }

        Assert.Equal(["began 138"], News("clock 18:46"));
        Restart();
        // The run was announced before the restart, so the new world finds itself in the middle of
        // it and must not announce it again.
        Assert.Empty(News("clock 18:50"));
        Restart();
        // The run is over by this clock, though the world was restarted in between; its end is
        // still told, once.
        Assert.Equal(["ended 138"], News("clock 9:00"));
        Assert.Equal(["began 138"], News("activity 138 30"));
        Restart();
        Assert.Empty(News("clock 9:10"));
        // Thirty minutes from 9:00 end at 9:30: at 9:10 there is nothing to tell, at 9:40 the end.
        Assert.Equal(["ended 138"], News("clock 9:40"));
    }

    [Fact]
    public void What_is_open_all_day_ends_and_begins_at_midnight()
    {
        var row = World.Rules.Rows<SysCrontabActivity>().First(row => row.key == 20111);
        // The row itself is changed, so its usual values are put back in finally, even when an
        // assertion fails.
        var usual = (row.start_hour, row.start_min, row.last_time, row.time);
        try
        {
            (row.start_hour, row.start_min, row.last_time, row.time) = (0, 0, 86400, [1, 2, 3, 4, 5, 6, 7]);
            List<string> heard = [];
            World.When<ActivityBegan>(news => heard.Add($"began {news.Row.key}"));
            World.When<ActivityEnded>(news => heard.Add($"ended {news.Row.key}"));
            World.Advance(1);
            World.Console.Run("day");
            World.Advance(1);
            // 86400 seconds from 0:00 fill the whole day, so one run ends at the moment the next
            // begins. The end has to be told before the new beginning.
            Assert.Equal(["began 20111", "ended 20111", "began 20111"], heard.FindAll(line => line.EndsWith("20111")));
        }
        finally { (row.start_hour, row.start_min, row.last_time, row.time) = usual; }
    }
}
