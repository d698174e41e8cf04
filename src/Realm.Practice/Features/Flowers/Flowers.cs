/*
 * Gifts run from a request through Give, which checks them and takes payment, to Hand, which
 * writes the logs, moves charm and tells the taker. Garland holds a hero's charm, logs and unread
 * notes, while Chronicle and Showers belong to the world. Charm is stored through SetCharm, so
 * that attributes are measured again when its tier changes. Bouquets and armfuls go on to Rain,
 * and the goods of an armful are then claimed one by one through Catch. Read uses up a note, and
 * SendLog clears the news mark.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Flowers and eggs that people give each other. Flowers raise the charm of both, and the intimacy of friends; eggs cost some. Charm adds to the
/// attributes by <c>SysFlowerTargetVo</c>.
/// </summary>
public sealed partial class Flowers : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoSuchPlayer = 45201, Oneself = 45202, NotWanted = 45203, BadCount = 45204, NothingToRead = 45205, NothingLeft = 45206;
    }

    public const uint Function = 98;
    /// <summary>
    /// Row takes these as one unbroken range from Posy to Eggs and uses them as keys of SysFlower.
    /// </summary>
    public const byte Posy = 1, Bouquet = 2, Armful = 3, Eggs = 4;
    /// <summary>
    /// Kinds of log that a client may ask for besides the flower types: here 4 means gifts given,
    /// though the same number is Eggs as a type.
    /// </summary>
    const byte GivenLog = 4, EggLog = 5;
    const uint MostAtOnce = 999, Hoard = 52001, ShowerLasts = 600;
    /// <summary>A client asks for more when its list is dragged, and only ten rows are long enough for that.</summary>
    const int Page = 10, KeptInLog = 200, KeptUnread = 50, KeptByWorld = 40, LongestWords = 60;

    /// <summary>Somebody as they were then: they may have gone since.</summary>
    public sealed record Person(ulong Id, byte Job, byte Sex, ushort Level, string Name);
    /// <summary>
    /// Other is the giver in Taken and Unread, and the taker in Given.
    /// </summary>
    public sealed record Gift(uint Time, byte Type, uint Count, Person Other);
    sealed record Event(uint Time, byte Type, uint Count, Person Giver, Person Taker);

    sealed class Garland
    {
        public uint Charm { get; set; }
        /// <summary>
        /// Counts flowers but not eggs, and unlike the logs it also grows for wanderers.
        /// </summary>
        public uint Received { get; set; }
        /// <summary>The latest first.</summary>
        public List<Gift> Taken { get; set; } = [];
        public List<Gift> Given { get; set; } = [];
        /// <summary>Notes, the oldest first.</summary>
        public List<Gift> Unread { get; set; } = [];
        public bool HasNews { get; set; }
    }

    sealed class Chronicle
    {
        /// <summary>The latest first.</summary>
        public List<Event> Events { get; set; } = [];
    }

    /// <summary>What may still be caught of a shower.</summary>
    sealed class Shower
    {
        public uint Ends { get; set; }
        /// <summary>
        /// By hero, the goods still to catch, with an id repeated for each unit: 3 of goods 7 are
        /// held as 7, 7, 7.
        /// </summary>
        public Dictionary<ulong, List<uint>> Left { get; set; } = [];
    }

    sealed class Showers
    {
        /// <summary>
        /// Raised before use, so the first shower is number 1; Catch looks a shower up by this
        /// number.
        /// </summary>
        public uint Last { get; set; }
        public Dictionary<uint, Shower> Falling { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_52_3>((hero, wish) =>
        {
            ushort code = Give(hero, World.Heroes.Find(wish.roleId), wish);
            hero.Send(Reply_52.write_52_3(code));
        });
        On<Request_52_4>(Tell);
        On<Request_52_6>(Read);
        On<Request_52_7>((hero, _) => hero.Send(Reply_52.write_52_7(
            [.. hero.State<Garland>().Taken.Take(KeptUnread).Select(gift => new PFlowerRecv { presentTime = gift.Time, type = gift.Type, sender = Record(gift.Other) })])));
        On<Request_52_8>((hero, _) => hero.Send(Reply_52.write_52_8(
        [
            .. World.State<Chronicle>().Events.Select(one => new PFlowerGlobal
            {
                presentTime = one.Time, type = one.Type, num = one.Count, sender = Record(one.Giver), receiver = Record(one.Taker),
            }),
        ])));
        On<Request_52_10>((hero, wish) => hero.Send(Reply_52.write_52_10(Catch(hero, wish), wish.goodsId)));
        On<Request_52_11>(SendLog);
        When<Entered>(entered => Welcome(entered.Hero));
        RegisterWanderers();
        Order("charm COUNT", "sets the hero's charm", (hero, words) => SetCharm(hero, uint.Parse(words[0])));
        Order("flower NAME [TYPE] [COUNT]", "has somebody give the hero flowers: of type 1 to 3, or eggs, 4", (hero, words) =>
        {
            var giver = World.Heroes.Find(words[0]) ?? throw new ArgumentException("Nobody has this name.");
            byte type = words.Length > 1 ? byte.Parse(words[1]) : Posy;
            if (Row(type) == null) throw new ArgumentException("There are types 1 to 4.");
            Hand(giver, hero, type, words.Length > 2 ? uint.Parse(words[2]) : 1, "");
        });
    }

    SysFlower? Row(byte type) => type is >= Posy and <= Eggs ? Rules.Row<SysFlower>(type) : null;

    /// <summary>Wanderers were liked before anybody came.</summary>
    static uint CharmOf(Hero hero)
    {
        // A wanderer of level 50 shows 600 more than its stored charm.
        const uint OfLevel = 12;
        return hero.State<Garland>().Charm + (hero.IsWanderer ? OfLevel * hero.Level : 0);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.charm = CharmOf(hero);

    // What wanderers are worth in a fight is told by their level.
    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || TierOf(hero.State<Garland>().Charm) is not { } tier) return;
        // The numbers are read as pairs of key and value; a last number without a partner is
        // skipped.
        foreach (var pair in ItemUse.Numbers(tier.att_sum).Chunk(2).Where(pair => pair.Length == 2)) sum.Add(pair[0], pair[1]);
    }

    /// <summary>
    /// The highest threshold not above the charm wins: with tiers at 100 and 500, a charm of 300
    /// gives the first, and 50 gives null.
    /// </summary>
    SysFlowerTargetVo? TierOf(uint charm) => Rules.Rows<SysFlowerTargetVo>().Where(tier => tier.charm <= charm).MaxBy(tier => tier.charm);

    // ---- giving

    ushort Give(Hero hero, Hero? other, Request_52_3 wish)
    {
        if (Row(wish.type) is not { } flower) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return ResultCodes.NotOpen;
        // Taking payment comes last in this chain, so a gift refused by the earlier checks costs
        // nothing. The cost is widened to 64 bits before it is multiplied: 5 flowers at a cost of
        // 10 take 50 diamonds.
        ushort code = other == null ? Refused.NoSuchPlayer : other == hero ? Refused.Oneself
            : Chat.HasBlocked(other, hero) ? Refused.NotWanted
            : wish.num is 0 or > MostAtOnce ? Refused.BadCount
            : hero.Goods.Take(wish.useGoods ? new Goods(ItemOf(wish.type), wish.num) : new Goods(Money.Diamonds, (ulong)flower.cost * wish.num));
        if (code != ResultCodes.Done) return code;
        Hand(hero, other!, wish.type, wish.num, Clean(wish.words));
        Other<Quests>().Count(hero, Goal.GiveFlowers, ItemOf(wish.type), wish.num);
        AnswerFor(other!, hero, wish.type);
        return code;
    }

    static uint ItemOf(byte type) => type switch { Posy => 100043, Bouquet => 100044, Armful => 100045, _ => 100097 };

    /// <summary>
    /// Line breaks become spaces before control characters are dropped, or words on two lines would
    /// run together.
    /// </summary>
    static string Clean(string words) => new([.. words.ReplaceLineEndings(" ").Where(letter => !char.IsControl(letter)).Take(LongestWords)]);

    /// <summary>They change hands: what it cost is paid.</summary>
    void Hand(Hero giver, Hero taker, byte type, uint count, string words)
    {
        // The type must have been checked before: Give and the flower order both do so through
        // Row.
        var flower = Row(type)!;
        var (from, to, now) = (Know(giver), Know(taker), World.Timestamp);
        var chronicle = World.State<Chronicle>();
        chronicle.Events = [new(now, type, count, from, to), .. chronicle.Events.Take(KeptByWorld - 1)];

        var gift = new Gift(now, type, count, from);
        if (!giver.IsWanderer) giver.State<Garland>().Given = [gift with { Other = to }, .. giver.State<Garland>().Given.Take(KeptInLog - 1)];
        if (type != Eggs) taker.State<Garland>().Received += count;
        if (!taker.IsWanderer)
        {
            var own = taker.State<Garland>();
            own.Taken = [gift, .. own.Taken.Take(KeptInLog - 1)];
            // Notes run the other way from the logs: the new one goes last, and beyond 50 the
            // oldest falls out unread.
            own.Unread = [.. own.Unread.TakeLast(KeptUnread - 1), gift];
            own.HasNews = true;
        }
        // Multiplied as long, so that a negative row value lowers charm and a large count does not
        // wrap.
        Charm(giver, flower.give * (long)count);
        Charm(taker, flower.receive * (long)count);
        if (type != Eggs) Other<Friends>().GrowCloser(giver, taker, flower.give * count);
        taker.Send(Reply_52.write_52_1(taker.State<Garland>().Received));
        taker.Send(Reply_52.write_52_13(1));
        SendUnread(taker);
        if (words.Length > 0) Other<Chat>().Whisper(giver, taker, words);
        if (type == Eggs) taker.Send(Reply_52.write_52_14(count));
        else if (type != Posy) Rain(giver, taker, type, count, words);
    }

    /// <summary>
    /// Clamped to what a uint can hold: a charm of 5 changed by -20 becomes 0, not a huge number.
    /// </summary>
    void Charm(Hero hero, long change) => SetCharm(hero, (uint)Math.Clamp(hero.State<Garland>().Charm + change, 0, uint.MaxValue));

    void SetCharm(Hero hero, uint charm)
    {
        // The old tier must be read before the charm is replaced. Attributes depend on the tier
        // alone, so a change within one needs no new measuring.
        var before = TierOf(hero.State<Garland>().Charm);
        hero.State<Garland>().Charm = charm;
        hero.Send(Reply_52.write_52_2(charm));
        if (!hero.IsWanderer && TierOf(charm) != before) hero.Remeasure();
    }

    // ---- showers

    /// <summary>A bouquet rains on both; of the largest everybody has something.</summary>
    void Rain(Hero giver, Hero taker, byte type, uint count, string words)
    {
        bool isGreat = type == Armful;
        // A bouquet has no goods, so its shower is only shown and Catch finds nothing in it.
        Goods[] hoard = isGreat ? Rules.Drop(Hoard) : [];
        var showers = World.State<Showers>();
        // Ended showers are swept out when a new one starts; until then Catch checks the end for
        // itself.
        foreach (uint old in showers.Falling.Where(one => !World.IsAhead(one.Value.Ends, ShowerLasts)).Select(one => one.Key).ToList()) showers.Falling.Remove(old);
        var shower = showers.Falling[++showers.Last] = new() { Ends = World.Timestamp + ShowerLasts };
        foreach (var hero in isGreat ? World.Heroes.Playing.ToList() : [giver, taker])
        {
            // Each playing hero may catch the full drop of an armful, not a share of it.
            shower.Left[hero.Id] = [.. hoard.SelectMany(goods => Enumerable.Repeat(goods.Id, (int)goods.Count))];
            hero.Send(Reply_52.write_52_9(showers.Last, type, count, giver.Id, giver.Name, taker.Id, taker.Name, words, isGreat ? (byte)1 : (byte)0, Goods.Records(hoard)));
        }
    }

    ushort Catch(Hero hero, Request_52_10 wish)
    {
        // Remove comes last, so goods are used up only while the shower lasts and for a hero who
        // was under it. It takes out one entry, so each unit can be caught once.
        if (!World.State<Showers>().Falling.TryGetValue(wish.effectId, out var shower) || !World.IsAhead(shower.Ends, ShowerLasts)
            || !shower.Left.TryGetValue(hero.Id, out var left) || !left.Remove(wish.goodsId)) return Refused.NothingLeft;
        hero.Goods.Grant(new Goods(wish.goodsId));
        return ResultCodes.Done;
    }

    // ---- what clients are told

    static Person Know(Hero hero) => new(hero.Id, hero.Character.Job, hero.Character.Sex, hero.Level, hero.Name);

    /// <summary>As they are now, if they are still there.</summary>
    PFlowerRole Record(Person person)
    {
        // Somebody who is gone keeps the recorded name and looks, but is sent with id 0.
        var now = World.Heroes.Find(person.Id) is { } hero ? Know(hero) : person with { Id = 0 };
        return new() { roleId = now.Id, job = now.Job, sex = now.Sex, lvl = now.Level, name = now.Name };
    }

    void Tell(Hero hero, Request_52_4 ask)
    {
        var other = World.Heroes.Find(ask.roleId);
        if (other == null || other == hero) hero.Send(Reply_52.write_52_4(other == null ? Refused.NoSuchPlayer : Refused.Oneself, ask.roleId, 0, 0, 0, "", 0, 0));
        else
        {
            var (job, sex) = (other.Character.Job, other.Character.Sex);
            hero.Send(Reply_52.write_52_4(ResultCodes.Done, other.Id, job, sex, other.Level, other.Name, other.State<Garland>().Received, CharmOf(other)));
        }
    }

    void Welcome(Hero hero)
    {
        var own = hero.State<Garland>();
        hero.Send(Reply_52.write_52_1(own.Received));
        hero.Send(Reply_52.write_52_2(own.Charm));
        hero.Send(Reply_52.write_52_13(own.HasNews ? (byte)1 : (byte)0));
        SendUnread(hero);
    }

    static void SendUnread(Hero hero)
    {
        var unread = hero.State<Garland>().Unread;
        // Flowers of types 1 to 3 are counted together and eggs apart, the same split that Read
        // makes.
        int eggs = unread.Count(gift => gift.Type == Eggs);
        hero.Send(Reply_52.write_52_5((ushort)(unread.Count - eggs), (ushort)eggs));
    }

    void Read(Hero hero, Request_52_6 ask)
    {
        // The comparison runs from left to right and asks whether both or neither are eggs. Any
        // type other than Eggs therefore gives the oldest flower note, whichever flower it is.
        var note = hero.State<Garland>().Unread.Find(gift => gift.Type == Eggs == (ask.type == Eggs));
        if (note == null)
        {
            hero.Send(Reply_52.write_52_6(Refused.NothingToRead, 0, 0, 0, new()));
            return;
        }
        hero.State<Garland>().Unread.Remove(note);
        // The count is capped to the 16 bits of the reply, as the flower order can hand over more
        // than Give allows.
        hero.Send(Reply_52.write_52_6(ResultCodes.Done, note.Time, note.Type, (ushort)Math.Min(note.Count, ushort.MaxValue), Record(note.Other)));
        SendUnread(hero);
    }

    void SendLog(Hero hero, Request_52_11 ask)
    {
        var own = hero.State<Garland>();
        // Gifts given come with their types mixed. A received log holds a single type: 5 is turned
        // into Eggs, and 1 to 3 stand for themselves.
        var all = ask.type == GivenLog ? own.Given : own.Taken.FindAll(gift => gift.Type == (ask.type == EggLog ? Eggs : ask.type));
        // Pages count from 1, and 0 is read as the first. The total rounds up, so 21 rows make 3
        // pages; a page past the end is sent empty.
        int page = Math.Max((int)ask.page, 1);
        hero.Send(Reply_52.write_52_11(ask.type, (byte)page, (byte)((all.Count + Page - 1) / Page),
        [
            .. all.Skip((page - 1) * Page).Take(Page).Select(gift => new PFlowerLog
            {
                presentTime = gift.Time, type = gift.Type, num = gift.Count, player = Record(gift.Other),
            }),
        ]));
        // A log of received gifts clears the news, whichever type or page was asked for.
        if (ask.type == GivenLog || !own.HasNews) return;
        own.HasNews = false;
        hero.Send(Reply_52.write_52_13(0));
    }
}
