/*
 * Runs a tower of floors that can be entered only while one of two timetable activities is on.
 * RulesFor gives each map that has a SysBabelTower row its FloorRules. On a floor with doors,
 * felled keepers yield seals, and TryDoor takes them, pays the floor and sends the hero up; on
 * another floor, felling the beast that the task names wins through End and Win. What a hero has
 * reached is kept in its Ascent, which AscentOf empties when another run has begun, so the state
 * is read through that method.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The Tower of Babel, while it is open. Keepers carry the seals that a floor's doors ask for. One door leads up; another breaks a
/// seal. Each floor pays once in a run, and who fells the lord at the top is ranked by the time since first entering.
/// </summary>
sealed class BabelTower : PracticeFeature
{
    public static class Refused
    {
        public const ushort Shut = 52801, NoSeals = 52802, FromBelow = 52803;
    }

    const uint Collect = 1;
    const byte Doors = 3, Passed = 1, Failed = 0, Arrival = 1, GuardsCome = 2;
    /// <summary>
    /// DoorSeconds is both the pause between two knocks and the wait before the hero is sent up.
    /// </summary>
    const double DoorSeconds = 2, GuardSeconds = 5, KeeperRest = 6;

    static readonly uint[] Runs = [101, 106];

    /// <summary>Those who have been to the top in every run, and the seconds that they take.</summary>
    static readonly (string Name, uint Seconds)[] Climbers =
        [("Ysolde", 240), ("Petra", 330), ("Odile", 450), ("Maren", 600), ("Brindle", 840)];

    sealed class Ascent
    {
        /// <summary>The end of the run that all this belongs to.</summary>
        public uint Run { get; set; }
        /// <summary>
        /// The timestamp of the first admission in this run; 0 until then, which TakesBack reads as
        /// no part in the run.
        /// </summary>
        public uint Began { get; set; }
        /// <summary>The time to the top; 0 while the lord lives.</summary>
        public uint Seconds { get; set; }
        /// <summary>The door that leads up, for each floor that was entered.</summary>
        public SortedDictionary<uint, byte> Doors { get; set; } = [];
        /// <summary>
        /// Map ids of the floors already paid. An entry also lets the hero into the map with the
        /// next id and marks the floor's door as solved.
        /// </summary>
        public List<ushort> Rewarded { get; set; } = [];
    }

    sealed class FloorRules(PracticeWorld world, BabelTower tower, SysBabelTower floor) : DungeonRules(world)
    {
        double doorsRestUntil;
        /// <summary>
        /// Null before the guards are called and again once they have come.
        /// </summary>
        double? guardsCome;
        bool hasCalledGuards;

        protected override double Farewell => 12;

        /// <summary>
        /// A task of exactly three entries that starts with 1 means doors: [1, 700, 3] would ask
        /// for 3 of goods 700. In any other task the second entry is the kind of the lord.
        /// </summary>
        bool HasDoors => floor.task is [Collect, _, _];
        /// <summary>
        /// Read it only where HasDoors holds, since another task may have no third entry.
        /// </summary>
        Goods Seals => new(floor.task[1], floor.task[2]);

        /// <summary>
        /// The hero's own id as the crowd gives it a floor to itself, so one doorsRestUntil for
        /// each floor is enough.
        /// </summary>
        public override ulong CrowdOf(Hero hero) => hero.Id;

        /// <summary>
        /// The check looks for the map id just below this one, so the floors must have consecutive
        /// ids in the order of their layers.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) => tower.RunningKey() == 0 ? BabelTower.Refused.Shut
            : floor.layer > 1 && !tower.AscentOf(hero).Rewarded.Contains((ushort)(floor.map - 1)) ? BabelTower.Refused.FromBelow
            : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            var ascent = tower.AscentOf(hero);
            if (ascent.Began == 0) ascent.Began = World.Timestamp;
            // TryAdd keeps the door that was drawn first, so leaving and coming back does not
            // change it. The upper bound is excluded, which gives 1 to 3.
            ascent.Doors.TryAdd(floor.map, (byte)World.Chance.Next(1, Doors + 1));
            World.Feature<Timetable>().TakePart(hero, tower.RunningKey());
        }

        /// <summary>
        /// AscentOf sets Began back to 0 in a new run, so a hero of an earlier run is not taken
        /// back.
        /// </summary>
        public override bool TakesBack(Hero hero) => base.TakesBack(hero) && tower.AscentOf(hero).Began != 0 && tower.RunningKey() != 0;

        /// <summary>
        /// The base method is not called, so the clock stays unset until Arrived. Wave stays 0 too;
        /// the inherited NextWave would therefore spawn this first group again on a client's
        /// request.
        /// </summary>
        public override void Open() => Spawn(Waves[0]);

        /// <summary>Its monsters come by themselves.</summary>
        public override void NextWave() { }

        public override void Arrived(Hero hero)
        {
            // The cast comes before the subtraction because both values are unsigned: with no run
            // the end is 0, and the difference would wrap to a huge number instead of being cut to
            // 0.
            SetClock(Math.Max(0.0, (double)tower.EndOfRun() - World.Timestamp));
            tower.SendState(hero);
            if (HasDoors) SendDoors(hero);
            Announce(Arrival);
        }

        public override void Beat()
        {
            if (tower.RunningKey() == 0) End(won: false);
            // Comes before the return below, since it also sends heroes out of a finished floor.
            base.Beat();
            if (HasDoors || IsOver) return;
            // Strictly below half: of 1000 points, 500 does not call the guards and 499 does. The
            // flag lets it happen once.
            if (!hasCalledGuards && Place.Beasts.Values.Any(lord => lord.Hp * 2 < lord.HpFull))
            {
                (hasCalledGuards, guardsCome) = (true, World.Seconds + GuardSeconds);
                Announce(GuardsCome);
            }
            // A comparison with null is false, so the negated form returns while no guards are
            // due. A plain "less than" would go on and spawn them.
            if (!(World.Seconds >= guardsCome)) return;
            guardsCome = null;
            Spawn(Waves.Skip(1).SelectMany(wave => wave));
        }

        void Announce(byte phase) => Place.Send(Reply_4.write_4_63(ResultCodes.Done, floor.map, phase, tower.EndOfRun()));

        public override void Reward(Hero killer, Beast beast)
        {
            // Stops at the price of one door, so seals can't be hoarded for the floors above.
            if (HasDoors && killer.Goods.Count(Seals.Id) < Seals.Count) killer.Goods.Grant([new Goods(Seals.Id)]);
        }

        public override void Fell(Beast beast)
        {
            // Keepers return after their rest, and a floor with doors is not won by felling.
            // Elsewhere only the lord's kind ends it; guards don't count.
            if (HasDoors) World.After(KeeperRest, () => Spawn(beast.Home));
            else if (beast.Kind.id == floor.task[1]) End(won: true);
        }

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // A floor won again in the same run pays nothing and leaves the first time and rank as
            // they were.
            if (Pay(hero))
            {
                Bag.ShowGains(hero, Goods.From(floor.reward));
                tower.Rank(hero);
            }
            tower.SendState(hero);
        }

        protected override void Lose(Hero hero)
        {
            base.Lose(hero);
            Broadcasts.Tell(hero, "The Tower of Babel has shut its doors.");
        }

        bool Pay(Hero hero)
        {
            var rewarded = tower.AscentOf(hero).Rewarded;
            if (rewarded.Contains((ushort)floor.map)) return false;
            rewarded.Add((ushort)floor.map);
            hero.Goods.Grant(Goods.From(floor.reward));
            return true;
        }

        /// <summary>A door that has led up before is known, and asks for nothing.</summary>
        bool IsSolved(Hero hero) => tower.AscentOf(hero).Rewarded.Contains((ushort)floor.map);

        void SendDoors(Hero hero) => hero.Send(Reply_128.write_128_4(IsSolved(hero) ? [tower.AscentOf(hero).Doors[floor.map]] : []));

        public void TryDoor(Hero hero, byte door)
        {
            // The client knocks for as long as its hero stands in a door.
            if (World.Seconds < doorsRestUntil) return;
            // Set before the checks, so a refused knock costs the pause as well.
            doorsRestUntil = World.Seconds + DoorSeconds;
            // Without a stored door this yields 0, which a wish for door 0 would match; the range
            // check in the next statement refuses that.
            bool right = door == tower.AscentOf(hero).Doors.GetValueOrDefault(floor.map);
            // The full price must be in hand even for a guess. With a price of 3, a wrong door
            // takes 1, and the 2 left are not enough for another try; the right door takes all 3.
            ushort code = IsOver || hero.Dead || !HasDoors || door is 0 or > Doors ? ResultCodes.NotOffered
                : IsSolved(hero) ? ResultCodes.Done
                : hero.Goods.Count(Seals.Id) < Seals.Count ? BabelTower.Refused.NoSeals
                : hero.Goods.Take(right ? Seals : new Goods(Seals.Id));
            hero.Send(Reply_128.write_128_2(code));
            if (code != ResultCodes.Done) return;
            hero.Send(Reply_128.write_128_3(right ? Passed : Failed));
            if (!right) return;
            Pay(hero);
            tower.SendState(hero);
            SendDoors(hero);
            // No knock is heard for 4 seconds in all, while the journey starts after 2, so a
            // second one can't be set off meanwhile.
            doorsRestUntil += DoorSeconds;
            World.After(DoorSeconds, () =>
            {
                // Checked again because the hero may have left or died, or the floor may have
                // ended, during the wait. Pay has already opened the next floor to Admit.
                if (hero.Place == Place && !hero.Dead && !IsOver) World.Feature<Maps>().Travel(hero, floor.map + 1);
            });
        }
    }

    protected override void Register()
    {
        On<Request_128_1>((hero, _) => SendState(hero));
        On<Request_128_2>((hero, wish) =>
        {
            if (hero.Place?.Rules is FloorRules floor) floor.TryDoor(hero, wish.id);
            else hero.Send(Reply_128.write_128_2(ResultCodes.NotOffered));
        });
        When<ActivityBegan>(began =>
        {
            if (!Runs.Contains(began.Row.key)) return;
            // The message also sets the clock of the map.
            foreach (var hero in World.Heroes.Playing.Where(hero => hero.Place is { Rules.IsDungeon: false })) SendState(hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Rules.Row<SysBabelTower>((uint)map.id) is { } floor ? new FloorRules(World, this, floor) : null;

    /// <summary>
    /// Find returns 0 when neither runs, so 0 must not become a key in Runs.
    /// </summary>
    uint RunningKey() => Array.Find(Runs, Other<Timetable>().IsRunning);
    uint EndOfRun() => RunningKey() is not 0 and var key ? Other<Timetable>().EndOf(key) : 0;

    /// <summary>The last run's stays until the next begins.</summary>
    Ascent AscentOf(Hero hero)
    {
        var ascent = hero.State<Ascent>();
        // The end time identifies a run, so it has to stay the same while the run lasts. When the
        // tower is shut it is 0, and nothing is reset.
        if (EndOfRun() is not 0 and var run && run != ascent.Run)
            (ascent.Run, ascent.Began, ascent.Seconds, ascent.Doors, ascent.Rewarded) = (run, 0, 0, [], []);
        return ascent;
    }

    /// <summary>
    /// An equal time ranks behind the climber: 400 seconds gives 2 + 1 = 3, and 450 gives 3 + 1 =
    /// 4. 0 means not ranked.
    /// </summary>
    static uint RankOf(Ascent ascent) => ascent.Seconds == 0 ? 0 : (uint)Climbers.Count(climber => climber.Seconds <= ascent.Seconds) + 1;

    void Rank(Hero hero)
    {
        var ascent = AscentOf(hero);
        // At least 1, because 0 stands for a lord who still lives.
        ascent.Seconds = Math.Max(1, World.SecondsSince(ascent.Began));
        uint rank = RankOf(ascent);
        // Both ends of a band belong to it. A rank outside every band gets no mail.
        if (Rules.Rows<SysBabelTowerReward>().FirstOrDefault(row => row.rank is [var best, var last] && best <= rank && rank <= last)
            is { } band)
            Other<Mail>().Send(hero, "Babel", $"You have reached the top of the Tower of Babel, in place {rank}.", Goods.From(band.reward));
    }

    void SendState(Hero hero)
    {
        var ascent = AscentOf(hero);
        uint rank = RankOf(ascent);
        List<string> names = [.. Climbers.Select(climber => climber.Name)];
        // The slowest hero has rank 6 and goes in at index 5, just past the five climbers, which
        // Insert allows.
        if (rank != 0) names.Insert((int)rank - 1, hero.Name);
        hero.Send(Reply_128.write_128_1(rank != 0 ? (byte)1 : (byte)0, ascent.Rewarded,
            [.. names.Select((name, place) => new PKeyString { key = (uint)place + 1, val = name })], rank, EndOfRun()));
    }
}
