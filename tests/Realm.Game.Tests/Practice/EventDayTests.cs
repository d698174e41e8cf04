using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Events that last for days, tried on a tavern of three days and a festival of two in every five.</summary>
public sealed class EventDayTests : PracticeTest
{
    sealed class Fairs : PracticeFeature
    {
        const uint OpenToAll = 1;

        public sealed class Taken
        {
            public uint Cups { get; set; }
        }

        public DayEvent Tavern { get; private set; } = null!;
        public DayEvent Festival { get; private set; } = null!;
        public DayEvent Market { get; private set; } = null!;
        public List<string> Heard { get; } = [];

        protected override void Register()
        {
            Market = Other<EventDays>().Add("market", OpenToAll, Season.Weekly(DayOfWeek.Monday, 7));
            // In the order in which nobody should meet them.
            Festival = Add("festival", Season.SinceOpening(1, 2, every: 5));
            Tavern = Add("tavern", Season.SinceOpening(1, 3));
        }

        DayEvent Add(string name, Season season)
        {
            var added = Other<EventDays>().Add(name, OpenToAll, season);
            added.Tells(hero => Heard.Add($"{hero.Name}: {name} {(added.IsOpenTo(hero) ? $"day {added.Day}" : "over")}"));
            added.Closes(hero => Heard.Add($"{hero.Name}: {name} pays {added.Kept<Taken>(hero).Cups}"));
            return added;
        }
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Fairs()];

    Fairs Fair => World.Feature<Fairs>();

    List<string> Told()
    {
        World.Advance(1);
        List<string> told = [.. Fair.Heard];
        Fair.Heard.Clear();
        return told;
    }

    List<string> NextDay()
    {
        World.Console.Run("day");
        return Told();
    }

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
        Assert.Equal(["Mira: tavern day 1"], Told());
        Assert.False(Fair.Festival.IsOpenTo(mira.Hero));
        Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
        Assert.Equal(["Mira: festival day 2"], NextDay());
        Fair.Festival.Kept<Fairs.Taken>(mira.Hero).Cups = 7;
        World.Console.Run("away 2");

        Restart();
        World.TellsStory = true;
        mira = Enter("Mira");
        Assert.Equal(["Mira: festival day 2", "Mira: tavern day 2"], Told());
        Assert.Equal((7u, 4u), (Fair.Festival.Kept<Fairs.Taken>(mira.Hero).Cups, Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups));
        Assert.Equal(["Mira: festival pays 7", "Mira: festival over"], NextDay());
        Assert.Equal(7u, Fair.Festival.Kept<Fairs.Taken>(mira.Hero).Cups);

        // She is away when the tavern closes, and comes back into the next festival, whose button is not new.
        World.Console.Run("away 72");
        Fair.Heard.Clear();
        mira = Enter("Mira");
        Assert.Equal(["Mira: festival day 1", "Mira: tavern pays 4"], Told());
        Assert.Equal(0u, Fair.Festival.Kept<Fairs.Taken>(mira.Hero).Cups);
    }

    [Fact]
    public void What_was_claimed_on_an_evening_with_a_wrong_date_can_be_claimed_in_the_run_of_today()
    {
        foreach (int year in (int[])[2035, 2025])
        {
            Restart(year);
            World.TellsStory = true;
            var mira = Enter("Mira");
            Assert.Contains("Mira: tavern day 1", Told());
            Assert.Equal(0u, Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups);
            Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
            World.Console.Run("event festival");
        }
    }

    [Fact]
    public void An_order_begins_an_event_anew_and_ends_it_and_without_it_only_the_gifts_of_a_new_server_run()
    {
        var mira = Enter("Mira");
        Assert.Empty(Told());
        Assert.Equal((true, 7), (World.Feature<EventDays>().Gifts.IsRunning, World.Feature<EventDays>().Gifts.Day + 6));

        World.Console.Run("event tavern");
        World.Console.Run("event festival 2");
        Assert.Equal(["Mira: tavern day 1", "Mira: festival day 1"], Told());
        Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
        World.Console.Run("event tavern 1");
        Assert.Equal(["Mira: tavern pays 4", "Mira: tavern day 1"], Told());
        Assert.Equal(0u, Fair.Tavern.Kept<Fairs.Taken>(mira.Hero).Cups);
        World.Console.Run("event tavern 0");
        Assert.Equal(["Mira: tavern pays 0", "Mira: tavern over"], Told());
        Assert.Empty(NextDay());
        Assert.Equal(["Mira: festival over"], NextDay());
        Assert.Contains("The events are", World.Console.Run("event picnic"));
    }

    [Fact]
    public void A_date_that_is_put_back_brings_no_second_claim()
    {
        foreach (var (year, claimed) in ((int, uint)[])[(2025, 0), (2026, 0), (2025, 4), (2026, 4)])
        {
            Restart(year);
            World.TellsStory = true;
            var mira = Enter("Mira");
            Assert.Equal(claimed, Fair.Market.Kept<Fairs.Taken>(mira.Hero).Cups);
            Fair.Market.Kept<Fairs.Taken>(mira.Hero).Cups = 4;
            World.Advance(1);
        }
    }

    [Fact]
    public void What_is_open_all_day_ends_and_begins_at_midnight()
    {
        var row = World.Rules.Rows<SysCrontabActivity>().First(row => row.key == 20111);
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
            Assert.Equal(["began 20111", "ended 20111", "began 20111"], heard.FindAll(line => line.EndsWith("20111")));
        }
        finally { (row.start_hour, row.start_min, row.last_time, row.time) = usual; }
    }
}
