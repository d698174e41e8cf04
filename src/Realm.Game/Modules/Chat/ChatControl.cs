namespace Realm.Game.Modules.Chat;

/// <summary>Server traffic of the chat; so far the announcements and broadcasts.</summary>
public sealed partial class ChatControl : BaseControl<ChatControl>
{
    const int GuildAssistCall = 2;
    const byte OnlyInChat = 1, NotInChat = 2, AlsoAnnounced = 4;
    const uint NoticeStrip = 1, AnnouncementStrip = 2;

    /// <summary>So much happens on these maps that they have rumours of their own, and show them faster.</summary>
    public static bool IsCrowdedMap =>
        MapParser.Instance is { IsPUBGMap: true } or { IsKingWarFinals: true } or { IsGuildPreBattleMap: true };

    static bool IsForCrowdedMaps(uint rumor) => rumor is 52001 or 52002;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_10_6, Fun_10_6);
        AppNet.main.addCMD(CMD.CMD_10_7, Fun_10_7);
    }

    // ---- requests

    [Unbuilt] public void ReqShowEquipInfo(ulong roleId, uint id) { }

    // ---- answers

    void Fun_10_6(INetData data) => SendNoticeMsg(data.Read<ChatSysAnounceMsg_10_6>().content);

    void Fun_10_7(INetData data)
    {
        var reply = data.Read<ChatRumorMsg_10_7>();
        string text = GetRumorText(reply, out int type);
        if (type == GuildAssistCall)
        {
            ChatView.Instance.sendGuildAssistSeek(text);
            return;
        }
        if (reply.showType == AlsoAnnounced) ChatMode.Instance.UpdateMainChatSys(text);
        if (reply.showType != OnlyInChat && IsCrowdedMap == IsForCrowdedMaps(reply.typeId))
        {
            if (BaseDataMgr.instance.GetDataById<SysRumor>(reply.typeId) is not { } template)
            {
                Log.Error($"10/7 names the rumour {reply.typeId}, which has no row");
                return;
            }
            foreach (uint place in template.pos)
                if (place == AnnouncementStrip) ChatMode.Instance.UpdateMainChatSys(text);
                else if (place == NoticeStrip) NoticeMode.Instance.AddNotice(NoticeType.Rumor, text);
        }
        if (reply.showType != NotInChat) SendRumorMsg(text, reply);
    }

    // ---- lines of the system

    public void SendNoticeMsg(string content)
    {
        SendChatMsg(CreateSystemMsgChatVo(content, (byte)ChatType.System));
        ChatMode.Instance.UpdateMainChatSys(content);
    }

    public void SendRumorMsg(string text, ChatRumorMsg_10_7 reply)
    {
        var line = CreateSystemMsgChatVo(text, reply.channel);
        line.senderName = BaseDataMgr.instance.GetSysRumor(reply.typeId)?.title ?? "";
        SendChatMsg(line);
    }

    public ChatVo CreateSystemMsgChatVo(string content, byte channel) =>
        new() { senderId = ChatVo.SystemSender, chatType = channel, content = content };

    /// <summary>The way of every line into the chat, which keeps none yet.</summary>
    [Unbuilt] public void SendChatMsg(ChatVo line) => ChatMode.Instance.smallChatVo = line;
}
