/*
 * Keeps the record of a dungeon's own team, who may be invited and how soon again. Setting
 * TeamInfo is the main way in: it reports who has left, stores the record, works out IsLeader,
 * notifies listeners and shows the list window. Outside a city the window is put off through
 * bShowTeamNext until EnterSceneOk runs in one. CheckCanInvite and CheckInviteCd guard
 * invitations, and the Update methods store lists and notify.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

// For servers on which a dungeon has a team of its own, beside the player's. Scripts feed it and fill in the requests.
public partial class TeamCopyMode
{
    public const byte CHANNEL_WORLD = 1, CHANNEL_FRIEND = 2, CHANNEL_GUILD = 2;
    const uint MapWithoutWindow = 96203;
    const float InviteSeconds = 15, ListSeconds = 60;

    /// <summary>Those who may be invited.</summary>
    public List<ulong> friendList = [], guildMemberList = [];
    public List<PTeamListInfo>? ListTeamList;
    TeamDungeonTeamInfoMsg_49_5 _teamInfo = new();
    public bool IsLeader;
    /// <summary>When each player was last invited.</summary>
    readonly Dictionary<ulong, double> inviteCds = [];
    /// <summary>The list of the dungeons opens in the next city.</summary>
    public bool bShowTeamNext;
    /// <summary>
    /// The server time from which RequestCanInvite starts a new waiting period.
    /// </summary>
    public double inviteCd;

    static bool IsInCity => MapParser.Instance.MapVo is { type: MapTypeConst.CITY_MAP };

    public TeamDungeonTeamInfoMsg_49_5 TeamInfo
    {
        get => _teamInfo;
        set
        {
            // Must run before the field is replaced, since it compares the old members with the
            // new ones. IsLeader in turn is set before DataUpdate, so that listeners read the new
            // value.
            ShowQuitTipMatching(value);
            _teamInfo = value;
            IsLeader = value.list.Exists(member => member.id == MeVo.instance.Id && member.pos == TeamMode.LeaderPos);
            DataUpdate(UPDATE_TEAM_INFO);
            CheckShowTeamView();
        }
    }

    public void GetTeamCopyList() { }
    public void CreateTeam(uint mapId) { }
    public void QuitTeam() { }
    public void AgreeInvite(uint teamId, uint mapId) { }
    public void KickOther(ulong roleId) { }
    public void Request49_18(uint mapId) { }

    public void ShowQuitTipMatching(TeamDungeonTeamInfoMsg_49_5 teamInfo)
    {
        // With another team id the missing names are not departures. Within one team, going from
        // A, B, C to A, C reports B.
        if (_teamInfo.teamId != teamInfo.teamId) return;
        foreach (var gone in _teamInfo.list.Where(before => !teamInfo.list.Exists(member => member.id == before.id)))
            MessageManager.Show(ChatText.Name(gone.name) + Word("TeamCopyMode_100"));
    }

    public void CheckShowTeamView()
    {
        if (IsInCity) ShowTeamView();
        else bShowTeamNext = true;
    }

    public void ShowTeamView()
    {
        bShowTeamNext = false;
        // For MapWithoutWindow the window stays shut, yet the pending flag is cleared and the
        // depths are reset all the same.
        if (TeamInfo.mapId != MapWithoutWindow && !TeamCopyView.Instance.IsOpened) TeamCopyView.Instance.OpenView();
        ViewManager.resetAllDepth();
    }

    public void EnterSceneOk()
    {
        // A scene that is not a city leaves the flag set, so the window still waits for the next
        // one.
        if (IsInCity && bShowTeamNext) ShowTeamView();
    }

    public void QuitTeamOk()
    {
        (TeamInfo.teamId, bShowTeamNext) = (0, false);
        // An empty list never counts as the same robots in UpdateRobot, so deaths and damage are
        // forgotten every time.
        UpdateRobot([]);
        DataUpdate(UPDATE_QUIT_TEAM);
    }

    public void ChangeCopy(uint mapId)
    {
        TeamInfo.mapId = mapId;
        DataUpdate(UPDATE_CHANGECOPY);
    }

    public void UpdateTeamList(List<PTeamListInfo> list)
    {
        ListTeamList = list;
        DataUpdate(UPDATE_TEAM_LIST);
    }

    // ---- invitations

    public bool CheckCanInvite(ulong roleId)
    {
        // Id 0 skips the search among the members and only has to pass the waiting time, under one
        // key shared by all calls with 0.
        if (roleId == 0 || !TeamInfo.list.Exists(member => member.id == roleId)) return CheckInviteCd(roleId);
        MessageManager.ShowError(Word("TeamCopyMode_200"));
        return false;
    }

    /// <summary>
    /// A true answer also records the time, so calling this merely to look starts the wait. A
    /// refusal leaves the earlier time alone and does not lengthen it.
    /// </summary>
    public bool CheckInviteCd(ulong roleId)
    {
        double now = Platform.Clocks.Game;
        if (inviteCds.TryGetValue(roleId, out double last) && now - last <= InviteSeconds)
        {
            // Invited at 100 and tried again at 104, the player is told 11 seconds. The cast drops
            // fractions, and exactly 15 seconds later is still refused.
            MessageManager.ShowError((int)(InviteSeconds - (now - last)) + Word("TeamCopyMode_300"));
            return false;
        }
        inviteCds[roleId] = now;
        return true;
    }

    public void UpdateCanInviteList(List<ulong> list1, List<ulong> list2)
    {
        (friendList, guildMemberList) = (list1, list2);
        DataUpdate(UPDATE_CAN_INVITE);
    }

    public List<PRelationInfo> GetCanInviteFriends() =>
        FriendMode.Instance.friendsList.FindAll(friend => friendList.Contains(friend.roleId));

    public List<PGuildMember> GetCanInviteGuildMembers()
    {
        GuildMode.Instance.CheckMemberInfos();
        // When the guild's list is not found the result is empty, not null.
        return GuildMode.Instance.GetGuildMembersList(MeVo.instance.guildId)?.list.FindAll(one => guildMemberList.Contains(one.id)) ?? [];
    }

    /// <summary>Only says that an invitation has gone out.</summary>
    public void TeamInvite(byte channel, ulong roleId) =>
        MessageManager.Show(Word(channel == CHANNEL_WORLD ? "TeamCopyMode_1000" : "TeamCopyMode_1100"));

    public void RequestCanInvite(uint mapId)
    {
        // At time 1000 the limit moves to 1060; calls before then change nothing, so they do not
        // push it further out.
        if (ServerTime.Instance.Timestamp >= inviteCd) inviteCd = (double)ServerTime.Instance.Timestamp + ListSeconds;
    }
}
