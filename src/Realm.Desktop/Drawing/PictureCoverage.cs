using Realm.Engine.Assets;

namespace Realm.Desktop.Drawing;

/// <summary>Knows which parts of a large picture are solid and which are empty, in cells of 16 pixels.</summary>
sealed class PictureCoverage
{
    const int Cell = 16;

    readonly int width, height, columns, rows;
    /// <summary>How many solid (and empty) cells lie above and to the left of each one: any rectangle is then four look-ups.</summary>
    readonly int[] solid, empty;

    public PictureCoverage(PictureData picture)
    {
        (width, height) = (picture.Width, picture.Height);
        (columns, rows) = ((width + Cell - 1) / Cell, (height + Cell - 1) / Cell);
        solid = new int[(columns + 1) * (rows + 1)];
        empty = new int[solid.Length];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                var (least, most) = Alpha(picture.Pixels, column * Cell, row * Cell);
                int at = (row + 1) * (columns + 1) + column + 1, above = at - columns - 1;
                solid[at] = solid[at - 1] + solid[above] - solid[above - 1] + (least == 255 ? 1 : 0);
                empty[at] = empty[at - 1] + empty[above] - empty[above - 1] + (most == 0 ? 1 : 0);
            }
    }

    (byte Least, byte Most) Alpha(byte[] pixels, int left, int top)
    {
        byte least = 255, most = 0;
        for (int y = top; y < Math.Min(height, top + Cell); y++)
            for (int i = (y * width + left) * 4 + 3, end = i + Math.Min(Cell, width - left) * 4; i < end; i += 4)
            {
                least = Math.Min(least, pixels[i]);
                most = Math.Max(most, pixels[i]);
            }
        return (least, most);
    }

    /// <summary>What a part of the picture holds. Places run from 0 to 1, v upward.</summary>
    public (bool Solid, bool Empty) Look(Vector2 from, Vector2 to)
    {
        // A pixel more on each side, since neighbours are mixed when the picture is scaled.
        int left = Math.Clamp(((int)(Math.Min(from.X, to.X) * width) - 1) / Cell, 0, columns - 1);
        int right = Math.Clamp(((int)(Math.Max(from.X, to.X) * width) + 1) / Cell, 0, columns - 1) + 1;
        int top = Math.Clamp(((int)((1 - Math.Max(from.Y, to.Y)) * height) - 1) / Cell, 0, rows - 1);
        int bottom = Math.Clamp(((int)((1 - Math.Min(from.Y, to.Y)) * height) + 1) / Cell, 0, rows - 1) + 1;
        int all = (right - left) * (bottom - top);
        return (Sum(solid) == all, Sum(empty) == all);

        int Sum(int[] sums) =>
            sums[bottom * (columns + 1) + right] - sums[top * (columns + 1) + right] - sums[bottom * (columns + 1) + left] + sums[top * (columns + 1) + left];
    }
}
