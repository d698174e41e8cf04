namespace Realm.Game.Modules.Teams;

public class TeamCopyMode : BaseMode<TeamCopyMode>
{
    public bool IsTeamCopyMap => false;
    public bool IsXiaoLingShi => false;
    public bool IsTeammateRobot => false;
    public void PlayerDeath(RoleDisplay display) { }
}
