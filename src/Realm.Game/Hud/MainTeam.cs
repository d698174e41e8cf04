namespace Realm.Game.Hud;

public class MainTeam : BaseView<MainTeam>;
