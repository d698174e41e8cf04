using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Shop;

/// <summary>
/// Every purchase for real money goes through here: it fills the channel's order, hands it over, and tells the server what the
/// channel's store has answered. The server credits the goods.
/// </summary>
public static class PayUtils
{
    /// <summary>The pay modes of special offers. The recharge page has those of its tabs.</summary>
    public const int PAY_INVESTEMENT = 1, PAY_DAILY_GIFT = 2, PAY_MONTH_CARD = 3, PAY_GOLDTOKEN = 4;

    /// <summary>Stores whose payments begin with an order of the server.</summary>
    public const string SDK_JINGLI = "_000033", SDK_VIVO = "_000021";

    internal const string NeedsConfirming = "Tencent_Pay_Need_Confirm";
    const string OrderList = "Tencent_Pay_Order_List", MoneyList = "Tencent_Pay_Money_List";
    const char Between = '#';
    const string Paid = "0", GoogleStore = "google";
    const double Pause = 1;

    /// <summary>When the last payment was begun.</summary>
    [OutlivesLogout]
    public static double payTime = double.NegativeInfinity;

    static readonly SDK_PayCallback onPaid = PayComplete;

    /// <summary>Their store hands out receipts, which the server wants to see.</summary>
    static bool HasReceipts(string? channel) => channel is GameConst.SDK_OFFICIAL_ENGLISH_AD or GameConst.SDK_OFFICIAL_ENGLISH
        or GameConst.SDK_OFFICIAL_ENGLISH2 or GameConst.SDK_OFFICIAL_ENGLISH3 or GameConst.SDK_OFFICIAL_ENGLISH4 or GameConst.SDK_OFFICIAL_ENGLISH5;

    // ---- paying

    /// <summary>Begins a payment. A second one within a second is taken for a slip of the finger.</summary>
    /// <param name="money">The price, in hundredths.</param>
    /// <param name="productNum">How many, as the store shows it.</param>
    public static void GoToPay(int payMode, int money, string productNum, string productName, bool IsTouzi)
    {
        if (Platform.Clocks.Real - payTime < Pause) return;
        payTime = Platform.Clocks.Real;
        if (AppStart.IsDebug())
        {
            MessageManager.ShowError(Word("PayView_1900"));
            return;
        }
        // The plain one belongs to a build without a channel.
        if (Main.MySDKManager is not { } channel || channel.GetType() == typeof(SDKManager))
        {
            MessageManager.ShowError(Word("PayView_2200"));
            return;
        }
        var data = OrderOf(payMode, money, productNum, productName);
        channel.payCallback = onPaid;
        if (channel.SDKType is SDK_JINGLI or SDK_VIVO) MallMode.Instance.ApplyPayOrderInfo(data);
        else channel.SDKPay(data);
    }

    static SDKPayData OrderOf(int payMode, int money, string productNum, string productName)
    {
        var (me, login) = (MeVo.instance, LoginMode.Instance);
        var data = new SDKPayData
        {
            amount = money, orderId = Guid.NewGuid().ToString("N"), productId = MallMode.Instance.GetGoodsCode(money, payMode),
            productName = productName, productNum = productNum, payMode = payMode, itemType = payMode,
            serverId = Text(me.ServerId), serverName = login.serverName, zoneId = Text(me.qqZoneId),
            roleId = Text(me.Id), roleLevel = Text(me.Level), roleName = me.Name ?? "",
            extInfo = GameConst.IsEngMob() ? "USD" : login.PayExtentInfo, extInfo2 = me.accountName ?? "",
            sandboxMode = GameConfig.SandboxPayMode ?? "", channel = PayView.Instance.PayChannel,
        };
        if (GameConst.IsVerso_iOS()) (data.extInfo2, data.extInfo3) = (login.user_id, login.inner_extra);
        return data;

        static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
    }

    /// <summary>Hands an order over as it is.</summary>
    public static void IphoneSDKPay(SDKPayData data)
    {
        if (Main.MySDKManager is not { } channel) return;
        channel.payCallback = onPaid;
        channel.SDKPay(data);
    }

    /// <summary>The channel's store has answered. What was cancelled or has failed changes nothing.</summary>
    public static void PayComplete(JsonObject data)
    {
        if (Read(data, "retCode") != Paid) return;
        if (GameConst.IsYingYongBao())
        {
            string time = TimeUtil.GetTime(ServerTime.Instance.Timestamp).ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
            Keep(OrderList, $"pay-{MeVo.instance.Id}-{time}");
            Keep(MoneyList, Read(data, "saveNum") is { Length: > 0 } sum ? sum : "0");
            CheckTencentConfirmOrder();
        }
        if (HasReceipts(SDKType.GetValue()) && Read(data, "channel") == GoogleStore)
            Send(Module_45.write_45_31([Read(data, "extdata"), Read(data, "productid"), Read(data, "token")]));
    }

    static string Read(JsonObject data, string field) => data[field]?.ToString() ?? "";

    // ---- orders that are kept until the server has confirmed them

    static void Keep(string list, string entry)
    {
        string kept = LocalVarManager.GetString(list);
        LocalVarManager.SetString(list, kept == "" ? entry : kept + Between + entry);
    }

    static List<string> Kept(string list) => [.. LocalVarManager.GetString(list).Split(Between, StringSplitOptions.RemoveEmptyEntries)];

    public static void CheckTencentConfirmOrder()
    {
        if (!GameConst.IsYingYongBao()) return;
        foreach (var (order, money) in Kept(OrderList).Zip(Kept(MoneyList)))
        {
            MyDebug.LogWarning($"CheckTencentConfirmOrder:{order},{money}");
            if (uint.TryParse(money, CultureInfo.InvariantCulture, out uint amount)) Send(Module_45.write_45_30(order, amount));
        }
    }

    public static void ClearTencentOrder(string orderId)
    {
        var (orders, money) = (Kept(OrderList), Kept(MoneyList));
        if (orders.IndexOf(orderId) is >= 0 and var at)
        {
            orders.RemoveAt(at);
            if (at < money.Count) money.RemoveAt(at);
        }
        LocalVarManager.SetString(OrderList, string.Join(Between, orders));
        LocalVarManager.SetString(MoneyList, string.Join(Between, money));
    }

    // ---- purchases that the store has not finished

    /// <summary>Each comes back as if it had just been paid.</summary>
    public static void GetOrderList()
    {
        if (EngAndroidSDKManager.GetInstance() is not { } channel || !HasReceipts(channel.SDKType)) return;
        channel.payCallback = onPaid;
        channel.QueryInventory();
    }
}
