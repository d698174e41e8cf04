using System.Text.RegularExpressions;

namespace Realm.Cases.Checks;

/// <summary>Every text is words, whole and by itself; every sprite exists.</summary>
static partial class TextChecks
{
    /// <summary>Units by which letters may pass an edge unnoticed.</summary>
    const float Slack = 2;
    /// <summary>A button shows at least so much of itself on both sides of its words.</summary>
    const float Margin = 6;
    /// <summary>Writing that had to shrink below this share of its size no longer belongs to its window.</summary>
    const float SmallestShare = 0.6f;

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}")]
    private static partial Regex Marker { get; }

    /// <summary>Words with a dot or an underscore within. The named forms are keys even where the table lacks them.</summary>
    [GeneratedRegex(@"(?<key>@[A-Z]\w*[._]\w+|\b[A-Z][a-z]+\w*_\d{3,}\b|^[A-Z][A-Za-z]{2,}\.[A-Za-z]{3,}$)|\b[A-Za-z]\w*[._][\w.]*\w")]
    private static partial Regex KeyLike { get; }

    /// <summary>Four digits side by side, unless they are the year after a month, or compared with others as in 1200/5000.</summary>
    [GeneratedRegex(@"(?<![\w.,:/#-]|/ |[a-z]{3} )\d{4,}(?![\w:/×-]| /|[.,]\d)")]
    private static partial Regex Ungrouped { get; }

    [GeneratedRegex(@"\d{4}[/-]\d\d[/-]\d\d|\b\d\d-\d\d \d\d:")]
    private static partial Regex LogDate { get; }

    [GeneratedRegex(@"(?<![\d.,/×]|\w )\b1 (?:days|hours|minutes|seconds|points|levels|stars|diamonds)\b")]
    private static partial Regex OneOfMany { get; }

    /// <summary>What does not depend on the shape of the screen.</summary>
    public static void Content(Sight sight, Report report)
    {
        // What players write is shown as it stands.
        foreach (var text in sight.Texts.Where(text => text.Label.markup))
        {
            string words = text.Label.plainText;
            if (Marker.Match(words) is { Success: true } marker) report(text.Node, $"{marker.Value} is not filled in {text.Quote}");
            if (KeyLike.Matches(words).FirstOrDefault(word => word.Groups["key"].Success || LanguageManager.ContainsKey(word.Value))
                is { } key)
                report(text.Node, $"the key {key.Value} stands in place of its text");
            if (text.Node.GetAbove<UIInput>() == null) Said(text, words, report);
        }
        foreach (var sprite in sight.Sprites)
            if (sprite is { spriteName.Length: > 0, look: null } && sprite.GetSprite(out _) == null
                && BoxLook.Find(sprite.spriteName) == null)
                report(sprite.Owner, $"the sprite \"{sprite.spriteName}\" is missing");
    }

    /// <summary>
    /// Numbers, dates and plurals as people write them. What stands in a node called "id" is a number like that of a house; the damage
    /// in a list goes on from 99999 to 100K.
    /// </summary>
    static void Said(Sight.Text text, string words, Report report)
    {
        if (LogDate.IsMatch(words)) report(text.Node, $"nobody says a date like that of {text.Quote}");
        else if (Ungrouped.Match(words) is { Success: true } number && !Sight.Outward(text.Node).Take(2).Any(IsFigure))
            report(text.Node, $"{number.Value} is not grouped in {text.Quote}");
        if (OneOfMany.Match(words) is { Success: true } one) report(text.Node, $"{text.Quote} says \"{one.Value}\"");

        static bool IsFigure(SceneObject node) => node.Name is "id" or "ID" or "damage" || node.Name.EndsWith("Id", StringComparison.Ordinal);
    }

    public static void Places(Sight sight, Report report)
    {
        Sight.Text[] texts = [.. sight.Texts.Where(text => !text.Visible.IsEmpty && !sight.IsBehindCurtain(text))];
        foreach (var (index, text) in texts.Index())
        {
            if (Cut(sight, text) is { } how && !Sight.MayBeCut(text.Node) && text.Node.GetAbove<UIInput>() == null)
                report(text.Node, $"{text.Quote} {how}");
            if (texts.Take(index).FirstOrDefault(one => Meet(text, one) && !Sight.MayOverlap(text.Node, one.Node)) is { } other)
                report(text.Node, $"{text.Quote} runs over {other.Quote} at {Sight.PathOf(other.Node, sight.Window)}");
        }
    }

    static string? Cut(Sight sight, Sight.Text text)
    {
        if (text.Label.isCut) return "is cut off: its label has no room for the rest";
        if (text.Label.ShownSize < text.Label.fontSize * SmallestShare)
            return $"has shrunk from {text.Label.fontSize} to {text.Label.ShownSize:0} to fit";
        // What can be scrolled into sight is not lost.
        var ways = Sight.Outward(text.Node).Select(node => node.Get<UIScrollView>()?.movement).OfType<ScrollMovement>().ToArray();
        bool slides = ways.Any(way => way != ScrollMovement.Vertical), rolls = ways.Any(way => way != ScrollMovement.Horizontal);
        if (!slides && Sideways(text.Bounds, text.Clip) || !rolls && Upright(text.Bounds, text.Clip)) return "is cut off by its panel";
        if (Sideways(text.Visible, sight.Screen) || Upright(text.Visible, sight.Screen)) return "is cut off by the edge of the screen";
        if (!slides && Ground(sight, text) is { } ground && Sideways(text.Bounds, ground.WorldBounds))
            return $"runs out of {Sight.PathOf(ground.Owner, sight.Window)}";
        return text.Node is { Name: "label", Parent: { } button } && (button.Get<UIButton>() != null || button.Get<UIToggle>() != null)
            && (button.Get<UISprite>() ?? (button.Find("background") ?? button.Find("off"))?.Get<UISprite>()) is { } face
            && face.WorldBounds.Contains(text.Bounds.Center) && Sideways(text.Bounds, face.WorldBounds, -Margin)
            ? "touches the edges of its button" : null;
    }

    /// <summary>The nearest box around a text that it is written on: that of its button, its frame or its window.</summary>
    static UISprite? Ground(Sight sight, Sight.Text text) => Sight.Outward(text.Node).TakeWhile(node => node != sight.Window.Parent)
        .Select(node => node.Get<UISprite>() ?? (node.Find("background") ?? node.Find("bg"))?.Get<UISprite>())
        .FirstOrDefault(sprite => sprite is { IsActiveAndEnabled: true } && (sprite.look ?? BoxLook.Find(sprite.spriteName)) != null
            && sprite.WorldBounds.Overlaps(text.Bounds) && !Upright(text.Bounds, sprite.WorldBounds));

    static bool Sideways(UIBounds inner, UIBounds outer, float slack = Slack) =>
        inner.Left < outer.Left - slack || inner.Right > outer.Right + slack;
    static bool Upright(UIBounds inner, UIBounds outer) => inner.Bottom < outer.Bottom - Slack || inner.Top > outer.Top + Slack;

    static bool Meet(Sight.Text one, Sight.Text other) => one.Visible.Overlaps(other.Visible) && one.Lines.Any(line =>
        other.Lines.Any(second => line.Common(second).Common(one.Clip).Common(other.Clip) is { Width: > Slack, Height: > Slack }));
}
