namespace Realm.Game.Hud;

public class MainBottomLeftView : BaseView<MainBottomLeftView>;
