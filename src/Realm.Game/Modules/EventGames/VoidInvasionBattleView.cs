namespace Realm.Game.Modules.EventGames;

public class VoidInvasionBattleView : BaseView<VoidInvasionBattleView>;
