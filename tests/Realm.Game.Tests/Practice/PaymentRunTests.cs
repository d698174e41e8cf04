/*
 * Drives the store and the claims of one player through 200 random steps and then compares what
 * she owns with what the list of payments promises. Steps pay, repeat or spoil an order, claim,
 * fill or empty the bag, cut the connection, restart or change the day. The list paid is the only
 * record of the test: its index is the number of the order and its value the product. Closing
 * steps make room, hand over tokens and claim everything, since rewards may still be waiting.
 */
using System.Text.Json;
using Realm.Practice;
using Realm.Practice.Web;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Whatever comes between a payment and its goods, all of them come, and once.</summary>
public sealed class PaymentRunTests : PracticeTest
{
    const uint Pack = 5611, PackType = 2, Filler = 101100401, Chest = 1022, Bundle = 1025, Sword = 101100901, Letter = 7004, Basket = 7003;
    const int Paid = 0, Refused = 1, OtherPrice = 3;

    static readonly (string Code, uint Price, uint Diamonds)[] products =
        [("realm.diamonds.99", 99, 60), ("realm.diamonds.499", 499, 300), ($"realm.gift.{Pack}", 99, 60)];

    Player mira = null!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void All_that_was_paid_for_comes_once_after_any_run_of_payments_claims_cuts_and_restarts(int seed)
    {
        // The seed fixes the run of steps, so a failing one can be repeated.
        var chance = new Random(seed);
        mira = Enter("Mira");
        World.Console.Run("level 20");
        // New VIP levels would bring goods of their own.
        World.Console.Run("vip 12");
        uint[] before = Owned();
        // Enough for the first two rewards.
        List<int> paid = [0, 1, 2];
        // These three orders alone bring 60 + 300 + 60 = 420 diamonds.
        for (int order = 0; order < paid.Count; order++) Assert.Equal(Paid, Pay(order, paid[order], ""));
        for (int step = 0; step < 200; step++)
        {
            int product = chance.Next(products.Length);
            switch (chance.Next(12))
            {
                case 0:
                    // The next free number makes a new order. With a token as proof it may stay
                    // unfinished until HandOverTokens sends it in.
                    Assert.Equal(Paid, Pay(paid.Count, product, chance.Next(2) == 0 ? "" : "token"));
                    paid.Add(product);
                    break;
                // An old order paid again is answered as paid but is not added, so the final count
                // fails if it brings goods twice. The product is drawn anew and may differ from
                // the first.
                case 1: Assert.Equal(Paid, Pay(chance.Next(paid.Count), product, "")); break;
                // A refused order is not added either, so its number is used again by the next
                // payment, which must then succeed.
                case 2: Assert.Equal(OtherPrice, Pay(paid.Count, product, "", price: 1)); break;
                case 3:
                    World.Console.Run("payment fail");
                    Assert.Equal(Refused, Pay(paid.Count, product, ""));
                    break;
                case 4: HandOverTokens(); break;
                case 5 or 6: ClaimAll(); break;
                case 7:
                    mira.Client.Wire.Close();
                    mira = Enter("Mira");
                    break;
                case 8:
                    Restart();
                    mira = Enter("Mira");
                    break;
                case 9: World.Step("a full bag", () => { while (mira.Hero.Goods.Give(new Goods(Filler)) == ResultCodes.Done) { } }); break;
                case 10: MakeRoom(); break;
                case 11: World.Console.Run("day"); break;
            }
        }
        // Room comes first, because a full bag would keep the goods out. The two days let the
        // rewards of later days fall due, and there is one round of claims for each order, which
        // is enough for every pack.
        MakeRoom();
        HandOverTokens();
        for (int day = 0; day < 2; day++) World.Console.Run("day");
        for (int packs = 0; packs < paid.Count; packs++) ClaimAll();

        uint gifts = (uint)paid.Count(product => product == 2);
        // Stands in the order of Owned. With only the first three orders it is 420 diamonds, 2 * 1
        // + 2 = 4 chests and one of each of the rest, however many payments there were.
        Assert.Equal([(uint)paid.Sum(product => products[product].Diamonds), 2 * gifts + 2, 1, 1, 1, 1], Owned().Zip(before, (now, then) => now - then));
    }

    /// <summary>
    /// The order must match the expected list in the test.
    /// </summary>
    uint[] Owned() => [.. new[] { Money.Diamonds, Chest, Bundle, Sword, Letter, Basket }.Select(id => mira.Hero.Goods.Count(id))];

    void MakeRoom() => World.Step("room", () => mira.Hero.Goods.Take(new Goods(Filler, mira.Hero.Goods.Count(Filler))));

    /// <summary>Claims whatever there may be, also twice and too early.</summary>
    void ClaimAll()
    {
        mira.Client.Send(Module_29.write_29_142(Pack, PackType, 1));
        for (byte day = 1; day <= 3; day++) mira.Client.Send(Module_29.write_29_77(1, day));
        for (byte step = 1; step <= 2; step++) mira.Client.Send(Module_29.write_29_16(1, step));
    }

    // ---- the store

    JsonElement Ask(string page, Dictionary<string, string> form) =>
        JsonDocument.Parse(World.Site.Answer(new PageRequest("/store/" + page, new Dictionary<string, string>(), form)).Body).RootElement;

    /// <summary>
    /// Without a price it sends the right one for the product; a given price stands for a wrong
    /// amount. Returns the code out of the store's answer.
    /// </summary>
    int Pay(int order, int product, string proof, uint? price = null) => Ask("pay", new()
    {
        ["orderId"] = $"o{order}", ["proof"] = proof, ["buyer"] = "phone", ["roleId"] = $"{mira.Hero.Id}", ["serverId"] = $"{Heroes.ServerId}",
        ["goodsCode"] = products[product].Code, ["amount"] = $"{price ?? products[product].Price}",
    }).GetProperty("code").GetInt32();

    void HandOverTokens()
    {
        // Sends each unfinished order twice, in the order id, product, token; the second must
        // bring nothing more.
        foreach (var order in Ask("unfinished", new() { ["proof"] = "token", ["buyer"] = "phone" }).EnumerateArray())
            for (int time = 0; time < 2; time++)
                mira.Client.Send(Module_45.write_45_31([.. new[] { "id", "product", "token" }.Select(name => order.GetProperty(name).GetString()!)]));
    }
}
