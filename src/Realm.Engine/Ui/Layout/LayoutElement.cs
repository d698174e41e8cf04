using System.Globalization;
using System.Xml.Linq;

namespace Realm.Engine.Ui.Layout;

/// <summary>
/// An element of a layout while its object is made: gives its attributes as what they mean, and knows which were asked for,
/// since one that nobody asks for is a slip of the pen.
/// </summary>
public sealed class LayoutElement
{
    readonly XElement source;

    /// <summary>What was asked for, until it is checked. Some layouts have thousands of elements, so one list serves after the other.</summary>
    List<string>? asked = (spare ??= []).TryPop(out var list) ? list : [];
    [ThreadStatic] static Stack<List<string>>? spare;

    internal LayoutElement(XElement source, SceneObject node, Palette palette)
    {
        this.source = source;
        Node = node;
        Palette = palette;
    }

    public SceneObject Node { get; }
    internal Palette Palette { get; }
    public string Name => source.Name.LocalName;

    /// <summary>Its parts, where the element reads them itself: set <see cref="ReadsChildren"/> then.</summary>
    internal XElement Source => source;

    /// <summary>The element reads its parts itself, so they are no objects of the layout.</summary>
    public bool ReadsChildren { get; set; }

    public bool Has(string attribute) => Raw(attribute) != null;

    string? Raw(string attribute)
    {
        asked?.Add(attribute);
        return source.Attribute(attribute)?.Value;
    }

    /// <summary>A text as it stands; for what a player reads see <see cref="Words"/>.</summary>
    public string Text(string attribute, string missing = "") => Raw(attribute) ?? missing;

    /// <summary>The same for names that many layouts use: they share the text.</summary>
    internal string SharedText(string attribute) => Raw(attribute) is { } text ? string.Intern(text) : "";

    /// <summary>The name of an object. Hundreds of windows have a "background": they share the text.</summary>
    internal static string? NameIn(XElement source) => source.Attribute("name") is { } name ? string.Intern(name.Value) : null;

    /// <summary>A text for players: "@key" is looked up in the language table, and \n starts a line.</summary>
    public string Words(string attribute, string missing = "")
    {
        var text = Raw(attribute) ?? missing;
        return text.StartsWith('@') ? Layouts.Word(text[1..]) : text.Replace("\\n", "\n");
    }

    public float Number(string attribute, float missing = 0) => Raw(attribute) is { } text ? ToNumber(attribute, text) : missing;

    public int Whole(string attribute, int missing = 0) => (int)MathF.Round(Number(attribute, missing));

    /// <summary>Numbers between blanks.</summary>
    public float[] Numbers(string attribute) => Raw(attribute) is { } text ? ToNumbers(attribute, text) : [];

    // On its own, since it costs an object even where nothing is written, which is nearly always.
    float[] ToNumbers(string attribute, string text) => Array.ConvertAll(Parts(text), part => ToNumber(attribute, part));

    /// <summary>
    /// Three numbers, or one for all three. Two leave a scale's depth alone, and one angle turns things as they lie on the screen.
    /// </summary>
    public Vector3 Triple(string attribute) => Numbers(attribute) switch
    {
        [var turn] when attribute == "angles" => new(0, 0, turn),
        [var all] => new(all),
        [var x, var y] => new(x, y, attribute == "scale" ? 1 : 0),
        [var x, var y, var z] => new(x, y, z),
        _ => throw Fault($"{attribute} takes one to three numbers"),
    };

    public bool Flag(string attribute, bool missing = false) => Raw(attribute) switch
    {
        null => missing,
        "true" or "yes" or "1" => true,
        "false" or "no" or "0" or "" => false,
        var other => throw Fault($"{attribute}=\"{other}\" is neither true nor false"),
    };

    /// <summary>A name of an enumeration, in any case.</summary>
    public E Choice<E>(string attribute, E missing = default) where E : struct, Enum =>
        Raw(attribute) is not { } text ? missing
        : Enum.TryParse<E>(text, true, out var value) ? value
        : throw Fault($"{attribute}=\"{text}\": expected one of {string.Join(", ", Enum.GetNames<E>()).ToLowerInvariant()}");

    /// <summary>#RRGGBB, #RRGGBBAA or a name of the palette.</summary>
    public Color32 Color(string attribute, Color32 missing) => Raw(attribute) is { } text ? ToColor(attribute, text) : missing;

    /// <summary>Colours between blanks; the name of a gradient gives all of its own.</summary>
    public Color32[] Colors(string attribute) => Raw(attribute) is { } text ? ToColors(attribute, Parts(text)) : [];

    internal static string[] Parts(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    internal float ToNumber(string attribute, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw Fault($"{attribute}=\"{text}\" is not a number");

    Color32 ToColor(string attribute, string text) =>
        Find(attribute, text) is [var color] ? color : throw Fault($"{attribute}=\"{text}\" is a gradient; one colour is wanted");

    internal Color32[] ToColors(string attribute, string[] parts) =>
        parts.Length == 1 ? Find(attribute, parts[0]) : [.. parts.SelectMany(text => Find(attribute, text))];

    /// <summary>The palette's own, to be read only.</summary>
    Color32[] Find(string attribute, string text) => Palette.ToColors(text)
        ?? throw Fault($"{attribute}=\"{text}\" is no colour: write name or name/percent; known are {Palette.Colors}");

    public LayoutException Fault(string fault, Exception? inner = null) => FaultAt(source, fault, inner);

    internal static LayoutException FaultAt(XElement source, string fault, Exception? inner = null)
    {
        var place = source.Annotation<Place>()!;
        string name = source.Attribute("name") is { } given ? $" name=\"{given.Value}\"" : "";
        string block = place.InBlock is { } written ? $" (in the block at {written.File}({written.Line}))" : "";
        return new(place.File, place.Line, $"<{source.Name.LocalName}{name}>: {fault}{block}", inner);
    }

    internal void TakeAll()
    {
        foreach (var attribute in source.Attributes()) asked?.Add(attribute.Name.LocalName);
    }

    /// <summary>Comes once, after the last question that matters.</summary>
    internal void CheckAllAsked()
    {
        for (var attribute = source.FirstAttribute; attribute != null; attribute = attribute.NextAttribute)
            if (!asked!.Contains(attribute.Name.LocalName) && attribute.Name.NamespaceName.Length == 0 && !attribute.IsNamespaceDeclaration)
                throw Fault($"attribute \"{attribute.Name.LocalName}\" means nothing here; known are {string.Join(", ", asked.Distinct().Order())}");
        asked!.Clear();
        spare!.Push(asked);
        asked = null;
    }

    /// <summary>Where an element is written. One that comes of a block stands where that is used, so many blocks deep.</summary>
    internal sealed record Place(string File, int Line, Place? InBlock = null, int Depth = 0);
}
