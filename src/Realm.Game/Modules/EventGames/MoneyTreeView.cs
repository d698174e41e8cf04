namespace Realm.Game.Modules.EventGames;

public sealed class MoneyTreeView : BaseView<MoneyTreeView>;
