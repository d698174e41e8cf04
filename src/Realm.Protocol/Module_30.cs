namespace Realm.Protocol;

/// <summary>
/// Requests of a module that only scripts speak. They differ from all others, so no schema makes them: the caller brings the
/// stream and writes module and command itself, and these append the arguments, where there are any.
/// </summary>
public static class Module_30
{
    public static void write_30_1(ByteStream data) { }
    public static void write_30_2(ByteStream data) { }
    public static void write_30_3(ByteStream data) { }
    public static void write_30_4(ByteStream data, uint id) => writeUInt(data, id);
    public static void write_30_5(ByteStream data) { }

    public static void write_30_8(ByteStream data, byte pos, uint goodsTypeId)
    {
        writeUByte(data, pos);
        writeUInt(data, goodsTypeId);
    }

    public static void write_30_9(ByteStream data) { }
    public static void write_30_10(ByteStream data) { }
    public static void write_30_11(ByteStream data, byte type) => writeUByte(data, type);

    public static void write_30_12(ByteStream data, byte type, uint goodsTypeId, uint num)
    {
        writeUByte(data, type);
        writeUInt(data, goodsTypeId);
        writeUInt(data, num);
    }

    public static void write_30_13(ByteStream data, uint id, byte pos, byte type)
    {
        writeUInt(data, id);
        writeUByte(data, pos);
        writeUByte(data, type);
    }

    public static void write_30_14(ByteStream data) { }

    public static void write_30_15(ByteStream data, uint seedid, byte pos)
    {
        writeUInt(data, seedid);
        writeUByte(data, pos);
    }
}
