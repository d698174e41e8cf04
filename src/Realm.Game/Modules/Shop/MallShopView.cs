namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallShopView : BaseView<MallShopView>
{
    public enum OpenType { HotSell = 2, Credit = 4, sale = 11, must = 15 }

    /// <summary>Opens a page of the shop, at some goods when they are named.</summary>
    public void OpenView(OpenType type, uint goodsId = 0) { }
    public void OpenView(OpenType openType, StoreShopConst.StoreType conversionType) => OpenView();
    public void OpenPushGoods() => OpenView();
}
