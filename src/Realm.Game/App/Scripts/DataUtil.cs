/*
 * Translates between script tables and the byte stream in two stages. InitProtoDescride has to run
 * first: it fetches the descriptions, numbers the records and turns each field into a name and a
 * type code, kept in the static dictionaries. After that, ReadReceiveMsg and WriteSendMsg walk a
 * command's fields in the described order, while ReadObject and WriteObject choose by code: a
 * plain value or array below PTYPE, a list from LIST on, a record in between. Lists and records
 * call back into these two methods. Reading takes no names or types from the stream, so a wrong
 * order or type shifts everything after it.
 */
using System.Globalization;
using Realm.Engine.Scripts;
using static Realm.Core.proto_util;

namespace Realm.Game.App.Scripts;

/// <summary>
/// Reads and writes messages that have no classes: the scripts describe their fields as texts like "id:uint", and get and
/// give them as tables. Received arrays have counts of one byte, received lists and everything that is sent of two.
/// </summary>
public static class DataUtil
{
    const char split2 = '_';
    const string Crypto = "true";           // in a list's first place: four bytes of checksum stand before the fields

    static readonly Dictionary<string, int> basicTypes = new()
    {
        ["sbyte"] = DataType.SBYTE, ["byte"] = DataType.BYTE, ["short"] = DataType.SHORT, ["ushort"] = DataType.USHORT, ["int"] = DataType.INT,
        ["uint"] = DataType.UINT, ["UInt64"] = DataType.UINT64, ["ulong"] = DataType.UINT64, ["string"] = DataType.STRING, ["bool"] = DataType.BOOL,
        ["bool[]"] = DataType.BOOL_ARRAY, ["string[]"] = DataType.STRING_ARRAY, ["byte[]"] = DataType.BYTE_ARRAY, ["short[]"] = DataType.SHORT_ARRAY,
        ["int[]"] = DataType.INT_ARRAY, ["ushort[]"] = DataType.USHORT_ARRAY, ["uint[]"] = DataType.UINT_ARRAY,
        ["bool[][]"] = DataType.BOOL_A_A, ["string[][]"] = DataType.STRING_A_A, ["byte[][]"] = DataType.BYTE_A_A, ["short[][]"] = DataType.SHORT_A_A,
        ["int[][]"] = DataType.INT_A_A, ["ushort[][]"] = DataType.USHORT_A_A, ["uint[][]"] = DataType.UINT_A_A, ["uint[][][]"] = DataType.UINT_A_A_A,
    };

    /// <summary>
    /// Record name to type code; pTypeDesc then leads from that code to the fields.
    /// </summary>
    public static readonly Dictionary<string, int> pTypeDic = [];
    /// <summary>
    /// Holds an entry for every described command, even one without fields, because BaseLuaControl
    /// registers its handlers from these keys.
    /// </summary>
    public static readonly Dictionary<string, Describe[]> receiveDesc = [];
    public static readonly Dictionary<string, Describe[]> sendDesc = [];
    public static readonly Dictionary<int, Describe[]> pTypeDesc = [];
    public static readonly HashSet<string> cryptoDic = [];
    public static readonly HashSet<int> ptypeCryptoDic = [];
    public static bool isInitedProto;

    // ---- descriptions ----

    public static void InitProtoDescride()
    {
        if (isInitedProto) return;
        isInitedProto = true;
        MyXLua.GetLuaProtoDescribe(out var modules, out var pType);
        // Records come before the messages, because InitDescribe finds the code of a record's name
        // in pTypeDic.
        InitPType(pType ?? []);
        foreach (var (cmd, lists) in (modules ?? []).Values.SelectMany(commands => commands))
        {
            // The first list holds the fields that are sent, the second those that are received; a
            // missing one counts as no fields.
            var receive = lists.ElementAtOrDefault(1) ?? [];
            // The mark has to be taken off before InitDescribe sees the list: it has no colon and
            // would raise the FormatException.
            if (TakeCrypto(receive)) cryptoDic.Add(cmd);
            if (lists.ElementAtOrDefault(0) is { Count: > 0 } send) sendDesc[cmd] = InitDescribe(send);
            receiveDesc[cmd] = InitDescribe(receive);
        }
    }

    public static void InitPType(Dictionary<string, List<string>> pType)
    {
        // All numbers first: a record may hold one that is described after it.
        foreach (string name in pType.Keys) pTypeDic[name] = DataType.PTYPE + pTypeDic.Count;
        foreach (var (name, fields) in pType)
        {
            // As with messages, the mark goes first; the checksum is then noted under the record's
            // code, since ReadPtypeObject knows no name.
            if (TakeCrypto(fields)) ptypeCryptoDic.Add(pTypeDic[name]);
            pTypeDesc[pTypeDic[name]] = InitDescribe(fields);
        }
    }

    /// <summary>
    /// Changes the list it is given: when the mark is there it is removed, and only real fields
    /// remain.
    /// </summary>
    static bool TakeCrypto(List<string> fields)
    {
        if (fields is not [Crypto, ..]) return false;
        fields.RemoveAt(0);
        return true;
    }

    /// <summary>
    /// "id:uint" becomes the name "id" with code 5. A text with fewer than two parts throws, but an
    /// unknown type does not: it is logged and keeps the code -1.
    /// </summary>
    public static Describe[] InitDescribe(List<string> list) => [.. list.Select(text =>
    {
        var parts = text.Split(':', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length > 1 ? new Describe(parts[0], GetDataType(parts[1])) : throw new FormatException($"\"{text}\" is no name and type of a field");
    })];

    /// <summary>
    /// Tries the built-in names and lists first, then the records, so a record named like a basic
    /// type would never be found.
    /// </summary>
    public static int GetDataType(string type)
    {
        int code = GetBasicType(type);
        if (code == -1) code = GetPType(type);
        if (code == -1) MyDebug.LogError($"receive协议异常 {type}");
        return code;
    }

    /// <summary>
    /// For "List&lt;uint&gt;" the part between the brackets is "uint", code 5, and the result is
    /// 0x40000005. The element goes through GetDataType, so it may also be a record: the first one,
    /// code 100, gives 0x40000064.
    /// </summary>
    public static int GetBasicType(string type)
    {
        if (basicTypes.TryGetValue(type, out int code)) return code;
        if (!type.StartsWith("List<", StringComparison.Ordinal)) return -1;
        int element = GetDataType(type[5..^1]);
        // A list of lists gets a number that stands for nothing: there is none on the wire.
        return element == -1 ? -1 : unchecked(DataType.LIST + element);
    }

    public static int GetPType(string type) => pTypeDic.GetValueOrDefault(type, -1);
    /// <summary>
    /// Unlike GetPType, which answers -1, this throws for a name that was never described.
    /// </summary>
    public static Describe[] GetPTypeDesc(string typeStr) => pTypeDesc[pTypeDic[typeStr]];
    public static bool IsCrypto(string cmd) => cryptoDic.Contains(cmd);
    public static bool IsPtypeCrypto(int type) => ptypeCryptoDic.Contains(type);

    /// <summary>
    /// "150_3" gives 150 and 3. Each part is parsed as a byte, so 256 throws; this keeps module *
    /// 256 + command unambiguous.
    /// </summary>
    public static (uint Module, uint Command) SplitCommand(string cmd)
    {
        var parts = cmd.Split(split2, StringSplitOptions.RemoveEmptyEntries);
        return (byte.Parse(parts[0], CultureInfo.InvariantCulture), byte.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    // ---- receiving ----

    public static void ReadReceiveMsg(string cmd, ScriptTable msg, ByteStream stream)
    {
        // The checksum stands before the fields and so has to be consumed first. When it does not
        // match, no field is read and msg stays as it was passed in.
        if (IsCrypto(cmd) && !IsChecksumValid(stream)) return;
        foreach (var field in receiveDesc[cmd]) msg[field.name] = ReadObject(field.type, stream);
    }

    /// <summary>
    /// The unknown code -1 falls into the first range too, where it yields null and takes no bytes
    /// from the stream.
    /// </summary>
    public static object? ReadObject(int type, ByteStream stream) => type switch
    {
        < DataType.PTYPE => ReadBasicObject(type, stream),
        >= DataType.LIST => ReadListObject(type, stream),
        _ => ReadPtypeObject(type, stream),
    };

    public static object? ReadBasicObject(int type, ByteStream stream) => type switch
    {
        DataType.SBYTE => readByte(stream),
        DataType.BYTE => readUByte(stream),
        DataType.SHORT => readShort(stream),
        DataType.USHORT => readUShort(stream),
        DataType.INT => readInt(stream),
        DataType.UINT => readUInt(stream),
        DataType.UINT64 => readULong(stream),
        DataType.STRING => readString(stream),
        DataType.BOOL => readBool(stream),
        DataType.BOOL_ARRAY => ReadArray(stream, readBool),
        DataType.STRING_ARRAY => ReadArray(stream, readString),
        DataType.BYTE_ARRAY => readBinary(stream),
        DataType.SHORT_ARRAY => ReadArray(stream, readShort),
        DataType.INT_ARRAY => ReadArray(stream, readInt),
        DataType.USHORT_ARRAY => ReadArray(stream, readUShort),
        DataType.UINT_ARRAY => ReadArray(stream, readUInt),
        DataType.BOOL_A_A => ReadArray(stream, row => ReadArray(row, readBool)),
        DataType.STRING_A_A => ReadArray(stream, row => ReadArray(row, readString)),
        DataType.BYTE_A_A => ReadArray(stream, row => ReadArray(row, readUByte)),
        DataType.SHORT_A_A => ReadArray(stream, row => ReadArray(row, readShort)),
        DataType.INT_A_A => ReadArray(stream, row => ReadArray(row, readInt)),
        DataType.USHORT_A_A => ReadArray(stream, row => ReadArray(row, readUShort)),
        DataType.UINT_A_A => ReadArray(stream, row => ReadArray(row, readUInt)),
        DataType.UINT_A_A_A => ReadArray(stream, row => ReadArray(row, inner => ReadArray(inner, readUInt))),
        _ => null,
    };

    /// <summary>
    /// One count byte allows at most 255 elements. Nested arrays repeat this for each row: a
    /// uint[][] with rows of one and two numbers is the count 2, the count 1, a number, the count 2
    /// and two numbers.
    /// </summary>
    static T[] ReadArray<T>(ByteStream stream, Func<ByteStream, T> read)
    {
        var array = new T[readUByte(stream)];
        for (int i = 0; i < array.Length; i++) array[i] = read(stream);
        return array;
    }

    public static ScriptTable ReadListObject(int type, ByteStream stream)
    {
        var table = MyXLua.luaenv!.NewTable();
        int count = readShort(stream);
        // Script tables count from 1. Subtracting LIST gives back the element's code, 0x40000005
        // to 5; a count of zero or below leaves the table empty.
        for (int k = 1; k <= count; k++) table[k] = ReadObject(type - DataType.LIST, stream);
        return table;
    }

    public static ScriptTable? ReadPtypeObject(int type, ByteStream stream)
    {
        if (IsPtypeCrypto(type) && !IsChecksumValid(stream)) return null;
        var table = MyXLua.luaenv!.NewTable();
        foreach (var field in pTypeDesc[type]) table[field.name] = ReadObject(field.type, stream);
        return table;
    }

    // ---- sending ----

    public static ByteStream WriteSendMsg(string cmd, object? sendObj)
    {
        var (module, command) = SplitCommand(cmd);
        var stream = Wire.Begin((byte)module, (byte)command);
        // Every field gets the whole sendObj and picks its own entry by name. A command without
        // described fields is sent with nothing after what Wire.Begin wrote.
        foreach (var field in sendDesc.GetValueOrDefault(cmd, [])) WriteObject(field.name, field.type, sendObj, stream);
        return stream;
    }

    /// <summary>Writes the table's entry of this name, or the value itself when it is no table.</summary>
    public static void WriteObject(string name, int type, object? obj, ByteStream stream)
    {
        switch (type)
        {
            case DataType.SBYTE: writeByte(stream, Number<sbyte>(name, obj)); break;
            case DataType.BYTE: writeUByte(stream, Number<byte>(name, obj)); break;
            case DataType.SHORT: writeShort(stream, Number<short>(name, obj)); break;
            case DataType.USHORT: writeUShort(stream, Number<ushort>(name, obj)); break;
            case DataType.INT: writeInt(stream, Number<int>(name, obj)); break;
            case DataType.UINT: writeUInt(stream, Number<uint>(name, obj)); break;
            case DataType.UINT64: writeULong(stream, Number<ulong>(name, obj)); break;
            case DataType.STRING: writeString(stream, Needed<string>(name, obj)); break;
            // A bool from a table is fetched directly, without the null check with which Needed
            // reports a missing field.
            case DataType.BOOL: writeBool(stream, obj is ScriptTable table ? table.Get<bool>(name) : Needed<bool>(name, obj)); break;
            case DataType.BOOL_ARRAY: writeLoopBool(stream, Needed<List<bool>>(name, obj)); break;
            case DataType.STRING_ARRAY: writeLoopString(stream, Needed<List<string>>(name, obj)); break;
            case DataType.BYTE_ARRAY: writeLoopUByte(stream, Needed<List<byte>>(name, obj)); break;
            case DataType.SHORT_ARRAY: writeLoopShort(stream, Needed<List<short>>(name, obj)); break;
            case DataType.INT_ARRAY: writeLoopInt(stream, Needed<List<int>>(name, obj)); break;
            case DataType.USHORT_ARRAY: writeLoopUShort(stream, Needed<List<ushort>>(name, obj)); break;
            // The one array that may be absent: null is passed on to the writer where the others
            // throw.
            case DataType.UINT_ARRAY: writeLoopUInt(stream, Value(name, obj) == null ? null : Needed<List<uint>>(name, obj)); break;
            // Has to come before the record case, since a list's code is also above PTYPE. The
            // list itself must be an entry of a table; anything else is reported as missing.
            case >= DataType.LIST:
                var list = MyXLua.ToObjectList(obj is ScriptTable all ? all[name] ?? throw Missing(name) : throw Missing(name));
                writeListCount(stream, list);
                // A number is written as it is, with no lookup by name. A record element is a
                // table of its own, in which WritePtypeObject finds the fields.
                foreach (var element in list) WriteObject("", type - DataType.LIST, element, stream);
                break;
            case >= DataType.PTYPE: WritePtypeObject(type, obj, stream); break;
            default: MyDebug.LogError($"send协议异常 {name}"); break;
        }
    }

    /// <summary>A record's fields stand in the same table as the record itself would, not in one of their own.</summary>
    public static void WritePtypeObject(int type, object? obj, ByteStream stream)
    {
        foreach (var field in pTypeDesc[type]) WriteObject(field.name, field.type, obj, stream);
    }

    static object? Value(string name, object? obj) => obj is ScriptTable table ? table[name] : obj;

    /// <summary>
    /// A value outside a table goes through invariant text, so a double 3 can be written as an int,
    /// while 2.5 fails to parse and 300 does not fit a byte.
    /// </summary>
    static T Number<T>(string name, object? obj) where T : IParsable<T> =>
        obj is ScriptTable table ? table.Get<T>(name)! : T.Parse(Convert.ToString(obj, CultureInfo.InvariantCulture) ?? "", CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes the value as it is when it already has the type. A nested table, such as a script's
    /// list for a List&lt;int&gt;, is fetched again through Get, which converts it. Null and
    /// everything else throw, with the field's name in the message.
    /// </summary>
    static T Needed<T>(string name, object? obj) => Value(name, obj) switch
    {
        null => throw Missing(name),
        T fits => fits,
        ScriptTable list when obj is ScriptTable table => table.Get<T>(name)!,
        var other => throw new ArgumentException($"The field {name} of the message cannot be {other}"),
    };

    static ArgumentException Missing(string name) => new($"The field {name} of the message is missing");
}
