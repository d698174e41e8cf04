/*
 * Checks the bit helpers of UtilsHelper and the placing of scene objects by Tools and UtilsHelper.
 * The second test is one sequence: each step builds on the parents, positions and active states
 * that the earlier ones left.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class UtilsHelperTests
{
    [Fact]
    public void Flags_are_numbered_from_1_and_start_over_at_the_end_of_the_word()
    {
        // Flag n is bit n - 1, so flag 22 is 1 << 21.
        Assert.Equal((true, false), (UtilsHelper.IsBitOne(1u << 21, 22), UtilsHelper.IsBitOne(1u << 21, 21)));
        // C# takes a shift count modulo the width of the word: flag 0 shifts by -1, which becomes
        // 31, and flag 33 by 32, which becomes 0.
        Assert.Equal((1u << 31, 1u), (UtilsHelper.SetBitToOne(0u, 0), UtilsHelper.SetBitToOne(0u, 33)));
        Assert.Equal((5u, 1u), (UtilsHelper.SetBit(1u, 3, true), UtilsHelper.SetBit(5u, 3, false)));
        Assert.True(UtilsHelper.IsBitOneInIndex(long.MinValue, 64) && UtilsHelper.IsBitOneInIndex(long.MinValue, 0));
        Assert.Equal(long.MinValue, UtilsHelper.SetBitToOne(0L, 64));

        string text = UtilsHelper.UIntToBitString(5);
        // The lowest bit is written first, and the text is filled up to 32 digits.
        Assert.Equal("101" + new string('0', 29), text);
        Assert.Equal(5u, UtilsHelper.BitStringToUInt(text));
    }

    [Fact]
    public void Children_are_placed_counted_and_moved_along_one_axis()
    {
        Platform.Start();
        var parent = new SceneObject("parent") { Layer = 5, LocalPosition = new(10, 0, 0) };
        var one = Tools.addChild(parent, 3);
        var two = Tools.addChild(parent, one, 0)!;
        var three = Tools.addChild(parent, 0);
        Assert.Equal((new Vector3(0, 0, 3), 5), (one.LocalPosition, one.Layer));

        one.SetActive_EX(false);
        // Hidden children have no index and are not counted, so three, the third child, has index
        // 1.
        Assert.Equal((2, 1, -1), (Tools.getActiveChildCount(parent), three.GetActiveIndex(), one.GetActiveIndex()));

        Tools.SetLocalPos(one, Tools.Keep, 2, Tools.Keep);
        Assert.Equal(new Vector3(0, 2, 3), one.LocalPosition);

        two.AddToParent(three);
        UtilsHelper.AddChildW(parent, one, true, Vector3.One, new(1, 1, 1), new(0, 90, 0));
        Assert.Equal((three, Vector3.Zero), (two.Parent, two.LocalPosition));
        // The position given is one in the world: under a parent at x = 10, a world x of 1 is a
        // local x of -9. The call also shows the hidden child again.
        Assert.Equal((new Vector3(-9, 1, 1), true), (one.LocalPosition, one.Active));

        Assert.Same(PoolManager.PoolParent, PoolManager.PoolParent);
        Platform.Scene.Clear();
        // Clearing the scene must not leave a dead pool parent behind.
        Assert.True(PoolManager.PoolParent.Alive());
    }
}
