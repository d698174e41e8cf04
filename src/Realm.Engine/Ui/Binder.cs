using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Ui;

/// <summary>
/// Fills the fields marked with <see cref="ChildAttribute"/> of a window, a page or a list entry. What a class wants is read by
/// reflection once.
/// </summary>
public static class Binder
{
    /// <summary>A field and what it wants of the layout.</summary>
    public sealed class Binding(FieldInfo field, string path, bool optional)
    {
        // The field itself would keep everything in memory that was ever read about its class.
        readonly nint handle = field.FieldHandle.Value;
        readonly Type owner = field.DeclaringType!;

        public FieldInfo Field => FieldInfo.GetFieldFromHandle(RuntimeFieldHandle.FromIntPtr(handle), owner.TypeHandle);
        public string Path { get; } = path;
        public bool Optional { get; } = optional;
        public Type Type { get; } = field.FieldType;
        public string Owner => owner.Name;
    }

    static readonly Dictionary<Type, Binding[]> known = [];

    /// <summary>What a class wants, its own fields first, in the order in which they are written.</summary>
    public static IReadOnlyList<Binding> Of(Type type) => known.TryGetValue(type, out var bindings) ? bindings : known[type] = Read(type);

    static Binding[] Read(Type type)
    {
        var found = new List<Binding>();
        var nullability = new NullabilityInfoContext();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            foreach (var (name, path) in ChildrenOf(level))
            {
                var field = level.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)!;
                found.Add(new(field, path, nullability.Create(field).WriteState == NullabilityState.Nullable));
            }
        return [.. found];
    }

    /// <summary>
    /// The marked fields that a class itself declares, by the names in its file: reflection would make, and keep, all fields of a window and
    /// of its bases, some two hundred.
    /// </summary>
    static IEnumerable<(string Name, string Path)> ChildrenOf(Type level)
    {
        if (!files.TryGetValue(level.Assembly, out var names)) files[level.Assembly] = names = EarlyCompiler.NamesOf(level.Assembly);
        foreach (var field in names.GetTypeDefinition((TypeDefinitionHandle)MetadataTokens.EntityHandle(level.MetadataToken)).GetFields().Select(names.GetFieldDefinition))
            foreach (var handle in field.GetCustomAttributes())
            {
                var attribute = names.GetCustomAttribute(handle);
                if (!IsChild(names, attribute.Constructor)) continue;
                var value = names.GetBlobReader(attribute.Value);
                value.ReadUInt16();
                yield return (names.GetString(field.Name), value.ReadSerializedString()!);
            }
    }

    static readonly Dictionary<Assembly, MetadataReader> files = [];

    static bool IsChild(MetadataReader names, EntityHandle constructor) => names.StringComparer.Equals(constructor.Kind == HandleKind.MethodDefinition
        ? names.GetTypeDefinition(names.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()).Name
        : names.GetMemberReference((MemberReferenceHandle)constructor).Parent is { Kind: HandleKind.TypeReference } type
            ? names.GetTypeReference((TypeReferenceHandle)type).Name : default, nameof(ChildAttribute));

    /// <summary>What was read of classes that may not be seen again.</summary>
    internal static void Forget() => known.Clear();

    /// <summary>
    /// Binds everything. What must be there and is not is reported with window, path and type, and a hidden stand-in takes its place, so
    /// that the window opens all the same. Returns the faults.
    /// </summary>
    /// <param name="once">There is but one object of its class, so that nobody asks again what that wants.</param>
    public static IReadOnlyList<string> Bind(object target, SceneObject root, string? window = null, bool once = false)
    {
        List<string>? faults = null;
        foreach (var binding in once ? Read(target.GetType()) : Of(target.GetType()))
        {
            var value = Find(root, binding);
            if (value == null && !binding.Optional)
            {
                string fault = Fault(binding, root, window ?? target.GetType().Name);
                (faults ??= []).Add(fault);
                Log.Error(fault);
                value = StandIn(root, binding);
            }
            binding.Field.SetValue(target, value);
        }
        return faults ?? (IReadOnlyList<string>)[];
    }

    /// <summary>What a layout lacks for a class; opens nothing.</summary>
    public static IEnumerable<string> Check(Type type, SceneObject layout, string? window = null) =>
        from binding in Of(type)
        where !binding.Optional && Find(layout, binding) == null
        select Fault(binding, layout, window ?? type.Name);

    /// <summary>A hidden part in place of one that a layout lacks.</summary>
    static object? StandIn(SceneObject root, Binding binding)
    {
        var at = root;
        foreach (var part in binding.Path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            at = at.Find(part) ?? new SceneObject(part, at) { Active = false };
        if (binding.Type == typeof(SceneObject)) return at;
        if (!typeof(Component).IsAssignableFrom(binding.Type) || binding.Type.IsAbstract || binding.Type.GetConstructor([]) == null) return null;
        return at.Add((Component)Activator.CreateInstance(binding.Type)!);
    }

    internal static object? Find(SceneObject root, Binding binding)
    {
        var node = binding.Path.Length == 0 ? root : root.Find(binding.Path);
        if (node == null) return null;
        if (binding.Type == typeof(SceneObject)) return node;
        foreach (var component in node.Components)
            if (binding.Type.IsInstanceOfType(component)) return component;
        // A window may put a component of its own on a part of the layout that has none.
        return Layouts.AddedTo(binding.Type)?.Invoke(node);
    }

    static string Fault(Binding binding, SceneObject root, string window)
    {
        var node = binding.Path.Length == 0 ? root : root.Find(binding.Path);
        string what = node == null ? "does not exist" : $"has no {binding.Type.Name}, only {string.Join(", ", node.Components.Select(component => component.GetType().Name))}";
        return $"{window}: \"{binding.Path}\" ({binding.Type.Name} {binding.Field.Name}) {what}{Nearest(binding.Path, root, node)}";
    }

    /// <summary>Says how far the path leads, and what is there instead.</summary>
    static string Nearest(string path, SceneObject root, SceneObject? found)
    {
        if (found != null) return "";
        var at = root;
        string reached = "";
        foreach (var part in path.Split('/'))
        {
            if (at.Find(part) is not { } next) break;
            at = next;
            reached += reached.Length == 0 ? part : "/" + part;
        }
        return $"; {(reached.Length == 0 ? "the window" : $"\"{reached}\"")} holds {(at.ChildCount == 0 ? "nothing" : string.Join(", ", at.Children.Select(child => child.Name).Take(20)))}";
    }
}
