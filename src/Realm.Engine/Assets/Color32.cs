namespace Realm.Engine.Assets;

/// <summary>A colour as the card takes it, a byte for each channel.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);
    public static readonly Color32 Black = new(0, 0, 0);
    public static readonly Color32 Clear = new(0, 0, 0, 0);

    /// <summary>0xRRGGBB.</summary>
    public static Color32 Rgb(uint value, byte alpha = 255) => new((byte)(value >> 16), (byte)(value >> 8), (byte)value, alpha);

    /// <summary>Red, green, blue and alpha from 0 to 1.</summary>
    public Vector4 ToVector() => new Vector4(R, G, B, A) / 255;

    /// <summary>The colour multiplied by its alpha, as the renderer wants it.</summary>
    public Color32 Premultiplied() => A == 255 ? this : new((byte)(R * A / 255), (byte)(G * A / 255), (byte)(B * A / 255), A);

    /// <summary>Tinted by another colour.</summary>
    public Color32 Times(Color32 by) =>
        by == White ? this : new((byte)(R * by.R / 255), (byte)(G * by.G / 255), (byte)(B * by.B / 255), (byte)(A * by.A / 255));

    /// <summary>The colour at a part of the way from one to the other.</summary>
    public static Color32 Mix(Color32 from, Color32 to, float part)
    {
        part = Math.Clamp(part, 0, 1);
        return new(Channel(from.R, to.R, part), Channel(from.G, to.G, part), Channel(from.B, to.B, part), Channel(from.A, to.A, part));

        static byte Channel(byte from, byte to, float part) => (byte)(from + (to - from) * part + 0.5f);
    }
}
