namespace Realm.Game.Modules.Arena;

public class ChallengeLordsBattleView : BaseView<ChallengeLordsBattleView>;
