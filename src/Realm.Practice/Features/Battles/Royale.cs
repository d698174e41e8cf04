namespace Realm.Practice.Features;

/// <summary>
/// The battle royale: two rounds for points, of which the better half goes on each time, and a final in which the last one standing wins. Walls
/// close in all the while. A run begins when its first player arrives; wanderers take the free places.
/// </summary>
sealed partial class Royale : PracticeFeature
{
    static class Refused
    {
        public const ushort Closed = 53001, NotThisRound = 53002;
        /// <summary>A run is under way; the next begins in about a minute. The codes after it tell of one minute more each.</summary>
        public const ushort Late = 53011;
    }

    const uint Activity = 109;
    const byte Final = 3;
    /// <summary>Seconds: of a round, in which one may still join the first, to reach the next map, until a run without players ends.</summary>
    const uint Length = 180, Joining = 60, Break = 30, Deserted = 30;
    const int Contestants = 12;
    /// <summary>What an opponent is worth, by the HP taken, and what the last blow adds.</summary>
    const uint FoeWorth = 60, LastBlow = 40;
    /// <summary>With that, a hero in ordinary gear reaches every second final.</summary>
    const double ShareOfWanderers = 1;
    /// <summary>Seconds for which somebody who is out may read the result.</summary>
    const double Farewell = 25, ShortFarewell = 6;

    sealed class Run
    {
        public ulong Number { get; set; }
        public byte Round { get; set; }
        /// <summary>0 while the first player is on the way to the round.</summary>
        public uint Start { get; set; }
        /// <summary>Until when that one has to arrive.</summary>
        public uint Latest { get; set; }
        /// <summary>Since when no player is there; 0 while one is.</summary>
        public uint Empty { get; set; }
        public bool IsOver { get; set; } = true;
        /// <summary>Whoever is in this round.</summary>
        public List<Warrior> Warriors { get; set; } = [];
    }

    sealed class Hall
    {
        public ulong Champion { get; set; }
        /// <summary>All finalists, the best first.</summary>
        public List<ulong> Finalists { get; set; } = [];
    }

    sealed class Enlisted
    {
        public ulong Run { get; set; }
    }

    sealed class Record
    {
        public uint Total { get; set; }
    }

    sealed class Ground(PracticeWorld world, Royale royale) : MapRules(world)
    {
        public override bool IsDungeon => true;
        public override ushort Admit(Hero hero, SysMapVo map) => base.Admit(hero, map) is not ResultCodes.Done and var code ? code : royale.Enlist(hero, map);
        public override bool TakesBack(Hero hero) => royale.HasPlace(hero) && royale.Row.map == hero.Character.Map;
        public override ulong CrowdOf(Hero hero) => hero.State<Enlisted>().Run;
        /// <summary>The round has ended, or the hero is out of it.</summary>
        public override bool IsOverFor(Hero hero) => !royale.HasPlace(hero) || royale.Row.map != Place.Map;
        public override void Arrived(Hero hero) => royale.Arrive(hero);

        protected override void LeadOut(Hero hero)
        {
            if (royale.HasPlace(hero)) World.Feature<Maps>().Travel(hero, royale.Row.map);
            else SendOutside(hero);
        }

        public override (ushort X, ushort Y) ArrivalOf(Hero hero, MapPlan plan) => royale.SpotWithin(plan);
        public override bool? AreFoes(Hero hero, Hero other) => royale.IsFought(Place) && royale.Stands(hero) && royale.Stands(other) ? null : false;

        public override void SendOutside(Hero hero)
        {
            royale.Leave(hero);
            base.SendOutside(hero);
        }
    }

    bool hasNews;

    Run Now => World.State<Run>();
    SysPubgVo Row => Rules.Row<SysPubgVo>(Math.Max((byte)1, Now.Round))!;
    Place? Field => Other<Maps>().Lively.Find(place => place.Map == Row.map && place.Crowd == Now.Number);
    bool IsReady => !World.IsAhead(Now.Start + Row.prepare, Row.prepare);

    protected override void Register()
    {
        On<Request_130_1>((hero, _) => hero.Send(Info(hero)));
        On<Request_130_5>((hero, _) => hero.Send(Reply_130.write_130_5(Warrior.Lines(World, Warrior.Ranked(Now.Warriors)))));
        When<HeroHurt>(news =>
        {
            if (!IsFought(news.By.Place) || WarriorOf(news.By) is not { } warrior) return;
            warrior.Count(FoeWorth * (news.By.IsWanderer ? Warrior.Handicap(World, Now.Warriors, ShareOfWanderers) : 1), news.Hurt, news.Hero.HpFull);
            hasNews = true;
        });
        When<Died>(Fall);
        Every(1, Watch);
        World.Console.Add("royale end|POINTS", "ends the round of the battle royale, or adds to the score of its players", words => Obey(words[0]));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Rules.Rows<SysPubgVo>().Any(round => round.map == map.id) ? new Ground(World, this) : null;

    string Obey(string order)
    {
        if (Now.IsOver || Now.Start == 0) return "No round runs.";
        if (order == "end") EndRound();
        else
        {
            uint points = uint.Parse(order);
            foreach (var (_, warrior) in Players()) warrior.Add(points);
            hasNews = true;
        }
        return "Done.";
    }

    // ---- who takes part

    Warrior? WarriorOf(Hero hero) => Now.Warriors.Find(one => one.Id == hero.Id);
    bool Stands(Hero hero) => WarriorOf(hero) is { Fell: 0 };
    bool IsFought(Place? place) => place != null && !Now.IsOver && Now.Start != 0 && place.Map == Row.map && place.Crowd == Now.Number && IsReady;

    /// <summary>Also on its way to the first round, before it has arrived.</summary>
    bool HasPlace(Hero hero) => Runs() && hero.State<Enlisted>().Run == Now.Number && (Now.Round == 1 || Stands(hero));

    bool Runs() => !Now.IsOver && (Now.Start == 0 ? World.IsAhead(Now.Latest, Break) : World.IsAhead(Now.Start + Length, Length));

    List<(Hero Hero, Warrior Warrior)> Players() =>
        [.. Now.Warriors.Select(one => (World.Heroes.Find(one.Id)!, one)).Where(pair => pair.Item1 is { IsWanderer: false })];

    ushort Enlist(Hero hero, SysMapVo map)
    {
        uint first = Rules.Row<SysPubgVo>(1)!.map;
        if (HasPlace(hero)) return map.id == Row.map ? ResultCodes.Done : Refused.NotThisRound;
        if (!Other<Timetable>().IsRunning(Activity)) return Refused.Closed;
        if (Runs())
        {
            if (!MayJoin) return (ushort)(Refused.Late + MinutesLeft() - 1);
        }
        else
        {
            Stop();
            var run = Now;
            (run.Number, run.Round, run.Start, run.Latest, run.Empty, run.IsOver, run.Warriors) = (run.Number + 1, 1, 0, World.Timestamp + 2 * Break, 0, false, []);
        }
        if (map.id != first) return Refused.NotThisRound;
        hero.State<Enlisted>().Run = Now.Number;
        return ResultCodes.Done;
    }

    bool MayJoin => Now.Round == 1 && (Now.Start == 0 || World.IsAhead(Now.Start + Joining, Joining));

    /// <summary>Until this run has ended in any case.</summary>
    uint MinutesLeft()
    {
        uint left = (Now.Start == 0 ? Length : Now.Start + Length - World.Timestamp) + (uint)(Final - Now.Round) * (Length + Break);
        return Math.Clamp((left + 59) / 60, 1, 11);
    }

    void Arrive(Hero hero)
    {
        var run = Now;
        var place = hero.Place!;
        if (run.IsOver || place.Crowd != run.Number || place.Map != Row.map) return;
        if (run.Start == 0) (run.Start, zone) = (World.Timestamp, 1);
        if (WarriorOf(hero) == null)
        {
            // The first round takes newcomers in the place of wanderers.
            if (run.Warriors.Count >= Contestants && place.Wanderers.Find(one => Other<Fighters>().DutyOf(one) != null) is { } last)
            {
                run.Warriors.RemoveAll(one => one.Id == last.Id);
                Other<Fighters>().Dismiss(last);
            }
            run.Warriors.Add(new() { Id = hero.Id });
            hero.State<Record>().Total = 0;
        }
        run.Empty = 0;
        Muster(place);
        hasNews = true;
        hero.Send(BattleInfo(hero));
        if (zone > 1) hero.Send(Reply_130.write_130_6((ushort)zone));
        Other<Timetable>().TakePart(hero, Activity);
    }

    /// <summary>Wanderers take the free places of the first round; later those come who have earned it.</summary>
    void Muster(Place place)
    {
        var fighters = Other<Fighters>();
        foreach (var warrior in Now.Warriors.Where(one => one.Fell == 0))
            if (World.Heroes.Find(warrior.Id) is { IsWanderer: true } known && fighters.DutyOf(known) == null) fighters.Bring(known, place, Duty);
        if (Now.Round == 1)
            foreach (var newcomer in fighters.Call(place, Contestants - Now.Warriors.Count, Duty, one => WarriorOf(one) == null)) Now.Warriors.Add(new() { Id = newcomer.Id });
    }

    Duty Duty => new() { Seeks = IsReady ? Quarry.Players | Quarry.Wanderers : Quarry.None, Company = 1, Rest = Now.Round == Final ? double.PositiveInfinity : 6 };

    /// <summary>Who leaves a final gives up; other rounds can be gone on with.</summary>
    void Leave(Hero hero)
    {
        if (Now is { IsOver: false, Round: Final } && Stands(hero)) KnockOut(hero, isHere: false);
    }

    // ---- the fight

    void Fall(Died died)
    {
        var (fallen, killer) = died;
        if (!IsFought(fallen.Place) || WarriorOf(fallen) is not { Fell: 0 }) return;
        hasNews = true;
        if (killer != null && WarriorOf(killer) is { } victor)
        {
            victor.Kills++;
            victor.Add(LastBlow);
        }
        if (Now.Round == Final) KnockOut(fallen, isHere: true);
    }

    void KnockOut(Hero hero, bool isHere)
    {
        int standing = Now.Warriors.Count(one => one.Fell == 0);
        WarriorOf(hero)!.Fell = (ushort)standing;
        if (!hero.IsWanderer)
        {
            // The number of players is also the place of whoever falls.
            if (isHere || hero.Place == null)
                TellResult(hero, Reply_130.write_130_3([new() { key = Roles, val = (uint)standing }], []), Reply_130.write_130_4(Final, (ushort)standing, 0, 1));
            if (isHere) LeadOut(hero, Farewell);
            PayRank(hero, standing);
        }
        // The last fight is between equals, not between who is fresh and who has won.
        foreach (var left in Now.Warriors.Where(static one => one.Fell == 0))
            if (World.Heroes.Find(left.Id) is { Place: not null } other && other.Place == hero.Place) Health.Refresh(other);
        if (standing <= 2 || !Players().Exists(one => one.Warrior.Fell == 0)) World.After(0, EndRound);
    }

    void Watch()
    {
        var run = Now;
        if (run.IsOver) return;
        if (!Runs())
        {
            if (run.Start == 0) Stop();
            else EndRound();
            return;
        }
        if (run.Start == 0) return;
        if (Field is not { } place)
        {
            if (run.Empty == 0) run.Empty = World.Timestamp;
            else if (!World.IsAhead(run.Empty + Deserted, Deserted)) EndRound();
            return;
        }
        if (run.Round == Final) MissPlayers(place);
        if (IsReady) Drive(place);
        if (hasNews) Tell(place);
    }

    /// <summary>Nobody waits long in a final for somebody who is gone.</summary>
    void MissPlayers(Place place)
    {
        foreach (var (hero, warrior) in Players().Where(static one => one.Warrior.Fell == 0))
            if (hero.Place == place) warrior.Gone = 0;
            else if (warrior.Gone == 0) warrior.Gone = World.Timestamp;
            else if (!World.IsAhead(warrior.Gone + Deserted, Deserted)) KnockOut(hero, isHere: false);
    }

    // ---- the end of a round

    void EndRound()
    {
        var run = Now;
        if (run.IsOver || run.Start == 0) return;
        if (run.Round == Final)
        {
            EndFinal();
            return;
        }
        var (place, ranked) = (Field, Warrior.Ranked(run.Warriors));
        // Clients show what they were told last.
        if (place != null) Tell(place);
        int better = (ranked.Count + 1) / 2;
        byte round = run.Round;
        foreach (var (index, warrior) in ranked.Index())
        {
            if (World.Heroes.Find(warrior.Id) is not { } hero) continue;
            bool goesOn = index < better;
            if (hero.IsWanderer) Other<Fighters>().Dismiss(hero);
            else
            {
                PayScore(hero, warrior.Score(), index + 1, goesOn);
                // Its client would lead whoever has left away from something else. The window still lets it go on.
                if (hero.Place != null && hero.Place != place) continue;
                TellResult(hero, Reply_130.write_130_4(round, (ushort)(index + 1), goesOn ? (byte)1 : (byte)0, 0));
                // Its client says nothing of it.
                if (!goesOn) TellResult(hero, Reply_10.write_10_6($"You came in at number {index + 1}, and the first {better} go on. Your reward is in the mail.", ""));
                if (hero.Place != null) LeadOut(hero, goesOn ? Break + Farewell : ShortFarewell);
            }
        }
        // Its client shows the result for most of the break, and then has a map to load.
        (run.Round, run.Start, run.Latest, run.Empty) = ((byte)(round + 1), 0, World.Timestamp + 2 * Break, 0);
        run.Warriors = [.. ranked.Take(better).Select(one => new Warrior { Id = one.Id, Before = one.Before + one.Score() })];
        if (Players().Count == 0) Stop();
    }

    void EndFinal()
    {
        var run = Now;
        run.IsOver = true;
        // Whoever still stands when the time is over is ranked by score; those who are gone come last.
        var place = Field;
        var standing = Warrior.Ranked(run.Warriors.Where(one => one.Fell == 0))
            .OrderBy(one => World.Heroes.Find(one.Id) is { IsWanderer: false } hero && hero.Place != place).ToList();
        foreach (var (index, warrior) in standing.Index())
        {
            warrior.Fell = (ushort)(index + 1);
            if (World.Heroes.Find(warrior.Id) is not { IsWanderer: false } hero) continue;
            if (hero.Place == null || hero.Place == place) TellResult(hero, Reply_130.write_130_4(Final, warrior.Fell, 0, 0));
            if (hero.Place != null && hero.Place == place) LeadOut(hero, Farewell);
            PayRank(hero, warrior.Fell);
        }
        var hall = World.State<Hall>();
        hall.Finalists = [.. run.Warriors.OrderBy(one => one.Fell).Select(one => one.Id)];
        hall.Champion = hall.Finalists.FirstOrDefault();
        foreach (var warrior in run.Warriors)
            if (World.Heroes.Find(warrior.Id) is { IsWanderer: true } hero) Other<Fighters>().Dismiss(hero);
    }

    /// <summary>A client that has just signed in knows nothing of the battle, and would show no result.</summary>
    void TellResult(Hero hero, params ReadOnlySpan<ByteStream> results)
    {
        if (hero.Place == null) Maps.TellResult(hero, Row.map, BattleInfo(hero));
        Maps.TellResult(hero, Row.map, results);
    }

    /// <summary>Nobody is left who plays.</summary>
    void Stop()
    {
        if (Now.IsOver) return;
        Now.IsOver = true;
        foreach (var warrior in Now.Warriors)
            if (World.Heroes.Find(warrior.Id) is { IsWanderer: true } hero) Other<Fighters>().Dismiss(hero);
    }

    /// <summary>Its client leads most heroes on; whoever is still there after a while is taken home.</summary>
    void LeadOut(Hero hero, double seconds)
    {
        var place = hero.Place;
        World.After(seconds, () =>
        {
            if (hero.Place == place) place?.Rules.SendOutside(hero);
        });
    }

    // ---- rewards, by letter: the client shows them to some, and to the winner not at all

    void PayScore(Hero hero, uint score, int place, bool goesOn)
    {
        hero.State<Record>().Total += score;
        var goal = Rules.Rows<SysPubgGoalReward>().LastOrDefault(row => row.id <= score);
        Pay(hero, $"you came in at number {place}, with {score} points. {(goesOn ? "On to the next round!" : "The better half went on without you. There is always another run.")}",
            Warrior.ShareOfPay(score), goal?.drop ?? 0);
    }

    void PayRank(Hero hero, int place)
    {
        var band = Rules.Rows<SysPubgRankReward>().LastOrDefault(row => row.id <= place);
        Pay(hero, place == 1 ? "you are the last one standing. They will talk of it for at least a day." : $"you came in at number {place} in the final.", 1, band?.drop ?? 0);
    }

    /// <summary>Whoever is out early goes on to something else.</summary>
    const double OfWage = 0.75;

    void Pay(Hero hero, string news, double share, uint drop) => Other<Mail>().Send(hero, "Battle royale", $"Dear {Mail.Name(hero)},|{news}",
        [.. Wages.For(hero.Level, Length / 60.0 * OfWage * share).Where(one => one.Count > 0), .. Rules.Drop(drop)]);
}
