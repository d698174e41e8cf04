namespace Realm.Game.Tests.Support;

/// <summary>Chance with a fixed course: each draw gives the next number; one too many, or one out of range, fails.</summary>
sealed class Rolls(params int[] numbers) : Random
{
    int next;

    public int Left => numbers.Length - next;

    public override long NextInt64(long minValue, long maxValue)
    {
        if (maxValue - minValue <= 1) return minValue;
        Assert.True(next < numbers.Length, "one draw too many");
        Assert.InRange(numbers[next], minValue, maxValue - 1);
        return numbers[next++];
    }

    /// <summary>Works out something with these draws, all of them.</summary>
    public static void Use(int[] numbers, Action what)
    {
        var before = Platform.Random;
        var rolls = new Rolls(numbers);
        Platform.Random = rolls;
        try { what(); }
        finally { Platform.Random = before; }
        Assert.Equal(0, rolls.Left);
    }
}
