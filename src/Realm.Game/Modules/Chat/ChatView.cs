/*
 * Runs the life of the window and its tabs, while ChatMode holds the channel on show in
 * CurChatType. The ways in set that channel and then open; HandleAfterOpenView switches on the
 * matching tab through AutoSetChannelPanel and fits the input bar and the send channel to it. A
 * change of tab reaches OnChannelChange, which stores the new channel, refits the list and calls
 * ReadRecord. News from ChatMode and CMessageModel comes in through the listeners of
 * RegisterUpdateHandler. Init has to run first, as it fills the tabs table that the other methods
 * search.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>
/// The chat window: a tab for each channel, its lines, and the input bar. Other windows send, record, draw faces and follow links
/// through it, also while it is closed.
/// </summary>
public sealed partial class ChatView : ChatTopPanelView<ChatView>
{
    const string Tabs = "go_root/function/";
    /// <summary>
    /// The highest unread count that a badge spells out: 99 shows as 99, 100 as 99+.
    /// </summary>
    const int MostCounted = 99;

    public override string url => "UI/Chat/ChatView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsCloseCantrol => false;
    public override bool isFastestAssetBundleLoad => false;

    [Child(Tabs + "btn_zonghe")]      UIToggle ckb_world;
    [Child(Tabs + "btn_now")]         UIToggle ckb_now;
    [Child(Tabs + "btn_zongpai")]     UIToggle ckb_guild;
    [Child(Tabs + "btn_team")]        UIToggle ckb_team;
    [Child(Tabs + "btn_laba")]        UIToggle ckb_laba;
    [Child(Tabs + "btn_system")]      UIToggle ckb_system;
    [Child(Tabs + "btn_camp")]        UIToggle ckb_camp;
    [Child(Tabs + "btn_worldServer")] UIToggle ckb_worldServer;
    [Child(Tabs + "btn_goto_guild")]  Button btn_gotoGuild;
    [Child(Tabs + "btn_goto_camp")]   Button btn_gotoCamp;
    [Child(Tabs + "btn_friend")]      Button btn_friend;
    [Child(Tabs + "btn_isClose")]     UIToggle ckb_lock;
    [Child("go_root/btn_pop")]         Button btn_pop;
    [Child("go_root/btn_pop/go_flag")] SceneObject go_flag;

    (UIToggle Tab, ChatType Channel)[] tabs = [];
    /// <summary>
    /// The tab that OnChannelChange handled last, so that a repeated report of it does nothing.
    /// Null until the first change after Init.
    /// </summary>
    UIToggle? lastChannel;
    bool popState;

    /// <summary>The keys move the hero although the window is open.</summary>
    public bool PopState => popState;

    // ---- ways in

    public void OpenView(ChatType chatType)
    {
        // Has to be set before the window opens, because HandleAfterOpenView chooses the tab from
        // it.
        ChatMode.Instance.CurChatType = chatType;
        OpenView();
    }

    public void OpenDefaultView(bool openFriendview) => OpenView(openFriendview ? ChatType.SiLiao : ChatMode.Instance.CurChatType);
    public void OpenTeamChatView() => OpenView(ChatType.Team);
    public void OpenGuildChatView() => OpenView(ChatType.Guild);

    public void OpenLabaChatView()
    {
        OpenView(ChatType.LaBa);
        if (GoodsDetailView.Instance.IsOpened) GoodsDetailView.Instance.CloseView();
    }

    // ---- opening and closing

    public override void Init()
    {
        // Pairs each tab with its channel, once the fields hold the children. SiLiao has no entry,
        // so code that searches the table must deal with it separately.
        tabs =
        [
            (ckb_world, ChatType.World), (ckb_now, ChatType.Now), (ckb_guild, ChatType.Guild), (ckb_team, ChatType.Team),
            (ckb_laba, ChatType.LaBa), (ckb_system, ChatType.System), (ckb_camp, ChatType.TeamSiLiao),
            (ckb_worldServer, ChatType.WorldServer),
        ];
        (lastChannel, currInputType) = (null, ChatInputType.NONE);
        foreach (var (tab, _) in tabs) tab.onChange = OnChannelChange;
        btn_pop.onClick = CloseChatOnClick;
        btn_friend.onClick = OnClickFriend;
        btn_gotoGuild.onClick = onGotoGuildClick;
        btn_gotoCamp.onClick = _ => MessageManager.Show(Word("ChatView_8700"));
        ckb_lock.onChange = locked => btnClose?.isEnabled = !locked;
        InitTopPanel(false);
        InitList();
        InitCard();
        InitInput();
    }

    /// <summary>
    /// Five handlers listen to the same ChatMode, so a handler has to pick out its own code, as
    /// UpdateUnReadRecord does.
    /// </summary>
    public override void RegisterUpdateHandler()
    {
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(ChatMode.Instance, UpdateMsg);
        Listen(ChatMode.Instance, UpdateUpArrowHandle);
        Listen(ChatMode.Instance, UpdateDownArrowHandle);
        Listen(ChatMode.Instance, UpdateUnReadRecord);
        Listen(ChatMode.Instance, UpdateTanchang);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        LabaView.INSTANCE.MakeRoom(isChatOpen: true);
        ckb_now.Owner.Active = MapParser.Instance.IsMarryMap;
        InitSendChannel();
        // Without a guild the tab takes no clicks and the button that leads to a guild shows
        // instead; exactly one of the two is in use.
        bool inGuild = MeVo.instance.guildId != 0;
        (ckb_guild.Get<UICollider>()!.Enabled, btn_gotoGuild.Owner.Active) = (inGuild, !inGuild);
        AutoSetChannelPanel();
        // Read only after AutoSetChannelPanel, which may have replaced the channel with World.
        var channel = ChatMode.Instance.CurChatType;
        if (channel != ChatType.Team) InputType(channel == ChatType.LaBa ? ChatInputType.INPUT_TYPE_LABA : ChatInputType.INPUT_TYPE_TEXT);
        SetSendChannel(channel);
        SetPopDefault();
        SetUnReadFlag();
        ShowWorldServerBtn();
        if (channel != ChatType.SiLiao) bar.Write(msgInput.value);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is not CMessageModel || code != CMessageModel.UPDATE_FUNC_CHECKOPEN) return;
        ShowWorldServerBtn();
        SetUnReadFlag();
    }

    public override void Update()
    {
        base.Update();
        if (hasRowsToFill) ShowMsgs(false);
        updateShowItem();
    }

    public void CloseChatOnClick(SceneObject go) => CloseView();

    /// <summary>Also while the cross is locked: the lock is against slips of the hand.</summary>
    public override void OnEscape() => CloseView();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        LabaView.INSTANCE.MakeRoom(isChatOpen: false);
        setGNViewVisible(false, false);
        // PopState must read false once the window is closed. The flag and the cross are not
        // touched here; SetPopDefault puts them right at the next opening.
        labaView.Active = ChatMode.Instance.TeamTip = popState = false;
    }

    /// <summary>At logout: what was written, and to whom, was the last character's.</summary>
    public void ClearData()
    {
        // Passing the current hint makes the check in CancelRecording succeed, whichever window
        // began the recording.
        CancelRecording(recordingHint);
        ChatSpeakSender.Instance.ClearData();
        EmptyInput();
        sendHistoryList.Clear();
        sendMessage = new() { sendChatType = (byte)ChatType.World };
        // Zero counts as never recorded, so the next character does not inherit the waiting times.
        _lastWorldSoundTime = _lastGuildSoundTime = _lastTeamSoundTime = _lastPrivateSoundTime = 0;
        // The input may not exist, since logout can come while the window is not built.
        if (input.Alive()) input.value = "";
    }

    // ---- tabs

    public void AutoSetChannelPanel()
    {
        var channel = ChatMode.Instance.CurChatType;
        // SiLiao has no tab to switch on, so the tabs stay as they are and the channel is kept.
        if (channel == ChatType.SiLiao) return;
        // Now falls back to World although it has a tab, because that tab shows only on some maps.
        // A channel without a tab falls back too; otherwise the search below would yield an empty
        // pair and its null Tab would throw.
        if (channel == ChatType.Now || !Array.Exists(tabs, one => one.Channel == channel))
            ChatMode.Instance.CurChatType = channel = ChatType.World;
        Array.Find(tabs, one => one.Channel == channel).Tab.value = true;
        // Needed besides the call in OnChannelChange, which returns early when the tab is the one
        // it handled last.
        ChatMode.Instance.ReadRecord(channel);
    }

    public void OnChannelChange(bool state)
    {
        // A tab that goes off reports as well, with state false; only the one that goes on counts.
        // UIToggle.current names the tab that is reporting.
        if (!state || UIToggle.current is not { } tab || tab == lastChannel) return;
        var channel = Array.Find(tabs, one => one.Tab == tab).Channel;
        // Stored before the list and the badges are worked on, since SetUnReadInfo compares
        // against it.
        ChatMode.Instance.CurChatType = channel;
        bar.Owner.Active = channel != ChatType.System;
        FitList();
        setChatTypeDic(channel);
        // While lockSendChannel is set, the player can look at another channel and still send to
        // the chosen one.
        if (!lockSendChannel) SetSendChannel(channel);
        msgInput.value = "";
        setGNViewVisible(false, false);
        lastChannel = tab;
        bar.btn_sound.Owner.Active = channel != ChatType.Now && currInputType != ChatInputType.INPUT_TYPE_SOUND;
        ChatMode.Instance.ReadRecord(channel);
    }

    /// <summary>The tabs that show stand one below the other.</summary>
    public void ShowWorldServerBtn()
    {
        ckb_worldServer.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.WorldServerChat);
        // The distance of one row, taken from two neighbouring tabs. With guild at -50 and team at
        // -100 the step is -50, so a camp tab at -300 puts the Now tab at -350. If the world
        // server tab shows, the Now tab goes below that one instead.
        float step = ckb_team.Owner.LocalPosition.Y - ckb_guild.Owner.LocalPosition.Y;
        var above = ckb_worldServer.Owner.Active ? ckb_worldServer : ckb_camp;
        ckb_now.Owner.LocalPosition = above.Owner.LocalPosition + new Vector3(0, step, 0);
    }

    void UpdateUnReadRecord(object sender, int code)
    {
        if (code == ChatMode.UPDATE_UNREADRECORD) SetUnReadFlag();
    }

    public void SetUnReadFlag()
    {
        foreach (var (tab, channel) in tabs) SetUnReadInfo(tab.Owner, ChatMode.Instance.GetUnReadRecord(channel), channel);
    }

    public void SetUnReadInfo(SceneObject tab, int count, ChatType channel)
    {
        if (tab.Find("go_num") is not { } badge) return;
        // The channel on show gets no badge, whatever its count.
        badge.Active = count > 0 && channel != ChatMode.Instance.CurChatType;
        badge.Find("lab_num")?.Get<UILabel>()?.text = count > MostCounted ? $"{MostCounted}+" : $"{count}";
    }

    void OnClickFriend(SceneObject go) => FriendView.Instance.OpenView();

    public void onGotoGuildClick(SceneObject go)
    {
        // Without a row in the data the level is 0, so the level check stops nobody.
        int level = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.Guild)?.lvl ?? 0;
        if (MeVo.instance.Level < level) MessageManager.Show(Word("ChatView_9900") + level + Word("ChatView_10000"));
        else if (MeVo.instance.guildId == 0) OfferGuild();
    }

    /// <summary>
    /// The window closes only inside the callback, so it stays open while the question waits or is
    /// declined.
    /// </summary>
    public void OfferGuild() => ConfirmMgr.Instance.ShowCommonAlert(Word("ChatView_2800"), ConfirmCommands.OK_CANCEL, () =>
    {
        UIGuideConst.openByUIGuideID(Function.Guild);
        CloseView();
    }, Word("ChatView_2900"), null, Word("ConfirmView.Cancel"));

    // ---- for scripts that let the window stay beside the game

    public void SetPopDefault() => SetPopState(false);
    public void OnPopBtnClick(SceneObject go) => SetPopState(!popState);

    void SetPopState(bool popped)
    {
        (popState, go_flag.LocalAngles) = (popped, new(0, 0, popped ? 0 : 180));
        btnClose?.Owner.Active = !popped;
    }
}
