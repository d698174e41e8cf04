/*
 * Turns the nodes that a window's fields bind to into layout markup and reads that as a template.
 * For gathers the binding paths into a tree of Part, drops what the window frame brings, and has
 * PlaceParts set the tree out in lines. PlaceParts, Make and Frame call one another down the tree:
 * Make picks an element and its size for a part, and Frame boxes a part that has parts of its own.
 * StandIn works apart from this, on objects that exist already, and adds a single missing node or
 * component.
 */
using System.Text;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// A layout for a window that has none yet, made from what its fields ask for: so it opens, can be tested and can be seen from the first
/// day. It is plainly marked as made up and still has to be authored.
/// </summary>
public static class MadeUpLayout
{
    /// <summary>
    /// Widest and Highest bound the whole window; what is placed in it gets 44 less in width and
    /// 100 less in height.
    /// </summary>
    const int Gap = 12, Widest = 1280, Highest = 740;

    sealed class Part(string name, Type type, string words)
    {
        public readonly string Name = name, Words = words;
        /// <summary>
        /// Stays SceneObject until a path that ends at this node names a type, so a node met first
        /// on the way to another can still get its own.
        /// </summary>
        public Type Type = type;
        public readonly List<Part> Parts = [];
    }

    /// <param name="also">Nodes that code finds by path itself, with the component it expects there.</param>
    public static SceneObject For(Type window, string? title = null, params ReadOnlySpan<(string Path, Type Type)> also)
    {
        var root = new Part("", typeof(SceneObject), "");
        foreach (var binding in Binder.Of(window)) Add(root, binding.Path, binding.Type, binding.Field.Name);
        foreach (var (path, type) in also) Add(root, path, type, path[(path.LastIndexOf('/') + 1)..]);
        // Only parts directly below the root go, along with all below them; a "title" deeper down
        // stays.
        root.Parts.RemoveAll(static part => part.Name is "btn_close" or "title");           // every window has these

        var content = new XElement("area");
        var size = PlaceParts(root, content, 640);
        // A narrow window is tried first. If its lines come out higher than 630, the parts are set
        // again from nothing in the full width of 1280 - 44 = 1236. What is still too high then is
        // placed all the same, while the window's size stops at 740.
        if (size.Y > Highest - 110)
        {
            content.RemoveNodes();
            size = PlaceParts(root, content, Widest - 44);
        }
        // Only the children of the area are taken over; the area itself merely gathers them and is
        // not written.
        var text = new XElement("window", new XAttribute("title", title ?? $"{Readable(window.Name)} (made up)"),
            new XAttribute("size", $"{Math.Clamp((int)size.X + 44, 480, Widest)} {Math.Clamp((int)size.Y + 100, 300, Highest)}"), content.Elements());
        // Going through text, the made-up layout takes the same way through Layouts.Read as an
        // authored one, shared blocks included.
        return Layouts.Read(text.ToString(), window.Name + " (made up)");
    }

    static void Add(Part root, string path, Type type, string field)
    {
        // Paths with a common beginning share its nodes: "left/name" and "left/icon" give one
        // "left" with two parts. An empty path has no names and changes nothing.
        var at = root;
        var names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < names.Length; i++)
        {
            var next = at.Parts.Find(part => part.Name == names[i]);
            if (next == null) at.Parts.Add(next = new(names[i], typeof(SceneObject), Readable(i == names.Length - 1 ? field : names[i])));
            // The first type other than SceneObject wins; a later binding to the same node does
            // not replace it.
            if (i == names.Length - 1 && next.Type == typeof(SceneObject)) next.Type = type;
            at = next;
        }
    }

    /// <summary>Sets the parts side by side, in as many lines as it takes, and answers how much room they need.</summary>
    static Vector2 PlaceParts(Part above, XElement into, int room)
    {
        // x and y are where the next part goes, line is the height of the current line, and wide
        // is the widest line so far without its trailing gap.
        float x = 0, y = 0, line = 0, wide = 0;
        // What is simple stands first, what has parts of its own below it.
        foreach (var part in above.Parts.OrderBy(static part => part.Parts.Count > 0))
        {
            var (element, size) = Make(part, room);
            // With a room of 640, labels of 150 stand at 0, 162, 324 and 486; a fifth would end at
            // 798, so it starts a line at y = 0 + 28 + 12 = 40. A part wider than the room still
            // gets placed, because nothing wraps at x = 0; this also holds when deep nesting
            // leaves hardly any room.
            if (x > 0 && x + size.X > room) (x, y, line) = (0, y + line + Gap, 0);
            element.SetAttributeValue("left", (int)x);
            element.SetAttributeValue("top", (int)y);
            into.Add(element);
            x += size.X + Gap;
            line = Math.Max(line, size.Y);
            wide = Math.Max(wide, x - Gap);
        }
        return new(wide, y + line);
    }

    /// <summary>
    /// The order of the tests matters: a part whose only child is a bare "grid" has parts too, and
    /// Frame would box it if the list were not tried first. The size answered is what PlaceParts
    /// reserves; labels, buttons, tabs, inputs and bars do not get it written as an attribute.
    /// </summary>
    static (XElement Element, Vector2 Size) Make(Part part, int room)
    {
        var name = new XAttribute("name", part.Name);
        bool isGrid = part.Type == typeof(UIGrid) || part.Type == typeof(UIList);
        if (part.Parts is [{ Name: "grid", Parts.Count: 0 } grid] && (grid.Type == typeof(UIGrid) || grid.Type == typeof(UIList)))
            return Sized(new XElement("list", name, new XAttribute("cell", "82 82"), new XAttribute("columns", "5"), new XElement("cell", new XAttribute("name", "1"))), 424, 250);
        // Five columns of 82 make the width of 410, and one row the height of 82.
        if (isGrid)
            return Sized(new XElement("grid", name, new XAttribute("cell", "82 82"), new XAttribute("columns", "5"), new XElement("cell", new XAttribute("name", "1"))), 410, 82);
        // The 24 are the margins of 12 that Frame leaves left and right. Each level of nesting
        // thus has less room, and none more than 420.
        if (part.Parts.Count > 0) return Frame(part, name, Math.Min(room - 24, 420));

        string kind = Layouts.ElementFor(part.Type) ?? "node";
        var element = new XElement(kind, name);
        switch (kind)
        {
            case "label":
                element.Add(new XAttribute("text", part.Words), new XAttribute("style", "name"));
                return (element, new(150, 28));
            case "button":
                element.Add(new XAttribute("text", part.Words));
                return (element, new(152, 50));
            case "tab":
                element.Add(new XAttribute("text", part.Words));
                return (element, new(132, 42));
            case "input":
                element.Add(new XAttribute("prompt", part.Words));
                return (element, new(280, 44));
            case "bar": return (element, new(236, 18));
            default: return Sized(element, 60, 60);
        }
    }

    /// <summary>
    /// The inner area starts at 40, below the title, and ends 12 above the bottom, hence the 52
    /// added to the height; the 24 added to the width are its side margins. Empty or narrow
    /// contents still get 120 of width.
    /// </summary>
    static (XElement, Vector2) Frame(Part part, XAttribute name, int room)
    {
        var inner = new XElement("area", new XAttribute("left", "12"), new XAttribute("right", "12"), new XAttribute("top", "40"), new XAttribute("bottom", "12"));
        var size = PlaceParts(part, inner, room);
        string kind = part.Type == typeof(SceneObject) ? "widget" : Layouts.ElementFor(part.Type) ?? "widget";
        // Kinds outside this list do not become a frame: a button with parts turns into a press,
        // everything else into a widget.
        if (kind is not ("widget" or "touch" or "panel" or "scroll" or "press" or "switch")) kind = kind == "button" ? "press" : "widget";
        return Sized(new XElement(kind, name,
            new XElement("box", new XAttribute("name", "made_up_ground"), new XAttribute("look", "frame")),
            new XElement("label", new XAttribute("name", "made_up_title"), new XAttribute("style", "quiet"), new XAttribute("left", "14"), new XAttribute("top", "10"), new XAttribute("text", part.Words)),
            inner), Math.Max(size.X, 120) + 24, size.Y + 52);
    }

    static (XElement, Vector2) Sized(XElement element, float width, float height)
    {
        element.SetAttributeValue("size", $"{(int)width} {(int)height}");
        return (element, new(width, height));
    }

    /// <summary>"btnRefresh" and "btn_refresh" become "Refresh".</summary>
    internal static string Readable(string name)
    {
        // An underscore or a capital begins a new word, and only the very first letter is large:
        // "item_countMax" gives "Item count max", "HPBar" gives "H p bar". A leading underscore
        // adds nothing, and a bare "btn" stays as "Btn".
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
        // Nodes that exist are reused and only missing ones are made, each inactive. This happens
        // before the type is checked, so the nodes remain even where null is answered because the
        // type is no concrete component with a public constructor without parameters.
        var at = root;
        foreach (var part in binding.Path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            at = at.Find(part) ?? new SceneObject(part, at) { Active = false };
        if (binding.Type == typeof(SceneObject)) return at;
        if (!typeof(Component).IsAssignableFrom(binding.Type) || binding.Type.IsAbstract || binding.Type.GetConstructor([]) == null) return null;
        return at.Add((Component)Activator.CreateInstance(binding.Type)!);
    }
}
