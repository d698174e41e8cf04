namespace Realm.Engine.Motion;

/// <summary>How a movement gathers and loses speed.</summary>
public enum Ease
{
    /// <summary>Plain progress, or the tween's own curve.</summary>
    None,
    Linear,
    EaseIn, EaseOut, EaseInOut,
    BounceIn, BounceOut,
    QuadIn, QuadOut, QuadInOut, QuadOutIn,
    CubicIn, CubicOut, CubicInOut, CubicOutIn,
    QuartIn, QuartOut, QuartInOut, QuartOutIn,
    QuintIn, QuintOut, QuintInOut, QuintOutIn,
    ExpoIn, ExpoOut, ExpoInOut, ExpoOutIn,
    CircIn, CircOut, CircInOut, CircOutIn,
    SineIn, SineOut, SineInOut, SineOutIn,
    ElasticIn, ElasticOut, ElasticInOut, ElasticOutIn,
    BallIn, BallOut, BallInOut, BallOutIn,
    BackIn, BackOut, BackInOut, BackOutIn,
}

public static class Easing
{
    /// <summary>
    /// Eased progress for plain progress from 0 to 1; 0 and 1 stay what they are. <paramref name="strength"/> is the amplitude
    /// of the elastic family and the overshoot of the back family, <paramref name="period"/> one swing of the elastic family.
    /// </summary>
    public static float At(Ease ease, float t, float strength = 0, float period = 0)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        switch (ease)
        {
            case Ease.None or Ease.Linear: return t;
            case Ease.EaseIn: return 1 - MathF.Cos(t * MathF.PI / 2);
            case Ease.EaseOut: return MathF.Sin(t * MathF.PI / 2);
            case Ease.EaseInOut: return t - MathF.Sin(t * MathF.Tau) / MathF.Tau;
            case Ease.BounceIn: return 1 - Ball(1 - t);
            case Ease.BounceOut: return Ball(t);
        }
        int family = (ease - Ease.QuadIn) / 4;
        return ((ease - Ease.QuadIn) % 4) switch
        {
            0 => In(family, t, strength, period),
            1 => 1 - In(family, 1 - t, strength, period),
            2 => t < 0.5f ? In(family, t * 2, strength, period) / 2 : 1 - In(family, 2 - t * 2, strength, period) / 2,
            _ => t < 0.5f ? (1 - In(family, 1 - t * 2, strength, period)) / 2 : (1 + In(family, t * 2 - 1, strength, period)) / 2,
        };
    }

    static float In(int family, float t, float strength, float period) => family switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => t * t * t * t * t,
        4 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        5 => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        6 => 1 - MathF.Cos(t * MathF.PI / 2),
        7 => Elastic(t, strength, period),
        8 => 1 - Ball(1 - t),
        _ => t * t * (((strength > 0 ? strength : 1.70158f) + 1) * t - (strength > 0 ? strength : 1.70158f)),
    };

    static float Elastic(float t, float amplitude, float period)
    {
        if (t is <= 0 or >= 1) return t <= 0 ? 0 : 1;
        if (period <= 0) period = 0.3f;
        // An amplitude below the way itself cannot reach the end.
        float shift = period / 4;
        if (amplitude <= 1) amplitude = 1;
        else shift = period / MathF.Tau * MathF.Asin(1 / amplitude);
        return -amplitude * MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - shift) * MathF.Tau / period);
    }

    /// <summary>A ball that falls on the end and jumps three times.</summary>
    static float Ball(float t)
    {
        const float gravity = 7.5625f, unit = 1 / 2.75f;
        return t switch
        {
            < unit => gravity * t * t,
            < 2 * unit => gravity * (t - 1.5f * unit) * (t - 1.5f * unit) + 0.75f,
            < 2.5f * unit => gravity * (t - 2.25f * unit) * (t - 2.25f * unit) + 0.9375f,
            _ => gravity * (t - 2.625f * unit) * (t - 2.625f * unit) + 0.984375f,
        };
    }

    /// <summary>The point of a Bézier curve with any number of points; beyond its ends it stands still.</summary>
    public static Vector3 Bezier(ReadOnlySpan<Vector3> points, float t)
    {
        if (points.Length == 0) return default;
        t = Math.Clamp(t, 0, 1);
        Span<Vector3> line = points.Length <= 16 ? stackalloc Vector3[points.Length] : new Vector3[points.Length];
        points.CopyTo(line);
        for (int left = line.Length - 1; left > 0; left--)
            for (int i = 0; i < left; i++) line[i] = Vector3.Lerp(line[i], line[i + 1], t);
        return line[0];
    }
}
