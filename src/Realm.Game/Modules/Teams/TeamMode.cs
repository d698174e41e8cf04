namespace Realm.Game.Modules.Teams;

public class TeamMode : BaseMode<TeamMode>
{
    public bool CheckTeamMember(ulong id) => false;
}
