namespace Realm.Practice.Features;

/// <summary>
/// What a hero's elf wears: six places, which open with the most power that it has ever had. Plain pieces strengthen the places, fine ones
/// gain stars.
/// </summary>
public sealed partial class FightElves : PracticeFeature
{
    public static class Refused
    {
        public const ushort PlaceLocked = 41460, NothingWorn = 41461, AtTop = 41462, OthersFirst = 41463, WrongSpares = 41464, TooLittle = 41465,
            NothingFurther = 41466, NotForSale = 41467, NeedsStars = 41468, IsClosed = 41469;
    }

    public const uint Function = 593, Dust = 900053;
    public const int Kind = 26, Fine = 5;
    const uint PowerSetting = 1104, FirstPiece = 126010101;
    const int Places = 6, WeakestMonster = 30;

    sealed class Kept
    {
        public uint BestPower { get; set; }
        /// <summary>The places that have been strengthened.</summary>
        public SortedDictionary<byte, Grown> Places { get; set; } = [];
        public bool IsWelcomed { get; set; }
    }

    sealed class Grown
    {
        public ushort Level { get; set; }
        public uint Exp { get; set; }
    }

    static Kept Of(Hero hero) => hero.State<Kept>();
    public static uint BestPower(Hero hero) => Of(hero).BestPower;
    public static List<Item> Worn(Hero hero) => hero.Goods[Store.Elf].Items;
    public SysEquipVo? RowOf(Item item) => Rules.Row<SysEquipVo>(item.GoodsId) is { type: Kind } row ? row : null;
    static int StarsOf(SysEquipVo row) => row.star is [var stars, ..] ? (int)stars : 0;

    /// <summary>How many of its pieces have a quality, or a better one, and that many stars; of one kind of elf, or of any.</summary>
    public int CountWorn(Hero hero, uint color, uint stars = 0, uint? type = null) => Worn(hero).Select(RowOf).Count(row => row != null
        && (type == null || row.job == type) && (row.color > color || row.color == color && StarsOf(row) >= stars));

    protected override void Register()
    {
        On<Request_5_50>((hero, wish) => hero.Send(Reply_5.write_5_50(PutOn(hero, wish.id), wish.id)));
        On<Request_5_51>((hero, wish) => hero.Send(Reply_5.write_5_51(TakeOff(hero, wish.id), wish.id)));
        On<Request_14_60>(Strengthen);
        On<Request_14_61>((hero, _) => hero.Send(Reply_14.write_14_61([.. Enumerable.Range(1, Levelled).Select(place => Record(hero, (byte)place))])));
        On<Request_14_62>((hero, wish) => hero.Send(Reply_14.write_14_62(Exchange(hero, wish.goodsId))));
        On<Request_14_63>(Destroy);
        On<Request_14_64>((hero, wish) => hero.Send(Reply_14.write_14_64(AddStar(hero, wish))));
        On<Request_14_67>(Polish);
        On<Request_14_77>((hero, _) => TellSums(hero));
        Other<AutoBuy>().Quotes(StarQuote, Quote);
        Other<Equipment>().AddToPieces((item, sum) => LinesOf(item).ForEach(line => sum.Add(line.attrKey, line.attrVal)));
        Other<PowerSources>().Count(this, PowerSource.FightElf);
        Other<Loot>().AddFinds((hero, beast) => Finds(hero, beast.Kind));
        Other<BossHunts>().AddSpoils(Finds);
        When<Entered>(entered =>
        {
            var hero = entered.Hero;
            hero.Send(Reply_14.write_14_68(BestPower(hero)));
            TellDust(hero);
            Welcome(hero);
        });
        When<LevelChanged>(grown => Welcome(grown.Hero));
        When<GoodsChanged>(change =>
        {
            if (change.GoodsId == Dust) TellDust(change.Hero);
        });
        Order("elfpower POWER", "sets the most power that the fight elf has ever had", (hero, words) =>
        {
            Of(hero).BestPower = uint.Parse(words[0]);
            hero.Send(Reply_14.write_14_68(BestPower(hero)));
            Other<FightElfSkills>().Learn(hero);
        });
    }

    static void TellDust(Hero hero) => hero.Send(Reply_5.write_5_55(Dust, hero.Goods.Count(Dust)));

    /// <summary>The first piece comes by mail: none is found before the elf is there.</summary>
    void Welcome(Hero hero)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function) || Of(hero).IsWelcomed) return;
        Of(hero).IsWelcomed = true;
        Other<Mail>().Send(hero, "It followed you", "Something small and bright has been sitting on your hat since the last fight.|It says that it can fight, too, "
            + "if only somebody would give it a wand.| I had one left.|Pip", new Goods(FirstPiece));
    }

    // ---- what it counts for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (var piece in Worn(hero))
        {
            if (RowOf(piece) is not { } row) continue;
            sum.Add([.. row.attribute, .. row.special1]);
            LinesOf(piece).ForEach(line => sum.Add(line.attrKey, line.attrVal));
        }
        foreach (var (place, grown) in Of(hero).Places) sum.Add(LevelOf(place, grown.Level)?.attribute ?? []);
    }

    protected internal override void Describe(Item item, PGoods record)
    {
        if (RowOf(item) == null) return;
        record.energy = item.Energy;
        if (LinesOf(item) is { Count: > 0 } lines) Equipment.PieceOf(record).polishAttrs = lines;
    }

    /// <summary>
    /// The elf wears something else, or something better. What its window shows is told before the answer to whoever asked: the window reads
    /// it when that comes.
    /// </summary>
    public void Changed(Hero hero)
    {
        hero.Remeasure();
        Other<PowerSources>().Tell(hero);
        uint power = (uint)(hero.Attributes.PowerFrom(this) + hero.Attributes.PowerFrom(Other<FightElfStones>()));
        if (power > BestPower(hero))
        {
            Of(hero).BestPower = power;
            hero.Send(Reply_14.write_14_68(power));
        }
        Other<FightElfStones>().OpenSlots(hero);
        Other<FightElfSkills>().Learn(hero);
        TellSums(hero);
    }

    void TellSums(Hero hero)
    {
        var (gear, stones, suits) = (new Attributes(), new Attributes(), new Attributes());
        AddAttributes(hero, gear);
        Other<FightElfStones>().AddStones(hero, stones);
        var active = Other<FightElfStones>().Suits(hero);
        foreach (var suit in active) suits.Add(suit.attribute);
        hero.Send(Reply_14.write_14_77(Pairs(gear), Pairs(stones), Pairs(suits), [.. active.Select(suit => suit.unikey)]));

        static List<PKeyValue> Pairs(Attributes sum) => [.. sum.Pairs().Select(pair => new PKeyValue { key = (uint)pair.key, val = (uint)pair.val })];
    }

    // ---- dressing

    uint PowerFor(int place) => Rules.Row<SysMiscClient>(PowerSetting)?.num is [var powers, ..] ? powers.ElementAtOrDefault(place - 1) : 0;

    ushort PutOn(Hero hero, uint id)
    {
        var goods = hero.Goods;
        if (goods.Bag.Find(id) is not { } item || RowOf(item) is not { pos: >= 1 and <= Places } row) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        if (BestPower(hero) < PowerFor(row.pos)) return Refused.PlaceLocked;
        goods.Wear(item, Store.Elf, (byte)row.pos, Worn(hero).Find(piece => piece.Cell == row.pos));
        goods.Send(Store.Elf, item);
        Changed(hero);
        return ResultCodes.Done;
    }

    ushort TakeOff(Hero hero, uint id)
    {
        if (Worn(hero).Find(piece => piece.Id == id) is not { } item) return Refused.NothingWorn;
        ushort code = hero.Goods.Move(item, Store.Elf, Store.Bag);
        if (code == ResultCodes.Done) Changed(hero);
        return code;
    }

    // ---- dust

    /// <summary>Different pieces of the bag; null when one of them is not there, or is none of an elf's.</summary>
    List<Item>? Spares(Hero hero, IReadOnlyCollection<uint> ids)
    {
        List<Item> found = [.. ids.Distinct().Select(hero.Goods.Bag.Find).OfType<Item>()];
        return found.Count == ids.Count && found.Count > 0 ? found : null;
    }

    void Destroy(Hero hero, Request_14_63 wish)
    {
        var spares = Spares(hero, wish.list);
        Goods[] gains = [];
        ushort code = Refused.WrongSpares;
        if (spares?.TrueForAll(spare => RowOf(spare) is { color: Fine }) == true)
        {
            gains = [new(Dust, (ulong)spares.Sum(spare => (long)Yield(spare)))];
            code = hero.Goods.Trade(spares.Select(spare => spare.Some(1)), gains);
        }
        if (code == ResultCodes.Done) TellDust(hero);
        hero.Send(Reply_14.write_14_63(code, code == ResultCodes.Done ? Goods.Records(gains) : []));
    }

    /// <summary>The dust of a fine piece, and the experience that a plain one gives a place.</summary>
    uint Yield(Item spare) => Rules.Drop((uint)(RowOf(spare)?.destroy ?? 0)) is [var first, ..] ? (uint)first.Count : 0;

    ushort Exchange(Hero hero, uint goodsId)
    {
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        if (Rules.Rows<SysSoulExchange>().FirstOrDefault(row => row.id == goodsId) is not { exchange: [var cost, var count, ..] })
            return ResultCodes.NotOffered;
        ushort code = hero.Goods.Trade([new(cost, count)], [new(goodsId)]);
        if (code == ResultCodes.Done) TellDust(hero);
        return code;
    }

    // ---- finds

    /// <summary>Plain pieces lie with any monster of the higher fields; leaders and bosses keep fine ones, and what elves like to eat.</summary>
    IEnumerable<Goods> Finds(Hero hero, SysMonsterVo monster)
    {
        const int OfMonster = 6, OfLeader = 30, OfBoss = 100, FoodIsRarer = 8;
        if (!hero.HasOpen(Function) || monster.lvl < WeakestMonster) yield break;
        var loot = Other<Loot>();
        int chance = monster.quality switch { Beast.Boss => OfBoss, Beast.Elite => OfLeader, _ => 0 };
        if (loot.Lucky(Math.Max(chance, OfMonster)) && Any(hero, row => row.color < Fine) is { } plain) yield return plain;
        if (chance == 0) yield break;
        if (loot.Lucky(chance / 2) && Any(hero, row => row.color == Fine && StarsOf(row) == 1) is { } fine) yield return fine;
        if (loot.Lucky(chance / FoodIsRarer)) yield return new(FirstFood + (uint)World.Chance.Next(Types));
        if (loot.Lucky(chance / 2)) yield return new(FightElfStones.Casket);
    }

    /// <summary>One monster in so many leaves a plain piece, where monsters never end and little else is found.</summary>
    public IEnumerable<Goods> Spare(Hero hero, int percent)
    {
        if (hero.HasOpen(Function) && Other<Loot>().Lucky(percent) && Any(hero, row => row.color < Fine) is { } plain) yield return plain;
    }

    /// <summary>Whoever lets pieces lie, instead of strengthening the elf with them, finds no more of them.</summary>
    Goods? Any(Hero hero, Func<SysEquipVo, bool> fits)
    {
        const int MostSpare = 2;
        if (hero.Goods.Bag.Items.Count(item => Rules.Row<SysEquipVo>(item.GoodsId)?.type == Kind) >= MostSpare) return null;
        SysEquipVo[] rows = [.. Rules.Rows<SysEquipVo>().Where(row => row.type == Kind && fits(row))];
        return rows.Length == 0 ? null : new((uint)rows[World.Chance.Next(rows.Length)].id);
    }
}
