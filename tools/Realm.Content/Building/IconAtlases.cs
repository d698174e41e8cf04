/*
 * Makes one job for each atlas in AtlasList, and draws that atlas when the job runs. Make fills a
 * Sheet in layers: sprites drawn by code, then icons from table rows, then pictures that replace
 * sprites, then second names, and at last it packs the sheet. The order matters, since AddIcon
 * refuses a name that is taken, while pictures and second names refer to sprites by name.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes;
using SkiaSharp;

namespace Realm.Content.Building;

/// <summary>
/// Atlases of icons. Each folder "icons/ATLAS" holds tables with the columns name, shape and colour, one file for each
/// feature, and pictures named after the sprite that they replace. A row "name, =sprite" gives a sprite a second name.
/// A fourth column holds the words of a banner, such as a title over a head.
/// </summary>
static class IconAtlases
{
    /// <summary>
    /// The jobs come one by one as the caller asks for them, so the search for stray folders at the
    /// end runs when the last job has been taken.
    /// </summary>
    public static IEnumerable<Job> Jobs(string source)
    {
        string icons = Path.Combine(source, "icons");
        if (!Directory.Exists(icons)) yield break;
        string font = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        var art = Art.Of(source);
        foreach (var (name, address) in AtlasList.All)
        {
            string folder = Path.Combine(icons, name);
            string[] files = !Directory.Exists(folder) ? [] : [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal)];
            var drawn = art.On(name);
            // An atlas without a folder still gets its job, with what code draws. The font counts
            // as an input if it exists; otherwise Make uses the default typeface.
            yield return new(address, File.Exists(font) ? [.. files, font] : files, () => [(".atlas", Make(name, files, font, drawn))]);
        }
        foreach (string folder in Directory.GetDirectories(icons))
            if (!AtlasList.All.Any(atlas => atlas.Name == Path.GetFileName(folder)))
                throw new ContentException(folder, 0, $"there is no atlas {Path.GetFileName(folder)}; the list is in AtlasList.cs");
    }

    static AtlasData Make(string atlas, string[] files, string font, Action<Sheet>[] drawn)
    {
        var sheet = new Sheet(atlas);
        using var letters = File.Exists(font) ? SKTypeface.FromFile(font) : SKTypeface.CreateDefault();
        AtlasList.Draw(atlas, sheet, letters);
        foreach (var draw in drawn) draw(sheet);
        var rows = files.Where(file => file.EndsWith(".tsv", StringComparison.Ordinal)).SelectMany(TableRow.Read).ToList();
        // Rows of exactly two cells whose second starts with "=" wait for the last pass; AddIcon
        // would refuse them for want of a third column.
        ContentException.ThrowAll(rows.Where(row => row.Cells is not [_, ['=', ..]]), row => AddIcon(atlas, sheet, row, letters));
        foreach (string file in files.Where(file => file.EndsWith(".png", StringComparison.OrdinalIgnoreCase)))
        {
            // A picture that matches no sprite so far brings a warning, not a fault, and is still
            // handed to Replace.
            if (!sheet.Has(Path.GetFileNameWithoutExtension(file))) UnusedArt.WarnOfIcon(file, rows);
            sheet.Replace(Path.GetFileNameWithoutExtension(file), SKBitmap.Decode(file) ?? throw new ContentException(file, 0, "this is no picture"));
        }
        // In "gold, =coin" the new name is gold and the sprite is coin. This comes last so that a
        // row can name a sprite from any table.
        ContentException.ThrowAll(rows, row =>
        {
            if (row.Cells is [var name, ['=', .. var sprite]] && !sheet.Rename(sprite, name))
                throw row.Fault($"the atlas has no sprite {sprite}, or has a {name} already");
        });
        return sheet.Pack();
    }

    static void AddIcon(string atlas, Sheet sheet, TableRow row, SKTypeface letters)
    {
        if (row.Cells is not [var name, var shapeName, var colorName, ..])
            throw row.Fault("an icon needs three columns: name, shape, colour");
        if (sheet.Has(name)) throw row.Fault($"the atlas has a sprite {name} already");
        // If the colour cannot be read, a thing falls through to the checks below, which end in a
        // fault.
        if (Things.Has(atlas, shapeName) && SKColor.TryParse(colorName, out var paint))
        {
            Things.Add(sheet, name, shapeName, paint);
            return;
        }
        // "shield+sword" is a ground with a smaller sign on it, both about the same centre. With
        // no plus, or more than one, the whole text is looked up as one shape.
        var (shape, mark) = shapeName.Split('+') switch
        {
            [var ground, var sign] => (Shapes.Find(ground, 24, 23, 44), Shapes.Find(sign, 24, 23, 21) ?? throw row.Fault($"there is no shape {sign}")),
            _ => (Shapes.Find(shapeName, 24, 23, 40), null),
        };
        if (shape == null) throw row.Fault($"there is no shape {shapeName}");
        if (!SKColor.TryParse(colorName, out var color)) throw row.Fault($"{colorName} is no colour like #FFB35C");
        // An empty fourth cell counts as none and gives a plain icon. A banner receives the shape
        // by name, yet that shape must have been found above.
        if (row.Cells is [_, _, _, { Length: > 0 } words, ..]) new GameSprites(letters).AddBanner(sheet, name, words, color, shapeName);
        else sheet.Add(name, 48, 48, 0, canvas =>
        {
            Shapes.DrawIcon(canvas, shape, color);
            if (mark != null) canvas.Path(mark, Paint.Fill(color.Darker(0.65f)));
        });
    }
}
