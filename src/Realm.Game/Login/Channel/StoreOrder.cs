using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>What the game wants to buy: the payment as it came over the bridge.</summary>
public sealed class StoreOrder(JsonObject payment)
{
    public string this[string key] => payment.Text(key);

    public string Id => this["orderId"];
    public string Product => this["productName"];

    /// <summary>In hundredths.</summary>
    public int Price => payment.Number("amount") ?? 0;

    public static string Money(int hundredths) => Word("Channel.Money", (hundredths / 100m).ToString("0.00", CultureInfo.InvariantCulture));
}
