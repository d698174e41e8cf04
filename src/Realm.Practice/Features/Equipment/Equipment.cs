namespace Realm.Practice.Features;

/// <summary>What a hero wears. The cell of a worn piece is its place on the body.</summary>
public sealed class Equipment : PracticeFeature
{
    const byte OnlySet = 1, WeaponChange = 8;
    const int ForHeroes = 1, Hand = 1;

    protected override void Register()
    {
        On<Request_5_6>((hero, wish) => hero.Send(Reply_5.write_5_6(PutOn(hero, wish.id))));
        On<Request_5_7>((hero, wish) => hero.Send(Reply_5.write_5_7(TakeOff(hero, wish.id))));
        On<Request_5_56>((hero, _) => SendWorn(hero, Worn(hero)));
        When<Created>(created => Wear(created.Hero, Fitting(created.Hero.Character.Job, 1).Where(piece => piece.pos == Hand)));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (var item in Worn(hero)) sum.Add(Rules.Row<SysEquipVo>(item.GoodsId)?.attribute ?? []);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.weapon, record.equipSet, record.equipSetList) = (Weapon(hero), OnlySet, [OnlySet]);

    protected internal override void Describe(Hero hero, PMapRole record) => record.weapon = Weapon(hero);

    protected internal override void Describe(Item item, PGoods record)
    {
        if (Rules.Row<SysEquipVo>(item.GoodsId) is not { } piece) return;
        (record.type, record.set) = ((ushort)piece.type, OnlySet);
        var own = PieceOf(record);
        own.pos = (byte)piece.pos;
        foreach (var pair in piece.attribute)
            if (pair is [var id, var value, ..]) own.fightPoint += id == Attr.Hp ? value / 5 : value * 4;
    }

    /// <summary>The part of a record that only equipment has, made by whichever feature describes it first.</summary>
    public static PEquip PieceOf(PGoods record)
    {
        if (record.equip.Count == 0) record.equip.Add(new());
        return record.equip[0];
    }

    public static List<Item> Worn(Hero hero) => hero.Goods[Store.Worn].Items;

    static uint Weapon(Hero hero) => Worn(hero).Find(item => item.Cell == Hand)?.GoodsId ?? 0;

    /// <summary>The best piece for each part of the body that this job may wear at a level.</summary>
    public SysEquipVo[] Fitting(byte job, int level) =>
    [
        .. Rules.Rows<SysEquipVo>().Where(piece => Fits(piece, job, level))
            .GroupBy(piece => piece.pos, (_, pieces) => pieces.MaxBy(piece => piece.lvl)!),
    ];

    static bool Fits(SysEquipVo piece, byte job, int level) =>
        piece.type == ForHeroes && (piece.job == job || piece.job == 0) && piece.lvl <= level;

    /// <summary>Gives a hero the best that it may wear and puts it on.</summary>
    public void Dress(Hero hero) => Wear(hero, Fitting(hero.Character.Job, hero.Level));

    void Wear(Hero hero, IEnumerable<SysEquipVo> pieces)
    {
        foreach (uint goodsId in pieces.Select(piece => (uint)piece.id))
            if (!Worn(hero).Exists(worn => worn.GoodsId == goodsId) && hero.Goods.Give(new Goods(goodsId)) == ResultCodes.Done)
                PutOn(hero, hero.Goods.Bag.Items[^1].Id);
    }

    ushort PutOn(Hero hero, uint id)
    {
        if (hero.Goods.Bag.Find(id) is not { } item || Rules.Row<SysEquipVo>(item.GoodsId) is not { } piece
            || !Fits(piece, hero.Character.Job, hero.Level))
            return ResultCodes.NotOffered;
        hero.Goods.Remove(item, Store.Bag);
        if (Worn(hero).Find(worn => worn.Cell == piece.pos) is { } old)
        {
            // The old piece takes the place in the bag that the new one leaves.
            hero.Goods.Remove(old, Store.Worn);
            old.Cell = item.Cell;
            hero.Goods.Bag.Items.Add(old);
            hero.Goods.Send(Store.Bag, old);
        }
        item.Cell = (byte)piece.pos;
        Worn(hero).Add(item);
        SendWorn(hero, [item]);
        Dressed(hero);
        return ResultCodes.Done;
    }

    static ushort TakeOff(Hero hero, uint id)
    {
        ushort code = hero.Goods[Store.Worn].Find(id) is { } item ? hero.Goods.Move(item, Store.Worn, Store.Bag) : ResultCodes.NotOffered;
        if (code == ResultCodes.Done) Dressed(hero);
        return code;
    }

    static void SendWorn(Hero hero, List<Item> items) => hero.Send(Reply_5.write_5_56(OnlySet, hero.Goods.Records(items)));

    static void Dressed(Hero hero)
    {
        hero.Remeasure();
        hero.Place?.Send(hero.Change(WeaponChange, Weapon(hero), 0));
    }
}
