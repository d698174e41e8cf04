/*
 * Turns the bytes of one message into text such as id:7 names:["a" "b"], reading the stream in
 * schema order. Print goes through the outer fields; Field writes a name and calls List or Value,
 * and Value calls Field again for what a record holds. List and Value report whether they found
 * nothing, by which Field cuts empty fields out of records. Print reads no module or command, so
 * the stream must already stand behind them.
 */
using System.Globalization;
using System.Text;

namespace Realm.Protocol;

/// <summary>Reads a message by its schema and writes it as text, field by field.</summary>
sealed class MessagePrinter(ByteStream data, bool showSecrets = false)
{
    readonly StringBuilder text = new();
    /// <summary>
    /// Grows and shrinks with the recursion. If a read throws, nothing is taken off, so Path still
    /// names the field where it stopped.
    /// </summary>
    readonly List<string> path = [];
    bool hidesStrings;

    /// <summary>The field being read, such as friends[3].name.</summary>
    public string Path => string.Concat(path).TrimStart('.');

    public override string ToString() => text.ToString();

    public void Print(MessageShape shape)
    {
        if (shape.HasChecksum)
        {
            path.Add(".checksum");
            readUInt(data);
            path.Clear();
        }
        foreach (var field in shape.Fields)
            if (field.OnWire)
                Field(field, always: true);
    }

    void Field(WireField field, bool always)
    {
        path.Add("." + field.Name);
        // Taken before the separating space, so that cutting an empty field removes its space as
        // well.
        int start = text.Length;
        if (start > 0 && text[^1] is not '{')
            text.Append(' ');
        text.Append(field.Name).Append(':');
        bool isEmpty = field.IsList ? List(field) : Value(field);
        if (isEmpty && !always)
            text.Length = start;
        path.RemoveAt(path.Count - 1);
    }

    bool List(WireField field)
    {
        int count = readShort(data);
        text.Append('[');
        for (int i = 0; i < count; i++)
        {
            path.Add($"[{i}]");
            if (i > 0)
                text.Append(' ');
            // The result is ignored: empty elements stay, as in [0 5 0], and positions can be
            // counted.
            Value(field);
            path.RemoveAt(path.Count - 1);
        }
        text.Append(']');
        return count <= 0;
    }

    /// <returns>Whether it is nothing: 0, false, or an empty text. Inside records such fields are left out.</returns>
    bool Value(WireField field)
    {
        switch (field.Kind)
        {
            case WireKind.U8: return Number(readUByte(data));
            case WireKind.U16: return Number(readUShort(data));
            case WireKind.U32: return Number(readUInt(data));
            case WireKind.U64: return Number(readULong(data));
            case WireKind.I32: return Number(readInt(data));
            case WireKind.Bool:
                bool flag = readBool(data);
                text.Append(flag ? "true" : "false");
                return !flag;
            case WireKind.String or WireKind.Secret:
                string value = readString(data);
                // An empty secret stays empty instead of turning into stars, so Quoted still
                // reports it as nothing.
                bool isHidden = (hidesStrings || field.Kind == WireKind.Secret) && !showSecrets && value.Length > 0;
                return Quoted(isHidden ? "***" : value);
            default:
                var record = Messages.Find(field.Record!)!;
                if (record.HasChecksum)
                    readUInt(data);
                text.Append('{');
                bool hidesAround = hidesStrings;
                // Hiding passes on to records inside this one and ends with it: fields beside it
                // print as before.
                hidesStrings |= field.IsSecret;
                foreach (var inner in record.Fields)
                    if (inner.OnWire)
                        Field(inner, always: false);
                hidesStrings = hidesAround;
                text.Append('}');
                return false;
        }
    }

    /// <summary>
    /// Int128 holds the whole range of both ulong and int.
    /// </summary>
    bool Number(Int128 value)
    {
        text.Append(value.ToString(CultureInfo.InvariantCulture));
        return value == 0;
    }

    bool Quoted(string value)
    {
        text.Append('"');
        foreach (char c in value)
            _ = c switch
            {
                '"' or '\\' => text.Append('\\').Append(c),
                '\n' => text.Append("\\n"),
                < ' ' or '\u007f' or '\u2028' or '\u2029' => text.Append("\\u").Append(((int)c).ToString("x4", CultureInfo.InvariantCulture)),
                _ => text.Append(c),
            };
        text.Append('"');
        return value.Length == 0;
    }
}
