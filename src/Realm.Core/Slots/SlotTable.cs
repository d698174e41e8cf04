using System.Reflection;

namespace Realm.Core.Slots;

/// <summary>Finds the slots that the build has given to the methods of a class, by the methods' names.</summary>
public static class SlotTable
{
    /// <summary>
    /// Holds the slots of a class that has static initialisers. In the class itself, the test at a method's entry
    /// would run those initialisers earlier than they are written to.
    /// </summary>
    public const string Holder = "<Slots>";

    /// <summary>The field that is a method's slot; overloads count from 0 in the order of their declaration.</summary>
    public static string FieldName(string method, int overload) => $"<{method}>slot{overload}";

    /// <summary>
    /// Fills the slots of every overload of <paramref name="method"/> that the class itself declares, or empties them
    /// when there is no replacement. Constructors are named ".ctor", accessors "get_…", "set_…", "add_…", "remove_…".
    /// </summary>
    /// <returns>The number of overloads; 0 when the class has no replaceable method of this name.</returns>
    public static int Fill(Type type, string method, Replacement? replacement)
    {
        if (type.ContainsGenericParameters)
            throw new ArgumentException($"{type} is an open generic class: its slots exist for closed types only");
        var overload = 0;
        while (Find(type, FieldName(method, overload)) is { } slot)
        {
            slot.SetValue(null, replacement);
            overload++;
        }
        return overload;
    }

    static FieldInfo? Find(Type type, string field)
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var holder = type.GetNestedType(Holder, BindingFlags.Public | BindingFlags.NonPublic) ?? type;
        if (holder.IsGenericTypeDefinition)
            holder = holder.MakeGenericType(type.GenericTypeArguments);
        return holder.GetField(field, own);
    }
}
