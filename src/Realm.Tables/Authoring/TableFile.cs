using System.Reflection;

namespace Realm.Tables.Authoring;

/// <summary>Something in an authored table that cannot be right, and where it stands.</summary>
/// <param name="Record">The record's key, or empty.</param>
/// <param name="Column">The column's name, or empty when the whole line is meant.</param>
public sealed record TableError(string File, int Line, string Table, string Record, string Column, string Message)
{
    /// <summary>In the form that editors turn into a link to the line.</summary>
    public override string ToString() =>
        $"{File}({Line}): error TABLE: {string.Join(' ', new[] { Table, Record, Column }.Where(part => part != ""))}: {Message}";
}

/// <summary>A built table file, or what is wrong with the authored tables: never both.</summary>
public sealed record TableBuild(byte[] Bytes, IReadOnlyList<TableError> Errors)
{
    public bool Succeeded => Errors.Count == 0;
}

/// <summary>A record that must be there although no table names it.</summary>
/// <param name="Reason">What wants it, and what would happen without it.</param>
public sealed record NeededRecord(string Table, uint Key, string Reason);

/// <summary>
/// Makes the table file from the authored tables: tab-separated files, one or more for each table, in a folder with the
/// table's name (<c>SysItemVo/guild.tsv</c>). The first line names the columns, in any order; those left out stay 0 or
/// empty. Lines that begin with # are remarks. The files of a table are joined in the order of their names, so rows whose
/// order matters belong in one file.
/// </summary>
public static class TableFile
{
    public static TableBuild Build(string folder, params IEnumerable<NeededRecord> needed)
    {
        var errors = new List<TableError>();
        var tables = new Dictionary<string, List<AuthoredRow>>();
        string[] directories = Directory.Exists(folder) ? Directory.GetDirectories(folder) : [];
        foreach (string directory in directories.Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileName(directory);
            var files = Directory.GetFiles(directory, "*.tsv").Order(StringComparer.Ordinal).ToList();
            if (TableList.Find(name) is { } table)
                tables.Add(name, ReadTable(table, files, errors));
            else if (files.Count > 0)
                errors.Add(new TableError(files[0], 1, name, "", "", "there is no table of this name"));
        }

        new References(tables, errors).Check();
        // A folder of a few tables is a trial, and need not be complete.
        foreach (var (name, key, reason) in needed)
            if (tables.TryGetValue(name, out var rows) && !rows.Exists(row => row.Key == key))
                errors.Add(new TableError(Path.Combine(folder, name), 0, name, key.ToString(), "", reason));
        if (errors.Count > 0)
            return new TableBuild([], errors);
        return new TableBuild(SysDataWrite.Write(tables.ToDictionary(
            table => table.Key, table => (IReadOnlyList<object>)[.. table.Value.Select(row => row.Record)])), []);
    }

    static List<AuthoredRow> ReadTable(Table table, List<string> files, List<TableError> errors)
    {
        var rows = new List<AuthoredRow>();
        var byKey = new Dictionary<uint, AuthoredRow>();
        foreach (string file in files)
            foreach (var row in new TableText(table, file, errors).Rows(rows.Count))
            {
                if (byKey.TryGetValue(row.Key, out var first))
                    errors.Add(row.Error("", $"the key is taken by {first.File}({first.Line})"));
                else
                    byKey.Add(row.Key, row);
                rows.Add(row);
            }
        if (rows.Count > ushort.MaxValue)
            errors.Add(rows[^1].Error("", $"the table has {rows.Count} records; {ushort.MaxValue} is the most"));
        return rows;
    }
}

/// <summary>One line of an authored table.</summary>
sealed record AuthoredRow(Table Table, string File, int Line, object Record)
{
    public uint Key => Table.KeyOf(Record);

    public TableError Error(string column, string message) => new(File, Line, Table.Name, Key.ToString(), column, message);
}

/// <summary>One file of an authored table.</summary>
sealed class TableText(Table table, string file, List<TableError> errors)
{
    sealed record Target(string Name, Column? Column, FieldInfo Field);

    public IEnumerable<AuthoredRow> Rows(int rowsBefore)
    {
        List<Target?>? columns = null;
        var key = KeyRule.Parse(table.Key);
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            if (line.StartsWith('#') || line.Trim() == "")
                continue;

            string[] cells = line.Split('\t');
            if (columns is null)
            {
                columns = [.. cells.Select((cell, index) => Heading(Cell.Text(cell).Trim(), number, index == cells.Length - 1))];
                if (key.IsGiven && !columns.Any(column => column?.Name == "unikey"))
                    Add(number, "", "unikey", "this table needs the column unikey");
                continue;
            }

            object record = table.NewRecord();
            foreach (var column in table.Columns)
                Field(column.Name).SetValue(record, Cell.Default(column.Type));
            bool hasKey = false;
            for (int i = 0; i < cells.Length; i++)
            {
                string text = Cell.Text(cells[i]);
                if (i >= columns.Count)
                {
                    if (text.Trim() != "")
                        Add(number, "", "", $"the line has {cells.Length} cells, the first line names {columns.Count}");
                    break;
                }
                if (columns[i] is not { } column || text == "")
                    continue;
                try
                {
                    column.Field.SetValue(record, Cell.Parse(text, column.Column?.Type ?? "u32"));
                    hasKey |= column.Column is null;
                }
                catch (FormatException error)
                {
                    Add(number, Cell.Text(cells[0]), column.Name, error.Message);
                }
            }

            var unikey = Field("unikey");
            rowsBefore++;
            try
            {
                if (key.Make(name => Field(name).GetValue(record), rowsBefore) is { } made)
                {
                    if (!hasKey)
                        unikey.SetValue(record, made);
                    else if (!key.IsRunning && (uint)unikey.GetValue(record)! != made)
                        Add(number, unikey.GetValue(record)!.ToString()!, "unikey", $"the key must be {made} ({table.Key})");
                }
                else if (!hasKey)
                    Add(number, "", "unikey", "the record has no key");
            }
            catch (FormatException error)
            {
                Add(number, "", "unikey", error.Message);
            }
            yield return new AuthoredRow(table, file, number, record);
        }
    }

    Target? Heading(string name, int line, bool last)
    {
        if (name == "unikey")
            return new Target(name, null, Field(name));
        if (table.Columns.FirstOrDefault(column => column.Name == name) is { } column)
            return new Target(name, column, Field(name));
        if (name != "" || !last)
            Add(line, "", "", $"there is no column \"{name}\"");
        return null;
    }

    FieldInfo Field(string name) =>
        table.RecordType.GetField(name) ?? throw new FormatException($"the key rule of {table.Name} names a column {name} that does not exist");

    void Add(int line, string record, string column, string message) =>
        errors.Add(new TableError(file, line, table.Name, record, column, message));
}
