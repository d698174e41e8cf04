/*
 * Draws one row as either a mail or an entry for a kind of server message, each with its own half
 * of the widgets. UpdateData takes the record and SetItemInfo picks the half. The tick belongs to
 * selectMail in the page's MailVo and not to the row, so after UpdateData the caller has to run
 * UpdateSelectTogState to show it for the new record.
 */
using static Realm.Game.Modules.Mail.MailConst;

namespace Realm.Game.Modules.Mail;

/// <summary>A row of the mail page: a mail, or a kind of server messages.</summary>
public sealed class MailItem : ItemRender
{
    /// <summary>
    /// A title of 16 characters stays whole; one of 17 is cut with a limit of 15 and gets three
    /// dots.
    /// </summary>
    const int LongestTitle = 16, TitleCut = 15;
    /// <summary>The icon of the guild's messages, which show its flag.</summary>
    const string NoIcon = "0";

    [Child("type1")]            SceneObject mailGo;
    [Child("type1/baise")]      SceneObject ReadBackground;
    [Child("type1/tog")]        UIToggle SelectTog;
    [Child("type1/unReadTag")]  UISprite unReadTag;
    [Child("type1/title")]      UILabel titleLabel;
    [Child("type1/background")] SceneObject giftObj;
    [Child("type1/time")]       UILabel timeLabel;
    [Child("type2")]            SceneObject messageGo;
    [Child("type2/flag")]       UISprite guild_flag;
    [Child("type2/icon")]       UISprite guild_Icon;
    [Child("type2/title")]      UILabel lab_title;
    [Child("type2/lab_name")]   UILabel lab_name;

    /// <summary>Is told whether all mails are ticked now.</summary>
    public Action<bool>? del;
    public bool isOtherMsg;
    public PMailBasicInfo? mailBaseInfo;

    static MailVo Page => MailMode.Instance.MailInfoVo;

    public override void Init()
    {
        base.Init();
        Binder.Bind(this, Owner);
        SelectTog.onChange = OnSelectTogState;
    }

    /// <summary>
    /// Null or an object of another type empties the row.
    /// </summary>
    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        if (obj is PMailBasicInfo record) SetItemInfo(record);
        else Dispose();
    }

    void SetItemInfo(PMailBasicInfo record)
    {
        (mailBaseInfo, isOtherMsg) = (record, record.IsMessageEntry());
        (mailGo.Active, messageGo.Active) = (!isOtherMsg, isOtherMsg);
        if (isOtherMsg)
        {
            // The id of a message entry is a key of this table and not a mail id, which is why
            // such a row can't be ticked.
            ShowKind(BaseDataMgr.instance.GetDataById<SysServerMuster>(record.id));
            return;
        }
        timeLabel.text = record.sendTime == 0 ? "" : $"{TimeUtil.GetSaidDay(record.sendTime)}\n{TimeUtil.GetTimeHhmm(record.sendTime)}";
        // Done before the length is measured, so a line break of two characters counts as one
        // space.
        string title = record.title.ReplaceLineEndings(" ");
        titleLabel.SetLiteral(title.Length > LongestTitle ? ChatText.Beginning(title, TitleCut) + "..." : title);
        // Whatever is not marked as read counts as unread.
        unReadTag.spriteName = record.status != (byte)readStatus.AleadyRead ? "xinfeng01" : "xinfeng";
        ReadBackground.Active = false;
        giftObj.Active = record.Attachment() == attachStatus.HasAttachment;
    }

    void ShowKind(SysServerMuster? kind)
    {
        // Three cases: the icon "0" shows the guild's flag, another icon shows that sprite, and a
        // missing table row shows neither and leaves both texts empty.
        bool guild = kind?.icon == NoIcon;
        string guildName = MeVo.instance.guildName;
        lab_title.text = kind?.name ?? "";
        guild_flag.Owner.Active = guild;
        guild_Icon.Owner.Active = !guild && kind != null;
        // The guild's icon is kept as text, and text that is no number falls back to flag 0.
        if (guild) GuildMode.SetFlag(guild_flag, uint.TryParse(MeVo.instance.guildIcon, out uint flag) ? flag : 0);
        else if (kind != null) guild_Icon.SetCommon(kind.icon);
        lab_name.SetLiteral(!guild ? "" : guildName.Length == 0 ? Word("MailItem_100") : Word("MailItem_200", guildName));
    }

    /// <summary>
    /// Set without notice, or drawing the tick would run OnSelectTogState as if the player had
    /// touched it.
    /// </summary>
    public void UpdateSelectTogState() => SelectTog.Set(mailBaseInfo != null && Page.selectMail.Contains(mailBaseInfo.id), notify: false);

    public void OnSelectTogState(bool state)
    {
        // A state that is already recorded ends here, so no id is added twice and del is not
        // called without a change.
        if (mailBaseInfo is not { id: var id } || isOtherMsg || state == Page.selectMail.Contains(id)) return;
        if (state) Page.selectMail.Add(id);
        else Page.selectMail.Remove(id);
        // With three mails, the third tick reports true; the first two, and any tick removed,
        // report false.
        del?.Invoke(state && Page.selectMail.Count >= Page.mailIdList.Count);
    }

    public void SetSelectTog()
    {
        OnSelectTogState(true);
        UpdateSelectTogState();
    }

    /// <summary>
    /// With the record gone, later changes of the toggle are ignored.
    /// </summary>
    public void Dispose()
    {
        (timeLabel.text, titleLabel.text, mailBaseInfo) = ("", "", null);
        giftObj.Active = ReadBackground.Active = false;
    }
}
