using System.Text.Json.Nodes;

namespace Realm.Game.Login;

/// <summary>
/// Purchases of a phone that hands its receipts to the game. Each is kept until the game server has confirmed it, and every purchase sends
/// along those that are still owed.
/// </summary>
public class IOSPaymentManager : Component
{
    const char Before = '|';

    public static IOSPaymentManager? Instance;
    public static bool IsProductionLoaded, IsGetReceiptDataAck;

    /// <summary>What was sent and not answered yet, the oldest first: the answers name no order.</summary>
    static readonly Queue<string> unanswered = new();

    public static string CurRoleKey => $"{MeVo.instance.serverId}_{MeVo.instance.Id}";

    protected override void Created()
    {
        Instance = this;
        unanswered.Clear();
    }

    public void IOSPaymentCallBack(string data)
    {
        // A receipt is as good as money, so only its length is logged.
        MyDebug.Log($"IPhone payment callback :{data.Length}");
        if (LooseJson.ReadObject(data) is not { } happened || !happened.ContainsKey("roleKey") || !happened.ContainsKey("identifier") || !happened.ContainsKey("receipt-data")) return;
        switch (happened.Text("event"))
        {
            case "RequestProductsFinish": IsProductionLoaded = true; break;
            case "PE_PAYMENT_PURCHAED" when happened.Text("receipt-data") is { Length: > 0 } receipt:
                SaveOrder(happened.Text("roleKey"), happened.Text("identifier"), new JsonObject { ["receipt-data"] = receipt }.ToJsonString());
                SendOrders();
                break;
            case "PE_PAYMENT_FAILED": MessageManager.Show(Word("IOSPaymentManager_100")); break;
        }
    }

    // ---- what is owed

    static List<string> Orders(string roleKey) => [.. Platform.Preferences.GetString(roleKey).Split(Before, StringSplitOptions.RemoveEmptyEntries)];
    static void Keep(string roleKey, List<string> orders) => Platform.Preferences.Set(roleKey, string.Concat(orders.Select(order => Before + order)));

    /// <param name="roleKey">Empty for the character that is played.</param>
    public void SaveOrder(string roleKey, string orderId, string data)
    {
        if (roleKey.Length == 0) roleKey = CurRoleKey;
        if (orderId.Length == 0) return;
        // First the receipt: an order without one would be sent empty for ever. Whoever has it can have the goods, so it is sealed.
        Platform.Preferences.SetSecret(orderId, data);
        var orders = Orders(roleKey);
        if (!orders.Contains(orderId)) Keep(roleKey, [.. orders, orderId]);
    }

    public void SendOrders()
    {
        foreach (string order in Orders(CurRoleKey))
        {
            if (Platform.Preferences.GetSecret(order) is not { Length: > 0 } receipt) continue;
            unanswered.Enqueue(order);
            SendOrder(receipt);
        }
    }

    public void SendOrder(string orderData) => Send(Module_45.write_45_1(orderData));

    public void RemoveOrder(string orderId)
    {
        Platform.Preferences.Delete(orderId);
        var orders = Orders(CurRoleKey);
        if (orders.Remove(orderId)) Keep(CurRoleKey, orders);
    }

    /// <summary>The answer to the oldest receipt that was sent. A refused one stays, and is sent again.</summary>
    public static void Answered(ushort code)
    {
        if (unanswered.TryDequeue(out string? order) && code == 0) Instance?.RemoveOrder(order);
    }

    /// <summary>Whatever was sent on an old connection is never answered.</summary>
    public static void ForgetSent() => unanswered.Clear();
}
