/*
 * Gives the gift shop a view with just what BaseView supplies.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class GratiaGiftShopView : BaseView<GratiaGiftShopView>;
