/*
 * Tries what makes a hero stronger: slots strengthened and refined, stars, awakening and seals on
 * worn gear, and the loot that supplies them. The tests share one hero, entered by the
 * constructor, and the helpers Give, Wear and Answer, which fill the bag, dress her and fetch the
 * code of a reply. Most tests go through the refusals first and then the success, and compare
 * stones, money or attack to see that a refusal took nothing.
 */
using Realm.Practice;
using Realm.Practice.World;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

public sealed class GrowthRuleTests : PracticeTest
{
    const uint Whetstone = 100001, StarStone = 100101, OneStar = 201100601, TwoStars = 201100602;
    const int IsClosed = 41423, NeedsStars = 41433, NotWorn = 41441, WrongSpares = 41443,
        WrongSeal = 41444;

    readonly Player mira;

    /// <summary>
    /// xUnit makes a new instance for each test and each InlineData row, so none of them sees a
    /// Mira that another has changed.
    /// </summary>
    public GrowthRuleTests() => mira = Enter("Mira");

    uint Give(uint goodsId, ulong count = 1)
    {
        mira.Hero.Goods.Give(new Goods(goodsId, count));
        // The id of the last item in the bag, or 0 if the bag is empty. It is the new piece only
        // when the goods were added at the end of the bag, so money given this way has no useful
        // id.
        return mira.Hero.Goods.Bag.Items.LastOrDefault()?.Id ?? 0;
    }

    string Answer(ByteStream request)
    {
        // Empties what has come in before, so that the last line with a code belongs to this
        // request. The blank added at the end lets Answers find "code:0 " even where the code ends
        // the line, without taking it for the start of a longer number.
        mira.Received();
        return mira.Ask(request).Last(line => line.Contains("code:")) + " ";
    }

    void Answers(int code, ByteStream request) => Assert.Contains($"code:{code} ", Answer(request));

    Item Wear(uint piece)
    {
        World.Console.Run($"wear {piece}");
        return mira.Hero.Goods[Stores.Worn].Items.Single(item => item.GoodsId == piece);
    }

    [Fact]
    public void A_slot_is_strengthened_for_stones_and_waits_at_its_stage()
    {
        Give(Whetstone, 50);
        Give(Money.Gold, 9000);
        Answers(IsClosed, Module_14.write_14_1(1, 1, []));
        World.Console.Run("level 40");
        Answers(ResultCodes.NotOffered, Module_14.write_14_1(2, 1, []));
        Answers(ResultCodes.NotOffered, Module_14.write_14_1(1, 11, []));
        Assert.Contains("star:1 ", Answer(Module_14.write_14_1(1, 1, [])));
        // One step costs two stones, 50 - 2 = 48. The count is the same at the end, as the refusal
        // at stage ten takes none.
        Assert.Equal(48u, mira.Hero.Goods.Count(Whetstone));
        World.Console.Run("strengthen 0 10");
        Answers(NeedsStars, Module_14.write_14_1(1, 1, []));
        Assert.Equal(48u, mira.Hero.Goods.Count(Whetstone));
    }

    [Fact]
    public void A_reward_teaches_what_the_client_shows_which_counts_in_the_bonus_of_the_world()
    {
        World.Console.Run("level 25");
        ulong before = mira.Hero.Character.Exp;
        mira.Hero.Goods.Give(new Goods(Goods.Experience, 1000));
        // Of 1000 handed out 1100 arrive, a tenth more through the bonus of the world.
        Assert.Equal(before + 1100, mira.Hero.Character.Exp);
    }

    [Theory]
    [InlineData("strengthen 0 1", 13)]
    [InlineData("strengthen 0 2", 26 + 12)]         // and the first grade
    [InlineData("refine 0 1", 11)]
    public void The_levels_of_slots_add_what_their_tables_say_and_are_saved(string order, uint gain)
    {
        World.Console.Run("level 30");
        // Read after the level is set, so that the difference comes from the order alone.
        ulong attack = mira.Hero.Attributes[Attr.AttackMax];
        World.Console.Run(order);
        Assert.Equal(attack + gain, mira.Hero.Attributes[Attr.AttackMax]);
        Restart();
        Assert.Equal(attack + gain, Enter("Mira").Hero.Attributes[Attr.AttackMax]);
    }

    [Fact]
    public void Monsters_leave_all_that_gear_needs_to_grow()
    {
        World.Console.Run("level 60");
        mira.GoTo(Wood);
        // The bosses below are made by hand and never stand in a place; they borrow the home of a
        // living beast only because a Beast needs one.
        var (loot, home) = (World.Feature<Realm.Practice.Features.Loot>(), mira.Hero.Place!.Beasts.Values.First().Home);
        // Bosses of levels 30, 38 and 46.
        var found = ((uint[])[14005, 14009, 14013]).Select(kind => new Beast(1, World.Rules.Row<SysMonsterVo>(kind)!, home))
            .SelectMany(boss => Enumerable.Range(0, 300).SelectMany(_ => loot.FeatureFinds(mira.Hero, boss)))
            .Select(goods => goods.Id).ToHashSet();
        Assert.Empty(((uint[])[Whetstone, Whetstone + 1, Whetstone + 2, StarStone, StarStone + 1]).Except(found));
        // The first three digits of a six-digit id tell the kind of seal: 342101 / 1000 = 342.
        foreach (uint seals in (uint[])[341, 342, 343]) Assert.Contains(found, id => id / 1000 == seals);
        Assert.Contains(found, id => World.Rules.Row<SysEquipVo>(id) is { type: 1, color: >= 5, star: [> 0, ..] });
    }

    [Fact]
    public void A_star_takes_the_piece_its_stones_and_its_spares_or_nothing()
    {
        World.Console.Run("level 40");
        var sword = Wear(OneStar);
        uint spare = Give(OneStar), plain = Give(Whetstone);
        // The first piece is the one to be raised and the others are its spares.
        ByteStream Add(params uint[] pieces) => Module_14.write_14_47(2062, false, [.. pieces]);
        // Refused as spares are none at all, a stone, and the sword itself. Then a piece from the
        // bag is refused in first place, because only worn gear can be raised.
        Answers(WrongSpares, Add(sword.Id));
        Answers(WrongSpares, Add(sword.Id, plain));
        Answers(WrongSpares, Add(sword.Id, sword.Id));
        Answers(NotWorn, Add(spare, sword.Id));
        // The pieces are right but stones and gold are missing. The same spare serves for the
        // success below, so this attempt has not used it up.
        Assert.DoesNotContain("code:0 ", Answer(Add(sword.Id, spare)));
        Give(StarStone, 2);
        Give(Money.Gold, 2000);
        Answers(0, Add(sword.Id, spare));
        // The sword stays the same item and only its kind changes, so the reference taken before
        // still holds.
        Assert.Equal((TwoStars, 0u), (sword.GoodsId, mira.Hero.Goods.Count(StarStone)));
        Assert.Null(mira.Hero.Goods.Bag.Find(spare));
    }

    [Fact]
    public void The_world_sells_what_is_missing_at_the_price_that_it_names()
    {
        World.Console.Run("level 44");
        var sword = Wear(TwoStars);
        Give(Money.Diamonds, 500);
        uint before = mira.Hero.Goods.Count(Money.Diamonds);
        string quote = Answer(Module_14.write_14_70(2, sword.Id, 1, []));
        // Takes the number after the first "val:" up to a blank or a closing bracket, so
        // "val:120}" would give 120.
        uint price = uint.Parse(quote.Split("val:")[1].Split([' ', '}', ']'])[0]);
        // The last argument lets diamonds pay for what is missing, and the sum taken must be the
        // one quoted.
        Answers(0, Module_14.write_14_71(sword.Id, [], true));
        Assert.Equal((1, before - price), (sword.AwakenLevel, mira.Hero.Goods.Count(Money.Diamonds)));
        Assert.Contains("isCanBuy:false", Answer(Module_14.write_14_70(2, 12345, 1, [])));
    }

    [Fact]
    public void A_seal_raises_what_it_is_made_for_and_never_lowers_it()
    {
        World.Console.Run("level 44");
        var sword = Wear(TwoStars);
        Give(7021);
        Give(342101);
        ulong attack = mira.Hero.Attributes[Attr.AttackMax];
        // A seal that does not suit the sword is refused; the right one adds 80 attack and uses up
        // 342101 only. Seal 1 is refused afterwards, so the sword keeps what it has.
        Answers(WrongSeal, Module_14.write_14_7(sword.Id, 12102));
        Answers(0, Module_14.write_14_7(sword.Id, 12101));
        Answers(WrongSeal, Module_14.write_14_7(sword.Id, 1));
        Assert.Equal(attack + 80, mira.Hero.Attributes[Attr.AttackMax]);
        Assert.Equal((1u, 0u), (mira.Hero.Goods.Count(7021), mira.Hero.Goods.Count(342101)));
    }
}
