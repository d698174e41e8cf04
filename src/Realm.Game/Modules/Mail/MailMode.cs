using static Realm.Game.Modules.Mail.MailConst;

namespace Realm.Game.Modules.Mail;

/// <summary>The mail box and the announcements as the server has told them, and the requests about them.</summary>
public sealed class MailMode : BaseMode<MailMode>
{
    public const int UPDATE_MAILLIST = 1;
    public const int UPDATE_CURRENTMAIL = 2;        // a mail was opened
    public const int GETAWARD_SUCCESS = 3;
    public const int DELETE_MAILSUCCESS = 4;
    public const int UPDATE_ONEKEYATTACHE = 5;      // all attachments of a category were taken
    public const int UPDATE_ONEKEYDEL = 6;          // a category was deleted
    public const int UPDATE_NEWMAIL = 7;            // more are unread than were announced
    public const int UPDATE_MESSAGEINFO = 8;        // with the reply as its parameter

    public MailType SelectedMailType = MailType.mail;
    readonly MailVo mailInfoVo = new();
    readonly MailBoxListVo mailListInfoVo = new();
    public readonly List<MailNotice> listNotices = [];
    public readonly Dictionary<uint, string> dictNoticeContents = [];
    public readonly Dictionary<uint, List<Picture>> dictNoticeTextures = [];
    /// <summary>There is an announcement to read, and it has not been shown since the login.</summary>
    public bool IsOpenFirstGongGao, IsFirst = true;
    /// <summary>The mails that were last emptied.</summary>
    public readonly List<PMailBasicInfo> UpdatePMailBasicInfos = [];
    /// <summary>So many of the unread mails were announced.</summary>
    uint mailCount;

    public MailVo MailInfoVo => mailInfoVo;
    public MailBoxListVo MailListInfoVo => mailListInfoVo;

    // ---- questions

    public override bool ShowTips => mailInfoVo.GuildUnReadMailNum > 0 || mailInfoVo.TotalUnReadMailNum > 0 || GetGongGaoShowTips();

    public uint GetUnReadNum() => MailUtil.CountUnread(mailListInfoVo.ListMail);
    public bool GetGongGaoShowTips() => listNotices.Exists(static notice => !notice.isRead);

    public List<PMailBasicInfo> getSelectedList() => getSelectedList(SelectedMailType);

    public List<PMailBasicInfo> getSelectedList(MailType type) => type switch
    {
        MailType.guild => mailListInfoVo.ListGuild,
        MailType.flower => mailListInfoVo.ListFlower,
        _ => mailListInfoVo.ListMail,
    };

    // ---- requests

    public void StartTips() => RequestMailBasicInfo();
    public void GetGongGaoInfo() => Send(Module_10.write_10_54());
    public void RequestMailBasicInfo() => Send(Module_12.write_12_1());
    public void RequestMailDetail(uint mailId) => Send(Module_12.write_12_2(mailId));
    public void RequestDeleteMail() => RequestDeletaAll();

    public void RequestDeletaAll()
    {
        Send(Module_12.write_12_3(mailInfoVo.selectMail));
        mailInfoVo.selectMail.Clear();
    }

    public void AcceptReward() => Send(Module_12.write_12_4(mailInfoVo.selectMail));
    public void GetMessageInfo(byte type) => Send(Module_173.write_173_1(type));

    // ---- changes

    /// <summary>A mail that is known keeps its state, and one that is missing stays: only a deletion takes it away.</summary>
    public void SetUpdateMailList(List<PMailBasicInfo> list)
    {
        var box = mailListInfoVo.MailList;
        bool wasEmpty = box.Count == 0;
        foreach (var mail in list)
        {
            bool isNew = !mailInfoVo.mailIdList.Contains(mail.id);
            if (isNew) mailInfoVo.mailIdList.Add(mail.id);
            if (isNew || wasEmpty && MailUtil.findMailDataByID(mail.id) == null) box.Add(mail);
        }
        box.StableSort(MailUtil.SortMailList);
        mailListInfoVo.MailList = box;
        UpdateMailList();
    }

    public void UpdateMailList() => DataUpdate(UPDATE_MAILLIST);

    public void CheckCurrentMailInfo(MailGetInfoMsg_12_2 detail)
    {
        mailInfoVo.currentMailItemInfo = detail;
        // A message entry has the id of its table row, which may be a mail's too.
        foreach (var mail in getSelectedList((MailType)detail.sort))
            if (mail.id == detail.mailId && !mail.IsMessageEntry()) mail.status = detail.status;
        HandledSome(UPDATE_CURRENTMAIL);
    }

    public void AcceptRewardSuccess(List<uint> ids)
    {
        UpdatePMailBasicInfos.Clear();
        foreach (var mail in ids.Select(MailUtil.findMailDataByID).OfType<PMailBasicInfo>())
        {
            (mail.status, mail.type) = ((byte)readStatus.AleadyRead, (byte)attachStatus.HasGetAttachment);
            UpdatePMailBasicInfos.Add(mail);
        }
        if (mailInfoVo.currentMailItemInfo is { } opened && ids.Contains(opened.mailId)) opened.diam = opened.arena = opened.gold = 0;
        HandledSome(GETAWARD_SUCCESS);
    }

    public void UpdateDelMailList(List<uint> ids)
    {
        foreach (uint id in ids)
        {
            if (MailUtil.findMailDataByID(id) is { } mail) mailListInfoVo.Remove(mail);
            mailInfoVo.mailIdList.Remove(id);
        }
        HandledSome(DELETE_MAILSUCCESS);
    }

    public void UpdateOneKeyAcceptSuccess(MailGetAllAttachMsg_12_8 reply)
    {
        foreach (var mail in getSelectedList((MailType)reply.sort))
        {
            if (!reply.idlist.Contains(mail.id) || mail.Attachment() == attachStatus.HasGetAttachment) continue;
            mail.status = (byte)readStatus.AleadyRead;
            if (mail.Attachment() == attachStatus.HasAttachment) mail.type = (byte)attachStatus.HasGetAttachment;
        }
        HandledSome(UPDATE_ONEKEYATTACHE);
    }

    public void UpdateOneyKeyDelSuccess(byte category)
    {
        mailListInfoVo.Clear(category);
        HandledSome(UPDATE_ONEKEYDEL);
    }

    /// <summary>Fewer are unread now, so the next one is news again.</summary>
    void HandledSome(int code)
    {
        mailCount = Math.Min(mailCount, GetUnReadNum());
        DataUpdate(code);
    }

    public void SetNewUnreadMail(uint count)
    {
        UpdateMailList();
        if (mailCount >= count) return;
        mailCount = count;
        DataUpdate(UPDATE_NEWMAIL);
    }

    public void SetNewUnreadGuildMail(uint count) => UpdateMailList();

    public void updateGongGaoContents(uint id, string text) => dictNoticeContents[id] = text;
    public void updateMessageInfo(MessageInfoMsg_173_1 reply) => DataUpdateWithParam(UPDATE_MESSAGEINFO, reply);
}
