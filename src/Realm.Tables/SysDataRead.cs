using Realm.Core;

namespace Realm.Tables;

/// <summary>The table file is damaged, or was made for another version of the game. The message says where.</summary>
public sealed class TableFileException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// Reads the table file: all tables one after another, each a name, a count and its records, with nothing around them.
/// A table is found only by reading all that stand before it, so the first thing that does not fit ends the reading.
/// </summary>
public static partial class SysDataRead
{
    /// <summary>
    /// A routine that reads some tables each time it is resumed, with the value 0 at every pause, and at its end hands
    /// all of them over at once. Each table maps keys to records and keeps them in the order of the file.
    /// </summary>
    public static IEnumerator<int> Read(byte[] data, Action<Dictionary<string, Dictionary<uint, object>>> loaded)
    {
        var stream = new ByteStream(data);
        var tables = new Dictionary<string, Dictionary<uint, object>>(TableList.All.Count);
        int step = 1;
        foreach (var table in TableList.All)
        {
            if (table.Step != step)
            {
                step = table.Step;
                yield return 0;
            }

            var records = Begin(table, stream, out int count);
            tables.Add(table.Name, records);
            for (int i = 0; i < count; i++)
            {
                ReadRecord(table, stream, records, i);
                if (table.PauseEvery > 0 && i > 0 && i % table.PauseEvery == 0)
                    yield return 0;
            }
        }
        yield return 0;
        loaded(tables);
    }

    static Dictionary<uint, object> Begin(Table table, ByteStream stream, out int count)
    {
        string name;
        try
        {
            name = proto_util.readString(stream);
            count = proto_util.readUShort(stream);
        }
        catch (WireException error)
        {
            throw new TableFileException($"The table file ends before {table.Name}.", error);
        }
        if (name != table.Name)
            throw new TableFileException($"The table file holds \"{name}\" where {table.Name} belongs.");

        // No record is smaller than its key: a made-up count must not cost memory.
        return new Dictionary<uint, object>(Math.Min(count, stream.Remaining / sizeof(uint)));
    }

    static void ReadRecord(Table table, ByteStream stream, Dictionary<uint, object> records, int index)
    {
        int start = stream.Position;
        object record;
        try
        {
            record = table.Read(stream);
        }
        catch (WireException error)
        {
            throw new TableFileException($"{table.Name}, record {index + 1}{BrokenColumn(table, stream, start)}: {error.Message}", error);
        }
        if (!records.TryAdd(table.KeyOf(record), record))
            throw new TableFileException($"{table.Name}, record {index + 1}: the key {table.KeyOf(record)} is there already.");
    }

    /// <summary>Goes through the record once more, column by column, to the one that cannot be read.</summary>
    static string BrokenColumn(Table table, ByteStream stream, int start)
    {
        stream.Position = start;
        string name = "unikey";
        try
        {
            proto_util.readUInt(stream);
            foreach (var column in table.Columns)
            {
                name = column.Name;
                Skip(stream, column.Type);
            }
            return "";
        }
        catch (WireException)
        {
            return $", field {name}";
        }
    }

    static void Skip(ByteStream stream, string type)
    {
        if (type.EndsWith("[]", StringComparison.Ordinal))
        {
            for (int left = proto_util.readUByte(stream); left > 0; left--)
                Skip(stream, type[..^2]);
        }
        else if (type == "string")
            proto_util.readString(stream);
        else
            stream.Take(type switch { "u8" or "bool" => 1, "u16" => 2, "u64" => 8, _ => 4 });
    }
}

/// <summary>Makes a table file.</summary>
public static partial class SysDataWrite
{
    /// <summary>All tables in the order of the file; those that <paramref name="records"/> does not name are written empty.</summary>
    public static byte[] Write(IReadOnlyDictionary<string, IReadOnlyList<object>> records)
    {
        var stream = new ByteStream(1 << 16);
        foreach (var table in TableList.All)
        {
            var rows = records.GetValueOrDefault(table.Name) ?? [];
            if (rows.Count > ushort.MaxValue)
                throw new WireException($"{table.Name} has {rows.Count} records; {ushort.MaxValue} is the most.");
            proto_util.writeString(stream, table.Name);
            proto_util.writeUShort(stream, (ushort)rows.Count);
            foreach (object row in rows)
                table.Write(row, stream);
        }
        return stream.ToArray();
    }
}
