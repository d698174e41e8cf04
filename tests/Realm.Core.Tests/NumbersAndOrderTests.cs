/*
 * Pins two helpers: Less, a subtraction that ends at 0 instead of wrapping round, and the stable
 * sorts, which must cope with comparisons that break the usual contract. Seeded random numbers
 * make each run the same.
 */
using Realm.Core;

namespace Realm.Core.Tests;

public class NumbersAndOrderTests
{
    [Fact]
    public void Unsigned_numbers_stop_at_0()
    {
        Assert.Equal((2u, 0u, 0u), (5u.Less(3), 3u.Less(3), 3u.Less(uint.MaxValue)));
        Assert.Equal((2ul, 0ul), (5ul.Less(3), 3ul.Less(5)));
        // The amount taken away may exceed the small type's own range: 300 from a byte of 5 still
        // gives 0.
        Assert.Equal((2, 0, 2, 0), (((byte)5).Less(3), ((byte)5).Less(300), ((ushort)5).Less(3), ((ushort)5).Less(70000)));
    }

    /// <summary>
    /// Only "sound" obeys the contract; the others answer wrongly for equal keys or for one of the
    /// two directions.
    /// </summary>
    public static TheoryData<string, Comparison<(int Key, int Place)>> Orders => new()
    {
        { "sound", (a, b) => a.Key.CompareTo(b.Key) },
        { "never equal", (a, b) => a.Key < b.Key ? -1 : 1 },
        { "never equal, the other way", (a, b) => a.Key > b.Key ? 1 : -1 },
        { "only after", (a, b) => a.Key > b.Key ? 1 : 0 },
        { "only before", (a, b) => a.Key < b.Key ? -1 : 0 },
    };

    [Theory]
    [MemberData(nameof(Orders))]
    public void Every_comparison_sorts_and_equals_keep_their_order(string name, Comparison<(int Key, int Place)> compare)
    {
        _ = name;
        var chance = new Random(7);
        foreach (int count in (int[])[0, 1, 2, 16, 17, 33, 1000])
        {
            List<(int, int)> list = [.. Enumerable.Range(0, count).Select(place => (chance.Next(20), place))];
            var sorted = list.StableOrder(compare);
            // Order compares key first, then place, and the places rise in the list, so its result
            // is the stable order.
            Assert.Equal(list.Order(), sorted);
        }
    }

    [Fact]
    public void An_order_without_sense_loses_nothing_and_one_in_circles_settles()
    {
        var chance = new Random(1);
        int[] numbers = [.. Enumerable.Range(0, 500)];
        // The answers are random, -1, 0 or 1, so only the set of numbers can be checked.
        numbers.StableSort((_, _) => chance.Next(-1, 2));
        Assert.Equal(Enumerable.Range(0, 500), numbers.Order());

        // Paper, scissors, stone.
        Comparison<int> circle = (a, b) => ((a - b) % 3 + 3) % 3 switch { 0 => 0, 1 => 1, _ => -1 };
        // Here 0 comes before 1, 1 before 2 and 2 before 0, so no order is right; a second sort
        // must only leave the first result alone.
        numbers.StableSort(circle);
        int[] once = [.. numbers];
        numbers.StableSort(circle);
        Assert.Equal(once, numbers);
    }
}
