/*
 * Tests the arithmetic and the dice of MathUtils: percentages in parts of ten thousand, rolls
 * within their bounds and draws by weight. The random source of the platform is seeded anew for
 * each test, so the statistical checks give the same result on each run.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class MathUtilsTests
{
    public MathUtilsTests() => Realm.Engine.Platform.Random = new Random(1);

    /// <summary>
    /// Rounding is applied to each result by itself: 10 % of 5 is 0.5 and becomes 0, while 5.5
    /// becomes 6 and 4.5 becomes 4. In the last row 200 would be taken from 100, and the result
    /// stops at 0.
    /// </summary>
    [Theory]
    [InlineData(100, 2500, 125, 25, 75)]
    [InlineData(1_000_000, 2500, 1_250_000, 250_000, 750_000)]      // more than 32 bits on the way
    [InlineData(5, 1000, 6, 0, 4)]                                  // halves go to the even number
    [InlineData(15, 1000, 16, 2, 14)]
    [InlineData(100, 20000, 300, 200, 0)]
    public void Percentages_are_parts_of_ten_thousand(int value, int percent, int added, int share, int taken) =>
        Assert.Equal((added, share, taken), (MathUtils.PercentAdd(value, percent), MathUtils.PercentMul(value, percent), MathUtils.PercentSub(value, percent)));

    [Fact]
    public void Rolls_stay_in_their_range()
    {
        var rolls = Enumerable.Range(0, 50_000).Select(_ => MathUtils.Random()).ToList();
        Assert.InRange(rolls.Min(), 0, 50);
        Assert.InRange(rolls.Max(), 9950, 9999);
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.True(MathUtils.CanDo(9999u)));
        Assert.Equal((7, 0), (MathUtils.Random(7, 7), MathUtils.Random(0)));
        // With the larger bound first, the draw runs from 6 to 9 and leaves out 5.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(MathUtils.Random(9, 5), 6, 9));
    }

    [Fact]
    public void Draws_are_distinct_and_follow_their_weights()
    {
        Assert.Equal([0, 1, 2, 3, 4], MathUtils.RandomSequence(0, 5, 5).Order());
        // The upper bound is not drawn, and nine draws from two numbers give just these two.
        Assert.Equal([3, 4], MathUtils.RandomSequence(3, 5, 9).Order());
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(1, MathUtils.RandomByWeights([0, 5, 0])));
        // If no entry has a weight, each of them can still be drawn.
        Assert.Equal([0, 1], Enumerable.Range(0, 100).Select(_ => MathUtils.RandomByWeights([0, 0])).Distinct().Order());
        int heavy = Enumerable.Range(0, 10_000).Count(_ => MathUtils.RandomByWeights([1, 9]) == 1);
        // Nine in ten are expected, 9000 of 10,000.
        Assert.InRange(heavy, 8800, 9200);
    }
}
