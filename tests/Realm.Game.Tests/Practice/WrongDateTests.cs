using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The machine's date is wrong for one evening, and right again on the next.</summary>
public sealed class WrongDateTests : PracticeTest
{
    const uint Tea = 100049, Candle = 100503, Zephyr = 120011, WhiteOrder = 1001;
    const int RisingStar = 7;

    /// <summary>What runs out sooner or later, and what the age of the world decides, as clients are told of it.</summary>
    static List<string> Known(Player player) =>
    [
        .. ((ByteStream[])[Module_42.write_42_1(), Module_72.write_72_1(), Module_153.write_153_1(), Module_171.write_171_1(), Module_8.write_8_80()])
            .SelectMany(player.Ask).Where(line => line.Split(' ')[1] is "42/1" or "72/1" or "153/1" or "171/1" or "8/80"),
        .. player.Welcome.FindAll(line => line.Split(' ')[1] is "1/2" or "3/52" or "3/67" or "45/33").Distinct(),
    ];

    void BuyAll(Player player)
    {
        World.Console.Run("level 60");
        foreach (string order in (string[])[$"title {RisingStar}", $"look {WhiteOrder} 259200", "trial 100"]) World.Console.Run(order);
        player.Hero.Goods.Give(new(Tea), new(Candle), new Goods(Zephyr) { Expire = World.Timestamp + 259200 });
        uint Id(uint goods) => player.Hero.Goods.Bag.Items.First(item => item.GoodsId == goods).Id;
        foreach (uint drunk in (uint[])[Tea, Candle]) player.Ask(Module_5.write_5_3(Id(drunk), ""));
        Assert.Contains("code:0", Answer(player, Module_5.write_5_59(Id(Zephyr)), "5/59"));
        World.Step("a payment", () => World.Feature<Payments>().Products.First(product => product.Code == "realm.card.2001").Deliver(player.Hero));
    }

    [Theory]
    [InlineData(2000)]
    [InlineData(2035)]
    public void It_takes_nothing_away_and_makes_nobody_older(int year)
    {
        Enter("Mira");
        World.Console.Run("away 240");
        BuyAll(Enter("Mira"));
        Restart();
        var before = Known(Enter("Mira"));

        Restart(year);
        var mira = Enter("Mira");
        Wait(40);
        if (year == 2035) Assert.DoesNotContain(Known(mira), line => line.Contains($"id:{WhiteOrder} ") || line.Contains($"key:{RisingStar} ") || line.Contains($"{Zephyr}"));
        Restart();
        Assert.Equal(before, Known(Enter("Mira")));
    }

    [Fact]
    public void What_it_begins_does_not_last_for_years_and_a_paid_card_begins_again()
    {
        Restart(2035);
        var mira = Enter("Mira");
        BuyAll(mira);
        Restart();
        mira = Enter("Mira");
        string known = string.Join('\n', Known(mira));
        Assert.DoesNotContain($"id:{WhiteOrder} ", known);
        Assert.DoesNotContain($"{Zephyr}", known);
        Assert.Contains("42/1 TitleInfo ids:[] ", known);
        Assert.DoesNotMatch(@"171/1 .*(state|lastTime):[1-9]", known);
        Assert.Contains(" effValue:0 ", known);
        Assert.Contains("id:2001 remainDays:30 ", known);
        Assert.Equal(0ul, World.Feature<Studies>().Extra(mira.Hero, 100));
    }

    [Fact]
    public void A_world_that_opened_with_it_opens_on_the_first_honest_day()
    {
        Restart(2000);
        Enter("Mira");
        Wait(40);
        Restart();
        Assert.Equal(World.Timestamp, World.Feature<Characters>().WorldOpened);
        Assert.Contains(Enter("Mira").Welcome, line => line.StartsWith("reply 3/52 ") && line.Contains("30"));
        Assert.Equal(80, World.Feature<LevelCap>().Now);
    }
}
