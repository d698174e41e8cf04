/*
 * Keeps a hero's stable and turns it into attributes. Requests and item uses wired up in Register
 * change the Stable in the hero's state, and AddAttributes reads it back, so each change is
 * followed by Remeasure. Forage fills Exp in Advance until the bar is full, then BreakThrough pays
 * for the next level. Feeding caps and takes the aptitude and growth items, Gain adds mounts that
 * are summoned or awakened, and Saddle picks the one that Riding puts under the hero.
 */
namespace Realm.Practice.Features;

/// <summary>A hero's stable: which mounts it has, and the level, aptitude and growth that they share.</summary>
public sealed class Mounts : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 46801, NotOwned = 46802, OwnedAlready = 46803, TooWeak = 46804, BreakFirst = 46805,
            FeedFirst = 46806, AtTop = 46807, NotHere = 46808;
    }

    const uint Function = 287, Aptitude = 100403, Growth = 100404, Carrot = 100401, Cake = 100402, Basket = 100405, Horseshoe = 100406;
    /// <summary>
    /// For mounts of quality ByPower, Awaken reads activate as the power to reach; for others it is
    /// the id of the item to pay.
    /// </summary>
    const uint ByPower = 1, CarrotsOfChampion = 3;
    /// <summary>
    /// LevelOf counts a wanderer's mounts from here: level 21 gives 10 - 10 + 1 = 1, level 60 gives
    /// 30 - 10 + 1 = 21.
    /// </summary>
    const int LevelOfMounts = 21;
    const int Bridle = 9, BridleOfMount = 2;

    sealed class Stable
    {
        public ushort Level { get; set; }
        /// <summary>
        /// May stand above the bar, since the last forage can overshoot it; BreakThrough carries
        /// the rest over.
        /// </summary>
        public uint Exp { get; set; }
        public uint Talent { get; set; }
        public uint Grown { get; set; }
        /// <summary>
        /// The id of the chosen mount, 0 before the first choice. It stays while the hero is on
        /// foot; Riding keeps who sits.
        /// </summary>
        public uint InUse { get; set; }
        public List<uint> Owned { get; set; } = [];
    }

    Feeding Feeding => Other<Feeding>();

    protected override void Register()
    {
        On<Request_68_1>((hero, _) => Send(hero));
        On<Request_68_2>(Advance);
        On<Request_68_4>((hero, _) => Feeding.FeedOne(hero, Growth));
        On<Request_68_5>((hero, wish) => hero.Send(Reply_68.write_68_5(Saddle(hero, wish.mountId), wish.mountId)));
        On<Request_68_6>((hero, _) => BreakThrough(hero));
        On<Request_68_12>((hero, wish) => hero.Send(Reply_68.write_68_12(Awaken(hero, wish.mountId), wish.mountId)));
        // The level's row sets this cap, so a breakthrough can make room for more.
        Feeding.Add(Aptitude, hero => (RowOf(hero)?.aptitude_max[1] ?? 0) - Of(hero).Talent,
            (hero, count) => hero.Send(Reply_68.write_68_3(Of(hero).Talent += count)));
        // This cap follows the number of mounts owned, not their level.
        Feeding.Add(Growth, hero => Feeding.CapOf(Growth, Of(hero).Owned.Count) - Of(hero).Grown,
            (hero, count) => hero.Send(Reply_68.write_68_4(Of(hero).Grown += count)));
        foreach (var mount in Rules.Rows<SysMount>().Where(mount => mount.goods != 0))
            Other<Bag>().AddUse(mount.goods, use => Gain(use.Hero, mount, [use.Item.Some(1)]));
        Other<Bag>().AddUse(Bridle, BridleOfMount, use => Rules.Row<SysMount>(uint.Parse(use.Row.other)) is { } mount
            ? Gain(use.Hero, mount, [use.Item.Some(1)]) : ResultCodes.NotOffered);
        When<PowerChanged>(ShowPower);
        Other<Loot>().AddFinds(Finds, staples: [Carrot]);
        Other<PowerSources>().Count(this, PowerSource.Mounts);
        Order("mount LEVEL", "sets the level of the mounts", SetLevel);
    }

    static Stable Of(Hero hero) => hero.State<Stable>();

    public SysMount? InUse(Hero hero) => Rules.Row<SysMount>(Of(hero).InUse);

    /// <summary>0 before the first mount. Wanderers have fed theirs as long as they have played.</summary>
    public static int LevelOf(Hero hero) => !hero.HasOpen(Function) ? 0 : hero.IsWanderer ? hero.Level / 2 - LevelOfMounts / 2 + 1 : Of(hero).Level;

    SysMountGrow? RowOf(Hero hero, uint ahead = 0) => Rules.Row<SysMountGrow>(Of(hero).Level + ahead);
    /// <summary>
    /// The bar stands in the next level's row. At the top there is no such row, and a comparison
    /// with null is false, so the top level never counts as full.
    /// </summary>
    bool IsFull(Hero hero) => Of(hero).Exp >= RowOf(hero, ahead: 1)?.exp;

    void Send(Hero hero)
    {
        var stable = Of(hero);
        hero.Send(Reply_68.write_68_1(stable.Exp, stable.Level, IsFull(hero) ? (byte)1 : (byte)0, stable.Talent, stable.Grown, stable.InUse,
            stable.Owned.ConvertAll(id => new PMount { mountId = id })));
    }

    // ---- the level

    void Advance(Hero hero, Request_68_2 wish)
    {
        var stable = Of(hero);
        var forage = RowOf(hero)?.goods.FirstOrDefault(forage => forage[0] == wish.forageId);
        // The top is tested before the bar, and both before the forage, so past this point the
        // next row exists and Exp is below its bar.
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : RowOf(hero, ahead: 1) == null ? Refused.AtTop
            : IsFull(hero) ? Refused.BreakFirst : forage == null ? ResultCodes.NotOffered : ResultCodes.Done;
        bool doubled = false;
        if (code == ResultCodes.Done)
        {
            // Cannot wrap below zero, because a full bar was refused above. Without oneKey a
            // single item is fed, otherwise up to all that the hero holds.
            uint missing = (uint)RowOf(hero, ahead: 1)!.exp - stable.Exp, most = wish.oneKey == 0 ? 1 : hero.Goods.Count(wish.forageId);
            uint count = 0, gain = 0;
            // Stops at the item that fills the bar. With 25 missing and 10 a piece, three plain
            // ones give 30, but 10 and a doubled 20 need only two. It runs at least once, so count
            // is 1 even if none is held, and Take has the last word.
            do
            {
                bool lucky = Feeding.IsDouble();
                (doubled, gain) = (doubled || lucky, gain + (uint)forage![1] * (lucky ? 2u : 1));
            }
            while (++count < most && gain < missing);
            code = hero.Goods.Take(new Goods(wish.forageId, count));
            if (code == ResultCodes.Done)
            {
                // Added only once the goods are taken, so a refused payment leaves the bar as it
                // was.
                stable.Exp += gain;
                hero.Remeasure();
            }
        }
        hero.Send(Reply_68.write_68_2(code, stable.Exp, IsFull(hero) ? (byte)1 : (byte)0,
            doubled && code == ResultCodes.Done ? (byte)1 : (byte)0));
    }

    void BreakThrough(Hero hero)
    {
        var (stable, next) = (Of(hero), RowOf(hero, ahead: 1));
        // Take comes last in the chain, so nothing is paid at the top or before the bar is full.
        // Only the first entry of special_goods is the price.
        ushort code = next == null ? Refused.AtTop : !IsFull(hero) ? Refused.FeedFirst
            : hero.Goods.Take(next.special_goods.Take(1).Select(price => new Goods((uint)price[0], (ulong)price[1])));
        List<PMount> joined = [];
        if (code == ResultCodes.Done)
        {
            // What was fed beyond the bar counts for the next level.
            stable.Exp -= (uint)next!.exp;
            stable.Level++;
            // A level may bring a mount, 0 being none. One that the hero owns already is neither
            // added twice nor announced.
            if (next.mount != 0 && !stable.Owned.Contains((uint)next.mount)) joined.Add(new() { mountId = (uint)next.mount });
            stable.Owned.AddRange(joined.Select(mount => mount.mountId));
            hero.Remeasure();
        }
        // RowOf now reads the new level after a success, and the old one after a refusal.
        hero.Send(Reply_68.write_68_6(code, stable.Level, [.. RowOf(hero)?.skill ?? []], joined));
        // The answer does not say where the bar stands now.
        if (code == ResultCodes.Done) Send(hero);
    }

    /// <summary>
    /// Empties the bar, but leaves talent, growth and owned mounts alone; mounts that skipped
    /// levels would have brought are not added.
    /// </summary>
    void SetLevel(Hero hero, string[] words)
    {
        ushort level = ushort.Parse(words[0]);
        if (Rules.Row<SysMountGrow>(level) == null) throw new ArgumentException("Mounts have no such level.");
        (Of(hero).Level, Of(hero).Exp) = (level, 0);
        hero.Remeasure();
        Send(hero);
    }

    // ---- the mounts

    ushort Awaken(Hero hero, uint id) => Rules.Row<SysMount>(id) is not { } mount ? ResultCodes.NotOffered
        : mount.qlty != ByPower ? Gain(hero, mount, [new(mount.activate)])
        : hero.Attributes.Power < mount.activate ? Refused.TooWeak : Gain(hero, mount, []);

    ushort Gain(Hero hero, SysMount mount, Goods[] price)
    {
        // Payment is the last test, so an owned mount costs nothing. An empty price is for mounts
        // earned by power.
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : Of(hero).Owned.Contains(mount.id) ? Refused.OwnedAlready : hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        Of(hero).Owned.Add(mount.id);
        hero.Remeasure();
        // Neither answer names the stable.
        Send(hero);
        return code;
    }

    ushort Saddle(Hero hero, uint id)
    {
        if (!Of(hero).Owned.Contains(id)) return Refused.NotOwned;
        Of(hero).InUse = id;
        hero.Remeasure();
        // Must follow the change of InUse, which ChangeMount reads. It swaps the mount of a rider
        // and leaves a hero on foot there.
        Other<Riding>().ChangeMount(hero);
        return ResultCodes.Done;
    }

    /// <summary>The client looks for mounts to awaken only when it is told the whole list of attributes.</summary>
    void ShowPower(PowerChanged change)
    {
        var hero = change.Hero;
        // Tells the client only when a threshold is crossed, up or down: with activate at 5000,
        // going from 4900 to 5100 counts, from 5100 to 5300 does not.
        if (hero.Session != null && Rules.Rows<SysMount>().Any(mount =>
                mount.qlty == ByPower && change.Before >= mount.activate != hero.Attributes.Power >= mount.activate))
            hero.Send(Reply_3.write_3_4(hero.Id, hero.Whole().attr));
    }

    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (!hero.HasOpen(Function)) return [];
        // Summoning items of mounts still missing from the stable; each gets its own 2 percent
        // below.
        var callers = Rules.Rows<SysMount>().Where(mount => mount.goods != 0 && !Of(hero).Owned.Contains(mount.id));
        var lucky = Feeding.Finds(beast, common: [(Carrot, 12), (Cake, 2), (Horseshoe, 2)],
            rare: [(Cake, 50), (Horseshoe, 40), (Basket, 15), .. callers.Select(mount => (mount.goods, 2))]);
        // The hunt for champions is what the game names as the source of carrots.
        return beast.Kind.quality >= Beast.Elite ? lucky.Append(new(Carrot, CarrotsOfChampion)) : lucky;
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function) || RowOf(hero) is not { } row) return;
        var stable = Of(hero);
        sum.Add(row.attribute);
        // The item's attributes are multiplied by the amount, so each point of Exp counts as one
        // carrot, whatever forage gave it.
        sum.Add([.. Feeding.Gains(Carrot, stable.Exp), .. Feeding.Gains(Aptitude, stable.Talent), .. Feeding.Gains(Growth, stable.Grown)]);
        sum.Add(stable.Owned.SelectMany(id => Rules.Row<SysMount>(id)?.attribute ?? []));
        // The suit must match the number owned exactly; a number without a row adds nothing.
        sum.Add(Rules.Rows<SysMountSuitVo>().FirstOrDefault(suit => suit.count == stable.Owned.Count)?.attribute ?? []);
        // All owned mounts give their attributes above, but only the one in use gives its skill.
        sum.Add(row.skill.Append(InUse(hero)?.skill ?? 0).SelectMany(skill => Rules.Row<SysSkillBaseVo>(skill)?.value ?? []));
    }
}
