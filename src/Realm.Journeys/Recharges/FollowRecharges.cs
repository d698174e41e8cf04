/*
 * Claims the daily gifts, recharges in the store, and claims what the recharge has earned, today
 * and in the seven-day event. Pearls are counted from one number read at the start, so the sums
 * grow step by step: 20, 120, 150. The recharge must come before the last two claims, because it
 * is what makes them wait. At the end the game is started again, and the claimed state must still
 * be there.
 */
using Realm.Game.Login.Channel;
using Realm.Journeys.Shop;

namespace Realm.Journeys.Recharges;

/// <summary>The recharge panel: a gift for liveness, another for play money, and then what a recharge earns today and in the event.</summary>
public sealed class FollowRecharges : PayingJourney
{
    const uint Pearls = 900007, Deck = 101001;
    /// <summary>
    /// The closing slash is needed, as a row number is put straight behind it: Gifts + "0" is the
    /// first row.
    /// </summary>
    const string Gifts = "node3/scrollview/scrollview/grid/";

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        Order("event recharges");
        Order("attempt 20101 5");
        Order("attempt 10061");
        var panel = OpenPanel();
        See("Gifts of the Day", panel);
        long pearls = Owned(Pearls);
        panel[Gifts + "0"].Button("Claim").Tap();
        Expect(() => panel.Text(Gifts + "0/buy/label"), "Claimed");
        Require(Owned(Pearls) == pearls + 20);
        panel.Row("For a start").Button("0.95 play money").Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        // The sum includes the first gift: 20 + 100 = 120.
        Until(() => Owned(Pearls) == pearls + 120, "the pack is here");
        Picture("one for activity points, one for play money");

        panel.Button("Today").Tap();
        See("Recharge 1 more", panel);
        panel.Row("Recharge 1 more").Button("To the store").Tap();
        Buy(Opened<MallShopView>(), "4.99");
        Close<MallShopView>();

        panel = OpenPanel();
        // One recharge of 4.99 has to raise both marks, one for today and one for the event.
        Require(panel.Shows("menu/0/tips") && panel.Shows("menu/1/tips"), "two rewards wait");
        panel.Button("Today").Tap();
        panel["node1/scrollView1/grid/1"].Button("Claim").Tap();
        // The grade adds 30 to the 120 already there.
        Until(() => Owned(Pearls) == pearls + 150, "the first grade is paid");
        panel.Button("Seven Days").Tap();
        Picture("the event of seven days");
        long decks = Owned(Deck);
        panel.Row("You have done it!").Button("Claim").Tap();
        // The deck must arrive and the mark must go; either alone would leave the claim half done.
        Until(() => Owned(Deck) == decks + 1 && !panel.Shows("menu/1/tips"), "the first day is paid");

        StartAgain();
        EnterAgain("Tilda");
        panel = OpenPanel();
        Require(panel.Text(Gifts + "0/buy/label") == "Claimed" && !panel.Shows("menu/1/tips"), "all is kept");
        Close<LeiChongView>("btnClose");
    }

    /// <summary>
    /// Gives the panel on its Daily Gifts page, whichever page was open before, so a caller who
    /// wants another must choose it again. It may still be open after the store closes, and then it
    /// is taken as it stands; after a restart it is opened by its button.
    /// </summary>
    UIHand OpenPanel()
    {
        // The store has opened over it.
        var panel = LeiChongView.Instance.IsOpened ? Opened<LeiChongView>() : Open<LeiChongView>("btn_leichong");
        panel.Button("Daily Gifts").Tap();
        return panel;
    }
}
