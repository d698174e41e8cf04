namespace Realm.Game.Modules.Wars;

public class KingwarBattleView : BaseView<KingwarBattleView>;
