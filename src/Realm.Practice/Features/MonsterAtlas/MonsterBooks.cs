/*
 * Keeps a shelf of books for each hero, keyed by grid, and turns cards, ink and stars into
 * attributes. Kills leave cards and ink by way of Finds; PutIn opens a book with a card or
 * exchanges the card in it; Feed burns cards and ink for experience; TryStar spends goods on the
 * next star. Feed and a successful TryStar end in Grow, which raises the level as far as
 * experience and stars allow. AddAttributes only reads the shelf, and each change of card, level
 * or star is followed by hero.Remeasure.
 */
namespace Realm.Practice.Features;

/// <summary>The monster books. Each holds a card, grows by other cards and ink, and waits for stars on its way up.</summary>
sealed class MonsterBooks : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 52901, NoBook = 52902, NotBetter = 52903, Sated = 52904, AtTop = 52905, NeedsStar = 52906,
            NoStar = 52907;
    }

    const byte Cards = 21;
    const int BookGoods = 22, InkKind = 2;
    const uint Ink = 129901, GildedInk = 129902, Wax = 129911, Thread = 129912;
    const uint GoldPerExp = 10, ExpADay = 2000, GridsPerElement = 100, NoElement = 9;
    const int Whole = 10_000;

    /// <summary>Of a hundred cards, so many are at least as good as the quality from 2 on.</summary>
    static readonly int[] finer = [50, 25, 10, 4, 1];

    /// <summary>
    /// One flag for all heroes: the next kill that could leave a card uses it up, whoever makes it.
    /// It skips only the draw for luck; the quality is drawn as usual.
    /// </summary>
    bool nextLeavesCard;

    sealed class Shelf { public SortedDictionary<uint, Book> Books { get; set; } = []; }

    sealed class Book
    {
        public uint Card { get; set; }
        public ushort Level { get; set; }
        /// <summary>Since its first level. What the missing star holds back waits here.</summary>
        public uint Exp { get; set; }
        public ushort Star { get; set; }
        /// <summary>Attempts at the next star.</summary>
        public ushort Failures { get; set; }
    }

    /// <summary>What cards have given today; ink does not count.</summary>
    sealed class Fed { public uint Exp { get; set; } }

    /// <summary>
    /// This and the tables below are built at first use and then kept. A lookup gives an empty
    /// group for an unknown key.
    /// </summary>
    ILookup<uint, SysMonsterBookBase> ByMonster => field ??= Rules.Rows<SysMonsterBookBase>().ToLookup(card => card.model);
    /// <summary>
    /// ToDictionary throws on a repeated key, so a grid may have only one row for each level, and
    /// likewise one for each star.
    /// </summary>
    Dictionary<(uint Grid, uint Level), SysMonsterBookLevelUp> Levels =>
        field ??= Rules.Rows<SysMonsterBookLevelUp>().ToDictionary(row => (row.bookgrid, row.level));
    Dictionary<(uint Grid, uint Star), SysMonsterBookStarUp> Stars =>
        field ??= Rules.Rows<SysMonsterBookStarUp>().ToDictionary(row => (row.bookgrid, row.star));

    /// <summary>The cells of each element.</summary>
    ILookup<uint, uint> Elements => field ??= Rules.Rows<SysMonsterBookBase>().Where(card => card.type != NoElement)
        .Select(card => card.bookgrid).Distinct().ToLookup(grid => grid / GridsPerElement);

    protected override void Register()
    {
        On<Request_129_1>((hero, _) => SendAll(hero));
        On<Request_129_2>((hero, wish) =>
        {
            ushort code = Feed(hero, wish);
            // Read after Feed, so the reply carries the new level and experience, or the old ones
            // if it was refused.
            var book = Of(hero, wish.pos);
            hero.Send(Reply_129.write_129_2(code, wish.pos, book?.Level ?? 0, book?.Exp ?? 0, hero.Today<Fed>().Exp));
        });
        On<Request_129_3>(TryStar);
        On<Request_129_4>((hero, wish) =>
        {
            // The card is looked up before PutIn, because the trade may use up the item and the
            // reply still needs its grid.
            var card = hero.Goods[Cards].Find(wish.id) is { } item ? Rules.Row<SysMonsterBookBase>(item.GoodsId) : null;
            ushort code = PutIn(hero, wish.id, card);
            ushort grid = (ushort)(card?.bookgrid ?? 0);
            hero.Send(Reply_129.write_129_4(code, grid, (ushort)Stars.Keys.Count(step => step.Grid == grid)));
        });
        When<Killed>(kill => Other<MonsterCards>().Leave(kill, [.. Other<Loot>().Sorted(kill.Hero, kill.Beast.Kind, Finds(kill.Hero, kill.Beast))]));
        Order("bookcard", "has the next monster with a book leave its card", (_, _) => nextLeavesCard = true);
        Order("book GRID LEVEL [STAR]", "sets level and star of a monster book, which it gives if there is none", SetByOrder);
    }

    static void SendAll(Hero hero) => hero.Send(Reply_129.write_129_1(hero.Today<Fed>().Exp, ExpADay,
        [.. hero.State<Shelf>().Books.Select(book => Record(book.Key, book.Value))]));

    static Book? Of(Hero hero, uint grid) => hero.State<Shelf>().Books.GetValueOrDefault(grid);

    static PMonsterBook Record(uint grid, Book book) => new()
    {
        bookId = (ushort)grid, level = book.Level, exp = book.Exp, star = book.Star,
        card = [new() { goodsId = book.Card, count = 1, type = BookGoods }],
    };

    void SetByOrder(Hero hero, string[] words)
    {
        uint grid = uint.Parse(words[0]);
        var card = Rules.Rows<SysMonsterBookBase>().FirstOrDefault(row => row.bookgrid == grid)
            ?? throw new ArgumentException("There is no such book.");
        var book = hero.State<Shelf>().Books.GetValueOrDefault(grid) ?? new() { Card = card.bookid };
        (book.Level, book.Star) = (ushort.Parse(words[1]), words.Length > 2 ? ushort.Parse(words[2]) : book.Star);
        // Experience is set to the total at which this level begins, so that Grow goes on from
        // there as if the book had been fed.
        book.Exp = Levels.GetValueOrDefault((grid, book.Level))?.level_exp ?? 0;
        hero.State<Shelf>().Books[grid] = book;
        hero.Remeasure();
        SendAll(hero);
    }

    // ---- cards and ink

    protected internal override byte? StoreFor(uint goodsId) => Rules.Row<SysItemVo>(goodsId) is { type: BookGoods } ? Cards : null;

    List<Goods> Finds(Hero hero, Beast beast)
    {
        // The client asks nobody before it puts a card in.
        if (hero.IsWanderer || !hero.HasOpen(MonsterCards.Function)) return [];
        var (loot, isGreat) = (Other<Loot>(), beast.Kind.quality >= Beast.Elite);
        List<Goods> finds = [];
        // What had no room would lie about, and the bag would seem to be full.
        bool hasRoom = hero.Goods[Cards].FreeCells().Any();
        if (hasRoom && ByMonster.Contains((uint)beast.Kind.id) && (nextLeavesCard || loot.Lucky(isGreat ? 50 : 5)))
        {
            nextLeavesCard = false;
            // Counts the shares above the roll: 50 or more gives quality 1, a 30 is below 50 only
            // and gives 2, a 7 is below 50, 25 and 10 and gives 4, and a 0 gives 6. If the monster
            // has no card of that quality, nothing is added.
            int roll = World.Chance.Next(100), quality = 1 + finer.Count(share => roll < share);
            if (ByMonster[(uint)beast.Kind.id].FirstOrDefault(card => card.quality == quality) is { } card) finds.Add(new(card.unikey));
        }
        if (!isGreat) return finds;
        if (hasRoom && loot.Lucky(40)) finds.Add(new(Ink));
        // Wax, and Thread below, do not ask for hasRoom, which speaks only of the store for cards
        // and ink.
        if (loot.Lucky(30)) finds.Add(new(Wax));
        if (hasRoom && beast.Kind.quality >= Beast.Boss && loot.Lucky(15)) finds.Add(new(GildedInk));
        if (beast.Kind.quality >= Beast.Boss && loot.Lucky(25)) finds.Add(new(Thread));
        return finds;
    }

    /// <summary>The card that was in the book comes back.</summary>
    ushort PutIn(Hero hero, uint id, SysMonsterBookBase? card)
    {
        if (!hero.HasOpen(MonsterCards.Function)) return Refused.TooYoung;
        if (card == null || hero.Goods[Cards].Find(id) is not { } item) return ResultCodes.NotOffered;
        var book = Of(hero, card.bookgrid);
        // Only a strictly better card replaces the old one; equal quality is refused.
        if (book != null && Rules.Row<SysMonsterBookBase>(book.Card)?.quality >= card.quality) return Refused.NotBetter;
        // The new card goes and the old one comes back in one trade, and the book is touched only
        // once that is done. Level, experience and star stay with the book when its card changes.
        ushort code = hero.Goods.Trade([item.Some(1)], book == null ? [] : [new Goods(book.Card)]);
        if (code != ResultCodes.Done) return code;
        if (book == null) hero.State<Shelf>().Books[card.bookgrid] = new() { Card = card.unikey };
        else book.Card = card.unikey;
        hero.Remeasure();
        return code;
    }

    // ---- growing

    ushort Feed(Hero hero, Request_129_2 wish)
    {
        if (Of(hero, wish.pos) is not { } book) return Refused.NoBook;
        // A level without a row does not exist, so a missing next row means the book is at its
        // top.
        if (!Levels.ContainsKey((wish.pos, book.Level + 1u))) return Refused.AtTop;
        if (NeedsStar(wish.pos, book)) return Refused.NeedsStar;
        // An id sent twice counts once, and one piece of each item is eaten. A single id that is
        // not in the store refuses the whole meal.
        var food = wish.goodsIds.Distinct().Select(id => hero.Goods[Cards].Find(id)).ToList();
        if (food.Count == 0 || food.Contains(null)) return ResultCodes.NotOffered;
        uint fromCards = (uint)food.Sum(item => Rules.Row<SysMonsterBookBase>(item!.GoodsId)?.exp ?? 0);
        uint all = fromCards + (uint)food.Sum(item => InkOf(item!));
        // Only cards count towards the day. With 1,950 eaten, cards worth 60 are refused, while
        // cards worth 50 and ink worth 500 pass, land exactly on 2,000 and cost 550 * 10 = 5,500
        // gold.
        if (hero.Today<Fed>().Exp + fromCards > ExpADay) return Refused.Sated;
        ushort code = hero.Goods.Take([.. food.Select(item => item!.Some(1)), new(Money.Gold, all * GoldPerExp)]);
        if (code != ResultCodes.Done) return code;
        hero.Today<Fed>().Exp += fromCards;
        book.Exp += all;
        Grow(hero, wish.pos, book);
        return code;
    }

    long InkOf(Item item) => Rules.Row<SysItemVo>(item.GoodsId) is { type: BookGoods, subtype: InkKind } ink ? uint.Parse(ink.value) : 0;

    /// <summary>
    /// False at the top as well, where there is no next level to ask for a star; Grow then stops
    /// because a comparison with a missing level_exp is false.
    /// </summary>
    bool NeedsStar(uint grid, Book book) => Levels.GetValueOrDefault((grid, book.Level + 1u)) is { } next && book.Star < next.star_limit;

    /// <summary>
    /// Experience is a running total and is never reduced, so one meal may bring several levels. If
    /// levels 1 and 2 began at 100 and 250, a book with 300 would reach level 2; if that needed a
    /// star, it would wait at level 1 until TryStar calls this again.
    /// </summary>
    void Grow(Hero hero, uint grid, Book book)
    {
        while (!NeedsStar(grid, book) && book.Exp >= Levels.GetValueOrDefault((grid, book.Level + 1u))?.level_exp) book.Level++;
        hero.Remeasure();
    }

    /// <summary>The first attempts fail and the last one succeeds, whatever the chance, where the table says so.</summary>
    void TryStar(Hero hero, Request_129_3 wish)
    {
        var book = Of(hero, wish.pos);
        var goal = book == null ? null : Stars.GetValueOrDefault((wish.pos, book.Star + 1u));
        // The goods are taken for every attempt, also for one that fails. Without a book or a next
        // star nothing is taken.
        ushort code = book == null ? Refused.NoBook : goal == null ? Refused.NoStar
            : hero.Goods.Take(new Goods(goal.goods1, goal.num1), new Goods(goal.goods2, goal.num2));
        bool succeeds = false;
        if (code == ResultCodes.Done)
        {
            // With a fail_min of 3 and a fail_max of 5, the first three attempts fail, the fourth
            // and fifth are drawn at suc_real in 10,000, and the sixth succeeds. Success sets the
            // count back to 0 for the next star.
            succeeds = book!.Failures >= goal!.fail_max || book.Failures >= goal.fail_min && World.Chance.Next(Whole) < goal.suc_real;
            (book.Star, book.Failures) = succeeds ? ((ushort)goal.star, (ushort)0) : (book.Star, (ushort)(book.Failures + 1));
            if (succeeds) Grow(hero, wish.pos, book);
        }
        hero.Send(Reply_129.write_129_3(code, wish.pos, succeeds ? (byte)1 : (byte)0, book?.Star ?? 0, book?.Level ?? 0));
    }

    // ---- what they count for, as the client reckons it

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || hero.State<Shelf>().Books.Count == 0) return;
        var books = hero.State<Shelf>().Books;
        foreach (var (grid, book) in books)
        {
            sum.Add(Rules.Row<SysMonsterBookBase>(book.Card)?.attribute ?? []);
            // Without a row for its level a book counts with its card alone, and its star adds
            // nothing.
            if (Levels.GetValueOrDefault((grid, book.Level)) is not { } level) continue;
            sum.Add(level.attribute);
            // The star adds a share of the level's own attributes, in ten-thousandths and with the
            // fraction cut off: a star_att of 1,000 makes 25 out of 255.
            if (Stars.GetValueOrDefault((grid, book.Star)) is { } star)
                sum.Add(level.attribute.Select(row => (uint[])[row[0], (uint)(star.star_att * 0.0001f * row[1])]));
        }
        foreach (var element in Elements)
        {
            // An element resonates only when each of its grids has a book. The grid divided by 100
            // gives the element, so 312 belongs to 3.
            if (!element.All(books.ContainsKey)) continue;
            // The weakest card and the lowest level decide, so one poor book holds back its whole
            // element.
            uint quality = element.Min(grid => Rules.Row<SysMonsterBookBase>(books[grid].Card)?.quality ?? 0);
            uint level = element.Min(grid => (uint)books[grid].Level);
            // Both round up, and nothing resonates at 0.
            if (quality > 0)
                sum.Add(Rules.Rows<SysMonsterBookQualityres>()
                    .FirstOrDefault(row => row.type == element.Key && row.quality_res >= quality)?.attribute ?? []);
            // The first row that fits is taken, so the rows must stand in rising order. With rows
            // for 10, 20 and 30, a lowest level of 12 gets the one for 20, and a level above the
            // last row gets nothing.
            if (level > 0)
                sum.Add(Rules.Rows<SysMonsterBookLevelres>()
                    .FirstOrDefault(row => row.type == element.Key && row.level_res >= level)?.attribute ?? []);
        }
    }
}
