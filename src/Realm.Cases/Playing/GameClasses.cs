using System.Collections.Concurrent;

namespace Realm.Cases.Playing;

/// <summary>The classes of the game by their plain names, and the objects of those of which there is one.</summary>
public sealed class GameClasses
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

    // Asked for anew, each would be compiled anew: all Controls are made before every case. A property itself would keep all that was ever
    // read about its class in memory.
    static readonly ConcurrentDictionary<Type, Func<object?>?> instanceOf = new();

    readonly ILookup<string, Type> byName;
    readonly Dictionary<Type, FieldInfo> singletons = [];

    /// <param name="more">Where else windows stand: tests bring their own.</param>
    public GameClasses(params Assembly[] more)
    {
        All = [.. more.Prepend(typeof(Main).Assembly).SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)];
        Assembly[] records = [typeof(Protocol.BaseProto).Assembly, typeof(Tables.BaseVo).Assembly, typeof(Platform).Assembly];
        byName = All.Concat(records.SelectMany(assembly => assembly.GetExportedTypes())).ToLookup(type => type.Name);
        foreach (var type in All)
            if (BaseOf(type, typeof(Singleton<>)) is { } singleton && singleton.GenericTypeArguments[0] == type)
                singletons[type] = singleton.GetField("instance", Statics)!;
    }

    public IReadOnlyList<Type> All { get; }

    /// <summary>The game's own windows and panels.</summary>
    public IEnumerable<Type> Windows => singletons.Keys
        .Where(type => type.Assembly == typeof(Main).Assembly && type.IsAssignableTo(typeof(IView)))
        .OrderBy(type => type.Name, StringComparer.Ordinal);

    public IEnumerable<Type> Controls => singletons.Keys
        .Where(type => type.Assembly == typeof(Main).Assembly && BaseOf(type, typeof(BaseControl<>)) != null)
        .OrderBy(type => type.Name, StringComparer.Ordinal);

    /// <summary>The windows, Modes, Controls and services that have been made.</summary>
    public IEnumerable<object> Living => singletons.Values.Select(instance => instance.GetValue(null)).OfType<object>();

    /// <summary>Where several bear the name, one that is not nested in another comes first.</summary>
    public Type? Find(string name) => byName[name].OrderBy(type => type.IsNested).FirstOrDefault();

    /// <summary>The next use makes a new one.</summary>
    public void Forget(object one) => singletons[one.GetType()].SetValue(null, null);

    /// <summary>The one object of a class, made if need be; nothing for classes that have none.</summary>
    public static object? InstanceOf(Type type) =>
        instanceOf.GetOrAdd(type, static type => (type.GetProperty("Instance", Statics) ?? type.GetProperty("instance", Statics))
            ?.GetMethod?.CreateDelegate<Func<object?>>())?.Invoke()
        ?? (type.GetField("Instance", Statics) ?? type.GetField("instance", Statics))?.GetValue(null);

    /// <summary>The base of a class that is made of a generic one.</summary>
    public static Type? BaseOf(Type type, Type generic) =>
        Lineage(type).FirstOrDefault(kind => kind.IsGenericType && kind.GetGenericTypeDefinition() == generic);

    /// <summary>A class and its bases.</summary>
    public static IEnumerable<Type> Lineage(Type type)
    {
        for (var kind = type; kind != null; kind = kind.BaseType) yield return kind;
    }

    /// <summary>The fields of its objects, with the private ones of its bases.</summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type type) => Lineage(type)
        .SelectMany(kind =>
            kind.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
}
