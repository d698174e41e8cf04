/*
 * Draws random finds for heroes and carries out what clients ask to do with them. Explore checks
 * the limits, Draw picks the kind, and Discover puts the find in the hero's own Finds, except a
 * guild's boss, which goes to Wake. Do later looks an id up among the hero's own finds, then in
 * the guild's Hall, and branches by kind; an id in neither goes to Help. Share moves a find from
 * the hero to the Hall. Finds of the event's kinds count only while Finds.Event equals Start, and
 * FindsOf drops the stale ones, so a hero's finds should be read through it.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The guilds' secret area: a grove that members explore a few times a day. What they find there is their own; while its event runs, some finds
/// belong to the whole guild, and bring points.
/// </summary>
sealed partial class SecretGrove : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoGuild = 57701, NothingLeft = 57702, TooSoon = 57703, TooMany = 57704, Gone = 57705, SoldOut = 57706, NoFights = 57707,
            NeedsRest = 57708, Crowded = 57709, OnlyOthers = 57710, NotNow = 57711;
    }

    /// <summary>
    /// The numbers and their order carry meaning: clients get the number as the type, IsOfEvent
    /// takes everything from LuckyBag upward, and New adds the number to a monster's id. A new kind
    /// must fit all three.
    /// </summary>
    public enum Find : byte { Chest = 1, Beast, Elite, LuckyBag, GuildBeast, GuildBoss }

    const uint Function = 651, FirstMonster = 16500, CommonLots = 1;
    const int ExplorationsADay = 10, FightsADay = 6, MostFinds = 12, LevelsOfBand = 10, Bands = 10, RarePercent = 25;
    const uint Pause = 60, BossRest = 300, UsualWait = 60, WaitSetting = 1147;
    /// <summary>
    /// The first argument of write_177_7, which tells a client what has become of the find that is
    /// sent along.
    /// </summary>
    const byte Changed = 1, Gone = 2, Shared = 3, Scored = 4;
    /// <summary>
    /// The argument of a wish that simply deals with the find. Another number means a lot to buy
    /// from a lucky bag, a call for help against an elite, or sharing a guild beast, so no lot can
    /// be sold under the number 0.
    /// </summary>
    const uint CarryOut = 0;

    /// <summary>Something that was found.</summary>
    public sealed class Adventure
    {
        public uint Id { get; set; }
        public Find Kind { get; set; }
        public uint Monster { get; set; }
        /// <summary>A monster that gives more than others of its kind.</summary>
        public bool IsRare { get; set; }
        /// <summary>Who has told the guild of it; 0 while nobody has.</summary>
        public ulong Sharer { get; set; }
        /// <summary>Of a lucky bag: what was bought, and the points that it has brought.</summary>
        public SortedDictionary<uint, uint> Sold { get; set; } = [];
        public uint Points { get; set; }
        /// <summary>Who has brought the guild's boss down.</summary>
        public ulong Feller { get; set; }

        public bool IsOfEvent => Kind >= Find.LuckyBag;
        public bool IsMonster => Kind is not (Find.Chest or Find.LuckyBag);
    }

    sealed class Finds
    {
        public List<Adventure> All { get; set; } = [];
        /// <summary>Dates: when the hero may explore and fight the guild's boss again.</summary>
        public uint ExploresAgain { get; set; }
        public uint Rested { get; set; }
        /// <summary>The event in which the guild's finds were made.</summary>
        public uint Event { get; set; }
    }

    /// <summary>
    /// Read through hero.Today, so both counts belong to a single day; Left and FightsLeft subtract
    /// them from the day's allowance.
    /// </summary>
    sealed class Deeds
    {
        public int Explored { get; set; }
        public int Fights { get; set; }
    }

    sealed class Halls
    {
        /// <summary>
        /// One counter serves heroes and guilds alike, so an id names one find wherever it lies. Do
        /// relies on this when it searches two lists for the same id, and a find keeps its id when
        /// it is shared.
        /// </summary>
        public uint LastId { get; set; }
        public SortedDictionary<ulong, Hall> All { get; set; } = [];
        /// <summary>Elite bosses against which a guild was called, and who has found them.</summary>
        public SortedDictionary<uint, ulong> Called { get; set; } = [];
    }

    /// <summary>What a guild shares.</summary>
    sealed class Hall
    {
        public List<Adventure> Finds { get; set; } = [];
        public List<PGuildMysteryLog> Log { get; set; } = [];
    }

    Guilds Guilds => Other<Guilds>();

    protected override void Register()
    {
        On<Request_177_1>((hero, _) => hero.Send(Info(hero)));
        On<Request_177_2>((hero, _) =>
        {
            List<Adventure> found = [];
            ushort code = Explore(hero, found);
            hero.Send(Reply_177.write_177_2(code, [.. found.Select(one => Record(hero, one))], Left(hero), hero.State<Finds>().ExploresAgain));
            // A boss is everybody's from the beginning.
            foreach (var boss in found.Where(one => one.Kind == Find.GuildBoss)) Tell(Guilds.GuildOf(hero), Shared, boss, except: hero);
        });
        // The answer goes out before SetOut runs, and SetOut runs only when Do has accepted the
        // wish.
        On<Request_177_3>((hero, wish) =>
        {
            ushort code = Do(hero, wish.id, wish.arg, out var companion);
            hero.Send(Reply_177.write_177_3(code, companion == null ? [] : [companion]));
            if (code == ResultCodes.Done) SetOut(hero);
        });
        // AsEnumerable picks the Reverse that yields a reversed sequence. The list's own Reverse
        // would turn the stored log around in place and return nothing to send.
        On<Request_177_9>((hero, _) => hero.Send(Reply_177.write_177_9([.. HallOf(Guilds.GuildOf(hero)).Log.AsEnumerable().Reverse()])));
        When<GuildJoined>(joined => joined.Hero.Send(Info(joined.Hero)));
        // Chests, beasts and elites stay with a hero who leaves; only the event's finds go.
        When<GuildLeft>(left =>
        {
            left.Hero.State<Finds>().All.RemoveAll(one => one.IsOfEvent);
            left.Hero.Send(Info(left.Hero));
        });
        When<GuildEnded>(ended => World.State<Halls>().All.Remove(ended.Guild));
        When<DayChanged>(day => day.Hero.Send(Info(day.Hero)));
        RegisterFights();
        RegisterEvent();
        // Goes straight to Discover, so neither the day's explorations, the pause nor MostFinds
        // matters or changes. A guild's boss concerns everyone in the guild who is playing, so all
        // of them get fresh information.
        Order("grove chest|beast|elite|luckybag|guildbeast|guildboss", "has heroes find something in their guild's secret area", (hero, words) =>
        {
            if (!Enum.TryParse(words[0], ignoreCase: true, out Find kind)) throw new ArgumentException($"Nobody finds a {words[0]} there.");
            if (Guilds.GuildOf(hero) == 0) throw new ArgumentException($"{hero.Name} has no guild.");
            Discover(hero, kind);
            foreach (var mate in kind == Find.GuildBoss ? Guilds.Playing(Guilds.GuildOf(hero)) : [hero]) mate.Send(Info(mate));
        });
    }

    // ---- questions

    Hall HallOf(ulong guild)
    {
        // A hero without a guild gets an empty hall that is not stored: reading it is harmless,
        // but whatever is added to it is lost. For a real guild even a first read stores a new
        // hall.
        if (guild == 0) return new();
        var all = World.State<Halls>().All;
        if (!all.TryGetValue(guild, out var hall)) all[guild] = hall = new();
        return hall;
    }

    /// <summary>What a hero has found. What it found for the guild in an earlier event is gone.</summary>
    List<Adventure> FindsOf(Hero hero)
    {
        var finds = hero.State<Finds>();
        // Finds made in an event that began at another time than Start are dropped on the first
        // look, while chests, beasts and elites outlast it.
        if (finds.Event != Start && finds.All.Exists(one => one.IsOfEvent)) finds.All.RemoveAll(one => one.IsOfEvent);
        return finds.All;
    }

    /// <summary>
    /// The floor of 0 comes before the cast, because a negative number would wrap: 11 explorations
    /// out of 10 would otherwise leave 255.
    /// </summary>
    static byte Left(Hero hero) => (byte)Math.Max(0, ExplorationsADay - hero.Today<Deeds>().Explored);
    static byte FightsLeft(Hero hero) => (byte)Math.Max(0, FightsADay - hero.Today<Deeds>().Fights);
    static string NameOf(PracticeWorld world, ulong hero) => world.Heroes.Find(hero)?.Name ?? "";

    // ---- exploring

    ushort Explore(Hero hero, List<Adventure> found)
    {
        var finds = hero.State<Finds>();
        // The first reason that applies is the answer, and nothing is counted until all have been
        // passed. MostFinds limits only the hero's own list, so sharing a find makes room for
        // another.
        ushort code = Guilds.GuildOf(hero) == 0 ? Refused.NoGuild
            : !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
            : Left(hero) == 0 ? Refused.NothingLeft
            : World.IsAhead(finds.ExploresAgain, Pause) ? Refused.TooSoon
            : FindsOf(hero).Count >= MostFinds ? Refused.TooMany : ResultCodes.Done;
        if (code != ResultCodes.Done) return code;
        hero.Today<Deeds>().Explored++;
        finds.ExploresAgain = World.Timestamp + Pause;
        found.Add(Discover(hero, Draw(hero)));
        return code;
    }

    Find Draw(Hero hero)
    {
        // The limits add up, so each share is the gap to the one before. Without the event: 45
        // percent chests, 40 beasts, 15 elites. With it: 8 guild bosses, 22 chests, 25 beasts, 12
        // elites, 16 lucky bags, 17 guild beasts. While the guild's hall holds a boss that nobody
        // has felled, a draw below 8 gives a guild beast instead, which raises those to 25
        // percent.
        int luck = World.Chance.Next(100);
        if (!IsOn) return luck < 45 ? Find.Chest : luck < 85 ? Find.Beast : Find.Elite;
        if (luck < 8) return HallOf(Guilds.GuildOf(hero)).Finds.Exists(one => one is { Kind: Find.GuildBoss, Feller: 0 }) ? Find.GuildBeast : Find.GuildBoss;
        return luck < 30 ? Find.Chest : luck < 55 ? Find.Beast : luck < 67 ? Find.Elite : luck < 83 ? Find.LuckyBag : Find.GuildBeast;
    }

    Adventure Discover(Hero hero, Find kind)
    {
        var find = New(kind, hero.Level);
        if (kind == Find.GuildBoss) Wake(Guilds.GuildOf(hero), find, hero);
        else
        {
            // FindsOf must run before Event is set. It clears the finds of an earlier event by
            // comparing the old Event with Start; set first, Event would make those finds pass for
            // new ones.
            FindsOf(hero).Add(find);
            hero.State<Finds>().Event = Start;
        }
        return find;
    }

    /// <summary>Of monsters each ten levels have their own, one of each kind.</summary>
    Adventure New(Find kind, int level)
    {
        var find = new Adventure { Id = ++World.State<Halls>().LastId, Kind = kind, IsRare = World.Chance.Next(100) < RarePercent };
        // A hero of level 37 is in band 3 and meets the elite 16500 + 30 + 3 = 16533. Levels below
        // 10 use band 1 and levels above 109 band 10. Kinds must stay below 10, or they would run
        // into the next band.
        if (find.IsMonster) find.Monster = FirstMonster + LevelsOfBand * (uint)Math.Clamp(level / LevelsOfBand, 1, Bands) + (uint)kind;
        return find;
    }

    // ---- what is done with a find

    /// <param name="companion">Who fights at the hero's side.</param>
    ushort Do(Hero hero, uint id, uint arg, out PRobot? companion)
    {
        companion = null;
        ulong guild = Guilds.GuildOf(hero);
        if (guild == 0) return Refused.NoGuild;
        // Whether the find is the hero's own also decides later: only its owner can share it, and
        // Choose gets 0 instead of the hero's id for a find of the guild.
        var own = FindsOf(hero).Find(one => one.Id == id);
        var find = own ?? HallOf(guild).Finds.Find(one => one.Id == id);
        if (find == null) return Help(hero, id, arg, out companion);
        // The order of the arms matters for guild beasts: with an argument they are shared,
        // without one they fall through to Choose, together with beasts and guild bosses. An elite
        // is never fought alone; without a call it is refused.
        return find.Kind switch
        {
            Find.Chest => Unlock(hero, find),
            Find.LuckyBag => arg != CarryOut ? Buy(hero, find, arg) : own != null ? Share(hero, find) : Refused.Gone,
            Find.Elite => arg != CarryOut ? CallForHelp(hero, find) : Refused.OnlyOthers,
            Find.GuildBeast when arg != CarryOut => own != null ? Share(hero, find) : Refused.Gone,
            _ => Choose(hero, find, own == null ? 0 : hero.Id),
        };
    }

    ushort Unlock(Hero hero, Adventure chest)
    {
        Goods[] finds = [.. Rules.Drop(DropOfChests)], gains = [.. Wages.For(hero.Level, 1), .. finds, .. Other<Loot>().Pieces(hero, hero.Level, 1)];
        // The goods are given before the chest is removed, so a refusal, whatever its code, leaves
        // the chest to be opened later.
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        Remove(hero, chest);
        Bag.ShowGains(hero, gains);
        // Only the first goods of the chest's own drop are logged, not the wages or pieces, so
        // that drop must hold at least one.
        Log(Guilds.GuildOf(hero), FoundGoods, hero.Id, 0, finds[0].Id);
        return code;
    }

    /// <summary>A find that was its own is gone.</summary>
    void Remove(Hero hero, Adventure find)
    {
        FindsOf(hero).RemoveAll(one => one.Id == find.Id);
        hero.Send(Reply_177.write_177_7(Gone, 0, [Record(hero, find)]));
    }

    /// <summary>
    /// The same object moves to the hall, so what a bag has sold and its points go with it. Sharer
    /// is set before Tell because Record sends the sharer's name.
    /// </summary>
    ushort Share(Hero hero, Adventure find)
    {
        if (!IsOn) return Refused.NotNow;
        ulong guild = Guilds.GuildOf(hero);
        find.Sharer = hero.Id;
        FindsOf(hero).RemoveAll(one => one.Id == find.Id);
        HallOf(guild).Finds.Add(find);
        Tell(guild, Shared, find);
        // In the finder's list of new finds it still stands without a name.
        hero.Send(Reply_177.write_177_7(Changed, 0, [Record(hero, find)]));
        return ResultCodes.Done;
    }

    ushort Buy(Hero hero, Adventure bag, uint lot)
    {
        if (!IsOn) return Refused.NotNow;
        // Sales are counted per bag and not per hero, so buyers of a shared bag compete for the
        // same buy_num. An unknown lot or one of another group is answered as sold out too.
        if (Rules.Row<SysGuildAdventureItem>(lot) is not { group: (int)CommonLots } row || bag.Sold.GetValueOrDefault(lot) >= row.buy_num) return Refused.SoldOut;
        var goods = new Goods(row.item_id, (ulong)row.num);
        ushort code = hero.Goods.Trade([new Goods(Money.OfType((uint)row.money), (ulong)row.price)], [goods]);
        if (code != ResultCodes.Done) return code;
        bag.Sold[lot] = bag.Sold.GetValueOrDefault(lot) + 1;
        // If a lot has a buy_integral of 10 and a share_integral of 4, the bag and the buyer gain
        // 10 each and the sharer 4. A sharer who buys from its own bag gets only the 10, and the
        // bag's points never include the sharer's part.
        bag.Points += (uint)row.buy_integral;
        Score(hero, (uint)row.buy_integral);
        if (World.Heroes.Find(bag.Sharer) is { } sharer && sharer != hero) Score(sharer, (uint)row.share_integral);
        Bag.ShowGains(hero, [goods], RewardPopUp.Lines);
        // A bag that is not shared concerns its finder alone; a shared one has changed for the
        // whole guild.
        if (bag.Sharer == 0) hero.Send(Reply_177.write_177_7(Changed, 0, [Record(hero, bag)]));
        else Tell(Guilds.GuildOf(hero), Changed, bag);
        Log(Guilds.GuildOf(hero), FoundGoods, hero.Id, bag.Sharer == hero.Id ? 0 : bag.Sharer, row.item_id);
        return code;
    }

    // ---- what clients are told

    ByteStream Info(Hero hero)
    {
        var finds = hero.State<Finds>();
        var (own, shared) = (FindsOf(hero), HallOf(Guilds.GuildOf(hero)).Finds);
        return Reply_177.write_177_1(Left(hero), World.IsAhead(finds.ExploresAgain, Pause) ? finds.ExploresAgain : 0, FightsLeft(hero), ScoreOf(hero),
            hero.Today<Deeds>().Explored > 0, [.. own.Select(one => Record(hero, one))], [.. shared.Select(one => Record(hero, one))]);
    }

    /// <summary>
    /// The record is built anew for each mate, since a boss's standing, members and bought
    /// inspiration are worked out for the hero who receives it.
    /// </summary>
    void Tell(ulong guild, byte how, Adventure find, Hero? except = null)
    {
        foreach (var mate in Guilds.Playing(guild))
            if (mate != except) mate.Send(Reply_177.write_177_7(how, 0, [Record(mate, find)]));
    }

    /// <summary>
    /// What luckyBag and arg hold depends on the kind. For a bag, luckyBag lists every common lot,
    /// with 0 for those unsold, and arg its points; for a boss, luckyBag carries inspiration
    /// instead. For other monsters the second number of arg is inverted: 0 means rare and 1
    /// ordinary.
    /// </summary>
    PGuildAdventure Record(Hero hero, Adventure find) => new()
    {
        id = find.Id, type = (byte)find.Kind, shareName = NameOf(World, find.Sharer),
        luckyBag = find.Kind == Find.GuildBoss ? Other<Inspiration>().Bought(hero, Inspired, find.Id)
            : find.Kind != Find.LuckyBag ? []
            : [.. Rules.Rows<SysGuildAdventureItem>().Where(row => row.group == CommonLots)
                .Select(row => new PKeyValue { key = (uint)row.id, val = find.Sold.GetValueOrDefault((uint)row.id) })],
        arg = find.Kind switch
        {
            Find.Chest => [],
            Find.LuckyBag => [find.Points],
            Find.GuildBoss => Standing(hero, find),
            _ => [find.Monster, find.IsRare ? 0u : 1u],
        },
        other = find.Kind == Find.GuildBoss ? Members(Guilds.GuildOf(hero), find) : [],
    };
}
