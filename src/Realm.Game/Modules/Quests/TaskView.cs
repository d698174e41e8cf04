/*
 * Opens the quest window the same way whichever page is named, because the argument is dropped.
 */
namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class TaskView : BaseView<TaskView>
{
    public enum TaskTogView { taken }
    public void OpenView(TaskTogView page) => OpenView();
}
