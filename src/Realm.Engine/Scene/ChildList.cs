/*
 * Keeps an object's children in a compact form and shows them as a read-only list. ChildList and
 * its enumerator hold only the object and read its Below anew at each call, so changes show at
 * once. Children keeps one field whose form depends on how many there are, and Count and Span tell
 * the forms apart.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Realm.Engine.Scene;

/// <summary>The children of an object, as they are now.</summary>
public readonly struct ChildList(SceneObject node) : IReadOnlyList<SceneObject>
{
    public int Count => node.Below.Count;
    public SceneObject this[int index] => node.Below.Span[index];

    public Enumerator GetEnumerator() => new(node);
    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(SceneObject node) : IEnumerator<SceneObject>
    {
        int at = -1;

        public readonly SceneObject Current => node.Below.Span[at];
        readonly object IEnumerator.Current => Current;
        /// <summary>
        /// Nothing guards against changes: when the current child is removed during the loop, the
        /// next one slides into its index and is skipped.
        /// </summary>
        public bool MoveNext() => ++at < node.Below.Count;
        public void Reset() => at = -1;
        public readonly void Dispose() { }
    }
}

/// <summary>One child by itself, a few in an array without spare room, many in a list: those come and go.</summary>
struct Children
{
    const int Few = 8;

    /// <summary>
    /// Null, the child itself, an array of at least two, or a list; the unchecked casts rely on
    /// this.
    /// </summary>
    object? items;

    public readonly int Count => items switch
    {
        null => 0,
        SceneObject => 1,
        SceneObject[] few => few.Length,
        _ => Unsafe.As<List<SceneObject>>(items).Count,
    };

    [UnscopedRef]
    public readonly ReadOnlySpan<SceneObject> Span => items switch
    {
        null => [],
        SceneObject => new ReadOnlySpan<SceneObject>(in Unsafe.As<object, SceneObject>(ref Unsafe.AsRef(in items)!)),
        SceneObject[] few => few,
        _ => CollectionsMarshal.AsSpan(Unsafe.As<List<SceneObject>>(items)),
    };

    public void Add(SceneObject child) => Insert(Count, child);

    public void Insert(int at, SceneObject child)
    {
        // The eighth child still makes a new array of exactly eight; the ninth moves all into a
        // list with room for 16.
        if (items is List<SceneObject> many) many.Insert(at, child);
        else if (Count < Few) Set([.. Span[..at], child, .. Span[at..]]);
        else
        {
            many = new(Few * 2);
            many.AddRange(Span);
            many.Insert(at, child);
            items = many;
        }
    }

    public void Remove(SceneObject child)
    {
        // A list stays one however few remain, until Set replaces it.
        if (items is List<SceneObject> many)
        {
            many.Remove(child);
            return;
        }
        int at = Span.IndexOf(child);
        if (at >= 0) Set([.. Span[..at], .. Span[(at + 1)..]]);
    }

    /// <summary>The array is kept.</summary>
    public void Set(SceneObject[] all) => items = all.Length > 1 ? all : all.FirstOrDefault();
}
