using System.Text.RegularExpressions;

namespace Realm.SchemaGen;

/// <summary>The table schemas as they were written, checked only as far as the generated code depends on it.</summary>
sealed partial class TableSchema
{
    public sealed record Column(string Name, string Type, string Holds, string Comment);

    public sealed class Record(string name, string file, string comment)
    {
        public string Name => name;
        public string File => file;
        public string Comment => comment;
        public bool HasTable { get; init; }
        public bool IsPlain { get; init; }
        public string Key { get; set; } = "";
        public List<Column> Columns { get; } = [];
    }

    public List<Record> Records { get; } = [];
    public List<string> StepEnds { get; } = [];
    public Dictionary<string, int> Pauses { get; } = [];
    public SortedDictionary<string, string> Ids { get; } = new(StringComparer.Ordinal);

    /// <summary>The tables as they stand in the file.</summary>
    public IEnumerable<Record> Tables =>
        Records.Where(record => record.HasTable).OrderBy(record => record.Name, StringComparer.OrdinalIgnoreCase);

    public static TableSchema Load(string folder)
    {
        var schema = new TableSchema();
        foreach (string file in Directory.GetFiles(folder, "*.schema").Order(StringComparer.Ordinal))
        {
            int number = 0;
            Record? record = null;
            foreach (string line in File.ReadLines(file))
            {
                number++;
                if (!schema.Take(line, Path.GetFileNameWithoutExtension(file), ref record))
                    throw new FormatException($"{file}({number}): error SCHEMA: cannot read \"{line.Trim()}\"");
            }
        }
        schema.Check(folder);
        return schema;
    }

    bool Take(string line, string file, ref Record? record)
    {
        int hash = line.IndexOf('#');
        string comment = hash < 0 ? "" : line[(hash + 1)..].Trim();
        string text = (hash < 0 ? line : line[..hash]).TrimEnd();
        if (text.Length == 0)
            return true;

        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (!char.IsWhiteSpace(text[0]))
        {
            record = null;
            switch (words)
            {
                case ["table" or "record", _] or ["table", _, "plain"]:
                    Records.Add(record = new Record(words[1], file, comment) { HasTable = words[0] == "table", IsPlain = words.Length == 3 });
                    return true;
                case ["step", var last]:
                    StepEnds.Add(last);
                    return true;
                case ["pause", var table, var every]:
                    return int.TryParse(every, out int count) && Pauses.TryAdd(table, count);
                case ["id", var id, _, ..]:
                    return Ids.TryAdd(id, string.Join(' ', words.Skip(2)));
                default:
                    return false;
            }
        }

        if (record is null)
            return false;
        if (words[0] == "key" && !(words.Length > 1 && TypeWord().IsMatch(words[1])))
        {
            record.Key = string.Join(' ', words.Skip(1));
            return record.Key != "";
        }
        if (words.Length < 2 || !TypeWord().IsMatch(words[1]))
            return false;
        record.Columns.Add(new Column(words[0], words[1], string.Join(' ', words.Skip(2)), comment));
        return true;
    }

    void Check(string folder)
    {
        if (Records.GroupBy(record => record.Name).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new FormatException($"{folder}: error SCHEMA: {twice.Key} is described twice");
        var tables = Tables.Select(table => table.Name).ToList();
        if (StepEnds.Concat(Pauses.Keys).FirstOrDefault(name => !tables.Contains(name)) is { } unknown)
            throw new FormatException($"{folder}/_reading.schema(1): error SCHEMA: there is no table {unknown}");
        if (!StepEnds.SequenceEqual(StepEnds.OrderBy(tables.IndexOf)) || StepEnds.LastOrDefault() != tables.LastOrDefault())
            throw new FormatException($"{folder}/_reading.schema(1): error SCHEMA: the steps must follow the order of the tables and end with {tables.LastOrDefault()}");
    }

    [GeneratedRegex(@"^(u8|u16|u32|u64|i32|bool|string)(\[\]){0,3}$")]
    private static partial Regex TypeWord();
}
