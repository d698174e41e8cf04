namespace Realm.Protocol;

/// <summary>The fields of every message by code and by name, for logs, scripts and the practice server.</summary>
public static class Messages
{
    public static MessageSchema Schema { get; } = Load();

    const string Result = "code";

    static readonly Dictionary<uint, MessageShape> requests = ByCode(ShapeKind.Request);
    static readonly Dictionary<uint, MessageShape> replies = ByCode(ShapeKind.Reply);

    public static MessageShape? Request(uint code) => requests.GetValueOrDefault(code);

    /// <summary>The class of the code that the client reads.</summary>
    public static MessageShape? Reply(uint code) => replies.GetValueOrDefault(code);

    /// <summary>The result code of a reply: 0 is yes, and so is a reply without one.</summary>
    /// <param name="body">Stands at the first field.</param>
    public static uint ResultOf(uint code, ByteStream body)
    {
        const int checksum = 4;
        if (Reply(code) is not { } shape || !shape.Fields.Any(static field => field.Name == Result)) return 0;
        if (shape.HasChecksum) body.Take(checksum);
        foreach (var field in shape.Fields)
        {
            if (!field.OnWire) continue;
            if (field.Name != Result) body.Take(field.Kind == WireKind.String ? proto_util.readUShort(body) : Schema.SmallestSizeOf(field));
            else return field.Kind switch
            {
                WireKind.U8 => proto_util.readUByte(body),
                WireKind.U16 => proto_util.readUShort(body),
                _ => proto_util.readUInt(body),
            };
        }
        return 0;
    }

    /// <summary>By the name of the class: PKeyValue, RelationInfoMsg_7_1, Request_7_1.</summary>
    public static MessageShape? Find(string name) => Schema.Find(name);

    /// <summary>Reads a message or record, and names the field when the bytes do not fit.</summary>
    public static T Read<T>(ByteStream msdata) where T : class, IWire, new()
    {
        var message = new T();
        Read(message, msdata);
        return message;
    }

    public static void Read(IWire message, ByteStream msdata)
    {
        int start = msdata.Position;
        try
        {
            message.read(msdata);
        }
        catch (WireException mistake)
        {
            throw new WireException($"{Place(message.GetType().Name, msdata, start)}: {mistake.Message}", mistake);
        }
    }

    // Reads the message once more by its schema, which is slow but knows where it is.
    static string Place(string name, ByteStream msdata, int start)
    {
        if (Find(name) is not { } shape)
            return name;
        var printer = new MessagePrinter(new ByteStream(msdata.ToArray()) { Position = start });
        try
        {
            printer.Print(shape);
        }
        catch (WireException)
        {
            return $"{name}.{printer.Path}";
        }
        return name;
    }

    static Dictionary<uint, MessageShape> ByCode(ShapeKind kind) =>
        Schema.All.Where(shape => shape.Kind == kind && !shape.IsSpare).ToDictionary(shape => shape.Code);

    static MessageSchema Load()
    {
        var assembly = typeof(Messages).Assembly;
        return MessageSchema.Parse(assembly.GetManifestResourceNames().Where(name => name.EndsWith(".schema", StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(name =>
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
            return (name, reader.ReadToEnd());
        }));
    }
}
