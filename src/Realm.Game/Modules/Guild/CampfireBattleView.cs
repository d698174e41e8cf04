namespace Realm.Game.Modules.Guild;

public class CampfireBattleView : BaseView<CampfireBattleView>;
