/*
 * Opens the window on a tab, switches between its four pages and keeps them up to date. The ways
 * in store the wanted tab and contact in CurTog and curTalkVo and open the window;
 * HandleAfterOpenView resets it, and ShowTab switches on a toggle, whose handler OnToggleSelected
 * shows the page. From then on DataUpdated turns the events of three modes into redraws, while
 * Update refreshes a stale contact list and writes changed logs bit by bit. HandleBeforeCloseView
 * drops the choice, so the next opening starts anew.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>The social window: friends and private conversations, the mail, players nearby, and enemies.</summary>
public sealed partial class FriendView : ChatTopPanelView<FriendView>
{
    /// <summary>
    /// None stands for the add and enemy pages; at an opening it leaves the choice to ShowTab.
    /// </summary>
    public enum TogType { None, friendTog, mailTog }

    const float LogPause = 15, AddTabDelay = 0.04f, SubTabDelay = 0.1f;

    public override bool IsHideMainView => true;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isFastestAssetBundleLoad => false;
    public override bool IsShowMoney => true;
    public override string url => "UI/Friend/FriendView.assetbundle";
    public override int panelID => Function.Friends;

    [Child("title/label")]             UILabel txtTitle;
    [Child("toggles/ckb_friend")]      UIToggle friendTog;
    [Child("toggles/ckb_friend/hhhd")] SceneObject friendTips;
    [Child("toggles/ckb_mail")]        UIToggle mailTog;
    [Child("toggles/ckb_mail/hhhd")]   SceneObject hhhd_mail;
    [Child("toggles/ckb_add")]         UIToggle addTog;
    [Child("toggles/ckb_enemy")]       UIToggle enemyTog;
    [Child("friend")]                  SceneObject friendGo;
    [Child("mail")]                    SceneObject mailGo;
    [Child("add")]                     SceneObject addGo;
    [Child("add/list/grid")]           UIGrid nearGrid;
    [Child("enemy")]                   SceneObject enemyGo;

    RevengeView revengeView = new();
    double nextLogTime;
    int topPanelTimer;

    /// <summary>The tab that is shown, or is to be.</summary>
    public TogType CurTog;
    /// <summary>
    /// Holds one delayed action at a time: a new one, a change of tab and the closing cancel it.
    /// </summary>
    public int VpTimeId;
    /// <summary>The contact to choose as soon as it is listed.</summary>
    public TalkVo? issiliaoopen;
    public TalkVo? curTalkVo;

    static PrivateChatMode Talks => PrivateChatMode.Instance;
    static FriendMode Relations => FriendMode.Instance;

    // ---- ways in

    /// <summary>To talk with the sender of a line.</summary>
    public void OpenView(ChatVo chatVo)
    {
        var contact = new TalkVo(chatVo);
        if (contact.dataType != TalkVo.Friend) Talks.AddStranger(chatVo);
        OpenOn(contact);
    }

    public void OpenView(ChatBasicInfoReqMsg_10_10 data)
    {
        var contact = new TalkVo(data);
        if (contact.dataType != TalkVo.Friend) Talks.AddStranger(contact);
        OpenOn(contact);
    }

    void OpenOn(TalkVo contact)
    {
        // Gives the contact WeightOpen in the sort. This and the fields below are set before
        // OpenAt, because opening already shows the page from them.
        Talks.PrivChatOpenViewRoleId = contact.roleId;
        issiliaoopen = curTalkVo = contact;
        ChatView.Instance.SetPrivateChatObject(contact.name, contact.roleId);
        OpenAt(TogType.friendTog);
    }

    public void OpenMailView() => OpenAt(TogType.mailTog);

    void OpenAt(TogType tab)
    {
        // Set first, since ShowTab reads it. A window that is opened but not yet built is left to
        // HandleAfterOpenView, which ends in ShowTab too.
        CurTog = tab;
        if (!IsOpened) OpenView();
        else if (isInited) ShowTab();
        // Its function is closed: the next opening must not begin here.
        if (!IsOpened) (CurTog, issiliaoopen, curTalkVo, Talks.PrivChatOpenViewRoleId) = (TogType.None, null, null, 0);
    }

    public void OpenAdd() => After(AddTabDelay, () => addTog.value = true);

    void After(float seconds, Action action)
    {
        Platform.Timers.Cancel(VpTimeId);
        VpTimeId = Main.Session.After(seconds, () =>
        {
            // The window may have been closed, or not be built yet, when the time is up; the
            // action is then dropped.
            if (IsOpened && isInited) action();
        });
    }

    // ---- hooks

    public override void Init()
    {
        MailView.Instance.gameObject = mailGo;
        SetSubViewInfo(MailView.Instance, UISubViewGroupType.None);
        revengeView = new();
        revengeView.buildView(enemyGo);
        // The four share one handler, which tells them apart by UIToggle.current.
        friendTog.onChange = mailTog.onChange = addTog.onChange = enemyTog.onChange = OnToggleSelected;
        InitContacts();
        InitConversation();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Talks, DataUpdated);
        Listen(Relations, DataUpdated);
        Listen(MailMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The frame in which the window is made has enough to do.
        topPanelTimer = Main.Session.After(0, FillTopPanel);
        FriendControl.Instance.SendRequestForNearByInfo();
        isdeletefriend = false;
        // Switched off without notice, so that the reset itself runs no handler.
        foreach (var tab in (ReadOnlySpan<UIToggle>)[tog_friend, tog_rencent, tog_shield, mailTog]) tab.Set(false, notify: false);
        hhhd_mail.Active = MailMode.Instance.ShowTips;
        friendTips.Active = Talks.haveUnReadMsg;
        setIsSearching(false);
        clearFriendList();
        HideConversation();
        // Last, as it fills the list and the conversation that the calls above have emptied.
        ShowTab();
    }

    void FillTopPanel()
    {
        InitTopPanel(true);
        initEmotions();
    }

    void ShowTab()
    {
        // An explicit mail tab wins. With None, mail is chosen when it has something to show and
        // no chat is unread; with both waiting, or neither, the friends page comes.
        bool mail = CurTog == TogType.mailTog || CurTog == TogType.None && !Talks.haveUnReadMsg && MailMode.Instance.ShowTips;
        (mail ? mailTog : friendTog).ForceOn();
    }

    public void OnToggleSelected(bool state)
    {
        // A toggle that goes off has nothing to show; the page belongs to the one that goes on.
        if (!state) return;
        var tab = UIToggle.current;
        // The add and enemy tabs give None, which keeps DataUpdated from touching the friends page
        // behind them.
        CurTog = tab == friendTog ? TogType.friendTog : tab == mailTog ? TogType.mailTog : TogType.None;
        txtTitle.text = Word(tab == mailTog ? "FriendView_300" : "FriendView_200");
        // Otherwise an action delayed earlier could switch away from the tab just chosen.
        Platform.Timers.Cancel(VpTimeId);
        (friendGo.Active, addGo.Active) = (tab == friendTog, tab == addTog);
        emotionPkgView.Active = quickReplyView.Active = false;
        if (MailView.Instance.IsOpened) MailView.Instance.CloseView();
        revengeView.Hide();
        if (tab == friendTog) ShowFriendsPage();
        else if (tab == mailTog) MailView.Instance.OpenView();
        else if (tab == enemyTog) revengeView.Show();
        else ShowNearby();
    }

    void ShowFriendsPage()
    {
        // A chosen contact decides by its own kind. Without one, the recent list is shown if
        // strangers alone have written; an unread line from a friend leads to the friend list.
        bool recent = curTalkVo != null ? curTalkVo.dataType != TalkVo.Friend : Talks.haveUnReadStrangerdMsg && !Talks.haveUnReadFriendMsg;
        setTogValueTrue(recent ? tog_rencent : tog_friend);
        if (curTalkVo != null) showRightViewRoleInfo();
    }

    /// <summary>
    /// Friends are left out, so a change of the friend list has to fill this grid again too.
    /// </summary>
    void ShowNearby() =>
        nearGrid.Fill<NearbyItem, PRelationNear>(Relations.nearByList.FindAll(near => Relations.findFriend(near.roleId) == null));

    public override void DataUpdated(object sender, int code)
    {
        // The order counts: the first two cases serve the mail mark and the add page, so they have
        // to stand above the case that stops everything outside the friends tab.
        switch (sender, code)
        {
            case (MailMode, _): hhhd_mail.Active = MailMode.Instance.ShowTips; break;
            case (FriendMode, FriendMode.NEARBY or FriendMode.FRIEND) when addTog.value: ShowNearby(); break;
            // Behind another tab nothing may be chosen: that would mark its lines read.
            case var _ when CurTog != TogType.friendTog: break;
            case (PrivateChatMode, PrivateChatMode.UPDATE_PRIVATE_CHAT_MSG or PrivateChatMode.UPDATE_PRIVATE_CHAT_MSG_ALL):
                // Drawing marks a conversation read, hence the test that it is the one concerned
                // and is visible.
                if (curTalkVo?.roleId == Talks.PrivChatEventRoleId && rightGo.Active)
                    ShowMsgs(isAddOne: code == PrivateChatMode.UPDATE_PRIVATE_CHAT_MSG);
                listIsStale = true;
                break;
            case (PrivateChatMode, PrivateChatMode.UPDATA_STANGER):
                setIsSearching(false);
                updateFriendList();
                break;
            case (FriendMode, FriendMode.FRIEND): OnFriendsChanged(); break;
            case (FriendMode, FriendMode.SEARCHRESULT):
                setIsSearching(true);
                updateFriendList();
                break;
            case (FriendMode, FriendMode.UPDATE_ISONLINE) when tog_rencent.value: updateFriendList(); break;
            case (FriendMode, FriendMode.FRIEND_2) when !isSearching: RefillFriends(); break;
            case (FriendMode, FriendMode.FRIENDNUM): ShowCount(); break;
        }
    }

    public override void Update()
    {
        if (!isInited) return;
        base.Update();
        friendTips.Active = Talks.haveUnReadMsg;
        // Once for all the lines and logs that have arrived together, and never under a finger: its click would go to somebody else.
        if (listIsStale && CurTog == TogType.friendTog && !UIEvents.currentTouch.isDown)
        {
            updateFriendList();
            if (!isSearching) autoSelectFirstOne(curTalkVo);
        }
        // Each pass writes one conversation, so three changed ones take three passes, 15 seconds
        // apart.
        if (Platform.Clocks.Game <= nextLogTime) return;
        nextLogTime = Platform.Clocks.Game + LogPause;
        Talks.CheckWriteChatLog(all: false);
    }

    public override void OnReturn()
    {
        if (rightGo.ActiveInTree) base.OnReturn();
    }

    public override void CloseView()
    {
        // Read before closing, so that closing a window that was not open sends no request.
        bool wasOpened = IsOpened;
        issiliaoopen = null;
        BaseCloseView();
        if (wasOpened && AppNet.main.connected) FriendControl.Instance.SendRequestForFriendInfo();
    }

    /// <summary>
    /// Leaves out what CloseView adds: issiliaoopen stays set and no friend list is requested.
    /// </summary>
    public void BaseCloseView() => base.CloseView();

    public override void HandleBeforeCloseView()
    {
        Platform.Timers.Cancel(VpTimeId);
        // FillTopPanel does not test whether the window is still open, so its timer has to go.
        Platform.Timers.Cancel(topPanelTimer);
        (CurTog, curTalkVo, Talks.PrivChatOpenViewRoleId, listIsStale) = (TogType.None, null, 0, false);
        EmptyInput();
        // Writes at once what the pauses in Update have left waiting; logs still being read are
        // passed over.
        Talks.CheckWriteChatLog(all: true);
        revengeView.Hide();
        base.HandleBeforeCloseView();
    }
}
