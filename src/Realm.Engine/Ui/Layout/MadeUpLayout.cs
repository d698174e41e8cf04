using System.Text;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// A layout for a window that has none yet, made from what its fields ask for: so it opens, can be tested and can be seen from the first
/// day. It is plainly marked as made up and still has to be authored.
/// </summary>
public static class MadeUpLayout
{
    /// <param name="also">Nodes that code finds by path itself, with the component it expects there.</param>
    public static SceneObject For(Type window, string? title = null, params ReadOnlySpan<(string Path, Type Type)> also)
    {
        var root = new XElement("window", new XAttribute("title", title ?? window.Name + " (made up)"), new XAttribute("size", "1040 660"));
        var wanted = new List<(string Path, Type Type, string Name)>();
        foreach (var binding in Binder.Of(window)) wanted.Add((binding.Path, binding.Type, binding.Field.Name));
        foreach (var (path, type) in also) wanted.Add((path, type, path[(path.LastIndexOf('/') + 1)..]));

        // Parents before their children, each path once.
        var parts = new Dictionary<string, XElement> { [""] = root };
        foreach (var (path, type, name) in wanted.OrderBy(entry => entry.Path.Count(c => c == '/')))
            if (path.Length > 0) Add(parts, path, type, name);
        LayOut(root, 4);
        var text = new XDocument(root).ToString();
        return Layouts.Read(text, window.Name + " (made up)");
    }

    static void Add(Dictionary<string, XElement> parts, string path, Type type, string name)
    {
        if (parts.ContainsKey(path)) return;
        int slash = path.LastIndexOf('/');
        string above = slash < 0 ? "" : path[..slash];
        if (!parts.ContainsKey(above)) Add(parts, above, typeof(SceneObject), above);
        string leaf = path[(slash + 1)..];
        if (leaf == "btn_close" && above.Length == 0) return;       // every window has one
        var element = new XElement(Layouts.ElementFor(type) ?? "node", new XAttribute("name", leaf));
        if (type == typeof(UILabel)) element.SetAttributeValue("text", Readable(name));
        parts[above].Add(element);
        parts[path] = element;
        if (type == typeof(UIGrid))
        {
            element.SetAttributeValue("cell", "84 84");
            element.SetAttributeValue("columns", "6");
            element.Add(new XElement("cell", new XAttribute("name", "1")));
        }
    }

    /// <summary>Parts without parts of their own stand in columns; the others get a frame each.</summary>
    static void LayOut(XElement parent, int columns)
    {
        int index = 0;
        foreach (var part in parent.Elements().ToArray())
        {
            if (part.Name == "cell") continue;
            int row = index / columns, column = index % columns;
            index++;
            part.SetAttributeValue("left", 8 + column * 240);
            part.SetAttributeValue("top", 8 + row * 56);
            if (part.HasElements) LayOut(part, Math.Max(1, columns - 1));
            if (part.Name == "sprite" || part.Name == "texture") part.SetAttributeValue("size", "48");
        }
    }

    /// <summary>"btnRefresh" and "btn_refresh" become "Refresh".</summary>
    internal static string Readable(string name)
    {
        var result = new StringBuilder();
        foreach (char c in name.StartsWith("btn") && name.Length > 3 ? name[3..] : name)
        {
            if (c == '_') { if (result.Length > 0) result.Append(' '); continue; }
            if (char.IsUpper(c) && result.Length > 0 && result[^1] != ' ') result.Append(' ');
            result.Append(result.Length == 0 ? char.ToUpperInvariant(c) : char.ToLowerInvariant(c));
        }
        return result.ToString();
    }

    /// <summary>A hidden part in place of one that a layout lacks.</summary>
    internal static object? StandIn(SceneObject root, Binder.Binding binding)
    {
        var at = root;
        foreach (var part in binding.Path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            at = at.Find(part) ?? new SceneObject(part, at) { Active = false };
        if (binding.Type == typeof(SceneObject)) return at;
        if (!typeof(Component).IsAssignableFrom(binding.Type) || binding.Type.IsAbstract || binding.Type.GetConstructor([]) == null) return null;
        return at.Add((Component)Activator.CreateInstance(binding.Type)!);
    }
}
