/*
 * Packs the pixel rows into one zlib stream in memory, then frames it as a PNG: signature, header,
 * one data chunk and an empty end chunk, in the order the format demands.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Realm.Core;

namespace Realm.Engine.Assets;

/// <summary>Writes PNG files, for the game and for the practice world, which carries its own copy.</summary>
static class PngWriter
{
    /// <param name="pixels">RGBA from the top row.</param>
    public static byte[] Write(int width, int height, byte[] pixels, bool alpha)
    {
        int bytes = alpha ? 4 : 3;
        var rows = new MemoryStream();
        // Closing this stream writes the last packed data and the checksum, so it must end before
        // rows is read; leaveOpen keeps rows usable.
        using (var packed = new ZLibStream(rows, CompressionLevel.Fastest, leaveOpen: true))
        {
            // Byte 0 of each row is the PNG filter type and stays 0, unfiltered; at width 2
            // without alpha a row has 7 bytes.
            var row = new byte[1 + width * bytes];
            for (int y = 0; y < height; y++)
            {
                for (int x = 0; x < width; x++)
                    pixels.AsSpan((y * width + x) * 4, bytes).CopyTo(row.AsSpan(1 + x * bytes));
                packed.Write(row);
            }
        }
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        (head[8], head[9]) = (8, (byte)(alpha ? 6 : 2));        // eight bits; red green blue, with or without alpha
        Chunk(file, "IHDR"u8, head);
        Chunk(file, "IDAT"u8, rows.ToArray());
        Chunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    static void Chunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> body)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, body.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(body);
        // The checksum runs over kind and then body, but not over the length.
        BinaryPrimitives.WriteUInt32BigEndian(number, Crc32.Of(body, Crc32.Of(kind)));
        file.Write(number);
    }
}
