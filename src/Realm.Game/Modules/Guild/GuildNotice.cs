using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Guild;

/// <summary>What may be written about a guild. Words and figures in a row, also across blanks, are taken for an address outside the game.</summary>
public static partial class GuildNotice
{
    [GeneratedRegex("(?=[A-Za-z0-9]{6})[A-Za-z]{0,5}[0-9]")]
    private static partial Regex Address();

    /// <summary>The text of an input while it is typed, or the last one that was allowed; the player hears why.</summary>
    public static string Checked(string text, string last, string addressKey, string forbiddenKey)
    {
        bool isAddress = Address().IsMatch(text.Replace(" ", ""));
        if (!isAddress && !ChatView.Instance.ContainsFilter(text)) return text;
        MessageManager.Show(LanguageManager.GetWord(isAddress ? addressKey : forbiddenKey));
        return last;
    }
}
