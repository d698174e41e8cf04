namespace Realm.Practice.Features;

/// <summary>The experience dungeon: as many kills as the time allows. Each teaches something, and their number earns a grade.</summary>
sealed class TrainingGrounds : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoAttempts = 40811, Resting = 40812, WrongFloor = 40813, NothingToDouble = 40814;
    }

    /// <summary>One visit to it is free, and so is its second reward.</summary>
    const uint FreeMap = 32201;
    const uint Activity = 484, DoublePrice = 4808, VipBonus = 13, Whole = 10_000, Rest = 60;

    sealed class Trainee
    {
        /// <summary>The attempts that were taken for a fight which has no result yet.</summary>
        public byte Paid { get; set; }
        public bool HadFreeVisit { get; set; }
        public uint RestsUntil { get; set; }
        /// <summary>By map; 1 is the best.</summary>
        public SortedDictionary<uint, int> BestGrades { get; set; } = [];
    }

    /// <summary>How far a fight has come, for a world that did not survive it.</summary>
    sealed class Progress
    {
        public ushort Killed { get; set; }
        public ulong Learnt { get; set; }
        public double Left { get; set; }
    }

    /// <param name="runs">0: it has its result.</param>
    static void Begin(Hero hero, byte runs)
    {
        var progress = hero.State<Progress>();
        (hero.State<Trainee>().Paid, progress.Killed, progress.Learnt, progress.Left) = (runs, 0, 0, 0);
    }

    sealed class FloorRules(PracticeWorld world, TrainingGrounds grounds, SysExpDungeonVo floor) : DungeonRules(world)
    {
        const uint Kills = 1, Experience = 2;
        /// <summary>Of its monsters fewer fall in a minute: it pays nothing but experience, and not often.</summary>
        const ulong KillsAMinute = 120;

        byte runs = 1;
        ushort killed;
        ulong learnt;
        bool hasBegun, isSettled, isDoubled;

        protected override double Farewell => 60;

        public override ulong CrowdOf(Hero hero) => hero.Id;
        public override bool TakesBack(Hero hero) => hero.State<Trainee>().Paid > 0;
        public override ushort Admit(Hero hero, SysMapVo map) => grounds.Admit(hero, floor);

        public override void Arrived(Hero hero)
        {
            var before = hero.State<Progress>();
            (runs, killed, learnt) = (Math.Max((byte)1, hero.State<Trainee>().Paid), before.Killed, before.Learnt);
            if (before.Left > 0) GoOnWith(before.Left);
            base.Arrived(hero);
        }

        // The client asks for monsters when its panel is about to open, which wipes what it knew.
        public override void NextWave()
        {
            if (IsOver || hasBegun) return;
            hasBegun = true;
            Place.Send(Reply_8.write_8_70(0, 0, (ushort)Whole));
            if (killed > 0) Place.Send(Count());
            Refill();
        }

        ByteStream Count() => Reply_8.write_8_71([new() { key = Kills, val = killed }, new() { key = Experience, val = learnt }]);

        /// <summary>Whoever has fallen is replaced, once half of them have.</summary>
        void Refill()
        {
            var homes = Waves.SelectMany(wave => wave).ToList();
            if (Place.Beasts.Count * 2 <= homes.Count) Spawn(homes.Except(Place.Beasts.Values.Select(beast => beast.Home)));
        }

        public override void Reward(Hero killer, Beast beast)
        {
            if (IsOver) return;
            var growth = World.Feature<Growth>();
            ulong gain = Wages.Experience(beast.Kind.lvl) / KillsAMinute * runs * (Whole + Dungeons.VipRight(killer, VipBonus)) / Whole;
            (killed, learnt) = ((ushort)(killed + 1), learnt + gain + World.Feature<WorldLevel>().Extra(killer, gain));
            var progress = killer.State<Progress>();
            (progress.Killed, progress.Learnt, progress.Left) = (killed, learnt, SecondsLeft);
            growth.Learn(killer, gain, fromFight: true);
            killer.Send(Count());
        }

        public override void Fell(Beast beast)
        {
            if (!IsOver) Refill();
        }

        protected override void TimeUp() => End(won: true);

        protected override void Win(Hero hero)
        {
            foreach (var beast in Place.Beasts.Values.ToArray()) World.Feature<Monsters>().Wound(Place, beast, beast.Hp, null);
            var (grade, isNew) = Settle(hero);
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            List<PKeyValue64> gains = [new() { key = Goods.Experience, val = learnt }];
            AfterApplause(hero, () => hero.Send(Reply_8.write_8_72((uint)grade, isNew ? (byte)1 : (byte)0, runs, gains)));
        }

        // Who falls, gives up or loses the line keeps the grade that was reached.
        public override void Left(Hero hero)
        {
            if (!isSettled) Settle(hero);
        }

        /// <summary>The grade counts from 1 for the best; 0 is none.</summary>
        (int Grade, bool IsNew) Settle(Hero hero)
        {
            isSettled = true;
            int grade = 1 + Array.FindIndex(ItemUse.Numbers(Place.Row.evaluation), threshold => killed >= threshold);
            var trainee = hero.State<Trainee>();
            bool isNew = grade > 0 && grade < trainee.BestGrades.GetValueOrDefault(floor.id, int.MaxValue);
            Begin(hero, runs: 0);
            if (isNew) trainee.BestGrades[floor.id] = grade;
            if (floor.id != FreeMap) trainee.RestsUntil = World.Timestamp + Rest;
            ulong prize = floor.reward.ElementAtOrDefault(grade - 1) * runs;
            learnt += prize;
            if (prize > 0) World.Feature<Growth>().Learn(hero, prize);
            grounds.Send(hero);
            return (grade, isNew);
        }

        public ushort Double(Hero hero)
        {
            if (!isSettled || isDoubled || learnt == 0) return TrainingGrounds.Refused.NothingToDouble;
            ulong price = floor.id == FreeMap ? 0 : World.Rules.Row<SysPriceVo>(DoublePrice)?.diam.FirstOrDefault() ?? 0;
            ushort code = hero.Goods.Take(new Goods(Money.Diamonds, price * runs));
            isDoubled = code == ResultCodes.Done;
            // The world's bonus is in it already.
            if (isDoubled) World.Feature<Growth>().Learn(hero, learnt);
            return code;
        }
    }

    protected override void Register()
    {
        On<Request_8_69>((hero, _) => Send(hero));
        On<Request_8_73>((hero, _) =>
            hero.Send(Reply_8.write_8_73((hero.Place?.Rules as FloorRules)?.Double(hero) ?? Refused.NothingToDouble)));
        When<AttemptsAdded>(added =>
        {
            if (added.Id == Activity) Send(added.Hero);
        });
        When<DayChanged>(day => Send(day.Hero));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Rules.Row<SysExpDungeonVo>((uint)map.id) is { } floor ? new FloorRules(World, this, floor) : null;

    void Send(Hero hero) =>
        hero.Send(Reply_8.write_8_69((uint)Other<Activities>().Left(hero, Activity), 0, RestsUntil(hero)));

    /// <summary>0 for who may go in.</summary>
    uint RestsUntil(Hero hero) => hero.State<Trainee>().RestsUntil is var end && World.IsAhead(end, Rest) ? end : 0;

    /// <summary>The assistant uses several attempts at once, as far as attempts and passes last.</summary>
    ushort Admit(Hero hero, SysExpDungeonVo floor)
    {
        var trainee = hero.State<Trainee>();
        if (floor.level is [var lowest, ..] && hero.Level < lowest) return MapRules.Refused.TooWeak;
        if (floor.id == FreeMap)
        {
            if (trainee.HadFreeVisit) return Refused.NoAttempts;
            trainee.HadFreeVisit = true;
            Begin(hero, runs: 1);
            return ResultCodes.Done;
        }
        int left = Other<Activities>().Left(hero, Activity);
        if (floor.level is [_, var highest, ..] && hero.Level > highest) return Refused.WrongFloor;
        if (left == 0) return Refused.NoAttempts;
        if (RestsUntil(hero) > 0) return Refused.Resting;
        long affordable = floor.num == 0 ? left : hero.Goods.Count(floor.item) / floor.num;
        byte runs = (byte)Math.Clamp(Math.Min(Other<Assistant>().Runs(hero, Activity), affordable), 1, left);
        ushort code = hero.Goods.Take(new Goods(floor.item, floor.num * runs));
        if (code != ResultCodes.Done) return code;
        Begin(hero, runs);
        Other<Activities>().Count(hero, Activity, runs);
        Send(hero);
        return code;
    }
}
