/*
 * Builds a table file of made-up rows in memory and times how SysDataRead reads it. File settles
 * how many rows each table gets, while Row and Value fill the records by reflection. MeasureJson
 * reads that same file once to get the records back, turns them into JSON, and times only the
 * deserializing, so that the two medians can be compared.
 */
using System.Text.Json;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>Reading a table file of 100,000 rows, mixed as a grown game has them: budget 300 ms.</summary>
public static class TableReading
{
    const int Rows = 100_000;

    /// <summary>Median time of several runs, and what one run allocates.</summary>
    [Bench("tables", "reading a table file with 100,000 rows", Milliseconds = 300)]
    public static (double Milliseconds, long Bytes) Measure(int runs = 9)
    {
        byte[] file = File();
        return Median.Of(runs, () => Read(file));
    }

    /// <summary>The same records as JSON, read by the base library: the yardstick.</summary>
    public static (double Milliseconds, long Bytes) MeasureJson(int runs = 5)
    {
        // The records hold their data in public fields, which the serializer skips by default.
        var options = new JsonSerializerOptions { IncludeFields = true };
        var tables = new List<(Type Rows, byte[] Text)>();
        using var reading = SysDataRead.Read(File(), read => tables.AddRange(TableList.All.Select(table =>
        {
            // An array of the exact record type makes the serializer write the record's fields;
            // one of objects would not tell it the type to read back.
            var rows = Array.CreateInstance(table.RecordType, read[table.Name].Count);
            read[table.Name].Values.ToArray().CopyTo(rows, 0);
            return (rows.GetType(), JsonSerializer.SerializeToUtf8Bytes(rows, rows.GetType(), options));
        })));
        // Reading goes in steps, and tables must be complete before the timing starts.
        while (reading.MoveNext()) { }
        return Median.Of(runs, () =>
        {
            foreach (var (rows, text) in tables)
                JsonSerializer.Deserialize(text, rows, options);
        });
    }

    static void Read(byte[] file)
    {
        using var reading = SysDataRead.Read(file, _ => { });
        while (reading.MoveNext()) { }
    }

    /// <summary>The large tables get most of the rows, every other one a few hundred.</summary>
    static byte[] File()
    {
        var shares = new Dictionary<string, int>
        {
            ["SysDrop"] = 20_000, ["SysEquipVo"] = 12_000, ["SysSkillBaseVo"] = 8_000, ["SysItemVo"] = 6_000,
            ["SysMonsterVo"] = 5_000, ["SysTask"] = 4_000, ["SysMapVo"] = 1_500,
        };
        // The named tables take 56,500 rows; the other 43,500 are split evenly. The division drops
        // its remainder, so the total can fall slightly short of Rows. There must be more tables
        // than the named ones, or this divides by zero.
        int rest = (Rows - shares.Values.Sum()) / (TableList.All.Count - shares.Count);
        // The fixed seed gives the same rows each time, so runs stay comparable.
        var random = new Random(1);
        return SysDataWrite.Write(TableList.All.ToDictionary(table => table.Name,
            table => (IReadOnlyList<object>)[.. Enumerable.Range(1, shares.GetValueOrDefault(table.Name, rest)).Select(key => Row(table, (uint)key, random))]));
    }

    static object Row(Table table, uint key, Random random)
    {
        object row = table.NewRecord();
        // The keys count up from 1 and so are unique within a table. The field exData stays as
        // NewRecord leaves it.
        foreach (var field in table.RecordType.GetFields())
            if (field.Name != "exData")
                field.SetValue(row, field.Name == "unikey" ? key : Value(field.FieldType, random));
        return row;
    }

    static object Value(Type type, Random random)
    {
        if (type.GetElementType() is { } element)
        {
            // Outer arrays get 0 to 3 elements and innermost ones 2, so a uint[][] may hold three
            // pairs.
            var array = Array.CreateInstance(element, element.IsArray ? random.Next(4) : 2);
            for (int i = 0; i < array.Length; i++)
                array.SetValue(Value(element, random), i);
            return array;
        }
        // Numbers stay within 0 to 255, so that a byte field can hold them. ChangeType is needed
        // because SetValue does not narrow an int to a smaller type.
        return type == typeof(string)
            ? random.Next(2) == 0 ? "0" : $"a text of some length {random.Next(1000)}"
            : type == typeof(bool) ? random.Next(2) == 0 : Convert.ChangeType(random.Next(256), type);
    }
}
