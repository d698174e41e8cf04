/*
 * Plays the giving of flowers through client requests: Give sends request 52/3 and returns its
 * single 52/3 reply, whose code the tests compare. Each test puts goods straight into a bag first,
 * then reads bags and charm off the heroes to see what a gift took and brought. After a restart
 * the players are entered anew, so whatever is still found then was saved.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class FlowerRuleTests : PracticeTest
{
    const byte Posy = 1, Roses = 3, Eggs = 4;
    const uint PosyGoods = 100043, Diamonds = 900001;

    [Fact]
    public void What_is_given_costs_once_and_all_of_it_is_kept()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Hero.Goods.Give(new Goods(PosyGoods, 3));

        // Five refusals in a row: to herself, to an id that no player here has, none at all, four
        // out of three held, and roses for diamonds that she was not given. The count below shows
        // that none of them took a posy.
        Assert.Contains("code:45202", Give(mira, mira.Hero.Id, true, Posy, 1));
        Assert.Contains("code:45201", Give(mira, 7, true, Posy, 1));
        Assert.Contains("code:45204", Give(mira, bert.Hero.Id, true, Posy, 0));
        Assert.Contains("code:65", Give(mira, bert.Hero.Id, true, Posy, 4));
        Assert.Contains("code:5", Give(mira, bert.Hero.Id, false, Roses, 1));
        Assert.Equal(3u, mira.Hero.Goods.Count(PosyGoods));

        Assert.EndsWith("code:0", Give(mira, bert.Hero.Id, true, Posy, 3));
        // Three posies bring the giver 6 charm, 2 for each, and the receiver 15, 5 for each.
        Assert.Equal((0u, 6u, 15u), (mira.Hero.Goods.Count(PosyGoods), mira.Hero.Whole().charm, bert.Hero.Whole().charm));

        Restart();
        bert = Enter("Bert");
        Assert.Contains(bert.Welcome, line => line.StartsWith("reply 52/5 FlowerRecvMsgNum num:1"));
        Assert.Contains("times:3", string.Join('\n', bert.Ask(Module_52.write_52_6(Posy))));
        // The same request again is refused, so a gift is answered once, even one that was
        // received before the restart.
        Assert.Contains("code:45205", string.Join('\n', bert.Ask(Module_52.write_52_6(Posy))));
        Assert.Contains("num:3", string.Join('\n', bert.Ask(Module_52.write_52_11(Posy, 1))));
    }

    [Fact]
    public void Eggs_take_no_more_charm_than_there_is()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Hero.Goods.Give(new Goods(Diamonds, 1000));
        Give(mira, bert.Hero.Id, false, Posy, 1);
        Assert.Equal(5u, bert.Hero.Whole().charm);
        // One posy brought 5 charm and thirty eggs are meant to take more. Charm is unsigned, so
        // the loss has to stop at 0 instead of wrapping round.
        Give(mira, bert.Hero.Id, false, Eggs, 30);
        Assert.Equal(0u, bert.Hero.Whole().charm);
    }

    [Fact]
    public void Everybody_catches_each_thing_of_a_shower_once()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Hero.Goods.Give(new Goods(Diamonds, 200));
        Give(mira, bert.Hero.Id, false, Roses, 1);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 52/9") && line.Contains("effectId:1"));
        foreach (string name in (string[])["Mira", "Bert"])
        {
            // It falls on after a restart of the world.
            if (name == "Bert") Restart();
            var player = Enter(name);
            Assert.Contains("code:0 ", string.Join('\n', player.Ask(Module_52.write_52_10(1, PosyGoods))));
            Assert.Contains("code:45206", string.Join('\n', player.Ask(Module_52.write_52_10(1, PosyGoods))));
            Assert.Contains("code:45206", string.Join('\n', player.Ask(Module_52.write_52_10(1, Diamonds))));
            // One posy in the bag shows that the refused second catch gave nothing.
            Assert.Equal(1u, player.Hero.Goods.Count(PosyGoods));
        }
    }

    static string Give(Player player, ulong other, bool useGoods, byte type, uint count) =>
        player.Ask(Module_52.write_52_3(other, useGoods, type, count, "")).Single(line => line.StartsWith("reply 52/3"));
}
