/*
 * Keeps MyTeamInfo in step with the server. UpdateMyTeam replaces it whole, smaller handlers
 * change single fields, and OnQuit clears it; the views learn of a change through update codes
 * such as UPDATE_MYTEAM. The order of steps matters in UpdateMyTeam and OnQuit, because Member,
 * CheckTeamMember and IsLeader answer for the team held at that moment. Robots are taken from a
 * list of their own and added both to the members and to ListTeammate.
 */
using System.Globalization;

namespace Realm.Game.Modules.Teams;

// What the server tells of the player's own team.
public partial class TeamMode
{
    /// <summary>
    /// The values are those of msg.type on the wire, from Place 1 to Guild 6, so the order must not
    /// change.
    /// </summary>
    enum MemberField { Place = 1, Level, Name, Power, State, Guild }

    /// <summary>A member's place is told as map × this + line.</summary>
    const ulong LinesOfAMap = 100_000;
    const byte ByThemselves = 1;

    public override void InitMode() => RobotrandomnameMode.Instance.LoadRandomNameData(null);

    public void UpdateMyTeam(TeamInfoMsg_50_2 msg)
    {
        // MyTeamInfo stays the old team until it is replaced further down; the search for who
        // joined depends on that.
        var (info, before) = (msg.info, MyTeamInfo);
        if (before != null)
        {
            if (info.list.Find(member => !CheckTeamMember(member.id)) is { } joined)
                MessageManager.Show(Word("TeamMode_300", ChatText.Name(joined.name)));
            // Compared only within the same team, since after a change of team everybody would
            // seem to have left. Robots are skipped because TakeRobots has not yet added them to
            // the new list.
            if (before.teamId == info.teamId && before.list.Find(member => !IsRobot(member.id) && !info.list.Exists(one => one.id == member.id)) is { } gone)
                MessageManager.Show(Word("TeamMode.Left", ChatText.Name(gone.name)));
        }
        else if (info.list.Count > 1 && MapParser.Instance.IsWildMap && LeaderOf(info.list) is { } leader && IsOpenCountry(leader.mapId))
            TeamControl.Instance.FollowLeader();
        // Belonging to a team settles the invitations still open.
        InviteList.Clear();
        DataUpdateWithParam(UPDATE_BE_INVITE, InviteList);

        // Must run before MyTeamInfo is replaced: it looks up the robots' names in the old team.
        TakeRobots(info, msg.robotList);
        MyTeamInfo = info;
        // Must run after the replacement, so that CheckTeamMember judges by the new team. The old
        // members are included so that those who left lose the team's colour.
        Recolour([.. before?.list ?? [], .. info.list]);
        // A leader has nobody to follow, so a state left from before is dropped.
        if (MeVo.instance.TeamFollowState && IsLeader()) MeVo.instance.TeamFollowState = false;
        DataUpdateWithParam(UPDATE_MYTEAM, info);
        // Set by CreateTeam or by OnQuit when the player goes over to another team. Both are
        // cleared, so later updates of the same team do not open the window again.
        if (!isJoin && !isExit) return;
        isJoin = isExit = false;
        TeamSelectView.Instance.OpenView(false, 0);
    }

    public static bool IsOpenCountry(uint mapId) =>
        BaseDataMgr.instance.GetMapVo(mapId) is { type: MapTypeConst.WILD_BOSS_MAP, subtype: 1 };

    void TakeRobots(PTeam info, List<PRobot> robots)
    {
        var dungeon = TeamCopyMode.Instance;
        // Rebuilt from the message each time, so robots that are no longer sent disappear.
        dungeon.ListTeammate.Clear();
        foreach (var robot in robots)
        {
            var teammate = VoUtils.ToPlayerVo(robot)!;
            var listed = info.list.Find(member => member.id == teammate.Id);
            // Every change of the team brings all robots again: who has a name keeps it.
            string name = (listed ?? Member(teammate.Id))?.name ?? RobotrandomnameMode.Instance.getRandomName(teammate.sex, teammate.Id + info.teamId);
            // An empty name leaves the one the robot came with.
            if (name != "") teammate.Name = name;
            if (listed != null) (teammate.HairId, teammate.HatId, teammate.GlassesId) = (listed.hair, listed.hat, listed.glasses);
            dungeon.ListTeammate.Add(teammate);
            // Robots of this team that the server did not list become members here; one with
            // another teamId stays out of the member list.
            if (listed == null && robot.teamId == info.teamId) info.list.Add(GetTeamMember(teammate));
        }
        if (dungeon.IsTeammateRobot() && MapParser.Instance.MapVo is { with_robot: true }) MapControl.Instance.createTeammateRobot();
    }

    /// <summary>Who comes or goes changes the colour of their name on the map.</summary>
    void Recolour(List<PTeamMember> concerned)
    {
        foreach (var member in concerned)
        {
            // The player's own name is left alone, and members who are not on this map have no
            // figure to colour.
            if (member.id == MeVo.instance.Id || AppMap.Instance.GetPlayer($"{member.id}") is not { } player) continue;
            bool isEnemy = SkillMode.Instance.CheckEmenyByFightMode(MeVo.instance, player.PlayerVo);
            player.ResetNameColor(false, isEnemy, CheckTeamMember(member.id));
            player.ResetHealth(isEnemy);
        }
    }

    public static void ShowQuitReason(byte reason)
    {
        // Reasons other than 1 to 3 pass without a message.
        if (reason switch { 1 => "TeamCopyControl_100", 2 => "TeamCopyControl_200", 3 => "TeamCopyControl_1000", _ => null } is { } key)
            MessageManager.Show(Word(key));
    }

    public void OnQuit(byte reason)
    {
        ShowQuitReason(reason);
        // Copied first, because the former members are still needed for Recolour once the team is
        // gone.
        List<PTeamMember> former = [.. Members];
        foreach (var member in former) TeamKickRole(member.id);
        (MyTeamInfo, ApplyList, _ShowIvite) = (null, [], false);
        // Runs after the team is cleared, so that nobody counts as a member any more.
        Recolour(former);
        MeVo.instance.TeamFollowState = false;
        TeamCopyMode.Instance.isMatching = false;
        TeamCopyMode.Instance.UpdateRobot(null);
        BloodTaskMode.Instance.deleteTeamTask();
        MainBottomView.Instance.ShowTeamFollowTips(false);
        DataUpdateWithParam(UPDATE_MYTEAM, null);

        // Quitting may be the first half of a change of team. The application has to wait until
        // here, because ApplyTeam sends nothing while MyTeamInfo is set.
        if (joinNewTeam && newTeamId != 0)
        {
            TeamControl.Instance.ApplyTeam(newTeamId);
            (joinNewTeam, newTeamId) = (false, 0);
        }
        if (TeamBeInviteShortCutMenuView.Instance.TakeChosenInvite() is not { } invitation) return;
        // Makes the next UpdateMyTeam open TeamSelectView for the new team.
        isExit = true;
        TeamControl.Instance.AgreeInvite(invitation.teamId, invitation.mapId);
    }

    /// <summary>Sends a robot away; players leave the map by themselves.</summary>
    public void TeamKickRole(ulong roleId)
    {
        // For a player this does nothing, so OnQuit can call it for each former member.
        if (!IsRobot(roleId)) return;
        var teammates = TeamCopyMode.Instance.ListTeammate;
        if (AppMap.Instance.GetPlayer($"{roleId}") == null) teammates.Clear();
        else
        {
            PlayerMgr.Instance.removePlayer(roleId, false, true);
            teammates.RemoveAll(robot => robot.Id == roleId);
        }
    }

    public void OnChangeMap(TeamChangeMapMsg_50_11 msg)
    {
        // An answer that arrives after the team is gone is dropped.
        if (MyTeamInfo is not { } team) return;
        (team.mapId, team.minLvl, team.maxLvl) = (msg.mapId, msg.minLvl, msg.maxLvl);
        DataUpdateWithParam(UPDATE_MYTEAM, team);
    }

    public void OnAutoJoin(byte autoJoin) => MyTeamInfo?.autoJoin = autoJoin;
    public void OnViewTeamInfo(TeamViewInfoMsg_50_16 msg) => TeamInfoView.Instance.OpenView(msg.info, msg.expAddRate, false);

    /// <param name="value">In hundredths of a percent.</param>
    public void UpdateExpAddRate(uint value) => DataUpdateWithParam(UPDATE_EXP_RATE, ExpAddRate = value / 100);

    public void UpdateMember(TeamMemberUpdateMsg_50_18 msg)
    {
        if (Member(msg.roleId) is not { } member) return;
        // NumberStyles.None takes digits alone: "120" is read, while "-5" and " 5" are not.
        bool isNumber = ulong.TryParse(msg.value, NumberStyles.None, CultureInfo.InvariantCulture, out ulong number);
        switch ((MemberField)msg.type)
        {
            // The name comes before the number check because it is text; the fields after that
            // check need a number, and without one the method ends with no update.
            case MemberField.Name: member.name = msg.value; break;
            case var _ when !isNumber: return;
            case MemberField.Place:
                (member.mapId, member.instance) = ((uint)(number / LinesOfAMap), (uint)(number % LinesOfAMap));
                OfferToFollow(member);
                break;
            // A number too large for the field matches no case, so the member keeps the old value
            // instead of a truncated one.
            case MemberField.Level when number <= ushort.MaxValue: member.lvl = (ushort)number; break;
            case MemberField.Power: member.fightPoint = number; break;
            case MemberField.State when number <= byte.MaxValue: member.state = (byte)number; break;
            case MemberField.Guild: member.guildId = number; break;
        }
        DataUpdateWithParam(UPDATE_MYTEAM, MyTeamInfo);
    }

    void OfferToFollow(PTeamMember moved)
    {
        uint map = moved.mapId;
        // The question comes when the leader, not the player, has moved, and when this map asks
        // for such tips. Players with sysAutoConfirm on are not asked.
        if (MapParser.Instance.MapVo is not { teamdungeon_tips: 1 } || moved.pos != LeaderPos || moved.id == MeVo.instance.Id
            || !NeedLeaderTips(map) || SystemSettingMode.Instance.sysAutoConfirm) return;
        // The condition given to While holds as long as that member still leads, is still on the
        // offered map, and the player is not there yet.
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("TeamMode_1500", MapParser.Instance.GetMapName(map)), "OK_CANCEL", () =>
        {
            MapMode.Instance.changeScene(map);
            AppMap.Instance.me?.SetHalfAi(!BattleMode.Instance.IsHalfAutoSystem);
            AppMap.Instance.me?.SetTaskMonster(null);
        }).While(() => Member(moved.id) is { pos: LeaderPos } leader && leader.mapId == map && MapParser.Instance.MapId != map);
    }

    public void UpdateTeamFollowState(bool state, byte actor)
    {
        // A repeated state would bring the same message again, so it ends here.
        if (state == MeVo.instance.TeamFollowState) return;
        MeVo.instance.TeamFollowState = state;
        DataUpdateWithParam(UPDATE_FOLLOW_STATE, state);
        // The text depends on who caused the change: starting by themselves gives TeamMode_500,
        // being made to stop gives TeamMode_800.
        MessageManager.Show(Word(state
            ? actor == ByThemselves ? "TeamMode_500" : "TeamMode_600"
            : actor == ByThemselves ? "TeamMode_700" : "TeamMode_800"));
    }

    public void TeamUpdateState(byte state)
    {
        if (MyTeamInfo == null) return;
        MyTeamInfo.state = state;
        DataUpdateWithParam(UPDATE_MYTEAM, MyTeamInfo);
    }

    public void UpdateMemberSn(TeamUpdateMemberSnMsg_50_31 msg)
    {
        // A message about somebody who is not in the team is ignored.
        if (Member(msg.roleId) is not { } member) return;
        member.sn = msg.sn;
        DataUpdateWithParam(UPDATE_MYTEAM, MyTeamInfo);
    }

    /// <summary>
    /// A role that is not in the team is passed over: with no member found, the assignment does not
    /// take place.
    /// </summary>
    public void UpdateMyTeamInfo(TeamUpdateMemberTurnLvlMsg_50_36 msg) => Member(msg.roleId)?.turnLvl = msg.turnLvl;
}
