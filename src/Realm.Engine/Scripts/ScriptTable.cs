using System.Collections;

namespace Realm.Engine.Scripts;

/// <summary>A table of the scripts.</summary>
public sealed class ScriptTable : IEnumerable<KeyValuePair<object, object?>>
{
    readonly ScriptReference reference;

    internal ScriptTable(ScriptReference reference) => this.reference = reference;

    /// <summary>As the script sees it: what a table inherits counts.</summary>
    public object? this[object key]
    {
        get => reference.Host.GetEntry(reference, key);
        set => reference.Host.SetEntry(reference, key, value);
    }

    public ScriptFunction? Function(string name) => this[name] as ScriptFunction;

    /// <summary>An entry in the type that is needed; a missing one is the type's empty value.</summary>
    public T? Get<T>(object key) => this[key] is { } value ? (T?)ScriptValues.Convert(value, typeof(T)) : default;

    /// <summary>The entries 1, 2, 3 and so on up to the first that is missing.</summary>
    public IEnumerable<object> List()
    {
        for (int i = 1; this[i] is { } value; i++) yield return value;
    }

    public IEnumerator<KeyValuePair<object, object?>> GetEnumerator() => reference.Host.Entries(reference).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Push(KeraLua.Lua state) => reference.Push(state);
}
