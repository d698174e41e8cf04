namespace Realm.Game.Modules.Daily;

// The way to an activity. Those that need more than their jump come with their features.
public partial class ExperienceMode
{
    const float AfterAccepting = 0.5f;

    /// <summary>Leads to the window, dungeon or place of an activity.</summary>
    public void OpenExperieItem(int type)
    {
        var quests = (TaskType)(type - TaskModel.TypeFunctions);
        if (TransPowerMode.Instance.IsHook) MessageManager.Show(Word("ExperienceMode_1100"));
        else if (type == Function.ExpQuest && TaskModel.Instance.GetTaskVoByType(TaskType.Exp) != null)
            TaskNavigator.Instance.OnClickTask(TaskType.Exp);
        else if (Enum.IsDefined(quests) || TaskVo.CheckIsZhiXian(quests)) OpenQuest(quests);
        else if (type == TaskModel.HangUpOnlineId) MapMode.Instance.GotoHangUpOnlineMap();
        else UIGuideConst.openByUIGuideID(type);
    }

    static void OpenQuest(TaskType type)
    {
        if (TaskModel.Instance.GetTaskVoByType(type) is not { } quest)
        {
            MessageManager.Show(Word(type == TaskType.Exp ? "UIGuideConst_500" : "ExperienceMode_1200"));
            return;
        }
        if (quest.IsOffered)
        {
            TaskModel.Instance.AccetpTask(quest.TaskId, quest.TargetNpcId);
            Platform.Timers.After(AfterAccepting, () => TaskUtil.DoTask(quest), Main.Session);
        }
        else TaskUtil.DoTask(quest);
        ExperienceView.Instance.CloseView();
    }
}
