/*
 * Keeps pet equipment in one store of spare pieces and one store per set, and moves items between
 * them as they are put on or taken off. A set belongs to the place in the line-up with the same
 * number, so a pet's bonuses change when its set changes and also when it moves. Dressing goes
 * through Answer and strengthening through Changed, which has the pet or the hero measured again.
 * Piece and suit bonuses reach pets through AddToPet, and suit rows marked ForMaster reach the
 * hero through AddAttributes.
 */
namespace Realm.Practice.Features;

/// <summary>
/// What pets wear: a set for each place in the line-up, with five places that the expedition opens and one for a special piece.
/// Spare pieces have a store of their own, and are destroyed for the polish that strengthens the others.
/// </summary>
sealed class PetGear : PracticeFeature
{
    public static class Refused
    {
        public const ushort PlaceLocked = 40560, DoesNotFit = 40561, AtTop = 40562, NothingWorn = 40563, BagIsFull = 40564;
    }

    public const uint Polish = 900054;
    /// <summary>
    /// The store of a set is BeforeSets plus its number, so sets 1 to 5 use stores 101 to 105.
    /// </summary>
    const byte Spare = 27, BeforeSets = 100, Sets = 5, SpecialPlace = 6, OpenPlaces = 5, WholeSet = 0, Strengthened = 1;
    const ushort FirstPage = 1;
    const int Kind = 11, Ordinary = 1, SuitKind = 5, ForMaster = 1;
    const uint FirstPiece = 1_700_000_000, KeysOfPiece = 100, FirstPercent = 330;
    /// <summary>
    /// The order matters: line ids 330, 331 and 332 raise Hp, AttackMax and Defence by a share.
    /// </summary>
    static readonly uint[] Raised = [Attr.Hp, Attr.AttackMax, Attr.Defence];

    protected override void Register()
    {
        Claim<Request_5_1>((_, ask) => ask.repos == Spare,
            (hero, _) => hero.Send(Reply_5.write_5_1(Spare, hero.Goods.Records(hero.Goods[Spare].Items), FirstPage)));
        On<Request_5_52>((hero, ask) =>
        {
            // Set 0 asks for all five sets; SendSet ignores a number out of range.
            foreach (byte set in ask.set == 0 ? Enumerable.Range(1, Sets).Select(one => (byte)one) : [ask.set]) SendSet(hero, set);
        });
        // PutOn runs while the arguments are evaluated, so the move is already done when Answer
        // sends the set.
        On<Request_5_53>((hero, wish) => Answer(hero, wish.set, PutOn(hero, wish), code => Reply_5.write_5_53(code, wish.id)));
        On<Request_5_54>((hero, wish) => Answer(hero, wish.set, TakeOff(hero, wish), code => Reply_5.write_5_54(code, wish.id)));
        On<Request_5_55>((hero, ask) => hero.Send(Reply_5.write_5_55(ask.goodsId, hero.Goods.Count(ask.goodsId))));
        On<Request_14_65>(Strengthen);
        On<Request_14_66>((hero, wish) => hero.Send(Reply_14.write_14_66(Destroy(hero, wish.equipList))));
        When<GoodsChanged>(change =>
        {
            if (change.GoodsId == Polish) change.Hero.Send(Reply_5.write_5_55(Polish, change.Hero.Goods.Count(Polish)));
        });
        Other<Equipment>().AddToPieces((item, sum) =>
        {
            if (RowOf(item) is { type: Kind }) sum.Add([.. Level(item)?.attribute ?? [], .. Rules.Row<SysPetEquipement>(item.GoodsId)?.attribute ?? []]);
        });
        Other<Pets>().AddToPets(AddToPet);
        When<Entered>(entered => NotePlaces(entered.Hero));
        When<LineUpChanged>(change => TellMoved(change.Hero));
        Other<Loot>().AddFinds(Finds);
    }

    protected internal override byte? StoreFor(uint goodsId) => Rules.Row<SysEquipVo>(goodsId) is { type: Kind } ? Spare : null;

    protected internal override void Describe(Item item, PGoods record)
    {
        if (RowOf(item) is { type: Kind }) Equipment.PieceOf(record).wingLvl = item.PetLevel;
    }

    SysEquipVo? RowOf(Item item) => Rules.Row<SysEquipVo>(item.GoodsId);
    /// <summary>
    /// For piece 1700000003 at level 7, one ahead is 3 * 100 + 8, row 308. Null past the last row
    /// is what Strengthen takes for the top.
    /// </summary>
    SysPetEquipEnhance? Level(Item item, uint ahead = 0) =>
        Rules.Row<SysPetEquipEnhance>((item.GoodsId - FirstPiece) * KeysOfPiece + item.PetLevel + ahead);

    static List<Item> Worn(Hero hero, byte set) => hero.Goods[(byte)(BeforeSets + set)].Items;

    void SendSet(Hero hero, byte set)
    {
        if (set is >= 1 and <= Sets) hero.Send(Reply_5.write_5_52(set, WholeSet, hero.Goods.Records(Worn(hero, set))));
    }

    // ---- dressing

    /// <summary>The reply comes last: it has the client ask for the set that it shows.</summary>
    void Answer(Hero hero, byte set, ushort code, Func<ushort, ByteStream> reply)
    {
        if (code == ResultCodes.Done)
        {
            SendSet(hero, set);
            Changed(hero, set);
        }
        hero.Send(reply(code));
    }

    void Changed(Hero hero, byte set)
    {
        // With no pet in that place there is none to report, so the hero alone is remeasured.
        if (Pets.Of(hero).LineUp.TryGetValue(set, out ulong id) && Pets.Of(hero).Find(id) is { } pet) Other<Pets>().Changed(hero, pet, tells: true);
        else hero.Remeasure();
    }

    /// <summary>Where each pet stood when the client last heard of its attributes.</summary>
    sealed class Places
    {
        public SortedDictionary<ulong, byte> OfPets { get; set; } = [];
    }

    /// <summary>
    /// Turns the line-up round, from pet to place, and returns the new map. ToDictionary throws on
    /// a repeated key, so a pet may stand in one place at most.
    /// </summary>
    static SortedDictionary<ulong, byte> NotePlaces(Hero hero) =>
        hero.Visit<Places>().OfPets = new(Pets.Of(hero).LineUp.ToDictionary(place => place.Value, place => place.Key));

    /// <summary>Who moves in the line-up leaves one set and finds another.</summary>
    void TellMoved(Hero hero)
    {
        // The tuple is evaluated from left to right, so the old map is read before NotePlaces
        // replaces it.
        var (before, now) = (hero.Visit<Places>().OfPets, NotePlaces(hero));
        bool Wears(byte set) => set != 0 && Worn(hero, set).Count > 0;
        // The union also covers pets that have just joined or left; their missing place reads as
        // 0, which wears nothing.
        foreach (ulong id in before.Keys.Union(now.Keys))
        {
            var (from, to) = (before.GetValueOrDefault(id), now.GetValueOrDefault(id));
            if (from != to && (Wears(from) || Wears(to)) && Pets.Of(hero).Find(id) is { } pet) Other<Pets>().Changed(hero, pet, tells: true);
        }
    }

    /// <summary>
    /// Places open in order across the sets: place 3 of set 2 needs 5 * 1 + 3 = 8 opened places.
    /// The special place needs none.
    /// </summary>
    bool IsOpen(Hero hero, byte set, int place) =>
        place == SpecialPlace || Other<Expedition>().OpenedPlaces(hero) >= OpenPlaces * (set - 1) + place;

    ushort PutOn(Hero hero, Request_5_53 wish)
    {
        if (wish.set is 0 or > Sets || hero.Goods[Spare].Find(wish.id) is not { } item || RowOf(item) is not { } row) return ResultCodes.NotOffered;
        // Reads as (row.pos == Ordinary) == (place < SpecialPlace): ordinary pieces fit places 1
        // to 5, others place 6.
        var fitting = Enumerable.Range(1, SpecialPlace).Where(place => row.pos == Ordinary == place < SpecialPlace).ToList();
        if (wish.pos != 0 && !fitting.Contains(wish.pos)) return Refused.DoesNotFit;
        // In the choice below an empty place ranks -1 and a worn piece color * 100 + level. Color
        // 3 at level 20 ranks 320 and so gives way before color 4 at level 0, which ranks 400.
        var worn = Worn(hero, wish.set);
        // Without a wish it takes an empty place, or that of the worst piece.
        int place = wish.pos != 0 ? wish.pos : fitting.Where(one => IsOpen(hero, wish.set, one)).DefaultIfEmpty().MinBy(one =>
            worn.Find(piece => piece.Cell == one) is { } piece ? (RowOf(piece)?.color ?? 0) * 100 + piece.PetLevel : -1);
        // Place 0 comes from DefaultIfEmpty, when no fitting place is open.
        if (place == 0 || !IsOpen(hero, wish.set, place)) return Refused.PlaceLocked;

        // The cell is noted before the move because item.Cell is overwritten below. The old piece
        // goes back into it, so a swap needs no other free cell.
        var (goods, left) = (hero.Goods, item.Cell);
        goods.Remove(item, Spare);
        if (worn.Find(piece => piece.Cell == place) is { } old)
        {
            worn.Remove(old);
            goods.PutBack(old, left, Spare);
        }
        item.Cell = (byte)place;
        worn.Add(item);
        return ResultCodes.Done;
    }

    /// <summary>One piece, or all for id 0.</summary>
    static ushort TakeOff(Hero hero, Request_5_54 wish)
    {
        if (wish.set is 0 or > Sets) return ResultCodes.NotOffered;
        var (worn, bag) = (Worn(hero, wish.set), hero.Goods[Spare]);
        var chosen = worn.FindAll(piece => wish.id == 0 || piece.Id == wish.id);
        if (chosen.Count == 0) return Refused.NothingWorn;
        // Checked for the whole choice before anything moves, so a set is not left half taken off.
        if (bag.FreeCells().Count() < chosen.Count) return Refused.BagIsFull;
        foreach (var piece in chosen)
        {
            worn.Remove(piece);
            // Asked afresh for each piece, after the previous one has joined bag.Items, so that
            // two pieces do not get the same cell.
            piece.Cell = bag.FreeCells().First();
            bag.Items.Add(piece);
        }
        hero.Goods.Send(Spare, chosen);
        return ResultCodes.Done;
    }

    // ---- strengthening

    void Strengthen(Hero hero, Request_14_65 wish)
    {
        // Searches worn sets, so a spare piece gives set 0 and is refused.
        byte set = (byte)Enumerable.Range(1, Sets).FirstOrDefault(one => Worn(hero, (byte)one).Exists(item => item.Id == wish.targetId));
        var piece = set == 0 ? null : Worn(hero, set).Find(item => item.Id == wish.targetId);
        var next = piece == null ? null : Level(piece, ahead: 1);
        // The price stands in the row of the level to be reached. Take is the last branch, so
        // nothing is paid for an unknown piece or one at the top.
        ushort code = piece == null ? ResultCodes.NotOffered : next == null ? Refused.AtTop
            : hero.Goods.Take(new Goods((uint)next.goods[0], (ulong)next.goods[1]));
        if (code == ResultCodes.Done)
        {
            piece!.PetLevel++;
            hero.Send(Reply_5.write_5_52(set, Strengthened, [hero.Goods.Record(piece)]));
            Changed(hero, set);
        }
        hero.Send(Reply_14.write_14_65(code, piece?.PetLevel ?? 0));
    }

    ushort Destroy(Hero hero, List<uint> ids)
    {
        var bag = hero.Goods[Spare];
        // Distinct keeps an id sent twice from paying twice; one unknown id gives null and refuses
        // the whole request.
        var pieces = ids.Distinct().Select(bag.Find).ToList();
        if (pieces.Count == 0 || pieces.Contains(null)) return ResultCodes.NotOffered;
        // Each piece returns the recycle goods of its present level and whatever its destroy drop
        // yields. ToList settles the result once, before the pieces leave the bag.
        var gains = pieces.SelectMany(piece => Goods.From([Level(piece!)?.recycle ?? []]).Concat(Leaves(piece!))).ToList();
        bag.Items.RemoveAll(pieces.Contains);
        hero.Send(Reply_5.write_5_2(Spare, 0, [.. pieces.Select(piece => piece!.Id)]));
        hero.Goods.Grant(Goods.Joined(gains));
        return ResultCodes.Done;
    }

    Goods[] Leaves(Item piece) => Rules.Drop((uint)(RowOf(piece)?.destroy ?? 0));

    // ---- what it counts for

    /// <summary>A pet gains by the pieces of its place, and by the suits among them.</summary>
    void AddToPet(Hero hero, Pet pet, SortedDictionary<uint, uint> sum)
    {
        // A pet outside the line-up finds key 0 and gains nothing.
        byte set = Pets.Of(hero).LineUp.FirstOrDefault(place => place.Value == pet.Id).Key;
        if (set == 0) return;
        var lines = Worn(hero, set).SelectMany(piece => (uint[][])
            [.. RowOf(piece)!.attribute, .. Level(piece)?.attribute ?? [], .. Rules.Row<SysPetEquipement>(piece.GoodsId)?.attribute ?? []]);
        foreach (uint[] line in lines) sum[line[0]] = sum.GetValueOrDefault(line[0]) + line[1];
        // Suits come after the pieces, so that a percentage works on a sum which already holds the
        // flat values.
        foreach (uint[] line in Suits(hero, set).Where(row => row.att_type != ForMaster).SelectMany(row => row.attribute))
        {
            bool isPercent = line[0] >= FirstPercent && line[0] < FirstPercent + Raised.Length;
            uint id = isPercent ? Raised[line[0] - FirstPercent] : line[0], now = sum.GetValueOrDefault(id);
            sum[id] = now + (isPercent ? (uint)((ulong)now * line[1] / 10_000) : line[1]);
        }
    }

    /// <summary>The bonuses for which enough different pieces of a suit are worn.</summary>
    IEnumerable<SysSuitAttVo> Suits(Hero hero, byte set)
    {
        // A set of goods ids, so two copies of the same piece count once towards a suit.
        var worn = Worn(hero, set).Select(piece => piece.GoodsId).ToHashSet();
        return worn.Count < 2 ? []
            : Rules.Rows<SysSuitAttVo>().Where(row => row.type == SuitKind && row.compose.Count(ids => worn.Contains(ids[0])) >= row.num);
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        // Goes by occupied places: a full suit in a place without a pet gives the hero nothing.
        foreach (byte set in Pets.Of(hero).LineUp.Keys)
            foreach (var row in Suits(hero, set).Where(row => row.att_type == ForMaster)) sum.Add(row.attribute);
    }

    // ---- finds

    /// <summary>Leaders and bosses have collected what lost pets wore, and bury the rest.</summary>
    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        const uint Bone = 100073, Egg = 100012;
        const int OfLeader = 15, OfBoss = 50, Finest = 4;
        if (!hero.HasOpen(Lotteries.TreasureFunction) || beast.Kind.quality is not (Beast.Elite or Beast.Boss)) yield break;
        int chance = beast.Kind.quality == Beast.Boss ? OfBoss : OfLeader;
        if (Other<Loot>().Lucky(chance)) yield return new(Bone);
        // Whole-number division makes this 5 for a leader and 16 for a boss.
        if (Other<Loot>().Lucky(chance / 3)) yield return new(Egg);
        if (!Other<Loot>().Lucky(chance)) yield break;
        var plain = Rules.Rows<SysEquipVo>().Where(row => row.type == Kind && row.color <= Finest).ToArray();
        yield return new((uint)plain[World.Chance.Next(plain.Length)].id);
    }
}
