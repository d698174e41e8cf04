namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class ExchangeControl : BaseControl<ExchangeControl>;
