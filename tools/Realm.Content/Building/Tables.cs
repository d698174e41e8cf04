using Realm.Tables.Authoring;

namespace Realm.Content.Building;

/// <summary>The configuration tables, joined and checked into the one file that the game reads.</summary>
static class Tables
{
    public static Job Job(string source)
    {
        string folder = Path.Combine(source, "tables");
        string[] files = !Directory.Exists(folder) ? []
            : [.. Directory.GetFiles(folder, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        return new("Xml/BinData", files, () =>
        {
            var built = TableFile.Build(folder);
            if (!built.Succeeded)
                throw new AggregateException(built.Errors.Select(error =>
                {
                    string place = string.Join(' ', new[] { error.Table, error.Record, error.Column }.Where(part => part != ""));
                    return new ContentException(error.File, error.Line, $"{place}: {error.Message}");
                }));
            return [(".bytes", new FileData("xml/bindata.bytes", built.Bytes))];
        })
        {
            // The tables' own types decide about the bytes, and are found by name.
            Note = typeof(TableFile).Module.ModuleVersionId.ToString("N"),
        };
    }
}
