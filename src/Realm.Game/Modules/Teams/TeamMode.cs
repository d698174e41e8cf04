namespace Realm.Game.Modules.Teams;

public partial class TeamMode : BaseMode<TeamMode>
{
    public bool IsTeamNull => true;
    public PTeam? MyTeamInfo => null;
    public bool CheckTeamMember(ulong id) => false;
    public uint ExpAddRate => 0;
    public void OnQuit(byte reason) { }
}
