using System.Reflection;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// Elements that stand for a component of the object around them: &lt;particles rate="8"/&gt;. Their attributes are the component's
/// public fields and properties, in any case.
/// </summary>
static class ComponentElements
{
    static readonly Dictionary<Type, Dictionary<string, MemberInfo>> known = [];

    static Dictionary<string, MemberInfo> MembersOf(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        members = new(StringComparer.OrdinalIgnoreCase);
        foreach (var member in type.GetMembers(BindingFlags.Instance | BindingFlags.Public))
            if (member is FieldInfo { IsInitOnly: false } or PropertyInfo { SetMethod.IsPublic: true } && IsReadable(TypeOf(member))) members[member.Name] = member;
        return known[type] = members;
    }

    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static bool IsReadable(Type type) =>
        type.IsEnum || type == typeof(float) || type == typeof(int) || type == typeof(bool) || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3)
        || type == typeof(Vector4) || type == typeof(Color32) || type == typeof(float[]) || type == typeof(Vector2[]) || type == typeof(Vector4[]);

    public static void Read(Component component, LayoutElement e)
    {
        var members = MembersOf(component.GetType());
        foreach (var attribute in e.Source.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (!members.TryGetValue(name, out var member))
                throw e.Fault($"{component.GetType().Name} has no \"{name}\"; it has {string.Join(", ", members.Keys.Order().Select(key => key.ToLowerInvariant()))}");
            var value = Value(e, name, TypeOf(member));
            if (member is FieldInfo field) field.SetValue(component, value);
            else ((PropertyInfo)member).SetValue(component, value);
        }
    }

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
        if (type == typeof(Vector4[])) return Array.ConvertAll(e.Colors(name), color => new Vector4(color.R, color.G, color.B, color.A) / 255);
        var numbers = e.Numbers(name);
        if (type == typeof(float[])) return numbers;
        if (type == typeof(Vector2[]) && numbers.Length % 2 == 0) return numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[1])).ToArray();
        if (type == typeof(Vector2) && numbers.Length is 1 or 2) return new Vector2(numbers[0], numbers[^1]);
        if (type == typeof(Vector3) && numbers.Length is 1 or 3) return numbers.Length == 1 ? new Vector3(numbers[0]) : new Vector3(numbers[0], numbers[1], numbers[2]);
        if (type == typeof(Vector4) && numbers.Length == 4) return new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
        throw e.Fault($"{name}=\"{e.Text(name)}\" has not the right count of numbers");
    }
}
