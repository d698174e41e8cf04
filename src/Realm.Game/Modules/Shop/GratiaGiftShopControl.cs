namespace Realm.Game.Modules.Shop;

public class GratiaGiftShopControl : BaseControl<GratiaGiftShopControl>;
