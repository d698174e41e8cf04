using System.Buffers.Binary;
using StbImageSharp;

namespace Realm.Engine.Assets;

/// <summary>
/// A film of whole pictures: motion JPEG in an AVI file. Only the places of the frames are kept in memory. One thread at a time may use it.
/// </summary>
public sealed class AviFile : IDisposable
{
    public const string Extension = ".avi";
    const int LargestSide = 4096, MostFrames = 1_000_000;

    readonly FileStream file;
    readonly List<(long Offset, int Length)> frames = [];

    /// <exception cref="IOException">It cannot be read.</exception>
    /// <exception cref="InvalidDataException">It is no film of this kind.</exception>
    public AviFile(string path)
    {
        file = File.OpenRead(path);
        try
        {
            if (Head(0) is not ("RIFF", _) || Tag(8) != "AVI ") throw new InvalidDataException($"{path} is no film");
            Look(12, file.Length);
            if (frames.Count == 0 || Width is < 1 or > LargestSide || Height is < 1 or > LargestSide || SecondsPerFrame <= 0)
                throw new InvalidDataException($"{path} has no frames");
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public double SecondsPerFrame { get; private set; }
    public int Count => frames.Count;
    public double Seconds => Count * SecondsPerFrame;

    /// <summary>One frame, as RGBA from the top row.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public byte[] Read(int frame)
    {
        var (offset, length) = frames[frame];
        byte[] packed = new byte[length];
        file.Position = offset;
        file.ReadExactly(packed);
        try
        {
            var picture = ImageResult.FromMemory(packed, ColorComponents.RedGreenBlueAlpha);
            if (picture.Width == Width && picture.Height == Height) return picture.Data;
        }
        catch (Exception error) when (error is not InvalidDataException) { throw new InvalidDataException($"frame {frame} is damaged: {error.Message}", error); }
        throw new InvalidDataException($"frame {frame} has another size");
    }

    void Look(long from, long to)
    {
        while (from + 8 <= to && frames.Count < MostFrames)
        {
            var (name, length) = Head(from);
            long body = from + 8;
            // A cut file plays as far as it goes.
            if (body + length > to) length = to - body;
            switch (name)
            {
                case "LIST" when length >= 4: Look(body + 4, body + length); break;
                case "avih" when length >= 40:
                    (SecondsPerFrame, Width, Height) = (Number(body) / 1e6, (int)Number(body + 32), (int)Number(body + 36));
                    break;
                case "00dc" or "00db" when length is > 0 and < int.MaxValue && from + 8 + length < file.Length: frames.Add((body, (int)length)); break;
            }
            from = body + length + (length & 1);
        }
    }

    (string Name, long Length) Head(long at) => (Tag(at), Number(at + 4));

    string Tag(long at) => System.Text.Encoding.Latin1.GetString(Four(at));
    uint Number(long at) => BinaryPrimitives.ReadUInt32LittleEndian(Four(at));

    byte[] Four(long at)
    {
        byte[] four = new byte[4];
        file.Position = at;
        file.ReadExactly(four);
        return four;
    }

    public void Dispose() => file.Dispose();
}
