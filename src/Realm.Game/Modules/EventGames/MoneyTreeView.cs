namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public sealed class MoneyTreeView : BaseView<MoneyTreeView>;
