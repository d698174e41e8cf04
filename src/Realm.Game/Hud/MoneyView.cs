namespace Realm.Game.Hud;

public class MoneyView : BaseView<MoneyView>;
