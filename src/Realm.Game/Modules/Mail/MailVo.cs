namespace Realm.Game.Modules.Mail;

public enum MailType : byte { mail = 1, flower, guild, gongGao }

public static class MailConst
{
    public enum readStatus : byte { AleadyRead, UnRead }
    public enum attachStatus : byte { HasNoAttachment, HasAttachment, HasGetAttachment }

    /// <summary>From this category on a record stands for a list of server messages; the first is the guild's.</summary>
    public const byte GuildMessages = 100;

    public static bool IsMessageEntry(this PMailBasicInfo record) => record.sort >= GuildMessages;
    public static bool IsUnread(this PMailBasicInfo record) => record.status == (byte)readStatus.UnRead;
    public static attachStatus Attachment(this PMailBasicInfo record) => (attachStatus)record.type;
}

public static class MailUtil
{
    public static PMailBasicInfo? findMailDataByID(uint id) => MailMode.Instance.MailListInfoVo.MailList.Find(mail => mail.id == id);

    /// <summary>Message entries, then unread mails, then the others; the newer first.</summary>
    public static int SortMailList(PMailBasicInfo x, PMailBasicInfo y)
    {
        if (x.IsMessageEntry() || y.IsMessageEntry()) return !y.IsMessageEntry() ? -1 : !x.IsMessageEntry() ? 1 : x.sort - y.sort;
        return (y.IsUnread(), y.sendTime, y.id).CompareTo((x.IsUnread(), x.sendTime, x.id));
    }

    internal static uint CountUnread(List<PMailBasicInfo> mails)
    {
        uint count = 0;
        foreach (var mail in mails)
            if (mail.IsUnread()) count++;
        return count;
    }
}

/// <summary>An announcement of the server.</summary>
public sealed class MailNotice
{
    public uint id;
    public string title = "", link = "";
    public bool isRead;
}

/// <summary>What the mail page has ticked and opened.</summary>
public sealed class MailVo
{
    /// <summary>In the order of their ticking.</summary>
    public readonly List<uint> selectMail = [];
    public MailGetInfoMsg_12_2? currentMailItemInfo;
    public bool isOpenAttachView;
    /// <summary>The ids of all mails in the box.</summary>
    public readonly List<uint> mailIdList = [];

    public uint TotalUnReadMailNum => MailMode.Instance.GetUnReadNum();
    public uint GuildUnReadMailNum => MailUtil.CountUnread(MailMode.Instance.MailListInfoVo.ListGuild);
}
