namespace Realm.Content.Building;

/// <summary>A line of one of the small tables that only this program reads; empty lines and those after a # say nothing.</summary>
sealed record TableRow(string File, int Line, string[] Cells)
{
    public static IEnumerable<TableRow> Read(string file) => System.IO.File.ReadLines(file)
        .Select((line, i) => new TableRow(file, i + 1, line.Split('\t')))
        .Where(row => row.Cells[0].Length > 0 && row.Cells[0][0] != '#');

    public ContentException Fault(string message) => new(File, Line, message);
}
