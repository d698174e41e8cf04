using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>A component that places the objects below its own, and can do so at once.</summary>
public interface IPlacesChildren
{
    void Reposition();

    /// <summary>Where the object stands in the room that the layout gives it.</summary>
    Vector2 OriginIn(in UIBounds room);
}

/// <summary>
/// Makes the objects of a layout and gives each its place. A place is written as distances from the sides of the surrounding
/// part (left, right, top, bottom: two opposite ones stretch), or as a shift from its middle (x, y). Rows, columns and areas
/// only place what stands in them and leave no object behind.
/// </summary>
sealed partial class LayoutReader(Blocks blocks)
{
    enum Flow { None, Row, Column }

    sealed class Item
    {
        public required LayoutElement Element;
        /// <summary>None for rows, columns and areas.</summary>
        public SceneObject? Node;
        public UIWidget? Widget;
        public Flow Flow;
        public readonly List<Item> Parts = [];
        public float? Left, Right, Top, Bottom;
        public float X, Y, Gap;
        /// <summary>NaN: as large as there is room.</summary>
        public Vector2 Size;
        public bool Grows;
        public Vector4 Pad;
        public string Align = "", Justify = "";
    }

    /// <summary>The one that was written last: effects and models are drawn right over it.</summary>
    UIWidget? lastWidget;

    readonly List<Action<SceneObject>> later = [];

    /// <summary>The number of the row or column that is read now.</summary>
    int row = 1, rows = 1;

    static readonly string[] containers = ["row", "column", "area"];

    /// <summary>So many objects are made in one step.</summary>
    const int ObjectsAStep = 100;

    int made;

    /// <summary>Answers nothing after each step, and the template after the last one.</summary>
    public IEnumerable<SceneObject?> Read(XElement source, string name)
    {
        var root = SceneObject.Template(name);
        root.Layer = Layers.UI;
        List<Item> items = [];
        foreach (var _ in Build(source, null, root, items)) yield return null;
        if (made > ObjectsAStep) yield return null;
        var item = items[0];
        item.Node!.Name = LayoutElement.NameIn(source) ?? name;
        var size = new Vector2(Or(item.Size.X, 1440), Or(item.Size.Y, UIRoot.Height));
        Place(item, new(-size.X / 2, -size.Y / 2, size.X / 2, size.Y / 2), default);
        item.Node.LocalPosition = default;
        foreach (var step in later) step(root);
        yield return root;
    }

    static float Or(float value, float other) => float.IsNaN(value) ? other : value;

    // ---- objects

    /// <summary>Makes the objects of an element, and pauses whenever it has made so many.</summary>
    IEnumerable<bool> Build(XElement source, SceneObject? parent, SceneObject? root, List<Item> into)
    {
        source = blocks.Expand(source);
        string kind = source.Name.LocalName;
        bool container = containers.Contains(kind) && source.Attribute("name") == null && root == null;
        var node = root ?? (container ? parent! : new SceneObject(LayoutElement.NameIn(source) ?? kind, parent));
        var element = new LayoutElement(source, node, blocks.Palette);
        var item = new Item { Element = element, Node = container ? null : node };
        into.Add(item);
        element.Text("name");
        if (containers.Contains(kind)) item.Flow = kind == "row" ? Flow.Row : kind == "column" ? Flow.Column : Flow.None;
        else if (Layouts.IsForeign(kind)) element.TakeAll();
        else
        {
            var build = Layouts.Find(kind) ?? throw element.Fault($"<{kind}> is neither an element nor a block");
            try { build(element); }
            catch (Exception error) when (error is not LayoutException) { throw element.Fault(error.Message, error); }
            item.Widget = node.Get<UIWidget>();
        }
        ReadPlace(item);
        if (!container)
        {
            node.Tag = element.Text("tag");
            if (element.Has("layer"))
                node.Layer = Layers.Number(element.Text("layer")) is >= 0 and var layer ? layer : throw element.Fault($"layer \"{element.Text("layer")}\" does not exist");
            if (element.Has("z")) node.LocalPosition = new(0, 0, element.Number("z"));
            if (element.Has("angles")) node.LocalAngles = element.Triple("angles");
            if (element.Has("scale")) node.LocalScale = element.Triple("scale");
            if (!element.Flag("active", true)) node.Active = false;
            node.IsBuiltLater = element.Flag("later");
            if (element.Flag("touch") && node.Get<UICollider>() == null) node.Add<UICollider>();
            if (element.Has("overlap") || element.Has("cutoff"))
                node.Add(new UIMeant { overlap = element.Flag("overlap"), cutoff = element.Flag("cutoff") });
        }
        element.CheckAllAsked();
        // Tabs of one row belong together.
        if (node.Get<UIToggle>() is { group: int.MinValue } toggle && item.Node != null) toggle.group = -row;
        int outer = row;
        if (item.Flow != Flow.None) row = ++rows;
        if (item.Widget != null) lastWidget = item.Widget;
        else if (!container && lastWidget != null && node.Get<IDrawn>() is not (null or UIPanel)) BindOrder(node);
        if (element.ReadsChildren) yield break;
        foreach (var part in source.Elements())
            if (Layouts.TryPart(part.Name.LocalName, out var component)) AddPart(part, node, component.Make(), component.Drawn);
            else
                foreach (bool pause in Build(part, node, null, item.Parts)) yield return pause;
        // A part of it may be a button of a special kind already.
        if (!container && node.Get<UIButton>() != null) Layouts.CompleteButton(node);
        row = outer;
        if (++made % ObjectsAStep == 0) yield return true;
    }

    void AddPart(XElement source, SceneObject node, Component component, bool drawn)
    {
        var element = new LayoutElement(source, node, blocks.Palette);
        ComponentElements.Read(component, element, later);
        node.Add(component);
        if (component is ILaidOut finished)
            later.Add(_ =>
            {
                try { finished.LaidOut(); }
                catch (InvalidOperationException error) { throw element.Fault(error.Message, error); }
            });
        if (drawn) BindOrder(node);
    }

    void BindOrder(SceneObject node)
    {
        if (node.Get<UIDrawBinding>() == null) node.Add(new UIDrawBinding { target = lastWidget });
    }

    static void ReadPlace(Item item)
    {
        var element = item.Element;
        item.Left = Side("left");
        item.Right = Side("right");
        item.Top = Side("top");
        item.Bottom = Side("bottom");
        item.X = element.Number("x");
        item.Y = element.Number("y");
        item.Gap = element.Number("gap");
        if (item.Flow != Flow.None)
        {
            item.Align = element.Text("align");
            item.Justify = element.Text("justify");
        }
        var pad = element.Numbers("pad");
        item.Pad = pad.Length switch
        {
            0 => default,
            1 => new(pad[0]),
            2 => new(pad[0], pad[1], pad[0], pad[1]),
            4 => new(pad[0], pad[1], pad[2], pad[3]),
            _ => throw element.Fault("pad takes 1, 2 (sides, top and bottom) or 4 numbers (left, top, right, bottom)"),
        };

        var size = new Vector2(float.NaN);
        if (element.Has("size"))
        {
            var given = element.Numbers("size");
            if (given.Length is 0 or > 2) throw element.Fault("size takes width and height, or one number for both");
            size = new(given[0], given[^1]);
        }
        if (element.Has("width")) size.X = element.Text("width") == "*" ? float.NaN : element.Number("width");
        if (element.Has("height")) size.Y = element.Text("height") == "*" ? float.NaN : element.Number("height");
        item.Grows = element.Text("width") == "*" || element.Text("height") == "*";
        if (item.Widget is UILabel label)
        {
            // A text has its own size unless it is told to keep to one.
            if (label.fit == LabelFit.Free && (!float.IsNaN(size.X) || item.Left != null && item.Right != null))
                label.fit = !float.IsNaN(size.Y) ? LabelFit.Shrink : LabelFit.Wrap;
            if (label.fit != LabelFit.Free && !float.IsNaN(size.X)) label.width = (int)size.X;
            if (!float.IsNaN(size.Y)) label.height = (int)size.Y;
        }
        item.Size = size;

        float? Side(string name) => element.Has(name) ? element.Number(name) : null;
    }
}

/// <summary>A component that has a size of its own without being a widget: a panel's clip, a touch area.</summary>
interface ISized
{
    /// <summary>Size of the part of the layout, and its middle from the object's position.</summary>
    void SetSize(Vector2 size, Vector2 centre);
}
