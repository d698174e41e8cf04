namespace Realm.Practice.Features;

/// <summary>
/// What a hero wears. Each kind has a store of its own, where the cell of a piece is its place on the body; ordinary pieces and badges
/// belong to the set that their row names. Here sets count from 0.
/// </summary>
public sealed partial class Equipment : PracticeFeature
{
    public static class Refused
    {
        public const ushort OtherJob = 40520, OtherSet = 40521, SetIsLocked = 40522, NotAppraised = 40523, SetIsClosed = 40524,
            NothingToAppraise = 40525, KindIsClosed = 40526;
    }

    /// <summary>Values of <see cref="SysEquipVo.type"/>.</summary>
    public static class Kind
    {
        public const int Ordinary = 1, Inherited = 3, Badge = 4, Star = 12;
    }

    const byte WeaponChange = 8, ClothesChange = 12, Hand = 1, Body = 2, Places = 10, EverySet = 0;
    const uint StarFunction = 580, BadgeFunction = 639, InheritedFunction = 647;

    readonly List<Action<Hero, byte, PEquipPos>> slotDescribers = [];

    protected override void Register()
    {
        On<Request_5_6>((hero, wish) => hero.Send(Reply_5.write_5_6(PutOn(hero, wish.id, Kind.Ordinary, wish.set))));
        On<Request_5_7>((hero, wish) => hero.Send(Reply_5.write_5_7(TakeOff(hero, wish.id, Store.Worn))));
        On<Request_5_47>((hero, wish) => hero.Send(Reply_5.write_5_47(PutOn(hero, wish.id, Kind.Star), wish.id)));
        On<Request_5_48>((hero, wish) => hero.Send(Reply_5.write_5_48(TakeOff(hero, wish.id, Store.Star), wish.id)));
        On<Request_5_57>((hero, wish) => hero.Send(Reply_5.write_5_57(PutOn(hero, wish.id, Kind.Inherited), wish.id)));
        On<Request_5_58>((hero, wish) => hero.Send(Reply_5.write_5_58(TakeOff(hero, wish.id, Store.Inherited), wish.id)));
        On<Request_5_61>((hero, wish) => hero.Send(Reply_5.write_5_61(PutOn(hero, wish.id, Kind.Badge), wish.id)));
        On<Request_5_62>((hero, wish) => hero.Send(Reply_5.write_5_62(TakeOff(hero, wish.id, Store.Badges), wish.id)));
        On<Request_5_56>((hero, ask) => ForSets(hero, ask.set, set => SendWorn(hero, Store.Worn, set, Worn(hero, set))));
        On<Request_5_63>((hero, ask) => ForSets(hero, ask.set, set => SendWorn(hero, Store.Badges, set, Worn(hero, set, Store.Badges))));
        On<Request_14_2>((hero, ask) => ForSets(hero, ask.set, set => SendSlots(hero, set)));
        When<Created>(created => Wear(created.Hero, Fitting(created.Hero.Character.Job, 1).Where(piece => piece.pos == Hand)));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.weapon, record.fashion, record.equipSet, record.equipSetList) =
            (Weapon(hero), Clothes(hero), 1, [.. Sets(hero).Select(set => (byte)(set + 1))]);

    protected internal override void Describe(Hero hero, PMapRole record) => (record.weapon, record.fashion) = (Weapon(hero), Clothes(hero));
    protected internal override void Describe(Hero hero, PLoginInfo record) => (record.weaponId, record.fashionId) = (Weapon(hero), Clothes(hero));

    // ---- what is worn

    /// <summary>The ordinary pieces of all sets.</summary>
    public static List<Item> Worn(Hero hero) => hero.Goods[Store.Worn].Items;

    public List<Item> Worn(Hero hero, byte set, byte store = Store.Worn) => hero.Goods[store].Items.FindAll(item => SetOf(item) == set);

    public static IEnumerable<byte> Sets(Hero hero) => Enumerable.Range(0, JobChanges.Of(hero) + 1).Select(set => (byte)set);

    public SysEquipVo? RowOf(Item item) => Rules.Row<SysEquipVo>(item.GoodsId);
    public byte SetOf(Item item) => (byte)(RowOf(item)?.transfer ?? 0);

    /// <summary>A look of the wardrobe comes first, then an inherited weapon, then that of the highest set.</summary>
    uint Weapon(Hero hero) => Other<Wardrobe>().Worn(hero, Wardrobe.Part.Weapon) is not 0 and var look ? look
        : (hero.Goods[Store.Inherited].Items.Find(item => item.Cell == Hand) ?? Worn(hero).Where(item => item.Cell == Hand).MaxBy(SetOf))
        ?.GoodsId ?? 0;

    /// <summary>An outfit of the wardrobe, or the look of the armour of the highest set; 0 is the job's own.</summary>
    public uint Clothes(Hero hero) => Other<Wardrobe>().Worn(hero, Wardrobe.Part.Body) is not 0 and var outfit ? outfit
        : Worn(hero).Where(item => item.Cell == Body).MaxBy(SetOf) is { } armour ? (uint)(RowOf(armour)?.resource_id ?? 0) : 0;

    static byte? StoreOf(SysEquipVo piece) => piece.type switch
    {
        Kind.Ordinary => Store.Worn, Kind.Inherited => Store.Inherited, Kind.Badge => Store.Badges, Kind.Star => Store.Star, _ => null,
    };

    /// <summary>What is worn where this piece would go.</summary>
    Item? Rival(Hero hero, SysEquipVo piece, byte store) => Worn(hero, (byte)piece.transfer, store).Find(worn => worn.Cell == piece.pos);

    // ---- what the client hears

    /// <summary>Lets a feature write what it keeps for each place of a set into the records of 14/2.</summary>
    public void DescribeSlots(Action<Hero, byte, PEquipPos> describe) => slotDescribers.Add(describe);

    public List<PEquipPos> Slots(Hero hero, byte set)
    {
        List<PEquipPos> slots = [.. Enumerable.Range(1, Places).Select(place => new PEquipPos { pos = (byte)place })];
        foreach (var describe in slotDescribers) slots.ForEach(slot => describe(hero, set, slot));
        return slots;
    }

    public void SendSlots(Hero hero, byte set) => hero.Send(Reply_14.write_14_2((byte)(set + 1), Slots(hero, set)));

    /// <summary>Tells the client of a worn piece that is new or has changed.</summary>
    public void SendWorn(Hero hero, Item item) => SendWorn(hero, StoreOf(RowOf(item)!)!.Value, SetOf(item), [item]);

    public void SendSets(Hero hero) => ForSets(hero, EverySet, set =>
    {
        SendWorn(hero, Store.Worn, set, Worn(hero, set));
        SendWorn(hero, Store.Badges, set, Worn(hero, set, Store.Badges));
        SendSlots(hero, set);
    });

    static void SendWorn(Hero hero, byte store, byte set, List<Item> items)
    {
        if (store == Store.Worn) hero.Send(Reply_5.write_5_56((byte)(set + 1), hero.Goods.Records(items)));
        else if (store == Store.Badges) hero.Send(Reply_5.write_5_63((byte)(set + 1), hero.Goods.Records(items)));
        else hero.Goods.Send(store, items);
    }

    /// <param name="asked">Counted from 1.</param>
    static void ForSets(Hero hero, byte asked, Action<byte> send)
    {
        foreach (byte set in Sets(hero).Where(set => asked == EverySet || asked == set + 1)) send(set);
    }

    // ---- dressing

    /// <summary>The best plain piece of a set for each part of the body that this job may wear at a level.</summary>
    public SysEquipVo[] Fitting(byte job, int level, byte set = 0) =>
    [
        .. Rules.Rows<SysEquipVo>()
            .Where(piece => piece.type == Kind.Ordinary && piece.transfer == set && Suits(piece, job) && piece.lvl <= level
                // Some levels of the higher sets have no piece without stars.
                && (set > 0 || StarsOf(piece) == 0))
            .GroupBy(piece => piece.pos, (_, pieces) => pieces.MaxBy(piece => (piece.lvl, -StarsOf(piece)))!),
    ];

    static int StarsOf(SysEquipVo piece) => piece.star is [var stars, ..] ? (int)stars : 0;

    public static bool Suits(SysEquipVo piece, byte job) => piece.job == job || piece.job == 0;

    /// <summary>Gives a hero the best plain pieces that it may wear and puts them on, but for places where it wears a better one.</summary>
    public void Dress(Hero hero) => Wear(hero, Fitting(hero.Character.Job, hero.Level));

    /// <summary>Gives a hero these pieces and puts them on.</summary>
    public void Wear(Hero hero, IEnumerable<SysEquipVo> pieces)
    {
        foreach (var piece in pieces)
        {
            if (Rival(hero, piece, StoreOf(piece)!.Value) is { } worn && Power(worn) >= Power(new Item { GoodsId = (uint)piece.id }))
                continue;
            if (hero.Goods.Give(new Goods((uint)piece.id)) == ResultCodes.Done) PutOn(hero, hero.Goods.Bag.Items[^1].Id, piece.type);
        }
    }

    /// <summary>Why a hero may not wear such a piece; 0 when it may.</summary>
    public ushort Forbids(Hero hero, SysEquipVo piece)
    {
        uint function = piece.type switch
        {
            Kind.Star => StarFunction, Kind.Badge => BadgeFunction, Kind.Inherited => InheritedFunction, _ => 0,
        };
        return !Suits(piece, hero.Character.Job) ? Refused.OtherJob
            : hero.Level < piece.lvl ? Bag.Refused.LevelTooLow
            : !hero.HasOpen(function) ? Refused.KindIsClosed
            : SetLocks.Forbids(hero, piece.transfer);
    }

    /// <summary>Puts a piece of the bag on, if the hero may wear it.</summary>
    public ushort PutOn(Hero hero, Item item) => PutOn(hero, item.Id, RowOf(item)?.type ?? 0);

    ushort PutOn(Hero hero, uint id, int kind, byte? set = null)
    {
        if (hero.Goods.Bag.Find(id) is not { } item || RowOf(item) is not { } piece || piece.type != kind) return ResultCodes.NotOffered;
        if (Forbids(hero, piece) is var code and not ResultCodes.Done) return code;
        if (set != null && set != piece.transfer) return Refused.OtherSet;
        if (Other<Appraisals>().IsDue(item)) return Refused.NotAppraised;

        byte store = StoreOf(piece)!.Value;
        hero.Goods.Wear(item, store, (byte)piece.pos, Rival(hero, piece, store));
        SendWorn(hero, item);
        Dressed(hero);
        return ResultCodes.Done;
    }

    ushort TakeOff(Hero hero, uint id, byte store)
    {
        ushort code = hero.Goods.TakeOff(id, store);
        if (code == ResultCodes.Done) Dressed(hero);
        return code;
    }

    void Dressed(Hero hero)
    {
        hero.Remeasure();
        ShowLook(hero);
    }

    /// <summary>Tells all who see the hero which weapon and clothes they see.</summary>
    public void ShowLook(Hero hero)
    {
        hero.Place?.Send(hero.Change(WeaponChange, Weapon(hero), 0));
        hero.Place?.Send(hero.Change(ClothesChange, Clothes(hero)));
    }
}
