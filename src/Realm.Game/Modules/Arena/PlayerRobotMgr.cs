namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class PlayerRobotMgr
{
    public static readonly PlayerRobotMgr instance = new();
    public static PlayerRobotMgr Instance => instance;
    public void CreateRobot() { }

    public bool IsPVPRobot => false;
}
