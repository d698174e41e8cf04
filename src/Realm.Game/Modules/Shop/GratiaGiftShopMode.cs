namespace Realm.Game.Modules.Shop;

public class GratiaGiftShopMode : BaseMode<GratiaGiftShopMode>;
