/*
 * Declares a view that adds nothing to what BaseView gives it.
 */
namespace Realm.Game.Modules.JobChange;

[Unbuilt]
public class ChangeJobTaskEnterView : BaseView<ChangeJobTaskEnterView>;
