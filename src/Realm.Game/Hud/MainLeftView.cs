namespace Realm.Game.Hud;

public class MainLeftView : BaseView<MainLeftView>;
