/*
 * Holds the private conversations in memory, keeps the recent contacts in order and works out
 * which partners have unread lines. Messages enter through AddPrivChatMsg and UpdateOffLineMsg,
 * which add the lines and announce them by dispatchPrivChatUpdateEvent. Older lines come from a
 * log for each partner, read when the conversation is first asked for with the friends window
 * open, and put before those already held. The unread flags are stored, not computed on demand, so
 * checkPrivMsgUnRead has to run after a change to what is read.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>The player's private conversations, the recent contacts, and what of them is unread.</summary>
public sealed partial class PrivateChatMode : BaseMode<PrivateChatMode>
{
    public const int UPDATE_PRIVATE_CHAT_MSG = 100;         // lines were added for PrivChatEventRoleId
    public const int UPDATE_PRIVATE_CHAT_MSG_ALL = 101;     // its log was merged
    public const int UPDATA_STANGER = 22;                   // the contacts were replaced

    /// <summary>
    /// Kept for each partner in memory, and so in the log too, which is written from there.
    /// </summary>
    public const int MostLines = 30;

    /// <summary>
    /// The higher weight stands first. When both contacts have WeightAbsent, sortFunc falls back to
    /// fight points.
    /// </summary>
    const byte WeightAbsent = 0, WeightOnline = 2, WeightTalked = 3, WeightUnread = 4, WeightOpen = 10, WeightSpouse = 11;

    /// <summary>Who has lately written or been written to, friends too.</summary>
    public List<PRelationInfo> StrangerList = [];
    public readonly Dictionary<ulong, PrivChatVo> PrivChatRecordDic = [];
    /// <summary>For whom the friends window was opened; 0 for nobody.</summary>
    public ulong PrivChatOpenViewRoleId;
    /// <summary>
    /// DataUpdate is given a code but no partner; listeners read here whom the event concerns.
    /// </summary>
    public ulong PrivChatEventRoleId;
    public bool haveUnReadMsg, haveUnReadFriendMsg, haveUnReadStrangerdMsg;

    // ---- questions

    /// <summary>While the friends window is open this also begins to read the partner's log, which arrives by its event.</summary>
    public PrivChatVo? findPrivChat(ulong roleId)
    {
        // Begun once for each partner, as BeginReading skips those it knows. The return below does
        // not wait for it, so it may be null or lack the older lines.
        if (FriendView.Instance.IsOpened) BeginReading(roleId);
        return PrivChatRecordDic.GetValueOrDefault(roleId);
    }

    public PRelationInfo? findStranger(ulong roleId) => FriendMode.Find(StrangerList, roleId);

    public bool checkMsgUnRead(ulong roleId) => checkMsgUnRead(findPrivChat(roleId));

    /// <summary>
    /// The last line decides: after an own answer, which is stored as read, the conversation counts
    /// as read. Partners on the black list do not count.
    /// </summary>
    public bool checkMsgUnRead(PrivChatVo? conversation) =>
        conversation is { contentList: [.., { isRead: false }] } && FriendMode.Instance.findBlacks(conversation.roleId) == null;

    /// <summary>Who has last written something that is unread; none when all is read.</summary>
    public PRelationInfo? NewestWriter()
    {
        if (!haveUnReadMsg) return null;
        PrivChatVo? newest = null;
        foreach (var conversation in PrivChatRecordDic.Values)
            if (checkMsgUnRead(conversation) && (newest == null || conversation.contentList[^1].time >= newest.contentList[^1].time))
                newest = conversation;
        return newest == null ? null : FriendMode.Instance.findFriend(newest.roleId) ?? findStranger(newest.roleId);
    }

    // ---- the order of contacts

    public int StrangerSortFunc(PRelationInfo a, PRelationInfo b) => FriendSortFunc(a, b);

    public int FriendSortFunc(PRelationInfo a, PRelationInfo b) =>
        sortFunc(a.roleId, b.roleId, a.isOnline != 0, b.isOnline != 0, a.fightpoint, b.fightpoint);

    public int sortFunc(ulong roleIdA, ulong roleIdB, bool isOnlineA, bool isOnlineB, ulong fightpointA, ulong fightpointB)
    {
        // When both have lines, the newer conversation comes first and weights are not asked. With
        // times 100 and 200, 200.CompareTo(100) is positive, which puts b first.
        if ((Newest(roleIdA), Newest(roleIdB)) is ({ } a, { } b)) return b.time.CompareTo(a.time);
        int weightA = getWeight(roleIdA, isOnlineA), weightB = getWeight(roleIdB, isOnlineB);
        // Weights 2 and 4 give 2, so b comes first. Equal weights above 0 give 0, and StableSort
        // leaves the two as they stood. Two zeros are decided by the greater fight point.
        return weightA != WeightAbsent || weightB != WeightAbsent ? weightB - weightA : fightpointB.CompareTo(fightpointA);
    }

    /// <summary>
    /// The first rule that fits wins: an unread line lifts a contact even when offline, while an
    /// offline one with all read falls to 0.
    /// </summary>
    public byte getWeight(ulong roleId, bool isOnline) =>
        roleId == PrivChatOpenViewRoleId ? WeightOpen
        : roleId == MeVo.instance.loveId ? WeightSpouse
        : Newest(roleId) switch
        {
            { isRead: false } => WeightUnread,
            _ when !isOnline => WeightAbsent,
            null => WeightOnline,
            _ => WeightTalked,
        };

    /// <summary>
    /// Asks through findPrivChat, so sorting contacts may begin to read their logs while the window
    /// is open.
    /// </summary>
    PrivChatRecord? Newest(ulong roleId) => findPrivChat(roleId) is { contentList: [.., var last] } ? last : null;

    // ---- lines

    public void AddPrivChatMsg(ChatPrivateChatMsg_10_2 reply)
    {
        // Stored as read, so an own line does not raise the unread flags. For a voice line content
        // takes the recording's id.
        Add(reply.roleId, new()
        {
            time = ServerTime.Instance.Timestamp, isSelf = true, isRead = true, soundLen = reply.soundLen, bubble = reply.bubble,
            content = reply.soundLen != 0 ? reply.soundId : reply.content,
        });
        dispatchPrivChatUpdateEvent(reply.roleId, UPDATE_PRIVATE_CHAT_MSG);
    }

    public void AddPrivChatMsg(ChatContentPushMsg_10_3 push)
    {
        Add(push.senderId, new()
        {
            time = ServerTime.Instance.Timestamp, soundLen = push.soundLen, bubble = push.bubble,
            content = push.soundLen != 0 ? push.soundId : push.content,
        });
        // Before the event, or an open list would lack the one who has just written.
        PutInFront(new()
        {
            roleId = push.senderId, name = push.senderName, job = push.senderJob, lvl = push.senderLvl, vip = push.senderVip, isOnline = 1,
            fightpoint = push.senderFightpoint, customIcon = push.senderCustomIcon, sex = push.senderSex, turnLvl = (byte)push.turnLvl,
        });
        // The new line has isRead false, so the flags have to be counted again before listeners
        // look at them.
        checkPrivMsgUnRead();
        dispatchPrivChatUpdateEvent(push.senderId, UPDATE_PRIVATE_CHAT_MSG);
    }

    public void UpdateOffLineMsg(ChatOfflineWordsMsg_10_23 reply)
    {
        ulong sender = reply.player.roleId;
        // Friends, recent contacts and applicants are listed already; anyone else needs an entry
        // here to be found as a contact.
        if (FriendMode.Instance.findFriend(sender) == null && findStranger(sender) == null
            && FriendMode.Instance.findApplyList(sender) == null)
            StrangerList.Insert(0, reply.player);
        ConversationWith(sender);
        foreach (var words in reply.list) Add(sender, new() { time = (int)words.sendTime, content = words.words });
        checkPrivMsgUnRead();
        // One event serves all the lines, since ShowMsgs draws whatever follows its last drawn
        // record.
        dispatchPrivChatUpdateEvent(sender, UPDATE_PRIVATE_CHAT_MSG);
    }

    /// <summary>For scripts: the contacts come with the friends, so this list is not needed.</summary>
    public void UpdateStanger(List<PStranger> list) { }

    PrivChatVo ConversationWith(ulong roleId) =>
        PrivChatRecordDic.TryGetValue(roleId, out var known) ? known : PrivChatRecordDic[roleId] = new() { roleId = roleId };

    void Add(ulong roleId, PrivChatRecord record) => contentListAdd(ConversationWith(roleId).contentList, record, roleId, writeLog: true);

    public void contentListAdd(List<PrivChatRecord> list, PrivChatRecord record, ulong roleId, bool writeLog)
    {
        list.Add(record);
        if (list.Count > MostLines) list.RemoveAt(0);
        // While an older log is not merged, marking the partner could let the writer replace it.
        // Merge marks the partner afterwards if lines are held by then.
        if (writeLog && !HasUnmergedLog(roleId)) MarkChanged(roleId);
    }

    /// <summary>Puts older lines before the list: the newest of them, as far as there is room.</summary>
    public void contentListAddFront(List<PrivChatRecord> list, List<PrivChatRecord> records) =>
        list.InsertRange(0, records.TakeLast(MostLines - list.Count));

    public void markMsgRead(PrivChatVo? conversation)
    {
        if (conversation == null) return;
        var lines = conversation.contentList;
        // Stops at the first read line from the end; that is enough, because checkMsgUnRead looks
        // at the last line alone.
        for (int i = lines.Count - 1; i >= 0 && !lines[i].isRead; i--) lines[i].isRead = true;
        checkPrivMsgUnRead();
    }

    public void checkPrivMsgUnRead()
    {
        haveUnReadMsg = haveUnReadFriendMsg = haveUnReadStrangerdMsg = false;
        foreach (var conversation in PrivChatRecordDic.Values)
        {
            if (!checkMsgUnRead(conversation)) continue;
            haveUnReadMsg = true;
            if (FriendMode.Instance.findFriend(conversation.roleId) != null) haveUnReadFriendMsg = true;
            else haveUnReadStrangerdMsg = true;
            // With both set, no further conversation can change the result.
            if (haveUnReadFriendMsg && haveUnReadStrangerdMsg) return;
        }
    }

    public void dispatchPrivChatUpdateEvent(ulong roleId, int code)
    {
        PrivChatEventRoleId = roleId;
        DataUpdate(code);
    }

    // ---- contacts

    public void AddStranger(ChatVo vo)
    {
        if (findStranger(vo.senderId) != null) return;
        var entry = EntryOf(new(vo), isOnline: true);
        // Without fight points, and added at the end, the newcomer comes after others of equal
        // rank; PutInFront gives the better place.
        entry.fightpoint = 0;
        StrangerList.Add(entry);
        StrangerList.StableSort(StrangerSortFunc);
    }

    public void AddStranger(TalkVo vo)
    {
        if (findStranger(vo.roleId) == null) PutInFront(EntryOf(vo, vo.isOnline));
    }

    public void AddStrangerSort(TalkVo vo) => PutInFront(EntryOf(vo, isOnline: true));

    static PRelationInfo EntryOf(TalkVo vo, bool isOnline) => new()
    {
        roleId = vo.roleId, name = vo.name, job = vo.job, lvl = vo.lvl, sex = vo.sex, isOnline = isOnline ? (byte)1 : (byte)0, vip = vo.vip,
        fightpoint = vo.fightpoint, customIcon = vo.customIcon, turnLvl = vo.returnLvl,
    };

    void PutInFront(PRelationInfo entry)
    {
        // Removed first, so that a partner is listed once and with the newest data. Put at the
        // front, the new entry stays ahead of equals in the stable sort.
        RemoveStranger(entry.roleId);
        StrangerList.Insert(0, entry);
        StrangerList.StableSort(StrangerSortFunc);
    }

    public void RemoveStranger(ulong roleId)
    {
        if (findStranger(roleId) is { } entry) StrangerList.Remove(entry);
    }

    /// <summary>A role has logged in. What was said stays in the logs, which are read anew.</summary>
    public void clearList()
    {
        // Has to come first: the logs are written from the dictionary and chatChangeRoles, both
        // emptied below.
        SaveLogs();
        StrangerList.Clear();
        PrivChatRecordDic.Clear();
        // Lets BeginReading read each log again.
        hasLoadLogRoles.Clear();
        chatChangeRoles.Clear();
        checkPrivMsgUnRead();
    }

    public override void Clear()
    {
        // Saved before the base class clears, while the conversations are still held.
        SaveLogs();
        base.Clear();
    }
}
