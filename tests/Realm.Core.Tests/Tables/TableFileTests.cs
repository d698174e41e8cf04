/*
 * Tests the binary table file from both sides: records are written, read back and compared, or the
 * bytes are damaged on purpose and the error text is checked. The reader is an enumerator that
 * works inside MoveNext and passes the finished tables to a callback once, at the end, so a test
 * that reads has to drive it until MoveNext returns false or throws. File fills a single table and
 * leaves the others empty. Filled and Value make records by reflection, so a new table is covered
 * without new test code.
 */
using System.Reflection;
using Realm.Core;
using Realm.Tables;

namespace Realm.Core.Tests.Tables;

public sealed class TableFileTests
{
    [Fact]
    public void Every_record_of_every_table_is_read_as_it_was_written()
    {
        // The fixed seed gives the same records in each run, so a failure can be repeated.
        var random = new Random(7);
        var records = TableList.All.ToDictionary(table => table.Name,
            table => (IReadOnlyList<object>)[.. Enumerable.Range(1, 5).Select(key => Filled(table, (uint)key, random))]);

        var read = ReadAll(SysDataWrite.Write(records));

        Assert.Equal(TableList.All.Select(table => table.Name), read.Keys);
        foreach (var (name, written) in records)
            Assert.Equivalent(written, read[name].Values.ToList(), strict: true);
    }

    [Fact]
    public void The_tables_stand_in_the_file_as_other_tools_expect_them()
    {
        // Those that were given; a feature may add its own.
        Assert.InRange(TableList.All.Count, 287, int.MaxValue);
        // The 1 added for each table is its unikey, which Columns does not list.
        Assert.InRange(TableList.All.Sum(table => table.Columns.Count + 1), 2706, int.MaxValue);
        Assert.Equal(TableList.All.Select(table => table.Name).Order(StringComparer.OrdinalIgnoreCase), TableList.All.Select(table => table.Name));
        // A record type must declare its fields in the order of the columns, behind unikey;
        // DeclaredOnly keeps inherited fields out of the comparison.
        Assert.All(TableList.All, table => Assert.Equal(
            ["unikey", .. table.Columns.Select(column => column.Name)],
            table.RecordType.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Select(field => field.Name)));
    }

    [Fact]
    public void A_file_without_records_loads_with_every_table_there_and_ignores_what_follows()
    {
        // A table without records still takes up its name, with two bytes of length in front, and
        // a count of two bytes.
        const int nameLength = 2, count = 2;
        byte[] file = SysDataWrite.Write(new Dictionary<string, IReadOnlyList<object>>());
        Assert.Equal(TableList.All.Sum(table => nameLength + table.Name.Length + count), file.Length);

        var read = ReadAll([.. file, 1, 2, 3]);
        Assert.Equal(TableList.All.Select(table => table.Name), read.Keys);
        Assert.All(read.Values, Assert.Empty);
    }

    /// <summary>
    /// An empty long table gives 22 pauses and 300 records add none; the 301st adds one and the
    /// 601st another. So the reader pauses after 300 records when more follow.
    /// </summary>
    [Theory]
    [InlineData(0, 22)]
    [InlineData(300, 22)]
    [InlineData(301, 23)]
    [InlineData(601, 24)]
    public void Reading_pauses_after_each_step_and_inside_the_long_table(int serverGroups, int pauses)
    {
        byte[] file = File("SysCrossSever", [.. Enumerable.Range(1, serverGroups).Select(key => new SysCrossSever { unikey = (uint)key })]);
        int loaded = 0;
        using var reading = SysDataRead.Read(file, _ => loaded++);
        int seen = 0;
        for (; reading.MoveNext(); seen++)
        {
            Assert.Equal(0, reading.Current);
            // At a pause the callback must not have run yet, or the caller would get tables that
            // are half read.
            Assert.Equal(0, loaded);
        }
        Assert.Equal((pauses, 1), (seen, loaded));
        Assert.False(reading.MoveNext());
        Assert.Throws<NotSupportedException>(reading.Reset);
    }

    [Fact]
    public void A_broken_file_names_the_table_the_record_and_the_field()
    {
        byte[] file = File("SysErrorCodeVo", new SysErrorCodeVo { unikey = 1, id = 1, desc = "one" }, new SysErrorCodeVo { unikey = 2, id = 2, desc = "second" });
        int text = file.AsSpan().IndexOf("second"u8);

        // The cut falls after "se", although the length in front of the text still says 6.
        AssertFails(file[..(text + 2)], "SysErrorCodeVo, record 2, field desc");

        byte[] negative = [.. file];
        // The two bytes before the text are its length; FF FF turns it into -1.
        negative[text - 2] = negative[text - 1] = 0xFF;
        AssertFails(negative, "SysErrorCodeVo, record 2, field desc");

        byte[] renamed = [.. file];
        renamed[file.AsSpan().IndexOf("SysDrop"u8)] = (byte)'X';
        AssertFails(renamed, "\"XysDrop\" where SysDrop belongs");

        AssertFails(File("SysDrop", new SysDrop { unikey = 5 }, new SysDrop { unikey = 5 }), "SysDrop, record 2: the key 5");
        // With no bytes at all the error names the first table in the order of the file.
        AssertFails([], "SysAchievementTitleVo");
    }

    [Fact]
    public void Arrays_may_be_long_and_inner_ones_empty_but_no_longer_than_their_count_can_say()
    {
        var misc = new SysMiscClient { unikey = 1, num = [[], [1, 2, 3]], character = [] };
        var read = (SysMiscClient)ReadAll(File("SysMiscClient", misc))["SysMiscClient"][1];
        Assert.Equal([[], [1, 2, 3]], read.num);
        Assert.Empty(read.character);

        var skill = new SysSkillFlair { skill_id = new uint[200] };
        // 200 would be negative in a signed byte, so this length proves that the count is read as
        // unsigned. The record was given no unikey, hence the key 0.
        Assert.Equal(200, ((SysSkillFlair)ReadAll(File("SysSkillFlair", skill))["SysSkillFlair"][0]).skill_id.Length);

        // One byte counts up to 255, so 256 has to fail on writing; cut to a byte it would become
        // 0.
        skill.skill_id = new uint[256];
        Assert.Contains("256", Assert.Throws<WireException>(() => File("SysSkillFlair", skill)).Message);
    }

    [Fact]
    public void A_copied_record_has_its_own_extra_values()
    {
        var stored = new SysItemVo { id = 5 };
        Assert.Null(stored.GetExData("count"));
        stored.SetExData("count", 1);
        var copy = stored.Copy();
        // The copy takes over id, but a value set on it must not reach the record it came from.
        copy.SetExData("count", 2);
        Assert.Equal((1, 2, 5), ((int)stored.GetExData("count")!, (int)copy.GetExData("count")!, copy.id));
    }

    static void AssertFails(byte[] file, string message)
    {
        bool loaded = false;
        var error = Assert.Throws<TableFileException>(() =>
        {
            // The error comes out of MoveNext, so the loop has to run inside Throws. The callback
            // must not be called for a file that fails.
            using var reading = SysDataRead.Read(file, _ => loaded = true);
            while (reading.MoveNext()) { }
        });
        Assert.Contains(message, error.Message);
        Assert.False(loaded);
    }

    static byte[] File(string table, params object[] records) =>
        SysDataWrite.Write(new Dictionary<string, IReadOnlyList<object>> { [table] = records });

    static Dictionary<string, Dictionary<uint, object>> ReadAll(byte[] file)
    {
        Dictionary<string, Dictionary<uint, object>> tables = [];
        using var reading = SysDataRead.Read(file, read => tables = read);
        while (reading.MoveNext()) { }
        return tables;
    }

    static object Filled(Table table, uint key, Random random)
    {
        object record = table.NewRecord();
        // Each record gets the key passed in, since a key used twice in a table makes the reading
        // fail.
        foreach (var field in table.RecordType.GetFields())
            if (field.Name != "exData")
                field.SetValue(record, field.Name == "unikey" ? key : Value(field.FieldType, random));
        return record;
    }

    static object Value(Type type, Random random)
    {
        // An array of arrays comes through here again for its elements; lengths of 0 to 3 bring in
        // empty arrays on each level.
        if (type.GetElementType() is { } element)
        {
            var array = Array.CreateInstance(element, random.Next(4));
            for (int i = 0; i < array.Length; i++)
                array.SetValue(Value(element, random), i);
            return array;
        }
        // Random's upper bounds are exclusive, so the limits are given as long: int.MaxValue + 1L
        // lets int.MaxValue itself be drawn. About one text in five is empty; the others hold
        // letters of several bytes in UTF-8, so a length counted in characters would be noticed.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => random.Next(5) == 0 ? "" : $"Ünï {random.Next()} 龙",
            TypeCode.Boolean => random.Next(2) == 0,
            TypeCode.Int32 => (int)random.NextInt64(int.MinValue, int.MaxValue + 1L),
            TypeCode.UInt32 => (uint)random.NextInt64(uint.MaxValue + 1L),
            TypeCode.UInt64 => (ulong)random.NextInt64(long.MinValue, long.MaxValue),
            TypeCode.UInt16 => (ushort)random.Next(ushort.MaxValue + 1),
            TypeCode.Byte => (byte)random.Next(256),
            _ => throw new NotSupportedException(type.Name),
        };
    }
}
