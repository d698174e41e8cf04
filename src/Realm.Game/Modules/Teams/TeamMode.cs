namespace Realm.Game.Modules.Teams;

[Unbuilt]
public partial class TeamMode : BaseMode<TeamMode>
{
    public bool IsTeamNull => true;
    public PTeam? MyTeamInfo => null;
    public bool CheckTeamMember(ulong id) => false;
    public uint ExpAddRate => 0;
    public void OnQuit(byte reason) { }

    public const int UPDATE_MYTEAM = 4;
    public bool IsLeader => false;
    /// <summary>Somebody asks to join, or invites.</summary>
    public bool IsShowApplyTips => false;

    public const int UPDATE_BE_INVITE = 7;
    public List<TeamInviteMsg_50_4> InviteList = [];
}
