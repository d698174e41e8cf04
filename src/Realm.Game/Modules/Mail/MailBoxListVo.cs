namespace Realm.Game.Modules.Mail;

/// <summary>The mail box, and its lists by category. They share their records, and take in new ones when they are next read.</summary>
public sealed class MailBoxListVo
{
    List<PMailBasicInfo> mailList = [];
    readonly List<PMailBasicInfo> listMail = [], listFlower = [], listGuild = [];
    bool needUpdateListMail = true, needUpdateListGuild = true, needUpdateListFlower = true;

    public List<PMailBasicInfo> MailList
    {
        get => mailList;
        set
        {
            mailList = value;
            needUpdateListMail = needUpdateListGuild = needUpdateListFlower = true;
        }
    }

    /// <summary>The mails of all categories, and the message entries that the mail page has put in.</summary>
    public List<PMailBasicInfo> ListMail => Refreshed(listMail, ref needUpdateListMail, null);
    public List<PMailBasicInfo> ListGuild => Refreshed(listGuild, ref needUpdateListGuild, MailType.guild);
    public List<PMailBasicInfo> ListFlower => Refreshed(listFlower, ref needUpdateListFlower, MailType.flower);

    List<PMailBasicInfo> Refreshed(List<PMailBasicInfo> list, ref bool needUpdate, MailType? category)
    {
        if (!needUpdate) return list;
        needUpdate = false;
        foreach (var mail in mailList)
            if ((category == null || mail.sort == (byte)category) && !list.Contains(mail)) list.Add(mail);
        return list;
    }

    public void Remove(PMailBasicInfo mail)
    {
        foreach (var list in (ReadOnlySpan<List<PMailBasicInfo>>)[listMail, listFlower, listGuild, mailList]) list.Remove(mail);
    }

    public void Clear(byte category)
    {
        var list = (MailType)category switch
        {
            MailType.guild => listGuild, MailType.flower => listFlower, MailType.mail => listMail, _ => null,
        };
        list?.Clear();
        // Out of the list of all mails too, where it would be counted as unread for ever.
        foreach (var mail in mailList.FindAll(mail => mail.sort == category)) Remove(mail);
    }
}
