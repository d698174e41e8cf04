namespace Realm.Practice.Features;

/// <summary>
/// The war between guilds. It begins two minutes after the first application: sixteen guilds in four areas, where each meets each, and a final of
/// the best three. Then guilds can apply again. Where players fight, all is counted by who stands where; elsewhere power and luck decide.
/// </summary>
sealed partial class GuildWar : PracticeFeature
{
    static class Refused
    {
        public const ushort NoGuild = 45501, TooLate = 45502, HasApplied = 45503, NoMatch = 45504, HasBet = 45505, TakesPart = 45506, HasCheered = 45507,
            NotInWar = 45508, WayIsShut = 45509, IsFull = 45510;
    }

    const uint Function = 75, Stake = 1086;
    /// <summary>Rows of <see cref="SysCrontabActivity"/>: the fights of the areas, and the final.</summary>
    const uint AreaFights = 116, Final = 120;
    const byte Applying = 1, Waiting = 2, Fighting = 3, Rounds = 3, FinalStage = 2;
    const int Contenders = 16, AreaSize = 4, Finalists = 3;
    const uint SecondsToApply = 120, SecondsToWait = 60, SecondsToFight = 180;
    const uint Victory = 200;
    const byte Lost = 2, Won = 1, BetsClosed = 3, MayCheer = 1, Cheered = 2;

    sealed class War
    {
        public byte Phase { get; set; } = Applying;
        public byte Stage { get; set; } = 1;
        public byte Round { get; set; } = 1;
        /// <summary>When the phase ends; 0 until somebody applies.</summary>
        public uint End { get; set; }
        /// <summary>When the stage has begun.</summary>
        public uint Began { get; set; }
        /// <summary>Guilds for which a player has applied, in their order.</summary>
        public List<ulong> Applicants { get; set; } = [];
        /// <summary>Four for each area, the strongest area first.</summary>
        public List<Contender> Guilds { get; set; } = [];
        public List<Match> Matches { get; set; } = [];
        public SortedSet<ulong> Cheers { get; set; } = [];
        /// <summary>Who has had the reward for taking part.</summary>
        public SortedSet<ulong> Thanked { get; set; } = [];
    }

    sealed class Contender
    {
        public ulong Guild { get; set; }
        public ulong Power { get; set; }
        public uint Score { get; set; }
        /// <summary>In its area, from 1, at first by its power; 0 while guilds apply.</summary>
        public ushort Place { get; set; }
    }

    /// <summary>Two guilds against each other, or the three of a final.</summary>
    sealed class Match
    {
        public byte Stage { get; set; }
        public byte Round { get; set; }
        public byte Area { get; set; }
        public List<Side> Sides { get; set; } = [];
        /// <summary>Who holds the totem of each battlefield; 0 for nobody.</summary>
        public ulong[] Totems { get; set; } = new ulong[Fields];
        /// <summary>The guild that has won; 0 until then.</summary>
        public ulong Winner { get; set; }
        /// <summary>Who has fought in it, with its own score.</summary>
        public SortedDictionary<ulong, uint> Heroes { get; set; } = [];
        public SortedDictionary<ulong, Bet> Bets { get; set; } = [];
    }

    sealed class Side
    {
        public ulong Guild { get; set; }
        public uint Score { get; set; }
    }

    sealed class Bet
    {
        /// <summary>Whose victory or defeat it names.</summary>
        public ulong Guild { get; set; }
        public byte Win { get; set; }
        public uint Stake { get; set; }
    }

    War Now => World.State<War>();
    Guilds Guilds => Other<Guilds>();

    protected override void Register()
    {
        On<Request_55_1>((hero, _) => hero.Send(State(hero)));
        On<Request_55_2>((hero, _) =>
        {
            ushort code = Apply(hero);
            hero.Send(Reply_55.write_55_2(code, AreaOf(Guilds.GuildOf(hero)), RankOf(Guilds.GuildOf(hero))));
            if (code == ResultCodes.Done) TellAll();
        });
        // Where somebody stands is counted by the world itself.
        On<Request_55_6>((_, _) => { });
        On<Request_55_7>((_, _) => { });
        On<Request_55_8>((hero, _) => hero.Send(Reply_55.write_55_8(Applied(Guilds.GuildOf(hero))
            ? Lines(Crew(Guilds.GuildOf(hero)), one => (one.Id, one.Name, one.Attributes.Power, 1)) : [])));
        On<Request_55_9>((hero, _) => hero.Send(Reply_55.write_55_9(Now.End == 0 ? []
            : Lines(Now.Applicants.Concat(Now.Guilds.Select(one => one.Guild)).Distinct(),
                guild => (guild, TitleOf(guild), PowerOf(guild), Crew(guild).Count())))));
        On<Request_55_10>((hero, _) => hero.Send(Ranking(hero)));
        On<Request_55_11>((hero, wish) =>
        {
            ushort code = TakeBet(hero, wish.win);
            hero.Send(Reply_55.write_55_11(code, Now.Stage, Now.Round, wish.win));
        });
        On<Request_55_12>((hero, _) => hero.Send(Reply_55.write_55_12(Cheer(hero))));
        When<GuildJoined>(joined => joined.Hero.Send(State(joined.Hero)));
        When<GuildLeft>(left =>
        {
            if (left.Hero is { IsWanderer: false, Place.Rules: Ground rules }) rules.SendOutside(left.Hero);
            left.Hero.Send(State(left.Hero));
        });
        // Another guild takes its place.
        When<GuildEnded>(ended =>
        {
            if (Now.End == 0 || Now.Phase != Applying || !Now.Applicants.Remove(ended.Guild)) return;
            Deal();
            TellAll();
        });
        RegisterFights();
        Other<Timetable>().AddRuns(hero => [Run(hero, AreaFights, 1), Run(hero, Final, FinalStage)]);
        Every(1, Watch);
        World.Console.Add("guildwar next|POINTS", "ends the phase of the guild war, or adds to the scores of the players' guilds", words => Obey(words[0]));
    }

    string Obey(string order)
    {
        if (order != "next") Add(uint.Parse(order));
        else if (Now.End == 0)
        {
            Announce();
            TellAll();
        }
        else GoOn();
        return $"Stage {Now.Stage}, round {Now.Round}, phase {Now.Phase}.";
    }

    // ---- guilds

    string TitleOf(ulong guild) => Guilds.Find(guild)?.Title ?? "";
    ulong PowerOf(ulong guild) => Guilds.MembersOf(guild).Aggregate(0ul, (sum, member) => sum + member.Attributes.Power);

    /// <summary>The members who are there. Those whom one meets only in fights always come.</summary>
    IEnumerable<Hero> Crew(ulong guild) => guild == 0 ? [] : Guilds.MembersOf(guild).Where(member => member.IsOnline || member.Temper == Temper.Elsewhere);

    bool Applied(ulong guild) => Now.End != 0 && (Now.Phase == Applying ? Now.Applicants.Contains(guild) : TakesPart(guild));

    /// <summary>Whoever is fourth of its area watches the final.</summary>
    bool TakesPart(ulong guild) => Now.Phase != Applying && MatchOf(guild) != null;

    byte AreaOf(ulong guild) => Now.Guilds.FindIndex(one => one.Guild == guild) is >= 0 and var at ? (byte)(at / AreaSize + 1) : (byte)0;

    /// <summary>By power, among all that are in the war.</summary>
    ushort RankOf(ulong guild) =>
        Now.Guilds.Find(one => one.Guild == guild) is { } own ? (ushort)(Now.Guilds.Count(one => one.Power > own.Power) + 1) : (ushort)0;

    IEnumerable<Contender[]> Areas => Now.Guilds.Chunk(AreaSize);

    /// <summary>The match of a guild in the present round.</summary>
    Match? MatchOf(ulong guild) => guild == 0 ? null : Present.FirstOrDefault(match => match.Sides.Exists(side => side.Guild == guild));

    IEnumerable<Match> Present => Now.Matches.Where(match => match.Stage == Now.Stage && match.Round == Now.Round);

    // ---- applying

    ushort Apply(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        ushort code = guild == 0 ? Refused.NoGuild : !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : Now.Phase != Applying ? Refused.TooLate
            : Applied(guild) ? Refused.HasApplied : Now.End != 0 && Now.Applicants.Count >= Contenders ? Refused.IsFull : ResultCodes.Done;
        if (code != ResultCodes.Done) return code;
        if (Now.End == 0) Announce();
        Now.Applicants.Add(guild);
        Deal();
        return code;
    }

    /// <summary>Guilds can apply for a new war, and the last one is forgotten.</summary>
    void Announce()
    {
        var war = Now;
        (war.Phase, war.Stage, war.Round, war.End) = (Applying, 1, 1, World.Timestamp + SecondsToApply);
        (war.Applicants, war.Matches, war.Cheers, war.Thanked) = ([], [], [], []);
        Deal();
    }

    /// <summary>By power, four in each area. The guilds of players stand together, so that they meet first; the world's own fill the other places.</summary>
    void Deal()
    {
        var applicants = Now.Applicants.Where(guild => Guilds.Find(guild) != null).Take(Contenders).Select(Contend).OrderByDescending(one => one.Power).ToList();
        var others = GuildRoster.All.Select(roster => roster.Id).Except(Now.Applicants).Select(Contend).OrderByDescending(one => one.Power)
            .Take(Contenders - applicants.Count).ToList();
        int stronger = applicants.Count == 0 ? 0 : others.Count(one => one.Power > applicants[0].Power), before = stronger / AreaSize * AreaSize;
        Now.Guilds = [.. others.Take(before), .. applicants, .. others.Skip(before)];

        Contender Contend(ulong guild) => new() { Guild = guild, Power = PowerOf(guild) };
    }

    // ---- betting and cheering

    /// <summary>Only on the fight that comes next. The stake is taken at once.</summary>
    ushort TakeBet(Hero hero, byte win)
    {
        if (Now.Phase != Waiting || win is not (Won or Lost) || MatchOf(Guilds.GuildOf(hero)) is not { } match) return Refused.NoMatch;
        if (match.Bets.ContainsKey(hero.Id)) return Refused.HasBet;
        uint stake = Rules.Row<SysMiscClient>(Stake)!.num[0][0];
        ushort code = hero.Goods.Take(new Goods(Money.Gold, stake));
        if (code == ResultCodes.Done) match.Bets[hero.Id] = new() { Guild = Guilds.GuildOf(hero), Win = win, Stake = stake };
        return code;
    }

    /// <summary>Guilds that missed the war may wish the others luck, once, and are thanked for it.</summary>
    ushort Cheer(Hero hero)
    {
        const double minutes = 1;
        if (Now.Phase == Applying || TakesPart(Guilds.GuildOf(hero))) return Refused.TakesPart;
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (!Now.Cheers.Add(hero.Id)) return Refused.HasCheered;
        hero.Goods.Grant(Wages.For(hero.Level, minutes));
        return ResultCodes.Done;
    }

    // ---- the course of the war

    void Watch()
    {
        if (Now.End == 0) return;
        if (Now.Phase == Fighting) Count();
        if (!World.IsAhead(Now.End, SecondsToFight)) GoOn();
    }

    void GoOn()
    {
        switch (Now.Phase)
        {
            case Applying: PairUp(); break;
            case Waiting: Start(); break;
            default: Finish(); break;
        }
    }

    /// <summary>Each guild of an area meets each.</summary>
    void PairUp()
    {
        (int, int)[][] rounds = [[(0, 1), (2, 3)], [(0, 2), (1, 3)], [(0, 3), (1, 2)]];
        foreach (var area in Areas) Rank(area);
        foreach (var (area, guilds) in Areas.Index())
            foreach (var (round, pairs) in rounds.Index())
                foreach (var (one, other) in pairs) AddMatch(1, round + 1, area + 1, guilds[one], guilds[other]);
        Wait(1, 1);
        CallToArms("The guild war has begun, and we are in it! The first fight for the totems of the High Wall is in a minute.");
    }

    void AddMatch(int stage, int round, int area, params IEnumerable<Contender> guilds) => Now.Matches.Add(new()
    {
        Stage = (byte)stage, Round = (byte)round, Area = (byte)area, Sides = [.. guilds.Select(one => new Side { Guild = one.Guild })],
    });

    void Wait(int stage, int round)
    {
        if (round == 1) Now.Began = World.Timestamp;
        (Now.Phase, Now.Stage, Now.Round, Now.End) = (Waiting, (byte)stage, (byte)round, World.Timestamp + SecondsToWait);
        TellAll();
    }

    void Start()
    {
        (Now.Phase, Now.End) = (Fighting, World.Timestamp + SecondsToFight);
        TellAll();
        Join();
    }

    void Finish()
    {
        foreach (var match in Present.ToList()) Decide(match);
        foreach (var area in Areas) Rank(area);
        if (Now.Stage == 1 && Now.Round < Rounds) Wait(1, Now.Round + 1);
        else
        {
            PaySpoils();
            if (Now.Stage == 1)
            {
                foreach (var (area, guilds) in Areas.Index()) AddMatch(FinalStage, 1, area + 1, guilds.OrderBy(one => one.Place).Take(Finalists));
                Wait(FinalStage, 1);
                CallToArms("We are in the final of the guild war! It begins in a minute, on the High Wall.");
            }
            else
            {
                (Now.Phase, Now.Stage, Now.Round, Now.End) = (Applying, 1, 1, 0);
                TellAll();
                Other<Timetable>().SendToAll();
            }
        }
        World.After(SecondsToRead, Part);
    }

    /// <summary>By their scores; the final alone decides who is first, second and third.</summary>
    void Rank(Contender[] area)
    {
        var final = Now.Stage == FinalStage ? Present.FirstOrDefault(match => match.Sides.Exists(side => side.Guild == area[0].Guild || side.Guild == area[1].Guild))
            : null;
        var ranked = area.OrderByDescending(one => final?.Winner == one.Guild)
            .ThenByDescending(one => final?.Sides.Find(side => side.Guild == one.Guild) is { } own ? own.Score + 1 : 0)
            .ThenByDescending(one => one.Score).ThenByDescending(one => one.Power);
        foreach (var (place, one) in ranked.Index()) one.Place = (ushort)(place + 1);
    }

    // ---- what clients are told

    /// <summary>The members of the guilds that fight now are told, on a card and in the chat of their guild.</summary>
    void CallToArms(string text)
    {
        Other<Timetable>().SendToAll();
        foreach (var hero in World.Heroes.Playing.Where(hero => hero.HasOpen(Function) && TakesPart(Guilds.GuildOf(hero)))) Broadcasts.TellGuild(hero, text);
    }

    /// <summary>A run without an end is none.</summary>
    PActivityStatus Run(Hero hero, uint key, byte stage)
    {
        bool runs = Now.Phase != Applying && Now.Stage == stage && TakesPart(Guilds.GuildOf(hero));
        uint fights = (uint)(stage == FinalStage ? 1 : Rounds - Now.Round + 1);
        // It ends when its last fight does; until then each round has its time to wait and to fight.
        uint end = Now.End + (Now.Phase == Waiting ? SecondsToFight : 0) + (fights - 1) * (SecondsToWait + SecondsToFight);
        return new() { id = key, actId = Function, startTime = runs ? Now.Began : 1, endTime = runs ? end : 0 };
    }

    uint Midnight => (uint)new DateTimeOffset(World.Now.Date.AddDays(1), World.Now.Offset).ToUnixTimeSeconds();

    ByteStream State(Hero hero)
    {
        var war = Now;
        ulong guild = Guilds.GuildOf(hero);
        bool isIn = Applied(guild);
        byte cheer = war.Phase == Applying || isIn ? (byte)0 : war.Cheers.Contains(hero.Id) ? Cheered : MayCheer;
        return Reply_55.write_55_1(war.Stage, war.Phase, war.Round, AreaOf(guild), war.End == 0 ? Midnight : war.End, isIn ? (byte)1 : (byte)0, cheer,
            RankOf(guild),
            [.. Areas.Select((area, number) => new PGuildWarZone { warZoneId = (byte)(number + 1), guildList = [.. area.Select(one => TitleOf(one.Guild))] })],
            [.. war.Matches.Where(match => match.Sides.Exists(side => side.Guild == guild)).Select(match => Record(match, guild, hero))]);
    }

    PGuildWarMatch Record(Match match, ulong guild, Hero hero)
    {
        var foes = match.Sides.Where(side => side.Guild != guild).Select(side => Guilds.Find(side.Guild)).OfType<Guild>().ToList();
        bool isPresent = Now.Phase != Applying && Present.Contains(match), isNext = isPresent && Now.Phase == Waiting;
        return new()
        {
            stage = match.Stage, round = match.Round, warZoneId = match.Area, isWin = match.Winner == 0 ? (byte)0 : match.Winner == guild ? Won : Lost,
            score = (ushort)Math.Min(ushort.MaxValue, match.Sides.Find(side => side.Guild == guild)!.Score),
            // A bet names no match: only the next one has an opponent that can be bet on.
            guildMatch = (isPresent || match.Winner != 0) && foes.Count > 0 ? $"{foes[0].Flag}#{string.Join(", ", foes.Select(foe => foe.Name))}" : "",
            betStatus = match.Bets.GetValueOrDefault(hero.Id)?.Win ?? (isNext ? (byte)0 : BetsClosed),
        };
    }

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing) hero.Send(State(hero));
    }

    ByteStream Ranking(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        var own = Now.Guilds.Find(one => one.Guild == guild);
        return Reply_55.write_55_10(own?.Score ?? 0, own?.Place ?? 0, AreaOf(guild), [.. Areas.Select((area, number) => new PGuildWarZoneGuildRank
        {
            warZoneId = (byte)(number + 1),
            list = [.. area.OrderBy(one => one.Place).Select((one, place) => new PGuildWarGuildRank
            {
                rank = (ushort)(place + 1), name = TitleOf(one.Guild), fightPoint = one.Power, score = one.Score,
            })],
        })]);
    }

    static List<PGuildWarApply> Lines<T>(IEnumerable<T> all, Func<T, (ulong Id, string Name, ulong Power, int Count)> tell) => [.. all.Select((one, place) =>
    {
        var (id, name, power, count) = tell(one);
        return new PGuildWarApply { pos = (ushort)(place + 1), id = id, name = name, fightPoint = power, applyNum = (ushort)count };
    })];
}
