using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Chat;

// What the strips of the main screen and their links need of the chat.
public partial class ChatMode
{
    public const int UPDATE_MAIN_CHAT_CONTENT = 1;  // smallChatVo is new
    public const int UPDATE_MAIN_CHAT_LABA = 4;     // with a line for the announcement strip

    /// <summary>Finds the mark of a title of strength: its order × 10 + its rank.</summary>
    public const string TITLE_REGEX = @"~\[#title_(\d+)#\]~";

    const int MostNames = 2000;
    const string ColorEnd = "[-]";

    /// <summary>The players whom links may name.</summary>
    public readonly Dictionary<string, ulong> nameToIdDic = [];
    /// <summary>The latest line.</summary>
    public ChatVo? smallChatVo;

    public void RememberName(string name, ulong roleId)
    {
        // A server may tell of ever new players; the lines that named the old ones are long gone.
        if (nameToIdDic.Count >= MostNames) nameToIdDic.Clear();
        nameToIdDic[name] = roleId;
    }

    public void UpdateMainChatSys(string text)
    {
        if (!string.IsNullOrEmpty(text)) DataUpdateWithParam(UPDATE_MAIN_CHAT_LABA, text);
    }

    /// <summary>A line as the strips show it. The red of the chat cannot be read on their dark ground.</summary>
    public static string ForStrip(string text) => WithTitleName(text).Replace(ColorConst.RED, "[c=bad]");

    /// <summary>Where no pictures are drawn, a line that has the mark of a title ends with the title's name instead.</summary>
    public static string WithTitleName(string text)
    {
        string line = text.EndsWith(ColorEnd, StringComparison.Ordinal) ? text[..^ColorEnd.Length] : text;
        if (Regex.Match(line, TITLE_REGEX) is not { Success: true } mark) return text;
        uint rank = uint.TryParse(mark.Groups[1].Value, out uint number) ? number : 0;
        var title = BaseDataMgr.instance.GetItem<SysFightPointTitleVo>(row => row.grade == rank % 10 && row.level == rank / 10);
        return Regex.Replace(line, TITLE_REGEX, "") + title?.name_grade;
    }
}
