namespace Realm.Practice.Features;

/// <summary>
/// Each day one lord takes on everybody, for half an hour from the moment when the first hero stands before it. No blow is forgotten, and they
/// score more the weaker it is. Whoever falls rests and comes back. At the end guilds and their members are paid by their places.
/// </summary>
sealed partial class LordsChallenge : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 52701, HasFallen = 52702, NeedsRest = 52703, NoTarget = 52704, IsProtected = 52705, RaidRests = 52706;
    }

    const uint Function = 400, Activity = 108, Hall = 12001, Settings = 1, Length = 30 * 60, SpoilsOfLords = 1;
    /// <summary>Its type in <see cref="SysInspire"/>.</summary>
    const ushort Inspired = 3;
    const string Lair = "lord";
    /// <summary>What a lord bears, in plain blows of whoever comes first: some minutes for a hero and its helpers.</summary>
    const ulong Toughness = 900;
    const double NeverByItself = 7 * 24 * 3600;
    const int Helpers = 3, Others = 16, MostRanked = 50;
    const ulong Percent = 100, PerMille = 1000, Whole = 10_000, DamagePerPoint = 100;
    const uint OwnRealm = 1, AllRealms = 2, Sunday = 7;
    /// <summary>The function for days on which all realms strike the same lord. Clients then ask for a map of its own, which leads to the same court.</summary>
    const uint Together = 640, SharedCourt = 12010;
    const int DayOfSundaySpoils = 3;

    static readonly uint[] lords = [16301, 16302, 16303];

    /// <summary>The lord of a day.</summary>
    sealed class Siege
    {
        public int Day { get; set; }
        /// <summary>0 until somebody stands before the lord.</summary>
        public uint Ends { get; set; }
        public bool HasFallen { get; set; }
        /// <summary>All is paid.</summary>
        public bool IsOver { get; set; }
        /// <summary>What the lord had suffered when the others were last counted.</summary>
        public ulong Suffered { get; set; }
        public SortedDictionary<ulong, Entrant> Entrants { get; set; } = [];
        public List<Raid> Raids { get; set; } = [];
    }

    /// <summary>Somebody who takes part.</summary>
    sealed class Entrant
    {
        /// <summary>Damage, each blow as often as it counts.</summary>
        public ulong Worth { get; set; }
        /// <summary>The plain damage of the fight that goes on.</summary>
        public ulong Fight { get; set; }
        public ulong Guild { get; set; }
        /// <summary>For those who strike where nobody sees them: their part of what the lord suffers, in thousandths.</summary>
        public ulong Share { get; set; }
        public uint Raids { get; set; }
        /// <summary>Dates: when it may fight and plunder again, and until when nobody plunders it.</summary>
        public uint Rested { get; set; }
        public uint RaidsAgain { get; set; }
        public uint Protected { get; set; }

        public uint Score => (uint)Math.Min(uint.MaxValue, Worth / DamagePerPoint);
    }

    sealed class HallRules(PracticeWorld world, LordsChallenge challenge) : DungeonRules(world)
    {
        protected override double Farewell => 14;

        public override ushort Admit(Hero hero, SysMapVo map) => challenge.Admit(hero) is not ResultCodes.Done and var code ? code : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            challenge.Measure(hero);
        }

        /// <summary>Its fight was paid when it left.</summary>
        public override bool TakesBack(Hero hero) => false;

        public override (ushort Type, uint Boss)? FightOf(Hero hero) => (Inspired, 0);

        public override void Open() => World.Feature<Lairs>().Settle(Place, Place.Plan.Lair with { Id = (int)challenge.Lord }, NeverByItself, Lair);

        public override void NextWave() { }

        public override bool IsOverFor(Hero hero) => base.IsOverFor(hero) || !challenge.IsOn || challenge.Now.HasFallen;

        public override void Arrived(Hero hero)
        {
            challenge.Welcome(hero);
            SetClock(Math.Max(1, World.SecondsTo(challenge.Now.Ends, Length)));
        }

        /// <summary>Its client is still here when it hears of the reward, and shows it outside.</summary>
        public override void Left(Hero hero) => challenge.PayFight(hero);

        /// <summary>For this one alone the fight is over.</summary>
        public override void Died(Hero hero) => Lose(hero);

        /// <summary>All who fought are paid, not only whoever struck last.</summary>
        public override void Reward(Hero killer, Beast beast) { }

        // The last blow is told of after this, and counts.
        public override void Fell(Beast beast) => World.After(0, challenge.Fell);
        protected override void TimeUp() => challenge.Finish();

        protected override void Win(Hero hero) => Tell(hero, ResultCodes.Done);
        protected override void Lose(Hero hero) => Tell(hero, Lost);

        void Tell(Hero hero, ushort result)
        {
            challenge.PayFight(hero);
            hero.Send(Reply_4.write_4_15(result));
        }
    }

    Guilds Guilds => Other<Guilds>();
    SysChallengeLordVo Row => Rules.Row<SysChallengeLordVo>(Settings)!;
    uint Lord => lords[Now.Day % lords.Length];
    bool IsShared => Rules.Rows<SysCrontabActivity>().FirstOrDefault(row => row.id == Together)?.time.Contains(Weekday) == true;
    bool IsOn => !Now.IsOver && (Now.Ends == 0 || World.IsAhead(Now.Ends, Length));

    Siege Now => World.State<Siege>();

    protected override void Register()
    {
        On<Request_127_1>((hero, _) => hero.Send(Info(hero)));
        On<Request_127_9>((hero, _) => hero.Send(Reply_127.write_127_9(Inspire(hero), Inspirations(hero))));
        On<Request_127_16>((hero, _) => TellIfShared(hero));
        When<DayChanged>(day => TellIfShared(day.Hero));
        Claim<Request_4_1>((_, wish) => wish.mapid == SharedCourt, (hero, _) => Other<Maps>().Travel(hero, Hall));
        Other<Inspiration>().Offer(Inspired, (hero, boss) => boss == 0 && hero.HasOpen(Function) && IsOn && !Now.HasFallen);
        When<BeastHurt>(news =>
        {
            if (news.Place.Map == Hall && !Now.IsOver) Count(news);
        });
        When<SpoilsSold>(sold =>
        {
            foreach (var member in Guilds.Playing(sold.Guild))
            {
                member.Send(Reply_127.write_127_11());
                // Their clients forget all dots of the guild with that.
                if (Other<Vault>().Dots(member) is { Length: > 0 } dots) member.Send(Reply_3.write_3_64([.. dots]));
            }
        });
        When<GuildEnded>(ended =>
        {
            foreach (var entrant in Now.Entrants.Values.Where(one => one.Guild == ended.Guild)) entrant.Guild = 0;
        });
        Other<Timetable>().Closes(Activity, () => Now.IsOver ? Now.Ends : 0);
        RegisterRaids();
        When<Started>(_ =>
        {
            PayBrokenFights();
            Watch();
        });
        Every(1, Watch);
        Order("lord new|end|PERCENT", "brings a new lord, ends its challenge, or leaves it so much of its health", Command);
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id switch
    {
        (int)Hall => new HallRules(World, this),
        (int)Road => new RoadRules(World, this),
        _ => null,
    };

    void Command(Hero hero, string[] words)
    {
        var lair = Other<Lairs>().Of(Lair);
        if (words[0] == "end") Finish();
        else if (words[0] == "new")
        {
            Finish();
            Renew();
        }
        else
        {
            ulong left = Math.Max(1, lair.HpFull * ulong.Parse(words[0]) / Percent);
            if (LordIn(hero.Place) is { } lord) Other<Monsters>().Wound(hero.Place!, lord, lord.Hp.Less(left), null);
            // Nobody has scored with that.
            lair.Hp = left;
            Now.Suffered = SufferedBy(lair);
        }
    }

    /// <summary>Clients below its level keep to their own realm.</summary>
    void TellIfShared(Hero hero) => hero.Send(Reply_127.write_127_16(IsShared && hero.HasOpen(Together) ? (byte)1 : (byte)0));

    /// <summary>Only on shared days anybody comes from another realm.</summary>
    uint RealmOf(Hero hero) => IsShared ? Other<OtherRealms>().RealmOf(hero) : Heroes.ServerId;

    static Beast? LordIn(Place? place) => place?.Map == Hall ? place.Beasts.Values.FirstOrDefault(beast => beast.Lair == Lair) : null;

    // ---- the day's lord

    void Renew()
    {
        var siege = Now;
        (siege.Day, siege.Ends, siege.HasFallen, siege.IsOver, siege.Suffered, siege.Entrants, siege.Raids) = (World.Day, 0, false, false, 0, [], []);
        Other<Lairs>().Renew(Lair);
        Other<Inspiration>().End(Inspired);
    }

    /// <summary>One that began before midnight goes on.</summary>
    void Watch()
    {
        if (Now.IsOver || Now.Ends == 0)
        {
            if (World.IsOver(Now.Day)) Renew();
        }
        else if (!World.IsAhead(Now.Ends, Length)) Finish();
        else
        {
            CountOthers();
            RaidByOthers();
        }
    }

    ushort Admit(Hero hero) => !IsOn ? Refused.IsOver : Now.HasFallen ? Refused.HasFallen
        : World.IsAhead(EntrantOf(hero).Rested, Row.challenge_cd) ? Refused.NeedsRest : ResultCodes.Done;

    /// <summary>It is a match for whoever comes first.</summary>
    void Measure(Hero hero)
    {
        var lair = Other<Lairs>().Of(Lair);
        if (lair.HpFull > 0) return;
        var (kind, stroke) = (Rules.Row<SysMonsterVo>(Lord)!, Other<Skills>().Strokes(hero)[0]);
        ulong blow = 0;
        const int tries = 20;
        for (int i = 0; i < tries; i++) blow += Blow.On(kind, hero.Strength, stroke, World.Chance).Hurt;
        lair.HpFull = Math.Max(1, blow / tries) * Toughness;
    }

    void Welcome(Hero hero)
    {
        if (Now.Ends == 0)
        {
            Now.Ends = World.Timestamp + Length;
            BringOthers();
        }
        EntrantOf(hero).Fight = 0;
        // Or their clients would go on counting from the last fight.
        hero.Send(Reply_127.write_127_10(0));
        if (hero.Place!.Wanderers.Count == 0) Other<Fighters>().Call(hero.Place, Helpers, new() { Seeks = Quarry.Monsters, Rest = 10 });
    }

    // ---- scores

    Entrant EntrantOf(Hero hero)
    {
        if (!Now.Entrants.TryGetValue(hero.Id, out var entrant)) Now.Entrants[hero.Id] = entrant = new();
        return entrant;
    }

    /// <summary>How often a blow counts, by the health that is left, in ten thousandths.</summary>
    uint WorthAt(ulong health) =>
        Row.score_coe.FirstOrDefault()?.FirstOrDefault(band => band is [var low, var high, _] && low <= health && health <= high)?[2] ?? 1;

    void Count(BeastHurt news)
    {
        var entrant = EntrantOf(news.By);
        if (entrant.Fight == 0) Other<Timetable>().TakePart(news.By, Activity);
        entrant.Guild = Guilds.GuildOf(news.By);
        entrant.Fight += news.Hurt;
        entrant.Worth += news.Hurt * WorthAt(news.Beast.Hp * Whole / news.Beast.HpFull);
    }

    /// <summary>A lord has two sides: whoever strikes it on the other one is only seen in the rankings.</summary>
    void BringOthers()
    {
        ulong share = 110;
        foreach (var one in World.Heroes.Elsewhere.OrderBy(_ => World.Chance.Next()).Take(Others).ToList())
        {
            var entrant = EntrantOf(one);
            (entrant.Share, entrant.Guild) = (share, Guilds.GuildOf(one));
            share = share * 82 / Percent;
        }
    }

    ulong SufferedBy(Lairs.Boss lair) => Now.HasFallen ? lair.HpFull : lair.Hp == 0 ? 0 : lair.HpFull.Less(lair.Hp);

    void CountOthers()
    {
        var lair = Other<Lairs>().Of(Lair);
        ulong suffered = SufferedBy(lair), more = suffered.Less(Now.Suffered);
        if (more == 0) return;
        Now.Suffered = suffered;
        ulong worth = WorthAt(lair.HpFull.Less(suffered) * Whole / Math.Max(1, lair.HpFull));
        foreach (var one in Now.Entrants.Values) one.Worth += more * worth * one.Share / PerMille;
    }

    /// <summary>For one fight, by its plain damage, which the client has counted, too.</summary>
    void PayFight(Hero hero)
    {
        if (Now.Entrants.GetValueOrDefault(hero.Id) is not { Fight: > 0 } entrant) return;
        var (points, reward) = EndFight(entrant);
        if (hero.Session != null) hero.Goods.Grant(reward);
        else if (reward.Length > 0) PostReward(hero, reward);
        hero.Send(Reply_127.write_127_7((uint)Math.Min(uint.MaxValue, points), Goods.Records(reward)));
    }

    (ulong Points, Goods[] Reward) EndFight(Entrant entrant)
    {
        ulong points = entrant.Fight / DamagePerPoint;
        (entrant.Fight, entrant.Rested) = (0, World.Timestamp + Row.challenge_cd);
        var band = Rules.Rows<SysChallengeLordRewardFightVo>().FirstOrDefault(row => row.damage is [var low, var high] && low <= points && points <= high);
        return (points, [.. (band?.show ?? []).SelectMany(Rules.Drop)]);
    }

    /// <summary>Those that the world did not survive: nobody has left them.</summary>
    void PayBrokenFights()
    {
        foreach (var (id, entrant) in Now.Entrants.Where(one => one.Value.Fight > 0))
            if (World.Heroes.Find(id) is { IsWanderer: false } hero && EndFight(entrant).Reward is { Length: > 0 } reward)
                PostReward(hero, reward);
    }

    void PostReward(Hero hero, Goods[] reward) => Other<Mail>().Send(hero, "The lords' challenge",
        $"Dear {Mail.Name(hero)},|your fight against the lord was broken off. What you had earned by then is yours.|The Herald of the Lords", reward);

    // ---- inspiration

    byte Inspirations(Hero hero) => (byte)Other<Inspiration>().Bought(hero, Inspired).Sum(one => one.val);

    ushort Inspire(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (!IsOn) return Refused.IsOver;
        ushort code = Other<Inspiration>().Buy(hero, Inspired, 0, Rules.Rows<SysInspire>().First(row => row.type == Inspired).money_type);
        if (code == ResultCodes.Done) hero.Goods.Grant(Goods.From(Row.embrave_award));
        return code;
    }

    // ---- the end

    void Fell()
    {
        if (Now.HasFallen || Now.IsOver) return;
        Now.HasFallen = true;
        CountOthers();
        EndFights();
    }

    void EndFights()
    {
        foreach (var place in Other<Maps>().Lively.Where(place => place.Map == Hall)) (place.Rules as DungeonRules)!.End(Now.HasFallen);
    }

    void Finish()
    {
        var siege = Now;
        if (siege.IsOver) return;
        siege.IsOver = true;
        if (!World.HasBegun(siege.Ends)) siege.Ends = World.Timestamp;
        EndFights();
        Other<Inspiration>().End(Inspired);
        var ranking = GuildRanks;
        HashSet<ulong> winners = [];
        foreach (var (index, (guild, entrants, _)) in Ranked.Index())
        {
            Hero[] fighters = [.. entrants.Select(World.Heroes.Find).OfType<Hero>()];
            // What guilds of wanderers win is theirs.
            if (!Array.Exists(fighters, hero => !hero.IsWanderer)) continue;
            uint place = (uint)index + 1;
            if (SpoilsOf(place) is { Length: > 0 } spoils)
            {
                Other<AuctionHouse>().AddSpoils(guild.Id, spoils, fighters);
                winners.Add(guild.Id);
            }
            foreach (var hero in fighters.Where(hero => !hero.IsWanderer)) Reward(hero, guild, place);
        }
        foreach (var (index, (hero, entrant)) in Scorers.Index())
            if (entrant.Guild == 0 && !hero.IsWanderer) Reward(hero, null, (uint)index + 1);
        if (IsShared) RewardPlaces();
        foreach (var hero in World.Heroes.Playing.Where(hero => siege.Entrants.ContainsKey(hero.Id)))
            hero.Send(Reply_127.write_127_14(ranking, winners.Contains(Guilds.GuildOf(hero)) ? (byte)1 : (byte)0));
    }

    uint Weekday => World.Now.DayOfWeek == DayOfWeek.Sunday ? Sunday : (uint)World.Now.DayOfWeek;

    static bool Includes(uint[] places, uint place) => places is [var first, ..] && first <= place && place <= places[^1];

    Goods[] SpoilsOf(uint place)
    {
        int age = (World.Now.Date - DateTimeOffset.FromUnixTimeSeconds(Other<Characters>().WorldOpened).ToOffset(World.Now.Offset).Date).Days + 1;
        uint day = age == DayOfSundaySpoils ? Sunday : Weekday;
        return Rules.Rows<SysGuildAuction>().FirstOrDefault(row => row.type == SpoilsOfLords && Includes(row.score, place) && row.rotation.Contains(day)
            && row.server_day is [var from, var to, ..] && from <= age && age <= to) is { } won ? [.. Rules.Drop(won.award_show)] : [];
    }

    /// <summary>By the place of the guild, or by its own among all heroes if it fought for none.</summary>
    void Reward(Hero hero, Guild? guild, uint place)
    {
        if (Rules.Rows<SysChallengeLordRewardGuildVo>().FirstOrDefault(row => Includes(row.rank, place)
            && row.rotation is [var of, var from, var to] && of == (IsShared ? AllRealms : OwnRealm) && from <= Weekday && Weekday <= to) is not { } row) return;
        // It may lead another one by now.
        bool leads = guild != null && Guilds.GuildOf(hero) == guild.Id && Guilds.PostOf(hero) == GuildPost.Leader;
        string news = guild != null ? $"{Mail.Literal(guild.Name)} has come {Ordinal(place)} against the lord. This is your part of the reward."
            : $"you have come {Ordinal(place)} against the lord, and no guild had a hand in it. This is your reward.";
        Other<Mail>().Send(hero, "The lords' challenge", $"Dear {Mail.Name(hero)},|{news}|The Herald of the Lords",
            row.rank_reward.Concat(leads ? row.patriarch_reward : []).SelectMany(Rules.Drop));
    }

    /// <summary>On shared days each hero's own place pays, too.</summary>
    void RewardPlaces()
    {
        foreach (var (index, (hero, _)) in Scorers.Index())
        {
            uint place = (uint)index + 1;
            if (!hero.IsWanderer && Rules.Rows<SysChallengeLordRewardGuildVo>().FirstOrDefault(row => row.rotation is [AllRealms, ..] && Includes(row.rank, place)) is { } row)
                Other<Mail>().Send(hero, "The lords' challenge", $"Dear {Mail.Name(hero)},|of all heroes of all realms you have come {Ordinal(place)} against the lord. This is your own reward.|The Herald of the Lords",
                    row.personal_reward.SelectMany(Rules.Drop));
        }
    }

    static string Ordinal(uint place) => place switch
    {
        1 => "first", 2 => "second", 3 => "third", < 20 => $"{place}th",
        _ => (place % 10) switch { 1 => $"{place}st", 2 => $"{place}nd", 3 => $"{place}rd", _ => $"{place}th" },
    };

    // ---- what clients are told

    /// <summary>Guilds that have scored, the best first.</summary>
    List<(Guild Guild, List<ulong> Entrants, ulong Worth)> Ranked =>
    [
        .. Now.Entrants.Where(one => one.Value is { Guild: not 0, Score: > 0 }).GroupBy(one => one.Value.Guild)
            .Select(group => (Guild: Guilds.Find(group.Key)!, Entrants: group.Select(one => one.Key).ToList(), Worth: group.Aggregate(0ul, (sum, one) => sum + one.Value.Worth)))
            .Where(one => one.Guild != null).OrderByDescending(one => one.Worth),
    ];

    List<PChallengeLordRankGuild> GuildRanks =>
    [
        .. Ranked.Select((one, place) => new PChallengeLordRankGuild
        {
            rank = (ushort)(place + 1), guildName = one.Guild.Title, score = (uint)Math.Min(uint.MaxValue, one.Worth / DamagePerPoint),
            guildOwnerName = World.Heroes.Find(one.Guild.Holder(GuildPost.Leader)?.Id ?? 0)?.Name ?? one.Guild.Founder,
            memberNum = (uint)one.Entrants.Count, serverId = IsShared ? Other<OtherRealms>().RealmOf(one.Guild.Id) : Heroes.ServerId,
        }),
    ];

    List<(Hero Hero, Entrant Entrant)> Scorers =>
    [
        .. Now.Entrants.Where(one => one.Value.Score > 0).OrderByDescending(one => one.Value.Worth)
            .Select(one => (Hero: World.Heroes.Find(one.Key)!, one.Value)).Where(one => one.Hero != null),
    ];

    PChallengeLordRankRole Line((Hero Hero, Entrant Entrant) one, int place) => new()
    {
        rank = (ushort)(place + 1), roleName = one.Hero.Name, guildName = Guilds.Of(one.Hero)?.Title ?? "", job = one.Hero.Character.Job,
        fpTitle = PowerTitles.TitleOf(one.Hero), score = one.Entrant.Score, serverId = RealmOf(one.Hero), snatchSucc = one.Entrant.Raids,
    };

    ByteStream Info(Hero hero)
    {
        var (siege, lair) = (Now, Other<Lairs>().Of(Lair));
        // Until somebody comes the whole time is ahead.
        uint end = siege is { IsOver: false, Ends: 0 } ? World.Timestamp + Length : siege.Ends;
        ulong health = siege.HasFallen || !IsOn ? 0 : lair.Hp == 0 || lair.HpFull == 0 ? Percent : Math.Max(1, lair.Hp * Percent / lair.HpFull);
        var own = siege.Entrants.GetValueOrDefault(hero.Id) ?? new();
        var lines = Scorers.Select(Line).ToList();
        var guilds = GuildRanks;
        string guild = Guilds.Of(hero)?.Title ?? "";
        return Reply_127.write_127_1(ResultCodes.Done, end, Lord, health, Inspirations(hero), (byte)Rules.Rows<SysInspire>().Count(row => row.type == Inspired),
            Ahead(own.Rested, Row.challenge_cd), Ahead(own.RaidsAgain, Row.rob_cd), lines.FindAll(line => line.roleName == hero.Name), [.. lines.Take(MostRanked)],
            guilds.FindAll(line => line.guildName == guild), guilds);
    }

    uint Ahead(uint date, uint longest) => World.IsAhead(date, longest) ? date : 0;
}
