namespace Realm.Game.Hud;

public class MainView : BaseView<MainView>;
