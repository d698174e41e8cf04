namespace Realm.Engine.Rendering;

/// <summary>One camera's view in a finished frame.</summary>
public struct PassDraw
{
    public Matrix4x4 ViewProjection;
    public Vector3 Eye, Forward;
    /// <summary>Half the height of the view in world units.</summary>
    public float Size;
    public int PixelWidth, PixelHeight;
    /// <summary>None draws into the window.</summary>
    public RenderPicture? Target;
    public Color32? Background;
    public int FirstCommand, CommandCount;
    internal Camera Camera;
}

/// <summary>Something that is drawn at once: quads of one picture, or one mesh with one picture.</summary>
public struct DrawCommand
{
    public long Order;
    /// <summary>Tells the actors apart that stand at one order number; 0 for what belongs to none.</summary>
    public long Actor;
    /// <summary>None for quads.</summary>
    public MeshData? Mesh;
    public Picture? Picture;
    public ClipRect Clip;
    /// <summary>For quads the first of their corners, for a mesh its first instance.</summary>
    public int First;
    public int Count;
}

/// <summary>An affine placement as three columns: x' = X · (x, y, z, 1), and so on.</summary>
public struct Placement
{
    public Vector4 X, Y, Z;

    public Placement(in Matrix4x4 m)
    {
        X = new(m.M11, m.M21, m.M31, m.M41);
        Y = new(m.M12, m.M22, m.M32, m.M42);
        Z = new(m.M13, m.M23, m.M33, m.M43);
    }

    public readonly Vector3 Origin => new(X.W, Y.W, Z.W);

    /// <summary>Whether it turns things inside out.</summary>
    public readonly bool Mirrors =>
        Vector3.Dot(new(X.X, X.Y, X.Z), Vector3.Cross(new(Y.X, Y.Y, Y.Z), new(Z.X, Z.Y, Z.Z))) < 0;
}

public struct MeshInstance
{
    /// <summary>One for a stiff mesh, else one for each bone.</summary>
    public int FirstPlacement, PlacementCount;
    public ModelLook Look;
}

/// <summary>
/// A finished frame as the renderer gets it: passes in order, each with its commands in order. Its arrays are used again two
/// logic frames later, so nothing may be kept.
/// </summary>
public sealed partial class FrameDraw
{
    internal Rows<PassDraw> passes = new(8);
    internal Rows<DrawCommand> commands = new(256);
    internal Rows<QuadVertex> corners = new(4096);
    internal Rows<MeshInstance> instances = new(256);
    internal Rows<Placement> placements = new(1024);

    public ReadOnlySpan<PassDraw> Passes => passes.Used;
    public ReadOnlySpan<DrawCommand> Commands => commands.Used;
    public ReadOnlySpan<QuadVertex> Corners => corners.Used;
    public ReadOnlySpan<MeshInstance> Instances => instances.Used;
    public ReadOnlySpan<Placement> Placements => placements.Used;

    public ReadOnlySpan<DrawCommand> CommandsOf(in PassDraw pass) => commands.Used.Slice(pass.FirstCommand, pass.CommandCount);
}

/// <summary>An array that grows and keeps its room, for what is filled anew each frame. Room that is not needed for long goes again.</summary>
public struct Rows<T>(int room) where T : struct
{
    const int LongestSpare = 10 * Clocks.FramesPerSecond;

    T[] items = new T[room];
    int spareFor, needed;
    public int Count;

    public readonly Span<T> Used => items.AsSpan(0, Count);
    public readonly ref T this[int index] => ref items[index];

    /// <summary>Room for more rows at the end, with whatever stood there before.</summary>
    public Span<T> Take(int count)
    {
        int first = Count;
        Count += count;
        if (Count > items.Length) Array.Resize(ref items, Math.Max(Count, items.Length * 2));
        return items.AsSpan(first, count);
    }

    public ref T Next() => ref Take(1)[0];

    /// <summary>Gives room back that is well beyond this. Only while it is empty.</summary>
    public void Shrink(int most)
    {
        if (items.Length > most + most / 4) items = new T[Math.Max(room, most)];
    }

    /// <summary>Empties it and lets go of what the rows referred to.</summary>
    public void Clear(bool references = false)
    {
        if (references) Used.Clear();
        // A fight doubles and halves what there is to draw within seconds.
        if (Count >= items.Length / 4 || items.Length <= room) spareFor = needed = 0;
        else
        {
            needed = Math.Max(needed, Count);
            // In one step: each takes new memory, and a screen at rest should take none.
            if (++spareFor > LongestSpare) (items, spareFor, needed) = (new T[Math.Max(room, needed * 2)], 0, 0);
        }
        Count = 0;
    }
}
