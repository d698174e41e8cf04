using Realm.Game.Login.Channel;

namespace Realm.Journeys.Shop;

/// <summary>
/// The line breaks with a payment, and again with a claim. All that was paid for is there as soon as the line is back, once, and the
/// screen knows of it without a new sign-in.
/// </summary>
public sealed class PayAcrossCutLink : PayingJourney
{
    const uint Chest = 1022;
    const string PayButton = "node3/diban/buybtn";

    static long Chests => GoodsMode.Instance.GetGoodsNum(Chest);

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        var (diamonds, experience) = (Me.diamond, VIPModel.Instance.exp);
        OpenStore();
        Order("payment cut");
        Wait(1);
        Opened<MallShopView>().Row("4.99 play money").Tap();
        Opened<StorePayView>().Tap("ok");
        BackOnLine();
        Expect(() => Me.diamond, diamonds + 300);
        Expect(() => VIPModel.Instance.exp, experience + 3000);
        Until(() => MallMode.Instance is { ShowTips: true, ShowGetAwardTips: true }, "the welcome gift and the recharge rewards can be claimed");
        Picture("the line is back, and so are the diamonds");

        OpenPack();
        Order("payment cut");
        Wait(1);
        Opened<GratiaGiftShopView>()[PayButton].Tap();
        Opened<StorePayView>().Tap("ok");
        BackOnLine();
        Until(() => GratiaGiftShopMode.Instance.list.Exists(gift => gift.isPayed == 1), "the gift waits");

        long chests = Chests;
        var shop = OpenPack();
        Expect(() => shop.Text(PayButton + "/label"), "Claim");
        shop[PayButton].Tap();
        CutLink();
        Reconnected();
        shop = OpenPack();
        // Whether the claim or the cut came first.
        if (shop.Text(PayButton + "/label") == "Claim") shop[PayButton].Tap();
        Expect(() => shop.Text(PayButton + "/label"), "Sold out");
        Expect(() => Chests, chests + 2);
        Picture("the gift came once");
    }

    void BackOnLine()
    {
        Until(() => !AppNet.main.connected, "the connection is lost with the payment");
        Reconnected();
    }

    UIHand OpenPack()
    {
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Button("Bright Start").Tap();
        return shop;
    }
}
