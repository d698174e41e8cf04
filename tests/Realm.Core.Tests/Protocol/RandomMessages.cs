/*
 * Builds message bodies for tests by walking a schema and writing random content for each field
 * that goes on the wire. Body opens the stream and hands it to Fields, which calls Value, and
 * Value goes back into Fields for a nested record. The Random passed in is the sole source of
 * chance, so the same seed gives the same bytes.
 */
using System.Text;
using Realm.Protocol;
using static Realm.Core.proto_util;

namespace Realm.Core.Tests.Protocol;

/// <summary>Bytes that are a valid message or record with any values, made from its schema alone.</summary>
static class RandomMessages
{
    /// <summary>The body, from its module on; a record stands in its place.</summary>
    public static ByteStream Body(MessageShape shape, Random random)
    {
        var body = Wire.Begin((byte)shape.Module, (byte)shape.Command);
        Fields(shape, body, random, 0);
        return body;
    }

    static void Fields(MessageShape shape, ByteStream body, Random random, int depth)
    {
        if (shape.HasChecksum)
            writeUInt(body, 0);
        foreach (var field in shape.Fields)
        {
            if (!field.OnWire)
                continue;
            int count = 1;
            // Past depth 2 Next(1) gives 0, so lists are empty there and records that hold lists
            // of themselves come to an end.
            if (field.IsList)
                writeShort(body, (short)(count = random.Next(depth > 2 ? 1 : 4)));
            for (; count > 0; count--)
                Value(field, body, random, depth);
        }
    }

    static void Value(WireField field, ByteStream body, Random random, int depth)
    {
        int size = field.Kind switch { WireKind.U8 => 1, WireKind.U16 => 2, WireKind.U32 or WireKind.I32 => 4, WireKind.U64 => 8, _ => 0 };
        if (size > 0)
            random.NextBytes(body.Put(size));
        else if (field.Kind == WireKind.Bool)
            writeBool(body, random.Next(2) == 1);
        else if (field.Kind == WireKind.Record)
            Fields(Messages.Find(field.Record!)!, body, random, depth + 1);
        else
            writeString(body, string.Concat(Enumerable.Range(0, random.Next(6)).Select(_ => Letter(random))));
    }

    static string Letter(Random random)
    {
        // Surrogates (0xD800 to 0xDFFF) can be drawn here, but they are no valid runes and turn
        // into "?".
        int code = random.Next(4) == 0 ? random.Next(0x11_0000) : random.Next(0x80);
        return Rune.IsValid(code) ? new Rune(code).ToString() : "?";
    }
}
