/*
 * Links the friends window and its model to the server. Requests go out as module 7 messages; the
 * answers and pushes that come in are unpacked here and handed to FriendMode, which stores them
 * and raises the events. NetListener has to run before an answer can be handled, since it ties
 * each command to its method. Sending a request changes none of FriendMode's lists: they change
 * when the server's message arrives. What an answer needs to know about its request is kept in
 * accepts, or, for vigour, in FriendMode.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>Server traffic of friends, the black list, enemies and gifts of vigour.</summary>
[MadeAtFirstUse]
public sealed class FriendControl : BaseControl<FriendControl>
{
    /// <summary>In place of a role: all applicants, or all friends.</summary>
    public const ulong Everybody = 0;

    /// <summary>What the player has answered to each applicant: the reply does not say.</summary>
    readonly Dictionary<ulong, bool> accepts = [];

    static FriendMode Mode => FriendMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_7_1, Fun_7_1);
        AppNet.main.addCMD(CMD.CMD_7_2, Fun_7_2);
        AppNet.main.addCMD(CMD.CMD_7_3, Fun_7_3);
        AppNet.main.addCMD(CMD.CMD_7_4, Fun_7_4);
        AppNet.main.addCMD(CMD.CMD_7_5, Fun_7_5);
        AppNet.main.addCMD(CMD.CMD_7_6, Fun_7_6);
        AppNet.main.addCMD(CMD.CMD_7_7, Fun_7_7);
        AppNet.main.addCMD(CMD.CMD_7_8, Fun_7_8);
        AppNet.main.addCMD(CMD.CMD_7_9, Fun_7_9);
        AppNet.main.addCMD(CMD.CMD_7_10, Fun_7_10);
        AppNet.main.addCMD(CMD.CMD_7_11, Fun_7_11);
        AppNet.main.addCMD(CMD.CMD_7_12, Fun_7_12);
        AppNet.main.addCMD(CMD.CMD_7_14, Fun_7_14);
        AppNet.main.addCMD(CMD.CMD_7_17, Fun_7_17);
        AppNet.main.addCMD(CMD.CMD_7_18, Fun_7_18);
        AppNet.main.addCMD(CMD.CMD_7_19, Fun_7_19);
        AppNet.main.addCMD(CMD.CMD_7_20, Fun_7_20);
        AppNet.main.addCMD(CMD.CMD_7_21, Fun_7_21);
        AppNet.main.addCMD(CMD.CMD_7_22, Fun_7_22);
        AppNet.main.addCMD(CMD.CMD_7_23, Fun_7_23);
        AppNet.main.addCMD(CMD.CMD_7_24, Fun_7_24);
        AppNet.main.addCMD(CMD.CMD_7_25, Fun_7_25);
        // The handlers are registered first, so that the answer finds Fun_7_1 in place. Without a
        // connection nothing is asked for here.
        if (AppNet.main.connected) SendRequestForFriendInfo();
    }

    public void OpenView() => FriendView.Instance.OpenView();

    // ---- requests

    public void SendRequestForFriendInfo() => Send(Module_7.write_7_1());
    public void SendFriendAskInfo(ulong roleId) => Send(Module_7.write_7_2(roleId));

    /// <summary>
    /// Notes the choice before sending, because Fun_7_4 looks it up by the role in the answer. For
    /// Everybody it is noted under each applicant's own id: with roles 11 and 12 in askList,
    /// accepting all sets accepts[11] and accepts[12] to true, while a single 0 goes to the server.
    /// </summary>
    public void ReplyFriendAskInfo(ulong roleId, bool accept)
    {
        if (roleId != Everybody) accepts[roleId] = accept;
        else foreach (var ask in Mode.askList) accepts[ask.roleId] = accept;
        Send(Module_7.write_7_4(roleId, accept ? (byte)1 : (byte)0));
    }

    public void SendDeleteFriendInfo(ulong roleId) => Send(Module_7.write_7_6(roleId));
    public void MoveToBlackList(ulong roleId) => Send(Module_7.write_7_7(roleId));
    public void SendFriendAskByName(string name) => Send(Module_7.write_7_10(name));
    public void SendDeleteBlackList(ulong roleId) => Send(Module_7.write_7_11(roleId));
    public void SendRequestForNearByInfo() => Send(Module_7.write_7_18());
    public void SendRequestForSearchRole(string name) => Send(Module_7.write_7_19(name));
    public void SendRequestForAskListInfo() => Send(Module_7.write_7_20());
    public void RequestRevengeInfo() => Send(Module_7.write_7_22());
    public void RequestDeleteRevenge(ulong roleId) => Send(Module_7.write_7_23(roleId));

    /// <summary>
    /// The status doubles as the wanted action: 1 collects, 2 gives. When collecting, the player's
    /// present vigour is kept in CurVigour, from which FriendMode later works out the gain: with 40
    /// now and 45 when the message is shown, it tells of 5.
    /// </summary>
    public void Request_7_24(ulong roleId, byte vigourStatus)
    {
        Send(Module_7.write_7_24(roleId, vigourStatus));
        if (vigourStatus == FriendMode.CollectVigour) Mode.CurVigour = MeVo.instance.vigour;
    }

    // ---- answers

    void Fun_7_1(INetData data)
    {
        var reply = data.Read<RelationInfoMsg_7_1>();
        Mode.SetFriendInfoList(reply.friends, reply.blacks, reply.recently);
    }

    void Fun_7_2(INetData data) => Succeeded(data.Read<RelationAcceptMsg_7_2>().code, "FriendControl.Asked");

    /// <summary>
    /// Shows the given word when the code passes Accepted, and tells the caller whether the code is
    /// zero. Fun_7_7 acts on that result; the answers to a friend request only need the message.
    /// </summary>
    static bool Succeeded(ushort code, string word)
    {
        if (Accepted(code)) MessageManager.Show(Word(word));
        return code == 0;
    }

    void Fun_7_3(INetData data)
    {
        var ask = data.Read<RelationPushAcceptMsg_7_3>().applyInfo;
        // A repeated application only refreshes the known entry, so it gives no second message.
        if (!Mode.AddFriendAskMsg(ask)) return;
        MessageManager.Show(Word("FriendView.FriendAsk", ChatText.Name(ask.name)));
        PrivateChatMode.Instance.checkPrivMsgUnRead();
    }

    void Fun_7_4(INetData data)
    {
        var reply = data.Read<RelationAnswerAcceptMsg_7_4>();
        // Takes the remembered choice out, so that it is used once. With none remembered for this
        // role accept is false, and AcceptFriend adds nobody but still drops the application.
        accepts.Remove(reply.roleId, out bool accept);
        Mode.AcceptFriend(reply, Accepted(reply.code) && accept);
        PrivateChatMode.Instance.checkPrivMsgUnRead();
    }

    /// <summary>
    /// Any answer but 0 counts as a yes and puts the role among the friends. The message is shown
    /// either way, put together from the name, the verdict and a closing word.
    /// </summary>
    void Fun_7_5(INetData data)
    {
        var reply = data.Read<RelationPushAnswerMsg_7_5>();
        if (reply.answer != 0) Mode.AddFriend(reply.role);
        MessageManager.Show(ChatText.Name(reply.role.name) + Word(reply.answer != 0 ? "FriendControl.Accept" : "FriendControl.Reject")
            + Word("FriendControl.FriendAsk"));
    }

    void Fun_7_6(INetData data)
    {
        var reply = data.Read<RelationDeleteMsg_7_6>();
        // The friend stays listed until the server agrees; a refused deletion leaves the model as
        // it was.
        if (Accepted(reply.code)) Mode.DeleteFriend(reply.roleId);
    }

    void Fun_7_7(INetData data)
    {
        var reply = data.Read<RelationMoveMsg_7_7>();
        if (Succeeded(reply.code, "FriendControl.Suc")) Mode.MoveToBlackList(reply.roleId);
    }

    void Fun_7_8(INetData data) => Mode.DeleteFriend(data.Read<RelationPushDelMsg_7_8>().roleId);

    void Fun_7_9(INetData data)
    {
        var reply = data.Read<RelationPushOnlineMsg_7_9>();
        Mode.SetFriendOlineInfo(reply.roleId, reply.isOnline);
    }

    void Fun_7_10(INetData data) => Succeeded(data.Read<RelationAcceptNameMsg_7_10>().code, "FriendControl.Asked");

    void Fun_7_11(INetData data)
    {
        var reply = data.Read<RelationDeleteBlackMsg_7_11>();
        if (Accepted(reply.code)) Mode.DeleteBlackList(reply.roleId);
    }

    void Fun_7_12(INetData data)
    {
        var reply = data.Read<RelationFriendsLvlMsg_7_12>();
        Mode.SetFriendLvl(reply.roleId, reply.lvl);
    }

    void Fun_7_14(INetData data)
    {
        var reply = data.Read<RelationUpdateIntimateMsg_7_14>();
        Mode.SetFriendIntimate(reply.roleId, reply.intimate);
    }

    void Fun_7_17(INetData data)
    {
        var reply = data.Read<RelationFriendsCountMsg_7_17>();
        Mode.SetFriendNumInfo(reply.nowCount, reply.maxCount);
    }

    void Fun_7_18(INetData data) => Mode.SetNearbyPlayerInfo(data.Read<RelationNearMsg_7_18>().near);

    void Fun_7_19(INetData data)
    {
        var reply = data.Read<RelationSearchFriendMsg_7_19>();
        // A refused search keeps the earlier results and raises no event.
        if (Accepted(reply.code)) Mode.SetSearchResultInfo(reply.list);
    }

    void Fun_7_20(INetData data) => Mode.UpdateFriendAskList(data.Read<RelationApplyListMsg_7_20>().list);
    void Fun_7_21(INetData data) => Mode.ChangeFriend(data.Read<RelationUpdateFriendMsg_7_21>().friend);
    void Fun_7_22(INetData data) => Mode.UpdateRevengeList(data.Read<RelationEnemyInfoMsg_7_22>().list);

    void Fun_7_23(INetData data)
    {
        var reply = data.Read<RelationDeleteEnemyMsg_7_23>();
        if (Accepted(reply.code)) Mode.DeleteRevengeItem(reply.roleId);
    }

    void Fun_7_24(INetData data)
    {
        var reply = data.Read<RelationGainVigourMsg_7_24>();
        if (Accepted(reply.code)) Mode.GainVigour(reply);
    }

    /// <summary>
    /// One message can add, change or remove several entries; UpdateList reads from it which list
    /// and which operation is meant.
    /// </summary>
    void Fun_7_25(INetData data) => Mode.UpdateList(data.Read<RelationOperateListMsg_7_25>());
}
