/*
 * Teaches the layout reader the toolkit's built-in elements: Register hands Layouts a handler for
 * each element name, and a handler puts widgets and components on the node of the LayoutElement it
 * is given. Most handlers start from Widget, which reads the attributes that widgets have in
 * common, or from Touch, which adds a collider to such a widget. Attributes that are missing fall
 * back to the defaults given in the calls, and values that cannot be used are thrown as faults.
 * ReadLook also serves Blocks for shared looks, and the set of looks it fills is the only state
 * kept here.
 */
using Realm.Engine.Ui.Text;

namespace Realm.Engine.Ui.Layout;

/// <summary>The elements that the toolkit itself brings.</summary>
static class BasicElements
{
    /// <summary>
    /// Must run before a layout is built, and before Blocks.ExpandAll, which asks Layouts for the
    /// part names.
    /// </summary>
    public static void Register()
    {
        // A plain node stays without a widget unless depth, alpha or touch is written; color, grey
        // or pivot alone do not bring one.
        Layouts.Element("node", static e => { if (e.Has("depth") || e.Has("alpha") || e.Has("touch")) Widget<UIWidget>(e); });
        Layouts.Element("widget", static e => Widget<UIWidget>(e));
        Layouts.Element("label", Label);
        Layouts.Element("sprite", static e => Sprite(e));
        Layouts.Element("box", Box);
        Layouts.Element("texture", static e => Widget<UITexture>(e));
        Layouts.Element("panel", Panel);
        Layouts.Element("scroll", Scroll);
        Layouts.Element("grid", Grid);
        Layouts.Element("table", Table);
        Layouts.Element("touch", Touch);
        Layouts.Element("press", static e =>
        {
            Touch(e);
            e.Node.Add(new UIButton { still = e.Flag("still"), startsDisabled = e.Flag("disabled") });
        });
        Layouts.Element("switch", Toggle);
        Layouts.Element("track", Slider);
        Layouts.Element("scrolltrack", static e =>
        {
            Widget<UISprite>(e).look = ReadLook(e);
            e.Node.Add<UICollider>();
            e.Node.Add(new UIScrollBar { vertical = !e.Flag("horizontal") });
        });
        Layouts.Element("write", Input);
        // Parts are components on the surrounding node, not nodes of their own, so
        // Blocks.ExpandAll passes over them and a block of the same name would not be used there.
        Layouts.Part<UIModel>("model", drawn: true);
        Layouts.Part<UIAnchor>("anchor");
        Layouts.Part<UICenterOnChild>("center");
        Layouts.Part<UIFitHeight>("fits");
        Layouts.Part<UIDragRotate>("turns");
        Layouts.Part<UILink>("link");
        Layouts.Part<UIToggledObjects>("pages");
        Layouts.Element("screen", static e => { Widget<UIWidget>(e); e.Node.Add<UIFullScreen>(); });
    }

    /// <summary>
    /// Color is read here with white as its default; a label may have it replaced by its style and
    /// then reads its own once more in Write.
    /// </summary>
    static W Widget<W>(LayoutElement e) where W : UIWidget, new()
    {
        var widget = new W
        {
            depth = e.Whole("depth"), alpha = e.Number("alpha", 1), color = e.Color("color", Color32.White), grey = e.Flag("grey"),
            pivot = e.Choice("pivot", Pivot.Center),
        };
        return e.Node.Add(widget);
    }

    /// <summary>
    /// Runs Write twice over the same label, first with the style and then with the label's own
    /// attributes. With a style of "Bold 17" in red and a label that writes only font="20", the
    /// result is Lato-Bold, size 20, red.
    /// </summary>
    static void Label(LayoutElement e)
    {
        var label = Widget<UILabel>(e);
        // A style gives what is not written here.
        var style = e.Has("style") ? e.Palette.Writing[e.Text("style")]
            ?? throw e.Fault($"there is no writing \"{e.Text("style")}\"; known are {e.Palette.Writing}") : null;
        if (style != null)
        {
            var from = new LayoutElement(style, e.Node, e.Palette);
            // The name only serves to find the style, and Write never reads it; it is asked for
            // here so that CheckAllAsked does not take it for an unknown attribute.
            from.Text("name");
            Write(label, from);
            // Blocks stores a writing without reading it, so a misspelt attribute in it shows only
            // here, when a label uses the style.
            from.CheckAllAsked();
        }
        Write(label, e);
        label.ShareManner();
        // Markup and text come from the label alone, since Write does not read them from a style.
        label.markup = e.Flag("markup", true);
        label.text = e.Words("text");
    }

    /// <summary>
    /// Takes the label's present values as defaults, so what is not written stays as the earlier
    /// pass left it. That is what lets a style and a label be laid over each other; a fixed default
    /// here would wipe out the style.
    /// </summary>
    static void Write(UILabel label, LayoutElement e)
    {
        // A name of the palette, or "17", "Bold 17" or the name of a font file.
        foreach (var part in LayoutElement.Parts(e.Palette.Fonts[e.Text("font")] ?? e.Text("font")))
            if (char.IsAsciiDigit(part[0])) label.fontSize = (int)e.ToNumber("font", part);
            else if (char.IsLower(part[0]) && !part.Contains('-'))
                throw e.Fault($"there is no font \"{part}\"; known are {e.Palette.Fonts}");
            else label.font = UIFont.Get(part.Contains('-') ? part : "Lato-" + part);
        label.pictureFont = e.Text("pictures", label.pictureFont);
        // Widget has already set a color, white if none was written, so only a written one may
        // replace that of the style.
        if (e.Has("color")) label.color = e.Color("color", label.color);
        label.alignment = e.Choice("align", label.alignment);
        label.fit = e.Choice("fit", label.fit);
        label.maxLineCount = e.Whole("lines", label.maxLineCount);
        label.spacingX = e.Number("spacing", label.spacingX);
        label.spacingY = e.Number("linespacing", label.spacingY);
        label.effect = e.Choice("effect", label.effect);
        label.effectColor = e.Color("effectcolor", label.effectColor);
        label.effectDistance = e.Number("effectsize", label.effectDistance);
        // Takes effect with exactly two colours, the upper one first. A label that writes no
        // gradient keeps that of its style.
        if (e.Colors("gradient") is { Length: 2 } gradient)
            (label.applyGradient, label.gradientTop, label.gradientBottom) = (true, gradient[0], gradient[1]);
    }

    static UISprite Sprite(LayoutElement e)
    {
        var sprite = Widget<UISprite>(e);
        sprite.spriteName = e.SharedText("sprite");
        sprite.atlasName = e.SharedText("atlas");
        // A written type wins; sliced only changes the default.
        sprite.type = e.Choice("type", e.Flag("sliced") ? SpriteType.Sliced : SpriteType.Simple);
        sprite.fillDirection = e.Choice<FillDirection>("filldirection");
        sprite.fillAmount = e.Number("fillamount", 1);
        sprite.invert = e.Flag("invert");
        sprite.flipX = e.Flag("flipx");
        sprite.flipY = e.Flag("flipy");
        if (e.Colors("gradient") is { Length: 2 } gradient)
            (sprite.applyGradient, sprite.gradientTop, sprite.gradientBottom) = (true, gradient[0], gradient[1]);
        return sprite;
    }

    static void Box(LayoutElement e)
    {
        var sprite = Sprite(e);
        // A named look is taken whole: radius, fill, edge and the like are read only when no look
        // is named.
        sprite.look = e.Has("look")
            ? e.Palette.Looks[e.Text("look")] ?? throw e.Fault($"there is no look \"{e.Text("look")}\"; known are {e.Palette.Looks}")
            : ReadLook(e) ?? throw e.Fault("needs a look, or at least fill or edge");
    }

    /// <summary>radius, fill, edge, shadow and so on; nothing when none of them is written.</summary>
    internal static BoxLook? ReadLook(LayoutElement e)
    {
        var fill = e.Colors("fill");
        var edge = LayoutElement.Parts(e.Text("edge"));
        if (fill.Length > 2) throw e.Fault("fill takes one colour, or an upper and a lower one");
        // The first part of edge is its width, the rest are colours. "2 white black" gives width
        // 2, white above, black below and an even mix of both in the middle; a single colour
        // serves for all three.
        var edgeColors = e.ToColors("edge", edge.Length > 0 ? edge[1..] : []);
        if (edge.Length == 1 || edgeColors.Length > 3) throw e.Fault("edge takes a width and one to three colours from top to bottom");
        // A missing fill becomes clear, which BoxLook.Draw skips, so a box may consist of an edge
        // or a shadow alone. One fill colour is used for top and bottom.
        var look = new BoxLook
        {
            Radius = e.Number("radius", 12),
            FillTop = fill.Length > 0 ? fill[0] : Color32.Clear,
            FillBottom = fill.Length > 0 ? fill[^1] : Color32.Clear,
            Radial = e.Flag("radial"),
            Gloss = e.Color("gloss", Color32.Clear),
            Edge = edge.Length > 0 ? e.ToNumber("edge", edge[0]) : 0,
            EdgeTop = edgeColors.Length > 0 ? edgeColors[0] : default,
            EdgeMiddle = edgeColors.Length > 0 ? edgeColors.Length == 3 ? edgeColors[1] : Color32.Mix(edgeColors[0], edgeColors[^1], 0.5f) : default,
            EdgeBottom = edgeColors.Length > 0 ? edgeColors[^1] : default,
            InnerLine = e.Color("inner", Color32.Clear),
            Shadow = e.Number("shadow"),
            ShadowColor = e.Color("shadowcolor", new(8, 10, 24, 110)),
        };
        // Radius, gloss or inner alone do not make a look. Box and Blocks turn the null into a
        // fault, while track and scrolltrack simply go without a look.
        if (fill.Length == 0 && edge.Length == 0 && look.Shadow <= 0) return null;
        // Many boxes look the same.
        if (looks.TryGetValue(look, out var known)) return known;
        looks.Add(look);
        return look;
    }

    /// <summary>
    /// Records compare by value, so equal looks from different elements become one shared object.
    /// This holds only while a look is never changed after it is added, since its hash would no
    /// longer match. Nothing is taken out again.
    /// </summary>
    static readonly HashSet<BoxLook> looks = [];

    static void Panel(LayoutElement e) => e.Node.Add(new UIPanel { depth = e.Whole("depth"), alpha = e.Number("alpha", 1), clipping = e.Flag("clip") });

    /// <summary>
    /// The panel always clips, and its depth defaults to 1 here, unlike that of a plain panel.
    /// </summary>
    static void Scroll(LayoutElement e)
    {
        e.Node.Add(new UIPanel { depth = e.Whole("depth", 1), clipping = true });
        e.Node.Add(new UIScrollView
        {
            movement = e.Choice("movement", ScrollMovement.Vertical),
            restrictWithinPanel = !e.Flag("free"),
            disableDragIfFits = !e.Flag("always"),
        });
    }

    static void Grid(LayoutElement e)
    {
        var cell = e.Numbers("cell");
        if (cell.Length == 0) throw e.Fault("needs cell=\"width height\"");
        // One number in cell serves for both sides, so "80" means 80 by 80. Columns wins over rows
        // as the count per line, but the mere presence of rows makes the default arrangement
        // vertical.
        e.Node.Add(new UIGrid
        {
            cellWidth = cell[0], cellHeight = cell[^1], maxPerLine = e.Whole("columns", e.Whole("rows")),
            arrangement = e.Choice("arrangement", e.Has("rows") ? GridArrangement.Vertical : GridArrangement.Horizontal),
        });
        e.Node.Add(new UIList { perFrame = e.Whole("perframe"), recycle = e.Flag("recycle", true) });
    }

    static void Table(LayoutElement e)
    {
        var padding = e.Numbers("padding");
        // As with a grid's cell, a single padding number counts for both directions.
        e.Node.Add(new UITable
        {
            columns = e.Whole("columns", 1), upwards = e.Flag("upwards"),
            padding = padding.Length == 0 ? default : new(padding[0], padding[^1]),
        });
    }

    static void Touch(LayoutElement e)
    {
        Widget<UIWidget>(e);
        e.Node.Add<UICollider>();
    }

    static void Toggle(LayoutElement e)
    {
        Touch(e);
        // The word "row" is caught before Whole, which expects a number, and becomes int.MinValue;
        // a number written as group should therefore not be that one.
        e.Node.Add(new UIToggle { group = e.Text("group") == "row" ? int.MinValue : e.Whole("group"), startsOn = e.Flag("on"), optionCanBeNone = e.Flag("none") });
    }

    static void Slider(LayoutElement e)
    {
        Widget<UISprite>(e).look = ReadLook(e);
        // Without slide no collider is added here, as for a bar that only shows a value;
        // scrolltrack always gets one.
        if (e.Flag("slide")) e.Node.Add<UICollider>();
        e.Node.Add(new UISlider { vertical = e.Flag("vertical"), numberOfSteps = e.Whole("steps"), value = e.Number("value") });
    }

    static void Input(LayoutElement e)
    {
        Touch(e);
        // Without allow there is no filter. "digits" lets through 0 to 9 only, while "letters"
        // also takes digits and letters beyond ASCII, such as "é".
        e.Node.Add(new UIInput
        {
            characterLimit = e.Whole("limit"), password = e.Flag("password"), multiLine = e.Flag("multiline"), value = e.Words("value"),
            filter = e.Text("allow") switch
            {
                "" => null,
                "digits" => char.IsAsciiDigit,
                "letters" => char.IsLetterOrDigit,
                var other => throw e.Fault($"allow=\"{other}\": expected digits or letters"),
            },
        });
    }
}
