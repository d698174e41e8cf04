/*
 * Shows the mail list and routes what the player clicks to one of two detail views. Opening hides
 * the page and asks for the list; the model's answer shows it, adds the entries for server
 * messages, sorts, and builds the rows through ShowRows. When the rows are made, the first one
 * that can be opened is clicked if nothing is chosen yet. A click marks the row and asks for its
 * content, and the handlers show an answer only if it still fits the choice. The ticks live in the
 * model's selectMail, which the rows, the toggle for all and both buttons share.
 */
using static Realm.Game.Modules.Mail.MailConst;

namespace Realm.Game.Modules.Mail;

/// <summary>The mail page of the friends window: mails and kinds of server messages in one list, and beside it what is opened.</summary>
public sealed class MailView : BaseView<MailView>
{
    const int RowsAtOnce = 5;

    public override bool IsLazyUI => true;
    public override int panelID => Function.Mail;

    [Child("left/mails")]                SceneObject go_mail;
    [Child("left/mails/content")]        UIScrollView scrollView;
    [Child("left/mails/content/grid")]   UIGrid mailItemGrid;
    [Child("left/mails/item")]           SceneObject mailItem;
    [Child("left/mails/Selected")]       SceneObject go_CurSelect;
    [Child("left/mails/tog_All")]        UIToggle tog_All;
    [Child("left/mails/btn_deleteread")] Button btn_del;
    [Child("left/mails/btn_get")]        Button btn_oneKeyExtract;
    [Child("left/noMailTip")]            EmptyNote noMailListImage;
    [Child("right1")]                    SceneObject detailGo;
    [Child("right2")]                    SceneObject messagesGo;

    /// <summary>The rows of mails, without those of server messages.</summary>
    readonly List<MailItem> mailItemList = [];
    MailItem? curSelectItem;
    /// <summary>What the chosen row shows. The choice follows it when the list changes.</summary>
    PMailBasicInfo? chosen;

    static MailMode Mode => MailMode.Instance;
    static List<uint> Ticked => Mode.MailInfoVo.selectMail;
    static List<SysServerMuster> serverMusterType => BaseDataMgr.instance.GetDataListByType<SysServerMuster>();

    /// <summary>It has no place of its own: from outside the way leads through the friends window.</summary>
    public override void OpenView()
    {
        if (FriendView.Instance is { IsOpened: true, isInited: true, CurTog: FriendView.TogType.mailTog }) base.OpenView();
        else FriendView.Instance.OpenMailView();
    }

    public override void Init()
    {
        tog_All.onChange = OnTogAll;
        btn_oneKeyExtract.onClick = oneKeyExtractOnClick;
        btn_del.onClick = delBtnOnClick;
        MailAttachmentView.Instance.Init(detailGo);
        MailMessageInfoView.Instance.Init(messagesGo);
    }

    public override void RegisterUpdateHandler()
    {
        // All handlers listen to the same model, so each filters by its code. GETAWARD_SUCCESS has
        // two takers: one draws the opened mail again, the other the rows.
        Listen(Mode, UpdateMailInfoHandler);
        Listen(Mode, UpdateCurrentMailHandler);
        Listen(Mode, GetAwardSuccessHandler);
        Listen(Mode, DelMailSuccessHandler);
        Listen(Mode, OnekeyAttachSuccessHandler);
        Listen(Mode, OneKeyDelSuccessHandler);
        Listen(Mode, UpdateMessageInfoHandler);
    }

    public override void HandleAfterOpenView()
    {
        tog_All.value = false;
        // Stays hidden until UPDATE_MAILLIST arrives; UpdateMailInfoHandler makes it visible.
        gameObject!.Active = false;
        Mode.SelectedMailType = MailType.mail;
        btn_oneKeyExtract.text = Word("MailView_100");
        scrollView.ResetPosition();
        Fetch(Module_12.write_12_1());
    }

    public override void OnEscape() => FriendView.Instance.OnEscape();

    public override void HandleBeforeCloseView()
    {
        mailItemGrid.Owner.Get<ItemAsynCreater>()?.Clear();
        // The next opening thus begins with no choice, and its first row that can be opened is
        // clicked.
        Unchoose();
        Mode.dictNoticeTextures.Clear();
        base.HandleBeforeCloseView();
    }

    public override void Destroy()
    {
        base.Destroy();
        MailAttachmentView.Instance.Clear();
        MailMessageInfoView.Instance.Clear();
    }

    // ---- what the model tells

    void UpdateMailInfoHandler(object sender, int code)
    {
        if (code != MailMode.UPDATE_MAILLIST) return;
        gameObject!.Active = true;
        setEveryMailItemInfo(Mode.SelectedMailType);
    }

    void UpdateCurrentMailHandler(object sender, int code)
    {
        if (code is not (MailMode.UPDATE_CURRENTMAIL or MailMode.GETAWARD_SUCCESS) || Mode.MailInfoVo.currentMailItemInfo is not { } detail)
            return;
        mailItemList.Find(row => row.mailBaseInfo?.id == detail.mailId)?.UpdateData(MailUtil.findMailDataByID(detail.mailId));
        // A late answer is not shown beside another row.
        if (chosen == null || chosen.IsMessageEntry() || chosen.id != detail.mailId) return;
        // Only a chosen mail gets this far. A message entry takes its id from its kind, and that
        // may equal the id of a mail, so comparing ids would not be enough.
        MailAttachmentView.Instance.openView();
        MailAttachmentView.Instance.setItemInfo(detail, resetScrollView: true);
    }

    void GetAwardSuccessHandler(object sender, int code)
    {
        if (code != MailMode.GETAWARD_SUCCESS) return;
        foreach (var mail in Mode.UpdatePMailBasicInfos) mailItemList.Find(row => row.mailBaseInfo?.id == mail.id)?.UpdateData(mail);
    }

    void DelMailSuccessHandler(object sender, int code)
    {
        if (code != MailMode.DELETE_MAILSUCCESS) return;
        scrollView.ResetPosition();
        ShowRows(Mode.getSelectedList());
    }

    void OnekeyAttachSuccessHandler(object sender, int code)
    {
        if (code != MailMode.UPDATE_ONEKEYATTACHE) return;
        // Each row gets the record it already has, only to be drawn again.
        foreach (var row in mailItemList) row.UpdateData(row.mailBaseInfo);
    }

    void OneKeyDelSuccessHandler(object sender, int code)
    {
        // An empty list also drops the choice and brings up the empty note, since TrueForAll holds
        // when there are no records.
        if (code == MailMode.UPDATE_ONEKEYDEL) ShowRows([]);
    }

    void UpdateMessageInfoHandler(object sender, int code, object? param)
    {
        if (code == MailMode.UPDATE_MESSAGEINFO && param is MessageInfoMsg_173_1 reply && chosen?.IsMessageEntry() == true)
            MailMessageInfoView.Instance.UpdateListInfo(reply);
    }

    // ---- the list

    public void setEveryMailItemInfo(MailType type)
    {
        if (type == MailType.gongGao) return;
        // This is the model's own list, not a copy: the entries added and the new order stay in
        // it.
        var list = type == MailType.mail ? Mode.MailListInfoVo.ListMail : Mode.MailListInfoVo.ListGuild;
        instertEmail(list);
        list.StableSort(MailUtil.SortMailList);
        ShowRows(list);
    }

    static void instertEmail(List<PMailBasicInfo> list)
    {
        // A kind that is already in the list is skipped, so repeated updates add no second entry.
        // The guild's kind also needs the guild function to be open. Only sort and id are set, and
        // sorting message entries needs no more than sort.
        foreach (var kind in serverMusterType)
            if (!list.Exists(record => record.sort == kind.type)
                && (kind.type != GuildMessages || OpenLevelLimitManager.CheckOpenState(Function.Guild)))
                list.Insert(0, new() { sort = (byte)kind.type, id = (uint)kind.id });
    }

    void ShowRows(List<PMailBasicInfo> list)
    {
        if (chosen != null && !list.Contains(chosen)) Unchoose();
        curSelectItem = null;
        mailItemList.Clear();
        // The rows work on a copy, so a later insertion or sort in the model's list cannot shift
        // what is being built.
        GameUtils.CreateItemrenders<MailItem, PMailBasicInfo>(mailItemGrid, [.. list], setEveryMailInfo, mailItem, RowsAtOnce,
            OnCreateComplete: MailInfoItemCreateOver);
        noMailListImage.Show(list.TrueForAll(record => record.IsMessageEntry()));
        // Without the first test an empty box would count as fully ticked, because 0 >= 0.
        UpdateTogAllState(Ticked.Count > 0 && Ticked.Count >= Mode.MailInfoVo.mailIdList.Count);
        setNoMailList();
    }

    void setEveryMailInfo(MailItem row, PMailBasicInfo? record, int index)
    {
        if (record == null) return;
        row.Owner.Name = record.IsMessageEntry() ? $"type{record.sort}" : record.id.ToString();
        row.UpdateData(record);
        row.Owner.GetOrAdd<Button>().onClick = mailItemOnClick;
        if (!row.isOtherMsg)
        {
            row.UpdateSelectTogState();
            row.del = UpdateTogAllState;
            mailItemList.Add(row);
        }
        // A chosen record gets its mark back on the new row. Otherwise the first row that can be
        // opened is only remembered here; chosen stays null until the click in
        // MailInfoItemCreateOver. ShowRows has to reset curSelectItem beforehand, or ??= would
        // keep a row of the last list.
        if (record == chosen) Highlight(row);
        else if (chosen == null && CanOpen(record)) curSelectItem ??= row;
    }

    void MailInfoItemCreateOver()
    {
        // If the player has chosen a row in the meantime, that choice stands. With no row to open,
        // the click gets null and returns.
        if (chosen == null) mailItemOnClick(curSelectItem?.Owner);
    }

    /// <summary>
    /// The guild's messages need a guild; other records can always be opened.
    /// </summary>
    static bool CanOpen(PMailBasicInfo record) => record.sort != GuildMessages || MeVo.instance.guildId != 0;

    void setNoMailList() => btn_del.Owner.Active = btn_oneKeyExtract.Owner.Active = tog_All.Owner.Active =
        Mode.MailListInfoVo.ListMail.Count > 0 || Mode.SelectedMailType != MailType.mail;

    void Highlight(MailItem row)
    {
        (curSelectItem, chosen) = (row, row.mailBaseInfo);
        // The mark becomes a child of the row and so moves with it when the list scrolls.
        go_CurSelect.SetParent(row.Owner, keepWorldPlace: false);
        (go_CurSelect.LocalPosition, go_CurSelect.Active) = (Vector3.Zero, true);
    }

    void Unchoose()
    {
        (curSelectItem, chosen, go_CurSelect.Active) = (null, null, false);
        // Takes the mark off its row, so that it does not share the row's fate when the list is
        // rebuilt or cleared.
        go_CurSelect.SetParent(go_mail, keepWorldPlace: false);
        MailAttachmentView.Instance.closeView();
        MailMessageInfoView.Instance.closeView();
    }

    // ---- clicks

    public void mailItemOnClick(SceneObject? go)
    {
        if (go?.Get<MailItem>() is not { mailBaseInfo: { } record } row) return;
        if (!CanOpen(record))
        {
            MessageManager.Show(Word("MailView_700"));
            return;
        }
        // Chosen before asking, because the handlers compare the answer with chosen and drop what
        // does not fit.
        Highlight(row);
        if (row.isOtherMsg)
        {
            MailAttachmentView.Instance.closeView();
            Mode.GetMessageInfo(record.sort);
            return;
        }
        // The attachment view is not opened here but by UpdateCurrentMailHandler, once the detail
        // has come.
        MailMessageInfoView.Instance.closeView();
        Mode.RequestMailDetail(record.id);
        row.SetSelectTog();
    }

    /// <summary>
    /// Goods already taken do not count, nor does an id that is no longer in the list.
    /// </summary>
    static bool TickedHoldGoods => Ticked.Exists(id => MailUtil.findMailDataByID(id)?.Attachment() == attachStatus.HasAttachment);

    public void oneKeyExtractOnClick(SceneObject go)
    {
        if (TickedHoldGoods) Mode.AcceptReward();
        else MessageManager.Show(Word(Ticked.Count == 0 ? "MailView_400" : "MailView_300"));
    }

    public void delBtnOnClick(SceneObject go)
    {
        // One ticked mail with goods stops the whole deletion: of three ticked, the two empty ones
        // stay as well.
        if (Ticked.Count == 0 || TickedHoldGoods)
        {
            MessageManager.Show(Word(Ticked.Count == 0 ? "MailView_600" : "MailView_500"));
            return;
        }
        Mode.RequestDeleteMail();
        // The request has emptied the ticks, whatever its answer.
        UpdateTogAllState(false);
        foreach (var row in mailItemList) row.UpdateSelectTogState();
    }

    public void OnTogAll(bool state)
    {
        // Cleared first, so that mails ticked one by one are not listed twice when all are added.
        Ticked.Clear();
        if (state) Ticked.AddRange(Mode.MailInfoVo.mailIdList);
        foreach (var row in mailItemList) row.UpdateSelectTogState();
    }

    /// <summary>
    /// Sets the toggle without calling OnTogAll, which would rewrite the ticks: when one of five is
    /// unticked, the other four would be lost.
    /// </summary>
    public void UpdateTogAllState(bool state) => tog_All.Set(state, notify: false);
}
