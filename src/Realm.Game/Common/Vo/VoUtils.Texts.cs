namespace Realm.Game.Common.Vo;

// Numbers, levels, names and weekdays as texts.
public static partial class VoUtils
{
    /// <summary>Large numbers in short: tens of thousands, then hundreds of millions.</summary>
    public static string GetStringValue(ulong value) => value switch
    {
        < 100_000 => value.ToString(),
        < 100_000_000 => ShortNumber.Of($"{value / 10_000}", Word("VoUtils_2200")),
        < 10_000_000_000 => ShortNumber.Of((value / 100_000_000f).ToString("f2"), Word("VoUtils_2100")),
        _ => ShortNumber.Of($"{value / 100_000_000}", Word("VoUtils_2000")),
    };

    public static string GetHpStringValue(ulong value) =>
        value < 100_000_000 ? value.ToString() : ShortNumber.Of($"{value / 10_000}", Word("VoUtils_2300"));

    public static string[] GetLevelString(int lvl, bool isSplit) => [lvl + Word("VoUtils_2700"), ""];

    /// <summary>A number from 0 to 20 in words.</summary>
    [TextKeys("VoUtils_", 2800, 4800, 100)]
    public static string GetChineseNum(int num) => num is >= 0 and <= 20 ? LanguageManager.GetWord("VoUtils_" + (2800 + num * 100)) : "";

    public static string GetChatTypeName(byte chatType) => LanguageManager.GetWord(chatType switch
    {
        0 => "VoUtils_900",
        1 => "VoUtils_1000",
        2 => "VoUtils_1100",
        3 => "VoUtils_1200",
        4 => "VoUtils_1300",
        5 => "VoUtils_1500",
        7 => "VoUtils_1400",
        8 => "VoUtils_1600",
        9 => "VoUtils_1700",
        _ => "VoUtils_1800",
    });

    /// <summary>A text of the language table with its written line breaks made real.</summary>
    public static string GetWordWithLine(string key) => LanguageManager.GetWord(key).Replace("\\n", "\n");

    public static string GetInlayTips(int type) => SmeltTips("Smelt.InlayTips", type);
    public static string GetMergeTips(int type) => SmeltTips("Smelt.MergeTips", type);

    [TextKeys("Smelt.Type", 1, 5)]
    static string SmeltTips(string key, int type) =>
        string.Format(LanguageManager.GetWord(key), ColorConst.YellowText(LanguageManager.GetWord("Smelt.Type" + type)));

    /// <summary>Every character but blanks with the prefix before it, for texts drawn in a picture font.</summary>
    public static StringPlus ConvertToColorStr(string val, string colorPrefix)
    {
        var text = new StringPlus();
        foreach (char letter in val)
            if (letter != ' ') text.Builder.Append(colorPrefix).Append(letter);
        return text;
    }

    public static bool IsChinese(char c) => c is >= '\u4E00' and <= '\u9FA5';

    /// <summary>Shortens a name for a narrow label; a broad character counts double.</summary>
    public static string GetSimpleName(string oriName, int length)
    {
        int weight = 0;
        for (int i = 0; i < oriName.Length - 1; i++)
        {
            weight += IsChinese(oriName[i]) ? 2 : 1;
            if (weight >= length) return oriName[..(i + 1)] + "...";
        }
        return oriName;
    }

    // Weekdays, Monday 1 to Sunday 7

    static readonly string[] weeks =
        ["", "VoUtils_10300", "VoUtils_10400", "VoUtils_10500", "VoUtils_10600", "VoUtils_10700", "VoUtils_10800", "VoUtils_10900"];

    public static string GetWeekTime(int time) => time > 0 && time < weeks.Length ? LanguageManager.GetWord(weeks[time]) : "";

    public static uint GerWeekNum(DayOfWeek week) => week == DayOfWeek.Sunday ? 7 : (uint)week;

    /// <summary>Whether a server day lies in the window [first, last]; no last day and a last day of 0 leave it open.</summary>
    public static bool IsFiterDay(uint[]? days, int day) => days switch
    {
        null or [] => true,
        [var first] => day >= first,
        [var first, var last, ..] => day >= first && (last == 0 || day <= last),
    };

    /// <summary>The weekday on which an activity opens next. Server days count from 1, the day on which the server opened.</summary>
    public static string GetActivityOpenWeek(SysCrontabActivity vo)
    {
        var now = TimeUtil.GetServerDateTime();
        var opened = TimeUtil.GetTime(LoginMode.Instance.serverTime).Date;
        int today = (int)(now.Date - opened).TotalDays + 1;
        int special = vo.day_special is [var first, ..] ? (int)first : 0;
        if (special > today) return GetWeekTime((int)GerWeekNum(opened.AddDays(special - 1).DayOfWeek));

        List<uint> week = [.. vo.time];
        if (special != 0 && special == today)
        {
            uint day = GerWeekNum(now.DayOfWeek);
            int before = week.FindIndex(entry => entry > day);
            if (before >= 0) week.Insert(before, day);
        }
        if (week.Count == 0) return "";

        // Outside its days the activity is looked for from their first day on.
        var from = IsFiterDay(vo.day, today) ? now : opened.AddDays(vo.day[0] - 1);
        uint start = GerWeekNum(from.DayOfWeek);
        uint next = week.Find(entry => start < entry || start == entry && from.Hour < vo.start_hour);
        return GetWeekTime((int)(next != 0 ? next : week[0]));
    }

    /// <summary>Guides to an event of the first days that is over.</summary>
    public static bool IsOverdueGuide(int guideId) =>
        guideId is >= 581 and <= 587 or 463 && NewServerActivityMode.Instance.IsOutTime(Function.NewServerGifts);

    public static bool IsGlobalBuff(PBuff buff) => IsGlobalBuff(BaseDataMgr.instance.GetSysBuffVo(buff.id, buff.lvl));
    public static bool IsGlobalBuff(SysBuffVo? vo) => vo is { ui: 1 };
}
