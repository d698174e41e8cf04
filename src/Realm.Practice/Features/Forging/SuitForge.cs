/*
 * Forged keeps levels by suit and slot, and Forge raises them one at a time for the goods that the
 * next level's row names. AddAttributes turns them into values suit by suit: slot values first,
 * then the bonuses for several slots, then the suit's own boosts. Clients see the same levels as
 * prefixes on the slots of set 0, so a success sends those slots again.
 */
namespace Realm.Practice.Features;

/// <summary>The ten slots of the first set are forged level by level in each suit, whatever is worn in them.</summary>
sealed class SuitForge : PracticeFeature
{
    public static class Refused
    {
        public const ushort Highest = 41424, NeedsEarlierSuit = 41425;
    }

    const uint Function = 435, SuitStep = 1000, LevelStep = 10, Places = 10, SuitHp = 284, SuitAttack = 285;
    const float Whole = 10_000;

    sealed class Forged
    {
        /// <summary>By suit, then by slot.</summary>
        public SortedDictionary<uint, SortedDictionary<uint, uint>> Levels { get; set; } = [];
    }

    protected override void Register()
    {
        Other<Equipment>().DescribeSlots((hero, set, slot) => slot.prefix = set == 0 ? Prefix(hero, slot.pos) : []);
        Other<PowerSources>().Count(this, PowerSource.Equipment);
        On<Request_14_49>((hero, wish) =>
        {
            ushort code = Forge(hero, wish.suitId, wish.pos);
            hero.Send(Reply_14.write_14_49(code, wish.pos, Prefix(hero, wish.pos)));
            if (code == ResultCodes.Done) Other<Equipment>().SendSlots(hero, 0);
        });
    }

    static uint LevelOf(Hero hero, uint suit, uint pos) => hero.State<Forged>().Levels.GetValueOrDefault(suit)?.GetValueOrDefault(pos) ?? 0;

    static List<PKeyValue> Prefix(Hero hero, uint pos) => [.. hero.State<Forged>().Levels.Where(suit => suit.Value.ContainsKey(pos))
        .Select(suit => new PKeyValue { key = suit.Key, val = suit.Value[pos] })];

    /// <summary>
    /// Suit 2, level 3, slot 4 is row 2034. Slots run from 1 to 10, so slot 10 of a level ends just
    /// before slot 1 of the next.
    /// </summary>
    SysSuit? Row(uint suit, uint level, uint pos) => Rules.Row<SysSuit>(suit * SuitStep + level * LevelStep + pos);

    ushort Forge(Hero hero, uint suit, uint pos)
    {
        // The range is checked first, as slot 11 of level 1 would read the row of slot 1 of level
        // 2.
        if (pos is < 1 or > Places || Row(suit, 1, pos) == null) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return Recycling.Refused.IsClosed;
        if (Row(suit, LevelOf(hero, suit, pos) + 1, pos) is not { } next) return Refused.Highest;
        // The row named by con sets a level that the same slot must have reached in that row's
        // suit; without such a row there is no condition.
        if (Rules.Row<SysSuit>(next.con) is { } needed && LevelOf(hero, needed.suit, pos) < needed.grade) return Refused.NeedsEarlierSuit;
        ushort code = hero.Goods.Take(new(next.goods1, next.goodsnum1), new(next.goods2, next.goodsnum2), new(next.goods3, next.goodsnum3));
        if (code != ResultCodes.Done) return code;
        var levels = hero.State<Forged>().Levels;
        levels.TryAdd(suit, []);
        levels[suit][pos] = next.grade;
        hero.Remeasure();
        return code;
    }

    /// <summary>
    /// Each number of slots gives the bonus of the highest level that so many reach. A suit's boosts raise only its own values.
    /// </summary>
    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (var (suit, levels) in hero.State<Forged>().Levels)
        {
            var own = new Attributes();
            foreach (var (pos, level) in levels) own.Add(Row(suit, level, pos)?.attribute ?? []);
            var reached = Rules.Rows<SysSuitAttVo>()
                .Where(row => row.suit == suit && levels.Values.Count(level => level >= row.grade) >= row.num);
            // With levels 3, 3 and 2, a row for two slots at 3 and one for three slots at 2 both
            // count, while a row for two slots at 1 gives way to the one at 3.
            foreach (var tier in reached.GroupBy(row => row.num)) own.Add(tier.MaxBy(row => row.grade)!.attribute);
            foreach (var line in own.Pairs().Where(line => line.key is not (SuitHp or SuitAttack)))
            {
                // Boosts are ten-thousandths: 5000 raises 2000 to 3000. Other attributes have a
                // boost of 0 and pass unchanged.
                ulong boost = line.key switch { Attr.Hp => own[SuitHp], Attr.AttackMin or Attr.AttackMax => own[SuitAttack], _ => 0 };
                sum.Add((uint)line.key, (ulong)(float)(line.val * (boost / Whole + 1)));
            }
        }
    }
}
