/*
 * Keeps the gift shop's state in public fields for others to set and read; the queries answer
 * false and 0, and the openers have no effect.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class GratiaGiftShopMode : BaseMode<GratiaGiftShopMode>
{
    public const int UPDATE_GRATIAGIFTSHOP = 141, UPDATE_GRATIAGIFTBUY = 142;

    public bool IsOpen, fristClick;
    /// <summary>The server time at which it closes.</summary>
    public uint Time;
    public bool CanShowBuyGiftTips() => false;
    public int GetCanBuyGiftIndex() => 0;
    public void TryOpenGratiaGiftShopView() { }

    public void TryOpenSKillShowView_1() { }
    public void TryOpenSKillShowView_2() { }
}
