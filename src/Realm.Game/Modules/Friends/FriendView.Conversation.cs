/*
 * Draws the conversation with the chosen contact and handles the buttons and the input bar around
 * it. Everything hangs on curTalkVo: showRightView fills in that contact's data, then ShowMsgs
 * places the lines through ShowRecord and Place. Positions come from the running height
 * magTotalHeight, so lines have to be drawn from the oldest to the newest. The lines belong to
 * PrivateChatMode, whose events lead back to ShowMsgs for what is added later.
 */
namespace Realm.Game.Modules.Friends;

// The right half: who is chosen, what has been said, and the line to write in.
public sealed partial class FriendView
{
    const int IntimacyRules = 113, SecondsToThink = 3;
    /// <summary>A line that comes more seconds than these after the last time gets its own.</summary>
    const int TimeGap = 300;
    const float TimeHeight = 28;
    /// <summary>
    /// Names given to the clones. Place looks for a hidden spare by name, so the three have to
    /// differ, or a line would be drawn on the wrong template.
    /// </summary>
    const string OwnLine = "friend/right", PartnersLine = "friend/left", TimeLine = "time";

    [Child("friend/nobody")]                           SceneObject nobodyGo;
    [Child("friend/nobody/label")]                     UILabel txtNobody;
    [Child("friend/right")]                            SceneObject rightGo;
    [Child("friend/right/head")]                       Button btnHead;
    [Child("friend/right/head/icon")]                  HeadSpriteIcon headIconImg;
    [Child("friend/right/name")]                       UILabel txtName;
    [Child("friend/right/lvl")]                        UILabel txtLv;
    [Child("friend/right/intimate")]                   UILabel txtIntimate;
    [Child("friend/right/btnIntimate")]                Button btnIntimate;
    [Child("friend/right/btn_friend_add")]             Button btnFriendAdd;
    [Child("friend/right/btn_friend_delete")]          Button btnFriendDelete;
    [Child("friend/right/FriendTipsPanel")]            SceneObject FriendTipsPanel;
    [Child("friend/right/FriendTipsPanel/btn_accept")] Button btnAccept;
    [Child("friend/right/FriendTipsPanel/btn_refuse")] Button btnRefuse;
    [Child("friend/right/TXT")]                        UIScrollView chatScrollView;
    [Child("friend/right/TXT")]                        UIPanel MsgPannel;
    [Child("friend/right/silence")]                    SceneObject silenceGo;
    [Child("friend/right/zy")]                         SceneObject msgTemplateLeft;
    [Child("friend/right/zy2")]                        SceneObject msgTemplateRight;
    [Child("friend/right/time")]                       SceneObject timeTemplate;
    [Child("friend/right/bottom")]                     ChatBar bar;

    /// <summary>The lines and times that are shown. Those that were shown before wait, hidden, to be used again.</summary>
    readonly List<SceneObject> msgList = [];
    /// <summary>
    /// The last line drawn. ShowMsgs looks it up in the conversation to learn where new lines
    /// begin.
    /// </summary>
    PrivChatRecord? lastRecord;
    float magTotalHeight;
    /// <summary>
    /// msgIndex counts the records drawn since the last full drawing. lastTime is the time last
    /// shown, not that of the last record; 0 stands for none yet.
    /// </summary>
    int msgIndex, lastTime;
    /// <summary>
    /// Kept apart from curTalkVo, because another contact may be chosen while the confirmation is
    /// open.
    /// </summary>
    ulong deleteroleId;

    /// <summary>Nothing before the window was first opened.</summary>
    public UIInput? msgInput => isInited ? bar.msgInput : null;

    float startPosY => MsgPannel.GetViewSize().Y / 2;
    /// <summary>
    /// Lines grow downwards: in a view 400 high with 128 already used, the next one goes to 200 -
    /// 128 = 72.
    /// </summary>
    float nextPosY => startPosY - magTotalHeight;

    void InitConversation()
    {
        msgList.Clear();
        FriendTipsPanel.Active = false;
        BindInputBar(bar, () => ChatType.SiLiao, SendMsgOnClick);
        btnHead.onClick = OnClickHead;
        btnIntimate.onClick = _ => RulesView.instance.ShowWindow(Word("PrivateChatView_200"), IntimacyRules);
        btnFriendAdd.onClick = _ => WithContact(FriendControl.Instance.SendFriendAskInfo);
        btnFriendDelete.onClick = OnClickDelete;
        btnAccept.onClick = _ => WithContact(roleId => FriendControl.Instance.ReplyFriendAskInfo(roleId, true));
        btnRefuse.onClick = _ => WithContact(roleId => FriendControl.Instance.ReplyFriendAskInfo(roleId, false));
    }

    // ---- drawing

    void HideConversation()
    {
        rightGo.Active = false;
        nobodyGo.Active = true;
        txtNobody.text = Word(tog_shield.value && !isSearching ? "FriendView.UnblockToTalk" : "FriendView.ChooseSomebody");
    }

    public void showRightView()
    {
        // The blocked tab gives no conversation, but search results shown while it is still on can
        // be talked to.
        if (tog_shield.value && !isSearching)
        {
            HideConversation();
            return;
        }
        (rightGo.Active, nobodyGo.Active) = (true, false);
        showRightViewRoleInfo();
        ShowMsgs(isAddOne: false);
    }

    public void showRightViewRoleInfo()
    {
        if (curTalkVo is not { } contact) return;
        txtName.text = ChatText.Name(contact.name);
        txtIntimate.text = $"{contact.intimate:#,0}";
        txtLv.text = VoUtils.GetLevelString(contact.lvl, false)[0];
        headIconImg.SetInfo(contact.roleId, contact.job, contact.returnLvl, contact.customIcon, sex: contact.sex);
        // Either source is enough: a contact not marked as a friend may still stand in the friend
        // list. A spouse gets neither button.
        bool friend = contact.dataType == TalkVo.Friend || Relations.findFriend(contact.roleId) != null;
        bool spouse = contact.roleId == MeVo.instance.loveId;
        (btnFriendAdd.Owner.Active, btnFriendDelete.Owner.Active) = (!friend && !spouse, friend && !spouse);
    }

    /// <param name="isAddOne">Draws only what has been added.</param>
    public void ShowMsgs(bool isAddOne)
    {
        if (curTalkVo == null) return;
        // While the window is open this may start reading the log. Its lines are still missing
        // here; UPDATE_PRIVATE_CHAT_MSG_ALL brings them and has everything drawn again.
        var conversation = Talks.findPrivChat(curTalkVo.roleId);
        var records = conversation?.contentList ?? [];
        if (conversation == null) Talks.checkPrivMsgUnRead();
        else Talks.markMsgRead(conversation);
        // A long talk begins anew from time to time, so that the lines that the conversation has dropped go too.
        int drawn = isAddOne && msgIndex < 2 * PrivateChatMode.MostLines ? records.IndexOf(lastRecord!) + 1 : 0;
        // Also reached when lastRecord is not in the list (IndexOf gives -1, plus 1 is 0) and once
        // 60 records have been drawn. Otherwise, with lastRecord at index 4 of 6 records, drawn is
        // 5 and just the last one is added.
        if (drawn == 0)
        {
            foreach (var line in msgList) line.Active = false;
            msgList.Clear();
            (lastTime, magTotalHeight, msgIndex) = (0, 0, 0);
        }
        foreach (var record in records.Skip(drawn)) ShowRecord(record, curTalkVo);
        lastRecord = records.LastOrDefault();
        silenceGo.Active = records.Count == 0;
        chatScrollView.ResetPosition();
        chatScrollView.InvalidateBounds();
        // Scrolls to the newest line: 500 of lines in a view of 400 move by 100. The move is
        // relative, so ResetPosition has to come first.
        float overflow = magTotalHeight - MsgPannel.GetViewSize().Y;
        if (overflow > 0) chatScrollView.MoveRelative(new(0, overflow));
    }

    void ShowRecord(PrivChatRecord record, TalkVo contact)
    {
        msgIndex++;
        // Measured from the last time shown: lines at 1000, 1200 and 1400 get a time at 1000 and
        // at 1400, since 400 exceeds 300, although neighbours are 200 apart.
        if (lastTime == 0 || record.time - lastTime > TimeGap)
        {
            lastTime = record.time;
            Place(timeTemplate, TimeLine).Get<UILabel>()!.text = TimeUtil.GetSaidTime((uint)lastTime);
            // Added after Place, which reads the height for its position; the same order holds for
            // the line below.
            magTotalHeight += TimeHeight;
        }
        var line = record.isSelf ? Place(msgTemplateRight, OwnLine) : Place(msgTemplateLeft, PartnersLine);
        magTotalHeight += ChatMode.Instance.setChatPrivateItem(line, record);
        line.Find("content")!.GetOrAdd<UIWidgetContainer>().onClick = ChatView.Instance.ContentOnClick;
        var (head, me) = (line.Find("head/icon")!.GetOrAdd<HeadSpriteIcon>(), MeVo.instance);
        if (record.isSelf) head.SetInfo(me.Id, me.job, me.ChangeJobLevel, me.customIcon, sex: me.sex);
        else head.SetInfo(contact.roleId, contact.job, 0, contact.customIcon, sex: contact.sex);
    }

    SceneObject Place(SceneObject template, string name)
    {
        // Visible children are in use and are passed over; a clone is made when no spare of that
        // kind is left.
        var line = MsgPannel.Owner.Children.FirstOrDefault(spare => !spare.Active && spare.Name == name) ?? template.Clone(MsgPannel.Owner);
        (line.Name, line.Active, line.LocalPosition) = (name, true, new(0, nextPosY, 0));
        msgList.Add(line);
        return line;
    }

    // ---- clicks

    void WithContact(Action<ulong> action)
    {
        if (curTalkVo != null) action(curTalkVo.roleId);
    }

    void OnClickHead(SceneObject go)
    {
        if (ChatMode.Instance.CheckCanInteractive(true)) WithContact(OtherInfoView.Instance.OpenView);
    }

    void OnClickDelete(SceneObject go)
    {
        if (curTalkVo == null) return;
        deleteroleId = curTalkVo.roleId;
        ConfirmMgr.Instance.ShowSelectOneAlertDelay(SecondsToThink, Word("OtherPropertyView_1900", ChatText.Name(curTalkVo.name)),
            ConfirmCommands.SELECT_ONE, DeleteFriend);
    }

    void DeleteFriend()
    {
        // Sent even if the window was closed during the confirmation; what follows touches widgets
        // and needs it open.
        FriendControl.Instance.SendDeleteFriendInfo(deleteroleId);
        if (!IsOpened) return;
        (isdeletefriend, curTalkVo) = (true, null);
        HideConversation();
        itemCreater.Refresh();
    }

    public void SendMsgOnClick(object? sender)
    {
        if (curTalkVo == null || bar.TakeText() is not { } text) return;
        // The chat window may have been given another partner meanwhile.
        ChatView.Instance.SetPrivateChatObject(curTalkVo.name, curTalkVo.roleId);
        Talks.AddStrangerSort(curTalkVo);
        // Nothing is drawn here: an own line enters the conversation through AddPrivChatMsg, whose
        // event makes ShowMsgs draw it.
        ChatView.Instance.DoSend(ChatType.SiLiao, ChatView.Instance.FilterContent(text));
    }
}
