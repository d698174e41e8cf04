/*
 * Adds nothing to BaseView; DailyJumps.ExpQuest opens it through Instance.
 */
namespace Realm.Game.Modules.Daily;

[Unbuilt]
public class ExpTaskView : BaseView<ExpTaskView>;
