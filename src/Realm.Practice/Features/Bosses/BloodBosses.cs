namespace Realm.Practice.Features;

/// <summary>The blood bosses, who deal only with heroes in strong enough blood gear. A few attempts a day, and more for writs and diamonds.</summary>
sealed class BloodBosses : PracticeFeature
{
    static class Refused
    {
        public const ushort NoAttempts = 56301, GearTooWeak = 56302, NoPurchases = 56303;
    }

    const uint Function = 364, Ticket = 100618, Prices = 1041;
    const byte PurchaseKind = 4, AttemptsADay = 3;
    const ushort ResultWindow = 17;
    /// <summary>Clients count only minutes and seconds, so all are back within the hour.</summary>
    const double Rest = 900, RestAFloor = 300;
    static readonly AchievementGroup beaten = new(4, 8);

    sealed class Count
    {
        public int Used { get; set; }
        public int Added { get; set; }
        public byte Bought { get; set; }
    }

    sealed class BloodRules(PracticeWorld world, BloodBosses bosses, SysBossFight boss) : BossRules(world, boss)
    {
        protected override double Rest => BloodBosses.Rest + RestAFloor * (Boss.floor - 1);
        protected override uint Function => BloodBosses.Function;

        protected override ushort Check(Hero hero) => AttemptsOf(hero) == 0 ? BloodBosses.Refused.NoAttempts
            : World.Feature<BloodGear>().Power(hero) < Boss.score ? BloodBosses.Refused.GearTooWeak : ResultCodes.Done;

        /// <summary>The panel over the fight reads the one, the result the other.</summary>
        protected override void ShowOwner(Hero to, Hero? owner)
        {
            var seen = owner?.Seen();
            var (id, name, sex, job, turn, icon) = (owner?.Id ?? 0, owner?.Name ?? "", seen?.sex ?? 0, seen?.job ?? 0,
                owner == null ? (byte)0 : JobChanges.Of(owner), seen?.customIcon ?? "");
            to.Send(Reply_163.write_163_3(id, name, sex, job, turn, icon));
            to.Send(Reply_157.write_157_5(id, name, sex, job, turn, icon));
        }

        protected override int UseAttempts(Hero hero)
        {
            if (AttemptsOf(hero) == 0) return 0;
            hero.Today<Count>().Used++;
            bosses.Send(hero);
            return 1;
        }

        protected override void Pay(Hero hero, bool ownsIt, int attempts)
        {
            var spoils = Spoils(hero, ownsIt, attempts);
            hero.Goods.Grant(spoils);
            if (ownsIt)
            {
                Hunts.Write(hero, Boss, spoils);
                World.Feature<Achievements>().Add(hero, beaten);
            }
            Bag.ShowGains(hero, spoils, ResultWindow);
        }
    }

    IEnumerable<SysBossFight> Bosses => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Blood);

    protected override void Register()
    {
        On<Request_163_1>((hero, _) => Send(hero));
        When<BossAwake>(awake => TellAll(awake.Boss));
        When<BossFallen>(fallen => TellAll(fallen.Boss));
        When<DayChanged>(day => Send(day.Hero));
        // Clients show the number that they know when the writ leaves the bag, so that they must hear of it before.
        Other<Bag>().AddUse(Ticket, use =>
        {
            ushort code = use.Hero.Goods.Check([new Goods(Ticket, use.Count)], []);
            if (code != ResultCodes.Done) return code;
            var today = use.Hero.Today<Count>();
            today.Added += use.Count;
            Send(use.Hero);
            return use.Spend();
        });
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) =>
        {
            ushort code = Buy(hero);
            if (code == ResultCodes.Done) Send(hero);
            hero.Send(Reply_136.write_136_4(code));
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Bosses.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new BloodRules(World, this, boss) : null;

    static int AttemptsOf(Hero hero)
    {
        var today = hero.Today<Count>();
        return Math.Max(0, AttemptsADay + today.Added + today.Bought - today.Used);
    }

    ushort Buy(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        var today = hero.Today<Count>();
        if (Rules.Row<SysMiscClient>(Prices)?.num is not [[var money, var most, _, .. { Length: > 0 } prices], ..] || today.Bought >= most) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(new Goods(money, prices[Math.Min(today.Bought, prices.Length - 1)]));
        if (code == ResultCodes.Done) today.Bought++;
        return code;
    }

    void TellAll(SysBossFight boss)
    {
        if (boss.group != BossHunts.Blood) return;
        foreach (var hero in World.Heroes.Playing) Send(hero);
    }

    void Send(Hero hero) => hero.Send(Reply_163.write_163_1(
        [.. Bosses.Select(boss => new PBossSimple { bossId = boss.monster, rebornTime = Other<Lairs>().Of(BossRules.LairOf(boss.monster)).Returns })],
        (byte)Math.Min(byte.MaxValue, AttemptsOf(hero)), hero.Today<Count>().Bought));
}
