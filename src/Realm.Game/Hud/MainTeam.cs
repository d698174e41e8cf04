namespace Realm.Game.Hud;

[Unbuilt]
public class MainTeam : BaseView<MainTeam>;
