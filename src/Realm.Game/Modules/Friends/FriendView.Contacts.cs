/*
 * Runs the left list of the friends window. updateFriendList rebuilds contacts as fresh TalkVo
 * records from the search results or the tab's list and fills the rows; then a contact is picked
 * and Choose opens the conversation with it. curTalkVo is the one being talked to, while
 * issiliaoopen is one waiting to be opened, which is preferred at the next automatic choice and
 * then cleared. The list must be rebuilt before choosing, because the automatic choice may take
 * contacts[0].
 */
namespace Realm.Game.Modules.Friends;

// The list at the left: its three tabs, the search, and who is chosen.
public sealed partial class FriendView
{
    const int ShortestSearch = 2, LongestSearch = 7, SearchPause = 3;
    /// <summary>With no more friends than these the list has nothing to scroll.</summary>
    const int FewFriends = 3;

    static readonly Color32 LitOutline = new(0x2A, 0x3F, 0x86, 0xFF), GreyOutline = new(0x3F, 0x3E, 0x3D, 0xFF);

    [Child("friend/func/ckb_friend")]      UIToggle tog_friend;
    [Child("friend/func/ckb_recent")]      UIToggle tog_rencent;
    [Child("friend/func/ckb_recent/hhhd")] SceneObject rencentTips;
    [Child("friend/func/ckb_shield")]      UIToggle tog_shield;
    [Child("friend/left/txt_found")]       UIInput iptSearch;
    [Child("friend/left/btn_search")]      Button btnSearch;
    [Child("friend/left/btn_back")]        Button btnBack;
    [Child("friend/left/ScrollView")]      UIScrollView scrollView;
    [Child("friend/left/ScrollView/Grid")] UIGrid grid;
    [Child("friend/left/none")]            SceneObject noneGo;
    [Child("friend/left/none/label")]      UILabel txtNone;
    [Child("friend/left/none/picture")]    SceneObject nonePicture;
    [Child("friend/left/count")]           UILabel txtCount;
    [Child("friend/left/btn_Get")]         Button btn_Get;

    readonly List<TalkVo> contacts = [];
    bool listIsStale;
    /// <summary>The server's second from which on the next search may be sent.</summary>
    int timeTemp;
    /// <summary>A friend is being deleted: the list keeps its place.</summary>
    bool isdeletefriend;

    public bool isSearching;

    /// <summary>Only the rows in view exist. Each is named by the role that it shows.</summary>
    UIList itemCreater => grid.Owner.GetOrAdd<UIList>();

    void InitContacts()
    {
        tog_friend.onChange = tog_rencent.onChange = tog_shield.onChange = OnFuncStateChange;
        iptSearch.characterLimit = LongestSearch;
        iptSearch.onChange = LimitSpecialChar;
        iptSearch.onSubmit = _ => onBtnSearchClick(null);
        btnSearch.onClick = onBtnSearchClick;
        btnBack.onClick = onBtnBackClick;
        btn_Get.onClick = _ => FriendControl.Instance.Request_7_24(FriendControl.Everybody, FriendMode.CollectVigour);
    }

    void setTogValueTrue(UIToggle tog)
    {
        // Setting a tab that is already on would change nothing, so its handler is called
        // directly.
        if (tog.value) OnFuncStateChange(true);
        else After(SubTabDelay, () => tog.value = true);
    }

    public void OnFuncStateChange(bool state)
    {
        if (!state) return;
        Platform.Timers.Cancel(VpTimeId);
        onBtnBackClick(null);
    }

    // ---- drawing

    public void clearFriendList()
    {
        contacts.Clear();
        itemCreater.Fill<FriendItem, TalkVo>(contacts);
        noneGo.Active = false;
    }

    public void updateFriendList()
    {
        listIsStale = false;
        contacts.Clear();
        if (isSearching) contacts.AddRange(Relations.searchResultList?.Select(found => new TalkVo(found)) ?? []);
        else contacts.AddRange(ListOfTab().Select(info => new TalkVo(info)));
        // True only for a black list with entries: the hint then stands beneath the rows, without
        // the picture. Because txtNone lies under noneGo, that object's position is subtracted: a
        // count at (120, -300, 0) and noneGo at (0, 40, 0) put the text at (0, -340, 0).
        bool blocked = !isSearching && tog_shield.value && contacts.Count > 0;
        noneGo.Active = contacts.Count == 0 || blocked;
        nonePicture.Active = contacts.Count == 0;
        txtNone.text = Word(isSearching ? "PrivateChatView_500" : blocked ? "PrivateChatView_1800"
            : tog_friend.value ? "PrivateChatView_300" : "PrivateChatView_400");
        // Beneath a list the hint stands where the count and its button are.
        txtNone.Owner.LocalPosition = blocked ? txtCount.Owner.LocalPosition with { X = 0 } - noneGo.LocalPosition : Vector3.Zero;
        txtCount.Owner.Active = btn_Get.Owner.Active = !blocked;
        rencentTips.Active = Talks.haveUnReadStrangerdMsg;
        CanUseGet();
        ShowCount();
        // The list keeps its place only for a deletion on the friends tab that leaves more than
        // three rows. Going from 5 friends to 4 it stays; from 4 to 3 it is reset.
        if (!isdeletefriend || !tog_friend.value || contacts.Count <= FewFriends) scrollView.ResetPosition();
        itemCreater.Fill<FriendItem, TalkVo>(contacts);
    }

    /// <summary>
    /// Sorts the model's own friends list, not a copy. The black list is returned in the order it
    /// has, and with no tab on the result is empty.
    /// </summary>
    List<PRelationInfo> ListOfTab()
    {
        if (tog_shield.value) return Relations.blacksList;
        var list = tog_friend.value ? Relations.friendsList : tog_rencent.value ? Talks.StrangerList : [];
        list.StableSort(Talks.FriendSortFunc);
        // The contact waiting to be opened goes to the top of the recent list: 11, 12, 13 with 13
        // waiting becomes 13, 11, 12.
        if (tog_rencent.value && issiliaoopen != null && Talks.findStranger(issiliaoopen.roleId) is { } awaited && list.Remove(awaited))
            list.Insert(0, awaited);
        return list;
    }

    internal ItemInfo InfoOf(TalkVo contact) => new()
    {
        isSearching = isSearching, taskVo = contact,
        currentToggle = tog_friend.value ? ItemInfo.Friends : tog_rencent.value ? ItemInfo.Recent : ItemInfo.Blocked,
    };

    public void OnItemCreateComplete(FriendItem item, object data) => item.SetInfo((ItemInfo)data);

    /// <summary>Puts another record in the place of a listed one.</summary>
    public void VisibleFriendItem(TalkVo data, int index, bool active)
    {
        // Stored first, because a contact out of view has no row to update but must still get its
        // new record. The index has to lie within contacts.
        contacts[index] = data;
        if (itemCreater.Entry(index) is not { } row) return;
        row.Active = active;
        row.Entry<FriendItem, TalkVo>()?.SetInfo(InfoOf(data));
    }

    void RefillFriends()
    {
        // Counts by index because VisibleFriendItem writes into contacts, which would make a
        // foreach over it throw. The order and length of the list stay, and contacts who are not
        // friends are left alone.
        for (int i = 0; i < contacts.Count; i++)
            if (Relations.findFriend(contacts[i].roleId) is { } friend) VisibleFriendItem(new(friend), i, true);
        if (curTalkVo != null && Relations.findFriend(curTalkVo.roleId) is { } chosen)
        {
            curTalkVo = new(chosen);
            showRightViewRoleInfo();
        }
        CanUseGet();
    }

    void CanUseGet()
    {
        bool waits = Relations.friendsList.Exists(friend => friend.vigourStatus == FriendMode.CollectVigour);
        btn_Get.isEnabled = waits;
        btn_Get.background?.spriteName = waits ? "diban_5" : "diban_11";
        btn_Get.label?.effectColor = waits ? LitOutline : GreyOutline;
    }

    void ShowCount() => txtCount.text = Relations.maxNum == 0 ? "" : Word("FriendView.Count", Relations.friendNum, Relations.maxNum);

    void OnFriendsChanged()
    {
        // This call still needs isdeletefriend for the scroll position, so the flag may be cleared
        // only afterwards.
        updateFriendList();
        // After a deletion that leaves rows, nobody new is chosen. When the last row is gone,
        // autoSelectFirstOne clears the flag and hides the conversation.
        if (isdeletefriend && contacts.Count > 0) isdeletefriend = false;
        // Whoever was chosen stays, also when the list comes late: what is being written must not go to somebody else.
        else if (curTalkVo != null && contacts.Exists(contact => contact.roleId == curTalkVo.roleId))
            Choose(curTalkVo.roleId);
        else autoSelectFirstOne(null);
    }

    // ---- choosing

    public void autoSelectFirstOne(TalkVo? curTalk)
    {
        isdeletefriend = false;
        // With neither friends nor recent contacts the conversation is hidden even if the list has
        // rows, as a black list may.
        if (contacts.Count == 0 || Relations.friendsList.Count + Talks.StrangerList.Count == 0) HideConversation();
        else if (curTalk != null && issiliaoopen == null) itemCreater.Refresh();
        else Choose((issiliaoopen ?? contacts[0]).roleId);
    }

    public void onFriendItemClick(SceneObject go)
    {
        if (ulong.TryParse(go.Name, out ulong roleId)) Choose(roleId);
    }

    void Choose(ulong roleId)
    {
        // The waiting record is used if it is the chosen role; otherwise a fresh one is looked up,
        // and if none is found the present contact stays.
        curTalkVo = issiliaoopen?.roleId == roleId ? issiliaoopen : FindContact(roleId) ?? curTalkVo;
        issiliaoopen = null;
        if (curTalkVo == null) return;
        ChatView.Instance.SetPrivateChatObject(curTalkVo.name, curTalkVo.roleId);
        showRightView();
        if (isSearching) Talks.AddStranger(curTalkVo);
        rencentTips.Active = Talks.haveUnReadStrangerdMsg;
        itemCreater.Refresh();
    }

    /// <summary>
    /// The first list that knows the role supplies the record, so a friend who was found by a
    /// search opens as a friend and not as a search result.
    /// </summary>
    static TalkVo? FindContact(ulong roleId) =>
        Relations.findFriend(roleId) is { } friend ? new(friend)
        : Relations.findApplyList(roleId) is { } applicant ? new(applicant)
        : Talks.findStranger(roleId) is { } stranger ? new(stranger)
        : Relations.findSearchResult(roleId) is { } found ? new(found)
        : Relations.findBlacks(roleId) is { } blocked ? new(blocked) : null;

    internal bool Shows(TalkVo contact) => rightGo.Active && curTalkVo?.roleId == contact.roleId;

    // ---- searching

    public void setIsSearching(bool value)
    {
        // isSearching is switched off before the input is cleared. LimitSpecialChar reacts to an
        // empty text only during a search, so the clearing cannot start onBtnBackClick again.
        isSearching = btnBack.Owner.Active = value;
        if (value) HideConversation();
        else iptSearch.value = "";
    }

    public void onBtnSearchClick(SceneObject? go)
    {
        string name = iptSearch.value.Trim();
        int now = ServerTime.Instance.Timestamp;
        if (name.Length == 0) return;
        // Holds searches three seconds apart. After one at 100, timeTemp is 103: at 101 the
        // message says 2, at 103 a search goes out. A gap above 3 is let through, so a clock that
        // is set back does not lock the search.
        if (name.Length < ShortestSearch) MessageManager.Show(Word("FriendRecommendListView_400"));
        else if (timeTemp - now is >= 1 and <= SearchPause) MessageManager.Show(Word("FriendRecommendListView_500", timeTemp - now));
        else
        {
            FriendControl.Instance.SendRequestForSearchRole(name);
            timeTemp = now + SearchPause;
        }
    }

    /// <summary>
    /// The search has to be off first, or updateFriendList would draw the results again instead of
    /// the tab's list.
    /// </summary>
    public void onBtnBackClick(SceneObject? go)
    {
        setIsSearching(false);
        updateFriendList();
        autoSelectFirstOne(null);
    }

    void LimitSpecialChar(string text)
    {
        if (text.Length == 0 && isSearching) onBtnBackClick(null);
    }
}
