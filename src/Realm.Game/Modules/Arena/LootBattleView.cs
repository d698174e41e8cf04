namespace Realm.Game.Modules.Arena;

public class LootBattleView : BaseView<LootBattleView>;
