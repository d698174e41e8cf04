/*
 * Runs one saved Hunt at a time for a beast that guilds fight on the Arena map, and pays out when
 * it is over. Watch looks at the clock every second: it closes a hunt whose time is up, calls Wake
 * when a new hour has come, and sends the standings to whoever is fighting. ArenaRules links the
 * map to this feature: it asks Admit who may enter, has Measure set the beast's health, and
 * reports its fall or the end of the time to Finish. In between, BeastHurt events add damage to
 * the Band of the striker's guild, from which places and spoils are worked out. Finish must come
 * before the next Wake, because Wake replaces the bands.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The beasts that all guilds fight together, each in its own hour of the evening. Whoever fell may come back. At the end each guild wins spoils
/// for its auction by its place, and every fighter a reward.
/// </summary>
sealed class GuildBosses : PracticeFeature
{
    static class Refused
    {
        public const ushort Asleep = 56101, HasFallen = 56102, NoGuild = 56103, CheeredEnough = 56104, IsBrave = 56105;
    }

    const uint Arena = 38101, Activity = 144, SpoilsOfBosses = 3, Longest = 3600;
    const byte Asleep = 0, Awake = 1, Fallen = 2;
    /// <summary>What a beast bears, in plain blows of whoever comes first: some minutes for a handful of heroes.</summary>
    const ulong Toughness = 1100;
    const double NeverByItself = 7 * 24 * 3600;
    /// <summary>For so many minutes a fight pays, with the way there and the waiting.</summary>
    const int Minutes = 4;
    const int CheersEach = 5, MostStrength = 5000, Percent = 100, Mates = 3, Rivals = 2, RivalGuilds = 2, SecondsToCheer = 40, MostCheersOfMates = 4;
    static readonly (uint Merit, uint Fund, uint Activity) deed = (60, 60, 30);

    static readonly string[] shouts = ["Together now! /024", "It limps! Keep at it!", "For the guild!", "Mind the feet!", "I have its attention. Somebody take it back, please. /015"];

    /// <summary>The boss whose hour it is, or was last.</summary>
    sealed class Hunt
    {
        public uint Boss { get; set; }
        /// <summary>
        /// It also marks which hour this hunt stands for: Watch compares it with StartOf, so a
        /// beast that fell early is not woken again in the same hour.
        /// </summary>
        public uint Start { get; set; }
        public uint End { get; set; }
        public bool HasFallen { get; set; }
        /// <summary>When it was over; 0 while it goes on.</summary>
        public uint Ended { get; set; }
        /// <summary>Spoils and rewards are paid.</summary>
        public bool IsOver { get; set; } = true;
        /// <summary>
        /// By guild id. They stay after the end, until the next Wake, so the last ranking can still
        /// be shown between hunts.
        /// </summary>
        public SortedDictionary<ulong, Band> Bands { get; set; } = [];
        /// <summary>
        /// By hero id, how many cheers each has bought in this hunt. Cheers of wandering mates are
        /// counted in their band instead.
        /// </summary>
        public SortedDictionary<ulong, byte> Cheers { get; set; } = [];
    }

    /// <summary>A guild in the fight.</summary>
    sealed class Band
    {
        /// <summary>
        /// May stay 0: a band is also made when somebody tries to cheer before anyone of the guild
        /// has struck.
        /// </summary>
        public ulong Damage { get; set; }
        public int Strength { get; set; }
        public int CheersOfMates { get; set; }
        /// <summary>
        /// Ids of those who struck at least once, wanderers among them. As a set it counts a person
        /// once, however many blows they land.
        /// </summary>
        public SortedSet<ulong> Fighters { get; set; } = [];
    }

    sealed class ArenaRules(PracticeWorld world, GuildBosses bosses) : DungeonRules(world)
    {
        protected override double Farewell => 14;

        /// <summary>
        /// A refusal of the feature goes first; the common rules are asked only when it has none.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) => bosses.Admit(hero) is not ResultCodes.Done and var code ? code : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            bosses.Measure(hero);
        }

        /// <summary>
        /// Coming back needs the same leave as coming in, so nobody returns to a beast that has
        /// fallen or gone, or without a guild.
        /// </summary>
        public override bool TakesBack(Hero hero) => base.TakesBack(hero) && bosses.Admit(hero) == ResultCodes.Done;

        /// <summary>
        /// The lair is kept under the key from LairOf, the same that Wake, Measure and Info use.
        /// With another key here, clients would be told the health of a different lair.
        /// </summary>
        public override void Open() =>
            World.Feature<Lairs>().Settle(Place, Place.Plan.Lair with { Id = (int)bosses.Now.Boss }, NeverByItself, LairOf(bosses.Now.Boss));

        public override void NextWave() { }

        public override bool IsOverFor(Hero hero) => base.IsOverFor(hero) || !bosses.IsAwake;

        public override void Arrived(Hero hero)
        {
            // At least one second, so that somebody who arrives just as the hour ends does not
            // start with a clock of 0.
            SetClock(Math.Max(1, World.SecondsTo(bosses.Now.End, Longest)));
            bosses.Welcome(hero);
        }

        /// <summary>All who fought are paid, not only whoever struck last.</summary>
        public override void Reward(Hero killer, Beast beast) { }

        // The last blow is told of after this, and counts.
        public override void Fell(Beast beast) => World.After(0, () => bosses.Finish(hasFallen: true));
        /// <summary>
        /// Harmless if Watch has noticed the end first, for Finish does nothing the second time.
        /// </summary>
        protected override void TimeUp() => bosses.Finish(hasFallen: false);

        /// <summary>The result is told by the feature, with what was won.</summary>
        protected override void Win(Hero hero) { }
        protected override void Lose(Hero hero) { }
    }

    /// <summary>
    /// Moves on with each shout, so that mates and sentences take turns. It is not saved with the
    /// hunt.
    /// </summary>
    int turn;

    Guilds Guilds => Other<Guilds>();
    Hunt Now => World.State<Hunt>();
    static string LairOf(uint boss) => $"guildboss.{boss}";
    /// <summary>
    /// Needs a hunt that has been woken: before the first one Boss is 0. Cheer and Encourage read
    /// it only while a hunt goes on.
    /// </summary>
    SysFamilyBoss Row => Rules.Row<SysFamilyBoss>(Now.Boss)!;
    /// <summary>Its hour is not over, even if it has fallen.</summary>
    bool IsItsHour => World.IsAhead(Now.End, Longest);
    /// <summary>
    /// Both halves are needed. A fallen beast is over within its hour, and an hour may have run out
    /// a moment before Watch closes the hunt.
    /// </summary>
    bool IsAwake => !Now.IsOver && IsItsHour;

    IEnumerable<Hero> Fighting => World.Heroes.Playing.Where(hero => hero.Place?.Map == Arena);

    protected override void Register()
    {
        On<Request_161_1>((hero, _) => hero.Send(Info(hero)));
        On<Request_161_4>((hero, _) =>
        {
            // The answer goes out before Encourage, so the buyer hears the result first and then,
            // with the mates, the new strength.
            ushort code = Cheer(hero);
            hero.Send(Reply_161.write_161_4(code));
            if (code == ResultCodes.Done) Encourage(Guilds.GuildOf(hero));
        });
        // Clients light their dots by nothing else.
        When<GuildJoined>(joined => joined.Hero.Send(Info(joined.Hero)));
        When<GuildLeft>(left =>
        {
            // Whoever fights on for another guild is not paid by both.
            Now.Bands.GetValueOrDefault(left.Guild)?.Fighters.Remove(left.Hero.Id);
            left.Hero.Send(Info(left.Hero));
            // No blow of theirs counts any more, and nobody would tell them.
            if (left.Hero is { IsWanderer: false, Place: { Map: Arena, Rules: var rules } }) rules.SendOutside(left.Hero);
        });
        // The guild then has no place and gets no pay, and its damage no longer counts in the
        // total from which shares are taken.
        When<GuildEnded>(ended => Now.Bands.Remove(ended.Guild));
        When<BeastHurt>(news =>
        {
            // Blows after the end, or by somebody without a guild, count for nobody.
            if (news.Place.Map == Arena && !Now.IsOver && Guilds.GuildOf(news.By) is not 0 and var guild) Count(BandOf(guild), news.By, news.Hurt);
        });
        // An order begins it outside its hours.
        When<ActivityBegan>(began =>
        {
            if (began.Row.key == Activity && Other<Timetable>().IsByOrder(Activity) && HourOf(World.Timestamp) == null)
                Wake(Rules.Rows<SysFamilyBoss>().First(), World.Timestamp, Other<Timetable>().EndOf(Activity));
        });
        When<ActivityEnded>(ended =>
        {
            // Does nothing if the beast has already fallen, as that hunt is over.
            if (ended.Row.key == Activity) Finish(hasFallen: false);
        });
        Other<Timetable>().Closes(Activity, () => Now.Boss == Rules.Rows<SysFamilyBoss>().Last().id ? Now.Ended : 0);
        Every(1, Watch);
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Arena ? new ArenaRules(World, this) : null;

    // ---- the hours

    uint StartOf(SysFamilyBoss boss) =>
        (uint)new DateTimeOffset(World.Now.Date, World.Now.Offset).AddHours(boss.start_hour).AddMinutes(boss.start_min).ToUnixTimeSeconds();

    /// <summary>
    /// The start belongs to the hour and the end does not: with a start at 20:00 and a last_time of
    /// 1800, it runs from 20:00:00 to 20:29:59.
    /// </summary>
    SysFamilyBoss? HourOf(uint time) => Rules.Rows<SysFamilyBoss>().FirstOrDefault(boss => StartOf(boss) <= time && time < StartOf(boss) + boss.last_time);

    void Watch()
    {
        // Closing comes before waking, so a hunt that has run out is paid before the next takes
        // its place.
        if (!Now.IsOver && !IsItsHour) Finish(hasFallen: false);
        // A hunt begun by order for the same beast goes on when the regular hour strikes; one for
        // another beast gives way to it.
        if (HourOf(World.Timestamp) is { } boss && Now.Start != StartOf(boss) && (Now.IsOver || Now.Boss != boss.id)) Wake(boss, StartOf(boss), StartOf(boss) + boss.last_time);
        if (Now.IsOver) return;
        foreach (var group in Fighting.GroupBy(Guilds.GuildOf).ToList())
        {
            foreach (var hero in group) hero.Send(Standing(hero));
            // True 39, 79, 119 seconds after the start and so on, once in each 40.
            if (group.Key != 0 && (World.Timestamp - Now.Start) % SecondsToCheer == SecondsToCheer - 1) CheerByMates(group.Key);
        }
    }

    void Wake(SysFamilyBoss boss, uint start, uint end)
    {
        // Pays the hunt that still goes on. Without this its bands would be overwritten below and
        // its fighters left with nothing.
        if (!Now.IsOver) Finish(hasFallen: false);
        var hunt = Now;
        (hunt.Boss, hunt.Start, hunt.End, hunt.Ended, hunt.HasFallen, hunt.IsOver, hunt.Bands, hunt.Cheers) = (boss.id, start, end, 0, false, false, [], []);
        Other<Lairs>().Renew(LairOf(boss.id));
        // Only now, since Info reads the state that was just set.
        TellAll();
        Other<BossHunts>().Announce(BossHunts.Guilds, boss.id);
    }

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing) hero.Send(Info(hero));
    }

    // ---- who comes

    ushort Admit(Hero hero) =>
        Now.HasFallen && IsItsHour ? Refused.HasFallen : !IsAwake ? Refused.Asleep : Guilds.GuildOf(hero) == 0 ? Refused.NoGuild : ResultCodes.Done;

    /// <summary>It is a match for whoever comes first, and for those who come along.</summary>
    void Measure(Hero hero)
    {
        var lair = Other<Lairs>().Of(LairOf(Now.Boss));
        // Health is set once for each hunt; whoever comes later, strong or weak, changes nothing.
        if (lair.HpFull > 0) return;
        var (kind, stroke) = (Rules.Row<SysMonsterVo>(Now.Boss)!, Other<Skills>().Strokes(hero)[0]);
        // If the usual blow of the first hero's first stroke is 2000, the beast bears 2000 * 1100
        // = 2,200,000.
        lair.HpFull = Blow.Usual(kind, hero.Strength, stroke, World.Chance) * Toughness;
    }

    void Welcome(Hero hero)
    {
        hero.Send(Info(hero));
        hero.Send(Cheers(hero));
        hero.Send(Standing(hero));
        Other<Timetable>().TakePart(hero, Activity);
        ulong guild = Guilds.GuildOf(hero);
        // They go home with the last player, and come again with the next.
        var place = hero.Place!;
        // Up to two other guilds with a member to spare send two fighters each. Those already in
        // the hunt come first, and chance decides among equals. This is tested before the hero's
        // own mates are called, as they would fill the empty place.
        if (place.Wanderers.Count == 0)
            foreach (ulong rival in Guilds.AllGuilds.Where(other => other.Id != guild && Guilds.MembersOf(other.Id).Any(one => one.Temper == Temper.Elsewhere))
                .OrderByDescending(other => Now.Bands.ContainsKey(other.Id)).ThenBy(_ => World.Chance.Next()).Take(RivalGuilds).Select(other => other.Id).ToList())
                Call(place, rival, Rivals);
        // Asked separately, so that a player of another guild who arrives later gets mates as
        // well.
        if (!place.Wanderers.Exists(one => Guilds.GuildOf(one) == guild)) Call(place, guild, Mates);
    }

    void Call(Place place, ulong guild, int count) =>
        Other<Fighters>().Call(place, count, new() { Seeks = Quarry.Monsters, Rest = 10 }, one => Guilds.GuildOf(one) == guild);

    // ---- damage

    Band BandOf(ulong guild)
    {
        if (!Now.Bands.TryGetValue(guild, out var band)) Now.Bands[guild] = band = new();
        return band;
    }

    static void Count(Band band, Hero by, ulong hurt)
    {
        band.Damage += hurt;
        band.Fighters.Add(by.Id);
    }

    /// <summary>
    /// Bands without damage have no place. The sort is stable and the dictionary goes by id, so of
    /// two guilds with equal damage the one with the lower id stands first.
    /// </summary>
    List<KeyValuePair<ulong, Band>> Ranked => [.. Now.Bands.Where(one => one.Value.Damage > 0).OrderByDescending(one => one.Value.Damage)];

    List<PFamilyBossRank> Ranking() =>
    [
        .. Ranked.Select((one, place) => new PFamilyBossRank
        {
            rank = (ushort)(place + 1), name = Guilds.Find(one.Key)?.Title ?? "", damage = one.Value.Damage, memberNum = (ushort)one.Value.Fighters.Count,
        }),
    ];

    (ushort Place, ushort Members) PlaceOf(ulong guild) =>
        ((ushort)(Ranked.FindIndex(one => one.Key == guild) + 1), (ushort)(Now.Bands.GetValueOrDefault(guild)?.Fighters.Count ?? 0));

    // ---- what clients are told

    ByteStream Info(Hero hero)
    {
        // A guild that is not ranked gets place 0, because FindIndex gives -1 and one is added.
        var (place, members) = PlaceOf(Guilds.GuildOf(hero));
        if (IsItsHour)
        {
            var lair = Other<Lairs>().Of(LairOf(Now.Boss));
            // Health of 0 without a fall means that nobody has fought yet, and shows as 100. A
            // living beast shows at least 1: 4000 of 1,000,000 would round down to 0 and look
            // dead.
            ulong hp = Now.HasFallen ? 0 : lair.Hp == 0 || lair.HpFull == 0 ? Percent : Math.Max(1, lair.Hp * Percent / lair.HpFull);
            // Fallen is also sent when the hunt was closed early with the beast alive, since there
            // is nothing left to fight in this hour.
            return Reply_161.write_161_1(Now.HasFallen || Now.IsOver ? Fallen : Awake, Now.Boss, (byte)hp, Now.Start, Now.End, place, members, Ranking());
        }
        // The next one, perhaps tomorrow's first. The ranking is that of the last.
        var next = Rules.Rows<SysFamilyBoss>().FirstOrDefault(boss => StartOf(boss) > World.Timestamp) ?? Rules.Rows<SysFamilyBoss>().First();
        return Reply_161.write_161_1(Asleep, next.id, Percent, StartOf(next), StartOf(next) + next.last_time, place, members, Ranking());
    }

    ByteStream Standing(Hero hero)
    {
        var (place, members) = PlaceOf(Guilds.GuildOf(hero));
        return Reply_161.write_161_2(place, members, Ranking());
    }

    /// <summary>
    /// Tells what is left, not what was used: after two cheers it says 3 of 5.
    /// </summary>
    ByteStream Cheers(Hero hero) => Reply_161.write_161_3(Now.Boss, (ushort)(Now.Bands.GetValueOrDefault(Guilds.GuildOf(hero))?.Strength ?? 0),
        (ushort)(CheersEach - Now.Cheers.GetValueOrDefault(hero.Id)), CheersEach);

    // ---- cheers

    ushort Cheer(Hero hero)
    {
        if (!IsAwake || hero.Place?.Map != Arena) return Refused.Asleep;
        if (Guilds.GuildOf(hero) == 0) return Refused.NoGuild;
        var band = BandOf(Guilds.GuildOf(hero));
        byte before = Now.Cheers.GetValueOrDefault(hero.Id);
        // All refusals come before the trade, so whoever is refused pays nothing.
        if (before >= CheersEach) return Refused.CheeredEnough;
        if (band.Strength >= MostStrength) return Refused.IsBrave;
        ushort code = hero.Goods.Trade([new Goods(Row.inspire_cost[0], Row.inspire_cost[1])], Goods.From(Row.inspire_award));
        // Counted only when the trade went through; a hero who could not pay keeps the cheer.
        if (code == ResultCodes.Done) Now.Cheers[hero.Id] = (byte)(before + 1);
        return code;
    }

    void Encourage(ulong guild)
    {
        var band = BandOf(guild);
        // Capped at the limit: with 4900 and an effect of 300 it becomes 5000.
        band.Strength = Math.Min(MostStrength, band.Strength + (int)Row.inspire_effect);
        foreach (var mate in Fighting.Where(mate => Guilds.GuildOf(mate) == guild)) mate.Send(Cheers(mate));
    }

    /// <summary>They are no heroes of leisure: they pay for cheers, too.</summary>
    void CheerByMates(ulong guild)
    {
        // There is somebody to find, as Watch calls this only for a group of those who are
        // fighting.
        var place = Fighting.First().Place!;
        if (place.Wanderers.FindAll(one => !one.Dead && Guilds.GuildOf(one) == guild) is not { Count: > 0 } mates) return;
        // The mate is chosen by the old number and the sentence by the new one: at 0 the first
        // mate says the second sentence, at 1 the second mate says the third.
        var mate = mates[turn++ % mates.Count];
        Other<Chat>().Say(mate, Chat.WorldChannel, shouts[turn % shouts.Length], [.. place.Heroes]);
        var band = BandOf(guild);
        // Mates go on shouting after their fourth cheer, but the strength of the band no longer
        // grows by it.
        if (band.CheersOfMates >= MostCheersOfMates || band.Strength >= MostStrength) return;
        band.CheersOfMates++;
        Encourage(guild);
    }

    // ---- the end

    void Finish(bool hasFallen)
    {
        // The fall, the clock, the timetable, Watch and Wake may all end a hunt. The first decides
        // how it ended; without this check everybody would be paid twice.
        if (Now.IsOver) return;
        (Now.IsOver, Now.HasFallen, Now.Ended) = (true, hasFallen, World.Timestamp);
        var ranked = Ranked;
        // Includes the damage of guilds made up of wanderers, so they lessen the share of the
        // others. They also keep their places in the ranking, though the loop pays them nothing.
        ulong all = Math.Max(1, ranked.Aggregate(0ul, (sum, one) => sum + one.Value.Damage));
        foreach (var (index, (guild, band)) in ranked.Index())
        {
            uint place = (uint)index + 1;
            Hero[] fighters = [.. band.Fighters.Select(World.Heroes.Find).OfType<Hero>()];
            // What guilds of wanderers win is theirs.
            if (!Array.Exists(fighters, hero => !hero.IsWanderer)) continue;
            // Spoils need a fallen beast, a row for this place and a large enough share. The share
            // is cut to a whole percent: 159,000 of 1,000,000 is 15, which meets a condition of 15
            // but not of 16.
            Goods[] spoils = hasFallen && Rules.Rows<SysGuildAuction>().FirstOrDefault(row => row.type == SpoilsOfBosses && Includes(row.score, place)) is { } won
                && band.Damage * Percent / all >= won.award_condition ? [.. Rules.Drop(won.award_show)] : [];
            if (spoils.Length > 0) Other<AuctionHouse>().AddSpoils(guild, spoils, fighters);
            // Goes by who struck, not by who is still in the arena.
            foreach (var hero in fighters.Where(hero => !hero.IsWanderer)) Reward(hero, guild, place, band, spoils, hasFallen);
        }
        // One hero stands for each place, so that its rules are ended once. The list is made
        // beforehand, as ending a place may change who is in it.
        foreach (var hero in Fighting.GroupBy(hero => hero.Place).Select(group => group.First()).ToList()) (hero.Place!.Rules as DungeonRules)?.End(hasFallen);
        TellAll();
    }

    /// <summary>
    /// Both ends count: [2, 3] holds places 2 and 3. A list with fewer than two numbers holds none.
    /// </summary>
    static bool Includes(uint[] places, uint place) => places is [var first, var last, ..] && first <= place && place <= last;

    void Reward(Hero hero, ulong guild, uint place, Band band, Goods[] spoils, bool hasFallen)
    {
        // Throws if no row covers the place, so the award table must reach down to the last guild
        // that can be ranked.
        Goods[] own = [.. Rules.Drop(Rules.Rows<SysFamilyBossAward>().First(row => Includes(row.rank, place)).award_dropid)];
        // Wages are joined with the drop before the halving below, which thus applies to both. It
        // rounds down but leaves at least one: 5 becomes 2, and 1 stays 1.
        own = [.. Wages.For(hero.Level, Minutes), .. own];
        // A beast that went home by itself pays half.
        if (!hasFallen) own = [.. own.Select(one => new Goods(one.Id, Math.Max(1, one.Count / 2)))];
        Other<Mail>().GiveOrSend(hero, "The guilds' boss", $"Dear {Mail.Name(hero)},|this is your share of the fight at Titan's Rest.|{Mail.Literal(Guilds.Find(guild)?.Name ?? "")}", own);
        // Paid in full even when the beast was not felled.
        Guilds.Contribute(hero, deed.Merit, deed.Fund, deed.Activity);
        // Merit is added only to the list that is shown. Contribute has been given it already, so
        // it is not in the mail.
        Maps.TellResult(hero, Arena,
            Reply_161.write_161_5((ushort)place, (ushort)band.Fighters.Count, band.Damage, Pairs(spoils), Pairs([.. own, new Goods(Money.Merit, deed.Merit)])));
    }

    static List<PKeyValue> Pairs(Goods[] goods) => [.. goods.Select(one => new PKeyValue { key = one.Id, val = (uint)one.Count })];
}
