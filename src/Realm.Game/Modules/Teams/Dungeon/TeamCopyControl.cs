/*
 * Turns the server's dungeon messages into changes of TeamCopyMode, windows and notices.
 * NetListener binds command numbers to handlers; a handler reads its message out of the data and
 * passes it on, and several stop first when Accepted refuses the result code. TeamCopyMode then
 * tells its listeners through DataUpdate. The public handlers at the end are not bound here and
 * mostly serve the own-team part of TeamCopyMode.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>What the server tells of matching, robots, praise and the first to clear a dungeon.</summary>
public class TeamCopyControl : BaseControl<TeamCopyControl>
{
    /// <summary>
    /// 49_5 is left out because TeamConfirmControl binds that number and reads it as a different
    /// message type from the one that the public CMD_49_5 below expects.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_49_2, Fun_49_2);
        AppNet.main.addCMD(CMD.CMD_49_3, Fun_49_3);
        AppNet.main.addCMD(CMD.CMD_49_4, Fun_49_4);
        AppNet.main.addCMD(CMD.CMD_49_7, CMD_49_7);
        AppNet.main.addCMD(CMD.CMD_49_11, CMD_49_11);
        AppNet.main.addCMD(CMD.CMD_49_13, CMD_49_13);
        AppNet.main.addCMD(CMD.CMD_49_14, CMD_49_14);
        AppNet.main.addCMD(CMD.CMD_49_15, CMD_49_15);
        AppNet.main.addCMD(CMD.CMD_49_16, CMD_49_16);
        AppNet.main.addCMD(CMD.CMD_49_17, CMD_49_17);
        AppNet.main.addCMD(CMD.CMD_49_19, Fun_49_19);
        AppNet.main.addCMD(CMD.CMD_49_20, Fun_49_20);
        AppNet.main.addCMD(CMD.CMD_49_21, Fun_49_21);
        AppNet.main.addCMD(CMD.CMD_49_22, Fun_49_22);
        AppNet.main.addCMD(CMD.CMD_49_27, Fun_49_27);
        AppNet.main.addCMD(CMD.CMD_49_28, Fun_49_28);
        AppNet.main.addCMD(CMD.CMD_49_29, Fun_49_29);
        AppNet.main.addCMD(CMD.CMD_49_30, Fun_49_30);
        AppNet.main.addCMD(CMD.CMD_49_32, Fun_49_32);
    }

    static TeamCopyMode Mode => TeamCopyMode.Instance;

    /// <summary>
    /// Puts the highest damage first: for 300 on the left and 500 on the right it compares 500 with
    /// 300, gives a positive number, and the 300 moves back.
    /// </summary>
    public int SortList(PMemberGrade left, PMemberGrade right) => right.damage.CompareTo(left.damage);

    void Fun_49_2(INetData data)
    {
        if (!Accepted(data.Read<TeamDungeonMatchMsg_49_2>().code)) return;
        // The window takes its dungeon name from Mode.mapId, which StartMatch stores before the
        // request goes out, not from this reply.
        TeamCopyMatchView.Instance.OpenView();
        Mode.isMatching = true;
        if (BloodTaskView.Instance.IsOpened) BloodTaskView.Instance.CloseView();
    }

    // The match has ended for the client when it asked: the code is not looked at.
    void Fun_49_3(INetData data) => Mode.UpdateMatchCancel();

    /// <summary>
    /// The arrival of the message is enough, its content is not read. IsTeamFull then starts the
    /// ready check, but only on the leader's client, with a full team and on a wild map; for the
    /// others the match window just closes.
    /// </summary>
    void Fun_49_4(INetData data)
    {
        Mode.isMatching = false;
        TeamConfirmControl.Instance.IsTeamFull();
        if (TeamCopyMatchView.Instance.IsOpened) TeamCopyMatchView.Instance.CloseView();
        GuildRobberView.Instance.OnMatched();
    }

    void CMD_49_7(INetData data) => Mode.UpdateMemberDamage(data.Read<TeamDungeonMemberDamageMsg_49_7>().list);
    void CMD_49_11(INetData data) => TeamCopyFirstKillView.Instance.OpenView(data.Read<TeamDungeonFirstKillerMsg_49_11>());
    void CMD_49_13(INetData data) => Mode.UpdateActivityState(data.Read<TeamDungeonActivityStateMsg_49_13>().state);

    void CMD_49_14(INetData data)
    {
        Mode.teamCopyRateList = data.Read<TeamDungeonGradeInfoMsg_49_14>().list;
        // Sorts the stored list in place, so teamCopyRateList itself is in order afterwards;
        // members with equal damage keep the server's order.
        Mode.teamCopyRateList.StableSort(SortList);
    }

    void CMD_49_15(INetData data)
    {
        var reply = data.Read<TeamDungeonPraiseMemberMsg_49_15>();
        if (!Accepted(reply.code)) return;
        // The name is looked up by role id in the grades that 49_14 delivered, so a player who is
        // not in that list brings up no notice.
        foreach (var praised in Mode.teamCopyRateList.Where(member => member.id == reply.roleId))
            MessageManager.Show(Word("TeamCopyControl_700") + ChatText.Name(praised.name) + Word("TeamCopyControl_800"));
    }

    void CMD_49_16(INetData data)
    {
        // Replaces the count with the server's total, while 49_17 adds one to it for each praise
        // that comes in later.
        Mode.zanNum = data.Read<TeamDungeonPraiseInfoMsg_49_16>().num;
        Mode.DataUpdate(TeamCopyMode.UPDATE_ZAN);
    }

    void CMD_49_17(INetData data)
    {
        Mode.zanNum++;
        MessageManager.Show(ChatText.Name(data.Read<TeamDungeonRecvPraiseMsg_49_17>().name) + Word("TeamCopyControl_900"));
        Mode.DataUpdate(TeamCopyMode.UPDATE_RECEIVEZAN);
    }

    void Fun_49_19(INetData data) => Mode.UpdateRobot(data.Read<TeamDungeonMirrorMsg_49_19>().list);
    void Fun_49_20(INetData data) => data.Read<TeamDungeonResultMsg_49_20>();
    void Fun_49_21(INetData data) => data.Read<TeamDungeonDamageRankMsg_49_21>();
    void Fun_49_22(INetData data) => Accepted(data.Read<TeamDungeonEnterMapMsg_49_22>().code);
    void Fun_49_27(INetData data) => Mode.UpdateTeamDungeonTaskCount(data.Read<TeamDungeonTaskCountMsg_49_27>());
    void Fun_49_28(INetData data) => Mode.ShowIntoCopyTips(data.Read<TeamDungeonNotifyEnterMapMsg_49_28>().mapId);
    void Fun_49_29(INetData data) => Accepted(data.Read<TeamDungeonHalfwayEnterMapMsg_49_29>().code);
    void Fun_49_30(INetData data) => Mode.UpdateTeamDungeonQuitFlag(data.Read<TeamDungeonQuitFlagMsg_49_30>().flag);
    void Fun_49_32(INetData data) => Mode.UpdateRobotMaster(data.Read<TeamDungeonUpdateMirrorOwerMsg_49_32>());

    // ---- for servers on which a dungeon has a team of its own: a script registers these

    public void CMD_49_5(INetData data) => Mode.TeamInfo = data.Read<TeamDungeonTeamInfoMsg_49_5>();

    public void CMD_49_6(INetData data)
    {
        // The team is cleared before the reason is shown, so listeners to UPDATE_QUIT_TEAM already
        // find team id 0.
        Mode.QuitTeamOk();
        TeamMode.ShowQuitReason(data.Read<TeamDungeonQuitTeamMsg_49_6>().reason);
    }

    public void CMD_49_8(INetData data) { }
    public void CMD_49_10(INetData data) => data.Read<TeamDungeonKickOtherMsg_49_10>();

    public void CMD_49_12(INetData data)
    {
        var reply = data.Read<TeamDungeonCanInvitePeopleMsg_49_12>();
        Mode.UpdateCanInviteList(reply.relationList, reply.guildMemberList);
    }

    public void CMD_49_18(INetData data)
    {
        var reply = data.Read<TeamDungeonChangeMapMsg_49_18>();
        // A refusal leaves the team's map as it was and announces nothing.
        if (!Accepted(reply.code)) return;
        Mode.ChangeCopy(reply.mapId);
        MessageManager.Show(Word("TeamCopyControl_1100") + TeamMode.MapName(reply.mapId));
    }
}
