/*
 * Holds the records and callback given to SetRobot until CreateRobot turns them into players, and
 * IsPVPRobot then tells whether there were any.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Turns records of robots into players that fight by themselves, when the next map stands.</summary>
public sealed class PlayerRobotMgr : Singleton<PlayerRobotMgr>
{
    const int Male = 1;

    List<PRobot>? robotlist;
    Action<IRoleDisplay>? createCallBack;

    public bool IsPVPRobot { get; private set; }

    public void SetRobot(List<PRobot>? list, Action<IRoleDisplay>? createCallBack)
    {
        // An empty list counts as none.
        robotlist = list is [_, ..] ? list : null;
        if (robotlist != null) this.createCallBack = createCallBack;
    }

    public void CreateRobot()
    {
        IsPVPRobot = robotlist != null;
        foreach (var record in robotlist ?? [])
        {
            var robot = VoUtils.ToPlayerVo(record)!;
            if (string.IsNullOrEmpty(robot.Name)) robot.Name = RoleRandomNameMode.Instance.getRandomName(Male, 0);
            (robot.isMachine, robot.CreateCallBack) = (true, createCallBack);
            PlayerMgr.Instance.addPlayer(robot);
        }
        // Records serve once: the next call without a new SetRobot adds nobody and sets IsPVPRobot
        // to false.
        robotlist = null;
    }
}
