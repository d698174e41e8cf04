/*
 * Copies layout elements while replacing what stands in braces. Unroll walks a layout in place and
 * hands each outermost repeat to Copy, which calls itself for everything below, nested repeats
 * included. Copy answers no element where "if" denies it, one for a plain element, and any number
 * for a repeat, whose values per round come from Rounds. Fill looks names up in those values and
 * leaves the rest to Formula. Each source element must carry a Place annotation, which its copy
 * takes on.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Place = Realm.Engine.Ui.Layout.LayoutElement.Place;

namespace Realm.Engine.Ui.Layout;

/// <summary>Copies the body of a block or a &lt;repeat&gt;: fills in what stands in braces, and leaves out what an "if" denies.</summary>
static partial class Stencil
{
    /// <summary>
    /// Holds for one repeat; nested ones multiply.
    /// </summary>
    const int MostRounds = 1000;

    /// <summary>Writes out every repeat of a layout.</summary>
    public static void Unroll(XElement layout)
    {
        // The array is needed because ReplaceWith changes the children during the walk.
        foreach (var part in layout.Elements().ToArray())
            if (part.Name == "repeat") part.ReplaceWith(Copy(part, [], null).ToArray());
            else Unroll(part);
    }

    /// <param name="use">Where the block is used: faults in what was handed over show there.</param>
    public static IEnumerable<XElement> Copy(XElement source, Dictionary<string, string> values, Place? use)
    {
        var written = source.Annotation<Place>()!;
        var copy = new XElement(source.Name);
        // Set before anything is filled in, since a fault is raised on the copy. Where blocks use
        // blocks, an InBlock that is already set is kept.
        copy.AddAnnotation(use == null ? written : use with { InBlock = use.InBlock ?? written });
        // Decided before the other attributes and the children are filled, so a fault in a denied
        // part does not show. On a repeat it is asked once, with the outer values.
        if (source.Attribute("if") is { } condition && !Holds(Fill(condition.Value, values, copy))) return [];
        // An attribute that filling leaves empty is dropped: text="{title}" vanishes when title is
        // empty, while a written text="" stays.
        foreach (var attribute in source.Attributes())
            if (attribute.Name != "if" && Fill(attribute.Value, values, copy) is var value
                && (value.Length > 0 || attribute.Value.Length == 0))
                copy.SetAttributeValue(attribute.Name, value);
        // The copy of a repeat is not put out; it only hands its filled attributes to Rounds.
        if (source.Name == "repeat")
            return Rounds(copy, values).SelectMany(round => source.Elements().SelectMany(part => Copy(part, round, use)));
        foreach (var part in source.Elements()) copy.Add(Copy(part, values, use));
        return [copy];
    }

    /// <summary>
    /// An empty text denies, so "!{name}" holds where name is empty. Case counts: "False" holds.
    /// </summary>
    static bool Holds(string condition) =>
        condition.StartsWith('!') ? !Holds(condition[1..]) : condition is not ("" or "false" or "no" or "0");

    /// <summary>The values of each round: {i} counts from "from", {n} from 0, and every list gives its next entry.</summary>
    static IEnumerable<Dictionary<string, string>> Rounds(XElement repeat, Dictionary<string, string> outer)
    {
        // Every other attribute is a list. With a bar, empty entries count: "a||b" has three.
        var lists = repeat.Attributes().Where(list => list.Name.LocalName is not ("count" or "from" or "as"))
            .ToDictionary(list => list.Name.LocalName, list => list.Value.Contains('|')
                ? list.Value.Split('|', StringSplitOptions.TrimEntries) : LayoutElement.Parts(list.Value));
        int count = Whole("count") ?? lists.Values.FirstOrDefault()?.Length ?? throw Blocks.Fault(repeat, "needs a count or a list");
        if (count is < 0 or > MostRounds) throw Blocks.Fault(repeat, $"count=\"{count}\": expected 0 to {MostRounds}");
        foreach (var (name, list) in lists)
            if (list.Length != count) throw Blocks.Fault(repeat, $"{name} has {list.Length} entries, but there are {count} rounds");
        int first = Whole("from") ?? 1;
        for (int round = 0; round < count; round++)
        {
            // With count="3" from="5", {i} runs 5, 6, 7 and {n} runs 0, 1, 2. Lists are set last,
            // so they win over both and over outer values of the same name.
            var values = new Dictionary<string, string>(outer)
            {
                [repeat.Attribute("as")?.Value ?? "i"] = (first + round).ToString(CultureInfo.InvariantCulture),
                ["n"] = round.ToString(CultureInfo.InvariantCulture),
            };
            foreach (var (name, list) in lists) values[name] = list[round];
            yield return values;
        }

        int? Whole(string name) => repeat.Attribute(name)?.Value is not { } text ? null
            : int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number
            : throw Blocks.Fault(repeat, $"{name}=\"{text}\" is not a whole number");
    }

    /// <summary>
    /// Names come first, then gaps, then formulas; "{}" counts as a gap and stays. Values put in
    /// are not searched for braces again.
    /// </summary>
    static string Fill(string text, Dictionary<string, string> values, XElement at) =>
        !text.Contains('{') ? text : Braces().Replace(text, found =>
        {
            string inside = found.Groups[1].Value;
            if (!found.Value.EndsWith('}')) throw Blocks.Fault(at, $"{found.Value} lacks its closing brace");
            if (values.TryGetValue(inside, out string? value)) return value;
            // {0} is a gap in a text, which code fills.
            if (inside.All(char.IsAsciiDigit)) return found.Value;
            try { return new Formula(inside, values).Work(); }
            catch (FormatException slip) { throw Blocks.Fault(at, $"{found.Value}: {slip.Message}"); }
        });

    /// <summary>
    /// The closing brace is optional so that an unclosed one is found too and Fill can report it.
    /// </summary>
    [GeneratedRegex(@"\{([^}]*)\}?")]
    private static partial Regex Braces();
}
