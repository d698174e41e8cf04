namespace Realm.Game.Modules.Teams;

public class TeamMode : BaseMode<TeamMode>
{
    public void OnQuit(byte reason) { }
}
