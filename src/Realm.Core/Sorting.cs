using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Realm.Core;

/// <summary>
/// Sorts that keep the order of equals and bear every comparison. Those of the library throw, now and then and only for some lists,
/// when a comparison never says "equal", or contradicts itself.
/// </summary>
public static class Sorting
{
    /// <summary>Up to here nothing is allocated.</summary>
    const int Short = 16;

    public static void StableSort<T>(this List<T> list, Comparison<T> compare) => Sort(CollectionsMarshal.AsSpan(list), compare);

    public static void StableSort<T>(this T[] array, Comparison<T> compare) => Sort(array.AsSpan(), compare);

    /// <summary>A new list in this order; the old one stays as it is.</summary>
    public static List<T> StableOrder<T>(this IEnumerable<T> items, Comparison<T> compare)
    {
        List<T> list = [.. items];
        list.StableSort(compare);
        return list;
    }

    static void Sort<T>(Span<T> items, Comparison<T> compare)
    {
        if (items.Length <= Short)
        {
            Insert(items, compare);
            return;
        }
        var room = ArrayPool<T>.Shared.Rent(items.Length / 2);
        Merge(items, room, compare);
        ArrayPool<T>.Shared.Return(room, clearArray: RuntimeHelpers.IsReferenceOrContainsReferences<T>());
    }

    static void Insert<T>(Span<T> items, Comparison<T> compare)
    {
        for (int i = 1; i < items.Length; i++)
        {
            var item = items[i];
            int at = i;
            for (; at > 0 && IsAfter(items[at - 1], item, compare); at--) items[at] = items[at - 1];
            items[at] = item;
        }
    }

    static void Merge<T>(Span<T> items, Span<T> room, Comparison<T> compare)
    {
        if (items.Length <= Short)
        {
            Insert(items, compare);
            return;
        }
        int half = items.Length / 2, left = 0, right = half, at = 0;
        Merge(items[..half], room, compare);
        Merge(items[half..], room, compare);
        // A list that was sorted stays as it is, also by an order that goes in circles.
        if (!IsAfter(items[half - 1], items[half], compare)) return;
        items[..half].CopyTo(room);
        while (left < half && right < items.Length)
            items[at++] = IsAfter(room[left], items[right], compare) ? items[right++] : room[left++];
        room[left..half].CopyTo(items[at..]);
    }

    /// <summary>Asks both ways: a comparison without "equal" calls each of two equals the later one.</summary>
    static bool IsAfter<T>(T one, T other, Comparison<T> compare)
    {
        int answer = compare(one, other);
        return answer >= 0 && answer > compare(other, one);
    }
}
