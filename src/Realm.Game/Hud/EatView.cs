namespace Realm.Game.Hud;

public class EatView : BaseView<EatView>;
