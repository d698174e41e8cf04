/*
 * Fills the pane beside the mail list from one detail reply: title, text, money, goods and the
 * button that takes them. Init must come first, since it binds the widgets; setItemInfo then fills
 * the pane, and openView and closeView switch it. Whether the attachment was taken is read from
 * the mail's record in the box, not from the reply.
 */
using static Realm.Game.Modules.Mail.MailConst;

namespace Realm.Game.Modules.Mail;

/// <summary>The opened mail, beside the list: its text and what came with it.</summary>
public sealed class MailAttachmentView : Singleton<MailAttachmentView>
{
    const float ParagraphGap = 14;
    const int LongestTitle = 60;

    [Child("biaoti/title")]          UILabel lbl_ggTitle;
    [Child("content")]               UIScrollView scrollView;
    [Child("content/contentLabel")]  UILabel contentLabel;
    [Child("content/contentLabel1")] UILabel contentLabel1;
    [Child("content/contentLabel2")] UILabel contentLabel2;
    [Child("content/contentLabel3")] UILabel contentLabel3;
    [Child("rewardBg")]              SceneObject rewardBg;
    [Child("list/scroll")]           UIScrollView rewardScroll;
    [Child("list/scroll/Rewards")]   UIGrid rewardGrid;
    [Child("Money")]                 SceneObject money;
    [Child("Money/gold/value")]      UILabel goldLabel;
    [Child("Money/lingshi/value")]   UILabel diamondLabel;
    [Child("btn_queding")]           Button btn_accept;

    SceneObject? root;

    /// <summary>
    /// The detail shown last, from which the accept button takes its mail id; null until
    /// setItemInfo has run.
    /// </summary>
    public MailGetInfoMsg_12_2? getInfo;

    public void Init(SceneObject root)
    {
        this.root = root;
        Binder.Bind(this, root, nameof(MailAttachmentView));
        btn_accept.onClick = btnAcceptOnClick;
    }

    public void openView() => Show(true);
    public void closeView() => Show(false);

    void Show(bool shown)
    {
        // Written even when the root is gone, so the flag tells what was asked for and not what is
        // on screen.
        MailMode.Instance.MailInfoVo.isOpenAttachView = shown;
        if (root.Alive()) root.Active = shown;
    }

    public void setItemInfo(MailGetInfoMsg_12_2 detail, bool resetScrollView)
    {
        getInfo = detail;
        MailText.ShowParagraphs(detail.content, ParagraphGap, contentLabel, contentLabel1, contentLabel2, contentLabel3);
        lbl_ggTitle.SetLiteral(ChatText.OneLine(detail.title, LongestTitle));
        (diamondLabel.text, goldLabel.text) = ($"{detail.diam:#,0}", $"{detail.gold:#,0}");
        // A mail that is not in the box gives null, which equals neither state below: the button
        // then stays visible and enabled.
        var attachment = MailUtil.findMailDataByID(detail.mailId)?.Attachment();
        bool taken = attachment == attachStatus.HasGetAttachment;
        setReward(detail.mailAttachList, taken);
        // Once taken, money and button remain, with the button disabled and reworded; only a mail
        // that had no attachment hides them.
        money.Active = btn_accept.Owner.Active = attachment != attachStatus.HasNoAttachment;
        (btn_accept.isEnabled, btn_accept.text) = (!taken, Word(taken ? "MailView.Taken" : "MailView.Take"));
        // The new text has another height, so the old bounds are dropped before the position is
        // reset by them.
        scrollView.InvalidateBounds();
        if (resetScrollView) scrollView.ResetPosition();
    }

    void setReward(List<PGoodsSimple> list, bool taken)
    {
        rewardScroll.ResetPosition();
        rewardBg.Active = list.Count > 0;
        // The first call adds the list to the grid's object, and later calls find it there.
        rewardGrid.Owner.GetOrAdd<UIList>().Fill(list.Count, (row, index) =>
        {
            var cell = row.Find("item")!.GetOrAdd<ItemContainer>();
            cell.Show(list[index].id, list[index].count);
            cell.SetBind(list[index].bind);
            cell.Owner.Find("go_get")!.Active = taken;
        });
    }

    /// <summary>Takes from all that is ticked, and the opened mail is meant too, also where its tick was taken away.</summary>
    public void btnAcceptOnClick(SceneObject go)
    {
        // The same list that AcceptReward sends. With 5 ticked and 9 opened, 9 is added, the
        // request is made for both, and 9 is removed again. Had 9 been ticked already, it would
        // stay ticked.
        var ticked = MailMode.Instance.MailInfoVo.selectMail;
        bool lent = getInfo != null && !ticked.Contains(getInfo.mailId);
        if (lent) ticked.Add(getInfo!.mailId);
        MailMode.Instance.AcceptReward();
        if (lent) ticked.Remove(getInfo!.mailId);
    }
}
