namespace Realm.Game.Modules.Chat;

[Unbuilt]
public partial class ChatMode : BaseMode<ChatMode>
{
    /// <summary>Words that may not be said, and those that may not be part of a name.</summary>
    public static string[] FilterString = [], FilterStringName = [];

    public ChatType CurChatType;

    public void SendStrangerInfo() => Send(Module_10.write_10_22());
    public void SendPublicMsg(byte channel, string content) => Send(Module_10.write_10_1(channel, content, "", 0, []));
    public void SendPrivateMsg(SendMesVo vo) => Send(Module_10.write_10_2(vo.privateChatRoleId, vo.content, "", 0, []));
    public void RequestBlockList() => Send(Module_10.write_10_35());
    public void ClearCache() { }

    /// <summary>The entry of a player whose words are not shown.</summary>
    public PUint64String? FindBlockListById(ulong id) => null;

    /// <param name="type">1 = to talk with that player alone.</param>
    public void requestChatRoleInfo(ulong roleId, byte type)
    {
        if (roleId != 0) Send(Module_10.write_10_10(roleId));
    }

    public void SendReportPlayer(ulong roleId, string text) => Send(Module_10.write_10_31(roleId, text));
    public void SendBlockPlayer(ulong roleId, string roleName, bool showBlockBackTips) => Send(Module_10.write_10_36(roleId, roleName));
    public void SendRemoveBlockPlayer(ulong roleId, bool showBlockBackTips) => Send(Module_10.write_10_37(roleId));

    public int GetUnReadRecord(ChatType channel) => 0;
    /// <summary>The names of the faces.</summary>
    public readonly Dictionary<string, bool> emoDic = Enumerable.Range(1, 24).ToDictionary(number => $"{number:000}", _ => true);
    public void AddMsg(ulong sendId, string sendName, byte turnLvl, byte sex, byte job, ushort lvl, byte vip, string content,
        ChatType chatType, uint bubble = 0, string senderCustomIcon = "", bool IsTeamMsg = false, uint teamId = 0, uint mapId = 0) { }
}
