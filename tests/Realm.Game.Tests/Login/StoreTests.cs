/*
 * Pays in the channel's store window and checks what the game hears and how many diamonds the
 * practice world then holds. Ask hands a payment straight to the channel, while Recharge takes the
 * game's own way through PayUtils. The constructor enters the world before it sets debug and
 * listens for results, because the channel exists only from then on. The kind of channel and its
 * manager are static, so Dispose returns to the default kind for later tests.
 */
using Realm.Game.Login;
using Realm.Game.Login.Channel;
using Realm.Practice.World;

namespace Realm.Game.Tests.Login;

/// <summary>Buying with play money: from the payment that a window hands to the channel to the diamonds in the practice world.</summary>
public sealed class StoreTests : WorldTest
{
    /// <summary>
    /// One line for each result, as in "0 realm.diamonds.499": 0 is paid, 1 left without paying, 2
    /// left after a refusal.
    /// </summary>
    readonly List<string> answers = [];

    public StoreTests()
    {
        EnterWorld();
        // Only then is there a channel.
        AppStart.debug = 1;
        Main.MySDKManager!.payCallback = data => answers.Add($"{data["retCode"]} {data["productid"]}");
    }

    public override void Dispose()
    {
        BeChannel(SDKType.Default);
        base.Dispose();
    }

    /// <summary>
    /// Looked up in the server's world at each use, so Diamonds is what the server has credited and
    /// not what the client shows.
    /// </summary>
    Hero Buyer => Server.World.Heroes.Find(Me.Id)!;
    uint Diamonds => Buyer.Goods.Count(Money.Diamonds);

    /// <summary>
    /// The amount is in hundredths, so 499 is shown as 4.99. The order number defaults to o1, so
    /// two payments made without one are the same order.
    /// </summary>
    static SDKPayData Payment(string order = "o1", int amount = 499, string product = "realm.diamonds.499") => new()
    {
        orderId = order, amount = amount, productId = product, productName = "300 diamonds", roleId = $"{Me.Id}", serverId = $"{Heroes.ServerId}",
    };

    /// <summary>Each kind of channel tells the game server of a payment in another way.</summary>
    [Theory]
    [InlineData("900000")]
    [InlineData("200000")]                  // by a receipt
    [InlineData("_000028")]                 // by a confirmed balance
    [InlineData("_000033")]                 // by an order of the server
    [InlineData("_001003")]                 // by a token
    public void Diamonds_come_on_every_kind_of_channel(string channel)
    {
        BeChannel(channel);
        uint before = Diamonds;
        Recharge();
        Opened<StorePayView>().Tap("ok");
        Until(() => Diamonds == before + 300, "the diamonds");
        // The extra second gives a doubled credit time to show up.
        Seconds(1);
        // Nothing is owed any more, and nothing comes twice.
        IOSPaymentManager.Instance!.SendOrders();
        PayUtils.GetOrderList();
        PayUtils.CheckTencentConfirmOrder();
        Seconds(1);
        Assert.Equal(before + 300, Diamonds);
    }

    [Fact]
    public void A_purchase_whose_token_was_lost_comes_back_at_the_next_login()
    {
        BeChannel("_001003");
        uint before = Diamonds;
        Recharge();
        // Without the callback the game never learns the token, so the server credits nothing
        // although the store took the payment. Asking for the open orders, as a login does, has to
        // make up for it.
        Main.MySDKManager!.payCallback = null;
        Opened<StorePayView>().Tap("ok");
        Seconds(1);
        Assert.Equal(before, Diamonds);
        PayUtils.GetOrderList();
        Until(() => Diamonds == before + 300, "the diamonds");
    }

    static void Recharge()
    {
        // GoToPay needs the product's code, which comes from the server some time after entering.
        Until(() => MallMode.Instance.GetGoodsCode(499, GameConfig.Money_Pay_MODE) != "", "the codes of the products");
        // payTime is static and may still hold a value from an earlier purchase.
        PayUtils.payTime = 0;
        PayUtils.GoToPay(GameConfig.Money_Pay_MODE, 499, "300", "300 diamonds", false);
    }

    static void BeChannel(string channel)
    {
        // CreateChannel takes no argument, so the kind must be set before it runs. Main and
        // SDKManager each keep a reference, and both have to point to the same manager.
        SDKType.init(channel);
        Main.MySDKManager = SDKManager.instance = Main.CreateChannel();
        Main.MySDKManager.SetSDKType(channel);
    }

    static UIHand Ask(SDKPayData payment)
    {
        Main.MySDKManager!.SDKPay(payment);
        return Opened<StorePayView>();
    }

    [Fact]
    public void A_confirmed_payment_brings_its_diamonds_once_however_often_it_is_sent()
    {
        uint before = Diamonds;
        var store = Ask(Payment());
        Assert.Equal(("300 diamonds", "4.99 play money"), (store.Text("product"), store.Text("price")));
        store.Tap("ok");
        Until(() => answers.Count == 1, "the game hears of the payment");
        // The same order o1 once more: the game hears of success twice, but the world pays 300
        // diamonds once and sends a single result.
        Ask(Payment()).Tap("ok");
        Until(() => answers.Count == 2, "and of the repeated one");
        Assert.Equal(["0 realm.diamonds.499", "0 realm.diamonds.499"], answers);
        Assert.Equal(before + 300, Diamonds);
        Assert.Single(Server.Heard(), line => line.StartsWith("reply 45/32 PayPayResult diam:300"));
    }

    [Fact]
    public void A_refused_payment_can_be_tried_again_and_leaving_tells_the_game()
    {
        uint before = Diamonds;
        Server.World.Console.Run("payment fail");
        var store = Ask(Payment());
        store.Tap("ok");
        // After a refusal the window stays open with its reason, so the player can try again;
        // leaving it now reports 2, whereas leaving the untouched window for o2 reports 1.
        Until(() => store.Text("reason") == LanguageManager.GetWord("Channel.Refused"), "the reason");
        store.Tap("cancel");
        Ask(Payment("o2")).Tap("cancel");
        Until(() => answers.Count == 2, "the game hears of both");
        Assert.Equal((before, "2 realm.diamonds.499", "1 realm.diamonds.499"), (Diamonds, answers[0], answers[1]));
    }

    /// <summary>
    /// Each row spoils one thing: the price is 1 instead of 499, the product is unknown, or the
    /// server is 7.
    /// </summary>
    [Theory]
    [InlineData("Channel.OtherPrice", 1, "realm.diamonds.499", 1)]
    [InlineData("Channel.NoSuchProduct", 499, "realm.moon", 1)]
    [InlineData("Channel.OtherServer", 499, "realm.diamonds.499", 7)]
    public void The_store_looks_at_product_price_and_server(string reason, int amount, string product, int server)
    {
        var payment = Payment(amount: amount, product: product);
        payment.serverId = $"{server}";
        var store = Ask(payment);
        store.Tap("ok");
        Until(() => store.Text("reason") == LanguageManager.GetWord(reason), reason);
        store.Tap("cancel");
    }
}
