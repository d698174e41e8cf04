/*
 * Fills the fields and properties of a component from the attributes of its element. Read finds
 * the member for each attribute through reflection, and Value turns the text into the member's
 * type at once. References to other parts wait in the caller's list of later steps, because their
 * paths can only be followed when the whole tree stands. IsSetting decides what may be written,
 * both for the lookup and for the list of names in a fault.
 */
using System.Reflection;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// Elements that stand for a component of the object around them: &lt;turns speed="3" target="stage/hero"/&gt;. Their attributes are the
/// component's public fields and properties, in any case. Other parts of the layout are named by their paths from its root.
/// </summary>
static class ComponentElements
{
    const BindingFlags Settings = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>
    /// Keyed by the name as written, so "Speed" and "speed" get an entry each. A null is kept too:
    /// it says that the type has no such setting.
    /// </summary>
    static readonly Dictionary<(Type, string), MemberInfo?> known = [];

    /// <summary>Reflection remembers all that it was asked for, so only this one is looked up.</summary>
    static MemberInfo? MemberOf(Type component, string name) => known.TryGetValue((component, name), out var member) ? member
        : known[(component, name)] = Array.FindLast(component.GetMember(name, MemberTypes.Property | MemberTypes.Field, Settings | BindingFlags.IgnoreCase), IsSetting);

    /// <summary>
    /// Properties need a public setter and fields must not be readonly. A List of parts counts only
    /// as a field, never as a property.
    /// </summary>
    static bool IsSetting(MemberInfo member) => member is PropertyInfo { SetMethod.IsPublic: true } && IsReadable(TypeOf(member))
        // A copy takes over lists of parts from fields only.
        || member is FieldInfo { IsInitOnly: false, FieldType: var type } && (IsReadable(type) || ListOf(type) != null);

    /// <summary>
    /// The cast holds because MemberOf and SettingsOf hand on fields and properties only.
    /// </summary>
    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>
    /// Must agree with Value and Part: a type added here without a branch there is read as numbers
    /// and ends in the fault about their count.
    /// </summary>
    static bool IsReadable(Type type) =>
        type.IsEnum || type == typeof(float) || type == typeof(int) || type == typeof(bool) || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3)
        || type == typeof(Vector4) || type == typeof(Color32) || type == typeof(float[]) || type == typeof(Vector2[]) || type == typeof(Vector4[])
        || IsPart(type);

    static bool IsPart(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    /// <summary>
    /// The type of the list's entries, or null for anything but a List of objects or components;
    /// List&lt;float&gt; gives null.
    /// </summary>
    static Type? ListOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) && IsPart(type.GetGenericArguments()[0]) ? type.GetGenericArguments()[0] : null;

    /// <param name="later">Takes what can only be done once the whole layout exists.</param>
    public static void Read(Component component, LayoutElement e, List<Action<SceneObject>> later)
    {
        foreach (var attribute in e.Source.Attributes())
        {
            string name = attribute.Name.LocalName;
            var member = MemberOf(component.GetType(), name) ?? throw e.Fault($"{component.GetType().Name} has no \"{name}\"; it has {SettingsOf(component.GetType())}");
            var type = TypeOf(member);
            // The path may name a part that is not made yet. AddPart queues LaidOut after this
            // step, so a component has its references by then.
            if (IsPart(type)) later.Add(root => Set(Part(root, e, name, e.Text(name), type)));
            else if (ListOf(type) is { } part)
                later.Add(root =>
                {
                    // A new list replaces the one that the component made for itself; an empty
                    // text leaves it empty.
                    var list = (System.Collections.IList)Activator.CreateInstance(type)!;
                    // Blanks part the paths, so a path within a list can hold none.
                    foreach (var path in LayoutElement.Parts(e.Text(name))) list.Add(Part(root, e, name, path, part));
                    Set(list);
                });
            else Set(Value(e, name, type));

            void Set(object value)
            {
                if (member is FieldInfo field) field.SetValue(component, value);
                else ((PropertyInfo)member).SetValue(component, value);
            }
        }
    }

    static string SettingsOf(Type component) =>
        string.Join(", ", component.GetMembers(Settings).Where(IsSetting).Select(member => member.Name.ToLowerInvariant()).Distinct().Order());

    /// <summary>
    /// For a component type, the first component on the object that is of this type or derives from
    /// it is taken.
    /// </summary>
    static object Part(SceneObject root, LayoutElement e, string name, string path, Type type)
    {
        var node = root.Find(path) ?? throw e.Fault($"{name}=\"{path}\": there is no such part; paths begin at the layout's root");
        if (type == typeof(SceneObject)) return node;
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component)) return component;
        throw e.Fault($"{name}=\"{path}\" has no {type.Name}");
    }

    /// <summary>
    /// Types with a reader of their own come first; what is left is made of plain numbers, and a
    /// count that fits no branch falls through to the fault at the end.
    /// </summary>
    static object Value(LayoutElement e, string name, Type type)
    {
        if (type == typeof(string)) return e.Text(name);
        if (type == typeof(bool)) return e.Flag(name);
        if (type == typeof(float)) return e.Number(name);
        if (type == typeof(int)) return e.Whole(name);
        if (type == typeof(Color32)) return e.Color(name, default);
        if (type.IsEnum)
            return Enum.TryParse(type, e.Text(name), true, out var choice) ? choice!
                : throw e.Fault($"{name}=\"{e.Text(name)}\": expected one of {string.Join(", ", Enum.GetNames(type)).ToLowerInvariant()}");
        // A row of colours, each from 0 to 1.
        if (type == typeof(Vector4[])) return Array.ConvertAll(e.Colors(name), static color => color.ToVector());
        var numbers = e.Numbers(name);
        if (type == typeof(float[])) return numbers;
        // Pairs of x and y: "0 0 10 5" gives (0, 0) and (10, 5). An odd count goes on to the
        // fault.
        if (type == typeof(Vector2[]) && numbers.Length % 2 == 0) return numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[1])).ToArray();
        // With one number, the first is also the last, so "5" gives (5, 5).
        if (type == typeof(Vector2) && numbers.Length is 1 or 2) return new Vector2(numbers[0], numbers[^1]);
        if (type == typeof(Vector3) && numbers.Length is 1 or 3) return numbers.Length == 1 ? new Vector3(numbers[0]) : new Vector3(numbers[0], numbers[1], numbers[2]);
        // One number is not spread over all four here, unlike for the shorter vectors.
        if (type == typeof(Vector4) && numbers.Length == 4) return new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
        throw e.Fault($"{name}=\"{e.Text(name)}\" has not the right count of numbers");
    }
}
