/*
 * Wears, strengthens and resolves blood gear through client requests and compares the result codes
 * with what the bag and the worn slot then hold. Grown prepares a player whose open slots depend
 * on the ruin layers, and Give hands over a piece and returns the id that the requests need.
 * Refusals are mixed with successes on the same pieces, so a refusal that used something up would
 * break a later step.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of blood gear, and that no piece is lost or used twice; the journeys show the rest.</summary>
public sealed class BloodGearRuleTests : PracticeTest
{
    const uint Tooth = 108000101, GreaterTooth = 108000201, Eye = 108000110, Stone = 100615, Chips = 900045;
    const byte Worn = 23;

    Player Grown(int layers)
    {
        var mira = Enter("Mira");
        World.Console.Run("level 46");
        World.Console.Run($"ruin {layers}");
        return mira;
    }

    /// <summary>
    /// The id is that of the last item in the bag, so it must be read right after the gift, before
    /// anything else is added.
    /// </summary>
    static uint Give(Player player, uint goods)
    {
        player.Hero.Goods.Give(new Goods(goods));
        return player.Hero.Goods.Bag.Items[^1].Id;
    }

    static void Says(Player player, ByteStream request, string code, int result) =>
        Assert.Contains($" code:{result}", player.Ask(request).Last(line => line.StartsWith($"reply {code} ", StringComparison.Ordinal)) + " ");

    [Fact]
    public void The_ruin_opens_a_slot_and_a_piece_is_worn_once()
    {
        var mira = Grown(layers: 0);
        uint tooth = Give(mira, Tooth), eye = Give(mira, Eye);
        Says(mira, Module_5.write_5_43(tooth), "5/43", 53722);
        World.Console.Run("ruin 1");
        // One layer opens the slot for the tooth but not yet the one for the eye.
        Says(mira, Module_5.write_5_43(eye), "5/43", 53722);
        Says(mira, Module_5.write_5_43(tooth), "5/43", 0);
        Says(mira, Module_5.write_5_43(tooth), "5/43", 65000);
        // The old piece takes the place that the new one leaves.
        uint other = Give(mira, GreaterTooth);
        Says(mira, Module_5.write_5_43(other), "5/43", 0);
        Assert.Equal(other, Assert.Single(mira.Hero.Goods[Worn].Items).Id);
        Assert.NotNull(mira.Hero.Goods.Bag.Find(tooth));
        Says(mira, Module_5.write_5_44(other), "5/44", 0);
        Assert.Empty(mira.Hero.Goods[Worn].Items);
    }

    [Fact]
    public void A_slot_grows_only_with_a_piece_in_it_and_keeps_what_it_has()
    {
        var mira = Grown(layers: 1);
        mira.Hero.Goods.Give(new Goods(Stone, 2));
        Says(mira, Module_14.write_14_53(1), "14/53", 53723);
        uint tooth = Give(mira, Tooth);
        mira.Ask(Module_5.write_5_43(tooth));
        Says(mira, Module_14.write_14_54(1), "14/54", 53725);
        Says(mira, Module_14.write_14_53(1), "14/53", 0);
        Says(mira, Module_14.write_14_53(1), "14/53", 65007);
        mira.Ask(Module_5.write_5_44(tooth));
        // The strength belongs to the slot: it is still 1 after the piece has been taken off.
        Assert.Contains("stren:1", string.Join('\n', mira.Ask(Module_14.write_14_55(0))));
    }

    [Fact]
    public void A_piece_is_resolved_once_and_never_from_its_slot()
    {
        var mira = Grown(layers: 1);
        uint worn = Give(mira, Tooth), spare = Give(mira, Tooth);
        mira.Ask(Module_5.write_5_43(worn));
        Says(mira, Module_14.write_14_57([new() { key = worn, val = 1 }]), "14/57", 65000);
        // Naming one piece twice refuses the whole request. The next request succeeds with the
        // same piece, which shows that the refusal did not consume it.
        Says(mira, Module_14.write_14_57([new() { key = spare, val = 1 }, new() { key = spare, val = 1 }]), "14/57", 65000);
        Says(mira, Module_14.write_14_57([new() { key = spare, val = 1 }]), "14/57", 0);
        Says(mira, Module_14.write_14_57([new() { key = spare, val = 1 }]), "14/57", 65000);
        // Twenty chips are the yield of one piece, so none of the three refusals paid anything.
        Assert.Equal(20u, mira.Hero.Goods.Count(Chips));
        Says(mira, Module_14.write_14_56(Tooth), "14/56", 65007);
    }
}
