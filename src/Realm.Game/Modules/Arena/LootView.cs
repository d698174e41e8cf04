/*
 * Declares the plunder window with an empty body, resting on BaseView.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class LootView : BaseView<LootView>;
