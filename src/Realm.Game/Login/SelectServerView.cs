namespace Realm.Game.Login;

/// <summary>The choice of the game server.</summary>
public class SelectServerView : BaseView<SelectServerView>; // TODO
