namespace Realm.Engine.Effects;

static class Tints
{
    /// <summary>A colour ready for a corner: multiplied by its alpha, or as added light.</summary>
    public static Color32 Corner(Vector4 color, bool additive)
    {
        float alpha = Math.Clamp(color.W, 0, 1) * 255;
        var light = Vector3.Clamp(new(color.X, color.Y, color.Z), Vector3.Zero, Vector3.One) * alpha;
        return new((byte)light.X, (byte)light.Y, (byte)light.Z, additive ? (byte)0 : (byte)alpha);
    }

    /// <summary>The colour at a part of the way over evenly spaced ones.</summary>
    public static Vector4 Over(Vector4[] colors, float part)
    {
        if (colors.Length == 0) return Vector4.One;
        float at = Math.Clamp(part, 0, 1) * (colors.Length - 1);
        int index = Math.Min((int)at, colors.Length - 1);
        return index + 1 < colors.Length ? Vector4.Lerp(colors[index], colors[index + 1], at - index) : colors[index];
    }

    public static float Over(float[] values, float part)
    {
        if (values.Length == 0) return 1;
        float at = Math.Clamp(part, 0, 1) * (values.Length - 1);
        int index = Math.Min((int)at, values.Length - 1);
        return index + 1 < values.Length ? float.Lerp(values[index], values[index + 1], at - index) : values[index];
    }
}
