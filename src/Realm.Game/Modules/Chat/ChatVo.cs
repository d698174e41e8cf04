namespace Realm.Game.Modules.Chat;

/// <summary>One line of the chat; so far only what the system's own lines need.</summary>
[Unbuilt]
public class ChatVo
{
    public const ulong SystemSender = 1;

    public int time = ServerTime.Instance.Timestamp;
    public byte chatType;
    public ulong senderId;
    public string senderName = "", content = "", senderCustomIcon = "";
    public byte senderSex, senderJob, senderVip, turnLvl;
    public ushort senderLvl;
}

[Unbuilt]
public class SendMesVo
{
    public byte sendChatType;
    public string content = "", privateChatName = "";
    public ulong privateChatRoleId;
}
