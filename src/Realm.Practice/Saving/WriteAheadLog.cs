using System.Buffers.Binary;

namespace Realm.Practice.Saving;

/// <summary>
/// The file in which SQLite keeps the latest changes. After a crash SQLite takes them up to the first frame that is not as it was written, and
/// forgets all that stands behind without a word.
/// </summary>
static class WriteAheadLog
{
    const int Header = 32, FrameHeader = 24, SmallestPage = 512, LargestPage = 65536;
    const uint Magic = 0x377F0682;

    /// <summary>Whether a change was written to its end that SQLite will not find.</summary>
    public static bool HasLostChanges(string path)
    {
        if (!File.Exists(path)) return false;
        using var log = new BufferedStream(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete), LargestPage);
        byte[] header = new byte[Header];
        // A crash may come before the first change is whole.
        if (log.Length < Header + FrameHeader + SmallestPage || !Fill(log, header)) return false;
        uint magic = Number(header, 0), pageSize = Number(header, 8);
        var sum = new Checksum(isBigEndian: (magic & 1) == 1);
        sum.Add(header.AsSpan(0, 24));
        if ((magic & ~1u) != Magic || pageSize is < SmallestPage or > LargestPage || !sum.Is(header.AsSpan(24))) return true;

        var salts = header.AsSpan(16, 8);
        byte[] frame = new byte[FrameHeader + pageSize];
        for (bool isWhole = true; Fill(log, frame);)
        {
            bool isOurs = frame.AsSpan(8, 8).SequenceEqual(salts), endsChange = Number(frame, 4) != 0;
            if (isWhole)
            {
                sum.Add(frame.AsSpan(0, 8));
                sum.Add(frame.AsSpan(FrameHeader));
                isWhole = isOurs && sum.Is(frame.AsSpan(16));
            }
            // Frames of an earlier round may follow, and those of a change that was given up.
            if (!isWhole && isOurs && endsChange) return true;
        }
        return false;
    }

    static bool Fill(Stream log, byte[] target) => log.ReadAtLeast(target, target.Length, throwOnEndOfStream: false) == target.Length;

    static uint Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt32BigEndian(bytes[at..]);

    /// <summary>Goes on from frame to frame, so each vouches for all before it.</summary>
    struct Checksum(bool isBigEndian)
    {
        uint first, second;

        public void Add(ReadOnlySpan<byte> bytes)
        {
            for (; bytes.Length >= 8; bytes = bytes[8..])
            {
                first += Word(bytes) + second;
                second += Word(bytes[4..]) + first;
            }
        }

        public readonly bool Is(ReadOnlySpan<byte> written) => Number(written, 0) == first && Number(written, 4) == second;

        readonly uint Word(ReadOnlySpan<byte> bytes) =>
            isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(bytes) : BinaryPrimitives.ReadUInt32LittleEndian(bytes);
    }
}
