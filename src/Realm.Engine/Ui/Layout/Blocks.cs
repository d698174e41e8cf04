using System.Xml;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>The parts that layouts are written with: &lt;colors&gt;, &lt;writing&gt;, &lt;look&gt; and &lt;block&gt;.</summary>
sealed class Blocks
{
    sealed record Block(XElement Body, Dictionary<string, string> Parameters)
    {
        public readonly bool HandsNameOn = Body.DescendantsAndSelf().Attributes().Any(attribute => attribute.Value.Contains("{name}"));
    }

    readonly Dictionary<string, Block> blocks = [];
    public Palette Palette { get; } = new();

    public static Blocks BuiltIn()
    {
        using var file = new StreamReader(typeof(Blocks).Assembly.GetManifestResourceStream("ui/Blocks.xml")!);
        return new(file.ReadToEnd(), "ui/Blocks.xml");
    }

    public Blocks(string text, string file)
    {
        foreach (var element in Parse(text, file).Elements())
            switch (element.Name.LocalName)
            {
                case "colors":
                    foreach (var color in element.Attributes())
                        Palette.Colors[color.Name.LocalName] = Palette.TryColor(color.Value, out var value) ? value
                            : throw Fault(element, $"{color.Name.LocalName}=\"{color.Value}\" is no colour");
                    break;
                case "writing":
                    Palette.Writing[NameOf(element)] = element;
                    break;
                case "look":
                    var reader = new LayoutElement(element, null!, Palette);
                    BoxLook.Register(reader.Text("name"), BasicElements.ReadLook(reader)!);
                    reader.CheckAllAsked();
                    break;
                case "block":
                    if (element.Elements().Count() != 1) throw Fault(element, "a block has exactly one element in it");
                    blocks[NameOf(element)] = new(element.Elements().First(),
                        element.Attributes().Where(attribute => attribute.Name != "name").ToDictionary(attribute => attribute.Name.LocalName, attribute => attribute.Value));
                    break;
                default:
                    throw Fault(element, "expected <colors>, <writing>, <look> or <block>");
            }
    }

    static string NameOf(XElement element) => element.Attribute("name")?.Value ?? throw Fault(element, "needs a name");

    static LayoutException Fault(XElement element, string fault)
    {
        var (file, line) = LayoutElement.SourceOf(element);
        return new(file, line, $"<{element.Name.LocalName}>: {fault}");
    }

    public static XElement Parse(string text, string file)
    {
        XElement root;
        try { root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException error) { throw new LayoutException(file, error.LineNumber, error.Message, error); }
        foreach (var element in root.DescendantsAndSelf())
            element.AddAnnotation(new LayoutElement.Place(file, ((IXmlLineInfo)element).LineNumber));
        return root;
    }

    public IEnumerable<string> Names => blocks.Keys;

    /// <summary>Replaces a use of a block by its body: parameters filled in, the other attributes on the body's own element.</summary>
    public XElement Expand(XElement use)
    {
        int depth = 0;
        while (blocks.TryGetValue(use.Name.LocalName, out var block))
        {
            if (++depth > 16) throw Fault(use, "is made of itself");
            var values = new Dictionary<string, string>(block.Parameters);
            var own = new List<XAttribute>();
            foreach (var attribute in use.Attributes())
                if (values.ContainsKey(attribute.Name.LocalName)) values[attribute.Name.LocalName] = attribute.Value;
                else own.Add(attribute);
            // A block may hand the name on to the part of it that matters.
            string kind = use.Name.LocalName;
            values["name"] = use.Attribute("name")?.Value ?? kind;
            if (block.HandsNameOn) own.RemoveAll(attribute => attribute.Name == "name");
            var body = Copy(block.Body, values, use) ?? throw Fault(use, "is left out by its own condition");
            foreach (var attribute in own) body.SetAttributeValue(attribute.Name, attribute.Value);
            // Without a slot in the block its parts come last.
            if (!body.Descendants("slot").Any())
                foreach (var part in use.Elements().ToArray()) { part.Remove(); body.Add(part); }
            else
            {
                var slot = body.Descendants("slot").First();
                slot.Name = "area";
                foreach (var part in use.Elements().ToArray()) { part.Remove(); slot.Add(part); }
            }
            use = body;
        }
        return use;
    }

    static XElement? Copy(XElement source, Dictionary<string, string> values, XElement use)
    {
        if (source.Attribute("if") is { } condition)
        {
            string text = Fill(condition.Value, values, source);
            bool negated = text.StartsWith('!');
            if (negated) text = text[1..];
            if (text is "" or "false" or "no" != negated) return null;
        }
        var copy = new XElement(source.Name);
        // Faults in what was handed over show where the block is used.
        copy.AddAnnotation(use.Annotation<LayoutElement.Place>()!);
        foreach (var attribute in source.Attributes())
            if (attribute.Name != "if" && Fill(attribute.Value, values, source) is var value && (value.Length > 0 || attribute.Value.Length == 0))
                copy.SetAttributeValue(attribute.Name, value);
        foreach (var part in source.Elements())
            if (Copy(part, values, use) is { } inner) copy.Add(inner);
        return copy;
    }

    static string Fill(string text, Dictionary<string, string> values, XElement at)
    {
        int open;
        while ((open = text.IndexOf('{')) >= 0)
        {
            int close = text.IndexOf('}', open);
            string name = close < 0 ? text[open..] : text[(open + 1)..close];
            if (close < 0 || !values.TryGetValue(name, out var value)) throw Fault(at, $"{{{name}}} is no parameter of this block");
            text = string.Concat(text.AsSpan(0, open), value.Replace('{', '\uE000'), text.AsSpan(close + 1));
        }
        return text.Replace('\uE000', '{');
    }
}
