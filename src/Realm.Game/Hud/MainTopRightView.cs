namespace Realm.Game.Hud;

public class MainTopRightView : BaseView<MainTopRightView>;
