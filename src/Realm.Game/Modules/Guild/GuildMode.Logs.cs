namespace Realm.Game.Modules.Guild;

/// <summary>What a line of the guild's log tells.</summary>
public enum OperLogType : byte
{
    Founded = 1, Joined, LevelUp, Left, TookLead, Expelled, Appointed, Notice, HandedLead, Upkeep, NoUpkeep, Renamed, Blessed, Fund,
    Stored, TakenOut,
}

// What has happened in the guild.
public sealed partial class GuildMode
{
    /// <summary>The page that came last.</summary>
    public GuildLogMsg_31_15? LogData;

    public void SetLogList(GuildLogMsg_31_15 log)
    {
        // Whoever holds the log sees the new page in it.
        if (LogData == null) LogData = log;
        else (LogData.page, LogData.sum, LogData.list) = (log.page, log.sum, [.. log.list]);
        DataUpdate(UPDATE_LOG_LIST);
    }

    /// <summary>The lines of each day of the month, the newest day first.</summary>
    public OrderedDictionary<int, List<PGuildLog>> GetLogsInfo()
    {
        OrderedDictionary<int, List<PGuildLog>> days = [];
        foreach (var day in (LogData?.list ?? []).GroupBy(static log => TimeUtil.GetTime(log.time).Day).OrderByDescending(static day => day.Max(static log => log.time)))
            days.Add(day.Key, [.. day]);
        return days;
    }

    [TextKeys("Guild.LogFormat_", 1, 16)]
    public string GetLogContent(PGuildLog logItem)
    {
        string format = "Guild.LogFormat_" + logItem.type, name = UILabel.Literal(logItem.name1), other = UILabel.Literal(logItem.name2);
        return (OperLogType)logItem.type switch
        {
            OperLogType.LevelUp => Word(format, logItem.param1),
            OperLogType.Expelled or OperLogType.HandedLead => Word(format, name, other),
            OperLogType.Appointed => Word(format, other, name, GetJobName((byte)logItem.param2)),
            OperLogType.Upkeep or OperLogType.NoUpkeep or OperLogType.Renamed => Word(format),
            OperLogType.Fund => Word(format, $"[96612d]{name}[-]", $"[925d3c]{logItem.param1}[-]"),
            OperLogType.Stored or OperLogType.TakenOut =>
                Word(format, name, GoodsConst.GetItemName(logItem.param1, false), logItem.param2),
            _ => Word(format, name),
        };
    }
}
