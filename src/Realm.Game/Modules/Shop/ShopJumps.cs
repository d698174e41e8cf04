/*
 * Links functions of the game to the shop, payment or VIP view that opens for them. The Jump
 * attribute on a method names the functions it serves. Where one method serves several, a switch
 * on Id picks the page or store, and functions without an arm of their own take the default: the
 * gift page in OnPage, the arena store in CreditShop. A function added to such an attribute
 * therefore needs its own arm unless the default suits it.
 */
using Page = Realm.Game.Modules.Shop.Windows.MallShopView.OpenType;
using Store = Realm.Game.Common.Consts.StoreShopConst.StoreType;

namespace Realm.Game.Modules.Shop;

/// <summary>The ways into shops, payment and VIP.</summary>
public sealed class ShopJumps : Jumps
{
    /// <summary>
    /// Both go to InitOpenView together. 99 is also the number with which PayView begins with its
    /// rewards, so the two constants have to change together.
    /// </summary>
    const uint RechargeTab = 4;
    const int SpecialOffersPage = 99;

    [Jump(Function.Recharge)]
    void Recharge() => MallMainView.Instance.OpenView(MallMainView.OpenType.Pay);

    [Jump(Function.FirstPayGift)]
    void FirstPayGift() => FristPayGiftView.Instance.OpenView();

    [Jump(Function.GiftShopOffer, Function.GiftShop)]
    void GiftShop() => GratiaGiftShopView.Instance.OpenView();

    [Jump(Function.VipPet)]
    void VipPet() => VipPetGetView.Instance.OpenView();

    [Jump(Function.ShopSpecialOffers)]
    void SpecialOffers() => MallShopView.Instance.InitOpenView(RechargeTab, SpecialOffersPage);

    /// <summary>
    /// ArenaShop and ShopArenaCredit have no arm and reach the arena store through the default.
    /// </summary>
    [Jump(Function.ArenaShop, Function.ShopArenaCredit, Function.ShopTerraceCredit, Function.ShopExpeditionCredit,
        Function.ShopLivenessCredit, Function.ShopTowerCredit)]
    void CreditShop() => MallShopView.Instance.OpenView(Page.Credit, Id switch
    {
        Function.ShopExpeditionCredit => Store.SHOPTYPE_YUANZHENG,
        Function.ShopTerraceCredit => Store.SHOPTYPE_WANGXIANTAI,
        Function.ShopLivenessCredit => Store.SHOPTYPE_LIVENESS,
        Function.ShopTowerCredit => Store.SHOPTYPE_CTD,
        _ => Store.SHOPTYPE_ARENA,
    });

    [Jump(Function.ShopCharge)]
    void ChargeShop() => MallShopView.Instance.OpenView(Page.Charge, Store.SHOPTYPE_ARENA);

    /// <summary>The data may name the goods to begin with.</summary>
    [Jump(Function.Shop, Function.QuickBuy, Function.ShopCredit, Function.ShopSale, Function.ShopSaleGoods, Function.ShopGuard,
        Function.ShopSkills, Function.ShopPrecious, Function.ShopEssentials, Function.ShopPage21, Function.ShopPage21Goods,
        Function.ShopPage22, Function.ShopPage23, Function.ShopPage24)]
    void OnPage() => MallShopView.Instance.OpenView(Id switch
    {
        Function.ShopCredit => Page.Credit,
        Function.ShopSale or Function.ShopSaleGoods => Page.sale,
        Function.ShopGuard => Page.guard,
        Function.ShopSkills => Page.skill,
        Function.ShopPrecious => Page.precious,
        Function.ShopEssentials => Page.must,
        Function.ShopPage21 or Function.ShopPage21Goods => Page.shop_21,
        Function.ShopPage22 => Page.shop_22,
        Function.ShopPage23 => Page.shop_23,
        Function.ShopPage24 => Page.shop_24,
        _ => Page.Gift,
    }, OtherData);

    [Jump(Function.Vip)]
    void Vip()
    {
        // Without a number the level is 0, which VIPInfoView takes as no wish and then picks a
        // level itself.
        int level = Number<int>(missing: 0);
        // The view opens only if the level check for this function passes.
        if (Level(Id, "UIGuideConst_4200")) VIPInfoView.Instance.OpenViewByVipLvl(level);
    }
}
