/*
 * Keeps the strengthening, blessing and refining of each place in the hero's Slots state, apart
 * from the pieces worn there. Register indexes the rule rows by set, place and level; a request
 * then looks up the row one level ahead, checks its conditions, takes the goods and changes the
 * slot. AddAttributes turns the stored levels into attributes through the same two tables.
 * Requests count sets from 1, while the state, the tables and the orders count from 0, so the
 * handlers subtract one on the way in.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The ten slots of each set are strengthened, with some luck, and refined, always with success. Their levels stay when the gear changes.
/// </summary>
sealed class SlotGrowth : PracticeFeature
{
    public static class Refused
    {
        public const ushort Highest = 41431, OthersFirst = 41432, NeedsStars = 41433, NeedsLevel = 41434;
    }

    const uint StrengthenFunction = 2, RefineFunction = 408, SetStep = 1000;
    const int Places = 10, Stage = 10, Certain = 10_000;

    /// <summary>What a failure adds to a slot's blessing.</summary>
    const uint Blessing = 20;

    const byte Success = 1, Failure = 0;

    static readonly AchievementGroup LevelsOfSlots = new(3, 19);

    sealed class Slot
    {
        public ushort Strength { get; set; }
        public uint Blessing { get; set; }
        public ushort Refined { get; set; }
    }

    sealed class Slots
    {
        /// <summary>By set × 100 + place.</summary>
        public SortedDictionary<int, Slot> All { get; set; } = [];

        /// <summary>
        /// Reading an absent slot also stores a new one, so callers can change what they get in
        /// place. Set 2, place 3 has the key 203.
        /// </summary>
        public Slot this[int set, int place]
        {
            get
            {
                int key = set * 100 + place;
                if (!All.TryGetValue(key, out var slot)) All[key] = slot = new();
                return slot;
            }
        }

        public int Strength(int set) => All.Where(slot => slot.Key / 100 == set).Sum(slot => slot.Value.Strength);
    }

    readonly Dictionary<(uint Set, uint Place, int Level), SysEnhance> strengths = [];
    readonly Dictionary<(uint Set, uint Place, int Level), SysRefine> refinements = [];

    protected override void Register()
    {
        // The last three digits of star are the level, so a star of 2,015 is filed under level 15;
        // the set comes from transfer.
        foreach (var row in Rules.Rows<SysEnhance>()) strengths[(row.transfer, row.pos, (int)(row.star % SetStep))] = row;
        foreach (var row in Rules.Rows<SysRefine>()) refinements[(row.transfer, row.pos, (int)(row.star % SetStep))] = row;
        Other<Equipment>().DescribeSlots((hero, set, record) =>
        {
            // This looks the slot up without the indexer, so that merely describing a set adds no
            // empty slots to the hero's state.
            if (Of(hero).All.GetValueOrDefault(set * 100 + record.pos) is { } slot)
                (record.stren, record.strenBless, record.refine) = (slot.Strength, slot.Blessing, slot.Refined);
        });
        Other<PowerSources>().Count(this, PowerSource.Equipment);
        On<Request_14_1>(Strengthen);
        On<Request_14_3>(Refine);
        On<Request_14_35>((hero, _) => hero.Send(Reply_14.write_14_35([])));
        Other<Loot>().AddFinds(Finds, staples: [Whetstone]);
        Order("strengthen SET LEVEL", "brings all slots of a set, counted from 0, to a level of strengthening",
            (hero, words) => SetAll(hero, byte.Parse(words[0]), slot => slot.Strength = ushort.Parse(words[1])));
        Order("refine SET LEVEL", "the same for refining",
            (hero, words) => SetAll(hero, byte.Parse(words[0]), slot => slot.Refined = ushort.Parse(words[1])));
    }

    static Slots Of(Hero hero) => hero.State<Slots>();

    /// <summary>The levels of all slots together.</summary>
    public static int StrengthOf(Hero hero) => Of(hero).All.Values.Sum(slot => slot.Strength);

    void SetAll(Hero hero, byte set, Action<Slot> change)
    {
        for (int place = 1; place <= Places; place++) change(Of(hero)[set, place]);
        Other<Equipment>().SendSlots(hero, set);
        hero.Remeasure();
    }

    /// <summary>Brings the slots of a wanderer to what its level allows.</summary>
    public void Train(Hero hero)
    {
        if (!hero.HasOpen(StrengthenFunction)) return;
        // The level gives the base and (place + set) % 3 makes the slots uneven: at level 30 they
        // get 4 to 6, place 1 of set 0 getting 6 − 1 = 5. Stage caps them at 10, and whatever
        // strength was there is overwritten.
        foreach (byte set in Equipment.Sets(hero))
            for (int place = 1; place <= Places; place++)
                Of(hero)[set, place].Strength = (ushort)Math.Min(Stage, hero.Level / 5 - (place + set) % 3);
        hero.Remeasure();
    }

    /// <summary>
    /// This has to hold before a slot is touched: the indexer stores whatever it is asked for, and
    /// a place above 99 would fall among the keys of another set.
    /// </summary>
    static bool Exists(Hero hero, byte set, byte place) => set >= 1 && set <= JobChanges.Of(hero) + 1 && place is >= 1 and <= Places;

    // ---- strengthening

    void Strengthen(Hero hero, Request_14_1 wish)
    {
        var (code, succeeded) =
            Exists(hero, wish.set, wish.pos) ? Strengthen(hero, wish.set - 1, wish.pos) : (ResultCodes.NotOffered, false);
        // The client reads the slots of the set when the reply comes.
        if (code == ResultCodes.Done) Other<Equipment>().SendSlots(hero, (byte)(wish.set - 1));
        // A refusal answers from a fresh slot, so strength and blessing are sent as 0 whatever the
        // hero really has.
        var slot = code == ResultCodes.Done ? Of(hero)[wish.set - 1, wish.pos] : new();
        hero.Send(Reply_14.write_14_1(code, wish.set, wish.pos, succeeded ? Success : Failure, slot.Strength, 0, slot.Blessing));
    }

    (ushort Code, bool Succeeded) Strengthen(Hero hero, int set, byte place)
    {
        var slot = Of(hero)[set, place];
        if (!hero.HasOpen(StrengthenFunction)) return (Recycling.Refused.IsClosed, false);
        if (strengths.GetValueOrDefault(((uint)set, place, slot.Strength + 1)) is not { } next) return (Refused.Highest, false);
        // Enough blessing makes success sure and swaps in the row of level pro_full, so the
        // conditions and the cost below are those of that row. If there is none, the next level
        // remains the goal.
        bool blessed = slot.Blessing >= next.pro_exp;
        if (blessed) next = strengths.GetValueOrDefault(((uint)set, place, (int)next.pro_full)) ?? next;
        // At 10, 20 and so on the rest of the set must catch up: a slot at 20 goes on only when
        // the ten together reach 200. The sum decides, so a higher slot can make up for a lower
        // one.
        if (slot.Strength > 0 && slot.Strength % Stage == 0 && Of(hero).Strength(set) < slot.Strength * Places)
            return (Refused.OthersFirst, false);
        if (Other<Equipment>().Worn(hero, (byte)set).Sum(Other<Equipment>().Stars) < next.condition) return (Refused.NeedsStars, false);
        if (hero.Level < next.lvl) return (Refused.NeedsLevel, false);
        ushort code = hero.Goods.Take(new(next.goods1, next.goodsnum1), new(next.goods2, next.goodsnum2));
        if (code != ResultCodes.Done) return (code, false);

        // The goods are spent by now, and a failure still returns Done. It adds 20 to the
        // blessing, so where pro_exp is 100, five failures from zero make the sixth try sure.
        bool succeeded = blessed || World.Chance.Next(Certain) < next.chance;
        if (succeeded)
        {
            (slot.Strength, slot.Blessing) = ((ushort)(next.star % SetStep), 0);
            Other<Achievements>().Raise(hero, LevelsOfSlots, (uint)Of(hero).All.Values.Sum(one => one.Strength));
            hero.Remeasure();
        }
        else slot.Blessing += Blessing;
        return (code, succeeded);
    }

    // ---- refining

    void Refine(Hero hero, Request_14_3 wish)
    {
        ushort code = Exists(hero, wish.set, wish.pos) ? Refine(hero, wish.set - 1, wish.pos) : ResultCodes.NotOffered;
        if (code == ResultCodes.Done) Other<Equipment>().SendSlots(hero, (byte)(wish.set - 1));
        ushort level = code == ResultCodes.Done ? Of(hero)[wish.set - 1, wish.pos].Refined : (ushort)0;
        hero.Send(Reply_14.write_14_3(code, wish.set, wish.pos, level));
    }

    /// <summary>
    /// There is no roll here: once the goods are taken, the level rises by one. The checks come
    /// before Take, so a refusal by them costs nothing.
    /// </summary>
    ushort Refine(Hero hero, int set, byte place)
    {
        var slot = Of(hero)[set, place];
        if (!hero.HasOpen(RefineFunction)) return Recycling.Refused.IsClosed;
        if (refinements.GetValueOrDefault(((uint)set, place, slot.Refined + 1)) is not { } next) return Refused.Highest;
        if (hero.Level < next.lvl) return Refused.NeedsLevel;
        ushort code = hero.Goods.Take(new(next.goods1, next.goodsnum1), new(next.goods2, next.goodsnum2));
        if (code != ResultCodes.Done) return code;
        slot.Refined++;
        hero.Remeasure();
        return code;
    }

    // ---- what they give

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        int total = 0;
        foreach (var (key, slot) in Of(hero).All)
        {
            var (set, place) = ((uint)key / 100, (uint)key % 100);
            total += slot.Strength;
            sum.Add(strengths.GetValueOrDefault((set, place, slot.Strength))?.attribute ?? []);
            sum.Add(refinements.GetValueOrDefault((set, place, slot.Refined))?.attribute ?? []);
        }
        // The total runs over all sets. LastOrDefault finds the highest grade reached only while
        // the rows stand in rising order of lvl: with grades at 50, 100 and 150, a total of 120
        // gets that of 100.
        if (total > 0) sum.Add(Rules.Rows<SysEnhanceSuit>().LastOrDefault(grade => grade.lvl <= total)?.attribute ?? []);
    }

    // ---- where the stones come from

    const uint Whetstone = 100001;

    /// <summary>From these levels on, monsters leave the second and the third kind of stones.</summary>
    static readonly int[] finer = [34, 45];

    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (!hero.HasOpen(StrengthenFunction)) yield break;
        // None is finer than the slots of a set can use, or whoever began late would never begin.
        byte[] sets = [.. Equipment.Sets(hero)];
        // One of the hero's sets is drawn, and every 100 levels in it allow one finer kind. A set
        // with 230 could use the third kind, but a monster of level 40 reaches only the first
        // bound, so the smaller step, 1, gives stone 100002.
        int usable = Of(hero).Strength(sets[World.Chance.Next(sets.Length)]) / (Stage * Places);
        uint stone = Whetstone + (uint)Math.Min(usable, finer.Count(level => beast.Kind.lvl >= level));
        if (beast.Kind.quality == Beast.Boss) yield return new(stone, 8);
        else if (beast.Kind.quality == Beast.Elite) yield return new(stone, 3);
        else if (Other<Loot>().Lucky(12)) yield return new(stone);
    }
}
