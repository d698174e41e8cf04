namespace Realm.Practice.Features;

/// <summary>A red packet. What its sender has paid lies in its shares, until each has found its taker or the day is over.</summary>
public sealed class HungPacket
{
    public sealed record Share(ulong Hero, string Name, byte Job, uint Money, uint Time);

    public uint Id { get; set; }
    public byte Type { get; set; }
    /// <summary>Those for whom it is: <see cref="RedPackets.AddCircle"/>.</summary>
    public ulong Circle { get; set; }
    public ulong Sender { get; set; }
    public string Name { get; set; } = "";
    public string Wish { get; set; } = "";
    /// <summary>1 for bound diamonds, 2 for gold.</summary>
    public byte MoneyType { get; set; }
    public uint Money { get; set; }
    /// <summary>When it was hung up; 0 while its owner still holds it.</summary>
    public uint Hung { get; set; }
    /// <summary>It no longer falls for those who are playing.</summary>
    public bool HasLanded { get; set; }
    /// <summary>The diamonds that its sender bought, if it came from that.</summary>
    public uint Recharge { get; set; }
    public int Shares { get; set; }
    /// <summary>What is still in it.</summary>
    public List<uint> Left { get; set; } = [];
    public List<Share> Taken { get; set; } = [];

    public bool IsOver => Hung != 0 && Left.Count == 0;
    public ulong Best => IsOver ? Taken.MaxBy(share => share.Money)?.Hero ?? 0 : 0;
}

/// <summary>A red packet is there to be taken, and whoever has hung it up has its answer.</summary>
public sealed record PacketHung(HungPacket Packet) : WorldEvent;

/// <summary>
/// Red packets: somebody pays for one, and others take a share of it each, whoever comes first. There is one store for those of the world,
/// of guilds, and of whatever circle a feature adds.
/// </summary>
public sealed partial class RedPackets : PracticeFeature
{
    public static class Refused
    {
        public const ushort Gone = 45401, HadShare = 45402, NoneToday = 45403, NotForYou = 45404, BadSize = 45405, NotHeld = 45406;
    }

    public const uint Function = 84;
    public const byte ForWorld = 1, ForGuild = 2, ForWedding = 3;
    public const byte BoundDiamonds = 1, Gold = 2;

    const uint Limits = 1008, HangsFor = 24 * 3600, FallsSeconds = 60, KeptFor = 30 * 24 * 3600;
    const uint SharesADay = 10;
    const int LongestWish = 50, LongestList = 100;

    sealed class Store
    {
        public uint LastId { get; set; }
        public List<HungPacket> All { get; set; } = [];
    }

    sealed class Sums
    {
        public ulong[] Taken { get; set; } = new ulong[2];
        public ulong[] Given { get; set; } = new ulong[2];
    }

    sealed class Day
    {
        public uint Shares { get; set; }
    }

    readonly Dictionary<byte, Func<Hero, ulong?>> circles = [];

    List<HungPacket> Packets => World.State<Store>().All;

    protected override void Register()
    {
        AddCircle(ForWorld, _ => 0);
        AddCircle(ForGuild, hero => Other<Guilds>().GuildOf(hero) is not 0 and var guild ? guild : null);
        On<Request_54_1>((hero, _) => hero.Send(Pool(hero)));
        On<Request_54_2>(HandOut);
        On<Request_54_4>((hero, wish) =>
        {
            var packet = Packets.Find(one => one.Id == wish.id && (MayLookInto(hero, one) || one.Sender == hero.Id));
            hero.Send(Reply_54.write_54_4(packet == null ? Refused.Gone : ResultCodes.Done, packet == null ? [] : [Detail(packet)]));
        });
        On<Request_54_5>((hero, wish) =>
        {
            var packet = Packets.Find(one => one.Id == wish.id);
            ushort code = packet == null ? Refused.Gone : Take(hero, packet);
            hero.Send(Reply_54.write_54_5(code, code == ResultCodes.Done ? [Detail(packet!)] : [], Records(hero.State<Sums>().Taken)));
            if (code == ResultCodes.Done) TellIfOver(packet!);
        });
        When<PacketHung>(hung => Announce(hung.Packet));
        When<GuildEnded>(ended =>
        {
            foreach (var packet in Packets.FindAll(one => one.Type == ForGuild && one.Circle == ended.Guild)) End(packet);
        });
        When<Deleted>(gone => Packets.RemoveAll(one => one.Sender == gone.Id && one.Hung == 0));
        Every(30, () =>
        {
            foreach (var packet in Packets.FindAll(one => one.Hung != 0 && !World.IsAhead(one.Hung + HangsFor, HangsFor))) End(packet);
            // Whoever did not want it has it out of the way, and finds it in the window.
            foreach (var packet in Packets.FindAll(one => one is { Hung: not 0, HasLanded: false } && !World.IsAhead(one.Hung + FallsSeconds, FallsSeconds)))
            {
                packet.HasLanded = true;
                TellGone(packet);
            }
        });
        RegisterRecharges();
        RegisterWanderers();
    }

    // ---- what features call

    /// <summary>Adds those who share red packets of a type: each hero's number tells its circle, and null that it has none.</summary>
    public void AddCircle(byte type, Func<Hero, ulong?> circleOf) => circles.Add(type, circleOf);

    /// <summary>
    /// Hangs up a packet that is paid for already, and tells those for whom it is. It holds <paramref name="money"/>, and at least as much as
    /// it has shares.
    /// </summary>
    public HungPacket? Hang(Hero sender, byte type, byte moneyType, uint money, int shares, string wish) =>
        circles.GetValueOrDefault(type)?.Invoke(sender) is { } circle ? Hang(Make(sender, type, moneyType, money, shares, wish), circle) : null;

    HungPacket Make(Hero sender, byte type, byte moneyType, uint money, int shares, string wish)
    {
        var packet = new HungPacket
        {
            Id = ++World.State<Store>().LastId, Type = type, Sender = sender.Id, Name = sender.Name, MoneyType = moneyType, Money = money,
            Wish = new([.. wish.ReplaceLineEndings(" ").Where(letter => !char.IsControl(letter)).Take(LongestWish)]), Shares = shares, Left = Split(money, shares),
        };
        Packets.Add(packet);
        return packet;
    }

    HungPacket Hang(HungPacket packet, ulong circle)
    {
        (packet.Circle, packet.Hung) = (circle, World.Timestamp);
        if (World.Heroes.Find(packet.Sender) is { } sender) sender.State<Sums>().Given[packet.MoneyType - 1] += packet.Money;
        World.Tell(new PacketHung(packet));
        return packet;
    }

    void Announce(HungPacket packet)
    {
        foreach (var hero in World.Heroes.Playing.Where(hero => MayTake(hero, packet) == ResultCodes.Done).ToList())
            // Where it does not fall, an empty list of those that are gone has the client look anew.
            hero.Send(FallsFor(hero, packet) ? Reply_54.write_54_3(packet.Id) : Reply_54.write_54_6([]));
    }

    /// <summary>By luck, but nobody goes away empty, and together they are all of it.</summary>
    List<uint> Split(uint money, int shares)
    {
        if (shares < 1 || money < shares) throw new ArgumentException($"{money} cannot be split into {shares} shares.");
        var split = new List<uint>();
        for (long left = money, people = shares; people > 0; people--)
        {
            // Twice the fair share at the most, and at least one for each of the others.
            long share = people == 1 ? left : World.Chance.NextInt64(1, Math.Min(2 * left / people, left - people + 1) + 1);
            split.Add((uint)share);
            left -= share;
        }
        return split;
    }

    // ---- handing one out

    void HandOut(Hero hero, Request_54_2 wish)
    {
        ushort code = wish.id != 0 ? HandOutHeld(hero, wish, out var packet) : HandOutNew(hero, wish, out packet);
        hero.Send(Reply_54.write_54_2(code, packet == null || wish.type > ForGuild ? [] : [Record(hero, packet)], Records(hero.State<Sums>().Given)));
    }

    ushort HandOutHeld(Hero hero, Request_54_2 wish, out HungPacket? packet)
    {
        packet = null;
        var held = Packets.Find(one => one.Id == wish.id && one.Sender == hero.Id && one.Hung == 0 && one.Type == wish.type);
        if (held == null) return Refused.NotHeld;
        if (circles[held.Type](hero) is not { } circle) return Refused.NotForYou;
        packet = Hang(held, circle);
        return ResultCodes.Done;
    }

    ushort HandOutNew(Hero hero, Request_54_2 wish, out HungPacket? packet)
    {
        packet = null;
        if (!hero.HasOpen(Function)) return ResultCodes.NotOpen;
        if (circles.GetValueOrDefault(wish.type)?.Invoke(hero) is not { } circle) return Refused.NotForYou;
        if (Rules.Row<SysMiscClient>(Limits)?.num is not [[var least, var step, var most, var diamondRate, var goldRate, var leastMates, var leastAll, var mostAll, ..], ..])
            return ResultCodes.NotOffered;
        var (fewest, many) = wish.type switch
        {
            ForWorld => (leastAll, mostAll),
            ForGuild => (leastMates, (uint)Other<Guilds>().MembersOf(circle).Count()),
            // Its own window has no such limits.
            _ => (1u, byte.MaxValue),
        };
        bool isNormal = wish.type > ForGuild || wish.money >= least && (wish.money - least) % step == 0;
        if (!isNormal || wish.money > most || wish.num < fewest || wish.num > many || wish.num > wish.money || wish.moneyType is not (BoundDiamonds or Gold))
            return Refused.BadSize;
        ushort code = hero.Goods.Take(new Goods(Money.Diamonds, wish.money));
        if (code == ResultCodes.Done)
            packet = Hang(Make(hero, wish.type, wish.moneyType, wish.money * (wish.moneyType == Gold ? goldRate : diamondRate), wish.num, wish.content), circle);
        return code;
    }

    // ---- taking a share

    static uint GoodsOf(HungPacket packet) => packet.MoneyType == Gold ? Money.Gold : Money.BoundDiamonds;

    bool MayLookInto(Hero hero, HungPacket packet) => packet.Hung != 0 && circles.GetValueOrDefault(packet.Type)?.Invoke(hero) == packet.Circle;

    ushort MayTake(Hero hero, HungPacket packet) =>
        !MayLookInto(hero, packet) || packet.Sender == hero.Id || !hero.HasOpen(Function) ? Refused.NotForYou
        : packet.Taken.Exists(share => share.Hero == hero.Id) ? Refused.HadShare
        : packet.Left.Count == 0 ? Refused.Gone
        : !hero.IsWanderer && hero.Today<Day>().Shares >= SharesADay ? Refused.NoneToday
        : ResultCodes.Done;

    ushort Take(Hero hero, HungPacket packet)
    {
        ushort code = MayTake(hero, packet);
        if (code != ResultCodes.Done) return code;
        uint money = packet.Left[^1];
        packet.Left.RemoveAt(packet.Left.Count - 1);
        packet.Taken.Add(new(hero.Id, hero.Name, hero.Character.Job, money, World.Timestamp));
        if (hero.IsWanderer) return code;
        hero.Today<Day>().Shares++;
        hero.State<Sums>().Taken[packet.MoneyType - 1] += money;
        hero.Goods.Grant(new Goods(GoodsOf(packet), money));
        return code;
    }

    /// <summary>It falls for nobody any more.</summary>
    void TellIfOver(HungPacket packet)
    {
        if (packet.Left.Count == 0) TellGone(packet);
    }

    void TellGone(HungPacket packet)
    {
        foreach (var hero in World.Heroes.Playing.Where(hero => MayLookInto(hero, packet) && !packet.Taken.Exists(share => share.Hero == hero.Id)).ToList())
            hero.Send(Reply_54.write_54_6([packet.Id]));
    }

    /// <summary>Its day is over: what nobody took goes back. Those from recharges are listed a while longer.</summary>
    void End(HungPacket packet)
    {
        bool isKept = packet.Recharge != 0 && World.IsAhead(packet.Hung + KeptFor, KeptFor);
        uint rest = (uint)packet.Left.Sum(share => share);
        if (!isKept) Packets.Remove(packet);
        else if (rest == 0) return;
        packet.Left.Clear();
        if (rest > 0 && World.Heroes.Find(packet.Sender) is { } sender)
            Other<Mail>().Send(sender, "Red packet", "Nobody took the rest of your red packet, so here it is again.", new Goods(GoodsOf(packet), rest));
        TellGone(packet);
    }

    // ---- what clients are told

    ByteStream Pool(Hero hero) => Reply_54.write_54_1(Records(hero.State<Sums>().Taken), Records(hero.State<Sums>().Given),
        SharesADay - Math.Min(SharesADay, hero.Today<Day>().Shares),
        [
            .. Packets.Where(one => one.Type <= ForGuild && (one.Hung == 0 ? one.Sender == hero.Id : MayLookInto(hero, one) && World.IsAhead(one.Hung + HangsFor, HangsFor)))
                .Select(one => Record(hero, one)).OrderBy(record => record.state).ThenByDescending(record => record.sendTime).Take(LongestList),
        ]);

    static List<PKeyValue> Records(ulong[] sums) =>
        [.. sums.Select((sum, place) => new PKeyValue { key = (uint)place + 1, val = (uint)Math.Min(uint.MaxValue, sum) })];

    PRedPacketSimple Record(Hero hero, HungPacket packet)
    {
        const byte ToHandOut = 1, ToTake = 2, ToView = 3;
        // For today it may be too late, but not tomorrow.
        bool isOpen = MayTake(hero, packet) is ResultCodes.Done or Refused.NoneToday;
        return new()
        {
            id = packet.Id, type = packet.Type, senderName = NameOf(packet.Sender, packet.Name), content = packet.Wish, moneyType = packet.MoneyType,
            money = packet.Money, sendTime = packet.Hung, state = packet.Hung == 0 ? ToHandOut : isOpen ? ToTake : ToView,
        };
    }

    /// <summary>They may have got another name meanwhile.</summary>
    string NameOf(ulong hero, string then) => World.Heroes.Find(hero)?.Name ?? then;

    PRedPacket Detail(HungPacket packet)
    {
        var sender = World.Heroes.Find(packet.Sender);
        return new()
        {
            id = packet.Id, sex = sender?.Character.Sex ?? 0, job = sender?.Character.Job ?? 1, turnLvl = sender == null ? (byte)0 : (byte)JobChanges.Of(sender),
            senderName = NameOf(packet.Sender, packet.Name), content = packet.Wish, moneyType = packet.MoneyType, money = packet.Money,
            snatchedNum = (uint)packet.Taken.Count, totalNum = (uint)packet.Shares,
            snatchList =
            [
                .. packet.Taken.Select(share => new PRedPacketSnatch
                {
                    time = share.Time, roleName = NameOf(share.Hero, share.Name), money = share.Money, isBest = share.Hero == packet.Best ? (byte)1 : (byte)0,
                }),
            ],
        };
    }
}
