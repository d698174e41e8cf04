using System.Reflection;
using Realm.Game.Common.Consts;
using Realm.Tables;
using Realm.Tables.Authoring;

namespace Realm.Content.Building;

/// <summary>The configuration tables, joined and checked into the one file that the game reads.</summary>
static class Tables
{
    /// <summary>The game takes a function without a row for an open one, and shows a button that leads nowhere.</summary>
    static readonly NeededRecord[] functions =
    [
        .. from function in typeof(Function).GetFields(BindingFlags.Public | BindingFlags.Static)
           select new NeededRecord(nameof(SysGuideLimitVo), (uint)(int)function.GetRawConstantValue()!,
               $"Function.{function.Name} has no row, and so counts as open: give it its level, or 999 until it is built"),
    ];

    public static Job Job(string source)
    {
        string folder = Path.Combine(source, "tables");
        string[] files = !Directory.Exists(folder) ? []
            : [.. Directory.GetFiles(folder, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        return new("Xml/BinData", files, () =>
        {
            var built = TableFile.Build(folder, functions);
            if (!built.Succeeded)
                throw new AggregateException(built.Errors.Select(error =>
                {
                    string place = string.Join(' ', new[] { error.Table, error.Record, error.Column }.Where(part => part != ""));
                    return new ContentException(error.File, error.Line, $"{place}: {error.Message}");
                }));
            return [(".bytes", new FileData("xml/bindata.bytes", built.Bytes))];
        })
        {
            // The tables' own types decide about the bytes, and are found by name; the functions, about what must be there.
            Note = typeof(TableFile).Module.ModuleVersionId.ToString("N") + string.Join(' ', functions.Select(function => function.Key)),
        };
    }
}
