namespace Realm.Game.Modules.Shop;

/// <summary>The ways into shops, payment and VIP.</summary>
public sealed class ShopJumps : Jumps
{
    [Jump(Function.Recharge), Unbuilt]
    void Recharge() => NotYet();

    [Jump(Function.FirstPayGift), Unbuilt]
    void FirstPayGift() => NotYet();

    [Jump(Function.GiftShopOffer, Function.GiftShop), Unbuilt]
    void GiftShop() => NotYet();

    [Jump(Function.VipPet), Unbuilt]
    void VipPet() => NotYet();

    [Jump(Function.ShopSpecialOffers), Unbuilt]
    void SpecialOffers() => NotYet();

    [Jump(Function.ArenaShop, Function.ShopArenaCredit, Function.ShopTerraceCredit, Function.ShopExpeditionCredit,
        Function.ShopLivenessCredit, Function.ShopTowerCredit), Unbuilt]
    void CreditShop() => NotYet();

    [Jump(Function.ShopCharge), Unbuilt]
    void ChargeShop() => NotYet();

    [Jump(Function.Shop, Function.QuickBuy, Function.ShopCredit, Function.ShopSale, Function.ShopSaleGoods, Function.ShopGuard,
        Function.ShopSkills, Function.ShopPrecious, Function.ShopEssentials, Function.ShopPage21, Function.ShopPage21Goods,
        Function.ShopPage22, Function.ShopPage23, Function.ShopPage24), Unbuilt]
    void Page() => NotYet();

    [Jump(Function.Vip), Unbuilt]
    void Vip()
    {
        if (Level(Id, "UIGuideConst_4200")) NotYet();
    }
}
