using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Realm.Content.Building;

/// <summary>
/// A painted picture in place of a scenery, like "Scene/1001.png": it lies under the whole map as its ground, from the lower edge up,
/// and is enlarged until it covers it.
/// </summary>
static partial class Backdrop
{
    /// <summary>The game may stand still while one very large picture is copied.</summary>
    const int LargestPiece = 2048;
    /// <summary>Hundredths of a unit; every map without a size of its own.</summary>
    const float Width = 1280, Height = 800;

    [GeneratedRegex("^scene/([0-9]+)$", RegexOptions.IgnoreCase)]
    private static partial Regex Address { get; }

    public static bool IsScenery(string address) => Address.IsMatch(address);

    /// <summary>The largest map that shows a scenery.</summary>
    public static (float Width, float Height) SizeOf(string source, string address)
    {
        string scene = Address.Match(address).Groups[1].Value, folder = Path.Combine(source, "maps");
        var (width, height) = (0f, 0f);
        foreach (string file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.xml") : [])
        {
            XElement map;
            try { map = XDocument.Load(file).Root!; }
            // The maps tell of that themselves.
            catch (System.Xml.XmlException) { continue; }
            if (map.Attribute("scene")?.Value != scene) continue;
            width = MathF.Max(width, Length("width"));
            height = MathF.Max(height, Length("height"));

            float Length(string name) => float.TryParse(map.Attribute(name)?.Value, CultureInfo.InvariantCulture, out float length) ? length : 0;
        }
        return (width > 0 ? width : Width, height > 0 ? height : Height);
    }

    public static IEnumerable<(string, object)> Read(string file, string address, float width, float height)
    {
        var all = (PictureData)Importers.Read(file, address);
        string name = Address.Match(address).Groups[1].Value;
        float unit = MathF.Max(width / all.Width, height / all.Height) / 100, low = height / -200;
        var pictures = new List<(string, object)>();
        var lines = new StringBuilder();
        // Neighbours share a row or a column, so that no gap can show between them.
        for (int y = 0; y == 0 || y < all.Height - 1; y += LargestPiece - 1)
            for (int x = 0; x == 0 || x < all.Width - 1; x += LargestPiece - 1)
            {
                int wide = Math.Min(LargestPiece, all.Width - x), high = Math.Min(LargestPiece, all.Height - y);
                byte[] pixels = new byte[wide * high * 4];
                for (int row = 0; row < high; row++)
                    all.Pixels.AsSpan(((y + row) * all.Width + x) * 4, wide * 4).CopyTo(pixels.AsSpan(row * wide * 4));
                string piece = $"ground{pictures.Count}";
                pictures.Add(($"/{piece}.png", new PictureData(wide, high, pixels) { Name = $"{address} {piece}" }));
                lines.Append(CultureInfo.InvariantCulture, $"""
                    <picture sprite="{piece}" x="{(x + wide / 2f - all.Width / 2f) * unit:0.####}" y="{low + (all.Height - y - high / 2f) * unit:0.####}" width="{wide * unit:0.####}" height="{high * unit:0.####}"/>
                    """);
            }
        string xml = $"""
            <node name="{name}" layer="Default">
              <node name="Stages">
                <stage name="{name}" order="-1000"><stage name="bg" order="-1002"/><stage name="mid" order="-1001"/>{lines}</stage>
              </node>
            </node>
            """;
        return [(".xml", new FileData($"scene/{name}.xml", Encoding.UTF8.GetBytes(xml))), .. pictures];
    }
}
