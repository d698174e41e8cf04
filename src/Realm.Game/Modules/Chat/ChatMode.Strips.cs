using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Chat;

// What the strips of the main screen and their links need of the chat.
public sealed partial class ChatMode
{
    /// <summary>Finds the mark of a title of strength: its order × 10 + its rank.</summary>
    public const string TITLE_REGEX = @"~\[#title_(\d+)#\]~";

    const int MostNames = 2000;
    const uint GuildStripSetting = 1092, UsualGuildTime = 5;
    const string ColorEnd = "[-]";

    /// <summary>The players whom links may name.</summary>
    public readonly Dictionary<string, ulong> nameToIdDic = [];
    /// <summary>The latest line.</summary>
    public ChatVo? smallChatVo;
    /// <summary>What the guild's strip shows now.</summary>
    public ChatVo? guildChatVo;
    string?[] _mainChatContent = new string?[2];
    uint _updateGuildTime;
    int guildStripTimerId;

    /// <summary>For scripts; the game leaves it empty.</summary>
    public string?[] mainChatContent => _mainChatContent;

    /// <summary>Seconds for which the guild's strip shows a line.</summary>
    public uint UpdateGuildTime => _updateGuildTime != 0 ? _updateGuildTime : _updateGuildTime =
        BaseDataMgr.instance.GetDataById<SysMiscClient>(GuildStripSetting) is { num: [[var seconds, ..], ..] }
            ? (uint)seconds : UsualGuildTime;

    public string GetChatContent() => _mainChatContent[0] is not { } text ? ""
        : text.StartsWith(Word("ChatMode_100"), StringComparison.Ordinal) ? text[Math.Min(2, text.Length)..] : text;

    public void UpdateMainChatContent(ChatVo line)
    {
        smallChatVo = line;
        UpdatGuildChatContent(line);
        DataUpdate(UPDATE_MAIN_CHAT_CONTENT);
    }

    public void UpdatGuildChatContent(ChatVo line)
    {
        if (line.Channel != ChatType.Guild || line.IsFromSystem) return;
        Platform.Timers.Cancel(guildStripTimerId);
        ShowOnGuildStrip(line);
        guildStripTimerId = Platform.Timers.After(UpdateGuildTime, () => ShowOnGuildStrip(null), Main.Session);
    }

    void ShowOnGuildStrip(ChatVo? line)
    {
        guildChatVo = line;
        DataUpdate(UPDATE_GUILD_CHAT_CONTENT);
    }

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
        return Regex.Replace(line, TITLE_REGEX, "") + TitleOf(mark.Groups[1].Value)?.name_grade;
    }

    public static SysFightPointTitleVo? TitleOf(string mark)
    {
        uint rank = uint.TryParse(mark, out uint number) ? number : 0;
        return BaseDataMgr.instance.GetItem<SysFightPointTitleVo>(row => row.grade == rank % 10 && row.level == rank / 10);
    }

    /// <summary>The word before a line of a channel, and the ground that it stands on.</summary>
    public string[] GetChannalLangue(bool isSystemNotice, byte chatType, bool addBrackets)
    {
        var (key, ground) = (ChatType)chatType switch
        {
            ChatType.TeamSiLiao => ("ChatMode_1400", ""),
            _ when isSystemNotice => ("ChatView.SysNotice", "x_xt"),
            ChatType.World => ("ChatView.zonghe", "x_sj"),
            ChatType.Guild => ("ChatView.zhenying", "x_jz"),
            ChatType.Team => ("ChatView.team", "x_dw"),
            ChatType.LaBa => ("ChatMode_500", "x_lb"),
            ChatType.SiLiao => ("ChatView.siliao", ""),
            ChatType.System => ("ChatView.SysNotice", "x_xt"),
            ChatType.WorldServer => ("ChatMode_1500", "x_z"),
            _ => ("", ""),
        };
        if (key == "") return ["", ""];
        string word = addBrackets ? $"[{Word(key)}]" : $"{Word(key)} ";
        return [(ChatType)chatType == ChatType.TeamSiLiao ? $"[BA00FF]{word}[-]" : word, ground];
    }
}
