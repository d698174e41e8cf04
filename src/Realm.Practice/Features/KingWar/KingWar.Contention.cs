namespace Realm.Practice.Features;

// Who contends for the crown, and how popular each of them is.
sealed partial class KingWar
{
    const uint EggSetting = 1021, Day = 24 * 3600, ShortestPeace = 2 * 3600, LongestPeace = 5 * 3600;
    const int Evening = 22, MostNights = 7, Chosen = 3, Shown = 50, MostStories = 30, Pause = 30;
    const ushort Victory = 12, HarderVictory = 16, Defeat = 6, Egg = 10;
    const byte Beat = 0, WasBeaten = 1, WasHit = 2;

    /// <summary>The contention that is going on, and the court of the last one.</summary>
    sealed class War
    {
        public uint Ends { get; set; }
        /// <summary>Of each player who has a rank, and of all others whom something has happened to: popularity won and lost.</summary>
        public SortedDictionary<ulong, int> Points { get; set; } = [];
        public SortedSet<ulong> Nobles { get; set; } = [];
        public ulong King { get; set; }
        public ulong Queen { get; set; }
        public ulong Princess { get; set; }
        public ushort Popularity { get; set; }
    }

    void RegisterContention()
    {
        On<Request_155_7>((hero, _) => hero.Send(Reply_155.write_155_7(ThrowEgg(hero))));
        On<Request_155_8>((hero, _) => hero.Send(Reply_155.write_155_8(Of(hero).Rank > LastRankOfCards ? Standings() : [])));
        On<Request_155_9>((hero, _) =>
        {
            var noble = Of(hero);
            if (noble.Rank <= LastRankOfCards) noble.Rivals = [ChallengerFor(noble)];
            else
            {
                noble.Rivals = [];
                FindRivals(hero);
            }
            hero.Send(Reply_155.write_155_9(hero.HasOpen(Function) ? ResultCodes.Done : MapRules.Refused.TooWeak, 0, RivalsOf(hero)));
        });
        On<Request_155_11>((hero, _) => hero.Send(Reply_155.write_155_11(ResultCodes.Done, Of(hero).Stories.ConvertAll(story =>
        {
            var who = World.Heroes.Find(story.Who);
            return new PKingHeroesHistory
            {
                type = story.Type, roleId = story.Who, name = story.Name, time = story.Time, popularity = story.Popularity,
                job = who?.Character.Job ?? 1, sex = who?.Character.Sex ?? 1, lvl = who?.Level ?? 1,
            };
        }))));
        When<Deleted>(deleted =>
        {
            var war = World.State<War>();
            war.Nobles.Remove(deleted.Id);
            war.Points.Remove(deleted.Id);
            if (war.King == deleted.Id) war.King = 0;
            if (war.Queen == deleted.Id) war.Queen = 0;
            if (war.Princess == deleted.Id) war.Princess = 0;
        });
        Every(Pause, () =>
        {
            // It begins with the first hero who is old enough for it.
            if (World.State<War>().Ends == 0) return;
            _ = Now;
            foreach (var hero in World.Heroes.Playing) BeVisited(hero);
        });
    }

    void Join(Hero hero)
    {
        var war = Now;
        if (hero.State<Noble>().Rank > 0) war.Nobles.Add(hero.Id);
        BeVisited(hero);
    }

    // ---- popularity

    /// <summary>The contention as it stands: the nights that have passed are settled first.</summary>
    War Now
    {
        get
        {
            var war = World.State<War>();
            if (World.IsAhead(war.Ends, Day)) return war;
            // A date far ahead was set by a wrong clock.
            int nights = (int)Math.Min(MostNights, World.SecondsSince(war.Ends) / Day + 1);
            EndNight(war, nights);
            return war;
        }
    }

    uint NextEvening
    {
        get
        {
            var evening = new DateTimeOffset(World.Now.Date, World.Now.Offset).AddHours(Evening);
            return (uint)(evening > World.Now ? evening : evening.AddDays(1)).ToUnixTimeSeconds();
        }
    }

    /// <summary>All who contend besides players: the seasoned ones of this world.</summary>
    IEnumerable<Hero> Others => World.Heroes.Elsewhere.Concat(World.Heroes.Wanderers).Where(one => one.HasOpen(Function));

    IEnumerable<Hero> Players(War war) =>
        war.Nobles.Select(World.Heroes.Find).OfType<Hero>().Where(hero => hero.State<Noble>().Rank > LastRankOfCards);

    IEnumerable<Hero> Contenders(War war) => Others.Concat(Players(war));

    /// <summary>Players earn theirs. All others become known in the course of the day, the stronger the more, and on some days more than on others.</summary>
    ushort PopularityOf(Hero who)
    {
        var war = World.State<War>();
        double earned = 0;
        if (who.IsWanderer)
        {
            double passed = 1 - Math.Clamp((war.Ends - (double)World.Timestamp) / Day, 0, 1);
            earned = passed * (25 + 1.5 * (who.Level - FirstChallenger) + (who.Id * 31 + war.Ends / Day * 17) % 30);
        }
        return (ushort)Math.Clamp(earned + war.Points.GetValueOrDefault(who.Id), 0, ushort.MaxValue);
    }

    /// <summary>What somebody wins or loses. Nobody falls below nothing.</summary>
    void Gain(ulong id, int popularity)
    {
        if (World.Heroes.Find(id) is not { } who) return;
        var points = World.State<War>().Points;
        points[id] = points.GetValueOrDefault(id) + Math.Max(popularity, -PopularityOf(who));
    }

    List<Hero> Ranked(War war) => [.. Contenders(war).OrderByDescending(PopularityOf).ThenByDescending(one => one.Level)];

    List<PRoleChallenge> Standings() => Ranked(Now).Take(Shown).Select(one => Record(one, PercentOf(one))).ToList();

    // ---- rivals

    void FindRivals(Hero hero)
    {
        var noble = Of(hero);
        noble.Rivals.RemoveAll(id => World.Heroes.Find(id) == null);
        if (noble.Rivals.Count >= Chosen) return;
        Hero[] others = [.. Contenders(Now).Where(one => one != hero && !noble.Rivals.Contains(one.Id))];
        World.Chance.Shuffle(others);
        noble.Rivals.AddRange(others.Take(Chosen - noble.Rivals.Count).Select(one => one.Id));
    }

    ulong AnyContender(Hero hero)
    {
        Hero[] others = [.. Contenders(Now).Where(one => one != hero)];
        return others.Length == 0 ? 0 : others[World.Chance.Next(others.Length)].Id;
    }

    /// <summary>A duel for popularity is over.</summary>
    void Settle(Hero hero, ulong foe, bool won)
    {
        _ = Now;
        ushort stake = !won ? Defeat : hero.State<Bout>().Type == AnyRival ? Victory : HarderVictory;
        var (winner, loser) = won ? (hero.Id, foe) : (foe, hero.Id);
        Gain(winner, stake);
        Gain(loser, -Defeat);
        Tell(hero, won ? Beat : WasBeaten, foe, won ? stake : Defeat);
        if (World.Heroes.Find(foe) is { IsWanderer: false } other) Tell(other, won ? WasBeaten : Beat, hero.Id, won ? Defeat : stake);
        // Whoever was beaten makes room for somebody else.
        if (won) Of(hero).Rivals.Remove(foe);
    }

    void Tell(Hero hero, byte type, ulong who, ushort popularity)
    {
        var stories = hero.State<Noble>().Stories;
        stories.Insert(0, new(type, who, World.Heroes.Find(who)?.Name ?? "", World.Timestamp, popularity));
        if (stories.Count > MostStories) stories.RemoveAt(MostStories);
    }

    /// <summary>It hits the most popular of the others.</summary>
    ushort ThrowEgg(Hero hero)
    {
        if (Of(hero).Rank <= LastRankOfCards) return Refused.NoContender;
        if (Ranked(Now).Find(one => one != hero) is not { } target) return Refused.NotYourRival;
        ushort code = hero.Goods.Take(PriceOf(EggSetting));
        if (code != ResultCodes.Done) return code;
        Gain(target.Id, -Egg);
        if (!target.IsWanderer) Tell(target, WasHit, hero.Id, Egg);
        hero.Send(Reply_155.write_155_8(Standings()));
        return code;
    }

    // ---- others come, too

    /// <summary>Every few hours somebody challenges a contender, also one who is away.</summary>
    void BeVisited(Hero hero)
    {
        var noble = hero.State<Noble>();
        if (noble.Rank <= LastRankOfCards || World.IsAhead(noble.Visit, LongestPeace)) return;
        bool isFirst = noble.Visit == 0;
        noble.Visit = World.Timestamp + (uint)World.Chance.Next((int)ShortestPeace, (int)LongestPeace);
        if (!isFirst) BeChallenged(hero, wins: null);
    }

    void BeChallenged(Hero hero, bool? wins)
    {
        if (Others.ToArray() is not { Length: > 0 } others) return;
        var visitor = others[World.Chance.Next(others.Length)];
        ulong own = hero.Attributes.Power, other = visitor.Attributes.Power * PercentOf(visitor) / 100;
        bool won = wins ?? World.Chance.NextDouble() * (own + other) < other;
        Gain(hero.Id, won ? -Defeat : Defeat);
        Gain(visitor.Id, won ? Defeat : -Defeat);
        Tell(hero, won ? WasBeaten : Beat, visitor.Id, Defeat);
    }
}
