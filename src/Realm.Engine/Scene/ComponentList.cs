using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Scene;

/// <summary>The components of an object, as they are now. Most objects have one or none: those take no list.</summary>
public readonly struct ComponentList(SceneObject node) : IReadOnlyList<Component>
{
    public int Count => node.Parts.Count;
    public Component this[int index] => node.Parts.Span[index];

    public Enumerator GetEnumerator() => new(node);
    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(SceneObject node) : IEnumerator<Component>
    {
        int at = -1;

        public readonly Component Current => node.Parts.Span[at];
        readonly object IEnumerator.Current => Current;
        public bool MoveNext() => ++at < node.Parts.Count;
        public void Reset() => at = -1;
        public readonly void Dispose() { }
    }
}

/// <summary>One component by itself, several in an array that has no spare room.</summary>
struct Components
{
    object? items;

    readonly bool IsArray => items!.GetType() == typeof(Component[]);

    public readonly int Count => items == null ? 0 : IsArray ? Unsafe.As<Component[]>(items).Length : 1;

    [UnscopedRef]
    public readonly ReadOnlySpan<Component> Span => items == null ? [] : IsArray ? Unsafe.As<Component[]>(items)
        : new ReadOnlySpan<Component>(in Unsafe.As<object, Component>(ref Unsafe.AsRef(in items)!));

    public void Add(Component component) => Set([.. Span, component]);

    public bool Remove(Component component)
    {
        int at = Span.IndexOf(component);
        if (at < 0) return false;
        Set([.. Span[..at], .. Span[(at + 1)..]]);
        return true;
    }

    /// <summary>The array is kept.</summary>
    public void Set(Component[] all) => items = all.Length > 1 ? all : all.FirstOrDefault();
}
