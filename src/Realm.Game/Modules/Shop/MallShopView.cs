namespace Realm.Game.Modules.Shop;

public class MallShopView : BaseView<MallShopView>;
