namespace Realm.Game.Hud;

[Unbuilt]
public class WelcomeView : BaseView<WelcomeView>;
