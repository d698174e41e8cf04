/*
 * Adds no members of its own; its behavior comes from BaseView.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningPillageView : BaseView<MiningPillageView>;
