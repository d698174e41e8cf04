namespace Realm.Practice.Features;

// What pieces are worth, alone and together.
public sealed partial class Equipment
{
    const uint InheritedSuit = 6, BadgeSuit = 7, StarSuit = 9001, GradeStep = 10, GradeDigits = 100;
    const int MythStars = 4, MostStars = 5;

    static readonly byte[] Stores = [Store.Worn, Store.Badges, Store.Star, Store.Inherited];

    readonly List<Action<Item, Attributes>> pieceShares = [];

    /// <summary>Lets a feature add what it has given a piece: that counts for the piece's power, and for the hero who wears it.</summary>
    public void AddToPieces(Action<Item, Attributes> share) => pieceShares.Add(share);

    /// <summary>The part of a record that only equipment has, made by whichever feature describes it first.</summary>
    public static PEquip PieceOf(PGoods record)
    {
        if (record.equip.Count == 0) record.equip.Add(new());
        return record.equip[0];
    }

    protected internal override void Describe(Item item, PGoods record)
    {
        if (RowOf(item) is not { } piece) return;
        (record.type, record.set, record.trans) = ((ushort)piece.type, (byte)(piece.transfer + 1), SuitOf(item)?.id ?? 0);
        var own = PieceOf(record);
        (own.pos, own.fightPoint) = ((byte)piece.pos, Power(item));
        if (piece.type == Kind.Star) own.wingLvl = (byte)piece.grade;
        own.wingAttr = [.. (item.Growth ?? []).Select(grown => new PKeyValue { key = grown.Key, val = grown.Value })];
        own.appraiseAttr = (item.Appraisal ?? []).ConvertAll(line => new PEquipAppraise
        {
            type = line.Attribute, val = line.Value, color = line.Color,
            isPerc = Rules.Row<SysAttributeName>(line.Attribute) is { is_precent: true },
        });
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (byte store in Stores) AddStore(hero, store, hero.Goods[store].Items, sum);
    }

    /// <summary>
    /// The hero's whole power with a piece of its bag on in the place of what it wears there; none in a set that is shut.
    /// </summary>
    public ulong? PowerWith(Hero hero, Item item)
    {
        if (RowOf(item) is not { } piece || StoreOf(piece) is not { } store || SetLocks.Forbids(hero, piece.transfer) != ResultCodes.Done)
            return null;
        var worn = hero.Goods[store];
        var (real, rival) = (worn.Items, Rival(hero, piece, store));
        // Suits and star stages depend on all that is worn, so every feature is asked as if it were so.
        worn.Items = [.. real.Where(other => other != rival), item];
        try { return Attributes.Of(hero).Power; }
        finally { worn.Items = real; }
    }

    public uint Power(Item item)
    {
        var own = new Attributes();
        AddPiece(item, own);
        return (uint)own.Weigh(Rules);
    }

    /// <summary>What the star gear that a hero wears is worth, with the bonuses of its suit.</summary>
    public ulong StarPower(Hero hero)
    {
        var sum = new Attributes();
        AddStore(hero, Store.Star, hero.Goods[Store.Star].Items, sum);
        return sum.Weigh(Rules);
    }

    public int Stars(Item item) => RowOf(item) is { } piece ? StarsOf(piece) : 0;

    public SysEquipSuit? SuitOf(Item item) =>
        Rules.Row<SysEquipSuit>(item.Suit != 0 ? item.Suit : RowOf(item) is { type: Kind.Ordinary } piece ? (uint)piece.suit_id : 0);

    void AddPiece(Item item, Attributes sum)
    {
        if (RowOf(item) is not { } piece) return;
        sum.Add([.. piece.attribute, .. piece.special1, .. piece.special2]);
        if (SuitOf(item) is { } suit) sum.Add([.. suit.attribute, .. suit.front_attr]);
        foreach (var line in item.Appraisal ?? []) sum.Add(line.Attribute, line.Value);
        foreach (var (attribute, value) in item.Growth ?? []) sum.Add(attribute, value);
        foreach (var share in pieceShares) share(item, sum);
    }

    void AddStore(Hero hero, byte store, List<Item> worn, Attributes sum)
    {
        if (worn.Count == 0) return;
        foreach (var item in worn)
        {
            AddPiece(item, sum);
            if (Stars(item) >= MythStars) AddByLevel(RowOf(item)!.ex_att_2);
            if (Stars(item) >= MostStars) AddByLevel(RowOf(item)!.ex_att);
        }
        if (store == Store.Worn) AddForgedSuits(worn, sum);
        else if (store == Store.Star) AddStarSuit(worn, sum);
        else AddNamedSuits(worn, store == Store.Inherited, sum);

        void AddByLevel(uint[] line)
        {
            if (line is [var attribute, var first, var perLevel]) sum.Add(attribute, first + perLevel * hero.Level);
        }
    }

    /// <summary>In each set, all pieces with a suit count together.</summary>
    void AddForgedSuits(List<Item> worn, Attributes sum)
    {
        foreach (var set in worn.Select(SuitOf).OfType<SysEquipSuit>().GroupBy(suit => suit.transfer))
        {
            var suit = set.MinBy(one => one.id)!;
            foreach (var (needed, bonus) in suit.suit_num.Zip([suit.attr1, suit.attr2, suit.attr3, suit.attr4]))
                if (set.Count() >= needed) sum.Add(bonus);
        }
    }

    /// <summary>Each number of pieces gives the bonus of the highest grade that so many reach.</summary>
    void AddStarSuit(List<Item> worn, Attributes sum)
    {
        var reached = Rules.Rows<SysSuitAttVo>()
            .Where(row => row.suit == StarSuit && worn.Count(item => RowOf(item)?.grade >= row.grade) >= row.num);
        foreach (var row in reached.GroupBy(row => row.num, (_, rows) => rows.MaxBy(row => row.grade)!))
        {
            sum.Add(row.attribute);
            if (row.buff is not [[_, var buff, var level], ..]) continue;
            foreach (var raise in Rules.Rows<SysBuffVo>().FirstOrDefault(one => one.id == buff && one.lvl == level)?.valueArray ?? [])
                sum.Raise((uint)raise[0], raise[2]);
        }
    }

    /// <summary>Suits that name their pieces. An inherited piece stands for its lower grades, and of a stage the last row counts.</summary>
    void AddNamedSuits(List<Item> worn, bool inherited, Attributes sum)
    {
        var complete = Rules.Rows<SysSuitAttVo>().Where(row => row.type == (inherited ? InheritedSuit : BadgeSuit)
            && row.compose.All(needed => worn.Exists(item => item.GoodsId == needed[0] || inherited && Outgrows(item.GoodsId, needed[0]))));
        foreach (var row in inherited ? complete.GroupBy(row => row.grade, (_, rows) => rows.Last()) : complete) sum.Add(row.attribute);

        static bool Outgrows(uint id, uint lower) => id > lower && id / GradeDigits == lower / GradeDigits && (id - lower) % GradeStep == 0;
    }
}
