namespace Realm.Game.Modules.Teams;

/// <summary>The player's team as the server last told it. Applications, invitations, robots and following are still to come.</summary>
[Unbuilt]
public partial class TeamMode : BaseMode<TeamMode>
{
    public const int UPDATE_MYTEAM = 4, UPDATE_EXP_RATE = 6, UPDATE_BE_INVITE = 7, UPDATE_FOLLOW_STATE = 8;
    public const byte LeaderPos = 1;
    const ulong FirstPlayerId = 1_000_000_000;

    public PTeam? MyTeamInfo { get; private set; }
    /// <summary>In percent.</summary>
    public uint ExpAddRate { get; private set; }
    public List<TeamInviteMsg_50_4> InviteList = [];
    /// <summary>The player has left by their own choice.</summary>
    public bool isExit;

    public bool IsTeamNull => MyTeamInfo is not { list.Count: > 0 };
    /// <summary>Somebody asks to join, or invites.</summary>
    public bool IsShowApplyTips => false;

    public static bool IsRobot(ulong id) => id < FirstPlayerId;
    public bool IsLeader() => MyTeamInfo?.list.Find(static member => member.pos == LeaderPos)?.id == MeVo.instance.Id;

    public bool CheckTeamMember(ulong id)
    {
        if (MyTeamInfo == null) return false;
        foreach (var member in MyTeamInfo.list)
            if (member.id == id) return true;
        return false;
    }

    public void UpdateMyTeam(TeamInfoMsg_50_2 msg)
    {
        if (MyTeamInfo != null && msg.info.list.Find(member => !CheckTeamMember(member.id)) is { } joined)
            MessageManager.Show(Word("TeamMode_300", UILabel.Literal(joined.name)));
        InviteList.Clear();
        DataUpdateWithParam(UPDATE_BE_INVITE, InviteList);
        SetTeam(msg.info);
        if (IsLeader()) MeVo.instance.TeamFollowState = false;
        DataUpdateWithParam(UPDATE_MYTEAM, MyTeamInfo);
    }

    public void OnQuit(byte reason)
    {
        if (reason == 1) MessageManager.Show(Word("TeamCopyControl_100"));
        else if (reason == 2) MessageManager.Show(Word("TeamCopyControl_200"));
        else if (reason == 3) MessageManager.Show(Word("TeamCopyControl_1000"));
        SetTeam(null);
        MeVo.instance.TeamFollowState = false;
        DataUpdateWithParam(UPDATE_MYTEAM, null);
    }

    /// <param name="value">In hundredths of a percent.</param>
    public void UpdateExpAddRate(uint value) => DataUpdateWithParam(UPDATE_EXP_RATE, ExpAddRate = value / 100);

    /// <summary>Who comes or goes changes the colour of their name on the map.</summary>
    void SetTeam(PTeam? team)
    {
        List<PTeamMember> concerned = [.. MyTeamInfo?.list ?? [], .. team?.list ?? []];
        MyTeamInfo = team;
        foreach (var member in concerned)
        {
            if (member.id == MeVo.instance.Id || AppMap.Instance.GetPlayer($"{member.id}") is not { } player) continue;
            bool isEnemy = SkillMode.Instance.CheckEmenyByFightMode(MeVo.instance, player.PlayerVo);
            player.ResetNameColor(false, isEnemy, CheckTeamMember(member.id));
            player.ResetHealth(isEnemy);
        }
    }

    public bool needInviteAfterCreateTeam;
    public bool IsTeamFull() => MyTeamInfo is { list.Count: >= 4 };
}
