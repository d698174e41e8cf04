namespace Realm.Game.Hud;

[Unbuilt]
public class EatView : BaseView<EatView>;
