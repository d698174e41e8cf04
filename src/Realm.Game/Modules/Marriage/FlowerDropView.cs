/*
 * Adds nothing of its own to what BaseView provides.
 */
namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class FlowerDropView : BaseView<FlowerDropView>;
