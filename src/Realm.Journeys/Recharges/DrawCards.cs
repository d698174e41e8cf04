/*
 * Buys a pack on offer, opens the deck that came in it and turns two of its cards. One diamond
 * balance, read before the purchase, carries the sums: it must be 180 lower after the pack and 190
 * lower after the second card. The purchase has to come first, since the deck used in the second
 * half is the one it brought.
 */
namespace Realm.Journeys.Recharges;

/// <summary>A pack that is on offer for a few days holds a deck of cards. Its first card is free, the second costs diamonds.</summary>
public sealed class DrawCards : Journey
{
    const uint Diamonds = 900001, Egg = 5002, Deck = 101001;

    protected override void Play()
    {
        Begin(level: 20);
        Order("event offer");
        var offer = Open<HundredGiftView>("btn_hundred");
        See("A dragonling", offer);
        offer.Button("Buy the pack").Tap();
        // The first try comes before the diamonds are given and leads to the store; cancelling
        // leaves the offer open for the second try.
        Asked("go to the store").Cancel();
        Give(Diamonds, 400);
        // Read after the gift of 400, which covers the pack and the card: 180 + 10 = 190.
        uint diamonds = Me.diamond;
        Wait(0.6);
        offer.Button("Buy the pack").Tap();
        Picture("the price is asked");
        Asked("180 diamonds").Ok();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        // The three values are compared together. Egg and deck are absolute counts, so the hero
        // must have owned neither before.
        Expect(() => (Me.diamond, Owned(Egg), Owned(Deck)), (diamonds - 180, 1L, 1L));
        Until(() => !Screen.ShowsNamed("btn_hundred"), "the offer has gone");

        SettleOffers();
        var bag = Open<GoodsView>("btn_beibao");
        bag.Goods(Deck).Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
        var cards = Opened<CardRewardView>();
        See("what they hold", cards);
        Until(() => cards.Shows("cards/3/front"), "they lie face up");
        Picture("what the cards hold");
        cards.Tap("mask");
        See("The first is free", cards);
        Wait(0.4);
        cards.Tap("cards/2/back/bg");
        Until(() => cards.Shows("btn_over"), "the free card is turned");
        Wait(0.8);
        // The price is read from a card that still lies face down, after the free one has been
        // turned.
        Expect(() => cards.Text("cards/0/back/price"), "10");
        cards.Tap("cards/0/back/bg");
        Until(() => cards.Shows("cards/0/front"), "the second card is turned");
        // 190 is the pack's 180 and this card's 10, which also proves that the first card cost
        // nothing.
        Expect(() => Me.diamond, diamonds - 190);
        Wait(0.8);
        Picture("two are turned");
        cards.Button("That is enough").Tap();
        Closed<CardRewardView>();
        // Two turned cards are enough: leaving the rest face down still uses up the deck.
        Require(Owned(Deck) == 0, "the deck is used up");
    }
}
