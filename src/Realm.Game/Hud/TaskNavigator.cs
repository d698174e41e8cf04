namespace Realm.Game.Hud;

public class TaskNavigator
{
    public static readonly TaskNavigator Instance = new();
    public void updateMainTaskText(TaskVo? task) { }
    public uint CurMainTaskNpcId => 0;
    public void SetNpcTaskEffect(NpcDisplay display) { }
    public void ClearNpcEffect() { }
    public void ShowGuide(bool show) { } // TODO
    public void OpenView() { } // TODO
    public static void ResetTaskKey() { }
    public static void AutoDoMainTask(bool force) { }

    public static void ClearData() { }
}
