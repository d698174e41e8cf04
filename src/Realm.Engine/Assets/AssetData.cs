using System.Buffers;
using System.Runtime.InteropServices;

namespace Realm.Engine.Assets;

// What packages hold once they are read: plain data that both the content builder and the game know. Nothing here
// belongs to a graphics card; the renderer keeps its own copy behind RendererSlot and follows Version.

/// <summary>A resource of which the renderer may keep a copy on the card.</summary>
public abstract class CardResource
{
    public string Name { get; set; } = "";
    /// <summary>Raised by whoever changes the data in place.</summary>
    public int Version { get; set; }
    /// <summary>The renderer's own note; nobody else touches it.</summary>
    public object? RendererSlot { get; set; }
}

/// <summary>Something that quads and meshes can show.</summary>
public abstract class Picture(int width, int height) : CardResource
{
    public int Width { get; } = width;
    public int Height { get; } = height;
}

/// <summary>A picture that a camera draws into.</summary>
public sealed class RenderPicture(int width, int height) : Picture(width, height);

/// <summary>Pixels as RGBA bytes, colours already multiplied by alpha, top row first.</summary>
public sealed class PictureData(int width, int height, byte[] pixels) : Picture(width, height)
{
    readonly Func<byte[]>? readAgain;
    byte[]? pixels = pixels;

    /// <summary>A picture whose pixels are not kept once the card has them; where nothing is ever drawn, they are not even read.</summary>
    /// <param name="readAgain">Fetches them from where they take less room.</param>
    /// <param name="pixels">For the first use, as long as they are at hand.</param>
    public PictureData(int width, int height, Func<byte[]> readAgain, byte[]? pixels) : this(width, height, pixels!) => this.readAgain = readAgain;

    public byte[] Pixels => pixels ??= readAgain!();
    public bool Repeat { get; init; }
    public bool Smooth { get; init; } = true;

    /// <summary>The renderer has its copy.</summary>
    public void Release()
    {
        if (readAgain == null || pixels == null) return;
        if (IsShared(pixels.Length)) ArrayPool<byte>.Shared.Return(pixels);
        pixels = null;
    }

    /// <summary>Room for pixels that are soon released. Most pictures of models have one of a few sizes, and follow each other.</summary>
    public static byte[] Room(int length) => IsShared(length) ? ArrayPool<byte>.Shared.Rent(length) : GC.AllocateUninitializedArray<byte>(length);

    /// <summary>The pool has arrays of exactly these lengths.</summary>
    static bool IsShared(int length) => length is >= 1 << 12 and <= 1 << 20 && BitOperations.IsPow2(length);
}

/// <summary>A picture that is put together piece by piece. All of it exists only on the card, which never lets it go.</summary>
public sealed class PiecedPicture(int width, int height) : Picture(width, height)
{
    /// <summary>A rectangle in pixels from the lower left, with its lowest row first. The array may be longer.</summary>
    public readonly record struct Piece(int X, int Y, int Width, int Height, uint[] Pixels);

    readonly List<Piece> waiting = [];

    /// <summary>Those that the renderer has not yet taken over.</summary>
    public ReadOnlySpan<Piece> Waiting => CollectionsMarshal.AsSpan(waiting);

    /// <param name="pixels">From the shared pool of arrays, which gets it back.</param>
    public void Add(int x, int y, int width, int height, uint[] pixels)
    {
        if (Platform.Renderer.ShowsPictures) waiting.Add(new(x, y, width, height, pixels));
        else PixelRoom.Return(pixels);
    }

    /// <summary>The renderer has taken them over.</summary>
    public void Release()
    {
        foreach (var piece in waiting) PixelRoom.Return(piece.Pixels);
        waiting.Clear();
    }
}

/// <summary>A picture's part with the borders that stay unstretched, in pixels from the top left.</summary>
public readonly record struct SpriteData(
    string Name, int X, int Y, int Width, int Height, int Left = 0, int Top = 0, int Right = 0, int Bottom = 0);

/// <summary>Sprites that share one picture.</summary>
public sealed class AtlasData(string name, Picture picture, IEnumerable<SpriteData> sprites)
{
    readonly Dictionary<string, SpriteData> byName = sprites.ToDictionary(sprite => sprite.Name);

    public string Name { get; } = name;
    public Picture Picture { get; } = picture;
    /// <summary>Pixels of the picture for one unit of the interface: sprites are drawn larger than they are shown.</summary>
    public float PixelsPerUnit { get; init; } = 1;
    public IReadOnlyCollection<SpriteData> Sprites => byName.Values;
    public bool TryGet(string name, out SpriteData sprite) => byName.TryGetValue(name, out sprite);
}

/// <summary>A triangle mesh, left-handed, clockwise fronts; at most 65,535 vertices.</summary>
public sealed class MeshData : CardResource
{
    sealed class Shape
    {
        public Vector3[] Positions = [], Normals = [];
        public Vector2[] Uvs = [];
        public Color32[] Colors = [];
        public ushort[] Triangles = [];
        public byte[] BoneIndices = [];
        public Vector4[] BoneWeights = [];
    }

    Func<MeshData>? readAgain;
    Shape? shape = new();

    Shape Whole => shape ??= readAgain!().shape!;

    public required Vector3[] Positions { get => Whole.Positions; init => Whole.Positions = value; }
    public required Vector3[] Normals { get => Whole.Normals; init => Whole.Normals = value; }
    /// <summary>v runs upward.</summary>
    public required Vector2[] Uvs { get => Whole.Uvs; init => Whole.Uvs = value; }
    /// <summary>Colours of the vertices, multiplied with the texture; none means white.</summary>
    public Color32[] Colors { get => Whole.Colors; init => Whole.Colors = value; }
    public required ushort[] Triangles { get => Whole.Triangles; init => Whole.Triangles = value; }
    /// <summary>Four bones a vertex, as indices into the model's bones; none for a mesh that does not bend.</summary>
    public byte[] BoneIndices { get => Whole.BoneIndices; init => Whole.BoneIndices = value; }
    public Vector4[] BoneWeights { get => Whole.BoneWeights; init => Whole.BoneWeights = value; }
    public Vector3 Min { get; init; }
    public Vector3 Max { get; init; }

    /// <summary>From now on its shape is not kept once the card has it; where nothing is ever drawn, it is not kept at all.</summary>
    /// <param name="read">Fetches the same mesh from where it takes less room.</param>
    public void KeepOnCard(Func<MeshData> read)
    {
        readAgain = read;
        if (!Platform.Renderer.ShowsPictures) shape = null;
    }

    /// <summary>Drawing it once more takes nothing from here.</summary>
    public bool IsOnlyOnCard => shape == null;

    /// <summary>The renderer has its copy.</summary>
    public void Release()
    {
        if (readAgain != null) shape = null;
    }
}

/// <summary>A node of a model at rest. Parents come before their children.</summary>
public sealed record BoneData(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>A mesh in a model: the node that carries it, and for a bending one its bones with their inverse rest placement.</summary>
public sealed record ModelPart(string Name, MeshData Mesh, Picture? Texture, int Node, int[] Bones, Matrix4x4[] InverseRest);

public sealed class ModelData
{
    public required string Name { get; init; }
    public required BoneData[] Nodes { get; init; }
    public required ModelPart[] Parts { get; init; }
    public ClipData[] Clips { get; init; } = [];
}

/// <summary>A named movement of named nodes. Whoever plays it looks the nodes up by name, so parts can share clips.</summary>
public sealed class ClipData
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loop { get; init; }
    public required ClipTrack[] Tracks { get; init; }
    /// <summary>In order of time. Attached once to the clip itself; a clip that has events keeps them.</summary>
    public ClipEvent[] Events { get; set; } = [];
}

/// <summary>Keys of one node; a channel without keys leaves the node at rest. Values between keys are linear.</summary>
public sealed class ClipTrack
{
    public required string Node { get; init; }
    public float[] PositionTimes { get; init; } = [];
    public Vector3[] Positions { get; init; } = [];
    public float[] RotationTimes { get; init; } = [];
    public Quaternion[] Rotations { get; init; } = [];
    public float[] ScaleTimes { get; init; } = [];
    public Vector3[] Scales { get; init; } = [];
}

public readonly record struct ClipEvent(float Time, string Name, int Number = 0, string Text = "");

/// <summary>A sample between −1 and 1. Two bytes are enough for the ear, and a piece of music has millions.</summary>
public readonly struct SoundSample(short stored)
{
    readonly short stored = stored;

    public static implicit operator float(SoundSample sample) => sample.stored * (1f / short.MaxValue);
    public static explicit operator SoundSample(float value) => new((short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue));
}

/// <summary>A sound, its channels interleaved.</summary>
public sealed class SoundData(string name, int rate, int channels, SoundSample[] samples)
{
    public SoundData(string name, int rate, int channels, float[] samples)
        : this(name, rate, channels, Array.ConvertAll(samples, static sample => (SoundSample)sample)) { }

    public string Name { get; } = name;
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    public SoundSample[] Samples { get; } = samples;
    public float Seconds => (float)Samples.Length / Channels / Rate;
}
