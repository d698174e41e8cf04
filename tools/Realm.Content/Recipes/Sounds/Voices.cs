namespace Realm.Content.Recipes.Sounds;

/// <summary>Instruments and noises. Each gives its value at a moment since it began.</summary>
static class Voices
{
    /// <summary>One wave in steps; straight lines between them are fine enough for the ear, and music is made of little else.</summary>
    static readonly float[] wave = [.. Enumerable.Range(0, 4097).Select(i => MathF.Sin(i / 4096f * MathF.Tau))];

    static float Sin(float turns)
    {
        float at = (turns - MathF.Floor(turns)) * 4096;
        int i = (int)at;
        return i >= 4096 ? 0 : wave[i] + (wave[i + 1] - wave[i]) * (at - i);
    }

    /// <summary>Rises within a moment, then dies away; the pace is that of the dying.</summary>
    public static float Die(float t, float pace, float rise = 0.004f) => MathF.Min(1, t / rise) * MathF.Exp(-t * pace);

    /// <summary>Swells, stays and goes, without a sudden edge.</summary>
    public static float Hold(float t, float length, float rise, float fall) =>
        Math.Clamp(t / rise, 0, 1) * Math.Clamp((length - t) / fall, 0, 1) is var v ? v * v * (3 - 2 * v) : 0;

    /// <summary>Frequency of a written note: "A4", "C#5", "Bb3".</summary>
    public static float Pitch(string note)
    {
        int semitone = "C-D-EF-G-A-B".IndexOf(char.ToUpperInvariant(note[0]));
        int at = 1;
        if (note[at] == '#') (semitone, at) = (semitone + 1, at + 1);
        else if (note[at] == 'b') (semitone, at) = (semitone - 1, at + 1);
        return 440 * MathF.Pow(2, (semitone - 9 + 12 * (int.Parse(note.AsSpan(at)) - 4)) / 12f);
    }

    /// <summary>A small bell: partials that are a little off, the high ones gone first.</summary>
    public static Func<float, float> Bell(float f, float pace = 4) => t =>
        0.6f * Sin(f * t) * Die(t, pace) + 0.25f * Sin(f * 2.01f * t) * Die(t, pace * 1.7f)
            + 0.13f * Sin(f * 3.98f * t) * Die(t, pace * 2.8f) + 0.07f * Sin(f * 6.79f * t) * Die(t, pace * 5);

    /// <summary>Wood struck with a soft mallet.</summary>
    public static Func<float, float> Marimba(float f, float pace = 7) => t =>
        0.8f * Sin(f * t) * Die(t, pace, 0.002f) + 0.18f * Sin(f * 3.93f * t) * Die(t, pace * 3.5f, 0.001f)
            + 0.08f * Sin(f * 9.2f * t) * Die(t, pace * 9, 0.001f);

    /// <summary>A plucked string, as a harp or a lute has it.</summary>
    public static Func<float, float> Harp(float f, float pace = 2.6f) => t =>
    {
        float sum = 0;
        for (int i = 1; i <= 7; i++)
            sum += Sin(f * i * (1 + i * i * 0.00012f) * t) / (i * (1 + 0.25f * i)) * MathF.Exp(-t * pace * (0.6f + 0.55f * i));
        return sum * 0.75f * MathF.Min(1, t / 0.003f);
    };

    public static Func<float, float> Flute(float f, float length) => t =>
    {
        float tremble = 1 + 0.0045f * Math.Clamp(t * 2.5f, 0, 1) * Sin(5.1f * t),
            at = f * t * 1 + 0.0045f * Math.Clamp(t * 2.5f, 0, 1) * f * Sin(5.1f * t) / 32;
        return (0.75f * Sin(at) + 0.16f * Sin(at * 2) + 0.05f * Sin(at * 3)) * tremble * Hold(t, length, 0.07f, MathF.Min(0.16f, length * 0.4f));
    };

    /// <summary>Many soft strings.</summary>
    public static Func<float, float> Strings(float f, float length) => t =>
    {
        float sum = 0;
        foreach (float off in new[] { 0.997f, 1f, 1.0034f })
            for (int i = 1; i <= 5; i++) sum += Sin(f * off * i * t + off * 7) / (i * i * 0.8f + 0.4f);
        return sum * 0.22f * Hold(t, length, MathF.Min(0.5f, length * 0.35f), MathF.Min(0.7f, length * 0.4f));
    };

    public static Func<float, float> Bass(float f, float length) => t =>
        (0.8f * Sin(f * t) + 0.26f * Sin(f * 2 * t) * MathF.Exp(-t * 4)
            + 0.10f * Sin(f * 3 * t) * MathF.Exp(-t * 7)) * MathF.Exp(-t * 1.5f) * Hold(t, length, 0.012f, MathF.Min(0.1f, length * 0.4f));

    public static Func<float, float> Horn(float f, float length) => t =>
    {
        float sum = 0, bright = Math.Clamp(t * 9, 0, 1);
        for (int i = 1; i <= 8; i++) sum += Sin(f * i * t) / i * MathF.Exp(-(i - 1) * (0.85f - 0.45f * bright));
        return sum * 0.5f * Hold(t, length, 0.05f, MathF.Min(0.2f, length * 0.4f));
    };

    public static Func<float, float> Drum(float f = 62, float pace = 11) =>
        t => Sin(f * t + f * 0.045f * (1 - MathF.Exp(-t * 32))) * Die(t, pace, 0.002f);

    /// <summary>A tone that slides from one pitch to another.</summary>
    public static Func<float, float> Slide(float from, float to, float length, float pace)
    {
        float phase = 0, last = 0;
        return t =>
        {
            float part = Math.Clamp(t / length, 0, 1);
            phase += (t - last) * (from * MathF.Pow(to / from, part));
            last = t;
            return (Sin(phase) + 0.14f * Sin(phase * 2)) * Die(t, pace) * Math.Clamp((length - t) / 0.02f, 0, 1);
        };
    }

    /// <summary>Noise through a window that moves: wind, blades, breath. Frequencies at the start, the middle and the end.</summary>
    public static Func<float, float> Wind(Track track, float start, float middle, float end, float length, float narrow = 0.35f, float peakAt = 0.4f)
    {
        float low = 0, band = 0;
        return t =>
        {
            float part = t / length;
            float f = part < peakAt ? start + (middle - start) * part / peakAt : middle + (end - middle) * (part - peakAt) / (1 - peakAt);
            float push = 2 * MathF.Sin(MathF.PI * MathF.Min(f, track.Rate / 7f) / track.Rate);
            low += push * band;
            float high = track.Noise() - low - narrow * band;
            band += push * high;
            float shape = part < peakAt ? part / peakAt : 1 - (part - peakAt) / (1 - peakAt);
            return band * narrow * 1.6f * Math.Clamp(shape, 0, 1) * Math.Clamp(shape, 0, 1);
        };
    }
}
