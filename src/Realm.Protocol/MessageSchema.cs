/*
 * Reads schema text into shapes that describe messages field by field. Parse is the way in and
 * works in three passes: Add turns the words of each entry into a shape or a bare code, then
 * record types are looked up, then Measure works out the smallest sizes. The order matters, since
 * an entry may use a record described further down or in another file, and Measure relies on those
 * names being known. The first mistake ends the reading with a SchemaException that names file and
 * line.
 */
using System.Globalization;

namespace Realm.Protocol;

/// <summary>What a field holds; together with <see cref="WireField.IsList"/> its whole type.</summary>
public enum WireKind { U8, U16, U32, U64, I32, Bool, String, Secret, Record }

/// <param name="IsSecret">The strings of the record stay hidden, like those of the kind <see cref="WireKind.Secret"/>.</param>
/// <param name="IsMarkup">The string may hold tags: only the server writes it.</param>
public sealed record WireField(string Name, WireKind Kind, bool IsList, string? Record, bool OnWire, string? Start, bool IsSecret = false, bool IsMarkup = false);

public enum ShapeKind { Record, Request, Reply }

/// <summary>One entry of the schema: a record, a request or a reply, with its fields in wire order.</summary>
public sealed class MessageShape
{
    public required ShapeKind Kind { get; init; }

    /// <summary>The class: PKeyValue, RelationInfoMsg_7_1, Request_7_1.</summary>
    public required string Name { get; init; }

    public int Module { get; init; }
    public int Command { get; init; }
    /// <summary>
    /// For 7/2 this is 7 × 256 + 2 = 1794; a record has neither number and gives 0.
    /// </summary>
    public uint Code => (uint)(Module << 8 | Command);

    /// <summary>Four bytes stand before the fields.</summary>
    public bool HasChecksum { get; init; }

    /// <summary>Another class of the same code is the one that the client reads.</summary>
    public bool IsSpare { get; init; }

    public required string File { get; init; }
    public required IReadOnlyList<WireField> Fields { get; init; }

    /// <summary>The fewest bytes that it takes on the wire.</summary>
    public int SmallestSize { get; internal set; }

    public override string ToString() => Name;
}

/// <summary>A mistake in a schema file, with its place.</summary>
public sealed class SchemaException(string file, int line, string message) : Exception($"{file}({line}): error: {message}");

/// <summary>
/// All entries of a set of schema files. The generator reads them to write the classes; logs, scripts and the practice
/// server read the same files for the names and types of the fields.
/// </summary>
public sealed class MessageSchema
{
    /// <summary>
    /// Holds the same shapes as the list, which keeps them in the order of reading. Names are
    /// unique across all files of the schema.
    /// </summary>
    readonly Dictionary<string, MessageShape> byName = [];
    readonly List<MessageShape> all = [];
    readonly List<uint> codes = [];

    public IReadOnlyList<MessageShape> All => all;

    /// <summary>Codes that have a name and no message.</summary>
    public IReadOnlyList<uint> Codes => codes;

    public MessageShape? Find(string name) => byName.GetValueOrDefault(name);

    /// <param name="files">Name and text of each schema file.</param>
    public static MessageSchema Parse(IEnumerable<(string File, string Text)> files)
    {
        var schema = new MessageSchema();
        // Shapes keep no line number, so the later passes look up here where an entry began.
        var places = new Dictionary<string, (string File, int Line)>();
        foreach (var (file, text) in files)
        {
            // Collects one entry over several lines; the line on which it began is kept beside it,
            // for errors to name.
            List<string> words = [];
            int first = 0, number = 0;
            foreach (var line in text.AsSpan().EnumerateLines())
            {
                number++;
                // Everything from # on is dropped, but only the end is trimmed: white space at the
                // start marks a line that continues the entry above.
                int comment = line.IndexOf('#');
                var content = (comment < 0 ? line : line[..comment]).TrimEnd();
                if (content.IsEmpty)
                    continue;
                if (!char.IsWhiteSpace(content[0]))
                {
                    // A line without indent closes the entry before it. At the first entry there
                    // are no words yet, and Add returns at once.
                    schema.Add(words, file, first, places);
                    words.Clear();
                    first = number;
                }
                words.AddRange(content.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
            }
            // No further line closes the last entry of a file.
            schema.Add(words, file, first, places);
        }
        // Only now are all records known. A request or reply named as a type is refused like an
        // unknown name.
        foreach (var shape in schema.all)
            foreach (var field in shape.Fields)
                if (field.Record is { } record && schema.Find(record)?.Kind != ShapeKind.Record)
                    throw new SchemaException(places[shape.Name].File, places[shape.Name].Line, $"{shape.Name}.{field.Name} has the unknown type {record}.");
        foreach (var shape in schema.all)
            schema.Measure(shape, 0, places);
        return schema;
    }

    void Add(List<string> words, string file, int line, Dictionary<string, (string, int)> places)
    {
        if (words.Count == 0)
            return;
        SchemaException Error(string message) => new(file, line, message);
        var kind = words[0] switch
        {
            "record" => ShapeKind.Record,
            "request" => ShapeKind.Request,
            "reply" or "code" => ShapeKind.Reply,
            _ => throw Error($"'{words[0]}' is no kind of entry; write record, request, reply or code."),
        };
        int next = 1;
        int module = 0, command = 0;
        if (words[0] != "record")
        {
            var code = next < words.Count ? words[next++].Split('/') : [];
            // Parsing as bytes keeps both numbers within 0 to 255, so two different pairs cannot
            // give the same code.
            if (code.Length != 2 || !byte.TryParse(code[0], out byte m) || !byte.TryParse(code[1], out byte c))
                throw Error($"A {words[0]} begins with its module and command, such as 7/2.");
            (module, command) = (m, c);
        }
        // A code entry ends here: it is listed in Codes and gets no shape.
        if (words[0] == "code")
        {
            codes.Add((uint)(module << 8 | command));
            return;
        }
        string name = $"Request_{module}_{command}";
        if (kind != ShapeKind.Request)
        {
            // A word with a colon is already a field, so the name was left out.
            if (next == words.Count || words[next].Contains(':'))
                throw Error($"The {words[0]} has no name.");
            // The word RelationInfo of a reply 7/1 becomes RelationInfoMsg_7_1; a record keeps its
            // word as it is.
            name = kind == ShapeKind.Reply ? $"{words[next++]}Msg_{module}_{command}" : words[next++];
        }
        bool checksum = false, spare = false;
        // Marks stand only before the first field; behind it the next loop takes each word for a
        // field and rejects one without a type.
        for (; next < words.Count && !words[next].Contains(':'); next++)
            if (words[next] == "checksum") checksum = true;
            else if (words[next] == "spare") spare = true;
            else throw Error($"'{words[next]}' is neither a mark nor a field.");
        List<WireField> fields = [];
        for (; next < words.Count; next++)
            fields.Add(Field(words[next], Error));
        if (fields.GroupBy(field => field.Name).FirstOrDefault(group => group.Count() > 1) is { } twice)
            throw Error($"{name} has two fields named {twice.Key}.");
        var shape = new MessageShape
        {
            Kind = kind, Name = name, Module = module, Command = command, HasChecksum = checksum, IsSpare = spare,
            File = Path.GetFileNameWithoutExtension(file), Fields = fields,
        };
        if (!byName.TryAdd(name, shape))
            throw Error($"{name} is described twice.");
        all.Add(shape);
        places[name] = (file, line);
    }

    /// <summary>
    /// Takes one word apart: hp:u32=100 gives the name hp, the kind U32 and the start 100. In
    /// parentheses, as (hp:u32), the field is not on the wire.
    /// </summary>
    static WireField Field(string word, Func<string, SchemaException> error)
    {
        bool onWire = !word.StartsWith('(');
        var parts = word.Trim('(', ')').Split(':', '=');
        if (parts.Length is < 2 or > 3 || parts[0].Length == 0)
            throw error($"'{word}' is no field; write name:type.");
        bool isList = parts[1].EndsWith("[]", StringComparison.Ordinal);
        string type = isList ? parts[1][..^2] : parts[1];
        // The star stands before the brackets, as in PKeyValue*[], since those are cut off first.
        // It counts only on record types; string* ends in the error below.
        bool isSecret = type.StartsWith('P') && type.EndsWith('*');
        if (isSecret) type = type[..^1];
        // A word with P passes as a record without a look at its name, as it may be described
        // later; Parse checks it at the end.
        WireKind? kind = type switch
        {
            "u8" => WireKind.U8,
            "u16" => WireKind.U16,
            "u32" => WireKind.U32,
            "u64" => WireKind.U64,
            "i32" => WireKind.I32,
            "bool" => WireKind.Bool,
            "string" or "markup" => WireKind.String,
            "secret" => WireKind.Secret,
            _ => type.StartsWith('P') ? WireKind.Record : throw error($"'{type}' of {parts[0]} is no type."),
        };
        string? start = parts.Length == 3 ? parts[2] : null;
        // The start value stays text; it only has to be a whole number that fits a long.
        if (start != null && !long.TryParse(start, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _))
            throw error($"{parts[0]} starts with '{start}', which is no number.");
        return new WireField(parts[0], kind.Value, isList, kind == WireKind.Record ? type : null, onWire, start, isSecret, type == "markup");
    }

    /// <summary>
    /// Adds up a shape's bytes with its lists and strings empty: a checksum, a u8 and a string make
    /// 4 + 1 + 2 = 7. The sum is kept in SmallestSize, where later calls find it.
    /// </summary>
    int Measure(MessageShape shape, int depth, Dictionary<string, (string File, int Line)> places)
    {
        if (shape.SmallestSize > 0)
            return shape.SmallestSize;
        // A record that holds itself, directly or through others, would recurse without end;
        // nesting deeper than 20 is taken for that.
        if (depth > 20)
            throw new SchemaException(places[shape.Name].File, places[shape.Name].Line, $"{shape.Name} contains itself.");
        int size = shape.HasChecksum ? 4 : 0;
        // Only single records are followed. A list counts as the two bytes of its length, so a
        // record may hold a list of its own kind.
        foreach (var field in shape.Fields)
            if (field.OnWire)
                size += field is { Kind: WireKind.Record, IsList: false } ? Measure(byName[field.Record!], depth + 1, places) : SmallestSizeOf(field);
        return shape.SmallestSize = size;
    }

    /// <summary>The bytes of the empty value, all of them 0.</summary>
    public int SmallestSizeOf(WireField field) => field.IsList ? 2 : field.Kind switch
    {
        WireKind.U8 or WireKind.Bool => 1,
        WireKind.U16 or WireKind.String or WireKind.Secret => 2,
        WireKind.U32 or WireKind.I32 => 4,
        WireKind.U64 => 8,
        _ => byName[field.Record!].SmallestSize,
    };
}
