/*
 * Sends requests for mounts and wings, mostly ones that must fail, and compares the result code in
 * the last line of the answer. Grown brings Mira to level 30, and console orders or given goods
 * then remove one obstacle at a time, so that the next request meets the next rule. Counts of
 * goods at the end show that refused requests took nothing.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of mounts and wings; the journeys show the rest.</summary>
public sealed class MountRuleTests : PracticeTest
{
    const uint Pony = 1001, Tusker = 11, Whistle = 100411, Carrot = 100401, Dust = 100300, SkyIron = 100304, Key = 2008;

    Player Grown()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 30");
        return mira;
    }

    /// <summary>
    /// Only the last line counts, as other messages may come before the result. With code 0 it
    /// checks the opposite, that the request succeeded.
    /// </summary>
    static void Refused(Player player, ByteStream request, int code) => Assert.Contains($"code:{code}", player.Ask(request)[^1]);
    /// <summary>
    /// Throws when the bag holds none of the goods, so they must be given first.
    /// </summary>
    static uint StackOf(Player player, uint goods) => player.Hero.Goods.Bag.Items.First(item => item.GoodsId == goods).Id;

    [Fact]
    public void Mounts_need_their_level_their_condition_and_a_full_bar()
    {
        Refused(Enter("Mira"), Module_68.write_68_12(Pony), 46801);
        var mira = Grown();
        Refused(mira, Module_68.write_68_12(2), 46804);
        Refused(mira, Module_68.write_68_12(Tusker), 65007);
        Refused(mira, Module_68.write_68_5(Tusker), 46802);
        Refused(mira, Module_68.write_68_9(1), 46802);
        Refused(mira, Module_68.write_68_6(), 46806);
        mira.Hero.Goods.Give(new Goods(Whistle, 2), new Goods(Carrot, 50));
        // One of the two whistles brings the mount. The second request for it is refused with
        // 46803, and the count below shows that the other whistle was kept.
        Refused(mira, Module_5.write_5_3(StackOf(mira, Whistle), ""), 0);
        Refused(mira, Module_68.write_68_12(Tusker), 46803);
        mira.Ask(Module_68.write_68_2(Carrot, 1));
        Refused(mira, Module_68.write_68_2(Carrot, 0), 46805);
        Refused(mira, Module_68.write_68_6(), 65007);
        Assert.Equal(1u, mira.Hero.Goods.Count(Whistle));
        // Of 50 carrots two to four may have been eaten; the refused feeding must not add to that.
        Assert.InRange(mira.Hero.Goods.Count(Carrot), 46u, 48u);
        World.Console.Run("mount 30");
        Refused(mira, Module_68.write_68_2(Carrot, 0), 46807);
    }

    [Fact]
    public void A_bridle_from_the_shop_brings_its_mount_once()
    {
        var mira = Grown();
        mira.Hero.Goods.Give(new Goods(7002, 2));
        Refused(mira, Module_68.write_68_5(2), 46802);
        uint bridle = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == 7002)!.Id;
        for (int i = 0; i < 2; i++) mira.Ask(Module_5.write_5_4(bridle, 1));
        // Two bridles were there and it was used twice, yet one is left: the second use found the
        // mount already owned and took nothing.
        Assert.Equal(1u, mira.Hero.Goods.Count(7002));
        Assert.Equal("reply 68/5 MountInUse code:0 mountId:2", mira.Ask(Module_68.write_68_5(2))[^1]);
    }

    [Fact]
    public void A_rider_may_ask_again_changes_its_mount_in_the_saddle_and_gains_no_power_by_it()
    {
        var mira = Grown();
        mira.GoTo(Field);
        mira.Hero.Goods.Give(new Goods(Whistle));
        foreach (uint mount in (uint[])[Tusker, Pony]) mira.Ask(Module_68.write_68_12(mount));
        mira.Ask(Module_68.write_68_5(Pony));
        // Power is taken before she mounts and compared after she has asked twice to ride, so a
        // bonus added by either request would show.
        ulong power = mira.Hero.Attributes.Power;
        mira.Ask(Module_68.write_68_9(1));
        Assert.Equal(["reply 68/9 MountRide code:0 opt:1"], mira.Ask(Module_68.write_68_9(1)));
        Assert.Equal((power, 4300ul), (mira.Hero.Attributes.Power, mira.Hero.Attributes[Attr.Speed]));
        // No new request to ride is sent: the change alone must raise the speed from 4300 to 4600
        // and show the other mount.
        mira.Ask(Module_68.write_68_5(Tusker));
        Assert.Equal((Tusker, 4600ul), (mira.Hero.Seen().mountId, mira.Hero.Attributes[Attr.Speed]));
        mira.GoTo(Cave);
        Assert.Equal(0u, mira.Hero.Seen().mountId);
    }

    [Fact]
    public void Wings_never_show_a_tenth_star_and_end_at_their_last_grade()
    {
        var mira = Grown();
        Refused(mira, Module_51.write_51_13(2001), 45104);
        Refused(mira, Module_51.write_51_9(1001), 45102);
        Refused(mira, Module_51.write_51_3(), 65007);
        // Grade 14 with nine stars is one step below the next grade, so the following step must
        // show grade 15 with no stars, not a tenth star.
        World.Console.Run("wings 14 9");
        Refused(mira, Module_51.write_51_2(false), 65007);
        mira.Hero.Goods.Give(new Goods(Dust, 999));
        Assert.Contains("grade:15 star:0", mira.Ask(Module_51.write_51_14())[^1]);
        Refused(mira, Module_51.write_51_2(true), 45105);
    }

    [Fact]
    public void Pieces_need_room_and_their_grade_and_fit_only_the_wings()
    {
        const uint piece = 701002010;
        var mira = Grown();
        mira.Hero.Goods.Give(new Goods(SkyIron, 5), new Goods(piece));
        uint id = StackOf(mira, piece);
        Refused(mira, Module_51.write_51_10(0, id), 45104);
        Refused(mira, Module_51.write_51_10(0, StackOf(mira, SkyIron)), 5133);
        // A piece for the wings must not be worn through the request for ordinary gear; the exact
        // code does not matter here.
        Assert.DoesNotContain("code:0", mira.Ask(Module_5.write_5_6(id, 0, 0))[^1]);
        World.Console.Run("wings 2");
        Refused(mira, Module_51.write_51_10(0, id), 0);
        // Fills the bag until Give reports a failure. Both requests below need a free place, and
        // the count of sky iron shows that nothing was paid before the room was checked.
        while (mira.Hero.Goods.Give(new Goods(Key, 99)) == 0) { }
        Refused(mira, Module_51.write_51_12(1, 1, 0, 1), 65006);
        Refused(mira, Module_51.write_51_11(0, id), 65006);
        Assert.Equal(5u, mira.Hero.Goods.Count(SkyIron));
    }

    [Fact]
    public void Monsters_leave_all_that_mounts_and_wings_need()
    {
        var mira = Grown();
        mira.GoTo(Wood);
        var (loot, beasts) = (World.Feature<Realm.Practice.Features.Loot>(), mira.Hero.Place!.Beasts.Values);
        // Each of the 300 rounds asks one beast of every quality in the wood for its finds,
        // without a kill. Except then leaves the goods that never turned up, and there must be
        // none.
        var found = Enumerable.Range(0, 300).SelectMany(_ => beasts.DistinctBy(beast => beast.Kind.quality))
            .SelectMany(beast => loot.FeatureFinds(mira.Hero, beast)).Select(goods => goods.Id);
        Assert.Empty(((uint[])[100300, 100301, 100302, 100303, 100304, 100305, 100401, 100402, 100405, 100406, 100411, 100414]).Except(found));
    }
}
