using System.Runtime.InteropServices;

namespace Realm.Engine.Rendering;

// What drawn components hand to the queue, and the queue itself. See FrameDraw for the finished frame.

/// <summary>A corner of a flat picture part. The colour is multiplied by alpha; alpha 0 with colour adds light instead of covering.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct QuadVertex
{
    public Vector3 Position;
    /// <summary>From 0 to 1; v runs upward, as in meshes.</summary>
    public Vector2 Uv;
    public Color32 Color;
    /// <summary>R: how grey (255 = no colour left). G and B: see <see cref="Id"/>. A is free.</summary>
    public Color32 Look;

    public QuadVertex(Vector3 position, Vector2 uv, Color32 color, byte grey = 0)
    {
        (Position, Uv, Color) = (position, uv, color);
        Look = new(grey, 0, 0, 0);
    }

    /// <summary>
    /// The number of the particle or widget that the quad shows, for calls whose quads come and go: between two logic frames a
    /// quad glides from the one with the same number. 0 means: by its place in the call, while their count stays the same.
    /// </summary>
    public ushort Id
    {
        readonly get => (ushort)(Look.G | Look.B << 8);
        set => Look = Look with { G = (byte)value, B = (byte)(value >> 8) };
    }
}

/// <summary>Values of one drawn mesh instance; materials themselves are never changed.</summary>
public struct ModelLook
{
    public ModelLook() { }
    public Vector3 Tint = Vector3.One;
    /// <summary>Light added to the colour, for hit flashes.</summary>
    public Vector3 Glow;
    public float Alpha = 1;
    public Vector4 UvScaleOffset = new(1, 1, 0, 0);
    public Vector3 RimColor = Vector3.One;
    public float RimPower = 0.25f;
    /// <summary>Width of the outline in pixels at a window height of 810; 0 draws none.</summary>
    public float Outline = 2;
    /// <summary>Drawn without light bands, in its plain colour.</summary>
    public bool Flat;
}

/// <summary>A rectangle that clips, in pixels of the pass from the lower left; empty width draws nothing.</summary>
public readonly record struct ClipRect(float X, float Y, float Width, float Height)
{
    public static readonly ClipRect None = new(float.MinValue / 4, float.MinValue / 4, float.MaxValue / 2, float.MaxValue / 2);
}

/// <summary>
/// Collects what one camera draws. Everything carries an order number; equal numbers keep the order of the calls.
/// Neighbours that can be drawn together become one command. Meshes and quads with equal numbers hide each other by their
/// real distance when they belong to one actor (a <see cref="DrawGroup"/>) or to none; otherwise the higher number is in front.
/// </summary>
public interface IDrawQueue
{
    /// <summary>Quads with four corners each: lower left, upper left, upper right, lower right. No picture means white.</summary>
    void Quads(long order, Picture? picture, in ClipRect clip, ReadOnlySpan<QuadVertex> corners);

    /// <summary>A mesh at a place in the world; <paramref name="bones"/> are matrices from the mesh's rest to the world, or empty.</summary>
    void Mesh(long order, MeshData mesh, Picture? picture, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones, in ModelLook look);
}

/// <summary>A component that draws something. Cameras ask those whose object's layer they show.</summary>
public interface IDrawn
{
    void Draw(Camera camera, IDrawQueue queue);
}
