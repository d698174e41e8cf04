/*
 * Builds the chat's messages with Module_10 and sends them. Some answers do not say what they were
 * asked for, so the request leaves a note in a field: m_type for UpdateOtherInfo, blockTemp for
 * AddRoleToBlockList. Each field holds one request, the latest, and has to be set before the
 * message goes out.
 */
namespace Realm.Game.Modules.Chat;

// What the chat asks of the server, and what comes of asking about a player.
public sealed partial class ChatMode
{
    public void SendPublicMsg(byte channel, string content) => SendPublicMsg(new SendMesVo { sendChatType = channel, content = content });

    public void SendPublicMsg(SendMesVo message)
    {
        // A line without a recording sends an empty key, and the goods that the player has
        // attached go along.
        Ask(Module_10.write_10_1(message.sendChatType, message.content, message.soundKey ?? "", message.soundLen, goods), waits: true);
        // A line with a link is too long for the input, which would take half of it.
        if (message is { sound: null, content.Length: > 0 and <= ChatConfig.LongestTyped }
            && !ChatView.Instance.ContainsFilter(message.content)) SetMeMsgList(message.content);
        // Unlike the quick replies, this is stored for voice lines, long lines and filtered ones
        // too.
        Platform.Preferences.Set(LastChatKey, message.content);
    }

    public void SendPrivateMsg(SendMesVo message)
    {
        // The name is only tested here; the message itself is addressed by role id.
        if (string.IsNullOrEmpty(message.privateChatName)) MessageManager.Show(Word("ChatMode_400"));
        else Ask(Module_10.write_10_2(message.privateChatRoleId, message.content, message.soundKey ?? "", message.soundLen, goods), waits: true);
    }

    /// <param name="type"><see cref="ForCard"/> or one of its kin.</param>
    public void requestChatRoleInfo(ulong roleId, byte type)
    {
        // Leaves before m_type is touched, so an answer still on its way keeps its purpose.
        if (roleId == 0) return;
        m_type = type;
        Send(Module_10.write_10_10(roleId));
    }

    public void SendRoll(ChatType chatType) => Send(Module_10.write_10_21((byte)chatType));
    public void SendStrangerInfo() => Send(Module_10.write_10_22());
    public void SendReportPlayer(ulong roleId, string text) => Send(Module_10.write_10_31(roleId, text));
    public void RequestBlockList() => Send(Module_10.write_10_35());

    public void SendBlockPlayer(ulong roleId, string roleName, bool showBlockBackTips)
    {
        (this.showBlockBackTips, blockTemp) = (showBlockBackTips, new() { key = roleId, val = roleName });
        // The stranger goes at once, while blockList waits for the server's answer.
        PrivateChatMode.Instance.RemoveStranger(roleId);
        Send(Module_10.write_10_36(roleId, roleName));
    }

    public void SendRemoveBlockPlayer(ulong roleId, bool showBlockBackTips)
    {
        this.showBlockBackTips = showBlockBackTips;
        Send(Module_10.write_10_37(roleId));
    }

    /// <summary>
    /// Picks the window by the m_type of the latest request; a value without a case closes all
    /// views and opens the friend view.
    /// </summary>
    public void UpdateOtherInfo(ChatBasicInfoReqMsg_10_10 info)
    {
        switch (m_type)
        {
            case ForCard:
                RememberName(info.roleName, info.roleId);
                ViewManager.CheckOpenStateTaskImmediately();
                // An open view is left in place and learns of the player through the event below,
                // which is raised either way.
                if (!ViewManager.hasOpen) FriendView.Instance.OpenView(info);
                DataUpdateWithParam(UPDATE_OTHER_INFO, info);
                break;
            case ForMenu: OtherInfoSelectView.Instance.InitOpenView(info); break;
            case ForTalk:
                FriendView.Instance.OpenView(info);
                OtherInfoView.Instance.CloseView();
                break;
            case ForHead: SeeOtherInfoAlert.Instance.UpdateRoleHead(info); break;
            default:
                ViewManager.CloseAllView();
                FriendView.Instance.OpenView(info);
                break;
        }
    }
}
