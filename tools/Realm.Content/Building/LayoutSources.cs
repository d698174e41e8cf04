using System.Text;
using Realm.Engine.Ui.Layout;

namespace Realm.Content.Building;

/// <summary>The layouts and effects of one build. Each is read as the game will read it, so that a slip shows here.</summary>
sealed class LayoutSources(string source)
{
    static readonly Lock reading = new();

    readonly string[] shared = Path.Combine(source, "ui", "Blocks") is var folder && Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal)] : [];
    bool sharedAreRead;

    public static bool Holds(string file, string address) =>
        file.EndsWith(".xml", StringComparison.OrdinalIgnoreCase) && address.ToLowerInvariant().Split('/')[0] is "ui" or "effect";

    /// <summary>The files of blocks that a layout may use: it is made anew when one of them changes.</summary>
    public IEnumerable<string> BlocksFor(string file) => shared.Concat(Layouts.BlocksBeside(file));

    public FileData Read(string file, string address)
    {
        string text = Layouts.TextOf(file);
        try
        {
            lock (reading)
            {
                Layouts.AcceptsForeign = true;
                if (!sharedAreRead && shared.Length > 0) Layouts.UseBlocks(shared.Select(blocks => (File.ReadAllText(blocks), blocks)));
                sharedAreRead = true;
                Layouts.Read(text, file).Destroy();
            }
        }
        catch (LayoutException error) { throw new ContentException(error.File, error.Line, error.Fault); }
        return new(address.ToLowerInvariant() + ".xml", Encoding.UTF8.GetBytes(text));
    }
}
