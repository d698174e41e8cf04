using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Scene;

/// <summary>
/// A field that a copied component takes over although the general rule leaves it out: an own list of objects or components,
/// or any other object, which is then shared.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SettingAttribute : Attribute;

/// <summary>A field that a copied component does not take over: what it has worked out or was registered with.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OwnStateAttribute : Attribute;

/// <summary>Objects of this class never change once they are made, so copies of a component share them.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class SharedAttribute : Attribute;

/// <summary>
/// Makes components of one class and copies their fields, compiled once, since lists clone thousands of them. The rule:
/// plain values, texts, shared resources, and lists or arrays of those are copied; an object or component is replaced by its
/// twin when it stands in the copied branch, also in a public list that can be set; handlers, and whatever else a class keeps to itself, start anew.
/// </summary>
sealed class ComponentCopier
{
    static readonly ConcurrentDictionary<Type, ComponentCopier> known = [];

    public required Func<Component> Create { get; init; }
    public required Action<Component, Component> Copy { get; init; }
    public required bool HasHook { get; init; }

    public static ComponentCopier Of(Type type) => known.TryGetValue(type, out var copier) ? copier : known[type] = Make(type);

    /// <summary>Makes the copiers of these types ahead, since each costs a window's first opening a good part of a millisecond.</summary>
    public static void Prepare(IEnumerable<Type> types)
    {
        foreach (var type in types)
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters && ConstructorOf(type) != null) Of(type);
    }

    static ConstructorInfo? ConstructorOf(Type type) => type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);

    static ComponentCopier Make(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var constructor = ConstructorOf(type)
            ?? throw new InvalidOperationException($"{type} cannot be copied: it has no constructor without parameters");

        // Methods without an owner are compiled as soon as their delegate is made.
        var create = new DynamicMethod($"new {type.Name}", typeof(Component), [], restrictedSkipVisibility: true);
        var code = create.GetILGenerator();
        code.Emit(OpCodes.Newobj, constructor);
        code.Emit(OpCodes.Ret);

        var copy = new DynamicMethod($"copy {type.Name}", null, [typeof(Component), typeof(Component)], restrictedSkipVisibility: true);
        code = copy.GetILGenerator();
        for (var level = type; level != null && level != typeof(Component); level = level.BaseType)
            foreach (var field in level.GetFields(own))
            {
                if (field.IsDefined(typeof(OwnStateAttribute))) continue;
                var convert = Conversion(field, out bool wanted);
                if (!wanted) continue;
                code.Emit(OpCodes.Ldarg_1);
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldfld, field);
                if (convert != null) code.Emit(OpCodes.Call, convert);
                code.Emit(OpCodes.Stfld, field);
            }
        code.Emit(OpCodes.Ret);

        return new()
        {
            Create = create.CreateDelegate<Func<Component>>(),
            Copy = copy.CreateDelegate<Action<Component, Component>>(),
            HasHook = type.GetMethod(nameof(Component.Copied), BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component),
        };
    }

    /// <summary>How a field's value becomes the copy's; none = as it is.</summary>
    static MethodInfo? Conversion(FieldInfo field, out bool wanted)
    {
        var type = field.FieldType;
        bool setting = field.IsDefined(typeof(SettingAttribute));
        wanted = true;
        if (IsPlain(type)) return null;
        if (typeof(Delegate).IsAssignableFrom(type)) { wanted = false; return null; }
        if (type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)) return Helper(nameof(Twin), type);
        if (type.IsInterface || type == typeof(object)) return Helper(setting ? nameof(TwinOrSame) : nameof(TwinOrNone), type);
        var element = type.IsArray ? type.GetElementType()
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
        bool parts = field is { IsPublic: true, IsInitOnly: false } && element != null && (element == typeof(SceneObject) || typeof(Component).IsAssignableFrom(element));
        if (element != null && (setting || parts || IsPlain(element)))
            return Helper((type.IsArray, IsPlain(element)) switch
            {
                (true, true) => nameof(PlainArray),
                (true, false) => nameof(TwinArray),
                (false, true) => nameof(PlainList),
                (false, false) => nameof(TwinList),
            }, element);
        wanted = setting;
        return null;
    }

    static MethodInfo Helper(string name, Type type) =>
        typeof(ComponentCopier).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type);

    static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Type)) return true;
        if (type.IsPointer || type.IsByRefLike) return false;
        if (type.IsValueType) return type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(field => IsPlain(field.FieldType));
        return type.Namespace == typeof(CardResource).Namespace || type.IsDefined(typeof(SharedAttribute));
    }

    // ---- called by the compiled copies

    static T? Twin<T>(T? value) where T : class => value switch
    {
        SceneObject node => Unsafe.As<T>(node.Twin ?? node),
        Component component => Unsafe.As<T>(component.Twin ?? component),
        _ => null,
    };

    static T? TwinOrNone<T>(T? value) where T : class =>
        value is SceneObject or Component ? Twin(value) : value != null && IsPlain(value.GetType()) ? value : null;

    static T? TwinOrSame<T>(T? value) where T : class => value is SceneObject or Component ? Twin(value) : value;

    static T[]? PlainArray<T>(T[]? values) => values is { Length: > 0 } ? (T[])values.Clone() : values;

    static List<T>? PlainList<T>(List<T>? values) => values == null ? null : [.. values];

    static T[]? TwinArray<T>(T[]? values)
    {
        if (values == null) return null;
        var copy = new T[values.Length];
        for (int i = 0; i < copy.Length; i++) copy[i] = TwinElement(values[i]);
        return copy;
    }

    static List<T>? TwinList<T>(List<T>? values)
    {
        if (values == null) return null;
        var copy = new List<T>(values.Count);
        foreach (var value in values) copy.Add(TwinElement(value));
        return copy;
    }

    static T TwinElement<T>(T value) => (object?)value switch
    {
        SceneObject { Twin: { } twin } => (T)(object)twin,
        Component { Twin: { } twin } => (T)(object)twin,
        _ => value,
    };
}
