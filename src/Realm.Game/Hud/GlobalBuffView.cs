namespace Realm.Game.Hud;

public class GlobalBuffView : BaseView<GlobalBuffView>;
