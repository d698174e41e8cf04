namespace Realm.Game.Hud;

public class MainActiveThingView : BaseView<MainActiveThingView>;
