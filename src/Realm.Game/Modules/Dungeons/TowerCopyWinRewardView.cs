namespace Realm.Game.Modules.Dungeons;

public sealed class TowerCopyWinRewardView : BaseView<TowerCopyWinRewardView>;
