namespace Realm.Game.Modules.Quests;

public class TaskModel : BaseMode<TaskModel>;
