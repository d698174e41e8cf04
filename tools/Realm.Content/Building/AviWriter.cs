/*
 * Builds the whole film in memory as nested chunks: headers, then the frames, then an index of
 * where each frame lies. Chunk writes a size of 0, runs the body and goes back to fill in the
 * size, so bodies need not know their length beforehand. The index comes last because its offsets
 * are gathered while the frames are written.
 */
using System.Text;

namespace Realm.Content.Building;

/// <summary>Writes films as motion JPEG in an AVI file, which nearly every player reads: each frame is a whole picture.</summary>
static class AviWriter
{
    const int HasIndex = 0x10, WholePicture = 0x10;

    public static byte[] Write(int width, int height, int rate, IReadOnlyList<byte[]> frames)
    {
        // Needs at least one frame, as Max throws on an empty list.
        int largest = frames.Max(frame => frame.Length);
        var file = new MemoryStream();
        using var to = new BinaryWriter(file, Encoding.ASCII, leaveOpen: true);
        var index = new List<(int Offset, int Length)>();
        Chunk("RIFF", () =>
        {
            Tag("AVI ");
            List("hdrl", () =>
            {
                // The first number is microseconds per frame, 40,000 at a rate of 25; a rate of 0
                // throws.
                Chunk("avih", () => Numbers(1_000_000 / rate, largest * rate, 0, HasIndex, frames.Count, 0, 1, largest, width, height, 0, 0, 0, 0));
                List("strl", () =>
                {
                    Chunk("strh", () =>
                    {
                        Tag("vids");
                        Tag("MJPG");
                        // The rate is a fraction, rate / 1. The last number packs two 16-bit
                        // values, so 320 by 240 gives 240 * 65536 + 320 = 15,728,960.
                        Numbers(0, 0, 0, 1, rate, 0, frames.Count, largest, -1, 0, 0, width | height << 16);
                    });
                    Chunk("strf", () =>
                    {
                        // 40 is the size of this header in bytes: ten fields of four, the tag
                        // among them. The fourth number packs 1 plane and 24 bits per pixel.
                        Numbers(40, width, height, 1 | 24 << 16);
                        Tag("MJPG");
                        Numbers(width * height * 3, 0, 0, 0, 0);
                    });
                });
            });
            List("movi", () =>
            {
                // Offsets count from the tag "movi", which has just been written, so the first
                // frame is at 4. If it has 5 bytes, the next is at 4 + 8 + 5 + 1 = 18.
                long start = file.Position - 4;
                foreach (byte[] frame in frames)
                {
                    index.Add(((int)(file.Position - start), frame.Length));
                    Chunk("00dc", () => to.Write(frame));
                }
            });
            Chunk("idx1", () =>
            {
                foreach (var (offset, length) in index)
                {
                    Tag("00dc");
                    Numbers(WholePicture, offset, length);
                }
            });
        });
        to.Flush();
        return file.ToArray();

        void Tag(string name) => to.Write(Encoding.ASCII.GetBytes(name));

        void Numbers(params int[] numbers)
        {
            foreach (int number in numbers) to.Write(number);
        }

        void List(string name, Action body) => Chunk("LIST", () =>
        {
            Tag(name);
            body();
        });

        // The size leaves out the name, the size itself and the filling byte. An inner chunk's
        // filling byte does count for the chunk around it, whose body is still running.
        void Chunk(string name, Action body)
        {
            Tag(name);
            to.Write(0);
            to.Flush();
            long start = file.Position;
            body();
            to.Flush();
            long end = file.Position;
            file.Position = start - 4;
            to.Write((int)(end - start));
            to.Flush();
            // Back to the end before anything else is written, or it would overwrite the body.
            file.Position = end;
            // Chunks begin at even places.
            if ((end & 1) != 0) to.Write((byte)0);
            to.Flush();
        }
    }
}
