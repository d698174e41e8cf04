/*
 * Follows a purchase that is barred until a month card is held: the shop leads to the cards, one
 * is paid for, and the same row then sells. After a restart a new day is ordered, and the card's
 * letter pays diamonds. The card must be bought before the day turns, since the letter comes from
 * holding it.
 */
using Realm.Game.Login.Channel;
using Realm.Journeys.Shop;

namespace Realm.Journeys.Recharges;

/// <summary>The gift shop sends a player to the month cards, and sells what only holders may buy when the player is back. The card pays by letter.</summary>
public sealed class HoldMonthCard : PayingJourney
{
    const uint Diamonds = 900001, Hourglass = 100242;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        Give(Diamonds, 100);
        // Filled just before the letter's diamonds are claimed, so nothing given or spent earlier
        // enters that sum.
        uint diamonds;
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Row("Dreamer's Hourglass").Button("Buy").Tap();
        Asked("holders of a month card").Ok();
        var panel = Opened<LeiChongView>();
        Picture("the month cards");
        Wait(1);
        panel["node5/left"].Button("4.99 play money").Tap();
        Opened<StorePayView>().Tap("ok");
        Expect(() => panel.Text("node5/left/daysLeft"), "30 days left");
        Picture("the card is held");
        Wait(1);
        Close<LeiChongView>("btnClose");

        // The shop is expected to be there once the card panel closes; its button is not pressed
        // again.
        shop = Opened<GratiaGiftShopView>();
        shop.Row("Dreamer's Hourglass").Button("Buy").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        // One tap on Buy must bring three. The count is absolute, so the refused first try must
        // have brought none.
        Until(() => Owned(Hourglass) == 3, "holders may buy it");
        Close<GratiaGiftShopView>();

        StartAgain();
        EnterAgain("Tilda");
        // The day turns after the new sign-in, so the letter has to reach a player who is in the
        // game.
        Order("day");
        Until(() => Screen.ShowsNamed("NewMailTips"), "a letter has come");
        Screen.Named("NewMailTips").Tap();
        var letters = Opened<FriendView>();
        letters["mail/left/mails/content"].Row("Diamond Card").Tap();
        See("has paid for today", letters);
        diamonds = Me.diamond;
        letters.Tap("mail/right1/btn_queding");
        // The balance read one step before must grow by exactly 20.
        Until(() => Me.diamond == diamonds + 20, "its diamonds are taken");
        Picture("a letter a day");
    }
}
