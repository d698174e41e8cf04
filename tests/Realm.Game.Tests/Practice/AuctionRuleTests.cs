/*
 * Tests the auction house with three heroes who sell, bid and buy through module 71, and with the
 * guild's list in module 162. Small helpers turn reply text into codes, lot numbers and amounts.
 * The last test plays random sales, bids and restarts and checks after each step that nothing has
 * appeared or vanished. For that Balance adds up purse, bag, letters, stall and bids, and takes
 * off what the Ledger feature has noted of trade with strangers.
 */
using System.Text.RegularExpressions;
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class AuctionRuleTests : PracticeTest
{
    const uint Ember = 110001, Oats = 100403, Sword = 102100201;
    const ushort Level = 30;

    /// <summary>
    /// Mira, Bert and Olga, in this order. The random test replaces entries when a hero signs in
    /// again, so a Player must not be kept across that.
    /// </summary>
    readonly Player[] players;

    public AuctionRuleTests() => players = [.. new[] { "Mira", "Bert", "Olga" }.Select(Come)];

    Player Come(string name)
    {
        var player = Enter(name);
        player.Hero.Character.Level = Level;
        return player;
    }

    Player Mira => players[0];
    Player Bert => players[1];

    /// <summary>
    /// Gives the id of the stack in the bag, not of the goods. First throws when there is none, so
    /// callers make sure of one beforehand.
    /// </summary>
    static uint Stack(Player player, uint goodsId) => player.Hero.Goods.Bag.Items.First(item => item.GoodsId == goodsId && item.CanAuction).Id;
    /// <summary>
    /// Goods given without these two settings arrive bound and cannot be auctioned.
    /// </summary>
    static void Own(Player player, uint goodsId, uint count = 1) =>
        player.Hero.Goods.Give(new Goods(goodsId, count) { Bound = false, CanAuction = true });

    /// <summary>
    /// Takes the last reply of module 71, since others may come before it. A reply without a code
    /// field counts as 0, success; with no reply of module 71 at all, Last throws.
    /// </summary>
    static int Code(List<string> replies) => int.Parse(Regex.Match(replies.Last(line => line.Contains("reply 71/")), @"code:(\d+)").Groups[1].Value is { Length: > 0 } code ? code : "0");

    /// <summary>
    /// Takes only an id directly followed by goodsId, which marks a lot.
    /// </summary>
    static ulong[] Lots(List<string> replies) => [.. Regex.Matches(string.Join('\n', replies), @"\{id:(\d+) goodsId").Select(match => ulong.Parse(match.Groups[1].Value))];

    /// <summary>
    /// Puts goods on the open market, the 0 at the end; 1 would offer them to the guild. The new
    /// lot has the highest number on the seller's stall.
    /// </summary>
    ulong Sell(Player seller, uint goodsId, uint count)
    {
        Assert.Equal(0, Code(seller.Ask(Module_71.write_71_4(Stack(seller, goodsId), count, 0))));
        return Lots(seller.Ask(Module_71.write_71_2())).Max();
    }

    [Fact]
    public void Refusals_take_nothing()
    {
        Own(Mira, Ember, 20);
        Mira.Hero.Goods.Give(new Goods(Ember, 5));
        // The plain Give makes a bound stack of 5 beside the 20 that may be sold.
        uint bound = Mira.Hero.Goods.Bag.Items.First(item => item.Bound && item.GoodsId == Ember).Id;
        Assert.Equal(AuctionHouse.Refused.NotForAuction, Code(Mira.Ask(Module_71.write_71_4(bound, 1, 0))));
        Assert.Equal(AuctionHouse.Refused.NoGuild, Code(Mira.Ask(Module_71.write_71_4(Stack(Mira, Ember), 1, 1))));
        // 21 is one more than the stack holds.
        Assert.NotEqual(0, Code(Mira.Ask(Module_71.write_71_4(Stack(Mira, Ember), 21, 0))));
        ulong lot = Sell(Mira, Ember, 20);
        Assert.Equal(AuctionHouse.Refused.OwnLot, Code(Mira.Ask(Module_71.write_71_5(lot, 1))));
        // The last argument tells a purchase at the whole price, 1, from a bid, 0. Bert can afford
        // only the bid.
        Assert.Equal(Inventory.Refused.NoDiamonds, Code(Bert.Ask(Module_71.write_71_5(lot, 1))));
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lot, 0))));
        // Who already leads may not bid against himself.
        Assert.Equal(AuctionHouse.Refused.Leads, Code(Bert.Ask(Module_71.write_71_5(lot, 0))));
        Assert.Equal(AuctionHouse.Refused.Gone, Code(Bert.Ask(Module_71.write_71_5(lot + 1000, 1))));
        // Mira keeps the 5 bound ones, and Bert has paid for the one bid that was accepted.
        Assert.Equal((5u, 20u), (Mira.Hero.Goods.Count(Ember), Bert.Hero.Goods.Count(Money.Diamonds)));
    }

    [Fact]
    public void Nobody_pays_more_than_was_told()
    {
        Own(Mira, Ember, 20);
        ulong lot = Sell(Mira, Ember, 20);
        foreach (var player in players) player.Hero.Goods.Give(new Goods(Money.Diamonds, 80));
        uint had = Bert.Hero.Goods.Count(Money.Diamonds);
        // Tells Bert the price before Olga bids. His own bid then rests on an old price and is
        // refused until he has asked again.
        Bert.Ask(Module_71.write_71_37(lot));
        Assert.Equal(0, Code(players[2].Ask(Module_71.write_71_5(lot, 0))));
        Assert.Equal(AuctionHouse.Refused.HasRisen, Code(Bert.Ask(Module_71.write_71_5(lot, 0))));
        Assert.Equal(had, Bert.Hero.Goods.Count(Money.Diamonds));
        Bert.Ask(Module_71.write_71_37(lot));
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lot, 0))));
        Assert.Equal(had - 81, Bert.Hero.Goods.Count(Money.Diamonds));
        // Who leads has paid a part of the whole price.
        Bert.Hero.Goods.Give(new Goods(Money.Diamonds, 240));
        // The whole price is 240 and the bid of 81 counts towards it, so 159 are due: had - 81 +
        // 240 - 159 is had again.
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lot, 1))));
        Assert.Equal(had, Bert.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void What_was_bought_may_be_sold_on_after_fifteen_days()
    {
        Own(Mira, Sword);
        ulong lot = Sell(Mira, Sword, 1);
        Bert.Hero.Goods.Give(new Goods(Money.Diamonds, 500));
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lot, 1))));
        Assert.Equal(AuctionHouse.Refused.BoughtLately, Code(Bert.Ask(Module_71.write_71_4(Stack(Bert, Sword), 1, 0))));
        // Sixteen changes of day take the sale past the fifteen days.
        for (int day = 0; day < 16; day++) World.Console.TryRun("day", out _);
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_4(Stack(Bert, Sword), 1, 0))));
    }

    [Fact]
    public void The_market_is_sorted_by_kind_and_comes_in_pages_of_whole_steps()
    {
        // Three pages of twelve lots each, with no lot on two of them.
        var pages = Enumerable.Range(1, 3).Select(page => Lots(Mira.Ask(Module_71.write_71_1(0, 0, 1, 0, (ushort)page)))).ToArray();
        Assert.All(pages, page => Assert.Equal(12, page.Length));
        Assert.Distinct(pages.SelectMany(page => page));
        // The treasures for job 1, as the one byte that is left of 1001.
        Assert.Matches(@"subtype:1 name:""Caskets"" count:\d+", Mira.Ask(Module_71.write_71_36(unchecked((byte)1001)))[0]);
        string stables = Mira.Ask(Module_71.write_71_1(3, 2, 0, 0, 1))[0];
        Assert.All(Regex.Matches(stables, @"goodsId:(\d+)"), match => Assert.InRange(int.Parse(match.Groups[1].Value), 100401, 100406));
        // Gems fit nothing.
        Assert.DoesNotContain("goodsId", Mira.Ask(Module_71.write_71_1(4, 0, 0, 0, 1))[0]);
    }

    [Fact]
    public void A_guild_alone_bids_for_its_spoils_and_those_who_won_them_share_the_price()
    {
        const ulong guild = 77;
        var stranger = players[2];
        // Puts Mira and Bert into one guild, while Olga and the wanderers have 0, no guild.
        World.Feature<Fights>().GuildOf = hero => hero.IsWanderer || hero == stranger.Hero ? 0 : guild;
        foreach (var player in players) player.Hero.Goods.Give(new Goods(Money.Diamonds, 2000));
        // Empties what was received so far, so that a 3/64 found below comes from the spoils.
        foreach (var player in players) player.Received();
        // Two lots for the guild; the heroes in the last list are those who share the price.
        World.Step("the event ends", () => World.Feature<AuctionHouse>().AddSpoils(guild, [new(Ember, 20), new(Sword)], [Mira.Hero, Bert.Hero]));
        Assert.Contains(Mira.Received(), line => line.StartsWith("reply 3/64 "));
        Assert.DoesNotContain(stranger.Received(), line => line.StartsWith("reply 3/64 "));

        string List(Player player) => player.Ask(Module_162.write_162_1(10)).Single(line => line.StartsWith("reply 162/1 "));
        ulong[] lots = [.. Regex.Matches(List(Mira), @"auctionId:(\d+)").Select(match => ulong.Parse(match.Groups[1].Value))];
        Assert.Equal((2, 0), (lots.Length, Regex.Count(List(stranger), "auctionId")));
        // Spoils can be seen at once but not bid for until some time has passed; after 121 they
        // are open.
        Assert.Equal(AuctionHouse.Refused.NotOpen, Code(Bert.Ask(Module_71.write_71_5(lots[0], 0))));
        World.Advance(121);
        Assert.Equal(AuctionHouse.Refused.NoGuild, Code(stranger.Ask(Module_71.write_71_5(lots[0], 0))));
        uint had = Bert.Hero.Goods.Count(Money.Diamonds);
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lots[0], 1))));
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lots[1], 0))));
        // Bert buys one lot and leads on the other. Half of all he has paid is the share of each
        // of the two winners.
        uint part = (had - Bert.Hero.Goods.Count(Money.Diamonds)) / 2;
        // The share foretold to Mira may be one lower, as rounding allows.
        Assert.InRange(Number(List(Mira), @"diamProfitRebate:(\d+)"), part - 1, part);
        // Nothing is paid while the second lot still runs. When the hour is over, both get their
        // part by letter, Bert too, though he was the buyer.
        Assert.Equal(0, InLetters(Mira, Money.Diamonds));
        World.Advance(3600);
        Assert.Equal((part, part), (InLetters(Mira, Money.Diamonds), InLetters(Bert, Money.Diamonds)));
        Assert.DoesNotContain("auctionId", List(Mira));
    }

    [Fact]
    public void A_member_sells_to_the_guild_and_has_back_what_nobody_there_wants()
    {
        var stranger = players[2];
        World.Feature<Fights>().GuildOf = hero => hero.IsWanderer || hero == stranger.Hero ? 0 : 77ul;
        Own(Mira, Ember, 2);
        // Two lots of one Ember each, so that one can be sold and the other left over.
        for (int i = 0; i < 2; i++) Assert.Equal(0, Code(Mira.Ask(Module_71.write_71_4(Stack(Mira, Ember), 1, 1))));
        string stall = Mira.Ask(Module_71.write_71_2()).Single(line => line.StartsWith("reply 71/2 "));
        Assert.Equal(2, Regex.Count(stall, "kind:1"));
        ulong lot = Lots([stall])[0];
        Assert.Contains($"auctionId:{lot} ", Bert.Ask(Module_162.write_162_1(10))[0]);
        Assert.Equal(AuctionHouse.Refused.NoGuild, Code(stranger.Ask(Module_71.write_71_5(lot, 0))));
        Bert.Hero.Goods.Give(new Goods(Money.Diamonds, 500));
        Assert.Equal(0, Code(Bert.Ask(Module_71.write_71_5(lot, 1))));
        // Thirteen hours outlast the lot nobody wanted, which goes back to Mira by letter. Bert's
        // purchase is looked for in bag and letters alike.
        World.Advance(13 * 3600);
        Assert.Equal((1u, 1u), (Bert.Hero.Goods.Count(Ember) + InLetters(Bert, Ember), InLetters(Mira, Ember)));
    }

    /// <summary>
    /// What all heroes have in purse, bag, letters and bids changes by nothing but what they have bought from strangers and sold to them.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Money_and_goods_add_up_after_any_run_of_sales_bids_cuts_and_restarts(int seed)
    {
        // The seed fixes the whole run, so a failing step can be played again.
        var chance = new Random(seed);
        foreach (var player in players)
        {
            foreach (uint goods in sold) Own(player, goods, 150);
            foreach (uint money in moneys) player.Hero.Goods.Give(new Goods(money, 3000));
        }
        // Taken after the goods and money were handed out; from here on the balance must not move.
        long[] before = Balances();
        for (int step = 0; step < 250; step++)
        {
            int who = chance.Next(players.Length);
            var player = players[who];
            int kind = chance.Next(sold.Length);
            // The numbers are equally likely. Where a condition after "when" does not hold, the
            // step does nothing.
            switch (chance.Next(13))
            {
                // Stack would throw without such goods. The count runs from 0 to 29, so a sale of
                // nothing is tried too.
                case 0 or 1 when player.Hero.Goods.Bag.Items.Exists(item => item.GoodsId == sold[kind] && item.CanAuction):
                    player.Ask(Module_71.write_71_4(Stack(player, sold[kind]), (uint)chance.Next(0, 30), 0));
                    break;
                case 2 or 3 or 4 or 5:
                    // Kind 0, Ember, is listed under 1 and kind 1, Oats, under 2. Next leaves out
                    // its upper bound, so the page is 1 or 2.
                    ulong[] lots = Lots(player.Ask(Module_71.write_71_1(3, (byte)(kind + 1), 0, 0, (ushort)chance.Next(1, 3))));
                    if (lots.Length == 0) break;
                    ulong lot = lots[chance.Next(lots.Length)];
                    player.Ask(Module_71.write_71_5(lot, (byte)chance.Next(2)));
                    // Now and then the same lot is asked for again, by a hero who may lead on it
                    // or have bought it by now.
                    if (chance.Next(4) == 0) player.Ask(Module_71.write_71_5(lot, (byte)chance.Next(2)));
                    break;
                case 6: World.Advance(chance.Next(3000)); break;
                case 7: World.Console.TryRun(chance.Next(3) switch { 0 => "outbid", 1 => "endlots", _ => "interest" }, out _); break;
                case 8:
                    // Drops the connection and signs the same hero in again, which makes a new
                    // Player for the array.
                    player.Client.Wire.Close();
                    players[who] = Come(player.Hero.Name);
                    break;
                // Happens in about one step of 39. After a restart all three need a new Player,
                // not just the one whose turn it is.
                case 9 when chance.Next(3) == 0:
                    Restart();
                    for (int i = 0; i < players.Length; i++) players[i] = Come(players[i].Hero.Name);
                    break;
                // Fills the free cells with goods that are not counted, so that purchases and
                // returns have to cope with a full bag. Case 11 makes room again.
                case 10: player.Hero.Goods.Give(new Goods(2008, 99 * (ulong)player.Hero.Goods.Bag.FreeCells().Count())); break;
                case 11: player.Hero.Goods.Take(new Goods(2008, player.Hero.Goods.Count(2008))); break;
                // Asks for the letters 1 to 200 at once, which covers those a hero may have had so
                // far.
                case 12: player.Ask(Module_12.write_12_4([.. Enumerable.Range(1, 200).Select(id => (uint)id)])); break;
            }
            Assert.True(before.SequenceEqual(Balances()), $"after step {step}: {string.Join(' ', Balances())} instead of {string.Join(' ', before)}");
        }
        // A run in which strangers took no part would prove little: each of the goods and moneys
        // must have a net change.
        Assert.All(sold.Concat(moneys), id => Assert.NotEqual(0, traded[id]));
    }

    // ---- counting

    /// <summary>The first is paid for in diamonds, the second in pearls.</summary>
    static readonly uint[] sold = [Ember, Oats], moneys = [Money.Diamonds, Money.Pearls];

    /// <summary>
    /// The goods must have a row in the auction table, which says whether they are paid for in
    /// pearls.
    /// </summary>
    static uint MoneyOf(WorldRules rules, uint goodsId) => moneys[rules.Row<SysAuctionVo>(goodsId)!.is_pearl ? 1 : 0];

    long[] Balances() => [.. sold.Concat(moneys).Select(Balance)];

    /// <summary>What has come in from strangers and gone out to them or as tax, over all restarts.</summary>
    readonly Dictionary<uint, long> traded = [];
    /// <summary>
    /// What a letter holds, kept by hero and letter number so that each is opened only once.
    /// </summary>
    readonly Dictionary<(ulong, uint), Dictionary<uint, long>> letters = [];

    /// <summary>
    /// Runs as a feature inside the world and hears of each sale. A seller or buyer who is null is
    /// a stranger.
    /// </summary>
    sealed class Ledger(Dictionary<uint, long> traded) : PracticeFeature
    {
        protected override void Register() => When<LotSold>(sold =>
        {
            // A hero who sells to a stranger for an income of 95 adds 95. Between two heroes, at a
            // price of 100 and an income of 95, the change is -5, the tax. The casts to long allow
            // for such negative results.
            Add(MoneyOf(Rules, sold.GoodsId), (sold.Seller == null ? 0 : sold.Income) - (long)(sold.Buyer == null ? 0 : sold.Price));
            // A purchase from a stranger adds the count, a sale to one takes it off, and between
            // heroes the two cancel out.
            Add(sold.GoodsId, (sold.Buyer == null ? 0 : sold.Count) - (long)(sold.Seller == null ? 0 : sold.Count));
        });

        void Add(uint id, long change) => traded[id] = traded.GetValueOrDefault(id) + change;
    }

    /// <summary>
    /// Each Ledger made here writes to the same dictionary, so the sums carry on. Field
    /// initializers run before the base constructor, so traded exists even if this is called from
    /// there.
    /// </summary>
    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Ledger(traded)];

    /// <summary>Purse or bag, letters, stall and bids, without what was traded.</summary>
    long Balance(uint id) => players.Sum(player => player.Hero.Goods.Count(id) + InLetters(player, id) + InLots(player, id)) - traded.GetValueOrDefault(id);

    /// <summary>
    /// Adds up what waits in the hero's letters. The list gives only the numbers, so each new
    /// letter is opened to learn its content, and lines without type:1 are passed over.
    /// </summary>
    long InLetters(Player player, uint id)
    {
        long sum = 0;
        foreach (Match letter in Regex.Matches(player.Ask(Module_12.write_12_1())[^1], @"\{id:(\d+)([^}]*)"))
        {
            // The word boundaries keep a type such as 12 from passing as 1.
            if (!Regex.IsMatch(letter.Groups[2].Value, @"\btype:1\b")) continue;
            uint number = uint.Parse(letter.Groups[1].Value);
            if (!letters.TryGetValue((player.Hero.Id, number), out var goods))
            {
                string text = player.Ask(Module_12.write_12_2(number))[^1];
                goods = letters[(player.Hero.Id, number)] = new[] { Ember, Oats, Money.Pearls }.ToDictionary(kind => kind, kind => Number(text, $@"id:{kind} count:(\d+)"));
                // Diamonds have a field of their own in the letter, unlike pearls, which are
                // listed among the goods.
                goods[Money.Diamonds] = Number(text, @" diam:(\d+)");
            }
            // Ids that are not looked for in letters, such as Sword, add nothing.
            sum += goods.GetValueOrDefault(id);
        }
        return sum;
    }

    /// <summary>
    /// Gives 0 where the pattern is not found, so an amount missing from a reply counts as none.
    /// </summary>
    static long Number(string text, string pattern) => Regex.Match(text, pattern) is { Success: true } match ? long.Parse(match.Groups[1].Value) : 0;

    /// <summary>
    /// Goods are in the stall while they are for sale. Money is in the lots on which this hero
    /// leads, since a bid is paid at once.
    /// </summary>
    long InLots(Player player, uint id)
    {
        if (!moneys.Contains(id)) return Regex.Matches(player.Ask(Module_71.write_71_2())[^1], $@"goodsId:{id} count:(\d+)").Sum(match => long.Parse(match.Groups[1].Value));
        long sum = 0;
        // Starting with pages at 1 makes sure the first page is asked for; its reply then tells
        // how many there are.
        for (ushort page = 1, pages = 1; page <= pages; page++)
        {
            string text = player.Ask(Module_71.write_71_3(0, page))[^1];
            pages = (ushort)Number(text, @"pageSum:(\d+)");
            // Each match stays within one lot, as [^}] cannot cross its closing brace. The
            // boundary at the end keeps hero 12 from claiming the bids of hero 123.
            sum += Regex.Matches(text, $@"goodsId:(\d+)[^}}]* price:(\d+)[^}}]* curBidderId:{player.Hero.Id}\b")
                .Where(match => MoneyOf(World.Rules, uint.Parse(match.Groups[1].Value)) == id).Sum(match => long.Parse(match.Groups[2].Value));
        }
        return sum;
    }
}
