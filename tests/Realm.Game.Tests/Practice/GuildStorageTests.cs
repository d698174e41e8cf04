/*
 * Checks that goods moving between members' bags and the guild storage are neither lost nor
 * doubled, even when several act at once. The constructor founds a guild with three members, the
 * first of them its leader, and runs anew for each test case. Give and Take send 31/52 and 31/70
 * and return the code, while Stored reads the storage from the reply to 31/51. Bags and storage
 * use ids of single items, not goods ids, so tests fetch an id from Own or Stored before they move
 * anything.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;
using static Realm.Practice.Features.GuildStorage;

namespace Realm.Game.Tests.Practice;

/// <summary>Whatever members do with the storage of their guild, every thing is there exactly once.</summary>
public sealed class GuildStorageTests : PracticeTest
{
    const uint Ember = 110001, Sword = 102100101, Mail = 102100102;
    /// <summary>
    /// Must equal the number of cells the storage really has, since one test fills it to exactly
    /// this count and expects the next gift to be refused.
    /// </summary>
    const int Cells = 60;

    static readonly string[] names = ["Mira", "Bert", "Olga"];
    Player[] players = [];

    public GuildStorageTests()
    {
        players = [.. names.Select(Come)];
        Order(players[0], Module_31.write_31_1("Lions", 3020104, ""));
        ulong guild = World.Feature<Guilds>().GuildOf(players[0].Hero);
        foreach (var player in players[1..])
        {
            Order(player, Module_31.write_31_11(guild));
            Order(players[0], Module_31.write_31_13(player.Hero.Id, true));
        }
    }

    Player Come(string name)
    {
        var player = Enter(name);
        // Sets the level directly, before the guild is founded or applied to.
        player.Hero.Character.Level = 30;
        return player;
    }

    static int Order(Player player, ByteStream request)
    {
        string code = $"reply {request.AsSpan()[0]}/{request.AsSpan()[1]} ";
        return Regex.Match(player.Ask(request).First(line => line.StartsWith(code)), @" code:(\d+)") is { Success: true } match ? int.Parse(match.Groups[1].Value) : 0;
    }

    static PKeyValue Some(uint id, uint count = 1) => new() { key = id, val = count };
    static uint Own(Player player, uint goods, uint count = 1, bool bound = false)
    {
        Assert.Equal(0, player.Hero.Goods.Give(new Goods(goods, count) { Bound = bound }));
        // Returns the item's id in the bag. Where several items match it takes the last, and when
        // the goods were added to an existing pile this is the id of the whole pile.
        return player.Hero.Goods.Bag.Items.Last(item => item.GoodsId == goods && item.Bound == bound).Id;
    }

    static int Give(Player player, params List<PKeyValue> gifts) => Order(player, Module_31.write_31_52(gifts));
    static int Take(Player player, params List<PKeyValue> wishes) => Order(player, Module_31.write_31_70(wishes));

    /// <summary>What lies there, as a member's client is told.</summary>
    static (uint Id, uint GoodsId, uint Count)[] Stored(Player player) =>
    [
        .. Regex.Matches(player.Ask(Module_31.write_31_51()).First(line => line.StartsWith("reply 31/51 ")), @"\{id:(\d+) goodsId:(\d+) .*?count:(\d+)")
            .Select(match => (uint.Parse(match.Groups[1].Value), uint.Parse(match.Groups[2].Value), uint.Parse(match.Groups[3].Value))),
    ];

    static uint Score(Player player) => player.Hero.Goods.Count(GuildStorage.Score);

    [Fact]
    public void Of_two_who_take_the_same_piece_one_gets_it_with_all_that_it_has_grown_by()
    {
        var (mira, bert, olga) = (players[0], players[1], players[2]);
        uint sword = Own(mira, Sword);
        mira.Hero.Goods.Bag.Find(sword)!.AwakenLevel = 7;
        Assert.Equal(0, Give(mira, Some(sword)));
        Assert.Equal((0u, 80u), (mira.Hero.Goods.Count(Sword), Score(mira)));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 31/72 "));
        // Gives both enough score for the piece, so that score cannot be what decides between
        // them.
        foreach (var player in players[1..]) player.Hero.Goods.Give(new Goods(GuildStorage.Score, 100));

        uint stored = Stored(bert).Single().Id;
        // Both have tapped before either heard the other.
        bert.Client.Send(Module_31.write_31_70([Some(stored)]));
        // Send does not wait for an answer as Ask does, so both requests are under way before the
        // world advances and handles them.
        olga.Client.Send(Module_31.write_31_70([Some(stored)]));
        World.Advance(1);
        Player[] owners = [.. players.Where(player => player.Hero.Goods.Count(Sword) == 1)];
        var owner = Assert.Single(owners);
        Assert.Equal(7, owner.Hero.Goods.Bag.Items.Single(item => item.GoodsId == Sword).AwakenLevel);
        // One taker paid: 100 and 100 less the price of 80 make 120. Had both paid, 40 would be
        // left.
        Assert.Equal(120u, Score(bert) + Score(olga));
        Assert.Empty(Stored(mira));
        Assert.Equal(Refused.Taken, Take(owner, Some(stored)));
    }

    [Fact]
    public void Refusals_change_nothing()
    {
        var (mira, bert) = (players[0], players[1]);
        uint bound = Own(mira, Mail, bound: true), sword = Own(mira, Sword), embers = Own(mira, Ember, 10), potion = Own(mira, 1001, 3);
        string before = All();
        // The sword alone would be welcome, but one unfit gift must turn down the whole request.
        Assert.Equal(Refused.NotForStorage, Give(mira, Some(sword), Some(bound)));
        Assert.Equal(Refused.NotForStorage, Give(mira, Some(potion)));
        // In turn: nothing at all, the same piece twice, eleven of ten, none of a pile, and an id
        // Mira does not hold.
        Assert.All([[], [Some(sword), Some(sword)], [Some(embers, 11)], [Some(embers, 0)], [Some(99999)]], (List<PKeyValue> gifts) => Assert.NotEqual(0, Give(mira, gifts)));
        Assert.Equal(before, All());

        Assert.Equal(0, Give(mira, Some(sword), Some(embers, 4)));
        // The storage lists things in the order they were given, so the first id is the sword and
        // the second the four embers; the wish for five below relies on it.
        uint[] stored = [.. Stored(bert).Select(one => one.Id)];
        before = All();
        Assert.Equal(Refused.NoScore, Take(bert, Some(stored[0])));
        bert.Hero.Goods.Give(new Goods(GuildStorage.Score, 1000));
        before = All();
        Assert.All([[], [Some(stored[0]), Some(stored[0])], [Some(stored[1], 5)], [Some(stored[1], 0)]], (List<PKeyValue> wishes) => Assert.NotEqual(0, Take(bert, wishes)));
        while (bert.Hero.Goods.Bag.FreeCells().Count() > 1) Own(bert, Sword);
        before = All();
        // One cell is free and the two things need two, so neither may be taken, not even the one
        // that would fit.
        Assert.Equal(Inventory.Refused.BagIsFull, Take(bert, Some(stored[0]), Some(stored[1])));
        Assert.Equal(before, All());
        Assert.Equal(Guilds.Refused.NoRight, Order(bert, Module_31.write_31_59(stored[0])));
        Assert.Equal(0, Order(mira, Module_31.write_31_59(stored[0])));
        Assert.Equal(stored[1], Stored(bert).Single().Id);

        // Writes down every bag's items with id, goods and count, each player's score and the
        // storage as Mira sees it, so that two moments can be compared as text.
        string All() => string.Join(';', players.Select(player => string.Join(',', player.Hero.Goods.Bag.Items.Select(item => (item.Id, item.GoodsId, item.Count))) + Score(player)))
            + string.Join(',', Stored(mira));
    }

    [Fact]
    public void It_holds_no_more_than_its_cells()
    {
        var mira = players[0];
        for (int i = 0; i < Cells; i++) Assert.Equal(0, Give(mira, Some(Own(mira, Sword))));
        Assert.Equal(Refused.IsFull, Give(mira, Some(Own(mira, Sword))));
        // The storage counts cells, not kinds, so a pile of embers is refused as well as a sword.
        Assert.Equal(Refused.IsFull, Give(mira, Some(Own(mira, Ember, 5), 5)));
        Assert.Equal(Cells, Stored(mira).Length);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_is_ever_lost_or_doubled(int seed)
    {
        // The fixed seed makes a failing run repeatable.
        var luck = new Random(seed);
        uint[] kinds = [Ember, 110002, 2005, Sword, Mail];
        foreach (var player in players)
        {
            player.Hero.Goods.Give(new Goods(GuildStorage.Score, 300));
            foreach (uint kind in kinds) Own(player, kind, Goods.IsEquipment(kind) ? 2u : 700u);
        }
        string before = Sum();
        for (int i = 0; i < 150; i++)
        {
            // Several act on what they saw before the others did something.
            var seen = Stored(players[0]);
            // Each player acts in about two rounds of three, on a view of the storage that the
            // others may already have made out of date.
            foreach (var player in players.Where(_ => luck.Next(3) > 0))
            {
                var bag = player.Hero.Goods.Bag.Items;
                // Picks one or two items from the player's bag or from the storage. The upper
                // bound of Next is exclusive, so counts run from 0 to one more than there is, and
                // the same item can be picked twice.
                List<PKeyValue> wish = luck.Next(2) == 0 || seen.Length == 0
                    ? [.. Enumerable.Range(0, luck.Next(1, 3)).Select(_ => bag[luck.Next(bag.Count)]).Select(item => Some(item.Id, (uint)luck.Next(0, item.Count + 2)))]
                    : [.. Enumerable.Range(0, luck.Next(1, 3)).Select(_ => seen[luck.Next(seen.Length)]).Select(one => Some(one.Id, (uint)luck.Next(0, (int)one.Count + 2)))];
                // A second toss chooses the request regardless of where the ids came from, so bag
                // ids are also sent as wishes and storage ids as gifts.
                player.Client.Send(luck.Next(2) == 0 ? Module_31.write_31_52(wish) : Module_31.write_31_70(wish));
            }
            World.Advance(0.1);
        }
        Assert.Equal(before, Sum());
        string log = players[0].Ask(Module_31.write_31_51())[0];
        // Both kinds of deed must appear in the log. If every request had been refused, the sums
        // would agree without having proved anything.
        Assert.All([1, 2], deed => Assert.Contains($"opType:{deed}", log));
        Restart();
        // The players from before the restart are replaced, and Sum reads the new ones because it
        // uses the field.
        players = [.. names.Select(name => Enter(name))];
        Assert.Equal(before, Sum());

        // Adds up each kind over all bags and the storage. Moving goods shifts them between the
        // two parts, so the text must stay the same.
        string Sum() => string.Join(' ', kinds.Select(kind =>
            $"{kind}:{players.Sum(player => player.Hero.Goods.Count(kind)) + Stored(players[0]).Where(one => one.GoodsId == kind).Sum(one => one.Count)}"));
    }
}
