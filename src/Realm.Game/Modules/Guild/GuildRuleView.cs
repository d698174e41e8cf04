/*
 * Shows a small menu about one guild member and passes the chosen action on. ShowWindow stores the
 * member and opens the menu; HandleAfterOpenView then raises its panel and lets UpdateInfo fill it
 * in. The buttons, wired in Init, hand the member's id to the chat, friend, power or guild
 * classes. Expelling and handing over the lead first go through a question in AskFirst.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>What one member can do with another: talk, befriend, look, share power; and what only the leader may do.</summary>
public sealed class GuildRuleView : BaseView<GuildRuleView>
{
    /// <summary>
    /// The leader sees one button more, btn_assign, so the background grows by 82.
    /// </summary>
    const int Height = 487, LeadersHeight = 569;
    const byte GivePost = 1, Expel = 2, Lead = 1;

    [Child("mask")]                     Button mask;
    [Child("tanchuang1/btn_close")]     Button btnCloseMenu;
    [Child("tanchuang1/diban")]         UISprite bg;
    [Child("tanchuang1/name")]          UILabel labName;
    [Child("tanchuang1/office")]        UILabel labOffice;
    [Child("grid")]                     UIGrid grid;
    [Child("grid/btn_siliao")]          Button btnSiliao;
    [Child("grid/btn_friend")]          Button btnFriend;
    [Child("grid/btn_look")]            Button btnLook;
    [Child("grid/btn_trans")]           Button btnTrans;
    [Child("grid/btn_kick")]            Button btnKick;
    [Child("grid/btn_assign")]          Button btnAssign;

    PGuildMember member = new();

    public override bool IsLazyUI => true;

    public void ShowWindow(PGuildMember member)
    {
        // Stored before opening, because the drawing that follows reads the field.
        this.member = member;
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = btnCloseMenu.onClick = OnClickClose;
        (btnSiliao.onClick, btnFriend.onClick, btnLook.onClick) = (OnTalk, OnBefriend, OnLook);
        (btnTrans.onClick, btnKick.onClick, btnAssign.onClick) = (OnShare, OnExpel, OnHandOver);
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void HandleAfterOpenView()
    {
        // The pages below it are made later, with panels of their own.
        var panel = gameObject!.Get<UIPanel>()!;
        // Takes the highest depth among the other panels under the same owner and adds 1: 12 gives
        // 13. The menu's own panel is left out, or each opening would lift it further. At least
        // one other panel must exist for Max to have a value.
        panel.depth = 1 + UIPanel.Above(gameObject.Parent!).Owner.AllBelow<UIPanel>(includeInactive: true).Where(other => other != panel).Max(static other => other.depth);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        labName.SetLiteral(member.name);
        labOffice.text = GuildMode.GetJobName(member.position);
        bool leads = GuildMode.Instance.CheckPresident();
        btnAssign.Owner.Active = leads;
        // Whoever may not expel hears that from the server.
        btnKick.Owner.Active = true;
        bg.height = leads ? LeadersHeight : Height;
        // Comes after the buttons are shown or hidden, so the grid is laid out for the present
        // set.
        grid.Reposition();
    }

    void OnTalk(SceneObject go)
    {
        CloseView();
        GuildView.Instance.CloseView();
        RoleView.Instance.CloseView();
        ChatMode.Instance.requestChatRoleInfo(member.id, ChatMode.ForTalk);
    }

    void OnBefriend(SceneObject go)
    {
        // For a friend the menu stays open, since this returns before CloseView.
        if (FriendMode.Instance.findFriend(member.id) != null)
        {
            MessageManager.Show(Word("GuildRuleView_300"));
            return;
        }
        CloseView();
        FriendControl.Instance.SendFriendAskInfo(member.id);
    }

    void OnLook(SceneObject go)
    {
        CloseView();
        OtherInfoView.Instance.OpenView(member.id);
    }

    void OnShare(SceneObject go)
    {
        CloseView();
        if (TransPowerMode.Instance.remainTimes == 0) MessageManager.Show(Word("GuildRuleView_400"));
        else TransPowerControl.Instance.requset2(member.id);
    }

    void OnExpel(SceneObject go) => AskFirst("GuildRuleView_500", Expel, 0);
    void OnHandOver(SceneObject go) => AskFirst("GuildRuleView_600", GivePost, Lead);

    void AskFirst(string question, byte operation, byte post)
    {
        // Copied now, so that the answer still acts on the member named in the question even if
        // ShowWindow has stored another one meanwhile.
        ulong id = member.id;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word(question, UILabel.Literal(member.name)), ConfirmCommands.OK_CANCEL, () =>
        {
            // Runs on OK; until then the menu stays open behind the question.
            CloseView();
            GuildMode.Instance.ManageGuild(operation, id, post);
        });
    }
}
