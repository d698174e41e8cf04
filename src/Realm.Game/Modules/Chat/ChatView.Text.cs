using System.Text;
using System.Text.RegularExpressions;
using Realm.Engine.Packages;

namespace Realm.Game.Modules.Chat;

// Faces and titles in a text, for every label of the game; and the words that may not be said.
public partial class ChatView
{
    const string FacePrefix = "bq", FaceNode = "emo";
    /// <summary>Holds the room of a picture; no line ends at it.</summary>
    const char Blank = '\u00A0';
    /// <summary>A face has a margin of its own, so it may be a little higher than its line.</summary>
    const float FaceOverLine = 4;

    /// <summary>Links are matched only to be stepped over: their payload is not shown.</summary>
    [GeneratedRegex(@"\[url=[^\]]*\]|/(?<face>\w{3})|" + ChatMode.TITLE_REGEX)]
    private static partial Regex Picture();

    /// <param name="Face">None for a title.</param>
    readonly record struct Gap(int At, int Length, string? Face);

    /// <summary>Shows markup whose codes stand for faces. What a player wrote goes through <see cref="ChatText"/> first.</summary>
    /// <param name="isNpcDialogMode">Makes no difference.</param>
    /// <param name="size">The most that a face may measure; it is never much higher than a line.</param>
    /// <param name="needFeed">The text keeps its own line breaks.</param>
    public static void ShowEmotion(UILabel? label, string text, bool isNpcDialogMode, int size, bool needFeed)
    {
        if (label.Alive()) ShowLine(label, needFeed ? text : text.ReplaceLineEndings(" "), size, null);
    }

    /// <param name="title">Shows the title that the text names. Without it, the title's name is written.</param>
    public static void ShowLine(UILabel label, string text, int size, UISprite? title)
    {
        label.markup = true;
        title?.Owner.Active = false;
        if (title == null && text.Contains('~')) text = ChatMode.WithTitleName(text);
        float lineHeight = label.fontSize * label.font.LineHeight + label.spacingY;
        size = (int)Math.Min(size, lineHeight + FaceOverLine);
        List<Gap> gaps = [];
        label.text = text.AsSpan().ContainsAny('/', '~') && Picture().Matches(text) is { Count: > 0 } found ? WithGaps(found) : text;
        KeepGapsWhole(label, gaps);
        createEmotion(label, getEmotionVo(label, gaps), size);
        foreach (var gap in gaps)
            if (gap.Face == null) title!.Owner.Position = label.Owner.ToWorld(MiddleOf(label, gap));

        string WithGaps(MatchCollection found)
        {
            var shown = new StringBuilder();
            int from = 0;
            foreach (Match match in found)
            {
                string? face = match.Groups["face"] is { Success: true } code ? code.Value : null;
                if (face != null ? !ChatMode.Instance.emoDic.ContainsKey(face) : !match.Groups[1].Success) continue;
                shown.Append(text, from, match.Index - from);
                from = match.Index + match.Length;
                if (face == null && (title is not { Owner.Active: false } || !ShowTitle(title, match.Groups[1].Value, size))) continue;
                int blanks = BlanksFor(label, face == null ? title!.width : size);
                gaps.Add(new(shown.Length, blanks, face));
                shown.Append(Blank, blanks);
            }
            return shown.Append(text, from, text.Length - from).ToString();
        }
    }

    /// <summary>Blanks that leave this much room for something else.</summary>
    public static string RoomFor(UILabel label, float width) => new(Blank, BlanksFor(label, width));

    static int BlanksFor(UILabel label, float width) => (int)MathF.Ceiling(width / Math.Max(1, label.Measure("\u00A0").X));

    /// <param name="mark">The order of a title of strength × 10 + its rank.</param>
    public static bool ShowTitle(UISprite picture, string mark, int height)
    {
        var row = ChatMode.TitleOf(mark);
        picture.Owner.Active = row != null;
        if (row == null) return false;
        picture.SetTitleIcon(row.title);
        (picture.width, picture.height) = (picture.width * height / Math.Max(1, picture.height), height);
        return true;
    }

    /// <summary>A line without blanks is broken anywhere, also in the room of a picture: that one begins the next line instead.</summary>
    static void KeepGapsWhole(UILabel label, List<Gap> gaps)
    {
        int added = 0;
        for (int i = 0; i < gaps.Count; i++)
        {
            int at = gaps[i].At + added;
            if (label.PlaceOf(at).At.Y != label.PlaceOf(at + gaps[i].Length - 1).At.Y)
            {
                label.text = label.text.Insert(at++, "\n");
                added++;
            }
            gaps[i] = gaps[i] with { At = at };
        }
    }

    static Vector3 MiddleOf(UILabel label, Gap gap)
    {
        var (first, lineHeight) = label.PlaceOf(gap.At);
        float width = (label.PlaceOf(gap.At + gap.Length - 1).At.X - first.X) * gap.Length / Math.Max(1, gap.Length - 1);
        return new(first.X + width / 2, first.Y - (lineHeight - label.spacingY) / 2, 0);
    }

    static List<EmotionVo> getEmotionVo(UILabel label, List<Gap> gaps)
    {
        // What a label has no room for, it leaves out: the faces there too.
        int shown = gaps.Count > 0 && label.isCut ? label.processedText.Length - label.lineCount : int.MaxValue;
        return [.. gaps.Where(gap => gap.Face != null && gap.At < shown)
            .Select(gap => new EmotionVo(MiddleOf(label, gap), FacePrefix + gap.Face))];
    }

    /// <summary>The faces of an earlier text are used again.</summary>
    public static void createEmotion(UILabel label, List<EmotionVo> icons, int size)
    {
        var faces = label.Owner.AllBelow<MovingFace>(includeInactive: true);
        for (int i = icons.Count; i < faces.Count; i++) faces[i].Owner.Active = false;
        for (int i = 0; i < icons.Count; i++)
        {
            var node = i < faces.Count ? faces[i].Owner : new SceneObject(FaceNode, label.Owner) { Layer = label.Owner.Layer };
            var sprite = node.GetOrAdd<UISprite>();
            node.GetOrAdd<MovingFace>().Show(icons[i].emoName);
            ResetSpriteSize(sprite, size);
            (sprite.depth, node.LocalPosition) = (label.depth + 1, icons[i].loacalPos);
        }
    }

    // ---- words that may not be said

    public bool ContainsFilter(string text) => Forbidden(text).Any();

    public bool ContainsFilterName(string name)
    {
        // A character is named before the scene has loaded the lists.
        if (ChatMode.FilterStringName.Length == 0 && Platform.Folders.Packages.Find("Xml/filters_name") != null)
            ChatMode.FilterStringName = Platform.Folders.Packages.Open("Xml/filters_name").Load<FileData>().Text
                .Split('、', StringSplitOptions.TrimEntries);
        string packed = name.Replace(" ", "");
        return Array.Exists(ChatMode.FilterStringName, word => word != "" && packed.Contains(word, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Puts a star for each letter of a forbidden word, also of one with blanks in it.</summary>
    public string FilterContent(string text)
    {
        char[] masked = [.. text];
        foreach (var (first, last) in Forbidden(text))
            for (int i = first; i <= last; i++)
                if (masked[i] != ' ') masked[i] = '*';
        return new(masked);
    }

    public string ContainWord(string text) =>
        Array.Find(ChatMode.FilterString, word => word != "" && text.Contains(word)) is { } found ? text.Replace(found, "**") : "*";

    static IEnumerable<(int First, int Last)> Forbidden(string text)
    {
        int[] places = [.. Enumerable.Range(0, text.Length).Where(i => text[i] != ' ')];
        string packed = text.Replace(" ", "");
        foreach (string word in ChatMode.FilterString.Where(word => word != ""))
            for (int at = -1; (at = packed.IndexOf(word, at + 1, StringComparison.Ordinal)) >= 0;)
            {
                var (first, last) = (places[at], places[at + word.Length - 1]);
                // The end of one harmless word and the beginning of the next make none: "who really", "was hit".
                if (last - first < word.Length || !IsLetter(first - 1) && !IsLetter(last + 1)) yield return (first, last);
            }

        bool IsLetter(int at) => at >= 0 && at < text.Length && char.IsAsciiLetter(text[at]);
    }
}
