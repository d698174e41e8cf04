namespace Realm.Game.Modules.Dungeons;

public sealed class CopyWinReward : BaseView<CopyWinReward>;
