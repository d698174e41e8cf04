/*
 * Gives the devouring effect a window to appear over, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetDevourView : BaseView<PetDevourView>;
