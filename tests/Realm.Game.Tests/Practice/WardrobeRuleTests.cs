using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of looks and suits, and what runs out; the journeys show the rest.</summary>
public sealed class WardrobeRuleTests : PracticeTest
{
    const uint WhiteOrder = 1001, Garb = 7005, RoseRobe = 7006, PartyHat = 60104, PartyHatGoods = 7153, Silk = 100710;

    Player Grown()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 30");
        return mira;
    }

    static string Code(int code) => $"code:{code} ";
    static void Answers(Player player, int code, ByteStream request) => Assert.Contains(Code(code), player.Ask(request)[^1] + " ");

    static List<string> Use(Player player, uint goods)
    {
        player.Hero.Goods.Give(new Goods(goods));
        player.Received();
        return player.Ask(Module_5.write_5_3(player.Hero.Goods.Bag.Items.First(item => item.GoodsId == goods).Id, ""));
    }

    [Fact]
    public void A_look_is_activated_once_and_told_before_its_goods_are_gone()
    {
        var mira = Grown();
        var told = Use(mira, Garb);
        Assert.True(told.FindIndex(line => line.StartsWith("reply 72/4 ")) is >= 0 and var look
            && look < told.FindIndex(line => line.StartsWith("reply 5/") && !line.StartsWith("reply 5/3 ")));
        Assert.Contains(Code(47203), Use(mira, Garb)[^1]);
        Assert.Contains(Code(47204), Use(mira, RoseRobe)[^1]);
        Assert.Equal((1u, 1u), (mira.Hero.Goods.Count(Garb), mira.Hero.Goods.Count(RoseRobe)));
    }

    [Fact]
    public void Only_what_is_owned_is_saved_and_where_it_belongs()
    {
        var mira = Grown();
        Answers(mira, 47202, Module_72.write_72_2(1, 0, WhiteOrder, 0, 0, 0, 0, 0));
        Use(mira, Garb);
        Answers(mira, 47202, Module_72.write_72_2(1, 0, 0, WhiteOrder, 0, 0, 0, 0));
        Answers(mira, 47206, Module_72.write_72_2(5, 0, WhiteOrder, 0, 0, 0, 0, 0));
        Answers(mira, 47206, Module_72.write_72_3(2));
        Answers(mira, 0, Module_72.write_72_2(1, 0, WhiteOrder, 0, 0, 0, 0, 0));
        Assert.Equal(WhiteOrder, mira.Hero.Seen().fashion);
        Restart();
        Assert.Equal(WhiteOrder, Enter("Mira").Hero.Seen().fashion);
    }

    [Fact]
    public void A_star_costs_silk_and_the_last_is_the_last()
    {
        var mira = Grown();
        Use(mira, Garb);
        Answers(mira, 65007, Module_72.write_72_5(WhiteOrder));
        mira.Hero.Goods.Give(new Goods(Silk, 31));
        for (int star = 1; star <= 5; star++) Answers(mira, 0, Module_72.write_72_5(WhiteOrder));
        Answers(mira, 47205, Module_72.write_72_5(WhiteOrder));
        Assert.Equal(1u, mira.Hero.Goods.Count(Silk));
    }

    [Fact]
    public void The_stars_of_a_look_that_has_run_out_wait_for_its_return()
    {
        var mira = Grown();
        World.Console.Run($"look {WhiteOrder} 60");
        mira.Hero.Goods.Give(new Goods(Silk, 31));
        Answers(mira, 0, Module_72.write_72_5(WhiteOrder));
        World.Console.Run("day");
        Answers(mira, 47202, Module_72.write_72_5(WhiteOrder));
        Restart();
        Assert.Contains(Use(Enter("Mira"), Garb), line => line.StartsWith("reply 72/4 ") && line.Contains("star:1"));
    }

    [Fact]
    public void A_look_that_runs_out_while_it_is_worn_leaves_the_hero_dressed()
    {
        var mira = Grown();
        Use(mira, PartyHatGoods);
        Answers(mira, 0, Module_72.write_72_2(1, 0, 0, 0, 0, PartyHat, 0, 0));
        Assert.Equal(PartyHat, mira.Hero.Seen().mouth);
        for (int i = 0; i < 4; i++) World.Console.Run("day");
        World.Advance(2);
        Assert.Equal(0u, mira.Hero.Seen().mouth);
        Assert.DoesNotContain($"id:{PartyHat} ", mira.Ask(Module_72.write_72_1())[^1]);
        // The client has taken it out of the suit, so a new one waits to be put on.
        Use(mira, PartyHatGoods);
        Assert.Equal(0u, mira.Hero.Seen().mouth);
    }
}
