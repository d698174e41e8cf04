namespace Realm.Game.Hud;

public class MainTopView : BaseView<MainTopView>;
