namespace Realm.Game.Hud;

[Unbuilt]
public class MainTopView : BaseView<MainTopView>;
