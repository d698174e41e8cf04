/*
 * Declares PetAwakenView as a BaseView without members of its own.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetAwakenView : BaseView<PetAwakenView>;
