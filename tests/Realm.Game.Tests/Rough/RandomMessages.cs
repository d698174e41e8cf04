/*
 * Builds a message by walking its schema: the module and command bytes first, then each field that
 * is on the wire, in the width its kind asks for. Subclasses choose the values through Number,
 * Text and Count, while a Bool is drawn here from the shared Random. Fill and Value call each
 * other for nested records and hand the depth along.
 */
using static Realm.Core.proto_util;

namespace Realm.Game.Tests.Rough;

/// <summary>Makes messages by their schema, of whatever numbers and texts a rough test thinks of.</summary>
abstract class RandomMessages(Random chance)
{
    protected const int MostEntries = 3;
    const int Deepest = 3;

    protected Random Chance => chance;

    protected abstract ulong Number(WireField field);
    protected abstract string Text(WireField field);

    /// <summary>How many entries a list has.</summary>
    protected virtual int Count() => chance.Next(MostEntries + 1);

    public virtual ByteStream Make(MessageShape shape)
    {
        var body = Wire.Begin((byte)shape.Module, (byte)shape.Command);
        Fill(shape, body, 0);
        return body;
    }

    void Fill(MessageShape shape, ByteStream body, int depth)
    {
        // Zero only holds the checksum's place, so that the fields behind it sit where a reader
        // expects them.
        if (shape.HasChecksum) writeUInt(body, 0);
        foreach (var field in shape.Fields.Where(field => field.OnWire))
        {
            int count = 1;
            // Only a list is preceded by its length. Lists at depth 0 to 2 ask Count, deeper ones
            // get 0, so a record that lists its own kind still ends.
            if (field.IsList) writeShort(body, (short)(count = depth < Deepest ? Count() : 0));
            for (; count > 0; count--) Value(field, body, depth + 1);
        }
    }

    void Value(WireField field, ByteStream body, int depth)
    {
        switch (field.Kind)
        {
            case WireKind.U8: writeUByte(body, (byte)Number(field)); break;
            case WireKind.U16: writeUShort(body, (ushort)Number(field)); break;
            case WireKind.U32: writeUInt(body, (uint)Number(field)); break;
            case WireKind.U64: writeULong(body, Number(field)); break;
            case WireKind.I32: writeInt(body, (int)Number(field)); break;
            case WireKind.Bool: writeBool(body, chance.Next(2) == 0); break;
            case WireKind.String or WireKind.Secret: writeString(body, Text(field)); break;
            default: Fill(Messages.Find(field.Record!)!, body, depth); break;
        }
    }
}
