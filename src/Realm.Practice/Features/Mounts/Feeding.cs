namespace Realm.Practice.Features;

/// <summary>What mounts and wings have in common: items that are fed up to a cap, lucky advances, and what monsters leave for them.</summary>
public sealed class Feeding : PracticeFeature
{
    public static class Refused
    {
        public const ushort Sated = 46809;
    }

    const int PercentDouble = 15;

    protected override void Register() { }

    /// <summary>Makes an item usable. A wish names one stack but counts all, and may ask for more than there is room.</summary>
    /// <param name="room">How many more the hero may feed.</param>
    /// <param name="fed">Counts them and tells the client.</param>
    public void Add(uint item, Func<Hero, long> room, Action<Hero, uint> fed) => Other<Bag>().AddUse(item, use =>
    {
        uint count = (uint)Math.Clamp(room(use.Hero), 0, use.Count);
        ushort code = count == 0 ? Refused.Sated : use.Hero.Goods.Take(new Goods(item, count));
        if (code != ResultCodes.Done) return code;
        fed(use.Hero, count);
        use.Hero.Remeasure();
        return code;
    });

    public ushort FeedOne(Hero hero, uint item) => hero.Goods.Bag.Items.Find(stack => stack.GoodsId == item) is { } held
        ? Other<Bag>().Use(hero, held, 1).Code : Inventory.Refused.NotEnough;

    /// <summary>A growth item lists [what must be reached, cap]; who has reached nothing may feed none.</summary>
    public uint CapOf(uint item, int reached) =>
        Pairs(Rules.Row<SysItemVo>(item)?.other).LastOrDefault(step => step[0] <= reached)?[1] ?? 0;

    public IEnumerable<uint[]> Gains(uint item, uint count) =>
        count == 0 ? [] : Pairs(Rules.Row<SysItemVo>(item)?.attr).Select(gain => (uint[])[gain[0], gain[1] * count]);

    static IEnumerable<uint[]> Pairs(string? text) => ItemUse.Numbers(text ?? "").Chunk(2).Where(pair => pair.Length == 2);

    public bool IsDouble() => Other<Loot>().Lucky(PercentDouble);

    /// <param name="rare">What elites and bosses leave instead.</param>
    public IEnumerable<Goods> Finds(Beast beast, (uint Goods, int Percent)[] common, (uint Goods, int Percent)[] rare) =>
        [.. (beast.Kind.quality >= Beast.Elite ? rare : common).Where(find => Other<Loot>().Lucky(find.Percent))
            .Select(find => new Goods(find.Goods))];
}
