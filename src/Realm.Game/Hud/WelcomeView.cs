namespace Realm.Game.Hud;

public class WelcomeView : BaseView<WelcomeView>;
