/*
 * Sends the team requests and receives the server's messages of group 50. NetListener binds each
 * CMD_50_n to its Fun_50_n, which reads the message, checks the result code where that matters and
 * passes the content on, mainly to TeamMode. The requests do not touch MyTeamInfo; the team
 * changes when a message such as 50_2 arrives. Some handlers go further and send a request of
 * their own or open a dialog: founding a team leads to invitations, and a wish for the leadership
 * leads to a question.
 */
namespace Realm.Game.Modules.Teams;

/// <summary>Server traffic of teams: founding, joining, leading and leaving one.</summary>
public class TeamControl : BaseControl<TeamControl>
{
    /// <summary>Where an invitation goes: to everybody, to the guild, or to one player.</summary>
    public const byte ToWorld = 1, ToGuild = 3, ToOne = 4;
    /// <summary>
    /// Byte flags as the messages carry them, in isSelf, isAgree and the confirm byte of
    /// TeamConfirmControl.
    /// </summary>
    public const byte No = 0, Yes = 1;
    /// <summary>
    /// The two arguments of request 50_14, telling whose list is wanted.
    /// </summary>
    const byte GuildMembers = 1, Nearby = 2;

    /// <summary>
    /// A request written with write_50_n is answered in the handler of the same number. Some
    /// handlers, such as those of 50_2, 50_18 and 50_29, have no request here and react to what the
    /// server sends. Until this has run, no handler is bound.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_50_1, Fun_50_1);
        AppNet.main.addCMD(CMD.CMD_50_2, Fun_50_2);
        AppNet.main.addCMD(CMD.CMD_50_3, Fun_50_3);
        AppNet.main.addCMD(CMD.CMD_50_4, Fun_50_4);
        AppNet.main.addCMD(CMD.CMD_50_5, Fun_50_5);
        AppNet.main.addCMD(CMD.CMD_50_6, Fun_50_6);
        AppNet.main.addCMD(CMD.CMD_50_7, Fun_50_7);
        AppNet.main.addCMD(CMD.CMD_50_8, Fun_50_8);
        AppNet.main.addCMD(CMD.CMD_50_9, Fun_50_9);
        AppNet.main.addCMD(CMD.CMD_50_10, Fun_50_10);
        AppNet.main.addCMD(CMD.CMD_50_11, Fun_50_11);
        AppNet.main.addCMD(CMD.CMD_50_12, Fun_50_12);
        AppNet.main.addCMD(CMD.CMD_50_13, Fun_50_13);
        AppNet.main.addCMD(CMD.CMD_50_14, Fun_50_14);
        AppNet.main.addCMD(CMD.CMD_50_15, Fun_50_15);
        AppNet.main.addCMD(CMD.CMD_50_16, Fun_50_16);
        AppNet.main.addCMD(CMD.CMD_50_17, Fun_50_17);
        AppNet.main.addCMD(CMD.CMD_50_18, Fun_50_18);
        AppNet.main.addCMD(CMD.CMD_50_19, Fun_50_19);
        AppNet.main.addCMD(CMD.CMD_50_20, Fun_50_20);
        AppNet.main.addCMD(CMD.CMD_50_21, Fun_50_21);
        AppNet.main.addCMD(CMD.CMD_50_22, Fun_50_22);
        AppNet.main.addCMD(CMD.CMD_50_23, Fun_50_23);
        AppNet.main.addCMD(CMD.CMD_50_24, Fun_50_24);
        AppNet.main.addCMD(CMD.CMD_50_25, Fun_50_25);
        AppNet.main.addCMD(CMD.CMD_50_26, Fun_50_26);
        AppNet.main.addCMD(CMD.CMD_50_27, Fun_50_27);
        AppNet.main.addCMD(CMD.CMD_50_28, Fun_50_28);
        AppNet.main.addCMD(CMD.CMD_50_29, Fun_50_29);
        AppNet.main.addCMD(CMD.CMD_50_30, Fun_50_30);
        AppNet.main.addCMD(CMD.CMD_50_31, Fun_50_31);
        AppNet.main.addCMD(CMD.CMD_50_32, Fun_50_32);
        AppNet.main.addCMD(CMD.CMD_50_33, Fun_50_33);
        AppNet.main.addCMD(CMD.CMD_50_34, Fun_50_34);
        AppNet.main.addCMD(CMD.CMD_50_35, Fun_50_35);
        AppNet.main.addCMD(CMD.CMD_50_36, Fun_50_36);
    }

    // ---- requests

    public void CreateTeam(uint mapId, bool isChat)
    {
        // On a cross map nothing is sent, so the flags below must stay untouched as well.
        if (MapParser.Instance.IsCrossMap)
        {
            MessageManager.Show(Word("TeamControl_2300"));
            return;
        }
        // isJoin makes UpdateMyTeam open TeamSelectView when the team's data arrives, and is
        // cleared there.
        Send(Module_50.write_50_1(mapId));
        (TeamMode.Instance.isJoin, TeamMode.Instance.isChat) = (true, isChat);
    }

    public void QuitTeam() => Send(Module_50.write_50_3());

    /// <param name="roleId">0 calls for anybody.</param>
    public void Invite(byte channel, ulong roleId, bool ignoreCurTeam)
    {
        if (MapParser.Instance.IsCrossMap)
        {
            MessageManager.Show(Word("TeamControl_2400"));
            return;
        }
        // A guild map overrides the channel asked for: the ToWorld call after founding a team goes
        // to the guild there.
        if (MapParser.Instance.IsGuildMap) channel = ToGuild;
        TeamCopyMode.Instance.TeamInvite(channel, roleId);
        Ask(Module_50.write_50_4(channel, roleId));
    }

    public void AgreeInvite(uint teamId, uint mapId) => Send(Module_50.write_50_5(teamId, mapId));

    public void ApplyTeam(uint teamId)
    {
        // Does nothing while the player has a team. OnQuit relies on this order: it clears
        // MyTeamInfo first and applies to the next team afterwards.
        if (TeamMode.Instance.MyTeamInfo == null) Send(Module_50.write_50_6(teamId));
    }

    public void AnswerApply(ulong roleId, bool agree) => Send(Module_50.write_50_7(roleId, agree));
    public void ClearApplyList() => Fetch(Module_50.write_50_8());
    public void GetApplyList() => Fetch(Module_50.write_50_9());
    public void KickOther(ulong roleId) => Send(Module_50.write_50_10(roleId));
    /// <summary>
    /// Changes nothing locally; Fun_50_11 brings the new map and levels back for
    /// TeamMode.OnChangeMap.
    /// </summary>
    public void ChangeMap(uint mapId, ushort minLvl, ushort maxLvl) => Send(Module_50.write_50_11(mapId, minLvl, maxLvl));
    public void SetAutoJoin(byte autoJoin) => Send(Module_50.write_50_12(autoJoin));
    public void GetAvailInviteFriend() => Fetch(Module_50.write_50_13());
    /// <summary>
    /// This and the request for nearby players share the answer 50_14, whose handler treats both
    /// lists alike.
    /// </summary>
    public void GetAvailInviteGuild() => Fetch(Module_50.write_50_14(GuildMembers));
    public void GetAvailInviteNear() => Fetch(Module_50.write_50_14(Nearby));
    public void GetTeamList(uint mapId) => Send(Module_50.write_50_15(mapId));
    public void ViewTeamInfo(uint teamId) => Fetch(Module_50.write_50_16(teamId));
    public void TeamUrge() => Send(Module_50.write_50_21());
    public void TeamRejectInvite(uint teamId, ulong roleId) => Send(Module_50.write_50_22(teamId, roleId));
    public void OutTeam(byte opt) => Send(Module_50.write_50_30(opt));
    public void TeamTransferLeader(ulong roleId) => Send(Module_50.write_50_32(roleId));
    public void RequestTeamTransferLeader() => Send(Module_50.write_50_33());
    /// <summary>
    /// Answers a player who asked for the leadership; Fun_50_33 calls it with Yes or No from its
    /// two buttons.
    /// </summary>
    public void NoticeTeam(byte isAgree, ulong roleId) => Send(Module_50.write_50_34(isAgree, roleId));
    public void Request_50_35(byte isAgree, ulong applyId) => Send(Module_50.write_50_35(isAgree, applyId));
    public void IntoMap(uint mapId, uint npcId) => Send(Module_49.write_49_22(mapId, npcId));

    // Nobody follows a leader, unless a script puts something in the place of these.
    public void CallFollow() { }
    public void CallOffFollow() { }
    public void FollowLeader() { }
    public void ExitFollow() { }

    /// <summary>
    /// The name comes directly before the text, so the words under the key must read on from a
    /// name.
    /// </summary>
    static void Tell(string name, string key) => MessageManager.Show(ChatText.Name(name) + Word(key));

    // ---- answers

    void Fun_50_1(INetData data)
    {
        var reply = data.Read<TeamCreateMsg_50_1>();
        if (!Accepted(reply.code)) return;
        var mode = TeamMode.Instance;
        mode.isCreateTram = true;
        // A team founded for the guild's current map is treated as a guild team, both for the
        // confirmation and for the channel of the call.
        bool forGuild = reply.mapId == GuildMode.Instance.GetSAreaCurMapId();
        if (forGuild && mode.isSAreaWaitCreateOk)
        {
            // Cleared before sending, so the waiting is used up once. This path confirms the map
            // and ends without inviting.
            mode.isSAreaWaitCreateOk = false;
            TeamConfirmControl.Instance.SendConfirmMsg(reply.mapId, Yes);
            return;
        }
        // Role 0 addresses nobody in particular: this is the open call for members.
        Invite(forGuild ? ToGuild : ToWorld, 0, false);
        // The flag asks for one more, personal invitation, once. It goes to the player who is
        // ChatView's clickId when this answer arrives.
        if (!mode.needInviteAfterCreateTeam) return;
        mode.needInviteAfterCreateTeam = false;
        Invite(ToOne, ChatView.Instance.clickId, false);
    }

    /// <summary>
    /// Carries the whole team, not a change, so UpdateMyTeam compares it with the team held so far
    /// to find who came or went.
    /// </summary>
    void Fun_50_2(INetData data) => TeamMode.Instance.UpdateMyTeam(data.Read<TeamInfoMsg_50_2>());
    void Fun_50_3(INetData data) => TeamMode.Instance.OnQuit(data.Read<TeamQuitMsg_50_3>().reason);

    void Fun_50_4(INetData data)
    {
        var reply = data.Read<TeamInviteMsg_50_4>();
        if (Accepted(reply.code)) TeamMode.Instance.OnInvite(reply);
    }

    void Fun_50_5(INetData data)
    {
        var reply = data.Read<TeamAgreeInviteMsg_50_5>();
        // Acts on refusal: an invitation that can no longer be accepted leaves the list. After
        // success the list is emptied by UpdateMyTeam when the team arrives.
        if (!Accepted(reply.code)) TeamMode.Instance.RemoveInvite(reply.teamId);
    }

    void Fun_50_6(INetData data)
    {
        if (Accepted(data.Read<TeamApplyMsg_50_6>().code)) MessageManager.Show(Word("TeamControl_2200"));
    }

    void Fun_50_7(INetData data)
    {
        var reply = data.Read<TeamAnswerApplyMsg_50_7>();
        // The applicant is taken off the list without asking whether the answer was yes or no.
        if (Accepted(reply.code)) TeamMode.Instance.OnAnswerApply(reply.roleId);
    }

    void Fun_50_8(INetData data)
    {
        // An empty list takes the same path as a fetched one, so the views are told in the same
        // way.
        if (Accepted(data.Read<TeamClearApplyMsg_50_8>().code)) TeamMode.Instance.OnApplyList([]);
    }

    void Fun_50_9(INetData data)
    {
        var reply = data.Read<TeamApplyListMsg_50_9>();
        if (Accepted(reply.code)) TeamMode.Instance.OnApplyList(reply.list);
    }

    void Fun_50_10(INetData data)
    {
        var reply = data.Read<TeamKickOtherMsg_50_10>();
        // Removes the figure if the role is a robot. The member list itself is replaced when
        // UpdateMyTeam gets the new team.
        if (Accepted(reply.code)) TeamMode.Instance.TeamKickRole(reply.roleId);
    }

    void Fun_50_11(INetData data)
    {
        var reply = data.Read<TeamChangeMapMsg_50_11>();
        if (reply.code == 0) TeamMode.Instance.OnChangeMap(reply);
        // Every member reports each map that it enters, and only the leader's word counts.
        else if (TeamMode.Instance.IsLeader()) ErrorCodeManager.ShowError(reply.code);
    }

    void Fun_50_12(INetData data)
    {
        var reply = data.Read<TeamAutoJoinMsg_50_12>();
        if (Accepted(reply.code)) TeamMode.Instance.OnAutoJoin(reply.autoJoin);
    }

    /// <summary>
    /// Brings ids alone; TeamMode fills in the rest from the friends list.
    /// </summary>
    void Fun_50_13(INetData data) => TeamMode.Instance.UpdateCanInviteFriend(data.Read<TeamAvailInviteRelaMsg_50_13>().idList);
    void Fun_50_14(INetData data) => TeamMode.Instance.UpdateCanInviteOther(data.Read<TeamAvailInviteOtherMsg_50_14>().list);
    void Fun_50_15(INetData data) => TeamMode.Instance.OnTeamList(data.Read<TeamViewListMsg_50_15>());

    void Fun_50_16(INetData data)
    {
        var reply = data.Read<TeamViewInfoMsg_50_16>();
        if (Accepted(reply.code)) TeamMode.Instance.OnViewTeamInfo(reply);
    }

    void Fun_50_17(INetData data) => TeamMode.Instance.UpdateExpAddRate(data.Read<TeamExpAddRateMsg_50_17>().value);
    void Fun_50_18(INetData data) => TeamMode.Instance.UpdateMember(data.Read<TeamMemberUpdateMsg_50_18>());
    void Fun_50_19(INetData data) => Tell(data.Read<TeamRejectJoinMsg_50_19>().leaderName, "TeamControl_600");
    void Fun_50_20(INetData data) => TeamMode.Instance.OnNewApply(data.Read<TeamNewApplyMsg_50_20>().newApply);

    void Fun_50_21(INetData data)
    {
        var reply = data.Read<TeamUrgeMsg_50_21>();
        // An empty name brings no message, as there would be nobody to put before the text.
        if (Accepted(reply.code) && reply.name != "") Tell(reply.name, "TeamControl_500");
    }

    void Fun_50_22(INetData data) => Tell(data.Read<TeamRejectInviteMsg_50_22>().name, "TeamControl_2100");

    void Fun_50_23(INetData data)
    {
        var reply = data.Read<TeamFollowStateMsg_50_23>();
        // The state arrives as a number; whatever is not 0 means following.
        TeamMode.Instance.UpdateTeamFollowState(reply.state != 0, reply.actor);
    }

    void Fun_50_24(INetData data) { }
    void Fun_50_25(INetData data) { }
    void Fun_50_26(INetData data) { }
    void Fun_50_27(INetData data) { }
    void Fun_50_28(INetData data) { }
    void Fun_50_29(INetData data) => TeamMode.Instance.TeamUpdateState(data.Read<TeamUpdateStateMsg_50_29>().state);
    void Fun_50_30(INetData data) => data.Read<TeamTempOutMsg_50_30>();
    void Fun_50_31(INetData data) => TeamMode.Instance.UpdateMemberSn(data.Read<TeamUpdateMemberSnMsg_50_31>());

    void Fun_50_32(INetData data)
    {
        var reply = data.Read<TeamTransferLeaderMsg_50_32>();
        if (!Accepted(reply.code)) return;
        // With isSelf set a notice is enough. Otherwise the player has to decide in the window,
        // which Fun_50_35 closes again.
        if (reply.isSelf == Yes) MessageManager.Show(Word("TeamControl_1800"));
        else TeamLeaderTransferConfirmView.Instance.OpenView(reply);
    }

    void Fun_50_33(INetData data)
    {
        var reply = data.Read<TeamApplyLeaderMsg_50_33>();
        if (!Accepted(reply.code)) return;
        // With isSelf set the player is the one who asked and gets a notice. Otherwise both
        // buttons answer through NoticeTeam, and the condition given to While ties the question to
        // two facts: this player still leads, and the one who asked is still in the team.
        if (reply.isSelf != No) MessageManager.Show(Word("TeamControl_1600"));
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("TeamControl_1300", ChatText.Name(reply.fromName)), "SELECT_ONE",
                () => NoticeTeam(Yes, reply.fromId), Word("TeamControl_1400"),
                () => NoticeTeam(No, reply.fromId), Word("TeamControl_1500"))
                .While(() => TeamMode.Instance.IsLeader() && TeamMode.Instance.CheckTeamMember(reply.fromId));
    }

    void Fun_50_34(INetData data)
    {
        var reply = data.Read<TeamReplyApplyLeaderMsg_50_34>();
        if (!Accepted(reply.code)) return;
        // Two flags choose among four texts: isSelf Yes with isAgree No gives TeamControl_1000,
        // and isSelf No with isAgree Yes gives TeamControl_1100.
        MessageManager.Show(Word(reply.isSelf == Yes
            ? reply.isAgree == Yes ? "TeamControl_900" : "TeamControl_1000"
            : reply.isAgree == Yes ? "TeamControl_1100" : "TeamControl_1200"));
    }

    void Fun_50_35(INetData data)
    {
        var reply = data.Read<TeamReplyTransferLeaderMsg_50_35>();
        if (!Accepted(reply.code)) return;
        // The new leader's name goes into the text for players without isSelf; the other text
        // needs none.
        MessageManager.Show(reply.isSelf == Yes ? Word("TeamControl_700") : Word("TeamControl_800", ChatText.Name(reply.newLeader)));
        // The offer is settled by this answer, so a window still asking about it must go.
        if (TeamLeaderTransferConfirmView.Instance.IsOpened) TeamLeaderTransferConfirmView.Instance.CloseView();
        FollowLeader();
    }

    void Fun_50_36(INetData data) => TeamMode.Instance.UpdateMyTeamInfo(data.Read<TeamUpdateMemberTurnLvlMsg_50_36>());
}
