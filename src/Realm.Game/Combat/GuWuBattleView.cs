namespace Realm.Game.Combat;

public class GuWuBattleView : BaseView<GuWuBattleView>;
