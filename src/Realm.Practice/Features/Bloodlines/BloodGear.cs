/*
 * Answers the requests about blood gear: the handlers call methods that return a result code, and
 * send it back. A worn piece lies in the store Worn, in the cell of its slot, while the slot's
 * strength and evolution are kept per hero in Slots and read through SlotOf. A change of piece or
 * slot ends in Remeasure, and AddAttributes turns pieces, slots and suits into attributes. Costs
 * are taken before a slot or piece is changed, so a refused payment leaves it as it was.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Blood gear: wearing it, growing its slots, and making, buying and resolving pieces. A piece's cell in its store is its slot, and what a
/// slot has grown to stays there for the next piece.
/// </summary>
public sealed class BloodGear : PracticeFeature
{
    static class Refused
    {
        public const ushort TooYoung = 53721, SlotSealed = 53722, NothingWorn = 53723, AtTop = 53724, StrengthenFirst = 53725, NoRecipe = 53726;
    }

    public const byte Worn = 23;

    /// <summary>
    /// Evolution gives its share in parts of Whole: 2500 on a piece's own 800 adds 800 * 2500 /
    /// 10,000 = 200, rounded down.
    /// </summary>
    const uint Function = 545, Chips = 900045, Whole = 10_000;
    const int Kind = 8, SuitKind = 3;

    sealed class Slot
    {
        public ushort Strength { get; set; }
        public ushort Evolution { get; set; }
    }

    sealed class Slots
    {
        public SortedDictionary<byte, Slot> All { get; set; } = [];
    }

    /// <summary>Every slot that pieces are made for.</summary>
    byte[] Places => field ??= [.. Rules.Rows<SysBloodActivate>().Select(row => (byte)row.pos)];

    protected override void Register()
    {
        On<Request_5_43>((hero, wish) => hero.Send(Reply_5.write_5_43(PutOn(hero, wish.id))));
        On<Request_5_44>((hero, wish) => hero.Send(Reply_5.write_5_44(TakeOff(hero, wish.id))));
        // Arguments are worked out from left to right, so the strength read here is already the
        // new one.
        On<Request_14_53>((hero, wish) => hero.Send(Reply_14.write_14_53(Strengthen(hero, wish.pos), wish.pos, SlotOf(hero, wish.pos).Strength)));
        On<Request_14_54>((hero, wish) => hero.Send(Reply_14.write_14_54(Evolve(hero, wish.pos), wish.pos, SlotOf(hero, wish.pos).Evolution)));
        On<Request_14_55>((hero, _) => hero.Send(Reply_14.write_14_55([.. Places.Select(place => new PBloodEquipPos
        {
            pos = place, stren = SlotOf(hero, place).Strength, evolve = SlotOf(hero, place).Evolution,
        })])));
        On<Request_14_56>((hero, wish) => hero.Send(Reply_14.write_14_56(Buy(hero, wish.goodsId))));
        On<Request_14_57>((hero, wish) =>
        {
            var (code, gains) = Resolve(hero, wish.list);
            hero.Send(Reply_14.write_14_57(code, Goods.Records(gains)));
        });
        On<Request_14_58>((hero, wish) => hero.Send(Reply_14.write_14_58(Combine(hero, wish.pos))));
        When<Entered>(entered => SendChips(entered.Hero));
        When<GoodsChanged>(change =>
        {
            if (change.GoodsId == Chips) SendChips(change.Hero);
        });
        Other<PowerSources>().Count(this, PowerSource.Bloodline);
        Order("bloodgear GRADE", "gives blood gear of a grade for every slot that is open, and puts it on", (hero, words) =>
        {
            int grade = int.Parse(words[0]);
            // After each gift the last item in the bag is taken for the piece just given, so this
            // relies on Give adding at the end. Pieces for sealed slots, or that cannot be given,
            // are passed over.
            foreach (var piece in Rules.Rows<SysEquipVo>().Where(row => row.type == Kind && row.grade == grade))
                if (Other<BloodRuin>().HasOpened(hero, (byte)piece.pos) && hero.Goods.Give(new Goods((uint)piece.id)) == ResultCodes.Done)
                    PutOn(hero, hero.Goods.Bag.Items[^1].Id);
        });
    }

    static void SendChips(Hero hero) => hero.Send(Reply_137.write_137_14(hero.Goods.Count(Chips)));

    SysEquipVo? RowOf(Item item) => Rules.Row<SysEquipVo>(item.GoodsId);
    static Item? WornIn(Hero hero, byte place) => hero.Goods[Worn].Items.Find(piece => piece.Cell == place);
    /// <summary>
    /// For a slot that has never grown this is a new Slot that is stored nowhere, so use it for
    /// reading only.
    /// </summary>
    static Slot SlotOf(Hero hero, byte place) => hero.State<Slots>().All.GetValueOrDefault(place) ?? new();
    /// <summary>
    /// Stores the slot before handing it out; without this, the first level a slot gains would be
    /// lost.
    /// </summary>
    static Slot KeptSlot(Hero hero, byte place) => hero.State<Slots>().All[place] = SlotOf(hero, place);

    SysBloodEnhance? Enhancement(byte place, int level) => Rules.Rows<SysBloodEnhance>().FirstOrDefault(row => row.pos == place && row.lvl == level);
    SysBloodEvolve? Evolution(byte place, int level) => Rules.Rows<SysBloodEvolve>().FirstOrDefault(row => row.pos == place && row.lvl == level);

    // ---- wearing it

    ushort PutOn(Hero hero, uint id)
    {
        // Looks in the bag only, so the id of a piece already worn is refused, as are goods of
        // another type.
        if (hero.Goods.Bag.Find(id) is not { } item || RowOf(item) is not { type: Kind } row) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        byte place = (byte)row.pos;
        if (!Other<BloodRuin>().HasOpened(hero, place)) return Refused.SlotSealed;
        hero.Goods.Wear(item, Worn, place, WornIn(hero, place));
        hero.Goods.Send(Worn, item);
        hero.Remeasure();
        return ResultCodes.Done;
    }

    static ushort TakeOff(Hero hero, uint id)
    {
        ushort code = hero.Goods.TakeOff(id, Worn);
        if (code == ResultCodes.Done) hero.Remeasure();
        return code;
    }

    // ---- the slots

    ushort Strengthen(Hero hero, byte place)
    {
        if (WornIn(hero, place) == null) return Refused.NothingWorn;
        // The row of the next level holds the cost, and a missing row means the top: at strength
        // 4, row 5 decides.
        if (Enhancement(place, SlotOf(hero, place).Strength + 1) is not { } next) return Refused.AtTop;
        ushort code = hero.Goods.Take(new Goods(next.item, next.num));
        if (code != ResultCodes.Done) return code;
        KeptSlot(hero, place).Strength++;
        hero.Remeasure();
        return code;
    }

    ushort Evolve(Hero hero, byte place)
    {
        if (WornIn(hero, place) == null) return Refused.NothingWorn;
        if (Evolution(place, SlotOf(hero, place).Evolution + 1) is not { } next) return Refused.AtTop;
        // Evolution waits for strength: a next level with condition 10 is refused at strength 9,
        // before anything is paid.
        if (SlotOf(hero, place).Strength < next.condition) return Refused.StrengthenFirst;
        ushort code = hero.Goods.Take(Goods.From([next.item]));
        if (code != ResultCodes.Done) return code;
        KeptSlot(hero, place).Evolution++;
        hero.Remeasure();
        return code;
    }

    // ---- making, buying and resolving pieces

    /// <summary>The worn piece becomes the next one, and stays in its slot.</summary>
    ushort Combine(Hero hero, byte place)
    {
        if (WornIn(hero, place) is not { } piece) return Refused.NothingWorn;
        if (Rules.Row<SysBloodEquipCombine>(RowOf(piece)!.combine) is not { } recipe) return Refused.NoRecipe;
        ushort code = hero.Goods.Take(Goods.From(recipe.formula));
        if (code != ResultCodes.Done) return code;
        // Only the goods id changes, so the item keeps its cell, and what the slot has grown to
        // goes on counting for it.
        piece.GoodsId = recipe.target[0];
        hero.Goods.Send(Worn, piece);
        hero.Remeasure();
        return code;
    }

    ushort Buy(Hero hero, uint id)
    {
        // The same id names the offer and the piece that is handed over, so an id without a row
        // cannot be bought.
        if (Rules.Row<SysBloodEquipEchange>(id) is not { } offer) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        Goods[] piece = [new(id)];
        ushort code = hero.Goods.Trade(Goods.From([offer.exchange]), piece);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, piece, RewardPopUp.Lines);
        return code;
    }

    /// <summary>All of them or none. What is worn lies in no bag, and so is safe.</summary>
    (ushort Code, Goods[] Gains) Resolve(Hero hero, List<PKeyValue> list)
    {
        // Unknown and repeated ids fall out here, so the count no longer matches the list: three
        // entries with one id twice leave two pieces, and the whole request is refused.
        List<Item> pieces = [.. list.Select(pair => hero.Goods.Bag.Find(pair.key)).OfType<Item>().Distinct()];
        if (pieces.Count == 0 || pieces.Count != list.Count || pieces.Exists(piece => RowOf(piece) is not { type: Kind })) return (ResultCodes.NotOffered, []);
        Goods[] gains = [.. pieces.SelectMany(piece => Rules.Drop((uint)RowOf(piece)!.destroy))];
        // One of each piece goes and all gains come in a single trade; if it is refused, no gains
        // are reported.
        ushort code = hero.Goods.Trade(pieces.Select(piece => piece.Some(1)), gains);
        return (code, code == ResultCodes.Done ? gains : []);
    }

    // ---- what it adds

    /// <summary>What the worn pieces are worth by themselves, as clients add it up.</summary>
    public uint Power(Hero hero) => (uint)hero.Goods[Worn].Items.Sum(piece => Other<Equipment>().Power(piece));

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        var worn = hero.Goods[Worn].Items;
        foreach (var piece in worn)
        {
            if (RowOf(piece) is not { } row) continue;
            var slot = SlotOf(hero, piece.Cell);
            // Both lists count in full, but the evolution step below enlarges only what stands in
            // attribute, not special1.
            sum.Add([.. row.attribute, .. row.special1]);
            sum.Add(Enhancement(piece.Cell, slot.Strength)?.attribute ?? []);
            // An evolved slot makes more of its piece.
            foreach (uint[] more in Evolution(piece.Cell, slot.Evolution)?.attribute ?? [])
                sum.Add(more[0], row.attribute.Where(own => own[0] == more[0]).Aggregate(0ul, (all, own) => all + own[1]) * more[1] / Whole);
        }
        if (worn.Count < 2) return;
        // Suit, grade and position must all match for a piece to count. Each stage that is reached
        // adds its attributes, so they build up: with stages at 2 and 4 pieces, four matching
        // pieces get both.
        foreach (var stage in Rules.Rows<SysSuitAttVo>().Where(stage => stage.type == SuitKind))
            if (worn.Count(piece => RowOf(piece) is { } row && row.suit_id == stage.suit && row.grade == stage.grade && stage.pos.Contains((uint)row.pos)) >= stage.num)
                sum.Add(stage.attribute);
    }
}
