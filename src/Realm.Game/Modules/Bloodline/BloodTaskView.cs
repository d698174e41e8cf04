/*
 * Adds no members of its own to the BaseView it extends.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodTaskView : BaseView<BloodTaskView>;
