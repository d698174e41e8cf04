using System.Buffers;

namespace Realm.Engine.Scene;

/// <summary>A borrowed copy of a list, to walk while callbacks change the list itself.</summary>
readonly ref struct Snapshot<T>
{
    readonly T[] items;
    readonly int count;

    public Snapshot(ReadOnlySpan<T> list)
    {
        count = list.Length;
        items = ArrayPool<T>.Shared.Rent(count);
        list.CopyTo(items);
    }

    public Span<T>.Enumerator GetEnumerator() => items.AsSpan(0, count).GetEnumerator();

    public void Dispose() => ArrayPool<T>.Shared.Return(items, clearArray: true);
}
