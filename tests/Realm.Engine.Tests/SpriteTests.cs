/*
 * Packs an atlas of generated pixels and checks that each sprite cut from it has the pixels it had
 * before.
 */
using System.Runtime.InteropServices;
using Realm.Engine.Assets;

namespace Realm.Engine.Tests;

public sealed class SpriteTests
{
    const int Side = 300;

    /// <summary>Few colours make long runs, many make none.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(1000)]
    public void Sprites_come_out_of_their_atlas_as_they_were_drawn(int colours)
    {
        // Seeded with the case's number, so a failure can be repeated.
        var chance = new Random(colours);
        uint[] pixels = new uint[Side * Side];
        // Rows 0, 3, 6 and so on are new, and the two after each are copies. With two colours a
        // pixel may change at every seventh place, with 1000 at each.
        for (int row = 0; row < Side; row++)
        {
            var line = pixels.AsSpan(row * Side, Side);
            // Many a row is like the one above.
            if (row % 3 != 0) pixels.AsSpan((row - 1) * Side, Side).CopyTo(line);
            else for (int x = 0; x < Side; x++) line[x] = x % 7 == 0 || colours > 2 ? (uint)chance.Next(colours) : line[x - 1];
        }
        // The third lies where the first does, as a second name of it.
        SpriteData[] sprites = [new("all", 0, 0, Side, Side), new("part", 31, 17, 40, 23), new("same", 0, 0, Side, Side), new("dot", 9, 9, 1, 1), new("none", 0, 0, 0, 0)];
        var packed = PackedSprites.Of(Side, Side, MemoryMarshal.AsBytes(pixels.AsSpan()), sprites);
        foreach (var sprite in sprites)
        {
            var cut = MemoryMarshal.Cast<byte, uint>(packed.Cut(sprite).Pixels.AsSpan());
            // Compared row by row, as a row is 300 wide in the atlas but sprite.Width in the cut.
            for (int y = 0; y < sprite.Height; y++)
                Assert.Equal(pixels.AsSpan((sprite.Y + y) * Side + sprite.X, sprite.Width), cut.Slice(y * sprite.Width, sprite.Width));
        }
        // Equal rectangles share one picture, whatever their names.
        Assert.Same(packed.Cut(sprites[0]), packed.Cut(sprites[2]));
    }
}
