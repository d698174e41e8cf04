/*
 * Converts script values to a requested .NET type and ranks how well a value suits a parameter
 * type. Convert handles null and values that already fit, then picks a case by the value's own
 * type; tables go through ToList or ToDictionary, which call Convert again for their contents, so
 * nested tables work. Distance mirrors those cases without converting anything, so a conversion
 * added to one needs its counterpart in the other. What fits nowhere ends in the exception that
 * Misfit builds. The class keeps no state.
 */
using System.Collections;
using System.Text;

namespace Realm.Engine.Scripts;

/// <summary>
/// Turns what comes from a script into the type that the client needs. Scripts know whole and broken numbers, texts,
/// truth values, tables and functions; everything else is an object of the client.
/// </summary>
static class ScriptValues
{
    /// <summary>
    /// Larger than every real distance, which end at 30, so a search for the smallest prefers
    /// whatever fits. Adding to it would overflow.
    /// </summary>
    public const int Unfit = int.MaxValue;

    /// <exception cref="InvalidCastException">The value does not fit.</exception>
    public static object? Convert(object? value, Type type)
    {
        if (value == null)
            return !type.IsValueType || Nullable.GetUnderlyingType(type) != null ? null : throw Misfit("nothing", type);
        if (type.IsInstanceOfType(value))
            return value;
        // Null is settled by now, so int? can be treated as int: a boxed int serves for both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        switch (value)
        {
            case int or long when type.IsEnum: return Enum.ToObject(type, System.Convert.ToInt64(value));
            case int or long: return Whole(System.Convert.ToInt64(value), type);
            case double number when type == typeof(float): return (float)number;
            case double number when type == typeof(decimal): return (decimal)number;
            // A division gives a broken number even where it comes out even, so the fraction is cut off here.
            case double number when IsWhole(type) && Math.Abs(number) < 9.2e18: return Whole((long)number, type);
            // Only a text of exactly one UTF-16 unit becomes a char; an empty or longer one ends
            // in the exception below.
            case string { Length: 1 } text when type == typeof(char): return text[0];
            case string text when type == typeof(byte[]): return Encoding.UTF8.GetBytes(text);
            case ScriptFunction function when type.IsSubclassOf(typeof(Delegate)): return function.As(type);
            case ScriptTable table when ElementOf(type) is { } element: return ToList(table, type, element);
            case ScriptTable table when IsDictionary(type): return ToDictionary(table, type);
        }
        throw Misfit(Name(value), type);
    }

    // Numbers without a sign keep their bits on both ways, as long as these are enough.
    static object Whole(long value, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Double => (double)value,
        TypeCode.Single => (float)value,
        TypeCode.Decimal => (decimal)value,
        TypeCode.Int64 => value,
        TypeCode.UInt64 => unchecked((ulong)value),
        TypeCode.Int32 when Fits(value, 32) => unchecked((int)value),
        TypeCode.UInt32 when Fits(value, 32) => unchecked((uint)value),
        TypeCode.Int16 when Fits(value, 16) => unchecked((short)value),
        TypeCode.UInt16 when Fits(value, 16) => unchecked((ushort)value),
        TypeCode.SByte when Fits(value, 8) => unchecked((sbyte)value),
        TypeCode.Byte when Fits(value, 8) => unchecked((byte)value),
        _ => throw Misfit($"the number {value}", type),
    };

    /// <summary>
    /// Accepts the signed and the unsigned range together. For 8 bits that is -128 to 255: 255
    /// becomes -1 as an sbyte, -1 becomes 255 as a byte, and 256 is refused.
    /// </summary>
    static bool Fits(long value, int bits) => value >= -(1L << bits - 1) && value < 1L << bits;

    /// <summary>
    /// An enum reports the type code of its underlying number, so it has to be excluded by hand;
    /// that keeps doubles from turning into enums.
    /// </summary>
    static bool IsWhole(Type type) => !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.UInt64;

    /// <summary>
    /// Gives the element type for one-dimensional arrays and for generic types that a List can be
    /// assigned to, such as IEnumerable or IReadOnlyList; a HashSet gives null.
    /// </summary>
    static Type? ElementOf(Type type) =>
        type.IsArray && type.GetArrayRank() == 1 ? type.GetElementType()
        : type.IsGenericType && type.GetGenericArguments() is [var element] && type.IsAssignableFrom(typeof(List<>).MakeGenericType(element)) ? element
        : null;

    static bool IsDictionary(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    static IDictionary ToDictionary(ScriptTable table, Type type)
    {
        var (key, element) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
        var dictionary = (IDictionary)Activator.CreateInstance(type)!;
        // Keys are converted too, and Add throws if two become equal, as 1 and 1.5 do for int
        // keys.
        foreach (var (name, value) in table) dictionary.Add(Convert(name, key)!, Convert(value, element));
        return dictionary;
    }

    static object ToList(ScriptTable table, Type type, Type element)
    {
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        // Reading stops at the first gap: entries 1, 2 and 4 give two elements. One element that
        // doesn't fit fails the whole list.
        foreach (var value in table.List()) list.Add(Convert(value, element));
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>How far a value is from a parameter's type, to choose among methods of one name; <see cref="Unfit"/> when it can't be passed.</summary>
    public static int Distance(object? value, Type type)
    {
        if (value == null) return type.IsValueType && Nullable.GetUnderlyingType(type) == null ? Unfit : 1;
        // An exact match must win before the cases below, where a long would get 2 for a long
        // parameter.
        if (type == value.GetType()) return 0;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(object)) return 30;
        var code = Type.GetTypeCode(type);
        switch (value)
        {
            case int or long when type.IsEnum: return 20;
            // Judges by type and not by size: 300 gets 6 for a byte, though Convert then throws.
            case int or long: return code switch
            {
                TypeCode.Int32 => 1, TypeCode.Int64 => 2, TypeCode.UInt32 => 3, TypeCode.UInt64 => 4, TypeCode.Int16 or TypeCode.UInt16 => 5,
                TypeCode.Byte or TypeCode.SByte => 6, TypeCode.Single => 10, TypeCode.Double => 11, TypeCode.Decimal => 12, _ => Unfit,
            };
            case double when type.IsEnum: return Unfit;
            case double: return code switch { TypeCode.Double => 0, TypeCode.Single => 1, TypeCode.Decimal => 2, _ => IsWhole(type) ? 10 : Unfit };
            case string text when type == typeof(char) && text.Length == 1: return 5;
            case string when type == typeof(byte[]): return 6;
            case ScriptFunction when type.IsSubclassOf(typeof(Delegate)): return 1;
            case ScriptTable when ElementOf(type) != null || IsDictionary(type): return 2;
        }
        if (!type.IsInstanceOfType(value)) return Unfit;
        if (type.IsInterface) return 25;
        // Counts the steps up to the base class, 1 for the direct one. The cap of 24 keeps any
        // class ahead of an interface (25) and object (30). A bool for bool? never meets its own
        // type on the way up and gets 3.
        int steps = 1;
        for (var up = value.GetType().BaseType; up != null && up != type; up = up.BaseType) steps++;
        return Math.Min(steps, 24);
    }

    public static string Name(object? value) => value switch
    {
        null => "nothing",
        int or long or double => $"the number {value}",
        string text => $"the text \"{(text.Length > 40 ? text[..40] + "…" : text)}\"",
        bool => value.ToString()!.ToLowerInvariant(),
        ScriptTable => "a table",
        ScriptFunction => "a function",
        _ => $"a {value.GetType().Name}",
    };

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write throw inside an
    /// expression. A typical message is "the number 300 is no Byte".
    /// </summary>
    static InvalidCastException Misfit(string value, Type type) => new($"{value} is no {type.Name}");
}
