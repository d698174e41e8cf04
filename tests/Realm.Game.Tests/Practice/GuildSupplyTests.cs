/*
 * Checks how a guild's wishes are offered, fulfilled and used up. The constructor brings Mira to
 * level 20 and ends her quests; each test then sends 31/44, after which the guild's wishes appear.
 * Wishes reads the open ones from the task list, Wanted looks up what one of them costs, and a 6/4
 * request hands the goods over. The rounds build on each other, so their order matters.
 */
using System.Text.RegularExpressions;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What a guild is short of: three wishes at a time, a few rounds a day.</summary>
public sealed class GuildSupplyTests : PracticeTest
{
    const int Rounds = 3;

    readonly Player mira;

    public GuildSupplyTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 20");
        World.Console.Run("quest end");
    }

    /// <summary>
    /// Only what stands before "visible:" counts, and of that the task ids beginning with 43. The
    /// list is empty when the guild wants nothing.
    /// </summary>
    uint[] Wishes() => [.. Regex.Matches(mira.Ask(Module_6.write_6_1())[0].Split("visible:")[0], @"taskId:(43\d+)").Select(match => uint.Parse(match.Groups[1].Value))];

    static (uint Id, uint Count) Wanted(Player player, uint quest)
    {
        // The first number in req is the goods id and the second the count, so a row with fewer
        // than two numbers would fail here.
        string row = player.Hero.World.Rules.Row<SysTask>(quest)!.req;
        uint[] numbers = [.. Regex.Matches(row, @"\d+").Select(match => uint.Parse(match.Value))];
        return (numbers[0], numbers[1]);
    }

    [Fact]
    public void One_gift_ends_a_round_and_after_the_last_the_guild_wants_no_more()
    {
        Assert.Empty(Wishes());
        var told = mira.Ask(Module_31.write_31_44([]));
        Assert.Equal(3, told.Count(line => line.StartsWith("reply 6/2 ") && line.Contains("taskId:43")));
        HashSet<uint> seen = [];
        for (int round = 0; round < Rounds; round++)
        {
            uint[] wishes = Wishes();
            Assert.Equal(3, wishes.Length);
            seen.UnionWith(wishes);
            // A different place in the list each round, so that the first wish is not the only one
            // tried.
            uint chosen = wishes[round];
            var (goods, count) = Wanted(mira, chosen);
            // Without the goods the gift is refused with 40603, and 6/3 is refused with 40607; the
            // wish stays open for the real gift below.
            Assert.Contains("code:40603", mira.Ask(Module_6.write_6_4(chosen, 0, 0))[0]);
            Assert.Contains("code:40607", mira.Ask(Module_6.write_6_3(chosen))[0]);
            mira.Hero.Goods.Give(new Goods(goods, count));
            uint merit = mira.Hero.Goods.Count(Money.Merit);
            told = mira.Ask(Module_6.write_6_4(chosen, 0, 0));
            Assert.Equal(0u, mira.Hero.Goods.Count(goods));
            Assert.True(mira.Hero.Goods.Count(Money.Merit) > merit);
            // First the gift, then the wishes that nobody need fulfil any more, then the next.
            Assert.Equal((round < Rounds - 1 ? "6/4 6/3 6/3 6/2 6/2 6/2" : "6/4 6/3 6/3"),
                string.Join(' ', told.Select(line => line.Split(' ')[1]).Where(code => code is "6/2" or "6/3" or "6/4")));
        }
        // One round alone shows three ids, so more than three means that later rounds brought new
        // wishes.
        Assert.True(seen.Count > 3);
        Assert.Empty(Wishes());
        World.Console.Run("day");
        Assert.Equal(3, Wishes().Length);
        // They are the guild's, not the hero's.
        Assert.Contains(mira.Ask(Module_31.write_31_4()), line => line.StartsWith("reply 6/3 ") && line.Contains("taskId:43"));
        Assert.Empty(Wishes());
    }

    [Fact]
    public void The_chosen_stack_is_taken_first()
    {
        mira.Ask(Module_31.write_31_44([]));
        const uint Larder = 403002, Cap = 2007;
        var own = mira.Hero.Goods;
        own.Give(new Goods(Cap, 6));
        own.Give(new Goods(Cap, 5) { Bound = false });
        // The unbound stack holds 5 and the bound one 6. Three bound ones are left at the end, so
        // the wish took 8: all 5 of the chosen stack first, then 3 bound.
        uint unbound = own.Bag.Items.Single(item => item.GoodsId == Cap && !item.Bound).Id;
        Assert.Contains(mira.Ask(Module_6.write_6_4(Larder, 0, unbound)), line => line.StartsWith("reply 6/4 TaskCommit code:0"));
        Assert.Equal((true, 3), (own.Bag.Items.Single(item => item.GoodsId == Cap).Bound, own.Bag.Items.Single(item => item.GoodsId == Cap).Count));
    }
}
