using System.Buffers.Binary;
using System.Text.RegularExpressions;

namespace Realm.Practice;

/// <summary>
/// Answers for requests that no feature handles: the reply of the same code with every field empty. An order is refused
/// instead, or the client would show it as done.
/// </summary>
public static partial class DefaultAnswers
{
    /// <summary>The field that says whether a request was carried out.</summary>
    const string Result = "code";

    /// <summary>The whole body of the answer; none when the server has no reply of this code.</summary>
    public static ByteStream? To(uint code)
    {
        if (Messages.Reply(code) is not { } shape)
            return null;
        return Empty(shape, Question().IsMatch(shape.Name) ? ResultCodes.Done : ResultCodes.NotOffered);
    }

    /// <summary>Whether the reply of this code has a place for a refusal.</summary>
    public static bool CanRefuse(uint code) => Messages.Reply(code)?.Fields.Any(static field => field is { OnWire: true, Name: Result, IsList: false }) == true;

    /// <summary>The reply of this code, with nothing in it but the reason why not.</summary>
    public static ByteStream Refusal(uint code, ushort reason) => Empty(Messages.Reply(code)!, reason);

    static ByteStream Empty(MessageShape shape, ushort result)
    {
        // Every empty value is made of zeros: numbers, texts and lists alike.
        var body = Wire.Begin((byte)shape.Module, (byte)shape.Command);
        var fields = body.Put(shape.SmallestSize);
        fields.Clear();
        if (result != ResultCodes.Done) Refuse(shape, fields, result);
        return body;
    }

    static void Refuse(MessageShape shape, Span<byte> fields, ushort reason)
    {
        int at = shape.HasChecksum ? 4 : 0;
        foreach (var field in shape.Fields.Where(field => field.OnWire))
        {
            if (field is { Name: Result, IsList: false })
            {
                if (field.Kind == WireKind.U8)
                    fields[at] = byte.MaxValue;
                else if (field.Kind == WireKind.U16)
                    BinaryPrimitives.WriteUInt16BigEndian(fields[at..], reason);
                else if (field.Kind == WireKind.U32)
                    BinaryPrimitives.WriteUInt32BigEndian(fields[at..], reason);
                return;
            }
            at += Messages.Schema.SmallestSizeOf(field);
        }
    }

    // The names of replies that only tell something. "You have none" is a true answer there.
    [GeneratedRegex("^(?!.*(Buy|Clear|Refresh|Reset|Change|Kick|Push)).*(Info|List|Panel|Log|History|Detail|Other|Search[A-Za-z]*|Check[A-Za-z]*|Calc[A-Za-z]*)Msg_")]
    private static partial Regex Question();
}
