namespace Realm.Game.Modules.Shop;

public class ExchangeControl : BaseControl<ExchangeControl>;
