namespace Realm.Game.Hud;

public class MainBottomRightView : BaseView<MainBottomRightView>;
