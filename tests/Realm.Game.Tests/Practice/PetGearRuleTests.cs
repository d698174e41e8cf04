/*
 * Drives pet gear, draws and the sprites' stall through client requests against a running practice
 * world. Begin signs Mira in, runs console orders that equip her and reads off what they sent; a
 * test then sends requests with Ask and checks both the reply lines and the hero's own goods and
 * power. Gear requests name one item by its id, so pieces are first looked up in the Spare store.
 * After a restart or an absence Mira has to enter again before she asks for more.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows pets to wear, and what the draws and the sprites' stall take; the journeys show the rest.</summary>
public sealed class PetGearRuleTests : PracticeTest
{
    const uint Collar = 1700000101, Claws = 1700000102, Charm = 1700000106, Polish = 900054, Bone = 100073, Egg = 100012;
    const byte Spare = 27, Treasure = 1, Eggs = 2;
    const uint Zephyr = 997, Tinder = 998, Novice = 120001;

    /// <summary>
    /// Takes the newest entry of that kind in the Spare store and throws when there is none, so a
    /// piece has to be given before its id is asked for.
    /// </summary>
    static uint Id(Player client, uint goods) => client.Hero.Goods[Spare].Items.Last(item => item.GoodsId == goods).Id;

    Player Begin(string orders = "")
    {
        var mira = Enter("Mira");
        // Level and first pet come before the test's own orders, which may rely on them. Empty
        // parts are dropped, so no orders at all leaves just these two.
        foreach (string order in ("level 40;pet 4;" + orders).Split(';', StringSplitOptions.RemoveEmptyEntries)) World.Console.Run(order);
        mira.Received();
        return mira;
    }

    /// <summary>
    /// The refusals are tried before the successes on purpose: collar and charm must still lie in
    /// the bag for the last two calls, which shows that a refusal takes nothing.
    /// </summary>
    [Fact]
    public void A_place_opens_on_the_expedition_and_takes_only_what_fits()
    {
        var mira = Begin($"give {Collar};give {Charm};expedition 2");
        (uint collar, uint charm) = (Id(mira, Collar), Id(mira, Charm));
        string Put(byte set, byte place, uint id) => mira.Ask(Module_5.write_5_53(set, place, id))[^1];

        // With expedition 2, place 3 of set 1 and place 0 of set 2 are still shut, and both answer
        // 40560. The next two places answer 40561, because the piece is of the wrong kind for
        // them.
        Assert.Contains("code:40560", Put(1, 3, collar));
        Assert.Contains("code:40560", Put(2, 0, collar));
        Assert.Contains("code:40561", Put(1, 6, collar));
        Assert.Contains("code:40561", Put(1, 1, charm));
        Assert.Contains($"code:{ResultCodes.NotOffered}", Put(9, 1, collar));
        Assert.Contains("code:0 ", Put(1, 0, collar));
        Assert.Contains("code:0 ", Put(5, 0, charm));
        // The charm went into set 5, yet asking with 0 finds it, so 0 is not limited to the first
        // set. The lines are joined because the piece may stand in any of them.
        Assert.Contains($"id:{charm}", string.Join('\n', mira.Ask(Module_5.write_5_52(0))));
    }

    [Fact]
    public void A_pet_gains_by_what_its_place_wears_and_a_restart_keeps_it()
    {
        var mira = Begin($"give {Collar};give {Claws};give {Polish} 500;expedition 5");
        ulong power = mira.Hero.Attributes.Power;
        // Both pieces go to the same place, so the claws push the collar back into the bag. The
        // count of two at the end depends on this.
        foreach (uint piece in (uint[])[Collar, Claws]) mira.Ask(Module_5.write_5_53(1, 0, Id(mira, piece)));
        Assert.True(mira.Hero.Attributes.Power > power);

        // Cuts the id of the worn piece out of the first reply line: what follows the first "{id:"
        // up to the next space.
        uint worn = uint.Parse(mira.Ask(Module_5.write_5_52(1))[0].Split("{id:")[1].Split(' ')[0]);
        var told = mira.Ask(Module_14.write_14_65(worn));
        Assert.Contains("set:1 isStren:1", told[0] + told[1] + told[2]);
        Assert.Contains(told, line => line.StartsWith("reply 14/65") && line.Contains("stren:1"));
        Assert.True(mira.Hero.Goods.Count(Polish) < 500);

        // Measured again after the strengthening, so that the comparison after the restart covers
        // the piece and its strengthening together.
        power = mira.Hero.Attributes.Power;
        Restart();
        mira = Enter("Mira");
        Assert.Equal(power, mira.Hero.Attributes.Power);
        Assert.Contains("wingLvl:1", mira.Ask(Module_5.write_5_52(1))[0]);
        mira.Ask(Module_5.write_5_54(1, 0));
        // One is the collar that was pushed out, the other the claws just taken off.
        Assert.Equal(2, mira.Hero.Goods[Spare].Items.Count);
    }

    /// <summary>
    /// Gear belongs to the place and not to the pet: the charm stays in set 1 while the two pets
    /// take turns there. Each pet is compared with itself, so it does not matter which kind is
    /// stronger.
    /// </summary>
    [Fact]
    public void Pets_that_change_places_change_clothes()
    {
        var mira = Begin($"pet 5;give {Charm}");
        mira.Ask(Module_5.write_5_53(1, 6, Id(mira, Charm)));
        (ulong leader, ulong other) = (Pets.Of(mira.Hero).Pets[0].Id, Pets.Of(mira.Hero).Pets[1].Id);
        // Reads a pet's power from its own update line. Without such a line the call throws, so
        // both pets must be reported after each swap.
        uint Power(ulong id, List<string> told) =>
            uint.Parse(told.Find(line => line.StartsWith($"reply 21/18 PetAttrUpdate id:{id} "))!.Split("fightPoint:")[1].Split(' ')[0]);
        var first = mira.Ask(Module_21.write_21_2(other, 1));
        var back = mira.Ask(Module_21.write_21_2(leader, 1));
        Assert.True(Power(leader, first) < Power(leader, back));
        Assert.True(Power(other, first) > Power(other, back));
    }

    [Fact]
    public void Destroying_pays_once_and_only_for_what_lies_in_the_bag()
    {
        var mira = Begin($"give {Collar};give {Claws}");
        (uint collar, uint claws) = (Id(mira, Collar), Id(mira, Claws));
        // One unknown id refuses the whole list; the collar named beside it is not destroyed.
        Assert.Contains($"code:{ResultCodes.NotOffered}", mira.Ask(Module_14.write_14_66([collar, 9999]))[^1]);
        Assert.Equal(2, mira.Hero.Goods[Spare].Items.Count);
        // The collar is named twice but paid once: the two pieces bring 10 polish together.
        mira.Ask(Module_14.write_14_66([collar, collar, claws]));
        Assert.Equal(10u, mira.Hero.Goods.Count(Polish));
        Assert.Contains($"code:{ResultCodes.NotOffered}", mira.Ask(Module_14.write_14_66([collar]))[^1]);
    }

    [Fact]
    public void One_draw_is_free_and_the_next_ones_are_paid()
    {
        var mira = Begin($"give {Bone} 10");
        // The free draw leaves the ten bones alone. The ten draws after it use them up, and 1 + 10
        // draws make the 11 items counted below.
        Assert.Contains("code:0 ", mira.Ask(Module_166.write_166_2(Treasure, 1)).First(line => line.StartsWith("reply 166/2")));
        Assert.Equal(10u, mira.Hero.Goods.Count(Bone));
        mira.Ask(Module_166.write_166_2(Treasure, 10));
        Assert.Equal(0u, mira.Hero.Goods.Count(Bone));
        Assert.Equal(11, mira.Hero.Goods[Spare].Items.Count);
        Assert.Contains("code:65007", mira.Ask(Module_166.write_166_2(Treasure, 1))[^1]);

        World.Console.Run($"give {Egg} 10");
        int pets = Pets.Of(mira.Hero).Pets.Count;
        Assert.Contains("score:100", mira.Ask(Module_166.write_166_2(Eggs, 10)).First(line => line.StartsWith("reply 166/2")));
        Assert.True(Pets.Of(mira.Hero).Pets.Count > pets);
        Assert.Equal(0u, mira.Hero.Goods.Count(Egg));
    }

    [Fact]
    public void A_sprite_serves_for_its_time_and_only_the_first_is_sold_after_the_first_week()
    {
        var mira = Begin("give 900001 1000");
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Assert.Contains("expire:", mira.Ask(Module_153.write_153_2(Zephyr))[^1]);
        Assert.Equal(diamonds - 60, mira.Hero.Goods.Count(Money.Diamonds));
        uint Deed(uint goods) => mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == goods)!.Id;
        var told = mira.Ask(Module_5.write_5_59(Deed(120011)));
        // The list of serving sprites has to reach the client before the answer to the use.
        Assert.True(told.FindIndex(line => line.StartsWith("reply 153/1")) < told.FindIndex(line => line.StartsWith("reply 5/59")));

        // One of each type; and a hero who never changed the job has room for only one.
        mira.Ask(Module_153.write_153_2(Tinder));
        Assert.Contains("code:0 ", mira.Ask(Module_5.write_5_59(Deed(120012)))[^1]);
        Assert.Contains("code:40565", mira.Ask(Module_5.write_5_59(Deed(120011)))[^1]);
        World.Console.Run($"give {Novice}");
        Assert.Contains("code:40566", mira.Ask(Module_5.write_5_59(Deed(Novice)))[^1]);

        // The absence is counted in hours: 169 is seven days and one hour, just past the first
        // week. It also signs Mira out, hence the new Enter.
        World.Console.Run("away 169");
        mira = Enter("Mira");
        Assert.Contains("code:55301", mira.Ask(Module_153.write_153_2(Tinder))[^1]);
        Assert.Contains("code:0 ", mira.Ask(Module_153.write_153_2(Zephyr))[^1]);
        mira.GoTo(Town);
        World.Advance(2);
        Assert.Contains("deedList:[]", mira.Ask(Module_153.write_153_1())[^1]);
    }
}
