namespace Realm.Practice.Features;

/// <summary>
/// Guardians: each belongs to a set of equipment and is worn with it. It learns in its hero's fights, and everybody
/// sees the one of the highest set.
/// </summary>
sealed class Guardians : PracticeFeature
{
    public static class Refused
    {
        public const ushort NeedsJobChange = 57001, NotWorn = 57002;
    }

    /// <summary>The store of the worn guardians. The cell is the set, from 1 on.</summary>
    public const byte Worn = 111;
    const byte GuardianKey = 41;

    /// <summary>The client hears of what a guardian has learnt whenever its bar has grown by such a part.</summary>
    const uint PartsOfBar = 10;
    /// <summary>Every third wanderer from this level on has the first of all guardians.</summary>
    const int WanderersFrom = 30, OneIn = 3;

    protected override void Register()
    {
        On<Request_170_1>((hero, _) => hero.Send(Reply_170.write_170_1([.. Of(hero).Select(item => Record(hero, item))])));
        On<Request_170_3>((hero, wish) => PutOn(hero, wish.id));
        On<Request_170_4>((hero, wish) => TakeOff(hero, wish.id));
        When<Killed>(killed => Learn(killed.Hero, killed.Beast.Kind.quality switch { Beast.Boss => 20u, Beast.Elite => 5u, _ => 1u }));
        Order("guardian EXPERIENCE", "teaches the worn guardians", (hero, words) => Learn(hero, uint.Parse(words[0])));
    }

    static List<Item> Of(Hero hero) => hero.Goods[Worn].Items;
    public static IEnumerable<Item> Of(Hero hero, byte set) => Of(hero).Where(item => item.Cell == set + 1);

    static PGuarder Record(Hero hero, Item item) => new() { set = item.Cell, guarder = hero.Goods.Record(item) };
    static PGuarder Nobody => new() { guarder = new() };

    /// <summary>The item's <c>other</c> names its guardian.</summary>
    SysGuarder? RowOf(Item item) =>
        IsGuardian(item) && uint.TryParse(Rules.Row<SysItemVo>(item.GoodsId)?.other, out uint id) ? Rules.Row<SysGuarder>(id) : null;

    bool IsGuardian(Item item) => Rules.Row<SysItemVo>(item.GoodsId) is { type: 25, subtype: 1 };

    // ---- wearing

    /// <summary>Puts on a guardian of the bag; whom it replaces goes back there.</summary>
    void PutOn(Hero hero, uint id)
    {
        var item = hero.Goods.Bag.Find(id);
        if (Forbids(hero, item) is var code and not ResultCodes.Done) hero.Send(Reply_170.write_170_3(code, Nobody));
        else Wear(hero, item!);
    }

    ushort Forbids(Hero hero, Item? item) =>
        item == null || RowOf(item) is not { } row ? ResultCodes.NotOffered
        : JobChanges.Of(hero) < row.reborn ? Refused.NeedsJobChange : ResultCodes.Done;

    /// <summary>What was made of a worn guardian takes its place, if the hero may wear it already.</summary>
    public void Follow(Hero hero, Item heir)
    {
        if (Forbids(hero, heir) == ResultCodes.Done) Wear(hero, heir);
    }

    void Wear(Hero hero, Item item)
    {
        var goods = hero.Goods;
        byte left = item.Cell, set = (byte)(RowOf(item)!.reborn + 1);
        goods.Remove(item, Store.Bag);
        if (Of(hero).Find(worn => worn.Cell == set) is { } old)
        {
            Of(hero).Remove(old);
            goods.PutBack(old, left);
        }
        item.Cell = set;
        Of(hero).Add(item);
        hero.Send(Reply_170.write_170_3(ResultCodes.Done, Record(hero, item)));
        Changed(hero);
    }

    void TakeOff(Hero hero, uint id)
    {
        var (item, bag) = (Of(hero).Find(worn => worn.Id == id), hero.Goods.Bag);
        ushort code = item == null ? Refused.NotWorn : !bag.FreeCells().Any() ? Inventory.Refused.BagIsFull : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_170.write_170_4(code, Nobody));
            return;
        }
        GiveUp(hero, item!);
        hero.Goods.PutBack(item!, bag.FreeCells().First());
    }

    /// <summary>Takes a worn guardian away, say because something is made of it.</summary>
    public void GiveUp(Hero hero, Item item)
    {
        var record = Record(hero, item);
        Of(hero).Remove(item);
        hero.Send(Reply_170.write_170_4(ResultCodes.Done, record));
        Changed(hero);
    }

    void Changed(Hero hero)
    {
        hero.Show(GuardianKey, Shown(hero));
        hero.Remeasure();
    }

    // ---- learning

    void Learn(Hero hero, uint experience)
    {
        if (hero.IsWanderer || hero.Goods[Worn].Items.Count == 0) return;
        bool rose = false;
        List<PGuarder> told = [];
        foreach (var item in Of(hero))
        {
            if (Need(item) is not { } need) continue;
            uint before = item.Lessons * PartsOfBar / need;
            item.Lessons += experience;
            while (Need(item) is { } full && item.Lessons >= full)
            {
                item.Lessons -= full;
                item.LevelsLearnt++;
                rose = true;
            }
            // At the top there is nothing left to learn.
            if (Need(item) == null) item.Lessons = 0;
            if (rose || item.Lessons * PartsOfBar / need != before) told.Add(Record(hero, item));
        }
        if (told.Count > 0) hero.Send(Reply_170.write_170_2(told));
        if (rose) hero.Remeasure();
    }

    static uint LevelOf(Item item) => item.LevelsLearnt + 1u;

    /// <summary>What it takes to the next level; none at the top.</summary>
    uint? Need(Item item)
    {
        if (RowOf(item) is not { } row) return null;
        var curve = Rules.Rows<SysGuarderExp>().Where(step => step.id == row.type).ToList();
        uint level = LevelOf(item);
        bool isTop = !curve.Exists(step => step.level == level + 1);
        return !isTop && curve.Find(step => step.level == level) is { exp: > 0 } now ? now.exp : null;
    }

    // ---- what they count for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (var item in Of(hero))
        {
            if (RowOf(item) is not { } row) continue;
            sum.Add([.. row.attribute, .. row.skill.SelectMany(skill => Rules.Row<SysSkillBaseVo>(skill)?.value ?? [])]);
            foreach (var grown in row.grow_attribute.SelectMany(group => group))
                if (grown is [var attribute, var first, var step, ..]) sum.Add(attribute, first + LevelOf(item) * step);
        }
    }

    uint Shown(Hero hero)
    {
        if (!hero.IsWanderer) return Of(hero).OrderBy(item => item.Cell).Select(RowOf).LastOrDefault()?.id ?? 0;
        if (hero.Level < WanderersFrom || hero.Id % OneIn != 0) return 0;
        return Rules.Rows<SysGuarder>().FirstOrDefault(row => row.item != 0)?.id ?? 0;
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.guarder = Shown(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.guarder = Shown(hero);

    protected internal override void Describe(Item item, PGoods record)
    {
        if (IsGuardian(item)) (record.star, record.praise) = ((byte)LevelOf(item), item.Lessons);
    }
}
