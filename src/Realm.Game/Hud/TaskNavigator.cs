/*
 * Offers a quest tracker whose calls have no effect: the methods have empty bodies, no quest state
 * is kept and CurMainTaskNpcId is 0, so callers may use them in any order, even before Init.
 */
namespace Realm.Game.Hud;

/// <summary>The tracker of the running quests; it knows none until quests can be taken.</summary>
[Unbuilt]
public class TaskNavigator
{
    public static readonly TaskNavigator Instance = new();
    public void updateMainTaskText(TaskVo? task) { }
    public uint CurMainTaskNpcId => 0;
    public void SetNpcTaskEffect(NpcDisplay display) { }
    public void ClearNpcEffect() { }
    public void ShowGuide(bool show) { }
    public void Init(SceneObject obj) { }
    public void OpenView() { }
    public void SetActive(bool isActive) { }
    public void Udpate() { }
    public void OnClickTask(int type) { }
    public void Clear() { }
    public static void ResetTaskKey() { }
    public static void AutoDoMainTask(bool force) { }

    public static void ClearData() { }
}
