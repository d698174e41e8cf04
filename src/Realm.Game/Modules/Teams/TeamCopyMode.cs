/*
 * Gives fixed answers about matching and team dungeons: no match is running, no teammates are
 * listed, no map counts as a team dungeon, and the calls do nothing.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamCopyMode : BaseMode<TeamCopyMode>
{
    public bool isMatching => false;
    public List<PlayerVo> ListTeammate => [];
    public void CancelMatch() { }
    public void EnterSceneOk() { }
    public void SendDamageList() { }
    public bool IsTeamCopyMap => false;
    public bool IsXiaoLingShi => false;
    public bool IsTeammateRobot => false;
    public void PlayerDeath(RoleDisplay display) { }
    public int remainTime;
    public (uint teamId, uint mapId)? TeamInfo => null;
}
