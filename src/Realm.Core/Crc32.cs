namespace Realm.Core;

/// <summary>The sum by which zip archives and PNG pictures tell whether they are damaged.</summary>
public static class Crc32
{
    static readonly uint[] sums = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        uint sum = (uint)i;
        for (int bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
        return sum;
    })];

    /// <param name="before">The sum of what comes before these bytes.</param>
    public static uint Of(ReadOnlySpan<byte> bytes, uint before = 0)
    {
        uint sum = ~before;
        foreach (byte one in bytes) sum = sum >> 8 ^ sums[(byte)sum ^ one];
        return ~sum;
    }
}
