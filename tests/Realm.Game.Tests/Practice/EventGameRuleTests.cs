/*
 * Plays the games of an event through the client's requests: a shop, offers sold in a row, a prize
 * to claim and an errand that pays by itself. The feature Inn registers all four on one weekend
 * event, which the test begins and ends by the order "event inn". Act sends a purchase or claim
 * and returns its code, and Count moves an entry towards its goal. The one test is a single story,
 * so its steps cannot change places: each relies on the goods, counts and purchases left by those
 * before it.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows in the games of events, tried on an inn with a shop, prizes and errands.</summary>
public sealed class EventGameRuleTests : PracticeTest
{
    const uint OpenToAll = 1, Shop = 1, Prizes = 2, Errands = 3, Offers = 4, Potion = 1002, Ore = 2001, Token = 2003;

    /// <summary>Each offer opens when the one before it is sold.</summary>
    sealed class Series(uint id, DayEvent days, params EventEntry[] entries) : EventGame(id, 100021, days, entries)
    {
        /// <summary>
        /// Done is asked first, so a sold offer cannot be bought twice. After that an offer waits
        /// while any entry with a lower index is unsold, and not just the one next to it.
        /// </summary>
        protected override byte StatusOf(Hero hero, EventEntry entry) =>
            Taken(hero, entry) > 0 ? Done : Entries.Any(other => other.Index < entry.Index && Taken(hero, other) == 0) ? NotYet : Open;
    }

    sealed class Inn : PracticeFeature
    {
        public EventGame Prizes { get; private set; } = null!;
        public EventGame Errands { get; private set; } = null!;

        protected override void Register()
        {
            var weekend = Other<EventDays>().Add("inn", OpenToAll, Season.Weekly(DayOfWeek.Saturday, 2));
            Other<EventGames>().Add(new EventGame(Shop, 10001, weekend,
                new EventEntry(1, new Goods(Potion, 2)) { MoneyType = Token, Price = 3, Limit = 2 },
                new EventEntry(2, new Goods(Ore)) { MoneyType = 2, Price = 10 }) { Other = [Token] });
            Other<EventGames>().Add(new Series(Offers, weekend, new EventEntry(1, new Goods(Ore)) { MoneyType = 2, Price = 1 },
                new EventEntry(2, new Goods(Ore)) { MoneyType = 2, Price = 1 }));
            // The constant needs the name of its class, because inside Inn the plain name means
            // the property.
            Prizes = Other<EventGames>().Add(new EventGame(EventGameRuleTests.Prizes, 10002, weekend, new EventEntry(1, new Goods(Ore, 5)) { Goal = 2 }));
            Errands = Other<EventGames>().Add(new EventGame(EventGameRuleTests.Errands, 10001, weekend,
                new EventEntry(7, new Goods(Token, 4)) { Goal = 3, PaysItself = true }));
        }
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Inn()];

    Inn Feature => World.Feature<Inn>();

    void Count(Player player, EventGame game, uint index, uint by = 1) =>
        World.Step("test", () => World.Feature<EventGames>().Count(player.Hero, game, index, by));

    static string Act(Player player, uint game, uint index, uint count = 1)
    {
        // The request may bring other messages too, such as those about goods, so the reply is
        // picked out by its number.
        string reply = player.Ask(Module_175.write_175_3(game, index, count)).First(line => line.StartsWith("reply 175/3"));
        // Everything after "code:" is returned, so the comparisons hold only if the code is the
        // last thing in the line.
        return reply[(reply.IndexOf("code:") + 5)..];
    }

    [Fact]
    public void A_game_sells_counts_and_pays_once_for_each_run_and_posts_what_was_left()
    {
        var mira = Enter("Mira");
        Assert.Equal("57501", Act(mira, Shop, 1));
        Assert.Empty(mira.Ask(Module_175.write_175_2(Shop)));

        World.Console.Run("event inn 2");
        Assert.Contains($"{{id:{Shop} typeId:10001", mira.Ask(Module_175.write_175_1()).Single());
        // The goal is 3: a count of 2 pays nothing, 2 + 9 passes it and pays 4 tokens, and the
        // next 9 pay nothing more.
        Count(mira, Feature.Errands, 7, by: 2);
        Assert.Equal(0u, mira.Hero.Goods.Count(Token));
        Count(mira, Feature.Errands, 7, by: 9);
        Count(mira, Feature.Errands, 7, by: 9);
        Assert.Equal(4u, mira.Hero.Goods.Count(Token));
        Assert.Equal($"{ResultCodes.NotOffered}", Act(mira, Errands, 7));

        mira.Hero.Goods.Give(new Goods(Money.Gold, 5));
        string closed = $"{ResultCodes.NotOffered}";
        // The list is filled from left to right, so the requests go out in this order: 2 is
        // closed, 1 is sold, 1 is closed once sold, and now 2 can be bought.
        Assert.Equal([closed, "0", closed, "0"], [Act(mira, Offers, 2), Act(mira, Offers, 1), Act(mira, Offers, 1), Act(mira, Offers, 2)]);
        // Two purchases would cost 6 of her 4 tokens, which gives 65007. One costs 3 and leaves 1
        // token.
        Assert.Equal("65007", Act(mira, Shop, 1, 2));
        Assert.Equal("0", Act(mira, Shop, 1));
        // One of two is bought, so two more pass the limit. That is answered before the price,
        // which she could not pay either.
        Assert.Equal("57502", Act(mira, Shop, 1, 2));
        // One bought plus uint.MaxValue would wrap round to 0 in 32 bits; the limit has to hold
        // here as well.
        Assert.Equal("57502", Act(mira, Shop, 1, uint.MaxValue));
        Assert.Equal((1u, 2u), (mira.Hero.Goods.Count(Token), mira.Hero.Goods.Count(Potion)));

        Assert.Equal("57503", Act(mira, Prizes, 1));
        Count(mira, Feature.Prizes, 1, by: 2);
        // The goal is reached before the restart and claimed after it, so the count has to be
        // stored.
        Restart();
        mira = Enter("Mira");
        Assert.Contains("curN:2 maxN:2", mira.Ask(Module_175.write_175_2(Prizes)).Single());
        Assert.Equal("0", Act(mira, Prizes, 1));
        Assert.Equal("57504", Act(mira, Prizes, 1));

        World.Console.Run("event inn 1");
        World.Advance(1);
        // A new run begins with an empty count, so the goal reached in the last run is worth
        // nothing here.
        Assert.Equal("57503", Act(mira, Prizes, 1));
        Count(mira, Feature.Prizes, 1, by: 2);
        // Drained after the goal is reached a second time and left unclaimed, so the letter found
        // below comes from the end of the event.
        mira.Received();
        World.Console.Run("event inn 0");
        World.Advance(1);
        var told = mira.Received();
        Assert.Contains(told, line => line.StartsWith("reply 12/1 ") && line.Contains("title:\"Left behind\""));
        Assert.Contains(told, line => line.StartsWith("reply 175/1 ") && line.Contains("actList:[]"));
    }
}
