/*
 * Turns the server's replies about mail, announcements and messages into calls on MailMode, where
 * their state lives. NetListener ties each command to its handler; a handler reads its message,
 * checks the result code if the reply has one, and passes the content on. A new reply needs both a
 * handler and its line in NetListener.
 */
namespace Realm.Game.Modules.Mail;

/// <summary>Answers of the server about mail, announcements and server messages. The requests stand in <see cref="MailMode"/>.</summary>
public sealed class MailControl : BaseControl<MailControl>
{
    const string AnnouncementDay = "last_auto_open_gonggao_day";
    const int AnnouncementLevel = 10, Town = 1;

    static MailMode Mode => MailMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_12_1, Fun_12_1);
        AppNet.main.addCMD(CMD.CMD_12_2, Fun_12_2);
        AppNet.main.addCMD(CMD.CMD_12_3, Fun_12_3);
        AppNet.main.addCMD(CMD.CMD_12_4, Fun_12_4);
        AppNet.main.addCMD(CMD.CMD_12_6, Fun_12_6);
        AppNet.main.addCMD(CMD.CMD_12_7, Fun_12_7);
        AppNet.main.addCMD(CMD.CMD_12_8, Fun_12_8);
        AppNet.main.addCMD(CMD.CMD_10_54, Fun_10_54);
        AppNet.main.addCMD(CMD.CMD_10_55, Fun_10_55);
        AppNet.main.addCMD(CMD.CMD_173_1, Fun_173_1);
    }

    /// <summary>
    /// SetUpdateMailList raises the list event itself, so each branch ends in that event exactly
    /// once. An accepted but empty list takes the second branch.
    /// </summary>
    void Fun_12_1(INetData data)
    {
        var reply = data.Read<MailGetBoxListMsg_12_1>();
        // Also after a refusal: the mail page waits for this, hidden.
        if (Accepted(reply.code) && reply.mailList.Count > 0) Mode.SetUpdateMailList(reply.mailList);
        else Mode.UpdateMailList();
    }

    void Fun_12_2(INetData data)
    {
        var reply = data.Read<MailGetInfoMsg_12_2>();
        if (Accepted(reply.code)) Mode.CheckCurrentMailInfo(reply);
    }

    void Fun_12_3(INetData data)
    {
        var reply = data.Read<MailDelMailMsg_12_3>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("MailControl.deletedSuccessfullyEmail"));
        // Goes by the ids in the reply, because the ticks were already cleared when the request
        // was sent.
        Mode.UpdateDelMailList(reply.mailIds);
    }

    void Fun_12_4(INetData data)
    {
        var reply = data.Read<MailTakeAttachMsg_12_4>();
        if (Accepted(reply.code)) Mode.AcceptRewardSuccess(reply.mailIds);
    }

    void Fun_12_6(INetData data)
    {
        var reply = data.Read<MailNewMailInformMsg_12_6>();
        if (!Accepted(reply.code)) return;
        // MailMode compares this with the number announced so far: after 2, a count of 3 is news,
        // and a second 3 is not. The guild's count only refreshes the list.
        if (reply.normalCount > 0) Mode.SetNewUnreadMail(reply.normalCount);
        if (reply.guildCount > 0) Mode.SetNewUnreadGuildMail(reply.guildCount);
    }

    void Fun_12_7(INetData data)
    {
        var reply = data.Read<MailDelAllMsg_12_7>();
        if (!Accepted(reply.code)) return;
        // The category comes from the reply, so switching tabs while waiting does not change what
        // is cleared.
        Mode.UpdateOneyKeyDelSuccess(reply.sort);
        MessageManager.Show(Word("MailControl.oneKeyDelSuccess"));
    }

    void Fun_12_8(INetData data)
    {
        var reply = data.Read<MailGetAllAttachMsg_12_8>();
        // A refusal names what was taken before it.
        Mode.UpdateOneKeyAcceptSuccess(reply);
        // The code is checked for every category, but the success message is for ordinary mail
        // alone.
        if (Accepted(reply.code) && reply.sort == (byte)MailType.mail) MessageManager.Show(Word("MailControl.oneKeyGetSuccess"));
    }

    void Fun_10_54(INetData data)
    {
        var list = data.Read<ChatNoticeInfoMsg_10_54>().list;
        // A known notice keeps its object, and with it the mark that it was read; its title and
        // link are not renewed.
        foreach (var notice in list)
            if (!isContainsId(notice.id)) Mode.listNotices.Add(new() { id = notice.id, title = notice.title, link = notice.link });
        // Goes on only for the first showing, with a notice in the reply, from level 10 and in a
        // town. Level 9 stops here, and so does a map that is not known yet, since null differs
        // from Town.
        if (!Mode.IsFirst || list.Count == 0 || MeVo.instance.Level < AnnouncementLevel || MapParser.Instance.MapVo?.type != Town) return;
        // The server's day, not the device's, in a fixed form that can be compared as text.
        string today = TimeUtil.GetServerDateTime().ToString("yyyy-MM-dd");
        if (LocalVarManager.GetString(AnnouncementDay) != today) LocalVarManager.SetString(AnnouncementDay, today);
    }

    static bool isContainsId(uint id) => Mode.listNotices.Exists(notice => notice.id == id);

    void Fun_10_55(INetData data)
    {
        var reply = data.Read<ChatGetNoticeContentMsg_10_55>();
        Mode.updateGongGaoContents(reply.id, reply.content);
    }

    /// <summary>
    /// MailMode does not store this reply; it travels as the parameter of the event.
    /// </summary>
    void Fun_173_1(INetData data) => Mode.updateMessageInfo(data.Read<MessageInfoMsg_173_1>());
}
