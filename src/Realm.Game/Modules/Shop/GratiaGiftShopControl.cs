/*
 * Sends the gift shop's request 29_141, which carries no arguments.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class GratiaGiftShopControl : BaseControl<GratiaGiftShopControl>
{
    public void Sen_29_141() => Send(Module_29.write_29_141());
}
