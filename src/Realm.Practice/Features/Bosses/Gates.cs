namespace Realm.Practice.Features;

/// <summary>
/// The gates. Each evening keepers stand in them. Whoever first strikes a keeper holds its gate, until somebody strikes them down and takes it. When
/// the keeper falls, or the hour is over, each second that was held pays, and the hoard is shared by what everybody did.
/// </summary>
sealed class Gates : PracticeFeature
{
    static class Refused
    {
        public const ushort Closed = 55601, TooSoon = 55602;
    }

    const uint Function = 498, Activity = 498;
    const double NeverByItself = 6 * 24 * 3600;
    const byte Holds = 1;
    const double SecondsAMinute = 60, GoldOfAMinute = 2, SecondsToRead = 6;
    /// <summary>Whoever has fought or held for so long has done all that is asked for; so has whoever took so much of the keeper's health.</summary>
    const double WholeDeed = 120, WholeWound = 0.3;
    /// <summary>Clients count it, too, and may be a little ahead.</summary>
    const uint Tolerance = 2, LongestWait = 3600;

    sealed class Evening
    {
        /// <summary>When the hour ends that this belongs to; 0 once all is paid.</summary>
        public uint Ends { get; set; }
        /// <summary>When the last gate was closed.</summary>
        public uint Closed { get; set; }
        public SortedSet<uint> Felled { get; set; } = [];
        /// <summary>By gate and hero: the seconds that each has held it. Whoever has struck its keeper stands there with 0.</summary>
        public SortedDictionary<uint, SortedDictionary<ulong, uint>> Held { get; set; } = [];
        /// <summary>By gate and hero: how much of a whole share each has earned.</summary>
        public SortedDictionary<uint, SortedDictionary<ulong, double>> Deeds { get; set; } = [];
    }

    sealed class Leaving
    {
        public uint Until { get; set; }
        public uint Times { get; set; }
    }

    sealed class GateRules(PracticeWorld world, Gates gates, SysBossFight boss) : BossRules(world, boss)
    {
        readonly Dictionary<ulong, uint> lastBlows = [];
        Hero? holder;

        protected override double Rest => NeverByItself;
        protected override uint Function => Gates.Function;
        protected override ulong Toughness => 2500;

        protected override ushort Check(Hero hero) => !gates.IsOpen(Boss) ? Gates.Refused.Closed
            : World.SecondsTo(hero.Today<Leaving>().Until, LongestWait) > Tolerance ? Gates.Refused.TooSoon : ResultCodes.Done;

        // ---- friend and foe

        /// <summary>The holder is everybody's foe, and the others only who strike players.</summary>
        public override bool? AreFoes(Hero hero, Hero other) => SideOf(hero).Equals(SideOf(other)) ? false : hero == holder || other == holder ? true : null;

        public override bool IsExposed(Hero hero) => hero == holder;

        void SetHolder(Hero? now)
        {
            var before = holder;
            holder = now;
            foreach (var one in (ReadOnlySpan<Hero?>)[before, now])
                if (one != null) World.Feature<Fights>().ShowMode(one);
        }

        bool IsHeld => holder is { Dead: false } && holder.Place == Place;

        protected override Hero? OwnerOf(Beast beast) => IsHeld ? holder : null;

        public void Struck(Hero by, double wound)
        {
            gates.Credit(Boss, by, wound / WholeWound + (lastBlows.GetValueOrDefault(by.Id) == World.Timestamp ? 0 : 1 / WholeDeed));
            lastBlows[by.Id] = World.Timestamp;
            var seconds = gates.SecondsOf(Boss);
            seconds[by.Id] = seconds.GetValueOrDefault(by.Id);
            if (!IsHeld) SetHolder(by);
        }

        /// <summary>A gate is taken by whoever strikes its holder down.</summary>
        public void Fallen(Hero hero, Hero? killer)
        {
            if (hero == holder) SetHolder(killer is { Dead: false } && killer.Place == Place ? killer : null);
        }

        public void CountSecond()
        {
            if (Owner is not { } owner) return;
            var seconds = gates.SecondsOf(Boss);
            seconds[owner.Id] = seconds.GetValueOrDefault(owner.Id) + 1;
            gates.Credit(Boss, owner, 1 / WholeDeed);
        }

        /// <summary>The keeper wants its gate back.</summary>
        public override void Beat()
        {
            base.Beat();
            if (!IsHeld) return;
            foreach (var keeper in Place.Beasts.Values) keeper.Prey = holder;
        }

        // ---- who comes

        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            ShowRanking();
        }

        public override void Left(Hero hero)
        {
            if (hero == holder) SetHolder(null);
            // Whoever has lost the line is let in again at once.
            if (hero.Session != null) gates.Leave(hero);
            base.Left(hero);
            ShowRanking();
        }

        protected override void ShowOwner(Hero to, Hero? owner) => to.Send(gates.Ranking(Boss, Place, owner));

        void ShowRanking() => Place.Send(gates.Ranking(Boss, Place, Owner));

        // ---- its end

        /// <summary>The hour is over, and everybody is led out.</summary>
        public void Close()
        {
            foreach (var hero in Place.Heroes.ToArray())
            {
                Ended(hero);
                SendOutside(hero);
            }
        }

        public override void Fell(Beast beast)
        {
            base.Fell(beast);
            if (!gates.Tonight.Felled.Contains(Boss.monster)) gates.Pay(Boss);
        }

        protected override int UseAttempts(Hero hero) => 0;
        protected override void Pay(Hero hero, bool ownsIt, int attempts) { }
        protected override void Miss(Hero hero, Hero owner) { }
    }

    Timetable Timetable => Other<Timetable>();
    Evening Tonight => World.State<Evening>();
    IEnumerable<SysBossFight> Keepers => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Gates);
    IEnumerable<GateRules> Manned => Other<Maps>().Lively.Select(place => place.Rules).OfType<GateRules>();

    protected override void Register()
    {
        On<Request_156_1>((hero, _) => Send(hero));
        When<ActivityBegan>(began =>
        {
            if (began.Row.key == Activity) OpenGates();
        });
        When<ActivityEnded>(ended =>
        {
            if (ended.Row.key == Activity) CloseGates();
        });
        // The hour may have ended while the world was shut.
        When<Started>(_ =>
        {
            if (!Timetable.IsRunning(Activity)) CloseGates();
        });
        Timetable.Closes(Activity, () => Tonight.Closed);
        When<BeastHurt>(news => (news.Place.Rules as GateRules)?.Struck(news.By, (double)news.Hurt / news.Beast.HpFull));
        When<Died>(died => (died.Hero.Place?.Rules as GateRules)?.Fallen(died.Hero, died.Killer));
        Every(1, () =>
        {
            foreach (var rules in Manned) rules.CountSecond();
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Keepers.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new GateRules(World, this, boss) : null;

    void OpenGates()
    {
        uint ends = Timetable.EndOf(Activity);
        // A world that starts in the middle of the hour goes on with it.
        if (Tonight.Ends == ends) return;
        CloseGates();
        LeadOut();
        (Tonight.Ends, Tonight.Felled, Tonight.Held, Tonight.Deeds) = (ends, [], [], []);
        foreach (var gate in Keepers) Other<Lairs>().Renew(BossRules.LairOf(gate.monster));
        TellAll();
        Other<BossHunts>().Announce(BossHunts.Gates, [.. Keepers.Select(gate => gate.monster)]);
    }

    void CloseGates()
    {
        if (Tonight.Ends == 0) return;
        foreach (var gate in Keepers)
            if (!Tonight.Felled.Contains(gate.monster)) Pay(gate);
        Tonight.Ends = 0;
        World.After(SecondsToRead, LeadOut);
    }

    /// <summary>A client that goes to another map shows no pay any more.</summary>
    void LeadOut()
    {
        if (Tonight.Ends != 0) return;
        foreach (var rules in Manned.ToArray()) rules.Close();
    }

    bool IsOpen(SysBossFight gate) => Timetable.IsRunning(Activity) && !Tonight.Felled.Contains(gate.monster);

    /// <summary>Each return takes longer: 10, 15, 20, 30, 40 seconds.</summary>
    void Leave(Hero hero)
    {
        var leaving = hero.Today<Leaving>();
        uint times = leaving.Times++;
        leaving.Until = World.Timestamp + times switch { 0 => 10, 1 or 2 => times * 5 + 10, _ => times * 10 };
    }

    SortedDictionary<ulong, uint> SecondsOf(SysBossFight gate) => Tonight.Held.TryGetValue(gate.monster, out var seconds) ? seconds : Tonight.Held[gate.monster] = [];

    void Credit(SysBossFight gate, Hero hero, double deed)
    {
        var deeds = Tonight.Deeds.TryGetValue(gate.monster, out var known) ? known : Tonight.Deeds[gate.monster] = [];
        deeds[hero.Id] = Math.Min(1, deeds.GetValueOrDefault(hero.Id) + deed);
    }

    // ---- pay

    /// <summary>The hoard for whoever has held it longest, a share for all who fought, both by what they did, and gold for each second.</summary>
    void Pay(SysBossFight gate)
    {
        Tonight.Felled.Add(gate.monster);
        if (Keepers.All(keeper => Tonight.Felled.Contains(keeper.monster))) Tonight.Closed = World.Timestamp;
        var (seconds, deeds, longest) = (SecondsOf(gate), Tonight.Deeds.GetValueOrDefault(gate.monster), 0ul);
        foreach (var (id, held) in seconds)
            if (held > 0 && (longest == 0 || held > seconds[longest])) longest = id;
        foreach (var (id, held) in seconds)
        {
            if (World.Heroes.Find(id) is not { IsWanderer: false } hero) continue;
            Goods[] gains = [new(Money.Gold, (ulong)(Wages.Gold(hero.Level) * GoldOfAMinute * held / SecondsAMinute)), .. Earned(Other<BossHunts>().Spoils(hero, gate, ownsIt: id == longest), deeds?.GetValueOrDefault(id) ?? 0)];
            gains = Goods.Joined(gains.Where(one => one.Count > 0));
            if (id == longest) Other<BossHunts>().Write(hero, gate, gains);
            if (hero.Session == null)
            {
                Other<Mail>().Send(hero, gate.boss_place, $"You held the gate for {held} seconds. This is your share.", gains);
                continue;
            }
            hero.Goods.Grant(gains);
            // Once the hoard has been read.
            string news = held > 0 ? $"The gate closes for tonight. You held it for {held} seconds." : "The gate closes for tonight.";
            if (hero.Place?.Rules is GateRules) World.After(SecondsToRead, () => hero.Send(Reply_10.write_10_6(news, "")));
            hero.Send(Reply_156.write_156_3(1, [.. gains.Select(one => new PKeyValue { key = one.Id, val = (uint)Math.Min(one.Count, uint.MaxValue) })]));
        }
        TellAll();
    }

    /// <summary>A single piece goes to whoever has done at least half.</summary>
    static IEnumerable<Goods> Earned(IEnumerable<Goods> spoils, double deed) =>
        spoils.Select(one => one with { Count = (ulong)Math.Round(one.Count * deed) }).Where(one => one.Count > 0);

    // ---- what clients are told

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing) Send(hero);
    }

    /// <summary>When all keepers have fallen, the evening is over.</summary>
    void Send(Hero hero)
    {
        List<ushort> open = [.. Keepers.Where(IsOpen).Select(gate => (ushort)gate.map)];
        hero.Send(Reply_156.write_156_1(open.Count > 0 ? 0 : Timetable.NextOf(Activity), open));
    }

    ByteStream Ranking(SysBossFight gate, Place place, Hero? holder)
    {
        var seconds = SecondsOf(gate);
        var there = place.Heroes.Concat(place.Wanderers).Where(hero => !hero.IsWanderer || Other<Fighters>().DutyOf(hero) != null);
        return Reply_156.write_156_2([.. there.OrderByDescending(hero => seconds.GetValueOrDefault(hero.Id)).ThenBy(hero => hero.Id).Select((hero, rank) =>
        {
            var seen = hero.Seen();
            return new PRankZazeDoor
            {
                rank = (ushort)(rank + 1), id = hero.Id, name = hero.Name, sex = seen.sex, job = seen.job, turnLvl = JobChanges.Of(hero), head = seen.head,
                customIcon = seen.customIcon, occupySeconds = seconds.GetValueOrDefault(hero.Id), isCurOccupy = hero == holder ? Holds : (byte)0,
            };
        })]);
    }
}
