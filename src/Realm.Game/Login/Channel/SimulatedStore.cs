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

    public void Pay(string payment)
    {
        // An earlier receipt may have been lost on its way from the store.
        if (SendsReceipts) TellUnfinished();
        StorePayView.Instance.OpenView(payment);
    }

    static bool SendsReceipts => Proof == "receipt";

    // ---- booking

    /// <summary>Has the order booked; a repeated one is booked once. Says why not, or nothing when all is well.</summary>
    /// <param name="ended">Runs in any case, also when the window is long gone: money that is spent has to be told.</param>
    public static void Pay(StoreOrder order, Action<string?> ended) => Platform.Tasks.Start(Book(order, ended));

    static IEnumerator Book(StoreOrder order, Action<string?> ended)
    {
        string[] keys = ["roleId", "serverId", "goodsCode", "amount", "extInfo"];
        using var request = WebRequest.Post(GameConst.STORE_URL + "pay",
        [
            KeyValuePair.Create("orderId", order.Id), new("proof", Proof), new("buyer", Platform.Machine.Id),
            .. keys.Select(key => KeyValuePair.Create(key, order[key])),
        ], Patience);
        yield return request;
        var answer = request.Error == null ? LooseJson.ReadObject(request.Text) : null;
        int code = answer?.Number("code") ?? NoAnswer;
        if (code == 0) order.Tell(Paid, answer!.Text("token"));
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

    public static void Tell(StoreOrder order, string outcome, string token) => Tell(outcome, order.Price, order.Code, order.Id, token);

    /// <summary>As this channel does: by a payment, or by the events of a phone that leaves its receipts to the game.</summary>
    static void Tell(string outcome, int price, string product, string order, string token)
    {
        if (SendsReceipts)
            Bridge.Answer(Bridge.Publisher, nameof(IOSPaymentManager.IOSPaymentCallBack), new JsonObject
            {
                ["event"] = outcome switch { Paid => "PE_PAYMENT_PURCHAED", Cancelled => "PE_PAYMENT_REMOVED", _ => "PE_PAYMENT_FAILED" },
                ["roleKey"] = "", ["identifier"] = order, ["receipt-data"] = token,
            }.ToJsonString());
        else
            SimulatedPhone.Tell(BridgedSDKManager.TAG_PAY, new JsonObject
            {
                ["retCode"] = outcome, ["saveNum"] = price.ToString(CultureInfo.InvariantCulture), ["channel"] = Proof == "token" ? "google" : "",
                ["extdata"] = order, ["productid"] = product, ["token"] = token,
            }.ToJsonString());
    }

    // ---- purchases that the game has not taken yet

    public void TellUnfinished() => Platform.Tasks.Start(FetchUnfinished());

    static IEnumerator FetchUnfinished()
    {
        using var request = WebRequest.Post(GameConst.STORE_URL + "unfinished", [KeyValuePair.Create("buyer", Platform.Machine.Id), new("proof", Proof)], Patience);
        yield return request;
        if (request.Error != null || LooseJson.Read(request.Text) is not JsonArray orders) yield break;
        foreach (var order in orders.OfType<JsonObject>())
            Tell(Paid, order.Number("price") ?? 0, order.Text("product"), order.Text("id"), order.Text("token"));
    }
}
