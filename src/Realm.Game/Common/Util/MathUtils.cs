namespace Realm.Game.Common.Util;

/// <summary>Chances in parts of ten thousand, draws and percentages.</summary>
public static class MathUtils
{
    const int Whole = 10000;

    /// <summary>The roll against a chance: 0 to 9999.</summary>
    public static int Random() => Random(Whole);

    public static int Random(int n) => Random(0, n);
    public static uint Random(uint n) => Random(0u, n);

    /// <summary>From the first number up to, but not including, the second; bounds in the wrong order are a range all the same.</summary>
    public static int Random(int min, int max) => (int)Between(min, max);
    public static uint Random(uint min, uint max) => (uint)Between(min, max);

    static long Between(long min, long max) => min <= max ? Platform.Random.NextInt64(min, max) : Platform.Random.NextInt64(max, min) + 1;

    /// <summary>A chance of 0 still succeeds once in ten thousand times.</summary>
    public static bool CanDo(uint prob) => prob >= Random();
    public static bool CanDo(double prob) => prob >= Random();

    /// <summary>Distinct numbers in the order in which they were drawn; no more than the range has.</summary>
    public static int[] RandomSequence(int min, int max, int length)
    {
        length = (int)Math.Clamp(length, 0, Math.Max(0, (long)max - min));
        var drawn = new HashSet<int>(length);
        while (drawn.Count < length)
            drawn.Add(Random(min, max));
        return [.. drawn];
    }

    public static int[] RandomRsequence(int min, int max, int maxLength) => RandomSequence(min, max, Random(maxLength));

    /// <summary>An index, each as likely as its weight says.</summary>
    public static int RandomByWeights(IReadOnlyList<int> weights)
    {
        long left = Between(0, weights.Sum(weight => (long)weight));
        for (int i = 0; i < weights.Count; i++)
        {
            if (left < weights[i])
                return i;
            left -= weights[i];
        }
        return Random(weights.Count);
    }

    public static int PercentAdd(int var, int percent) => Rounded(var + Share(var, percent));
    public static int PercentMul(int var, int percent) => Rounded(Share(var, percent));
    public static int PercentSub(int var, int percent) => Math.Max(0, Rounded(var - Share(var, percent)));

    static double Share(int var, int percent) => (long)var * percent / (double)Whole;
    static int Rounded(double value) => (int)MathF.Round((float)value);
}
