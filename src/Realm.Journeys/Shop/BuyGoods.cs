/*
 * Runs through the shop in one long visit, then cuts the link during a purchase and signs in anew
 * to compare what is left. The steps lean on each other: SetCountInEveryWay leaves a count of
 * twelve for the purchase after it, and BuyOut needs the Gifts page that the envelope was bought
 * on. Money is read once before the purchases and again after the cut, as the cut makes the exact
 * sum uncertain.
 */
namespace Realm.Journeys.Shop;

/// <summary>
/// A player looks through all pages of the shop, sets a count in every way, and buys; meets a locked, a timed and a sold-out offer;
/// and finds goods, moneys and limits as they were after a new sign-in.
/// </summary>
public sealed class BuyGoods : ShopJourney
{
    const uint Diamonds = 900001, Gold = 900003, Casket = 1023, Potion = 1002;
    const string Count = Dialog + "num/input", Total = Dialog + "need/value";
    const string PotionOffer = "602", CasketOffer = "102", EnvelopeOffer = "103", LevelCardOffer = "210";

    /// <summary>
    /// The first name of a row is the tab, the rest are its pages. Everyday has to stay last: the
    /// loop ends on it, and SetCountInEveryWay taps the potion there without opening a page.
    /// </summary>
    static readonly string[][] pages =
    [
        ["Pearl Shop", "Bargains", "Stable", "Medicine", "Workshop", "Training"],
        ["Reputation", "Provisions", "Armoury", "Treasury", "Curios"],
        ["Shop", "Gifts", "Popular", "Arena", "Style", "Contracts", "Everyday"],
    ];

    protected override void Play()
    {
        Begin(level: 20);
        Give(Diamonds, 400);
        Give(Gold, 5000);
        var shop = Open<MallShopView>("btn_shangcheng");
        foreach (string[] tab in pages)
        {
            shop.Button(tab[0]).Tap();
            foreach (string page in tab[1..])
            {
                shop.Button(page).Tap();
                // A page counts as shown with either a buy button or a VIP notice, since its
                // chosen offer may be locked.
                Until(() => shop.Shows(Dialog + "btn_buy") || shop.Shows(Dialog + "vipTip"));
            }
            Picture($"the last page of {tab[0]}");
        }

        var (gold, diamonds) = (Me.gold, Me.diamond);
        SetCountInEveryWay(shop);
        Buy(shop);
        Expect(() => Me.gold, gold - 12 * 30);

        shop.Button("Popular").Tap();
        shop[Grid + LevelCardOffer].Tap();
        See("Needs level 60", shop);
        shop[Dialog + "btn_buy"].Tap();
        Toast("Your level is too low");

        shop.Button("Gifts").Tap();
        shop[Grid + EnvelopeOffer].Tap();
        See("Ends in 3h", shop);
        Buy(shop);
        BuyOut(shop);
        // The envelope costs 12 and the five caskets 20 apiece, 112 in all. The locked offer must
        // have cost nothing.
        Expect(() => Me.diamond, diamonds - 12 - 5 * 20);

        BuyAcrossACut();
        (gold, diamonds) = (Me.gold, Me.diamond);
        SignInAnew();
        // Twelve potions are certain; a thirteenth depends on whether the purchase beat the cut.
        Require(GoodsMode.Instance.GetGoodsNum(Potion) >= 12 && GoodsMode.Instance.GetGoodsNum(Casket) == 5);
        Require((Me.gold, Me.diamond) == (gold, diamonds));
        shop = Open<MallShopView>("btn_shangcheng");
        shop["toggles/tog_mall"].Tap();
        shop.Button("Gifts").Tap();
        shop[Grid + CasketOffer].Tap();
        Expect(() => shop.Text(Count), "0/0");
        Picture("the caskets are still sold out after a new sign-in");
    }

    /// <summary>Whether or not the purchase has come through, money and goods add up, and nothing waits for an answer.</summary>
    void BuyAcrossACut()
    {
        var shop = Opened<MallShopView>();
        shop.Button("Everyday").Tap();
        shop[Grid + PotionOffer].Tap();
        Wait(0.5);
        // A potion costs 30 gold, so this sum is the same with or without the purchase: 1000 gold
        // and 12 potions make 1360, and so do 970 gold and 13.
        long worth = Me.gold + 30 * GoodsMode.Instance.GetGoodsNum(Potion);
        shop[Dialog + "btn_buy"].Tap();
        CutLink();
        Reconnected();
        Expect(() => Me.gold + 30 * GoodsMode.Instance.GetGoodsNum(Potion), worth);
        Until(() => !WaitingView.Instance.IsOpened);
        // Either window may be open, depending on how far the purchase got.
        if (CommonNewItemsAlertView.Instance.IsOpened) Close<CommonNewItemsAlertView>();
        if (MallShopView.Instance.IsOpened) Close<MallShopView>();
    }

    void SetCountInEveryWay(UIHand shop)
    {
        shop[Grid + PotionOffer].Tap();
        Expect(() => shop.Text(Total), "30");
        shop[Dialog + "num/btn_a"].Tap();
        Expect(() => shop.Text(Count), "2");
        shop[Dialog + "num/btn_m"].Tap();
        Expect(() => shop.Text(Count), "10");
        shop.Hold(Dialog + "num/btn_a", 1.5f);
        // Starting from 10, a single step would give 11, so passing 15 proves that holding the
        // button repeats it.
        Until(() => int.Parse(shop.Text(Count)) > 15);
        shop[Dialog + "num/diban"].Tap();
        // A digit of the pad, and one of the keyboard.
        Opened<KeyBoardView>().Type("items/1/bg", "2");
        // The typed digits replace the count that holding the button had reached.
        Expect(() => shop.Text(Count), "12");
        Picture("twelve, by the pad of digits");
        Press(Key.Enter);
        Closed<KeyBoardView>();
        Expect(() => shop.Text(Total), "360");
    }

    void BuyOut(UIHand shop)
    {
        shop[Grid + CasketOffer].Tap();
        shop[Dialog + "num/btn_m"].Tap();
        // The most that can be chosen is all that is left, five; once they are bought both numbers
        // fall to zero.
        Expect(() => shop.Text(Count), "5/5");
        Buy(shop);
        Expect(() => shop.Text(Count), "0/0");
        Picture("the caskets are sold out");
    }
}
