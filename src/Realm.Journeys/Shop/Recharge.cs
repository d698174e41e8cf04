/*
 * Takes one payment through cancelling, paying, claiming a reward and signing in again. The
 * diamonds and VIP experience read at the start stay the baseline to the end, so a payment that is
 * lost, doubled or wrongly granted on cancelling shows up as a difference.
 */
using Realm.Game.Login.Channel;

namespace Realm.Journeys.Shop;

/// <summary>
/// A player recharges with play money: cancels once, then pays. Diamonds and VIP experience arrive, a reward is claimed, and all of it
/// is there after a new sign-in.
/// </summary>
public sealed class Recharge : PayingJourney
{
    const uint Potions = 1025;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(10);
        var (diamonds, experience) = (Me.diamond, VIPModel.Instance.exp);
        var shop = OpenStore();
        See("4.99 play money", shop);
        Picture("the store");
        shop.Row("4.99 play money").Tap();
        var dialog = Opened<StorePayView>();
        See("nothing is charged", dialog);
        dialog.Tap("cancel");
        Closed<StorePayView>();
        // Leaves time for a wrong credit to arrive before the balance is compared.
        Wait(1);
        Require((Me.diamond, VIPModel.Instance.exp) == (diamonds, experience), "a cancelled payment brought something");

        Buy(shop, "4.99");
        // The payment of 4.99 brings 300 diamonds and 3000 VIP experience, once.
        Expect(() => Me.diamond, diamonds + 300);
        Expect(() => VIPModel.Instance.exp, experience + 3000);
        See("Bought before", shop);
        Picture("the diamonds are there, and VIP 2 is reached");

        shop.Button("Lifetime Rewards").Tap();
        See("5/5", shop);
        Picture("two rewards wait");
        long potions = GoodsMode.Instance.GetGoodsNum(Potions);
        shop.Button("Claim").Tap();
        Toast("The reward is yours");
        Expect(() => GoodsMode.Instance.GetGoodsNum(Potions), potions + 1);
        // The rewards close first, then the shop.
        Press(Key.Escape);
        // Both are checked together: the first Escape must close the rewards without taking the
        // shop along.
        Expect(() => (shop.Shows("MallView/pay/payReturn"), MallShopView.Instance.IsOpened), (false, true));
        Press(Key.Escape);
        Closed<MallShopView>();

        StartAgain();
        EnterAgain("Tilda");
        Expect(() => (Me.diamond, VIPModel.Instance.exp), (diamonds + 300, experience + 3000));
        shop = OpenStore();
        shop.Button("Lifetime Rewards").Tap();
        See("Claimed", shop);
        // Exactly one more than before the claim: the reward was neither lost nor given again at
        // sign-in.
        Require(GoodsMode.Instance.GetGoodsNum(Potions) == potions + 1);
        Picture("what was claimed stays claimed");
    }
}
