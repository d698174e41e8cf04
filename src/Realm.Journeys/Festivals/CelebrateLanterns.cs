/*
 * Visits the tabs of the festival one after another in a single window and checks what each takes
 * and gives. The tabs lean on one another: the first day's gift brings the leaves that refresh the
 * black market, and the lanterns are the spending that a later step rewards. Recharging needs the
 * store, so the window is closed and opened again around it. A restart and a new day then show
 * which things are kept and which begin anew, before an order ends the festival.
 */
using Realm.Journeys.Shop;

namespace Realm.Journeys.Festivals;

/// <summary>A festival: the gift of the day, lanterns until they are gone, a tribute, the black market, and a step for what was spent and recharged.</summary>
public sealed class CelebrateLanterns : PayingJourney
{
    const uint Diamonds = 900001, Leaf = 100010, WishingStar = 1026, Potions = 1025;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        Give(Diamonds, 300);
        Order("event festival");
        var window = Open<NewYearActivityView>("btn_newYear");
        Require(window.Row("Day 2").Says("tomorrow"));
        window.Row("Day 1").Button("Claim").Tap();
        CloseGains();
        Until(() => window.Row("Day 1").Says("Claimed"), "the day is claimed");
        Expect(() => Owned(Leaf), 3);
        Picture("the gift of the day");

        window.Button("Lantern Offer").Tap();
        // The text is checked before the purchase, so the loop passes through 5/5 down to 1/5 and
        // leaves none.
        for (int left = 5; left > 0; left--)
        {
            See($"( {left} / 5 )", window);
            window.Button("Buy a lantern").Tap();
            CloseGains();
        }
        See("You have had all five", window);
        Picture("no lanterns are left");
        // Five lanterns at 20 diamonds bring the 300 down to 200, and each holds one star.
        Expect(() => (Owned(WishingStar), Owned(Diamonds)), (5, 200));

        window.Button("Tributes").Tap();
        Give(900003, 2000);
        window.Button("Take it").Tap();
        CloseGains();
        Until(() => window.Says("Tribute Chest"), "the next tribute comes");
        window["go_child/NewYear_ThayerGift/buttom/go_canbuy/go_item"].Tap();
        See("In the chest", window);
        Picture("what the chest holds");
        Press(Key.Escape);

        window.Button("Black Market").Tap();
        Picture("the black market");
        var goods = NewYearActivityMode.Instance.GetBlackMarketGoodsList()!;
        // The ids are joined into one text, so that a later list can be compared with this one as
        // a whole.
        string before = string.Join(",", goods.Select(entry => entry.id));
        Give(900003, 5000);
        // What is on offer isn't fixed, so the goods are taken from the list; entry 0 belongs to
        // button 0 below.
        long owned = Owned(goods[0].goodsId);
        window["go_child/NewYear_BlackMarketView/list_all/sv_all/grid_all/0/btn_buy"].Tap();
        CloseGains();
        Until(() => Owned(goods[0].goodsId) > owned, "something is bought");
        // Noted after the purchase, so that the refresh alone accounts for the missing leaf.
        long leaves = Owned(Leaf);
        window["go_child/NewYear_BlackMarketView/btn_refresh"].Tap();
        Until(() => string.Join(",", NewYearActivityMode.Instance.GetBlackMarketGoodsList()!.Select(entry => entry.id)) != before, "other goods lie there");
        Expect(() => Owned(Leaf), leaves - 1);

        window.Button("Spending Steps").Tap();
        // The lanterns took 100 diamonds, which is more than this step asks for.
        window.Row("50 diamonds").Button("Claim").Tap();
        Until(() => window.Row("50 diamonds").Says("Claimed"), "a step of spending is claimed");
        window.Button("Recharge Steps").Tap();
        // The 300 diamonds given at the start don't count as a recharge, so the step is still
        // closed until the store is used.
        Require(window.Row("60 diamonds").Says("Not yet"));
        Close<NewYearActivityView>();
        var shop = OpenStore();
        Buy(shop, "0.99");
        // The step has to be reported as reached before the festival is opened again to claim it.
        Until(() => NewYearActivityMode.Instance.ShowTip(Function.FestivalRecharge), "a step is reached");
        Close<MallShopView>();
        window = Open<NewYearActivityView>("btn_newYear");
        window.Button("Recharge Steps").Tap();
        window.Row("60 diamonds").Button("Claim").Tap();
        Expect(() => Owned(Potions) > 0, true);
        Picture("a step for recharges");

        // All is kept, and tomorrow has its own gift.
        StartAgain();
        EnterAgain("Tilda");
        Order("day");
        window = Open<NewYearActivityView>("btn_newYear");
        Require(window.Row("Day 1").Says("Claimed"));
        window.Row("Day 2").Button("Claim").Tap();
        CloseGains();
        window.Button("Lantern Offer").Tap();
        // The limit of five lanterns holds for the festival and does not begin anew with the day.
        See("You have had all five", window);
        Order("event festival 0");
        Closed<NewYearActivityView>();
        Until(() => !Screen.Shows("btn_newYear"), "its button is gone");
    }
}
