namespace Realm.Journeys.Shop;

/// <summary>The welcome gift: a first recharge opens it, each of three days brings a part, and then its button goes.</summary>
public sealed class ClaimWelcomeGift : PayingJourney
{
    const uint Sword = 101100901, Letter = 7004, Basket = 7003;
    const string Button = "btn_shouchong", Get = "go_root/btn_get";

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(10);
        var gift = Open<FristPayGiftView>(Button);
        See("One recharge, however little", gift);
        See("Daybreak", gift);
        Picture("before the first recharge");
        gift[Get].Tap();
        Closed<FristPayGiftView>();
        var shop = Opened<MallShopView>();
        Buy(shop, "0.99");
        Until(() => MallMode.Instance.HasFristPay());
        Close<MallShopView>();

        Claim(Sword + (uint)(Me.job - 1) * 100_000);
        gift = Opened<FristPayGiftView>();
        See("Opens in", gift);
        Picture("the second part opens at midnight");
        gift["go_root/go_days/btn_day_1"].Tap();
        See("Claimed", gift);
        Close<FristPayGiftView>();

        // In this order: a tour plays faster than the clock runs, and a new start would set the world back before midnight.
        StartAgain();
        EnterAgain("Tilda");
        Order("day");
        Claim(Letter);
        Close<FristPayGiftView>();
        Order("day");
        Claim(Basket);
        // Nothing is left to see.
        Closed<FristPayGiftView>();
        Until(() => !Screen.Shows(Button));
        Picture("its button is gone");
    }

    void Claim(uint goods)
    {
        var gift = Open<FristPayGiftView>(Button);
        Expect(() => gift.Says("Claim"), true);
        Picture("a part can be claimed");
        gift[Get].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => GoodsMode.Instance.GetGoodsNum(goods), 1);
    }
}
