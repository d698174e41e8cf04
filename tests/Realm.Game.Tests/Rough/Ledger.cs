using System.Text.Json;
using Realm.Practice.Features;
using Realm.Practice.Saving;
using Realm.Practice.World;

namespace Realm.Game.Tests.Rough;

/// <summary>
/// The file in which a world saves, read like a ledger: how much of everything lies in whose purse, and how much is on its way between them, in
/// letters, lots, red packets and the storages of guilds.
/// </summary>
/// <param name="moneyFor">The money in which goods are auctioned.</param>
sealed class Ledger(Func<uint, uint> moneyFor) : ISaveFile
{
    public const string Purse = "Inventory.Kept";
    const string Letters = "Mail.Box", Auctions = "AuctionHouse.House", Storages = "GuildStorage.Depots", Packets = "RedPackets.Store";
    const ulong FirstWanderer = 1_005_000_001;

    /// <summary>What belongs to a day, a week or an event is gone when that is over, or has come by letter or into the bag.</summary>
    static readonly string[] shortLived =
        ["/Activities.Diary", "/SignInCalendar.Sheet", "/GiftShop.Round", "/SecretGrove.Finds", "/RobbersHoard.Spoils", "/Loot.Hoard"];

    readonly Dictionary<string, byte[]> documents = [];
    readonly Dictionary<string, Dictionary<uint, long>> held = [];

    /// <summary>One kind of goods has become more or less in one place.</summary>
    /// <param name="Place">The key of the document that it lies in.</param>
    public sealed record Change(string Place, uint Goods, long Count)
    {
        public bool IsOwned => Place.EndsWith("/" + Purse);
    }

    /// <summary>Since the last look: what has changed hands, and all documents that were written.</summary>
    public List<Change> Changes { get; } = [];
    public HashSet<string> Written { get; } = [];

    public void Forget()
    {
        Changes.Clear();
        Written.Clear();
    }

    public Dictionary<string, byte[]> Read() => new(documents);

    public void Write(IReadOnlyDictionary<string, byte[]?> changes)
    {
        foreach (var (key, document) in changes)
        {
            Written.Add(key);
            if (document == null) documents.Remove(key);
            else documents[key] = document;
            var (before, now) = (held.GetValueOrDefault(key, []), held[key] = document == null ? [] : Count(key, document));
            foreach (uint goods in before.Keys.Union(now.Keys))
                if (now.GetValueOrDefault(goods) - before.GetValueOrDefault(goods) is not 0 and var more) Changes.Add(new(key, goods, more));
        }
    }

    /// <summary>A document of the world, to be looked into.</summary>
    public JsonElement? Find(string key) => documents.TryGetValue(key, out byte[]? document) ? JsonElement.Parse(document) : null;

    /// <summary>How many things each list holds that is saved with heroes for longer than a day.</summary>
    public Dictionary<string, int> Lists()
    {
        Dictionary<string, int> lists = [];
        foreach (var (key, document) in documents)
            if (key.StartsWith("hero/") && !key.Contains("/Daily.") && !Array.Exists(shortLived, key.EndsWith)) Look(key, JsonElement.Parse(document));
        return lists;

        void Look(string path, JsonElement value)
        {
            if (value.ValueKind == JsonValueKind.Array) lists[path] = value.GetArrayLength();
            if (value.ValueKind != JsonValueKind.Object) return;
            lists[path] = value.EnumerateObject().Count();
            foreach (var member in value.EnumerateObject()) Look($"{path}.{member.Name}", member.Value);
        }
    }

    Dictionary<uint, long> Count(string key, byte[] document)
    {
        Dictionary<uint, long> sum = [];
        void Add(uint goods, long count) => sum[goods] = sum.GetValueOrDefault(goods) + count;
        void AddItems(JsonElement items)
        {
            foreach (var item in items.EnumerateArray()) Add(item.GetProperty("GoodsId").GetUInt32(), item.GetProperty("Count").GetInt64());
        }
        // Experience is no goods any more once somebody has it.
        void AddGoods(JsonElement goods)
        {
            foreach (var one in goods.EnumerateArray())
                if (one.GetProperty("Id").GetUInt32() is not Goods.Experience and var id) Add(id, (long)one.GetProperty("Count").GetUInt64());
        }

        string kind = key[(key.LastIndexOf('/') + 1)..];
        if (kind is not (Purse or Letters or Auctions or Storages or Packets)) return sum;
        var root = JsonElement.Parse(document);
        switch (kind)
        {
            case Purse:
                foreach (var money in root.GetProperty("Moneys").EnumerateObject()) Add(uint.Parse(money.Name), money.Value.GetInt64());
                foreach (var store in root.GetProperty("Stores").EnumerateObject()) AddItems(store.Value.GetProperty("Items"));
                AddGoods(root.GetProperty("Owed"));
                break;
            case Letters:
                foreach (var letter in root.GetProperty("Letters").EnumerateArray().Where(letter => !letter.GetProperty("Taken").GetBoolean()))
                    AddGoods(letter.GetProperty("Goods"));
                break;
            case Auctions:
                foreach (var lot in root.GetProperty("Lots").EnumerateArray())
                {
                    uint goods = lot.GetProperty("GoodsId").GetUInt32();
                    if (IsPlayer(lot.GetProperty("Seller"))) Add(goods, lot.GetProperty("Count").GetInt64());
                    if (IsPlayer(lot.GetProperty("Bidder"))) Add(moneyFor(goods), lot.GetProperty("Price").GetInt64());
                }
                break;
            case Storages:
                foreach (var depot in root.EnumerateObject()) AddItems(depot.Value.GetProperty("Items"));
                break;
            case Packets:
                foreach (var packet in root.GetProperty("All").EnumerateArray().Where(packet => IsPlayer(packet.GetProperty("Sender"))))
                    foreach (var share in packet.GetProperty("Left").EnumerateArray())
                        Add(packet.GetProperty("MoneyType").GetByte() == RedPackets.Gold ? Money.Gold : Money.BoundDiamonds, share.GetInt64());
                break;
        }
        return sum;
    }

    static bool IsPlayer(JsonElement id) => id.GetUInt64() is > Heroes.LastRobot and < FirstWanderer;
}
