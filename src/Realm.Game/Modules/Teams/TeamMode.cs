namespace Realm.Game.Modules.Teams;

/// <summary>The player's team as the server last told it, with the applications to it and the invitations to others.</summary>
public partial class TeamMode : BaseMode<TeamMode>
{
    public const byte UPDATE_TEAM_LIST = 1;         // with the reply that lists the teams
    public const byte UPDATE_TEAM_APPLY_LIST = 3;   // with the applications
    public const byte UPDATE_MYTEAM = 4;            // with the team; with none after leaving
    public const byte UPDATE_CAN_INVITE = 5;        // with those who may be invited
    public const byte UPDATE_EXP_RATE = 6;          // with the bonus
    public const byte UPDATE_BE_INVITE = 7;         // with the invitations
    public const byte UPDATE_FOLLOW_STATE = 8;      // with whether the player follows
    public const byte UPDATE_REMOVE_INVITE = 10;    // with the team whose invitation is gone

    public const int MostMembers = 4;
    /// <summary>Values of a member's <c>pos</c>, <c>sn</c> and <c>state</c>.</summary>
    public const byte LeaderPos = 1, Away = 1, Offline = 2;
    /// <summary>The value of a team's <c>autoJoin</c> with which it takes whoever asks.</summary>
    public const byte OpenToAll = 0;
    /// <summary>A robot in the ready check and the dungeon, but a player in the menus of the team.</summary>
    public const ulong BorderId = 1_000_000_000;
    const uint InviteSecondsRow = 1140, UsualInviteSeconds = 10;

    public bool isCreateTram;
    /// <summary>The player has asked to join a team, or has left one: the next team opens its window.</summary>
    public bool isJoin, isExit;
    public bool isChat;
    /// <summary>The team is being founded in order to invite the player who was clicked in the chat.</summary>
    public bool needInviteAfterCreateTeam;
    /// <summary>After leaving, the player applies to <see cref="newTeamId"/>.</summary>
    public bool joinNewTeam;
    public uint newTeamId;
    float beInviteCD;
    public List<PTeamApply>? ApplyList { get; set; }
    public PTeam? MyTeamInfo { get; set; }
    /// <summary>The team is being founded in order to enter the guild's secret area.</summary>
    public bool isSAreaWaitCreateOk;
    /// <summary>In percent.</summary>
    public uint ExpAddRate { get; set; }
    /// <summary>Somebody has applied, and the list has not come since.</summary>
    bool _ShowIvite;
    /// <summary>The oldest first; one for each inviter.</summary>
    public List<TeamInviteMsg_50_4> InviteList = [];

    /// <summary>None without a team.</summary>
    public IReadOnlyList<PTeamMember> Members => (IReadOnlyList<PTeamMember>?)MyTeamInfo?.list ?? [];

    public bool IsShowApplyTips => IsLeader() && (_ShowIvite || ApplyList is { Count: > 0 });
    public bool ShowIvite => MyTeamInfo != null ? _ShowIvite : InviteList.Count > 0;

    /// <summary>Seconds for which the main screen offers an invitation.</summary>
    public float BeInviteCD => beInviteCD != 0 ? beInviteCD
        : beInviteCD = Misc.Num(InviteSecondsRow) is > 0 and var seconds ? seconds : UsualInviteSeconds;

    public bool MeIsLeave
    {
        get => Member(MeVo.instance.Id)?.sn == Away;
        set => Member(MeVo.instance.Id)?.sn = value ? Away : (byte)0;
    }

    public static bool IsRobot(ulong id) => id < BorderId;
    public static PTeamMember? LeaderOf(List<PTeamMember>? members) => members?.Find(static member => member.pos == LeaderPos);

    public bool IsTeamNull() => MyTeamInfo is not { list.Count: > 0 };
    public bool IsLeader() => LeaderOf(MyTeamInfo?.list)?.id == MeVo.instance.Id;
    public bool IsTeamFull() => MyTeamInfo?.list.Count >= MostMembers;
    public bool CheckTeamMember(ulong roleId) => Member(roleId) != null;
    public void CheckIsTeamer(ulong id) { }

    public PTeamMember? Member(ulong roleId)
    {
        if (MyTeamInfo == null) return null;
        foreach (var member in MyTeamInfo.list)
            if (member.id == roleId) return member;
        return null;
    }

    /// <summary>Nobody else has to be asked before a dungeon.</summary>
    public bool HasOnlyRobots() => Members.Count(static member => member.id <= BorderId) == MostMembers - 1;

    public bool IsTeamMemberInTheSameMap()
    {
        uint map = 0;
        foreach (var member in Members)
            if (map == 0) map = member.mapId;
            else if (member.mapId != map && member.id > BorderId) return false;
        return true;
    }

    public ulong GetTeamFightPoint() => Members.Aggregate(0ul, static (sum, member) => sum + member.fightPoint);
    public bool IsNotOneFamily() => Members.Any(member => member.guildId != Members[0].guildId);

    public PTeamMember GetTeamMember(PlayerVo pr) =>
        new() { lvl = (ushort)pr.Level, name = pr.Name ?? "", mapId = MeVo.instance.mapId, id = pr.Id, job = pr.job, sex = pr.sex,
            sn = Away };
}
