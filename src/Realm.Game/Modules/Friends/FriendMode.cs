/*
 * Holds the player's friends, black list, applications, nearby players, search results and
 * enemies, and raises a numbered event through DataUpdate when they change. FriendControl calls in
 * with the server's messages; the window reads the lists and looks roles up by id. Recent contacts
 * live in PrivateChatMode, but online changes and list updates reach them from here. A list is
 * changed before its event is raised, so that listeners read the new state. Replacing a known
 * friend or blocked role by a newer record raises no event by itself.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>The player's relations as the server tells them. Recent contacts are kept by <see cref="PrivateChatMode"/>.</summary>
public sealed class FriendMode : BaseMode<FriendMode>
{
    public const int FRIEND = 1;                    // a friend came or went, or the server changed one of the lists
    public const int BLACKLIST = 2;
    public const int NEARBY = 3;
    public const int ASKLIST = 4;
    public const int FRIENDNUM = 5;
    public const int SEARCHRESULT = 6;
    public const int UPDATE_REVENGE_INFO = 7, DELETE_REVENGE_INFO = 8;
    public const int UPDATE_ISONLINE = 9;           // of somebody who is neither a friend nor blocked
    /// <summary>
    /// Both names stand for 10, so a listener gets a vigour change and any other change of a friend
    /// as the same event.
    /// </summary>
    public const int UPDATE_VIGOURSTATUS = 10, FRIEND_2 = 10;   // a friend changed in place
    public const int FRIEND_INTIMATE = 11;          // with the player's spouse
    public const int FRIEND_LIST_INIT = 12;

    /// <summary>What can be done about a friend's vigour, and what the player asks for.</summary>
    public const byte CollectVigour = 1, GiveVigour = 2;

    const byte FriendList = 1, RecentList = 2, Added = 1, Changed = 2;
    /// <summary>Gifts that are collected together are told in one message.</summary>
    const float GainPause = 0.1f;

    public List<PRelationNear>? searchResultList { get; set; }
    public List<PRelationInfo>? recentList { get; set; }
    /// <summary>The latest kill first.</summary>
    public List<PRelationEnemy>? revengeList;
    public ushort friendNum { get; set; }
    public ushort maxNum { get; set; }
    public List<PRelationInfo> friendsList { get; set; } = [];
    public List<PRelationInfo> blacksList { get; set; } = [];
    public List<PRelationNear> nearByList { get; set; } = [];
    public List<PRelationApply> askList { get; set; } = [];
    public bool IsFriendListInit;
    public ulong PrivChatOpenViewRoleId;
    /// <summary>The event that is being raised tells of a deletion.</summary>
    public bool DeleteFriendFlag;
    public int VpTimeId;
    /// <summary>The player's vigour before the last collecting.</summary>
    public ushort CurVigour;

    static List<PRelationInfo> Strangers => PrivateChatMode.Instance.StrangerList;

    // ---- questions

    public override bool ShowTips => askList.Count > 0;

    public PRelationInfo? findFriend(ulong roleId) => Find(friendsList, roleId);
    public PRelationInfo? findBlacks(ulong roleId) => Find(blacksList, roleId);
    public PRelationApply? findApplyList(ulong roleId) => askList.Find(ask => ask.roleId == roleId);
    public PRelationNear? findNearByList(ulong roleId) => nearByList.Find(near => near.roleId == roleId);
    public PRelationNear? findSearchResult(ulong roleId) => searchResultList?.Find(found => found.roleId == roleId);

    internal static PRelationInfo? Find(List<PRelationInfo> list, ulong roleId)
    {
        foreach (var info in list)
            if (info.roleId == roleId) return info;
        return null;
    }

    public string GetRelationStr(ulong uid) =>
        Word(findFriend(uid) != null ? "FriendMode_600" : findBlacks(uid) != null ? "FriendMode_700" : "FriendMode_800");

    // ---- friends

    public void SetFriendInfoList(List<PRelationInfo> friendsList, List<PRelationInfo> blacksList, List<PRelationInfo> recentList)
    {
        (this.friendsList, this.blacksList, PrivateChatMode.Instance.StrangerList) = (friendsList, blacksList, recentList);
        // Needs friendsList to be set already. It only turns the flag on: with the spouse absent
        // or offline, loveOnline keeps its value.
        if (findFriend(MeVo.instance.loveId) is { isOnline: 1 }) MeVo.instance.loveOnline = true;
        SortFriends();
        IsFriendListInit = true;
        PrivateChatMode.Instance.checkPrivMsgUnRead();
        DataUpdate(FRIEND_LIST_INIT);
        DataUpdate(FRIEND);
        DataUpdate(BLACKLIST);
    }

    /// <summary>
    /// Online friends come first, and within each group the higher intimate. As (isOnline,
    /// intimate), the entries (1, 50), (0, 900), (1, 80) end up as (1, 80), (1, 50), (0, 900).
    /// </summary>
    void SortFriends() => friendsList.StableSort(static (a, b) => (b.isOnline, b.intimate).CompareTo((a.isOnline, a.intimate)));

    /// <summary>
    /// Puts the new record in the place of every entry with the same role and tells whether there
    /// was one. It neither sorts nor raises an event; that is left to the caller.
    /// </summary>
    static bool Replace(List<PRelationInfo> list, PRelationInfo info)
    {
        bool found = false;
        for (int i = 0; i < list.Count; i++)
            if (list[i].roleId == info.roleId) (list[i], found) = (info, true);
        return found;
    }

    public void AddFriend(PRelationInfo info)
    {
        if (Replace(friendsList, info)) return;
        friendsList.Add(info);
        SortFriends();
        DataUpdate(FRIEND);
    }

    public void DeleteFriend(ulong roleId)
    {
        // Both the answer and the push about a deletion lead here. Whichever comes second finds no
        // friend, so no second event is raised.
        if (findFriend(roleId) is not { } friend) return;
        friendsList.Remove(friend);
        // The flag is up only while DataUpdate runs, so listeners have to read it during the
        // event.
        DeleteFriendFlag = true;
        DataUpdate(FRIEND);
        DeleteFriendFlag = false;
    }

    public void ChangeFriend(PRelationInfo friend) => Replace(friendsList, friend);

    public void SetFriendOlineInfo(ulong roleId, byte online)
    {
        var friend = findFriend(roleId);
        // Somebody blocked who is not a friend is dealt with here alone; the recent contacts are
        // then left untouched.
        if (friend == null && findBlacks(roleId) is { } blocked)
        {
            blocked.isOnline = online;
            DataUpdate(BLACKLIST);
            return;
        }
        friend?.isOnline = online;
        if (friend != null) SortFriends();
        // A friend can also be a recent contact, so both records get the new state. A role that is
        // in no list still ends in UPDATE_ISONLINE.
        foreach (var contact in Strangers)
            if (contact.roleId == roleId) contact.isOnline = online;
        DataUpdate(friend != null ? FRIEND_2 : UPDATE_ISONLINE);
    }

    public void SetFriendLvl(ulong roleId, ushort lvl)
    {
        if (findFriend(roleId) is not { } friend) return;
        friend.lvl = lvl;
        DataUpdate(FRIEND_2);
    }

    public void SetFriendIntimate(ulong roleId, uint intimate)
    {
        if (findFriend(roleId) is not { } friend) return;
        friend.intimate = intimate;
        DataUpdate(FRIEND_2);
        if (roleId == MeVo.instance.loveId) DataUpdate(FRIEND_INTIMATE);
    }

    public void SetFriendNumInfo(ushort friendNum, ushort maxNum)
    {
        (this.friendNum, this.maxNum) = (friendNum, maxNum);
        DataUpdate(FRIENDNUM);
    }

    /// <summary>
    /// listOpt 1 means friends, 2 recent contacts, anything else the black list; operate 1 adds, 2
    /// changes, anything else removes. Adding a listed role or removing an unknown one changes
    /// nothing, but the event is still raised, once for each entry. With listOpt 2, operate 1 and
    /// roles 11 and 12, of which 11 is known, only 12 is added and FRIEND is raised twice.
    /// </summary>
    public void UpdateList(RelationOperateListMsg_7_25 msg)
    {
        foreach (var info in msg.relationInfo)
        {
            var list = msg.listOpt switch { FriendList => friendsList, RecentList => Strangers, _ => blacksList };
            var known = Find(list, info.roleId);
            if (msg.operate == Changed) Replace(list, info);
            else if (msg.operate == Added && known == null) list.Add(info);
            else if (msg.operate != Added && known != null) list.Remove(known);
            PrivateChatMode.Instance.checkPrivMsgUnRead();
            DataUpdate(msg.operate == Changed ? FRIEND_2 : FRIEND);
        }
    }

    public void GainVigour(RelationGainVigourMsg_7_24 msg)
    {
        if (msg.clientOpt == CollectVigour)
        {
            // Each further reply puts the message off again. With a pause of 0.1, replies at 0,
            // 0.05 and 0.12 give one message at 0.22.
            Platform.Timers.Cancel(VpTimeId);
            VpTimeId = Platform.Timers.After(GainPause, ShowVigourGain, Main.Session);
        }
        else if (msg.clientOpt == GiveVigour) MessageManager.Show(Word("FriendMode_500"));
        // A reply whose role is not a listed friend still gives its message, but changes no
        // status.
        if (findFriend(msg.roleId) is not { } friend) return;
        friend.vigourStatus = msg.vigourStatus;
        DataUpdate(UPDATE_VIGOURSTATUS);
    }

    void ShowVigourGain()
    {
        VpTimeId = 0;
        MessageManager.Show(Word("FriendMode_400", MeVo.instance.vigour - CurVigour));
    }

    /// <summary>For scripts; the recent contacts need no help.</summary>
    public void Updaterencent() { }

    // ---- the black list

    public void AddBlackList(PRelationInfo info)
    {
        if (Replace(blacksList, info)) return;
        blacksList.Add(info);
        DataUpdate(BLACKLIST);
    }

    /// <summary>
    /// Looks through friends, nearby players and applications one after another, since a role can
    /// be in several, and takes it out of each. The blocked entry is made from the record found
    /// there; nearby players and applicants are written as online. A role in none of the three adds
    /// nothing here.
    /// </summary>
    public void MoveToBlackList(ulong roleId)
    {
        if (findFriend(roleId) is { } friend)
        {
            AddBlackList(friend);
            friendsList.Remove(friend);
            DataUpdate(FRIEND);
        }
        if (findNearByList(roleId) is { } near)
        {
            AddBlackList(new() { roleId = roleId, sex = near.sex, name = near.name, job = near.job, lvl = near.lvl, isOnline = 1 });
            nearByList.Remove(near);
            DataUpdate(NEARBY);
        }
        if (findApplyList(roleId) is { } ask)
        {
            AddBlackList(
                new() { roleId = roleId, sex = ask.sex, name = ask.name, job = ask.job, lvl = ask.lvl, vip = ask.vip, isOnline = 1 });
            DeleteFriendAskInfo(roleId);
        }
        PrivateChatMode.Instance.checkPrivMsgUnRead();
    }

    public void DeleteBlackList(ulong roleId)
    {
        if (findBlacks(roleId) is { } blocked && blacksList.Remove(blocked)) DataUpdate(BLACKLIST);
    }

    // ---- applications

    public void UpdateFriendAskList(List<PRelationApply> list)
    {
        askList = list;
        DataUpdate(ASKLIST);
    }

    /// <returns>Whether the applicant is a new one.</returns>
    public bool AddFriendAskMsg(PRelationApply ask)
    {
        int at = askList.FindIndex(known => known.roleId == ask.roleId);
        if (at >= 0)
        {
            // The newer application takes the old one's place in the list, without an event.
            askList[at] = ask;
            return false;
        }
        askList.Add(ask);
        DataUpdate(ASKLIST);
        return true;
    }

    public void AcceptFriend(RelationAnswerAcceptMsg_7_4 data, bool accept)
    {
        // The friend's record is built from the application, so an accepted role that is no longer
        // in askList is not added.
        if (accept && findApplyList(data.roleId) is { } ask)
        {
            AddFriend(new()
            {
                roleId = data.roleId, sex = ask.sex, name = ask.name, job = ask.job, lvl = ask.lvl, vip = ask.vip,
                fightpoint = ask.fightpoint, isOnline = data.isOnline ? (byte)1 : (byte)0,
            });
            ChatMode.Instance.SendPrivateMsg(new SendMesVo
            {
                sendChatType = (byte)ChatType.SiLiao, content = Word("FriendMode_900"), privateChatName = ask.name,
                privateChatRoleId = data.roleId,
            });
            MessageManager.Show(Word("FriendMode_100"));
        }
        // Comes last because the application is read above. It also runs on a refusal.
        DeleteFriendAskInfo(data.roleId);
    }

    public void DeleteFriendAskInfo(ulong roleId)
    {
        if (findApplyList(roleId) is { } ask && askList.Remove(ask)) DataUpdate(ASKLIST);
    }

    // ---- other players

    public void SetNearbyPlayerInfo(List<PRelationNear> list)
    {
        nearByList = list;
        DataUpdate(NEARBY);
    }

    public void SetSearchResultInfo(List<PRelationNear> list)
    {
        searchResultList = list;
        DataUpdate(SEARCHRESULT);
    }

    public void UpdateRevengeList(List<PRelationEnemy> list)
    {
        revengeList = list;
        // Sorts the stored list itself, as both names refer to the same object. Kill times 100,
        // 300, 200 become 300, 200, 100 before listeners see them.
        list.StableSort(static (a, b) => b.killTime.CompareTo(a.killTime));
        DataUpdate(UPDATE_REVENGE_INFO);
    }

    public void DeleteRevengeItem(ulong roleId)
    {
        // Before the first list arrives revengeList is null, and the call does nothing.
        if (revengeList?.Find(enemy => enemy.roleId == roleId) is { } found && revengeList.Remove(found)) DataUpdate(UPDATE_REVENGE_INFO);
    }
}
