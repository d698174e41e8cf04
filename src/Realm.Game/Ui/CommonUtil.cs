/*
 * Copies object graphs by reflection. Clone gives each call a fresh map from source objects to
 * copies, compared by identity. Copy makes a shallow clone, then recurses into its elements or
 * fields and puts copies in their place.
 */
using System.Reflection;

namespace Realm.Game.Ui;

public static class CommonUtil
{
    static readonly MethodInfo copy = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>A deep copy of plain data, whatever refers to whatever in it.</summary>
    /// <exception cref="NotSupportedException">It holds a handler, a part of the scene or something of the system.</exception>
    public static T Clone<T>(T RealObject) => (T)Copy(RealObject, new(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? value, Dictionary<object, object> known)
    {
        // Immutable values need no copy, so source and copy share them.
        if (value is null or string or Type || value.GetType() is { IsPrimitive: true } or { IsEnum: true } || value is decimal or DateTime or DateTimeOffset or TimeSpan) return value;
        if (known.TryGetValue(value, out var copied)) return copied;
        var type = value.GetType();
        if (value is Delegate or SceneObject or Component or Stream or Thread || type.IsPointer)
            throw new NotSupportedException($"A {type.Name} cannot be copied");
        copied = copy.Invoke(value, null)!;
        // Must precede the descent: if A refers to B and B back to A, the visit to B finds A's
        // copy here instead of recursing forever. Boxed structs have no identity to keep.
        if (!type.IsValueType) known.Add(value, copied);
        if (copied is Array array)
        {
            if (type.GetElementType()!.IsPrimitive || array.Rank > 1) return copied;
            for (int i = 0; i < array.Length; i++) array.SetValue(Copy(array.GetValue(i), known), i);
            return copied;
        }
        // Reflection on a derived type leaves out the private fields of its bases, so each level
        // is read by itself.
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.FieldType.IsPrimitive && field.FieldType != typeof(string)) field.SetValue(copied, Copy(field.GetValue(copied), known));
        return copied;
    }
}
