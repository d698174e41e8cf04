using System.Text;
using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Chat;

/// <summary>Makes what players write fit to stand in markup: it cannot colour, link, or begin a line of its own.</summary>
public static partial class ChatText
{
    /// <summary>No client lets more be written; a server might pass on anything.</summary>
    public const int Longest = 300, LongestName = 32;

    /// <summary>The links that a player may send. They only show something.</summary>
    static readonly string[] AllowedLinks = [ChatConstant.LINK_TAG_ITEM];

    [GeneratedRegex(@"\[url=(?<kind>[A-Za-z_]+)(#[0-9]{1,10}){1,2}\]\[[0-9A-Fa-f]{6}\][^\[\]]{1,80}\[-\]\[/url\]")]
    private static partial Regex Link();

    /// <summary>Faces and well-formed links of the allowed kinds stay live; all else reads as it was typed.</summary>
    public static string FromPlayer(string typed)
    {
        string line = OneLine(typed, Longest);
        if (!line.Contains('[')) return line;
        var safe = new StringBuilder();
        int from = 0;
        foreach (Match link in Link().Matches(line))
        {
            if (!AllowedLinks.Contains(link.Groups["kind"].Value)) continue;
            safe.Append(UILabel.Literal(line[from..link.Index])).Append(link.Value);
            from = link.Index + link.Length;
        }
        return safe.Append(UILabel.Literal(line[from..])).ToString();
    }

    /// <summary>In a name nothing is live, not even a face.</summary>
    public static string Name(string name) => UILabel.Literal(OneLine(name, LongestName)).Replace("/", "/\u200B");

    static string OneLine(string text, int longest)
    {
        if (text.Length > longest) text = text[..(char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest)] + "…";
        return text.ReplaceLineEndings(" ");
    }
}
