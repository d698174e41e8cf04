namespace Realm.Game.Modules.EventGames;

public class MoneyTreeMode : BaseMode<MoneyTreeMode>;
