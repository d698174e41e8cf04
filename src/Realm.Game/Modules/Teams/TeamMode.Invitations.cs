/*
 * Holds the invitations the player received and the applications to their team, and tells the
 * views of changes through update codes. TeamControl calls in with what the server sent, and some
 * paths call back to it, to accept, refuse or fetch a list. InviteList keeps one invitation for
 * each inviting player, because OnPersonalInvite replaces the earlier one.
 */
namespace Realm.Game.Modules.Teams;

// How players and teams find each other.
public partial class TeamMode
{
    const string InvitationSound = "131114";

    public void OnInvite(TeamInviteMsg_50_4 msg)
    {
        // Calls to the world are dropped here. Of the rest, those for this player become
        // invitations, those for role 0 become chat lines, and those for somebody else are
        // ignored.
        if (msg.channel is not (TeamControl.ToGuild or TeamControl.ToOne)) return;
        if (msg.invitedId == MeVo.instance.Id) OnPersonalInvite(msg);
        else if (msg.invitedId == 0)
        {
            // An upper limit is checked first, as its text names both bounds. Without one, minLvl
            // 50 gives CallFrom and minLvl 1 gives CallAll.
            string call = HasUpperLimit(msg.maxLvl) ? "TeamMode_1600" : msg.minLvl > 1 ? "TeamMode.CallFrom" : "TeamMode.CallAll";
            ChatMode.Instance.AddMsg(msg.roleId, msg.name, msg.turnLvl, msg.sex, msg.job, msg.lvl, msg.vip,
                Word(call, GetMapIdTarget(msg.mapId), msg.teamMemberNum, msg.minLvl, msg.maxLvl, msg.fight),
                (ChatType)msg.channel, msg.bubble, msg.customIcon, true, msg.teamId, msg.mapId);
        }
    }

    void OnPersonalInvite(TeamInviteMsg_50_4 msg)
    {
        var settings = SystemSettingMode.Instance;
        // Accepting goes before declining if both settings are on. A player who accepts
        // automatically but already has a team gets the invitation listed instead.
        if (settings.sysAutoAccept && IsTeamNull()) TeamControl.Instance.AgreeInvite(msg.teamId, msg.mapId);
        else if (!settings.sysAutoAccept && settings.sysAutoDecline) TeamControl.Instance.TeamRejectInvite(msg.teamId, msg.roleId);
        else if (msg.roleId != MeVo.instance.Id)
        {
            InviteList.RemoveAll(earlier => earlier.roleId == msg.roleId);
            InviteList.Add(msg);
            SoundMgr.Instance.PlayUIAudio(InvitationSound);
            DataUpdateWithParam(UPDATE_BE_INVITE, InviteList);
        }
    }

    public void RemoveInvite(uint teamId)
    {
        // A team without an invitation in the list raises no update.
        if (InviteList.Find(invitation => invitation.teamId == teamId) is not { } first) return;
        InviteList.Remove(first);
        DataUpdateWithParam(UPDATE_REMOVE_INVITE, teamId);
    }

    /// <summary>Forgets invitations that were answered or have run out. The list, the prompt and the balloon all hear of it.</summary>
    public void DropInvites(Predicate<TeamInviteMsg_50_4> which)
    {
        InviteList.RemoveAll(which);
        DataUpdateWithParam(UPDATE_BE_INVITE, InviteList);
    }

    public void OnNewApply(PTeamApply apply)
    {
        MessageManager.Show(ChatText.Name(apply.name) + Word("TeamMode_400"));
        // Stays set until OnApplyList receives the list requested below.
        _ShowIvite = true;
        TeamControl.Instance.GetApplyList();
    }

    public void OnApplyList(List<PTeamApply> list)
    {
        (ApplyList, _ShowIvite) = (list, false);
        DataUpdateWithParam(UPDATE_TEAM_APPLY_LIST, list);
    }

    public void OnAnswerApply(ulong roleId)
    {
        // Null means that there is no list to take the applicant from.
        if (ApplyList == null) return;
        ApplyList.RemoveAll(apply => apply.id == roleId);
        DataUpdateWithParam(UPDATE_TEAM_APPLY_LIST, ApplyList);
    }

    /// <summary>
    /// The server names friends by id alone, so the rest comes from the friends list; an id not
    /// found there is left out.
    /// </summary>
    public void UpdateCanInviteFriend(List<ulong> idList) => UpdateCanInviteOther(
    [
        .. FriendMode.Instance.friendsList.Where(friend => idList.Contains(friend.roleId)).Select(friend => new PTeamApply
        {
            id = friend.roleId, job = friend.job, lvl = friend.lvl, name = friend.name, sex = friend.sex, customIcon = friend.customIcon,
            fightPoint = friend.fightpoint, turnLvl = (byte)friend.turnLvl,
        }),
    ]);

    public void UpdateCanInviteOther(List<PTeamApply> list) => DataUpdateWithParam(UPDATE_CAN_INVITE, list);
    public void OnTeamList(TeamViewListMsg_50_15 msg) => DataUpdateWithParam(UPDATE_TEAM_LIST, msg);
}
