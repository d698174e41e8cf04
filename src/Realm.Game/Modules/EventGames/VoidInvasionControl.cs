namespace Realm.Game.Modules.EventGames;

public class VoidInvasionControl : BaseControl<VoidInvasionControl>;
