namespace Realm.Core;

/// <summary>Big-endian numbers of the frame headers.</summary>
public static class ByteUtil
{
    public static int Byte2Int(byte[] data) => data[0] << 8 | data[1];

    /// <summary>Takes one to four bytes.</summary>
    public static uint Byte2Int2(byte[] data)
    {
        uint value = 0;
        foreach (byte part in data)
            value = value << 8 | part;
        return value;
    }

    /// <summary>The low <paramref name="len"/> bytes of the number, most significant first.</summary>
    public static byte[] Number2Bytes(uint src, int len)
    {
        var bytes = new byte[len];
        for (int i = len - 1; i >= 0 && src != 0; i--, src >>= 8)
            bytes[i] = (byte)src;
        return bytes;
    }
}
