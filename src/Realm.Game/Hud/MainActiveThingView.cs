namespace Realm.Game.Hud;

[Unbuilt]
public class MainActiveThingView : BaseView<MainActiveThingView>;
