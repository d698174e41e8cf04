namespace Realm.Game.Modules.EventGames;

public class DiggerControl : BaseControl<DiggerControl>;
