namespace Realm.Protocol;

/// <summary>Anything that goes over the wire as a row of fields.</summary>
public interface IWire
{
    void read(ByteStream msdata);
    void write(ByteStream msdata);
}

/// <summary>A request or a reply.</summary>
public interface IMessage : IWire
{
    /// <summary>Module × 256 + command.</summary>
    int getCode();
}

/// <summary>Base of every message and record.</summary>
public abstract class BaseProto
{
    /// <summary>Values that a script has read from the wire beyond the built-in fields.</summary>
    public Dictionary<string, object?>? exData;

    public void SetExData(string key, object? val) => (exData ??= [])[key] = val;

    public object? GetExData(string key) => exData?.GetValueOrDefault(key);
}

/// <summary>What the generated classes share.</summary>
public static class Wire
{
    /// <summary>A new message body that begins with its module and command.</summary>
    public static ByteStream Begin(byte module, byte command)
    {
        var msdata = new ByteStream();
        writeUByte(msdata, module);
        writeUByte(msdata, command);
        return msdata;
    }

    /// <summary>The body of a message, ready to be framed.</summary>
    public static ByteStream Body(IMessage message)
    {
        int code = message.getCode();
        var msdata = Begin((byte)(code >> 8), (byte)code);
        message.write(msdata);
        return msdata;
    }

    /// <summary>Copies what is on the wire, and nothing else.</summary>
    internal static T Copy<T>(T from, T to) where T : class, IWire
    {
        // The copy begins behind two bytes, as in a received message, so that no checksum stands at the very start.
        var msdata = Begin(0, 0);
        from.write(msdata);
        msdata.Position = 2;
        to.read(msdata);
        return to;
    }
}
