/*
 * Follows the money of red packets from the giver to the takers and back again. Come gives each
 * hero an empty purse of diamonds, HandOut and Take return the reply's code, and NewPacket reads
 * the id that the world announces. Received empties a player's messages, so it is called before a
 * packet is hung up wherever an old announcement could be mistaken for the new one. The tests
 * cover shares and refunds, refusals, guild packets with the daily limit, and packets earned by
 * recharging.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;
using static Realm.Practice.Features.RedPackets;

namespace Realm.Game.Tests.Practice;

/// <summary>The money of a red packet reaches each taker once, and what nobody takes goes back.</summary>
public sealed class RedPacketRuleTests : PracticeTest
{
    /// <summary>
    /// Diamonds are taken away so that later counts are exact.
    /// </summary>
    Player Come(string name)
    {
        var player = Enter(name);
        player.Hero.Character.Level = 20;
        player.Hero.Remeasure();
        player.GoTo(Town);
        player.Hero.Goods.Take(new Goods(Money.Diamonds, player.Hero.Goods.Count(Money.Diamonds)));
        return player;
    }

    /// <summary>
    /// The first line with the prefix counts. A reply without a code makes the parse throw, so it
    /// cannot pass for 0.
    /// </summary>
    static int Code(IEnumerable<string> told, string reply) => int.Parse(Regex.Match(told.First(line => line.StartsWith(reply)), @" code:(\d+)").Groups[1].Value);
    /// <summary>
    /// With id 0 a new packet is paid for; another id names a packet the player already holds, and
    /// money and shares may then be 0.
    /// </summary>
    static int HandOut(Player player, byte type, uint money, byte shares, byte moneyType = BoundDiamonds, uint id = 0) =>
        Code(player.Ask(Module_54.write_54_2(type, id, moneyType, money, shares, "Luck!")), "reply 54/2 ");
    static int Take(Player player, uint id) => Code(player.Ask(Module_54.write_54_5(id)), "reply 54/5 ");
    /// <summary>
    /// Single demands exactly one announcement since the messages were last read.
    /// </summary>
    static uint NewPacket(List<string> told) => uint.Parse(Regex.Match(told.Single(line => line.StartsWith("reply 54/3 ")), @" id:(\d+)").Groups[1].Value);

    [Fact]
    public void Shares_and_rest_are_together_what_was_paid()
    {
        var (mira, bert, olga) = (Come("Mira"), Come("Bert"), Come("Olga"));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 100));
        bert.Received();
        // The packet is paid for in Diamonds, although its shares are handed out as BoundDiamonds.
        Assert.Equal(0, HandOut(mira, ForWorld, 100, 30));
        Assert.Equal(0ul, mira.Hero.Goods.Count(Money.Diamonds));
        uint id = NewPacket(bert.Received());
        Assert.Equal((0, 0), (Take(bert, id), Take(olga, id)));
        Assert.Equal((Refused.HadShare, Refused.NotForYou), (Take(bert, id), Take(mira, id)));

        // Nobody else: the wanderers are only so many.
        World.Advance(1000);
        ulong players = bert.Hero.Goods.Count(Money.BoundDiamonds) + olga.Hero.Goods.Count(Money.BoundDiamonds);
        string detail = bert.Ask(Module_54.write_54_4(id)).Single();
        // The text is cut at the list of takers, so that money numbers before it stay out of the
        // sum.
        uint taken = (uint)Regex.Matches(detail[detail.IndexOf("snatchList")..], @"money:(\d+)").Sum(share => int.Parse(share.Groups[1].Value));
        // Two players with at least 1 each make 2 or more. The sum above theirs shows that
        // wanderers took shares too, and the sum below 100 that something is left to go back.
        Assert.True(players >= 2 && taken > players && taken < 100, detail);

        Restart();
        // After a day the packet can no longer be taken; the hour added below is enough for the
        // letter to arrive.
        World.Advance(24 * 3600);
        mira = Enter("Mira");
        Assert.NotEqual(0, Take(Enter("Olga"), id));
        World.Advance(3600);
        string letters = mira.Ask(Module_12.write_12_1()).Single();
        Assert.Single(Regex.Matches(letters, "title:\"Red packet\""));
        mira.Ask(Module_12.write_12_4([.. Regex.Matches(letters, @"\{id:(\d+)").Select(letter => uint.Parse(letter.Groups[1].Value))]));
        // If 35 were taken, 65 would come back, as BoundDiamonds and not in the Diamonds that were
        // paid.
        Assert.Equal(100 - taken, mira.Hero.Goods.Count(Money.BoundDiamonds));
    }

    /// <summary>
    /// Each row is refused for its own reason. For 30 of money, both 4 and 31 shares are a bad
    /// size; guild and wedding packets fail because Mira belongs to neither circle; the last row
    /// has a valid size but costs more than the 500 she holds.
    /// </summary>
    [Theory]
    [InlineData(ForWorld, 20, 5, BoundDiamonds, Refused.BadSize)]     // too little
    [InlineData(ForWorld, 35, 5, BoundDiamonds, Refused.BadSize)]     // between two steps
    [InlineData(ForWorld, 1010, 5, BoundDiamonds, Refused.BadSize)]
    [InlineData(ForWorld, 30, 4, BoundDiamonds, Refused.BadSize)]
    [InlineData(ForWorld, 30, 31, BoundDiamonds, Refused.BadSize)]
    [InlineData(ForWorld, 30, 5, 3, Refused.BadSize)]
    [InlineData(ForGuild, 30, 3, BoundDiamonds, Refused.NotForYou)]
    [InlineData(ForWedding, 30, 3, BoundDiamonds, Refused.NotForYou)]
    [InlineData(ForWorld, 1000, 5, Gold, Inventory.Refused.NoDiamonds)]
    public void What_is_refused_costs_nothing(byte type, uint money, byte shares, byte moneyType, int refusal)
    {
        var mira = Come("Mira");
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 500));
        Assert.Equal(refusal, HandOut(mira, type, money, shares, moneyType));
        // Nobody holds a packet 7, so the zeros are not even judged as a size.
        Assert.Equal(Refused.NotHeld, HandOut(mira, type, 0, 0, 0, id: 7));
        Assert.Equal(500ul, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void A_guilds_packet_is_for_its_members_and_a_day_has_ten_shares()
    {
        var (mira, bert, olga) = (Come("Mira"), Come("Bert"), Come("Olga"));
        // Mira and Bert join the guild by this request. Olga does not, so she must neither hear of
        // the packets nor take from them.
        foreach (var player in (Player[])[mira, bert]) player.Ask(Module_31.write_31_44([]));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 2000));
        // Eleven packets are one more than Bert's ten shares a day, so the last refusal comes from
        // the limit and not from a lack of packets.
        for (int i = 0; i < 11; i++) Assert.Equal(0, HandOut(mira, ForGuild, 30, 3, Gold));
        var heard = bert.Received().FindAll(line => line.StartsWith("reply 54/3 "));
        Assert.DoesNotContain(olga.Received(), line => line.StartsWith("reply 54/3 "));
        uint[] ids = [.. heard.Select(line => uint.Parse(Regex.Match(line, @" id:(\d+)").Groups[1].Value))];
        Assert.Equal(11, ids.Length);
        Assert.Equal(Refused.NotForYou, Take(olga, ids[0]));
        Assert.All(ids[..10], id => Assert.Equal(0, Take(bert, id)));
        Assert.Equal(Refused.NoneToday, Take(bert, ids[10]));
        Assert.Contains("remainTimes:0", bert.Ask(Module_54.write_54_1()).Single());
    }

    [Fact]
    public void Whoever_recharges_has_a_packet_to_hang_up_and_gives_the_guild_another()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        foreach (var player in (Player[])[mira, bert]) player.Ask(Module_31.write_31_44([]));
        mira.Received();
        World.Step("a payment", () => World.Tell(new Paid(mira.Hero, World.Feature<Payments>().Products.First(product => product.Diamonds == 300), "1")));
        World.Advance(2);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 54/7 "));
        Assert.Equal(0, Take(bert, NewPacket(bert.Received())));
        Assert.Contains("recvNum:1 ", mira.Ask(Module_113.write_113_7(1, 1)).Single());

        Restart();
        mira = Enter("Mira");
        mira.GoTo(Town);
        // The pattern stays inside one entry by stopping at its closing brace, and finds the
        // packet still held after the restart.
        uint held = uint.Parse(Regex.Match(mira.Ask(Module_54.write_54_1()).Single(), @"id:(\d+) type:1 [^}]*state:1").Groups[1].Value);
        // The calls run from left to right: the first hangs the packet up, and the second finds it
        // gone.
        Assert.Equal((0, Refused.NotHeld), (HandOut(mira, ForWorld, 0, 0, 0, held), HandOut(mira, ForWorld, 0, 0, 0, held)));
    }
}
