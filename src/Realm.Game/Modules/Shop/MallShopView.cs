namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallShopView : BaseView<MallShopView>
{
    /// <summary>The pages, by the numbers under which the server lists them.</summary>
    public enum OpenType
    {
        Gift = 1, HotSell, BindDiamond, Credit, Vip_new, Charge, OutLook, Deed, ActivityGiftBag, PaiMai,
        sale, guard, skill, precious, must,
        shop_21 = 21, shop_22, shop_23, shop_24,
        Exp = 99,
    }

    /// <summary>Opens a page of the shop, at some goods when they are named.</summary>
    public void OpenView(OpenType type, uint goodsId = 0) { }
    public void OpenView(OpenType openType, StoreShopConst.StoreType conversionType) => OpenView();
    public void OpenPushGoods() => OpenView();
}
