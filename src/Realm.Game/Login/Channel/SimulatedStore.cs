using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>
/// The store of the channel, with play money. The player confirms in its window, the practice world checks the order and books it, and
/// the game hears what came of it in the way of its channel.
/// </summary>
public sealed class SimulatedStore
{
    public const string Paid = "0", Cancelled = "1", Failed = "2";

    const double Patience = 20;

    /// <summary>The store said nothing, or nothing that could be read.</summary>
    const int NoAnswer = -1;

    /// <summary>How the game server learns of a payment: from the store itself, or by something that the client hands it.</summary>
    static string Proof => SDKType.GetValue() switch
    {
        GameConst.SDK_OFFICIAL_ENGLISH_AD or GameConst.SDK_OFFICIAL_ENGLISH or GameConst.SDK_OFFICIAL_ENGLISH2 or GameConst.SDK_OFFICIAL_ENGLISH3
            or GameConst.SDK_OFFICIAL_ENGLISH4 or GameConst.SDK_OFFICIAL_ENGLISH5 => "token",
        "_000033" or "_000021" => "order",
        _ => GameConst.IsVerso_iOS() ? "receipt" : GameConst.IsYingYongBao() ? "balance" : "",
    };

    static bool SendsReceipts => Proof == "receipt";

    public void Pay(string payment) => StorePayView.Instance.OpenView(payment);

    // ---- booking

    /// <summary>Has the order booked; a repeated one is booked once. Says why not, or nothing when all is well.</summary>
    /// <param name="ended">Runs in any case, also when the window is long gone: money that is spent has to be told.</param>
    public static IEnumerator Book(StoreOrder order, Action<string?> ended)
    {
        string[] keys = ["orderId", "roleId", "serverId", "goodsCode", "amount", "productName", "extInfo"];
        KeyValuePair<string, string>[] form = [.. keys.Select(key => KeyValuePair.Create(key, order[key])), new("proof", Proof), new("buyer", Platform.Machine.Id)];
        using var request = WebRequest.Post(GameConst.STORE_URL + "pay", form, Patience);
        yield return request;
        var answer = request.Error == null ? LooseJson.ReadObject(request.Text) : null;
        int code = answer?.Number("code") ?? NoAnswer;
        if (code == 0) TellPaid(order.Id, order["goodsCode"], order.Price, answer!.Text("token"));
        ended(code == 0 ? null : Reason(code));
    }

    static string Reason(int code) => code switch
    {
        1 => Word("Channel.Refused"),
        2 => Word("Channel.NoSuchProduct"),
        3 => Word("Channel.OtherPrice"),
        4 => Word("Channel.OtherServer"),
        _ => Word("Channel.StoreSilent"),
    };

    // ---- telling the game

    static void TellPaid(string order, string product, int price, string token)
    {
        if (SendsReceipts) TellReceipt("PE_PAYMENT_PURCHAED", order, token);
        else Tell(Paid, price, product, order, token);
    }

    public static void TellUnpaid(StoreOrder order, string outcome)
    {
        if (!SendsReceipts) Tell(outcome, order.Price, order["goodsCode"], order.Id, "");
        else TellReceipt(outcome == Cancelled ? "PE_PAYMENT_REMOVED" : "PE_PAYMENT_FAILED", order.Id, "");
    }

    static void Tell(string code, int price, string product, string order, string token) => SimulatedPhone.Tell(BridgedSDKManager.TAG_PAY, new JsonObject
    {
        ["retCode"] = code, ["saveNum"] = price.ToString(CultureInfo.InvariantCulture), ["channel"] = Proof == "token" ? "google" : "",
        ["extdata"] = order, ["productid"] = product, ["token"] = token,
    }.ToJsonString());

    static void TellReceipt(string happened, string order, string receipt) => Bridge.Answer(Bridge.Publisher, "IOSPaymentCallBack",
        new JsonObject { ["event"] = happened, ["roleKey"] = "", ["identifier"] = order, ["receipt-data"] = receipt }.ToJsonString());

    // ---- purchases that the game has not taken yet

    public void TellUnfinished() => Platform.Tasks.Start(FetchUnfinished());

    static IEnumerator FetchUnfinished()
    {
        using var request = WebRequest.Post(GameConst.STORE_URL + "unfinished", [KeyValuePair.Create("buyer", Platform.Machine.Id)], Patience);
        yield return request;
        if (request.Error != null || LooseJson.Read(request.Text) is not JsonArray orders) yield break;
        foreach (var order in orders.OfType<JsonObject>())
            Tell(Paid, order.Number("price") ?? 0, order.Text("product"), order.Text("id"), order.Text("token"));
    }
}
