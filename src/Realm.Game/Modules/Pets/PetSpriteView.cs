/*
 * Gives PetView a page type to register and open under its sprite tab.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetSpriteView : BaseView<PetSpriteView>;
