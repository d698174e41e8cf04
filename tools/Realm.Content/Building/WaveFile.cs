using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Realm.Content.Building;

/// <summary>Uncompressed sound files of 8, 16, 24 or 32 bits.</summary>
static class WaveFile
{
    public static SoundData Read(string file, string name)
    {
        ReadOnlySpan<byte> data = File.ReadAllBytes(file);
        if (data.Length < 12 || !data[..4].SequenceEqual("RIFF"u8) || !data[8..12].SequenceEqual("WAVE"u8))
            throw new ContentException(file, 0, "this is no wave file");
        int format = 0, channels = 0, rate = 0, bits = 0;
        for (var rest = data[12..]; rest.Length >= 8;)
        {
            // A chunk that claims more than the file holds is cut to the bytes left, which also
            // keeps the size within an int.
            int size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            var body = rest.Slice(8, size);
            if (rest[..4].SequenceEqual("fmt "u8) && size >= 16)
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(body);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(body[14..]);
                // 0xFFFE marks the extensible header, where the real format stands in the first
                // two bytes of the sub-format at offset 24.
                if (format == 0xFFFE && size >= 26) format = BinaryPrimitives.ReadUInt16LittleEndian(body[24..]);
            }
            else if (rest[..4].SequenceEqual("data"u8))
            {
                if (channels < 1 || rate < 1) throw new ContentException(file, 0, "the format comes after the samples, or is missing");
                if (channels > 2) throw new ContentException(file, 0, $"it has {channels} channels; the game plays one or two");
                return new(name, rate, channels, Samples(file, body, format, bits));
            }
            // Chunks are padded to an even length: a body of 5 bytes moves on by 8 + 5 + 1 = 14.
            // Min covers a last chunk whose padding is absent.
            rest = rest[Math.Min(rest.Length, 8 + size + (size & 1))..];
        }
        throw new ContentException(file, 0, "there are no samples in it");
    }

    static float[] Samples(string file, ReadOnlySpan<byte> body, int format, int bits)
    {
        if (format == 3 && bits == 32) return MemoryMarshal.Cast<byte, float>(body).ToArray();
        if (format != 1 || bits is not (8 or 16 or 24 or 32))
            throw new ContentException(file, 0, $"format {format} with {bits} bits is not read; save it as 16-bit PCM");
        int size = bits / 8;
        // Bytes that do not fill a whole sample at the end are dropped: 7 bytes of 16 bits give 3
        // samples. Channels stay interleaved as in the file.
        var samples = new float[body.Length / size];
        for (int i = 0; i < samples.Length; i++)
        {
            var at = body.Slice(i * size, size);
            // Samples of 8 bits are unsigned with silence at 128; the wider ones are signed. Three
            // bytes are put into the top of an int and shifted back down, which carries the sign
            // along: FF FF FF becomes -1, not 16777215.
            samples[i] = size switch
            {
                1 => (at[0] - 128) / 128f,
                2 => BinaryPrimitives.ReadInt16LittleEndian(at) / 32768f,
                3 => ((at[0] << 8 | at[1] << 16 | at[2] << 24) >> 8) / 8388608f,
                _ => BinaryPrimitives.ReadInt32LittleEndian(at) / 2147483648f,
            };
        }
        return samples;
    }
}
