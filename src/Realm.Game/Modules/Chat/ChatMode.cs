namespace Realm.Game.Modules.Chat;

/// <summary>The lines of every channel, who is blocked, and what the windows of the chat share.</summary>
public sealed partial class ChatMode : BaseMode<ChatMode>
{
    public const int UPDATE_MAIN_CHAT_CONTENT = 1;              // smallChatVo is new
    public const int UPDATE_CHAT_MSG = 2;                       // lines have come; once for all of a frame
    public const int UPDATE_MAIN_CHAT_LABA = 4;                 // with a line for the announcement strip
    public const int UPDATE_NOTICE = 3, UPDATE_UPARROW = 5, UPDATE_DOWNARROW = 6;       // for scripts to raise
    public const int UPDATE_OTHER_INFO = 7;                     // with the player whose card was asked for
    public const int UPDATE_GUILD_CHAT_CONTENT = 10;            // guildChatVo is new, or gone
    public const int UPDATE_UNBLOCKED = 20;                     // a player has left the block list
    public const int UPDATE_UNREADRECORD = 255;
    public const int UPDATE_PRAISE = 1221, UPDATE_PRAISE2 = 1222;       // with [type, id]: a count has changed; the player has praised

    /// <summary>What a player's record is asked for.</summary>
    public const byte ForCard = 1, ForMenu = 2, ForTalk = 3, ForHead = 4;
    /// <summary>Seconds between two pieces of equipment that are shown.</summary>
    public const int ChatCD = 5;
    public const string LastChatKey = "lastchat";

    const int MostQuickReplies = 10, Faces = 24, FaceNameLength = 5;

    /// <summary>Words that may not be said, and those that may not be part of a name.</summary>
    [OutlivesLogout]
    public static string[] FilterString = [], FilterStringName = [];

    public List<PChatGoods> goods = [];
    /// <summary>The names of the faces.</summary>
    public readonly Dictionary<string, bool> emoDic = Enumerable.Range(1, Faces).ToDictionary(number => $"{number:000}", _ => true);
    public List<PUint64String> blockList = [];
    /// <summary>What the player has said lately: the quick replies.</summary>
    public readonly List<string> MeMsgList = [];
    /// <summary>Server times at which the player's own rolls and lines came back.</summary>
    public int prevRollGuildTime, prevRollWorldTime, prevTalkTime, prveTalkTimeWorld;
    public string prveWorldTalkContent = "";
    public bool TeamTip, showBlockBackTips;
    public ulong ShowRoleId;
    public uint RobberStartTime;
    public byte m_type = ForCard;
    /// <summary>Whom the player has asked to block.</summary>
    public PUint64String? blockTemp;

    Dictionary<ChatType, List<ChatVo>> _recMsgDic = [];
    List<ChatVo> _recMsgList = [];
    Dictionary<ChatType, int>? unReadMsgDic;
    ChatType _curChatType;
    int delayDispatchId;

    // ---- questions

    public Dictionary<ChatType, List<ChatVo>> recMsgDic => _recMsgDic;
    public List<ChatVo> recMsgList => _recMsgList;

    /// <summary>How many pictures each face has.</summary>
    public Dictionary<string, int> emotionFrameDic => field is { Count: > 0 } ? field
        : field = (AtlasManager.Instance.GetAtlas(AtlasManager.Chat)?.Sprites ?? [])
            .Where(sprite => sprite.Name.Length >= FaceNameLength).CountBy(sprite => sprite.Name[..FaceNameLength]).ToDictionary();

    public ChatType CurChatType
    {
        get => _curChatType;
        set
        {
            _curChatType = value;
            if (ChatSmallView.Instance.IsOpened) ChatSmallView.Instance.ChangePage(value, false);
        }
    }

    public List<ChatVo>? GetChatList(ChatType channel) => _recMsgDic.GetValueOrDefault(channel);

    public int GetUnReadRecord(ChatType channel) =>
        channel == ChatType.Guild && MeVo.instance.guildId == 0 ? 0 : unReadMsgDic?.GetValueOrDefault(channel) ?? 0;

    public PUint64String? FindBlockListById(ulong id) => blockList.Find(entry => entry.key == id);

    /// <summary>For scripts, which may forbid it somewhere.</summary>
    public bool CheckCanInteractive(bool showTips) => true;

    // ---- lines

    /// <summary>Posts a line that a feature has built: its text is markup.</summary>
    public void AddMsg(ulong sendId, string sendName, byte turnLvl, byte sex, byte job, ushort lvl, byte vip, string content,
        ChatType chatType, uint bubble = 0, string? senderCustomIcon = null, bool IsTeamMsg = false, uint teamId = 0, uint mapId = 0)
    {
        var line = ChatVoFactory.GetChatVo();
        (line.senderId, line.senderName, line.turnLvl, line.senderSex, line.senderJob) = (sendId, sendName, turnLvl, sex, job);
        (line.senderLvl, line.senderVip, line.senderCustomIcon, line.bubble) = (lvl, vip, senderCustomIcon ?? "", bubble);
        (line.content, line.chatType, line.IsTeamMsg, line.teamId, line.mapId) = (content, (byte)chatType, IsTeamMsg, teamId, mapId);
        (line.serverId, line.nationId) = ((ushort)MeVo.instance.serverId, MeVo.instance.nation);
        RememberName(sendName, sendId);
        AddChatMsg(line);
        if (!IsTeamMsg) UpdateMainChatContent(line);
    }

    public void AddChatMsg(ChatVo line)
    {
        if (line.Channel == ChatType.RedPacketReplay) line.chatType = (byte)ChatType.Team;
        if (line.Channel == ChatType.LaBa) LabaView.INSTANCE.AddLabaMsg(line);
        // What the server repeats from before the login is no news.
        if (line.Channel != ChatType.System && !line.IsMine && line.content != Word("ChatMode_1200")
            && line.time >= MeVo.instance.lastLoginTime) AddUnReadRecord(line.Channel);
        if (!_recMsgDic.TryGetValue(line.Channel, out var lines)) _recMsgDic[line.Channel] = lines = [];
        if (lines.Count >= ChatConfig.MSG_NUM_MAX)
        {
            deleteSound(lines[0]);
            lines.RemoveAt(0);
        }
        lines.Add(line);
        if (_recMsgList.Count >= ChatConfig.MSG_NUM_MAX) _recMsgList.RemoveAt(0);
        _recMsgList.Add(line);
        CheckPlayMsg(line);
        // A pending one is not put off: under a steady stream of lines it would never come.
        if (!Platform.Timers.IsPending(delayDispatchId)) delayDispatchId = Platform.Timers.After(0, TellOfLines, Main.Session);
    }

    void TellOfLines()
    {
        delayDispatchId = 0;
        DataUpdate(UPDATE_CHAT_MSG);
    }

    public void NoteOwnLine(ChatVo line)
    {
        prevTalkTime = ServerTime.Instance.Timestamp;
        if (line.Channel == ChatType.World) (prveTalkTimeWorld, prveWorldTalkContent) = (prevTalkTime, line.content);
    }

    public void NoteOwnRoll(ChatType channel)
    {
        if (channel == ChatType.World) prevRollWorldTime = ServerTime.Instance.Timestamp;
        else if (channel == ChatType.Guild) prevRollGuildTime = ServerTime.Instance.Timestamp;
    }

    public void SetMeMsgList(string text)
    {
        if (MeMsgList.Contains(text)) return;
        MeMsgList.Add(text);
        if (MeMsgList.Count > MostQuickReplies) MeMsgList.RemoveAt(0);
    }

    public void AddUnReadRecord(ChatType channel)
    {
        unReadMsgDic ??= [];
        unReadMsgDic[channel] = unReadMsgDic.GetValueOrDefault(channel) + 1;
        DataUpdate(UPDATE_UNREADRECORD);
    }

    public void ReadRecord(ChatType channel)
    {
        if (unReadMsgDic == null) return;
        unReadMsgDic.Remove(channel);
        DataUpdate(UPDATE_UNREADRECORD);
    }

    /// <summary>Drops the lines; before the player connects anew, the server repeats what matters.</summary>
    public void ClearCache()
    {
        smallChatVo = guildChatVo = null;
        ChatSmallView.Instance.ClearMsgList();
        (_mainChatContent, _recMsgList, _recMsgDic, goods) = (new string?[2], [], [], []);
    }

    // ---- who is blocked

    public void UpdateBlockList(List<PUint64String> list) => blockList = list;

    /// <param name="roleName">The answer has none: the name is that of the request.</param>
    public void AddRoleToBlockList(ulong roleId, string roleName)
    {
        if (FindBlockListById(roleId) == null && blockTemp?.key == roleId) blockList.Add(blockTemp);
    }

    public void RemoveRoleFromBlockList(ulong roleId)
    {
        if (FindBlockListById(roleId) is { } entry) blockList.Remove(entry);
        DataUpdate(UPDATE_UNBLOCKED);
    }
}
