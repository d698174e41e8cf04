using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>Something that the store sells for play money.</summary>
/// <param name="Code">Its name at the store, which 45/5 tells the client.</param>
/// <param name="Price">In hundredths.</param>
/// <param name="Mode">The pay mode under which the client looks for it.</param>
/// <param name="Deliver">Gives the goods. It cannot refuse: the money is paid.</param>
public sealed record Product(string Code, uint Price, uint Mode, Action<Hero> Deliver)
{
    /// <summary>What 45/32 reports.</summary>
    public uint Diamonds { get; init; }
}

/// <summary>A payment was credited, once for each order. The client has its goods and 45/32 already.</summary>
public sealed record Paid(Hero Hero, Product Product, string Order) : WorldEvent
{
    /// <summary>Diamonds were bought, and no gift pack.</summary>
    public bool IsRecharge => Product.Diamonds > 0;
}

/// <summary>
/// The store behind the simulated channel, and the game server's side of it. Every order is kept, and credited once, however often it is
/// sent. Most channels tell the server themselves; for others the client hands over a receipt, a token or a confirmation.
/// </summary>
public sealed class Payments : PracticeFeature
{
    /// <summary>What the store answers. The client has a text for each.</summary>
    public enum Answer { Done, Refused, NoSuchProduct, OtherPrice, OtherServer }

    public static class Refusal
    {
        public const ushort UnknownReceipt = 44501;
    }

    const string ByToken = "token", ByReceipt = "receipt", ByBalance = "balance", ByOrder = "order";
    const int OrdersKept = 2000;

    sealed class Purchase
    {
        public string Id { get; set; } = "";
        public ulong Hero { get; set; }
        public string Product { get; set; } = "";
        public uint Price { get; set; }
        public string Buyer { get; set; } = "";
        /// <summary>Says who may claim it; empty when the store has told the server itself.</summary>
        public string Proof { get; set; } = "";
        public string Token { get; set; } = "";
        public bool Credited { get; set; }
    }

    sealed class Book
    {
        public List<Purchase> Orders { get; set; } = [];
        public uint LastNumber { get; set; }
        /// <summary>Numbers that 45/6 has given out and nobody has paid for yet.</summary>
        public List<string> Announced { get; set; } = [];
    }

    readonly List<Product> products = [];
    int failures, cuts;

    /// <summary>All that can be bought. Features that sell something for money add it when they register.</summary>
    public IReadOnlyList<Product> Products => products;

    public void Add(Product product) => products.Add(product);

    protected override void Register()
    {
        foreach (var row in Rules.Rows<SysPay>())
            Add(new Product($"realm.diamonds.{row.unikey}", (uint)row.money, (uint)row.pay_mode, hero => hero.Goods.Grant(new Goods(Money.Diamonds, (ulong)row.diamond)))
            {
                Diamonds = (uint)row.diamond,
            });
        World.Site.Page("/store/pay", Pay);
        World.Site.Page("/store/unfinished", Unfinished);
        On<Request_45_1>((hero, request) => hero.Send(Reply_45.write_45_1(TakeReceipt(request.receipt))));
        On<Request_45_5>((hero, _) => hero.Send(Reply_45.write_45_5(
            [.. products.Select(product => new PKst { key = product.Price, val = product.Code, type = product.Mode })], [])));
        On<Request_45_6>((hero, _) => hero.Send(Reply_45.write_45_6(ResultCodes.Done, Announce(), World.Timestamp.ToString(CultureInfo.InvariantCulture))));
        On<Request_45_30>((hero, _) => Confirm(hero));
        On<Request_45_31>((hero, request) =>
        {
            var order = request.orderInfo is [_, _, var token] ? Find(ByToken, token) : null;
            if (order != null) Credit(order);
            hero.Send(Reply_45.write_45_31(order != null ? ResultCodes.Done : Refusal.UnknownReceipt, request.orderInfo.ElementAtOrDefault(1) ?? ""));
        });
        World.Console.Add("payment fail|cut", "lets the store refuse the next payment, or cuts all connections with it", words =>
        {
            (failures, cuts) = words[0] switch { "fail" => (failures + 1, cuts), "cut" => (failures, cuts + 1), _ => throw new ArgumentException("Either fail or cut.") };
            return "So be it with the next payment.";
        });
    }

    // ---- the store's pages

    PageAnswer Pay(PageRequest request)
    {
        var (answer, token) = (Answer.Refused, "");
        World.Step("A payment", () => (answer, token) = Take(request));
        return PageAnswer.Text(JsonSerializer.Serialize(new { code = (int)answer, token }), "application/json");
    }

    (Answer, string Token) Take(PageRequest request)
    {
        string id = request["orderId"], proof = request["proof"];
        var book = World.State<Book>();
        // A repeated order was paid already, whatever has changed since.
        if (book.Orders.Find(order => order.Id == id) is { } known) return (Answer.Done, known.Token);
        if (failures > 0)
        {
            failures--;
            return (Answer.Refused, "");
        }
        if (products.Find(product => product.Code == request["goodsCode"]) is not { } wanted) return (Answer.NoSuchProduct, "");
        if (request["amount"] != wanted.Price.ToString(CultureInfo.InvariantCulture)) return (Answer.OtherPrice, "");
        if (request["serverId"] != $"{Heroes.ServerId}" || !ulong.TryParse(request["roleId"], CultureInfo.InvariantCulture, out ulong role)
            || World.Heroes.Find(role) is not { IsWanderer: false } hero) return (Answer.OtherServer, "");
        if (id.Length == 0 || proof == ByOrder && !book.Announced.Remove(request["extInfo"])) return (Answer.Refused, "");
        var order = new Purchase
        {
            Id = id, Hero = hero.Id, Product = wanted.Code, Price = wanted.Price, Buyer = request["buyer"], Proof = proof,
            Token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)),
        };
        book.Orders.Add(order);
        // What is credited may be forgotten in the end, what is owed never.
        if (book.Orders.Count > OrdersKept && book.Orders.FindIndex(old => old.Credited) is >= 0 and var oldest) book.Orders.RemoveAt(oldest);
        if (proof is not (ByToken or ByReceipt or ByBalance)) Credit(order);
        if (cuts > 0)
        {
            cuts--;
            World.Console.Cut();
        }
        return (Answer.Done, order.Token);
    }

    PageAnswer Unfinished(PageRequest request) => PageAnswer.Text(JsonSerializer.Serialize(World.State<Book>().Orders
        .Where(order => order.Proof is ByToken or ByReceipt && order.Proof == request["proof"] && !order.Credited && order.Buyer == request["buyer"])
        .Select(order => new { id = order.Id, product = order.Product, price = order.Price, token = order.Token })), "application/json");

    // ---- the game server's side

    Purchase? Find(string proof, string token) => World.State<Book>().Orders.Find(order => order.Proof == proof && order.Token == token);

    ushort TakeReceipt(string receipt)
    {
        string token = "";
        try
        {
            using var json = JsonDocument.Parse(receipt);
            if (json.RootElement.TryGetProperty("receipt-data", out var data)) token = data.ToString();
        }
        catch (Exception damaged) when (damaged is JsonException or InvalidOperationException)
        {
            // No receipt of this store.
        }
        if (Find(ByReceipt, token) is not { } order) return Refusal.UnknownReceipt;
        Credit(order);
        return ResultCodes.Done;
    }

    /// <summary>The client's word is only a reason to look at the balance: all that was paid into it counts.</summary>
    void Confirm(Hero hero)
    {
        foreach (var owed in World.State<Book>().Orders.FindAll(order => order is { Proof: ByBalance, Credited: false } && order.Hero == hero.Id)) Credit(owed);
    }

    string Announce()
    {
        var book = World.State<Book>();
        string number = $"R{++book.LastNumber:D8}";
        book.Announced.Add(number);
        if (book.Announced.Count > OrdersKept) book.Announced.RemoveAt(0);
        return number;
    }

    void Credit(Purchase order)
    {
        if (order.Credited) return;
        // Who pays for a character that is deleted meanwhile gets nothing, and pays for nothing.
        if (World.Heroes.Find(order.Hero) is not { } hero || products.Find(product => product.Code == order.Product) is not { } bought) return;
        order.Credited = true;
        bought.Deliver(hero);
        if (bought.Diamonds > 0) hero.Send(Reply_45.write_45_32(bought.Diamonds));
        World.Tell(new Paid(hero, bought, order.Id));
    }
}
