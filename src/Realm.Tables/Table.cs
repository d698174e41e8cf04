using Realm.Core;

namespace Realm.Tables;

/// <summary>One column of a table as its schema describes it, after the key.</summary>
/// <param name="Type">A type word: u8, u16, u32, u64, i32, bool or string, with [] for each level of array.</param>
/// <param name="Holds">What the values stand for, such as "monster" or "[goods, count]"; may be empty.</param>
public sealed record Column(string Name, string Type, string Holds)
{
    public static Column Parse(string line)
    {
        var parts = line.Split(' ', 3);
        return new Column(parts[0], parts[1], parts.Length > 2 ? parts[2] : "");
    }
}

/// <summary>One table of the file: its name, how its records are read and written, and what its schema says of them.</summary>
public abstract class Table(string name, int step, int pauseEvery, string key, string columns)
{
    public string Name => name;

    /// <summary>Which step of reading takes this table, from 1.</summary>
    public int Step => step;

    /// <summary>Reading pauses after each so many records; 0 for never.</summary>
    public int PauseEvery => pauseEvery;

    /// <summary>The rule that makes a record's key from its columns; "given" when the author writes it, empty when it is a running number.</summary>
    public string Key => key;

    public IReadOnlyList<Column> Columns => field ??= [.. columns.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Column.Parse)];

    public abstract Type RecordType { get; }

    public abstract object NewRecord();

    public abstract uint KeyOf(object record);

    public abstract object Read(ByteStream data);

    public abstract void Write(object record, ByteStream data);
}

public sealed class Table<T>(int step, int pauseEvery, Func<T> create, Func<T, uint> keyOf, Action<T, ByteStream> read, Action<T, ByteStream> write, string key, string columns)
    : Table(typeof(T).Name, step, pauseEvery, key, columns) where T : class
{
    public override Type RecordType => typeof(T);

    public override object NewRecord() => create();

    public override uint KeyOf(object record) => keyOf((T)record);

    public override object Read(ByteStream data)
    {
        var record = create();
        read(record, data);
        return record;
    }

    public override void Write(object record, ByteStream data) => write((T)record, data);
}
