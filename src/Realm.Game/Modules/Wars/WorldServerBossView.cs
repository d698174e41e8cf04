/*
 * Declares a view that adds nothing to its base.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class WorldServerBossView : BaseView<WorldServerBossView>;
