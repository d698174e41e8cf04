/*
 * Keeps the level of a hero's bloodline, the souls claimed on the way and the one that is worn,
 * and hands out blood experience for the hero's own experience or for drinks. Rise pays for the
 * next level and then tells BloodRisen, on which BloodTalents lets its artifacts grow. Wear both
 * claims a soul and puts it on, and Rise waits until the soul of the present level is claimed.
 * Exchange and Drink are limited by the day through Left and Count, which share the Ways of the
 * hero.
 */
namespace Realm.Practice.Features;

/// <summary>A bloodline has reached another level.</summary>
public sealed record BloodRisen(Hero Hero) : WorldEvent;

/// <summary>A hero's bloodline: steps that are paid with blood experience, and the souls that wake on the way.</summary>
public sealed class Bloodline : PracticeFeature
{
    static class Refused
    {
        public const ushort TooYoung = 53701, AtTop = 53702, HeroTooYoung = 53703, SoulSleeps = 53704, ClaimFirst = 53705,
            NoExchangeLeft = 53706, LittleExperience = 53707, NoUseLeft = 53708;
    }

    const uint Function = 410, SoulKind = 1, Whole = 10_000;
    /// <summary>The hero's own experience, among the ways to blood experience.</summary>
    const uint OwnExperience = 0;
    const uint Phial = 100613, Flask = 100614, Drop = 7031, Vial = 7032, UsesADay = 10;
    const int PercentPhial = 2, PercentPhialOfElite = 40, PercentFlaskOfElite = 8, PercentDropOfElite = 15;

    sealed class Lineage
    {
        public ushort Level { get; set; }
        public List<uint> Souls { get; set; } = [];
        /// <summary>The soul that is worn, or 0.</summary>
        public uint Worn { get; set; }
    }

    /// <summary>
    /// Keyed by the goods id of a drink, or by OwnExperience for the exchange, so each way has its
    /// own count.
    /// </summary>
    sealed class Ways
    {
        /// <summary>How often each was used.</summary>
        public SortedDictionary<uint, uint> Used { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_137_1>((hero, _) => Send(hero));
        // Arguments are evaluated from left to right, so level and blood experience are read after
        // Rise has changed them. The reply to the exchange below relies on the same order.
        On<Request_137_2>((hero, _) => hero.Send(Reply_137.write_137_2(Rise(hero), Of(hero).Level, Owned(hero))));
        On<Request_137_4>((hero, _) => SendSouls(hero));
        On<Request_137_5>((hero, wish) => hero.Send(Reply_137.write_137_5(Wear(hero, wish.id), wish.id)));
        On<Request_137_9>((hero, _) => SendWays(hero));
        On<Request_137_10>((hero, _) => hero.Send(Reply_137.write_137_10(Exchange(hero), hero.Character.Exp, Left(hero, OwnExperience))));
        When<GoodsChanged>(change =>
        {
            if (change.GoodsId == Money.BloodExperience) change.Hero.Send(Reply_137.write_137_3(Owned(change.Hero)));
        });
        When<DayChanged>(change =>
        {
            if (change.Hero.Session != null && change.Hero.HasOpen(Function)) SendWays(change.Hero);
        });
        foreach (uint drink in (uint[])[Phial, Flask, Drop, Vial]) Other<Bag>().AddUse(drink, Drink);
        Other<Loot>().AddFinds(Finds, staples: [Phial]);
        Other<PowerSources>().Count(this, PowerSource.Bloodline);
        Order("blood LEVEL", "sets the level of the bloodline, with the souls on the way", SetLevel);
    }

    static Lineage Of(Hero hero) => hero.State<Lineage>();
    static uint Owned(Hero hero) => hero.Goods.Count(Money.BloodExperience);

    /// <summary>What talents and blood gear ask for. Wanderers have none.</summary>
    public static int LevelOf(Hero hero) => hero.IsWanderer ? 0 : Of(hero).Level;

    /// <summary>
    /// Null where the table has no such level; with ahead at 1 that marks the top.
    /// </summary>
    SysBlood? RowOf(Hero hero, uint ahead = 0) => Rules.Row<SysBlood>(Of(hero).Level + ahead);

    static void Send(Hero hero) => hero.Send(Reply_137.write_137_1(Of(hero).Level, Owned(hero)));
    static void SendSouls(Hero hero) => hero.Send(Reply_137.write_137_4(Of(hero).Souls));

    // ---- the level

    ushort Rise(Hero hero)
    {
        // Payment stands last, so that no refusal costs anything. The unclaimed soul must block
        // the rise: Waking looks only at the row of the present level, and one level higher this
        // soul could no longer be claimed.
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung
            : RowOf(hero, ahead: 1) is not { } next ? Refused.AtTop
            : Waking(hero) != 0 ? Refused.ClaimFirst
            : hero.Level < next.r_level ? Refused.HeroTooYoung
            : hero.Goods.Take(new Goods(Money.BloodExperience, next.b_exp));
        if (code != ResultCodes.Done) return code;
        Of(hero).Level++;
        hero.Remeasure();
        // Told only after the level is raised, because listeners read it through LevelOf.
        World.Tell(new BloodRisen(hero));
        return code;
    }

    void SetLevel(Hero hero, string[] words)
    {
        ushort level = ushort.Parse(words[0]);
        if (Rules.Row<SysBlood>(level) == null) throw new ArgumentException("The bloodline has no such level.");
        Of(hero).Level = level;
        // Rebuilds the list from the levels strictly below, so a soul of the level itself is not
        // included.
        Of(hero).Souls = [.. Rules.Rows<SysBlood>().Where(row => row.soul != 0 && row.level < level).Select(row => row.soul)];
        // If the worn soul is not in the new list, or none was worn, the last one is put on; with
        // an empty list that is 0.
        if (!Of(hero).Souls.Contains(Of(hero).Worn)) Of(hero).Worn = Of(hero).Souls.LastOrDefault();
        hero.Remeasure();
        hero.Send(Reply_3.write_3_1(hero.Whole()));
        SendSouls(hero);
        Send(hero);
        World.Tell(new BloodRisen(hero));
    }

    // ---- the souls

    /// <summary>The soul that the present level grants and that is not claimed yet, or 0.</summary>
    uint Waking(Hero hero) =>
        RowOf(hero, ahead: 1) != null && RowOf(hero) is { soul: not 0 and var soul } && !Of(hero).Souls.Contains(soul) ? soul : 0;

    /// <summary>
    /// A soul already owned is simply worn. Any other must be the one that Waking names, and is
    /// claimed on the way.
    /// </summary>
    ushort Wear(Hero hero, uint soul)
    {
        var blood = Of(hero);
        if (!blood.Souls.Contains(soul))
        {
            if (!hero.HasOpen(Function)) return Refused.TooYoung;
            // Waking gives 0 when nothing waits, so without the first test a wish for soul 0 would
            // match it and be added as a soul.
            if (soul == 0 || soul != Waking(hero)) return Refused.SoulSleeps;
            blood.Souls.Add(soul);
            // A client that does not know yet that it has this soul would ask for it once more.
            SendSouls(hero);
        }
        blood.Worn = soul;
        hero.Remeasure();
        return ResultCodes.Done;
    }

    // ---- the ways to blood experience

    uint MostOf(Hero hero, uint way) => way == OwnExperience ? Rules.Row<SysBloodTrans>(hero.Level)?.limit ?? 0 : UsesADay;
    /// <summary>
    /// Counted in long, since unsigned numbers would wrap: a limit of 3 with 4 used gives -1 and so
    /// 0, not some four billion.
    /// </summary>
    uint Left(Hero hero, uint way) => (uint)Math.Max(0, (long)MostOf(hero, way) - hero.Today<Ways>().Used.GetValueOrDefault(way));
    static void Count(Hero hero, uint way, uint uses) => hero.Today<Ways>().Used[way] = hero.Today<Ways>().Used.GetValueOrDefault(way) + uses;

    /// <summary>
    /// Sends what is left of each way today, not what was used.
    /// </summary>
    void SendWays(Hero hero) => hero.Send(Reply_137.write_137_9(
        [.. ((uint[])[OwnExperience, Phial, Flask]).Select(way => new PKeyValue { key = way, val = Left(hero, way) })]));

    ushort Exchange(Hero hero)
    {
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        if (Left(hero, OwnExperience) == 0 || Rules.Row<SysBloodTrans>(hero.Level) is not { } rate) return Refused.NoExchangeLeft;
        // The price is a share of the full experience of the hero's level, in ten-thousandths:
        // 2,000 at a rate of 500 costs 100. It multiplies before it divides, so that whole numbers
        // do not lose the share. A failed Spend returns before the use is counted.
        if (!Other<Growth>().Spend(hero, Other<Growth>().ExpFull(hero.Level) * rate.consume / Whole)) return Refused.LittleExperience;
        Count(hero, OwnExperience, 1);
        hero.Goods.Grant(new Goods(Money.BloodExperience, rate.trans));
        return ResultCodes.Done;
    }

    /// <summary>Of more than a day allows, only so many are drunk.</summary>
    ushort Drink(ItemUse use)
    {
        var hero = use.Hero;
        // With 4 phials drunk today and 15 offered, 6 are drunk and 9 stay in the bag. The count
        // cannot pass UsesADay, so it fits the ushort below.
        uint drink = use.Item.GoodsId, count = Math.Min(use.Count, Left(hero, drink));
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        if (count == 0) return Refused.NoUseLeft;
        // Drinks and blood experience change hands in one trade, and the uses are counted only
        // when it succeeds.
        ushort code = hero.Goods.Trade([use.Item.Some((ushort)count)], [new(Money.BloodExperience, count * ulong.Parse(use.Row.other))]);
        if (code != ResultCodes.Done) return code;
        Count(hero, drink, count);
        SendWays(hero);
        return code;
    }

    IEnumerable<Goods> Finds(Hero hero, Beast beast) => hero.HasOpen(Function)
        ? Other<Feeding>().Finds(beast, common: [(Phial, PercentPhial)], rare: [(Phial, PercentPhialOfElite), (Flask, PercentFlaskOfElite), (Drop, PercentDropOfElite)])
        : [];

    // ---- what it adds

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        // All claimed souls add their attributes, worn or not; wearing one matters only for how
        // the hero is described.
        if (hero.IsWanderer || !hero.HasOpen(Function)) return;
        sum.Add(RowOf(hero)?.attribute ?? []);
        sum.Add(Of(hero).Souls.SelectMany(soul => Rules.Row<SysBloodSoul>(soul)?.attribute ?? []));
    }

    /// <summary>
    /// Both descriptions, that of the role and that on the map, show the worn soul in the same way.
    /// </summary>
    protected internal override void Describe(Hero hero, PRoleAttr record) => AddSoul(hero, record.adornList);
    protected internal override void Describe(Hero hero, PMapRole record) => AddSoul(hero, record.adornList);

    static void AddSoul(Hero hero, List<PKeyValue> adorned)
    {
        // The pattern tests for 0 and names the value at once; without a worn soul no entry is
        // added.
        if (!hero.IsWanderer && Of(hero).Worn is not 0 and var soul) adorned.Add(new() { key = SoulKind, val = soul });
    }
}
