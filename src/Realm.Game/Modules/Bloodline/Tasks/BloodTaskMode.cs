using System.Globalization;

namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>How many quests of the team are done today, and the way to the present one.</summary>
public sealed class BloodTaskMode : BaseMode<BloodTaskMode>
{
    const byte Follows = 1;

    public int TeamTaksNum, TeamTaskMaxNum;
    /// <summary>How many were done when the present fight began.</summary>
    public int CurTeamTaksNum;

    /// <summary>The leader has said that the team wants a quest, and sets out as soon as there is one.</summary>
    bool setsOut;

    public bool HasQuestsLeft => TeamTaksNum < TeamTaskMaxNum;
    public int TeamTaksTimes => Math.Max(0, TeamTaskMaxNum - CurTeamTaksNum);

    static TaskModel Quests => TaskModel.Instance;
    static TeamMode Team => TeamMode.Instance;

    public void UpdateTeamTaskInfo(TeamDungeonTaskInfoMsg_49_23 msg)
    {
        (TeamTaksNum, TeamTaskMaxNum) = (msg.curTimes, msg.totalTimes);
        // A quest that no table knows is none.
        Quests.TeamTask = BaseDataMgr.instance.GetDataById<SysTeamTask>(msg.taskId) == null ? null : new() { TaskId = msg.taskId };
        if ((MapParser.Instance.IsTown || setsOut) && Quests.TeamTask != null)
        {
            setsOut = false;
            if (Team.Members.Count <= 1) MessageManager.Show(Word("BloodTaskMode_100"));
            else if (Team.IsLeader())
            {
                // Nobody walks while a window is open, and the quest was taken from this one.
                ExperienceView.Instance.CloseView();
                OnTeamTask();
            }
        }
        Quests.DataUpdate(TaskModel.UpdateAllTask);
    }

    /// <summary>Takes a quest for the team, and leads the way.</summary>
    public void TakeAndSetOut()
    {
        setsOut = true;
        BloodTaskControl.Instance.ReceiveTeamTask(refused: () => setsOut = false);
    }

    public void deleteTeamTask()
    {
        Quests.TeamTask = null;
        Quests.DataUpdate(TaskModel.UpdateAllTask);
    }

    /// <summary>Walks to where the team meets, from whatever map.</summary>
    public void OnTeamTask()
    {
        if (Quests.TeamTask?.SysTeamTask is not { } task || MeetingPoint(task) is not { } meeting) return;
        var (map, x, y) = meeting;
        if (MapParser.Instance.MapId == map) Walk();
        else MapMode.Instance.changeScene(map, func: Walk);

        void Walk() => AutoRoad.intance.moveTo(new RunPathVo(map, x, y, "", "", 1, false), _ => OnTeamTaskAutoRunEndCall(), false);
    }

    /// <summary>The map and the place on it; none for a quest that names no whole place.</summary>
    public static (uint Map, float X, float Y)? MeetingPoint(SysTeamTask task) =>
        task.trans.Split('.') is [var map, var x, var y] && uint.TryParse(map, out uint id)
            && float.TryParse(x, CultureInfo.InvariantCulture, out float column) && float.TryParse(y, CultureInfo.InvariantCulture, out float row) ? (id, column, row) : null;

    public void OnTeamTaskAutoRunEndCall()
    {
        if (!Team.IsLeader() || Quests.TeamTask?.SysTeamTask is not { } task) return;
        foreach (var member in Team.Members.Where(static member => member.pos != TeamMode.LeaderPos))
        {
            if (member.sn != Follows)
            {
                ConfirmMgr.Instance.ShowOkCancelAlert(Word("BloodTaskMode_300"), "OK_CANCEL", static () => TeamControl.Instance.CallFollow());
                return;
            }
            if (member.state != TeamMode.Away) continue;
            MessageManager.Show(Word("BloodTaskMode_200"));
            return;
        }
        MapMode.Instance.changeScene(task.map, func: static () => AppMap.Instance.me?.SetHalfAi(true));
    }
}
