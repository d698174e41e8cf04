namespace Realm.Game.Hud;

public class MainExp : BaseView<MainExp>;
