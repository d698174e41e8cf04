using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Chat;

/// <summary>Makes what players write fit to stand in markup: it cannot colour, link, or begin a line of its own.</summary>
public static partial class ChatText
{
    /// <summary>No client lets more be written; a server might pass on anything.</summary>
    public const int Longest = 300, LongestName = 32;

    /// <summary>
    /// The links that a player may send, which only show something, and the words of each for its id and count. Those are not the
    /// sender's to choose: words of any colour could pass for another player's name, or for the points of a die.
    /// </summary>
    static readonly Dictionary<string, Func<uint, uint, string?>> AllowedLinks = new()
    {
        [ChatConstant.LINK_TAG_ITEM] = (goodsId, count) =>
            BaseDataMgr.instance.getGoodsVo(goodsId) is { } item ? ItemCaption(item, count) : null,
        [ChatConstant.DARK_HELP] = static (_, boss) =>
            BaseDataMgr.instance.GetDataById<SysBossFight>(boss) is { } row ? $"[c=gold]{Word("DarkBosses.HelpAgainst", row.name)}[-]" : null,
    };

    [GeneratedRegex(@"(?<start>\[url=(?<kind>[A-Za-z_]+)#(?<id>[0-9]+)#(?<count>[0-9]+)\])\[[0-9A-Fa-f]{6}\][^\[\]]+\[-\]\[/url\]")]
    private static partial Regex Link();

    /// <summary>The words of the link by which a player shows a stack.</summary>
    public static string ItemCaption(SysItemVo item, uint count) => ColorUtils.GetEquipColor(item.color, $"{item.name} ×{count}");

    /// <summary>Faces and well-formed links of the allowed kinds stay live; all else reads as it was typed.</summary>
    public static string FromPlayer(string typed, int longest = Longest)
    {
        string line = OneLine(typed, longest);
        if (!line.Contains('[')) return line;
        var safe = new StringBuilder();
        int from = 0;
        foreach (Match link in Link().Matches(line))
        {
            if (!uint.TryParse(link.Groups["id"].Value, out uint id) || !uint.TryParse(link.Groups["count"].Value, out uint count)
                || AllowedLinks.GetValueOrDefault(link.Groups["kind"].Value)?.Invoke(id, count) is not { } words) continue;
            safe.Append(UILabel.Literal(line[from..link.Index])).Append($"{link.Groups["start"].Value}[u]{words}[/u][/url]");
            from = link.Index + link.Length;
        }
        return safe.Append(UILabel.Literal(line[from..])).ToString();
    }

    /// <summary>In a name nothing is live, not even a face.</summary>
    public static string Name(string name) => UILabel.Literal(OneLine(name, LongestName)).Replace("/", "/\u200B");

    /// <summary>The beginning of a text; a sign that takes two places is not torn apart.</summary>
    public static string Beginning(string text, int length) => text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    /// <summary>Every run of blanks and breaks becomes one blank: a long one would end the line as well as a break does.</summary>
    public static string OneLine(string text, int longest)
    {
        if (text.Length > longest) text = Beginning(text, longest) + "…";
        var line = new StringBuilder(text.Length);
        foreach (var sign in text.EnumerateRunes())
        {
            bool blank = Rune.IsWhiteSpace(sign) || Rune.IsControl(sign);
            if (line is [.., ' '] && (blank || TakesNoRoom(sign))) continue;
            if (blank) line.Append(' ');
            else line.Append($"{sign}");
        }
        return line.ToString();
    }

    static bool TakesNoRoom(Rune sign) =>
        Rune.GetUnicodeCategory(sign) is UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
}
