/*
 * Runs one battle at a time on its map, in a single Battle record that is used again for the next.
 * Enlist opens a battle and assigns a camp, Arrive starts the clock with the first player, and
 * Watch, once a second, changes sides, tells the standings and calls End when time is up. Ground
 * is the map's side of it: it knows its battle by the crowd number, spawns monsters and clears the
 * field. Blows reach the scores through Count. End leaves prizes, which Claim hands out or
 * SendPrizes mails.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The star battlefield: two camps fight monsters and each other for eight minutes. A battle begins when its first player arrives, and
/// wanderers fill both camps. From time to time the players change sides.
/// </summary>
sealed class StarBattle : PracticeFeature
{
    static class Refused
    {
        public const ushort Closed = 53101, NothingWon = 53102;
    }

    const uint Map = 16001, Activity = 112;
    const byte Camps = 2;
    /// <summary>Seconds: of a battle, until anybody may move, between two changes of sides, and how long before one it is told.</summary>
    const uint Length = 480, Lock = 20, Stay = 160, Notice = 10;
    /// <summary>Seconds after a battle in which a player claims the reward by itself, and reads the result.</summary>
    const uint TimeToClaim = 60;
    const int CampSize = 5, SecondsToTell = 2;
    /// <summary>What monsters and foes are worth, by their HP, and what the last blow adds.</summary>
    const uint CommonWorth = 10, EliteWorth = 40, BossWorth = 200, FoeWorth = 30, LastBlow = 20;
    const double ShareOfWanderers = 0.8;

    sealed class Battle
    {
        /// <summary>
        /// Goes up by one with each battle, so the first is 1 and a hero who never enlisted, with
        /// 0, has no place in it. It is also the crowd by which the battle's place is found.
        /// </summary>
        public ulong Number { get; set; }
        /// <summary>0 while its first player is on the way.</summary>
        public uint Start { get; set; }
        public uint NextChange { get; set; }
        public bool IsWarned { get; set; }
        /// <summary>
        /// True from the outset, so that in a new world Enlist opens a battle without first ending
        /// one that never was.
        /// </summary>
        public bool IsOver { get; set; } = true;
        public List<Warrior> Warriors { get; set; } = [];
    }

    /// <summary>What a player has won and not claimed; after a while it comes by letter.</summary>
    sealed class Prize
    {
        public uint Score { get; set; }
        public uint Until { get; set; }
    }

    sealed class Prizes
    {
        public SortedDictionary<ulong, Prize> Waiting { get; set; } = [];
    }

    sealed class Hall
    {
        public ulong Champion { get; set; }
    }

    /// <summary>
    /// It is not cleared after a battle. HasPlace compares the number, so an old entry counts for
    /// nothing once the next battle is open.
    /// </summary>
    sealed class Enlisted
    {
        public ulong Battle { get; set; }
        public byte Camp { get; set; }
    }

    sealed class Ground(PracticeWorld world, StarBattle battle) : MapRules(world)
    {
        const double MonsterRest = 12, BossRest = 60;

        double? closes;
        bool hasBegun;

        public override bool IsDungeon => true;
        public override ushort Admit(Hero hero, SysMapVo map) => base.Admit(hero, map) is not ResultCodes.Done and var code ? code : battle.Enlist(hero);
        public override bool TakesBack(Hero hero) => battle.HasPlace(hero);
        public override ulong CrowdOf(Hero hero) => hero.State<Enlisted>().Battle;
        public override byte CampOf(Hero hero) => battle.CampOf(hero);
        /// <summary>The stars fall when the battle begins: until then nobody is attacked.</summary>
        public override void Open() { }

        public override bool IsOverFor(Hero hero) => !battle.HasPlace(hero);
        public override void Arrived(Hero hero) => battle.Arrive(hero);

        public override (ushort X, ushort Y) ArrivalOf(Hero hero, MapPlan plan)
        {
            // Camp 1 arrives at StartPoint and camp 2 at the point after it; the plan must have
            // both, or First throws. A duty's camp goes before CampOf, because Muster lists a new
            // wanderer as a warrior only after Call has returned.
            int point = MapPlan.StartPoint + ((World.Feature<Fighters>().DutyOf(hero)?.Camp ?? battle.CampOf(hero)) == Camps ? 1 : 0);
            var at = plan.Things.First(thing => thing.Kind == MapPlan.Point && thing.Id == point);
            return (at.X, at.Y);
        }

        public override bool? AreFoes(Hero hero, Hero other) => battle.IsFought(Place) ? null : false;

        /// <summary>It is worth points, not goods.</summary>
        public override void Reward(Hero killer, Beast beast) { }

        public override void Fell(Beast beast) => World.After(beast.Kind.quality == Beast.Boss ? BossRest : MonsterRest, () =>
        {
            // Asked when the rest is over, not at the fall: a beast killed shortly before the end
            // must not return to the cleared field.
            if (closes == null) Spawn(beast.Home);
        });

        /// <summary>There is peace, until the players have read the result.</summary>
        public void Close()
        {
            closes = World.Seconds + TimeToClaim;
            foreach (var fighter in Place.Wanderers.ToArray()) World.Feature<Fighters>().Dismiss(fighter);
            Place.Send(Reply_4.write_4_8([.. Place.Beasts.Keys]));
            Place.Beasts.Clear();
            foreach (var hero in Place.Heroes.Where(hero => hero.Dead)) World.Feature<Health>().Revive(hero);
        }

        public override void Beat()
        {
            // IsFought turns true only after the lock, so monsters appear about 20 seconds after
            // the start. The flag keeps later beats from spawning them again.
            if (!hasBegun && battle.IsFought(Place))
            {
                hasBegun = true;
                Spawn(Place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster));
            }
            if (closes is not { } time || World.Seconds < time) return;
            // Moves the moment on, so that a hero who is still here is sent outside again after a
            // minute and not at every beat.
            closes = World.Seconds + TimeToClaim;
            foreach (var hero in Place.Heroes.ToArray()) SendOutside(hero);
        }
    }

    /// <summary>What clients were last told of each score.</summary>
    readonly Dictionary<ulong, uint> told = [];
    bool hasNews;

    Battle Now => World.State<Battle>();
    /// <summary>
    /// Covers the first 20 seconds after the start. Before a start it is false, which is why
    /// IsFought asks for Start as well.
    /// </summary>
    bool IsLocked => World.IsAhead(Now.Start + Lock, Lock);

    protected override void Register()
    {
        On<Request_131_1>((hero, _) => hero.Send(Info(hero)));
        On<Request_131_6>((hero, _) => hero.Send(Reply_131.write_131_6(Claim(hero))));
        When<BeastHurt>(news => Count(news.Place, news.By, news.Beast.Kind.quality switch
        {
            Beast.Boss => BossWorth, Beast.Elite => EliteWorth, _ => CommonWorth,
        }, news.Hurt, news.Beast.HpFull));
        When<HeroHurt>(news => Count(news.By.Place, news.By, FoeWorth, news.Hurt, news.Hero.HpFull));
        When<Died>(died =>
        {
            if (died.Killer is not { } killer || !IsFought(killer.Place) || WarriorOf(killer) is not { } warrior) return;
            warrior.Kills++;
            warrior.Add(LastBlow);
            hasNews = true;
        });
        Every(1, Watch);
        World.Console.Add("star end|change|POINTS", "ends the star battle, has its players change sides, or adds to their score", words => Obey(words[0]));
    }

    string Obey(string order)
    {
        if (Now.IsOver) return "There is no battle.";
        // "change" sets the next change to ten seconds from now and clears the warning, so that
        // Watch announces it again; Watch still leaves it out when the battle is about to end. Any
        // other word must be a number, or Parse throws.
        if (order == "end") End();
        else if (order == "change") (Now.NextChange, Now.IsWarned) = (World.Timestamp + Notice, false);
        else
        {
            uint points = uint.Parse(order);
            foreach (var warrior in Players()) warrior.Add(points);
            hasNews = true;
        }
        return "Done.";
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Map ? new Ground(World, this) : null;

    // ---- who takes part

    bool Runs(Battle battle) => !battle.IsOver && (battle.Start == 0 || World.IsAhead(battle.Start + Length, Length));

    Warrior? WarriorOf(Hero hero) => Now.Warriors.Find(one => one.Id == hero.Id);

    bool HasPlace(Hero hero) => Runs(Now) && hero.State<Enlisted>().Battle == Now.Number;

    bool IsFought(Place? place) => place?.Map == Map && place.Crowd == Now.Number && !Now.IsOver && Now.Start != 0 && !IsLocked;

    /// <summary>
    /// The warrior's camp goes first, because ChangeSides turns that one and leaves Enlisted as it
    /// was. Enlisted serves a hero who is still on the way.
    /// </summary>
    byte CampOf(Hero hero) => WarriorOf(hero)?.Camp ?? hero.State<Enlisted>().Camp;

    ushort Enlist(Hero hero)
    {
        // Asked before the timetable, so that whoever has a place gets back in even when the
        // activity has closed.
        if (HasPlace(hero)) return ResultCodes.Done;
        if (!Other<Timetable>().IsRunning(Activity)) return Refused.Closed;
        if (!Runs(Now))
        {
            // Time can run out before Watch notices. The old battle must be paid out now, as the
            // next step replaces its list of warriors.
            if (!Now.IsOver) End();
            var battle = Now;
            (battle.Number, battle.Start, battle.NextChange, battle.IsWarned, battle.IsOver, battle.Warriors) = (battle.Number + 1, 0, 0, false, false, []);
            told.Clear();
        }
        // Only players who have arrived are counted, not wanderers. The smaller camp gets the hero
        // and a tie goes to camp 1: with 3 against 2 it is camp 2.
        var players = Players().ToLookup(one => one.Camp);
        var place = hero.State<Enlisted>();
        (place.Battle, place.Camp) = (Now.Number, (byte)(players[1].Count() <= players[2].Count() ? 1 : 2));
        return ResultCodes.Done;
    }

    IEnumerable<Warrior> Players() => Now.Warriors.Where(one => World.Heroes.Find(one.Id) is { IsWanderer: false });

    void Arrive(Hero hero)
    {
        var battle = Now;
        if (battle.IsOver) return;
        // The clock must be set before Muster, since DutyIn reads the lock: otherwise the first
        // wanderers would be sent to fight at once. The first change of sides follows 160 seconds
        // later.
        if (battle.Start == 0) (battle.Start, battle.NextChange) = (World.Timestamp, World.Timestamp + Stay);
        if (WarriorOf(hero) == null) battle.Warriors.Add(new() { Id = hero.Id, Camp = hero.State<Enlisted>().Camp });
        Muster(hero.Place!);
        told.Remove(hero.Id);
        hasNews = true;
        Other<Timetable>().TakePart(hero, Activity);
    }

    /// <summary>Wanderers make both camps equally large. Those who were here before come first.</summary>
    void Muster(Place place)
    {
        var fighters = Other<Fighters>();
        List<Hero> Own(byte camp) => place.Wanderers.FindAll(one => fighters.DutyOf(one)?.Camp == camp);
        int PlayersOf(byte camp) => place.Heroes.Count(hero => CampOf(hero) == camp);
        // At least five, or as many as the larger camp has players: 6 against 2 gives 6, so camp 1
        // needs no wanderers and camp 2 needs four.
        int size = Math.Max(CampSize, Math.Max(PlayersOf(1), PlayersOf(2)));
        for (byte camp = 1; camp <= Camps; camp++)
        {
            byte side = camp;
            var spare = Own((byte)(Camps + 1 - camp));
            // An example after a change of sides, with size 5: camp 1 has 1 player and 3
            // wanderers, camp 2 has 2 and 4. Then missing is 1 and tooMany is 2 + 4 - 5 = 1, so
            // one wanderer crosses over and both camps have five. If either number is negative,
            // Take yields nobody.
            int missing = size - PlayersOf(side) - Own(side).Count, tooMany = PlayersOf((byte)(Camps + 1 - side)) + spare.Count - size;
            foreach (var turncoat in spare.Take(Math.Min(missing, tooMany)))
            {
                missing--;
                WarriorOf(turncoat)?.Camp = side;
                fighters.Charge(turncoat, DutyIn(side));
            }
            // A player takes the place of a wanderer, who is forgotten unless it has scored.
            foreach (var last in Own(side).Skip(Math.Max(0, size - PlayersOf(side))))
            {
                fighters.Dismiss(last);
                Now.Warriors.RemoveAll(one => one.Id == last.Id && one.Worth == 0);
            }
            if (missing <= 0) continue;
            // Wanderers already listed for this side, who scored before they were dismissed, are
            // called first. Only what is then still missing is filled with new ones, who start
            // from nothing.
            missing -= fighters.Call(place, missing, DutyIn(side), one => WarriorOf(one)?.Camp == side).Count;
            foreach (var newcomer in fighters.Call(place, missing, DutyIn(side), one => WarriorOf(one) == null)) Now.Warriors.Add(new() { Id = newcomer.Id, Camp = side });
        }
    }

    Duty DutyIn(byte camp) => new() { Seeks = IsLocked ? Quarry.None : Quarry.All, Camp = camp, Company = 1 };

    // ---- the fight

    void Count(Place? place, Hero by, uint points, ulong hurt, ulong hpFull)
    {
        if (!IsFought(place) || WarriorOf(by) is not { } warrior) return;
        // A blow that takes a quarter of a boss's HP is worth 200 / 4 = 50 points to a player. For
        // a wanderer it is 400 while wanderers average less than 80% of the players' average
        // (times 8), and 15 otherwise (times 0.3).
        warrior.Count(points * (by.IsWanderer ? Warrior.Handicap(World, Now.Warriors, ShareOfWanderers) : 1), hurt, hpFull);
        hasNews = true;
    }

    void Watch()
    {
        SendPrizes();
        if (Now is not { IsOver: false, Start: > 0 } battle) return;
        if (!Runs(battle))
        {
            End();
            return;
        }
        var place = Other<Maps>().Lively.Find(place => place.Map == Map && place.Crowd == battle.Number);
        if (!IsLocked && place != null)
            foreach (var idle in place.Wanderers.FindAll(one => Other<Fighters>().DutyOf(one) is { Seeks: Quarry.None }))
                Other<Fighters>().Charge(idle, DutyIn(CampOf(idle)));
        // Entered from ten seconds before a change. One that would fall into the last ten seconds
        // or later is left out: by the clock, sides change at 160 and 320 seconds, but not at 480.
        if (!World.IsAhead(battle.NextChange - Notice, Stay) && battle.NextChange + Notice < battle.Start + Length) ChangeSides(place);
        if (place != null && hasNews && World.Timestamp % SecondsToTell == 0) Tell(place);
    }

    void ChangeSides(Place? place)
    {
        var battle = Now;
        if (!battle.IsWarned)
        {
            battle.IsWarned = true;
            place?.Send(Reply_131.write_131_5(battle.NextChange));
        }
        if (World.IsAhead(battle.NextChange, Stay)) return;
        (battle.NextChange, battle.IsWarned) = (battle.NextChange + Stay, false);
        // Turns 1 into 2 and 2 into 1, for players only; Muster then moves wanderers across to
        // even out the camps. It happens even when no place was found.
        foreach (var warrior in Players().ToList()) warrior.Camp = (byte)(Camps + 1 - warrior.Camp);
        if (place == null) return;
        foreach (var hero in place.Heroes) Other<Fights>().ShowCamp(hero);
        Muster(place);
    }

    void Tell(Place place)
    {
        hasNews = false;
        var ranked = Warrior.Ranked(Now.Warriors);
        var lines = Warrior.Lines(World, ranked);
        foreach (var hero in place.Heroes) Tell(hero, ranked, lines);
    }

    void Tell(Hero hero, List<Warrior> ranked, List<PBattleRank> lines)
    {
        uint score = WarriorOf(hero)?.Score() ?? 0;
        hero.Send(Reply_131.write_131_2(Warrior.PlaceOf(hero, ranked), lines));
        // The default of uint.MaxValue means that nothing was told yet, so even a first score of 0
        // is sent.
        if (told.GetValueOrDefault(hero.Id, uint.MaxValue) == score) return;
        told[hero.Id] = score;
        hero.Send(Reply_131.write_131_3(score, score));
    }

    /// <summary>Before a battle it promises a whole one.</summary>
    ByteStream Info(Hero hero)
    {
        var battle = Now;
        var winner = Warrior.Image(World, World.State<Hall>().Champion);
        if (Runs(battle) && battle.Start != 0)
        {
            var ranked = Warrior.Ranked(battle.Warriors);
            uint score = WarriorOf(hero)?.Score() ?? 0;
            return Reply_131.write_131_1(battle.Start, battle.Start + Length, Warrior.PlaceOf(hero, ranked), score, score, Warrior.Lines(World, ranked), winner);
        }
        bool isOpen = Other<Timetable>().IsRunning(Activity);
        return Reply_131.write_131_1(World.Timestamp, isOpen ? World.Timestamp + Length : 0, 0, 0, 0, [], winner);
    }

    // ---- the end

    void End()
    {
        var battle = Now;
        // Watch, Enlist and Obey check this flag before they call, so a battle is paid out once.
        // From here on no blow counts and nobody has a place.
        battle.IsOver = true;
        var ranked = Warrior.Ranked(battle.Warriors);
        if (ranked is [{ Worth: > 0 } best, ..]) World.State<Hall>().Champion = best.Id;
        var lines = Warrior.Lines(World, ranked);
        var place = Other<Maps>().Lively.Find(place => place.Map == Map && place.Crowd == battle.Number);
        (place?.Rules as Ground)?.Close();
        foreach (var (index, warrior) in ranked.Index())
        {
            // Wanderers are not paid but keep their rank: a player behind two of them is number 3.
            if (World.Heroes.Find(warrior.Id) is not { IsWanderer: false } hero) continue;
            bool isHere = hero.Place != null ? hero.Place == place : hero.Session != null && hero.Character.Map == Map;
            PayRank(hero, index + 1, warrior.Score());
            // Whoever is here has a minute to claim. For others the time is up at once, and the
            // next SendPrizes mails what they won.
            World.State<Prizes>().Waiting[hero.Id] = new() { Score = warrior.Score(), Until = World.Timestamp + (isHere ? TimeToClaim : 0) };
            if (!isHere) continue;
            told.Remove(hero.Id);
            var result = hero.Pack(() => Tell(hero, ranked, lines)).Words;
            Maps.TellResult(hero, Map, [.. result, Reply_131.write_131_4((ushort)(index + 1), warrior.Score())]);
        }
    }

    void PayRank(Hero hero, int place, uint score)
    {
        // Takes the first row whose id is not below the place, so rows must come in rising order:
        // with rows 1, 3 and 10, place 2 gets row 3.
        var band = Rules.Rows<SysStarCraftRankReward>().FirstOrDefault(row => place <= row.id);
        // Eight minutes' pay times the share for the score: 200 points give half, so 4 minutes;
        // 100 points give the least share of 0.4, so 3.2; 0 points give nothing.
        var wage = Wages.For(hero.Level, Length / 60.0 * Warrior.ShareOfPay(score)).Where(one => one.Count > 0);
        Other<Mail>().Send(hero, "Star battlefield", $"Dear {Mail.Name(hero)},|the battle is over. You came in at number {place}, with a score of {score}.",
            [.. wage, .. band == null || score == 0 ? [] : Rules.Drop(band.drop)]);
    }

    /// <summary>One for each goal that was reached.</summary>
    Goods[] PrizeFor(uint score) => [.. Rules.Rows<SysStarCraftGoalReward>().Where(goal => goal.id <= score).SelectMany(goal => Rules.Drop(goal.drop))];

    ushort Claim(Hero hero)
    {
        if (World.State<Prizes>().Waiting.GetValueOrDefault(hero.Id) is not { } prize) return Refused.NothingWon;
        var gains = PrizeFor(prize.Score);
        ushort code = gains.Length == 0 ? ResultCodes.Done : hero.Goods.Give(gains);
        // When the goods cannot be given the prize stays, so the hero can try again until it comes
        // by letter.
        if (code != ResultCodes.Done) return code;
        World.State<Prizes>().Waiting.Remove(hero.Id);
        if (gains.Length > 0) Bag.ShowGains(hero, gains);
        return code;
    }

    void SendPrizes()
    {
        if (World.State<Prizes>().Waiting.Count == 0) return;
        foreach (var (id, prize) in World.State<Prizes>().Waiting.Where(one => !World.IsAhead(one.Value.Until, TimeToClaim)).ToList())
        {
            // Removed even if no goal was reached or the hero is not found; then no letter goes
            // out.
            World.State<Prizes>().Waiting.Remove(id);
            if (World.Heroes.Find(id) is { } hero && PrizeFor(prize.Score) is { Length: > 0 } gains)
                Other<Mail>().Send(hero, "Star battlefield", $"Dear {Mail.Name(hero)},|you left these chests behind. They are yours: you fought for them.", gains);
        }
    }
}
