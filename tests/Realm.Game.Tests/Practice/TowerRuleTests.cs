using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the towers and the brave challenge take, pay and refuse.</summary>
public sealed class TowerRuleTests : PracticeTest
{
    const uint FirstFloor = 23001, FirstLayer = 23301, Ring = 25002, Babel = 12002, ClaySeal = 100601, Medal = 117001;

    readonly Player mira;

    public TowerRuleTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 30");
        mira.GoTo(Town);
    }

    string Answer(ByteStream request, string code) => mira.Ask(request).First(line => line.StartsWith($"reply {code} "));
    string Knock(uint map) => Answer(Module_4.write_4_1(map, 0, 0, 0), "4/1");

    void Load()
    {
        mira.Ask(Module_4.write_4_2());
        mira.Ask(Module_4.write_4_3());
    }

    Beast Guardian()
    {
        mira.Ask(Module_8.write_8_44());
        return mira.Hero.Place!.Beasts.Values.Single();
    }

    void Fell(Beast beast) => World.Step("a blow", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, beast, beast.Hp, mira.Hero));

    [Theory]
    [InlineData(FirstFloor + 1, 40841)]
    [InlineData(FirstLayer + 1, 40851)]
    [InlineData(Babel, 52801)]
    [InlineData(Ring, ResultCodes.NotOffered)]
    public void Nobody_walks_in_out_of_turn(uint map, int code) => Assert.Contains($"code:{code}", Knock(map));

    [Fact]
    public void A_title_of_the_second_order_waits_for_its_floor_which_pays_once()
    {
        World.Console.Run("rank 15");
        World.Console.Run($"give {Medal} 10");
        Assert.Contains("code:53202", Answer(Module_132.write_132_2(), "132/2"));
        World.Console.Run("moontide 5");
        mira.GoTo(FirstFloor);
        var guardian = Guardian();
        Assert.Equal(guardian.HpFull * 7 / 10, guardian.Hp);
        Fell(guardian);
        Assert.Contains("code:40841", Knock(FirstFloor));
        Assert.Contains("code:0", Answer(Module_132.write_132_2(), "132/2"));
        Assert.Equal(6ul, mira.Hero.Goods.Count(Medal));
    }

    [Theory]
    [InlineData(FirstFloor, 181)]
    [InlineData(FirstLayer, 181)]
    [InlineData(Ring, 121)]
    public void When_the_time_is_over_the_fight_is_lost_and_the_way_leads_out(uint map, int seconds)
    {
        if (map == Ring) mira.Ask(Module_169.write_169_2(1));
        else Knock(map);
        Load();
        World.Advance(seconds);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 4/15 ") && line.EndsWith("code:1"));
        World.Advance(61);
        Assert.Equal(Town, mira.Hero.Character.Map);
    }

    [Fact]
    public void A_layer_pays_once_and_sweeps_are_counted_and_paid_all_or_nothing()
    {
        string Sweep(ushort layer) => Answer(Module_8.write_8_92(layer), "8/92");
        Assert.Contains("code:40852", Sweep(1));
        for (int run = 0; run < 2; run++)
        {
            mira.Ask(Module_8.write_8_93(1));
            Load();
            Fell(Guardian());
        }
        Assert.Equal(15ul, mira.Hero.Goods.Count(Money.ArenaCoins));
        Assert.Contains("code:40852", Sweep(15));
        World.Console.Run($"give {Money.Diamonds} 1000");
        ulong diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        for (int sweep = 0; sweep < 7; sweep++) Assert.Contains("code:0", Sweep(2));
        Assert.Contains("code:40853", Sweep(2));
        Assert.Equal(diamonds - 150, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void A_layer_is_won_even_when_an_order_takes_back_those_below()
    {
        World.Console.Run("expedition 2");
        mira.Ask(Module_8.write_8_93(3));
        Load();
        World.Console.Run("expedition 0");
        Fell(Guardian());
        Assert.EndsWith("maxPass:3", Answer(Module_8.write_8_90(), "8/90"));
    }

    [Fact]
    public void A_duel_is_counted_once_and_paid_once_and_attempts_run_out()
    {
        mira.Ask(Module_169.write_169_5(0));
        Assert.Contains("code:56901", Answer(Module_169.write_169_2(2), "169/2"));
        mira.Ask(Module_169.write_169_2(1));
        mira.Ask(Module_169.write_169_2(1));
        Load();
        Wait(LongDuel);
        mira.Ask(Module_169.write_169_5(0));
        mira.Ask(Module_169.write_169_5(0));
        Assert.Contains("code:56903", Answer(Module_169.write_169_4(1), "169/4"));
        Assert.Equal(10ul, mira.Hero.Goods.Count(Money.ArenaCoins));
        Assert.DoesNotContain("challengeCount:2", Answer(Module_169.write_169_1(), "169/1"));
        for (int attempt = 0; attempt < 5; attempt++)
        {
            mira.Ask(Module_169.write_169_2(2));
            Load();
            mira.Ask(Module_169.write_169_5(1));
        }
        Assert.Contains("code:56902", Answer(Module_169.write_169_2(2), "169/2"));
    }

    [Fact]
    public void The_doors_of_Babel_ask_for_seals_and_each_wrong_one_breaks_one()
    {
        World.Console.Run("activity 101");
        Assert.Contains("code:52803", Knock(Babel + 1));
        Knock(Babel);
        Load();
        Assert.Contains("code:52802", Answer(Module_128.write_128_2(1), "128/2"));
        World.Console.Run($"give {ClaySeal} 4");
        byte door = 0;
        do World.Advance(2.5);
        while (Answer(Module_128.write_128_2(++door), "128/3").EndsWith("result:0"));
        World.Advance(2.5);
        Assert.Equal((Babel + 1, 3ul - door), (mira.Hero.Character.Map, mira.Hero.Goods.Count(ClaySeal)));
    }
}
