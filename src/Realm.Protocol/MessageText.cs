/*
 * Turns messages into text and such text back into bytes. Print finds the shape by the first two
 * bytes and leaves the fields to a MessagePrinter; remarks on odd or broken bodies go behind a #,
 * which Parse skips. Parse hands the text to a Parser that goes through it once, front to back:
 * All finds the messages, Message reads the head of one, and Fields, List and Value call one
 * another down through records and lists. They share one position and one line number, so the
 * order of their calls is the grammar.
 */
using System.Globalization;
using System.Text;

namespace Realm.Protocol;

/// <summary>
/// Messages as text, in the words of the schema: <c>reply 7/24 RelationGainVigour code:0 roleId:5 vigourKvt:[{key:1 val:2}]</c>.
/// What is left out is empty. Several messages stand on lines of their own; indented lines continue one; # begins a comment.
/// </summary>
public static class MessageText
{
    /// <param name="kind">Request or reply.</param>
    /// <param name="body">The message from its module on.</param>
    public static string Print(ShapeKind kind, ReadOnlySpan<byte> body, bool showSecrets = false)
    {
        string start = kind == ShapeKind.Request ? "request" : "reply";
        // Without two bytes there is no module and command to look up, so only the length is told,
        // in a form that Parse passes over as a comment.
        if (body.Length < 2)
            return $"# a {start} of {body.Length} bytes";
        // The module is the high byte: 7/24 becomes 7 * 256 + 24 = 1816.
        uint code = (uint)(body[0] << 8 | body[1]);
        start += $" {body[0]}/{body[1]}";
        // A code without a shape still keeps its content, as hexadecimal digits that Message takes
        // back behind the word bytes.
        if ((kind == ShapeKind.Request ? Messages.Request(code) : Messages.Reply(code)) is not { } shape)
            return $"{start} bytes:{Convert.ToHexString(body[2..])}";
        if (kind == ShapeKind.Reply)
            start += " " + ShortName(shape);
        var data = new ByteStream(body.ToArray()) { Position = 2 };
        var printer = new MessagePrinter(data, showSecrets);
        string end = "";
        try
        {
            printer.Print(shape);
            if (data.Remaining > 0)
                end = $" # and {data.Remaining} bytes more";
        }
        catch (WireException mistake)
        {
            // What the printer holds by then is still put out below; the path tells how far it
            // came.
            end = $" # broken at {printer.Path}: {mistake.Message}";
        }
        string fields = printer.ToString();
        return start + (fields.Length > 0 ? " " : "") + fields + end;
    }

    /// <summary>The messages of a text: whether each is a request or a reply, and its body from the module on.</summary>
    public static List<(ShapeKind Kind, ByteStream Body)> Parse(string text, string file = "text") => new Parser(text, file).All();

    /// <summary>
    /// RelationInfoMsg_7_1 becomes RelationInfo, and Message adds the rest again from module and
    /// command. A name without Msg_ would make the index -1 and the slice throw.
    /// </summary>
    static string ShortName(MessageShape shape) => shape.Name[..shape.Name.LastIndexOf("Msg_", StringComparison.Ordinal)];

    sealed class Parser(string text, string file)
    {
        int at;
        /// <summary>
        /// Grows only where Skip passes a line end, so Error tells the line reached so far.
        /// </summary>
        int line = 1;

        /// <summary>
        /// The first mistake ends the whole reading: the exception leaves and the messages read
        /// before it are not returned.
        /// </summary>
        public List<(ShapeKind, ByteStream)> All()
        {
            List<(ShapeKind, ByteStream)> messages = [];
            while (Skip())
                messages.Add(Message());
            return messages;
        }

        WireException Error(string message) => new($"{file}({line}): {message}");

        // Goes to the next thing that counts; false at the end.
        bool Skip()
        {
            for (; at < text.Length; at++)
            {
                // Stops on the last character of the comment, not on the line end, so that the
                // next round still counts the line.
                if (text[at] == '#')
                    while (at + 1 < text.Length && text[at + 1] != '\n')
                        at++;
                else if (text[at] == '\n')
                    line++;
                else if (!char.IsWhiteSpace(text[at]))
                    return true;
            }
            return false;
        }

        // An entry ends where a line begins without a space.
        bool InMessage() => Skip() && at > 0 && text[at - 1] != '\n';

        string Word()
        {
            Skip();
            int start = at;
            while (at < text.Length && (char.IsLetterOrDigit(text[at]) || text[at] is '_' or '/' or '-' or '*'))
                at++;
            return at > start ? text[start..at] : throw Error(at < text.Length ? $"'{text[at]}' stands where a word should." : "The text ends too early.");
        }

        /// <summary>
        /// Moves past the character only if it is there. Otherwise just blanks and comments are
        /// passed, and the caller may try something else.
        /// </summary>
        bool Next(char expected)
        {
            if (!Skip() || text[at] != expected)
                return false;
            at++;
            return true;
        }

        void Expect(char expected)
        {
            if (!Next(expected))
                throw Error($"'{expected}' is missing{(at < text.Length ? $" before '{text[at]}'" : " at the end")}.");
        }

        (ShapeKind, ByteStream) Message()
        {
            var kind = Word() switch
            {
                "request" => ShapeKind.Request,
                "reply" => ShapeKind.Reply,
                var other => throw Error($"A message begins with request or reply, not '{other}'."),
            };
            string code = Word();
            var parts = code.Split('/');
            if (parts.Length != 2 || !byte.TryParse(parts[0], out byte module) || !byte.TryParse(parts[1], out byte command))
                throw Error($"'{code}' is no module and command, such as 7/2.");
            var body = Wire.Begin(module, command);
            // This word can be three things: bytes, the name of a reply, or already the first
            // field. What follows it decides.
            string? field = InMessage() ? Word() : null;
            if (field == "bytes" && Next(':'))
            {
                // Nothing behind the colon is an empty body. Without InMessage, a message on the
                // next line could be taken for digits.
                string bytes = InMessage() && char.IsAsciiHexDigit(text[at]) ? Word() : "";
                // Two digits make one byte: 0A1B asks for room for 2.
                Convert.FromHexString(bytes).CopyTo(body.Put(bytes.Length / 2));
                return (kind, body);
            }
            MessageShape? shape;
            // A word with no colon right behind it is a name: in "reply 7/24 RelationGainVigour
            // code:0" it leads to RelationGainVigourMsg_7_24, and code becomes the first field. In
            // "reply 7/24 code:0" the word is kept as the field, and the shape comes from the
            // number, where spare shapes are left out.
            if (field != null && at < text.Length && text[at] != ':' || field != null && at == text.Length)
            {
                shape = Messages.Find($"{field}Msg_{module}_{command}");
                field = InMessage() ? Word() : null;
            }
            else
                shape = kind == ShapeKind.Request ? Messages.Request((uint)(module << 8 | command)) : Messages.Reply((uint)(module << 8 | command));
            // A name is looked up without regard to the kind, so the kind must be compared here.
            if (shape == null || shape.Kind != kind)
                throw Error($"There is no such {(kind == ShapeKind.Request ? "request" : "reply")} as {code}.");
            Fields(shape, body, field, InMessage);
            return (kind, body);
        }

        // Values may stand in any order, so each is first read into its own bytes.
        void Fields(MessageShape shape, ByteStream body, string? first, Func<bool> more)
        {
            var values = new Dictionary<string, ByteStream>();
            for (string? name = first; name != null; name = more() ? Word() : null)
            {
                var field = shape.Fields.FirstOrDefault(field => field.OnWire && field.Name == name) ?? throw Error($"{shape.Name} has no field {name}.");
                Expect(':');
                var value = new ByteStream(16);
                if (field.IsList)
                    List(field, value);
                else
                    Value(field, value);
                if (!values.TryAdd(name, value))
                    throw Error($"{name} stands twice in {shape.Name}.");
            }
            // The checksum stands before the fields and has no name in the text, so zero holds its
            // four bytes.
            if (shape.HasChecksum)
                writeUInt(body, 0);
            // The order of the schema counts here, not that of the text. A field left out gets its
            // smallest size in zeros, so that those behind it keep their places.
            foreach (var field in shape.Fields.Where(field => field.OnWire))
                if (values.TryGetValue(field.Name, out var value))
                    value.AsSpan().CopyTo(body.Put(value.Length));
                else
                    body.Put(Messages.Schema.SmallestSizeOf(field)).Clear();
        }

        void List(WireField field, ByteStream value)
        {
            Expect('[');
            short count = 0;
            // The count comes first on the wire but is known only at the closing bracket, so a
            // zero keeps its place and is overwritten below.
            writeShort(value, 0);
            // At the end of the text Next is false as well; Value then finds nothing to read and
            // throws, so an open list cannot loop forever.
            for (; !Next(']'); count++)
                Value(field, value);
            int end = value.Position;
            value.Position = 0;
            writeShort(value, count);
            value.Position = end;
        }

        void Value(WireField field, ByteStream value)
        {
            if (field.Kind == WireKind.Record)
            {
                Expect('{');
                // Takes the closing brace when it is there. In {} it is false at once, and Fields
                // fills the whole record with zeros.
                bool More() => !Next('}');
                Fields(Messages.Find(field.Record!)!, value, More() ? Word() : null, More);
                return;
            }
            if (field.Kind is WireKind.String or WireKind.Secret)
            {
                writeString(value, Quoted());
                return;
            }
            string word = Word();
            try
            {
                switch (field.Kind)
                {
                    case WireKind.U8: writeUByte(value, byte.Parse(word, CultureInfo.InvariantCulture)); break;
                    case WireKind.U16: writeUShort(value, ushort.Parse(word, CultureInfo.InvariantCulture)); break;
                    case WireKind.U32: writeUInt(value, uint.Parse(word, CultureInfo.InvariantCulture)); break;
                    case WireKind.U64: writeULong(value, ulong.Parse(word, CultureInfo.InvariantCulture)); break;
                    case WireKind.I32: writeInt(value, int.Parse(word, CultureInfo.InvariantCulture)); break;
                    default: writeBool(value, bool.Parse(word)); break;
                }
            }
            catch (Exception mistake) when (mistake is FormatException or OverflowException)
            {
                // Adds field, file and line to what the number parsers report, such as 256 for a
                // U8.
                throw Error($"{field.Name} cannot be '{word}': {mistake.Message}");
            }
        }

        /// <summary>
        /// Nothing is skipped between the quotes, so blanks and # belong to the value. A line break
        /// is written \n; behind a backslash, quotes and backslashes stand for themselves.
        /// </summary>
        string Quoted()
        {
            Expect('"');
            var value = new StringBuilder();
            for (; ; at++)
            {
                if (at >= text.Length || text[at] == '\n')
                    throw Error("The text has no closing quote.");
                if (text[at] == '"')
                    break;
                if (text[at] != '\\' || at + 1 >= text.Length)
                {
                    value.Append(text[at]);
                    continue;
                }
                at++;
                if (text[at] != 'u')
                    value.Append(text[at] == 'n' ? '\n' : text[at]);
                else if (at + 4 < text.Length && ushort.TryParse(text.AsSpan(at + 1, 4), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out ushort code))
                {
                    value.Append((char)code);
                    at += 4;
                }
                else
                    throw Error("\\u needs four hexadecimal digits.");
            }
            at++;
            return value.ToString();
        }
    }
}
