/*
 * Runs a daily hunt in one kind of event map: a fight with a chief, then waves of balloons to
 * catch. The world holds one Hunt, and whoever reads it through Now first brings it in line with
 * the timetable, so a new run starts the chief's phase without any separate call. HollowRules
 * drives the map: Wounded hands out gifts, Fell starts the balloons, and Beat lets waves fly and
 * closes the hunt at its deadline. Gifts lie in each hero's Spoils, marked with their run, and
 * SpoilsOf mails what is left once that run is past.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Once a day robbers divide their loot. Whoever comes fights their chief, who drops a gift for everybody at each fifth of his health. Then
/// he lets the rest fly: balloons, wave after wave, and each is for who touches it first.
/// </summary>
sealed class RobbersHoard : PracticeFeature
{
    public static class Refused
    {
        /// <summary>
        /// Quicker also answers a catch that fails because the hero is dead, the hunt is over or
        /// the hero is not in the hollow.
        /// </summary>
        public const ushort NotHere = 53901, Flown = 53902, Quicker = 53903, NoGift = 53904;
    }

    const uint Key = 103, Longest = 3600;
    const int Event = 6, Hollow = 29, Fifths = 5;
    /// <summary>
    /// Inside HollowRules the bare name Waves means the inherited waves of monsters, so this count
    /// is written RobbersHoard.Waves there.
    /// </summary>
    const int Waves = 6, BalloonsAWave = 10, Helpers = 3;
    /// <summary>
    /// The chief's time ends 6 * 12 + 16 + 4 = 92 seconds before the run does. The balloons need 4
    /// + 5 * 12 + 16 = 80, so they still fit in if he falls at the last moment. Whoever changes one
    /// of these must keep that sum within the run.
    /// </summary>
    const uint UntilBalloons = 4, BetweenWaves = 12, LastWaveFlies = 16, BalloonLasts = 22;
    const uint HealthPotion = 1002, ManaPotion = 1004, GiftBox = 1022, PouchOfGold = 1031;

    static readonly Goods[][] Loads =
    [
        [new(Money.Gold, 400), new(HealthPotion), new(ManaPotion)], [new(Money.Gold, 900), new(HealthPotion, 3)],
        [new(Money.Pearls, 3), new(Money.Gold, 2000)], [new(GiftBox), new(PouchOfGold), new(Money.BoundDiamonds, 10)],
    ];

    /// <summary>
    /// The numbers go to the client as they are, so the order must stay.
    /// </summary>
    enum Phase : byte { Waiting, Chief, Balloons, Over }

    sealed class Hunt
    {
        /// <summary>The end of the run that all this belongs to.</summary>
        public uint Run { get; set; }
        public Phase Phase { get; set; }
        /// <summary>
        /// First the chief's deadline, then, once he has fallen, the end of the balloons.
        /// </summary>
        public uint Ends { get; set; }
        /// <summary>What the chief has left when everybody goes; 0 is all of it.</summary>
        public ulong Health { get; set; }
        /// <summary>
        /// Counts the waves that have not flown yet; Fell sets it, LetFly lowers it.
        /// </summary>
        public int WavesLeft { get; set; }
        public uint NextWave { get; set; }
    }

    sealed class Spoils
    {
        /// <summary>
        /// The end of the run, as in Hunt; 0 when none was running.
        /// </summary>
        public uint Run { get; set; }
        /// <summary>The fifths that this hero has helped with, and those whose gift it has not taken yet.</summary>
        public int Fifths { get; set; }
        /// <summary>
        /// Numbers of fifths, 1 to 5, which the client sends back to take a gift.
        /// </summary>
        public List<uint> Waiting { get; set; } = [];
    }

    /// <summary>What a hero has won since it came, for the last page.</summary>
    sealed class Won
    {
        public SortedDictionary<uint, ulong> Goods { get; set; } = [];

        public void Add(Goods goods) => Goods[goods.Id] = Goods.GetValueOrDefault(goods.Id) + goods.Count;
    }

    /// <summary>
    /// Reading this can change the stored hunt. A run is known by its end: a new one resets the
    /// phase, the chief's health and the deadline. Over outlasts its run, so nobody gets in again
    /// before the next one, while any other phase falls back to Waiting when the run stops.
    /// </summary>
    Hunt Now
    {
        get
        {
            var hunt = World.State<Hunt>();
            uint run = Other<Timetable>().IsRunning(Key) ? Other<Timetable>().EndOf(Key) : 0;
            if (run != 0 && run != hunt.Run)
                (hunt.Run, hunt.Phase, hunt.Health, hunt.Ends) = (run, Phase.Chief, 0, run - Waves * BetweenWaves - LastWaveFlies - UntilBalloons);
            else if (run == 0 && hunt.Phase != Phase.Over) hunt.Phase = Phase.Waiting;
            return hunt;
        }
    }

    sealed class HollowRules(PracticeWorld world, RobbersHoard hoard) : DungeonRules(world)
    {
        readonly Balloons balloons = new(world, BalloonLasts, Loads);
        double nextCatch;

        protected override double Farewell => 15;

        public override ulong CrowdOf(Hero hero) => 0;

        public override ushort Admit(Hero hero, SysMapVo map) => hoard.Now.Phase switch
        {
            Phase.Waiting => RobbersHoard.Refused.NotHere,
            Phase.Over => RobbersHoard.Refused.Flown,
            _ => base.Admit(hero, map),
        };

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            // The last page should show only what is won from here on.
            hero.Visit<Won>().Goods.Clear();
        }

        /// <summary>
        /// The or belongs to the pattern, so the base rules must agree in both phases.
        /// </summary>
        public override bool TakesBack(Hero hero) => base.TakesBack(hero) && hoard.Now.Phase is Phase.Chief or Phase.Balloons;

        public override void Open()
        {
            ulong health = hoard.Now.Health;
            // A place opened while the balloons fly gets no chief.
            if (hoard.Now.Phase != Phase.Chief) return;
            World.Feature<Monsters>().Spawn(Place, Waves.SelectMany(wave => wave), chief =>
            {
                // Takes up the fight where it was left; 0 leaves him at full health, and the
                // minimum keeps him from exceeding it.
                if (health > 0) chief.Hp = Math.Min(health, chief.HpFull);
            });
        }

        public override bool IsOverFor(Hero hero) => base.IsOverFor(hero) || hoard.Now.Phase is Phase.Waiting or Phase.Over;

        /// <summary>The chief is there already.</summary>
        public override void NextWave() { }

        public override void Arrived(Hero hero)
        {
            World.Feature<Timetable>().TakePart(hero, Key);
            if (Place.Wanderers.Count == 0) World.Feature<Fighters>().Call(Place, Helpers, new() { Seeks = Quarry.Monsters });
            var hunt = hoard.Now;
            // Whoever comes late has missed what was sent to the place, so phase, gifts and flying
            // balloons are sent again.
            hero.Send(Reply_4.write_4_58(Place.Map, (byte)hunt.Phase, hunt.Ends));
            hoard.SendGifts(hero);
            if (balloons.Flying is { Count: > 0 } flying) hero.Send(Reply_139.write_139_1(hunt.NextWave, (uint)hunt.WavesLeft, flying));
        }

        // ---- the chief

        public override void Reward(Hero killer, Beast beast) { }

        public void Wounded(Beast chief)
        {
            hoard.Now.Health = chief.Hp;
            // What is left is rounded up, so a fifth counts only when wholly lost. With 1000 in
            // full, 801 left gives 5 - 5 = 0, 800 gives 5 - 4 = 1, and 0 gives 5.
            int lost = Fifths - (int)((chief.Hp * Fifths + chief.HpFull - 1) / chief.HpFull);
            // Also for whoever has lost the line, who finds them on coming back.
            foreach (var hero in Place.Visitors.Select(World.Heroes.Find).OfType<Hero>().Where(TakesPart)) hoard.DropGifts(hero, lost);
        }

        public override void Fell(Beast beast)
        {
            var hunt = hoard.Now;
            // Only the first fall in the chief's phase starts the balloons; another one would set
            // the waves back.
            if (IsOver || hunt.Phase != Phase.Chief) return;
            (hunt.Phase, hunt.WavesLeft, hunt.NextWave) = (Phase.Balloons, RobbersHoard.Waves, World.Timestamp + UntilBalloons);
            // Six waves have five gaps between them, and the last one gets its own time to fly.
            hunt.Ends = hunt.NextWave + (RobbersHoard.Waves - 1) * BetweenWaves + LastWaveFlies;
            Place.Send(Reply_4.write_4_63(ResultCodes.Done, Place.Map, (byte)hunt.Phase, hunt.Ends));
        }

        // ---- the balloons

        public override void Beat()
        {
            base.Beat();
            if (IsOver) return;
            var hunt = hoard.Now;
            balloons.Drift();
            if (hunt.Phase == Phase.Balloons && hunt.WavesLeft > 0 && !World.IsAhead(hunt.NextWave, Longest)) LetFly(hunt);
            if (World.Seconds >= nextCatch) LetWandererCatch();
            // The deadline is the chief's or the balloons', whichever phase it is. A phase of
            // Waiting means that the run stopped under way.
            if (hunt.Phase is Phase.Waiting or Phase.Over || !World.IsAhead(hunt.Ends, Longest)) Close(hunt);
        }

        /// <summary>The balloons are gone, or the chief is, with all that he had.</summary>
        void Close(Hunt hunt)
        {
            // Must be read before the phase is overwritten. Reaching the balloons is a win,
            // however many were caught.
            bool won = hunt.Phase == Phase.Balloons;
            hunt.Phase = Phase.Over;
            End(won);
        }

        void LetFly(Hunt hunt)
        {
            if (hunt.WavesLeft == RobbersHoard.Waves) Place.Send(Reply_4.write_4_58(Place.Map, (byte)hunt.Phase, hunt.Ends));
            // Lowered first, so the client hears how many waves are still to come after this one.
            hunt.WavesLeft--;
            hunt.NextWave = World.Timestamp + BetweenWaves;
            // Balloons rise from where the chief is placed in the map's data, as he himself has
            // fallen.
            var chief = Waves[0].First();
            // The list is built once here, because running the query again would let fly ten more.
            var wave = Enumerable.Range(0, BalloonsAWave).Select(_ => NewBalloon(chief)).ToList();
            // After the last one there is none to wait for.
            Place.Send(Reply_139.write_139_1(hunt.WavesLeft > 0 ? hunt.NextWave : World.Timestamp, (uint)hunt.WavesLeft, wave));
            // Players have five seconds before a wanderer reaches for the new wave.
            nextCatch = World.Seconds + 5;
        }

        PBubble NewBalloon(MapThing chief)
        {
            const int Margin = 8;
            (int X, int Y) to;
            // Draws until a cell can be stood on. The map must be wider than both margins and have
            // such a cell between them, or the loop would not end.
            do to = (World.Chance.Next(Margin, Place.Plan.Columns - Margin), World.Chance.Next(Place.Plan.Rows));
            while (!Place.Plan.CanStand(to.X, to.Y));
            return balloons.LetFly((chief.X, chief.Y), ((ushort)to.X, (ushort)to.Y));
        }

        public ushort Catch(Hero hero, ushort id)
        {
            if (hero.Dead || IsOver || balloons.Within(hero, id) is not { } goods) return RobbersHoard.Refused.Quicker;
            // The goods are given before the balloon bursts, so one that a hero cannot receive
            // flies on for others. Wanderers burst theirs without gaining anything.
            ushort code = hero.IsWanderer ? ResultCodes.Done : hero.Goods.Give(goods);
            if (code != ResultCodes.Done) return code;
            balloons.Burst(id);
            if (!hero.IsWanderer) hero.Visit<Won>().Add(goods);
            Place.Send(Reply_139.write_139_2(ResultCodes.Done, id, hero.Id));
            return code;
        }

        void LetWandererCatch()
        {
            // Set before the checks, so that a try without balloons or wanderers also waits its
            // turn.
            nextCatch = World.Seconds + 1.5;
            if (Place.Wanderers.Count == 0 || balloons.Flying is not { Count: > 0 } flying) return;
            var hunter = Place.Wanderers[World.Chance.Next(Place.Wanderers.Count)];
            // Only the columns are compared. If the balloon is out of reach, Catch refuses and the
            // next try comes 1.5 seconds later.
            var near = flying.MinBy(balloon => Math.Abs(balloon.toX - hunter.Character.X));
            Catch(hunter, near!.bubbleId);
        }

        // ---- the end

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // The sums per kind become goods again, in the order of their ids.
            if (hero.Visit<Won>().Goods is { Count: > 0 } won) AfterApplause(hero, () => Bag.ShowGains(hero, won.Select(one => new Goods(one.Key, one.Value))));
        }

        protected override void Lose(Hero hero)
        {
            base.Lose(hero);
            Broadcasts.Tell(hero, "Lightpaw has got away, and the hoard with him.");
        }
    }

    protected override void Register()
    {
        When<BeastHurt>(news =>
        {
            // The news comes from other places too, so only those with these rules pass it on.
            if (news.Place.Rules is HollowRules hollow) hollow.Wounded(news.Beast);
        });
        On<Request_139_2>((hero, wish) =>
        {
            ushort code = hero.Place?.Rules is HollowRules hollow ? hollow.Catch(hero, wish.bubbleId) : Refused.Quicker;
            // Whoever has caught it has heard so with all others.
            if (code != ResultCodes.Done) hero.Send(Reply_139.write_139_2(code, wish.bubbleId, 0));
        });
        // There is no check of the place: a gift can also be taken outside the hollow while its
        // run lasts.
        On<Request_139_4>((hero, wish) => hero.Send(Reply_139.write_139_4(TakeGift(hero, wish.id), wish.id)));
        // Called for its effect alone: gifts of a run that ended while the hero was away are
        // mailed now.
        When<Entered>(entered => SpoilsOf(entered.Hero));
        When<ActivityEnded>(ended =>
        {
            if (ended.Row.key != Key) return;
            foreach (var hero in World.Heroes.Playing) SpoilsOf(hero);
        });
        Order("hoard", "leaves the robbers' chief with a single point of health", (hero, _) =>
        {
            if (hero.Place is not { Rules: HollowRules } place) throw new ArgumentException("The hero is not in the hollow.");
            // Goes through Wound rather than setting the health. The copy allows the beasts to
            // change meanwhile.
            foreach (var chief in place.Beasts.Values.ToArray()) Other<Monsters>().Wound(place, chief, chief.Hp - 1, hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map is { type: Event, subtype: Hollow } ? new HollowRules(World, this) : null;

    // ---- gifts

    /// <summary>Gifts of an earlier day come by letter.</summary>
    Spoils SpoilsOf(Hero hero)
    {
        var spoils = hero.State<Spoils>();
        uint run = Other<Timetable>().IsRunning(Key) ? Now.Run : 0;
        // Still the same run, or still none, so there is nothing to settle.
        if (spoils.Run == run) return spoils;
        if (spoils.Waiting.Count > 0)
        {
            // Its client would go on offering them.
            hero.Send(Reply_139.write_139_3([]));
            // One letter holds everything, summed by kind: three gifts left make three potions and
            // three times the gold.
            Other<Mail>().Send(hero, "Robbers' Hoard", "You have left these gifts in the hollow.", [.. spoils.Waiting.SelectMany(_ => GiftFor(hero)).GroupBy(goods => goods.Id)
                .Select(same => same.First() with { Count = (ulong)same.Sum(goods => (long)goods.Count) })]);
        }
        (spoils.Run, spoils.Fifths, spoils.Waiting) = (run, 0, []);
        return spoils;
    }

    /// <summary>
    /// Reckoned when it is taken or mailed, so the hero's level at that time counts, not the one at
    /// the drop.
    /// </summary>
    static Goods[] GiftFor(Hero hero) => [new(Money.Gold, Wages.Gold(hero.Level) / 2), new(HealthPotion)];

    void DropGifts(Hero hero, int lost)
    {
        // A blow may cost several fifths: with 1 noted and 3 lost, gifts 2 and 3 are added. If the
        // chief regains health, nothing is dropped twice.
        if (SpoilsOf(hero) is not { Run: > 0 } spoils || lost <= spoils.Fifths) return;
        while (spoils.Fifths < lost) spoils.Waiting.Add((uint)++spoils.Fifths);
        SendGifts(hero);
    }

    void SendGifts(Hero hero)
    {
        // Sends the whole list of waiting gifts, not just the new ones.
        if (SpoilsOf(hero).Waiting is { Count: > 0 } waiting) hero.Send(Reply_139.write_139_3(waiting.ConvertAll(gift => new PKeyValue { key = gift })));
    }

    ushort TakeGift(Hero hero, uint gift)
    {
        // Settles an earlier run first, so a gift that has gone out by mail cannot be taken here
        // as well.
        var waiting = SpoilsOf(hero).Waiting;
        if (!waiting.Contains(gift)) return Refused.NoGift;
        var goods = GiftFor(hero);
        ushort code = hero.Goods.Give(goods);
        if (code != ResultCodes.Done) return code;
        // Only after the goods were received; a refusal leaves the gift waiting.
        waiting.Remove(gift);
        foreach (var one in goods) hero.Visit<Won>().Add(one);
        return code;
    }
}
