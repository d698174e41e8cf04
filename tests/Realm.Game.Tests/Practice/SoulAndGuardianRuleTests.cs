/*
 * Checks element souls and guardians by sending requests for items the hero has just been given
 * and reading the reply codes, the stores and what a neighbour sees. Requests name an item by the
 * id it has in its store, so Bag looks that up after the gift. Restarts in the middle of a test
 * show that an inlaid soul and a guardian's progress are kept. Console commands supply the level,
 * floor and guardian progress that the rules ask for.
 */
using Realm.Practice.World;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of element souls and guardians, and what it keeps.</summary>
public sealed class SoulAndGuardianRuleTests : PracticeTest
{
    const uint Faint = 360011, Clear = 360012, Little = 381001, Sworn = 381002, SpiritPower = 900041;
    const ushort SwornRecipe = 3001;

    /// <summary>
    /// Finds the stack of these goods in the given store and returns its own id. It throws if there
    /// is none, so calling it also proves that the item is there.
    /// </summary>
    static uint Bag(Hero hero, byte store, uint goods) => hero.Goods[store].Items.Find(item => item.GoodsId == goods)!.Id;

    /// <summary>
    /// The refusals go from the outside in: no floor yet gives 54802, an orb not open gives 65000,
    /// and a soul too high for floor 1 gives 54803. Only then is the faint soul accepted.
    /// </summary>
    [Fact]
    public void A_soul_needs_its_orb_and_its_floor_and_the_old_one_comes_back()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 50");
        mira.Hero.Goods.Give(new Goods(Faint), new Goods(Clear));
        uint faint = Bag(mira.Hero, Stores.Souls, Faint), clear = Bag(mira.Hero, Stores.Souls, Clear);
        Assert.Contains(mira.Ask(Module_148.write_148_5(1, faint, 1, false)), line => line.Contains("code:54802"));
        World.Console.Run("floor 1");
        Assert.Contains(mira.Ask(Module_148.write_148_5(2, faint, 1, false)), line => line.Contains("code:65000"));
        Assert.Contains(mira.Ask(Module_148.write_148_5(1, clear, 1, false)), line => line.Contains("code:54803"));
        Assert.Contains(mira.Ask(Module_148.write_148_5(1, faint, 1, false)), line => line.StartsWith("reply 148/5 ElemSoulInlay code:0"));
        World.Console.Run("floor 5");
        mira.Ask(Module_148.write_148_5(1, clear, 1, false));
        // The clear soul has left the store and the faint one is back in it, which shows the
        // exchange without reading the reply.
        Assert.Equal([Faint], mira.Hero.Goods[Stores.Souls].Items.Select(item => item.GoodsId));

        Restart();
        mira = Enter("Mira");
        Assert.Contains(mira.Ask(Module_148.write_148_4()), line => line.Contains($"val:{Clear}"));
    }

    /// <summary>
    /// Refused are an empty choice, the same soul twice, and a real soul beside an unknown id. The
    /// last matters most: if souls were resolved one by one, the faint one would already have paid
    /// before the unknown id was met. Both together then give 35.
    /// </summary>
    [Fact]
    public void Souls_are_resolved_all_or_none()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 50");
        mira.Hero.Goods.Give(new Goods(Faint), new Goods(Clear));
        uint faint = Bag(mira.Hero, Stores.Souls, Faint), clear = Bag(mira.Hero, Stores.Souls, Clear);
        foreach (uint[] wrong in (uint[][])[[], [faint, faint], [faint, 9999]])
            Assert.Contains(mira.Ask(Module_148.write_148_7([.. wrong.Select(id => new PKeyValue { key = id, val = 1 })])),
                line => line.Contains("code:65000"));
        Assert.Equal(0u, mira.Hero.Goods.Count(SpiritPower));
        mira.Ask(Module_148.write_148_7([new() { key = faint, val = 1 }, new() { key = clear, val = 1 }]));
        Assert.Equal(35u, mira.Hero.Goods.Count(SpiritPower));
    }

    [Fact]
    public void A_guardian_learns_is_seen_and_becomes_a_greater_one()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.GoTo(Town);
        bert.GoTo(Town);
        mira.Hero.Goods.Give(new Goods(Little));
        // Empties Bert's replies, so that what he receives next comes from Mira putting on the
        // guardian.
        bert.Received();
        mira.Ask(Module_170.write_170_3(Bag(mira.Hero, Stores.Bag, Little)));
        Assert.Contains(bert.Received(), line => line.Contains($"{{key:41 value:[{Little}]}}"));
        World.Console.Run("guardian 45");

        Restart();
        mira = Enter("Mira");
        // The 45 given before the restart is read back as two stars and a praise of 5.
        Assert.Contains(mira.Ask(Module_170.write_170_1()), line => line.Contains("praise:5") && line.Contains("star:2"));
        World.Console.Run("level 30");
        mira.Hero.Goods.Give(new Goods(Little), new Goods(Money.Gold, 5000));
        // Crafting answers with a takeoff, so the guardian Mira wears is used up along with the
        // one in her bag and the gold. Looking up the sworn one next proves it was made, and at
        // level 30 putting it on is refused.
        Assert.Contains(mira.Ask(Module_5.write_5_27(SwornRecipe, 1, true)), line => line.StartsWith("reply 170/4 GuarderTakeoff code:0"));
        Assert.Contains(mira.Ask(Module_170.write_170_3(Bag(mira.Hero, Stores.Bag, Sworn))), line => line.Contains("code:57001"));
    }
}
