using System.Xml;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// The parts that layouts are written with: &lt;colors&gt;, &lt;fonts&gt;, &lt;writing&gt;, &lt;look&gt; and &lt;block&gt;. The shared
/// ones are known everywhere; a folder and a layout add their own, under new names.
/// </summary>
sealed class Blocks
{
    sealed record Block(XElement Body, Dictionary<string, string> Parameters)
    {
        public readonly bool HandsNameOn = Body.DescendantsAndSelf().Attributes().Any(attribute => attribute.Value.Contains("{name}"));
    }

    /// <summary>In the order in which they are read, since the later ones use the earlier.</summary>
    static readonly string[] kinds = ["colors", "fonts", "writing", "look", "block"];

    readonly Names<Block> blocks;
    public Palette Palette { get; }

    public static Blocks BuiltIn()
    {
        var engine = typeof(Blocks).Assembly;
        return Shared(engine.GetManifestResourceNames().Where(name => name.StartsWith("ui/Blocks/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).Select(name =>
            {
                using var file = new StreamReader(engine.GetManifestResourceStream(name)!);
                return (file.ReadToEnd(), name);
            }));
    }

    public static Blocks Shared(IEnumerable<(string Text, string File)> files) =>
        new(files.SelectMany(file => Parse(file.Text, file.File).Elements()), null);

    /// <summary>These, and those of a folder's file.</summary>
    public Blocks With(string text, string file) => new(Parse(text, file).Elements(), this);

    /// <summary>These, and those that stand right in a layout's outermost element; they are taken out of it.</summary>
    public Blocks WithThoseOf(XElement layout)
    {
        var own = layout.Elements().Where(element => kinds.Contains(element.Name.LocalName)).ToArray();
        own.Remove();
        return own.Length == 0 ? this : new(own, this);
    }

    Blocks(IEnumerable<XElement> definitions, Blocks? outer)
    {
        blocks = new(outer?.blocks);
        Palette = new(outer?.Palette);
        foreach (var element in definitions.OrderBy(element => Array.IndexOf(kinds, element.Name.LocalName)))
        {
            var reader = new LayoutElement(element, null!, Palette);
            var attributes = element.Attributes().ToDictionary(attribute => attribute.Name.LocalName, attribute => attribute.Value);
            switch (element.Name.LocalName)
            {
                case "colors":
                    foreach (string name in attributes.Keys) Add(Palette.Colors, name, reader.Colors(name));
                    break;
                case "fonts":
                    foreach (var (name, font) in attributes) Add(Palette.Fonts, name, font);
                    break;
                case "writing":
                    Add(Palette.Writing, Name(), element);
                    break;
                case "look":
                    var look = BasicElements.ReadLook(reader) ?? throw reader.Fault("needs at least fill or edge");
                    Add(Palette.Looks, Name(), look);
                    reader.CheckAllAsked();
                    // Code can give a sprite the name of a shared look.
                    if (outer == null) BoxLook.Register(Name(), look);
                    break;
                case "block":
                    if (element.Elements().ToArray() is not [{ Name.LocalName: not "repeat" } body])
                        throw reader.Fault("a block has exactly one element in it; put several into an <area>");
                    attributes.Remove("name");
                    Add(blocks, Name(), new(body, attributes));
                    break;
                default:
                    throw reader.Fault("expected <colors>, <fonts>, <writing>, <look> or <block>");
            }

            string Name() => reader.Has("name") ? reader.Text("name") : throw reader.Fault("needs a name");

            void Add<T>(Names<T> names, string name, T value) where T : class
            {
                if (!names.TryAdd(name, value)) throw reader.Fault($"the name \"{name}\" is taken");
            }
        }
    }

    public static LayoutException Fault(XElement element, string fault) => LayoutElement.FaultAt(element, fault);

    public static XElement Parse(string text, string file)
    {
        XElement root;
        try { root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException error) { throw new LayoutException(file, error.LineNumber, error.Message, error); }
        foreach (var element in root.DescendantsAndSelf())
            element.AddAnnotation(new LayoutElement.Place(file, ((IXmlLineInfo)element).LineNumber));
        return root;
    }

    /// <summary>Replaces every use of a block, at any depth.</summary>
    public XElement ExpandAll(XElement element)
    {
        element = Expand(element);
        foreach (var part in element.Elements().ToArray())
        {
            // Components are no objects, and bear names of their own.
            if (Layouts.TryPart(part.Name.LocalName, out _)) continue;
            var written = ExpandAll(part);
            if (written != part) part.ReplaceWith(written);
        }
        return element;
    }

    /// <summary>Replaces a use of a block by its body: parameters filled in, the other attributes on the body's own element.</summary>
    public XElement Expand(XElement use)
    {
        const int deepest = 32;
        while (blocks[use.Name.LocalName] is { } block)
        {
            var place = use.Annotation<LayoutElement.Place>()!;
            if (place.Depth > deepest) throw Fault(use, "is made of itself");
            var values = new Dictionary<string, string>(block.Parameters);
            var own = new List<XAttribute>();
            foreach (var attribute in use.Attributes())
                if (values.ContainsKey(attribute.Name.LocalName)) values[attribute.Name.LocalName] = attribute.Value;
                else own.Add(attribute);
            // A block may hand the name on to the part of it that matters.
            values["name"] = use.Attribute("name")?.Value ?? use.Name.LocalName;
            if (block.HandsNameOn) own.RemoveAll(attribute => attribute.Name == "name");
            var body = Stencil.Copy(block.Body, values, place with { Depth = place.Depth + 1 }).FirstOrDefault()
                ?? throw Fault(use, "is left out by its own condition");
            foreach (var attribute in own) body.SetAttributeValue(attribute.Name, attribute.Value);
            // Without a slot in the block its parts come last.
            var slot = body.Descendants("slot").FirstOrDefault();
            slot?.Name = "area";
            foreach (var part in use.Elements().ToArray())
            {
                part.Remove();
                (slot ?? body).Add(part);
            }
            use = body;
        }
        return use;
    }
}
