/*
 * Declares PetCardView as a BaseView without members of its own.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetCardView : BaseView<PetCardView>;
