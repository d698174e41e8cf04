/*
 * Declares a view that adds no members to its base.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public sealed class TowerCopyWinRewardView : BaseView<TowerCopyWinRewardView>;
