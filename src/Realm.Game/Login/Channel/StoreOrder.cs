using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>What the game wants to buy, and who hears what came of it.</summary>
/// <param name="payment">As the game writes it for the store.</param>
/// <param name="told">Hears the outcome and, when it is paid, the token that proves it.</param>
public sealed class StoreOrder(JsonObject payment, Action<StoreOrder, string, string> told)
{
    public string this[string key] => payment.Text(key);

    /// <summary>Some channels leave the number to the store.</summary>
    public string Id { get; } = payment.Text("orderId") is { Length: > 0 } given ? given : Guid.NewGuid().ToString("N");

    public string Product => this["productName"];
    public string Code => this["goodsCode"];

    public bool IsDiamonds => Code.Contains("diamonds", StringComparison.Ordinal);

    /// <summary>In hundredths.</summary>
    public int Price => payment.Number("amount") ?? 0;

    public void Tell(string outcome, string token = "") => told(this, outcome, token);

    public static string Money(int hundredths) => Word("Channel.Money", (hundredths / 100m).ToString("0.00", CultureInfo.InvariantCulture));
}
