namespace Realm.Practice.Features;

// What a guild wins in its events: members bid for it, and those who took part share the price.
public sealed partial class AuctionHouse
{
    const uint SpoilsWait = 2 * Minute, SpoilsLast = Hour;
    const byte ForGuild = 1, Bidding = 1, NotStarted = 2, IsSold = 3;
    const ushort AuctionDot = 1;

    /// <summary>The goods of one event.</summary>
    sealed class Spoils
    {
        public ulong Id { get; set; }
        public ulong Guild { get; set; }
        /// <summary>Those who share the price.</summary>
        public List<ulong> Sharers { get; set; } = [];
        public uint Diamonds { get; set; }
        public uint Pearls { get; set; }
        public List<Lot> Sold { get; set; } = [];
    }

    sealed class Called
    {
        public HashSet<ulong> Guilds { get; set; } = [];
    }

    /// <summary>
    /// Puts up what a guild has won. After a while it goes to whoever bids most; what no member wants is offered to everybody. When all is
    /// sold, each of the sharers gets an equal part of the price by letter.
    /// </summary>
    public void AddSpoils(ulong guild, IEnumerable<Goods> goods, IEnumerable<Hero> sharers)
    {
        Goods[] all = [.. goods];
        if (Array.Find(all, one => Rules.Row<SysAuctionVo>(one.Id) == null) is { } odd) throw new ArgumentException($"Goods {odd.Id} are not auctioned.");
        var house = Open();
        var spoils = new Spoils { Id = ++house.LastId, Guild = guild, Sharers = [.. sharers.Select(hero => hero.Id).Distinct()] };
        if (all.Length == 0 || spoils.Sharers.Count == 0) return;
        house.Spoils.Add(spoils);
        foreach (var one in all) Interest(List(seller: 0, one, World.Timestamp + SpoilsWait, SpoilsLast, guild, spoils));
        // The notice stays until it is closed: one for all that an evening brings.
        if (World.Today<Called>().Guilds.Add(guild))
            foreach (var member in World.Heroes.Playing.Where(hero => GuildOf(hero) == guild)) member.Send(Reply_3.write_3_64([AuctionDot, .. Other<Vault>().Dots(member)]));
    }

    void RegisterSpoils()
    {
        On<Request_162_1>((hero, ask) => hero.Send(SpoilsFor(hero, ask.kind)));
        On<Request_162_3>((hero, ask) =>
        {
            ushort code = Find(ask.id) is not { Guild: > 0 } lot ? Refused.Gone : MayBuy(hero, lot) ? ResultCodes.Done : Refused.NoGuild;
            if (code == ResultCodes.Done) Quoted(hero, Find(ask.id)!);
            hero.Send(Reply_162.write_162_3(code, code == ResultCodes.Done ? [DescribeSpoil(hero, Find(ask.id)!)] : []));
        });
        Order("spoils GOODS [COUNT]", "the hero's guild has won goods, and the hero shares their price", (hero, words) =>
        {
            if (GuildOf(hero) is not (> 0 and var guild)) throw new ArgumentException($"{hero.Name} has no guild.");
            AddSpoils(guild, [new(uint.Parse(words[0]), words.Length > 1 ? ushort.Parse(words[1]) : 1ul)], [hero]);
        });
    }

    ulong GuildOf(Hero hero) => Other<Fights>().GuildOf(hero);

    bool MayBuy(Hero hero, Lot lot) => lot.Guild == 0 || lot.Guild == GuildOf(hero);

    /// <param name="kind">Behind the kind of auction, of which there is one, stands the job; 0 for all.</param>
    ByteStream SpoilsFor(Hero hero, byte kind)
    {
        var (house, guild, job) = (Open(), GuildOf(hero), kind % 10);
        var own = guild == 0 ? [] : house.Spoils.FindAll(spoils => spoils.Guild == guild);
        var lots = house.Lots.Where(lot => lot.Guild == guild && guild != 0).Concat(own.SelectMany(spoils => spoils.Sold))
            .Where(lot => job == 0 || RowOf(lot) is { } row && (row.jobs == 0 || row.jobs == job));
        own.RemoveAll(spoils => !spoils.Sharers.Contains(hero.Id));
        // What is bid so far is counted as if it stayed at that.
        uint Part(bool pearls) => (uint)own.Sum(spoils => (long)PartOf(spoils, pearls) + house.Lots
            .Where(lot => lot.Spoils == spoils.Id && lot.Bidder != 0 && (RowOf(lot)?.is_pearl == true) == pearls)
            .Sum(lot => (long)lot.Price) / spoils.Sharers.Count);
        return Reply_162.write_162_1(kind, [.. lots.Select(lot => DescribeSpoil(hero, lot))], Part(pearls: false), Part(pearls: true),
            own.Count > 0 ? (byte)1 : (byte)0);
    }

    static uint PartOf(Spoils spoils, bool pearls) => (pearls ? spoils.Pearls : spoils.Diamonds) / (uint)spoils.Sharers.Count;

    PGuildAuction DescribeSpoil(Hero hero, Lot lot)
    {
        bool isSold = !Open().Lots.Contains(lot), opensLater = World.IsAhead(lot.Opens, Longest);
        return new()
        {
            auctionId = lot.Id, id = lot.GoodsId, goodsId = lot.GoodsId, num = lot.Count, price = (uint)NextBid(lot),
            perPrice = RowOf(lot)?.premium ?? 0, fixedPrice = RowOf(lot)?.price ?? 0, currRoleId = lot.Bidder,
            state = isSold ? IsSold : opensLater ? NotStarted : Bidding, endTime = opensLater ? lot.Opens : lot.Ends,
            buyerName = World.Heroes.Find(lot.Bidder)?.Name ?? "",
            isBidder = lot.Seller == hero.Id ? MyLot : lot.Bidders.Contains(hero.Id) ? MyBid : (byte)0,
            canFixedPrice = !isSold && lot.Seller != hero.Id && lot.Price < BuyOutPrice(lot) ? (byte)1 : (byte)0,
        };
    }

    /// <summary>Another member, for whom the world bids; nobody where all members are played.</summary>
    ulong Mate(ulong guild)
    {
        Hero[] mates = [.. World.Heroes.All.Where(hero => hero.IsWanderer && GuildOf(hero) == guild)];
        return mates.Length == 0 ? 0 : mates[luck.Next(mates.Length)].Id;
    }

    /// <summary>No member has bid: it goes on the market.</summary>
    void OfferToAll(Lot lot, uint time)
    {
        (lot.Guild, lot.Opens, lot.Ends) = (0, time, time + OnSale);
        Interest(lot);
        TellFollowers(lot);
    }

    void Share(Lot lot, Hero? buyer, uint price)
    {
        var house = Open();
        if (house.Spoils.Find(spoils => spoils.Id == lot.Spoils) is not { } own) return;
        (lot.Bidder, lot.Price) = (buyer?.Id ?? Stranger(), price);
        own.Sold.Add(lot);
        if (RowOf(lot)?.is_pearl == true) own.Pearls += price;
        else own.Diamonds += price;
        if (house.Lots.Exists(other => other.Spoils == own.Id)) return;
        house.Spoils.Remove(own);
        Goods[] part = [.. new Goods[] { new(Money.Diamonds, PartOf(own, pearls: false)), new(Money.Pearls, PartOf(own, pearls: true)) }.Where(one => one.Count > 0)];
        foreach (var hero in own.Sharers.Select(World.Heroes.Find).OfType<Hero>().Where(hero => !hero.IsWanderer && part.Length > 0))
            Other<Mail>().Send(hero, "Your share", $"Dear {Mail.Name(hero)},|All that your guild had won together is sold. This is your part of the price.|The Auction House", part);
        World.Tell(new SpoilsSold(own.Guild));
    }
}

/// <summary>All that a guild had won in one event is sold, and the price is shared.</summary>
public sealed record SpoilsSold(ulong Guild) : WorldEvent;
