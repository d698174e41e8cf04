namespace Realm.Game.Modules.EventGames;

public class MoneyTreeControl : BaseControl<MoneyTreeControl>;
