namespace Realm.Practice.Features;

/// <summary>
/// The battle pass, in seasons of three weeks that follow each other. Tasks and diamonds bring experience; each level has a reward for
/// all, and one more for who owns the gold token, which costs play money. Its shops are games of module 175: packs of which each brings
/// the next, and the gifts of the week.
/// </summary>
public sealed class BattlePass : PracticeFeature
{
    public static class Refused
    {
        public const ushort NothingDue = 42961, NotDone = 42962, AtTheTop = 42963, TooMuch = 42964, AtTheStore = 42965, NotOpen = 42966;
    }

    const uint Function = 479, Act = 100020, Packs = 100021, FirstGifts = 100022, Diamonds = 1;
    const int Weeks = 3, DaysAWeek = 7;
    /// <summary>How the store and the client know the gold token.</summary>
    const uint PayMode = 4, TokensWorth = 300;
    const byte InProgress = 0, Claimable = 1, Claimed = 2, Common = 1, Special = 2, Everything = 0;
    /// <summary>A task that comes anew every day, and is for everybody; the others are for owners of the gold token.</summary>
    const int Daily = 1;
    /// <summary>What a task's condition begins with.</summary>
    const uint Attempts = 1, Liveness = 2, Visits = 3;

    /// <summary>New in each season.</summary>
    sealed class Book
    {
        public byte Level { get; set; } = 1;
        public uint Exp { get; set; }
        public bool HasToken { get; set; }
        public SortedSet<uint> Common { get; set; } = [];
        public SortedSet<uint> Special { get; set; } = [];
        /// <summary>By task.</summary>
        public SortedDictionary<uint, uint> Counts { get; set; } = [];
        public SortedSet<uint> Claimed { get; set; } = [];
        /// <summary>The day to which the daily tasks belong.</summary>
        public int Day { get; set; }
    }

    DayEvent season = null!;

    SysGiftPassportLevel[] Levels => field ??= [.. Rules.Rows<SysGiftPassportLevel>().OrderBy(row => row.level)];
    SysGiftPassport[] Tasks => field ??= [.. Rules.Rows<SysGiftPassport>().OrderBy(row => row.sort)];
    SysGiftPassportOther Prices => Rules.Row<SysGiftPassportOther>(1)!;

    protected override void Register()
    {
        season = Other<EventDays>().Add("pass", Function, Season.SinceOpening(1, Weeks * DaysAWeek, every: Weeks * DaysAWeek));
        AddShops();
        season.Tells(SendSeason);
        season.Closes(SendUnclaimed);
        Other<Payments>().Add(new Product("realm.pass.gold", Prices.update / 10, PayMode, GiveToken));

        On<Request_29_121>((hero, wish) =>
        {
            var task = Array.Find(Tasks, task => task.unikey == wish.id && task.act_id == wish.actId);
            ushort code = task == null || !season.IsOpenTo(hero) ? Refused.NotOpen : Claim(hero, task);
            hero.Send(Reply_29.write_29_121(code, wish.actId, wish.id));
            if (code != ResultCodes.Done) return;
            Learn(hero, task!.stars);
            Bag.ShowGains(hero, Goods.From([task.goods]), RewardPopUp.BattlePass);
        });
        On<Request_29_123>((hero, wish) =>
        {
            var (code, gains) = !season.IsOpenTo(hero) ? (Refused.NotOpen, []) : ClaimLevels(hero, wish.lvl, wish.type);
            hero.Send(Reply_29.write_29_123(code, wish.actId, wish.lvl, wish.type));
            if (code == ResultCodes.Done) Bag.ShowGains(hero, gains, RewardPopUp.BattlePass);
        });
        On<Request_29_124>((hero, wish) =>
        {
            ushort code = season.IsOpenTo(hero) ? BuyExp(hero, wish.exp) : Refused.NotOpen;
            hero.Send(Reply_29.write_29_124(code));
            if (code == ResultCodes.Done) Learn(hero, wish.exp);
        });
        On<Request_29_125>((hero, _) => hero.Send(Reply_29.write_29_125(Refused.AtTheStore)));

        When<ActivityDone>(done => Count(done.Hero, Attempts, done.Id, (uint)done.Times));
        When<LivenessGained>(gained => Count(gained.Hero, Liveness, 0, gained.Points));
        When<DayChanged>(day =>
        {
            if (season.IsOpenTo(day.Hero)) SendSeason(day.Hero);
        });
        Order("pass EXP", "gives experience of the battle pass", (hero, words) => Learn(hero, uint.Parse(words[0])));
    }

    // ---- its shops

    /// <summary>Each pack comes on sale when the one before it is sold.</summary>
    sealed class PacksInTurn(uint id, DayEvent days, params IReadOnlyList<EventEntry> packs) : EventGame(id, id, days, packs)
    {
        protected internal override byte StatusOf(Hero hero, EventEntry entry) => Taken(hero, entry) > 0 ? Done
            : Entries.Any(other => other.Index < entry.Index && Taken(hero, other) == 0) ? NotYet : Open;
    }

    /// <summary>The gifts of one week of the season.</summary>
    sealed class GiftsOfWeek(uint id, DayEvent days, int week, params IReadOnlyList<EventEntry> gifts) : EventGame(id, id, days, gifts)
    {
        protected internal override bool IsOpenTo(Hero hero) => base.IsOpenTo(hero) && Math.Min((Days.Day - 1) / DaysAWeek, Weeks - 1) == week;
        protected internal override uint Ends => Math.Min(base.Ends, Days.Began + (uint)((week + 1) * DaysAWeek * 24 * 3600));

        protected internal override ushort Forbids(Hero hero, EventEntry entry) =>
            entry.Other is [1, ..] && !hero.World.Feature<MonthCards>().HasAny(hero) ? GiftShop.Refused.ForCardHolders : ResultCodes.Done;
    }

    static EventEntry Sells(uint index, Goods goods, uint price, uint former, uint limit = 1, bool forCard = false) =>
        new(index, goods) { MoneyType = Diamonds, Price = price, FormerPrice = former, Limit = limit, Other = forCard ? [1] : [] };

    void AddShops()
    {
        var games = Other<EventGames>();
        games.Add(new EventGame(Act, Act, season));
        games.Add(new PacksInTurn(Packs, season, Sells(1, new(1061), 10, 60), Sells(2, new(1062), 40, 120), Sells(3, new(1063), 80, 220), Sells(4, new(1064), 150, 380),
            Sells(5, new(1065), 280, 680)) { GainsWindow = RewardPopUp.BattlePass });
        EventEntry[][] weeks =
        [
            [Sells(1, new(160007, 10), 20, 40, 3), Sells(2, new(100402, 10), 25, 50, 3), Sells(3, new(100006, 2), 30, 50, 5), Sells(4, new(1027), 25, 50, 2),
                Sells(5, new(1026), 24, 60, 1, forCard: true)],
            [Sells(1, new(100002, 20), 20, 40, 3), Sells(2, new(110001, 5), 30, 60, 3), Sells(3, new(100012), 45, 90, 2), Sells(4, new(100303, 2), 40, 80, 2),
                Sells(5, new(100101, 2), 12, 30, 1, forCard: true)],
            [Sells(1, new(8102, 2), 40, 80, 3), Sells(2, new(160008, 5), 30, 60, 3), Sells(3, new(100404), 35, 70, 2), Sells(4, new(100210, 5), 40, 80, 2),
                Sells(5, new(100102, 2), 16, 40, 1, forCard: true)],
        ];
        for (int week = 0; week < Weeks; week++) games.Add(new GiftsOfWeek(FirstGifts + (uint)week, season, week, weeks[week]) { GainsWindow = RewardPopUp.BattlePass });
    }

    // ---- tasks

    /// <summary>The hero's book, with the daily tasks of today. What was finished yesterday and not claimed is paid now.</summary>
    Book Of(Hero hero)
    {
        var book = season.Kept<Book>(hero);
        if (book.Day == World.Day) return book;
        bool isFirst = book.Day == 0;
        if (!isFirst) PayTasks(hero, book, task => task.reset_type == Daily);
        book.Day = World.Day;
        foreach (var task in Tasks.Where(task => task.reset_type == Daily))
        {
            book.Counts.Remove(task.unikey);
            book.Claimed.Remove(task.unikey);
        }
        foreach (var task in Tasks.Where(task => task.condition is [Visits, ..])) Add(book, task, 1);
        return book;
    }

    /// <summary>Some time may have passed in which the hero was away: its tasks are paid by letter.</summary>
    void PayTasks(Hero hero, Book book, Func<SysGiftPassport, bool> which)
    {
        var done = Array.FindAll(Tasks, task => which(task) && StateOf(book, task) == Claimable);
        if (done.Length == 0) return;
        foreach (var task in done)
        {
            book.Claimed.Add(task.unikey);
            Grow(book, task.stars);
        }
        Other<Mail>().Send(hero, "Tasks of the pass", "You had finished these tasks and not claimed them. Here is what they pay.", Goods.From(done.Select(task => task.goods)));
    }

    static void Add(Book book, SysGiftPassport task, uint more) =>
        book.Counts[task.unikey] = (uint)Math.Min(task.progress, (ulong)book.Counts.GetValueOrDefault(task.unikey) + more);

    void Count(Hero hero, uint kind, uint of, uint more)
    {
        if (hero.IsWanderer || !season.IsOpenTo(hero)) return;
        var book = Of(hero);
        var counted = Array.FindAll(Tasks, task => task.condition is [var counts, ..] && counts == kind && task.condition.ElementAtOrDefault(1) == of
            && book.Counts.GetValueOrDefault(task.unikey) < task.progress);
        if (counted.Length == 0) return;
        foreach (var task in counted) Add(book, task, more);
        hero.Send(Reply_29.write_29_122([.. counted.Select(task => Record(book, task))]));
    }

    static byte StateOf(Book book, SysGiftPassport task) => book.Claimed.Contains(task.unikey) ? Claimed
        : book.Counts.GetValueOrDefault(task.unikey) >= task.progress && (task.reset_type == Daily || book.HasToken) ? Claimable : InProgress;

    static PPassportTarget Record(Book book, SysGiftPassport task) => new()
    {
        actId = task.act_id, id = task.unikey, rate = book.Counts.GetValueOrDefault(task.unikey), state = StateOf(book, task),
    };

    ushort Claim(Hero hero, SysGiftPassport task)
    {
        if (StateOf(Of(hero), task) != Claimable) return Refused.NotDone;
        ushort code = hero.Goods.Give(Goods.From([task.goods]));
        if (code == ResultCodes.Done) Of(hero).Claimed.Add(task.unikey);
        return code;
    }

    // ---- levels

    void Learn(Hero hero, uint exp)
    {
        var book = Of(hero);
        Grow(book, exp);
        hero.Send(Reply_29.write_29_126(book.Level, book.Exp));
    }

    /// <summary>What is left over at the top is lost.</summary>
    void Grow(Book book, uint exp)
    {
        ulong held = (ulong)book.Exp + exp;
        for (; book.Level < Levels.Length && held >= NeedOf(book.Level); book.Level++) held -= NeedOf(book.Level);
        book.Exp = book.Level < Levels.Length ? (uint)held : 0;
    }

    uint NeedOf(int level) => Levels[level - 1].exp;

    /// <summary>An offer must not be wasted: where a smaller one leads to the top as well, it is refused.</summary>
    ushort BuyExp(Hero hero, uint exp)
    {
        if (Array.Find(Prices.exp, offer => offer[0] == exp) is not { } offer) return ResultCodes.NotOffered;
        var book = Of(hero);
        if (book.Level >= Levels.Length) return Refused.AtTheTop;
        long missing = Enumerable.Range(book.Level, Levels.Length - book.Level).Sum(level => NeedOf(level)) - book.Exp;
        if (Prices.exp.Any(other => other[0] < exp && other[0] >= missing)) return Refused.TooMuch;
        return hero.Goods.Take(new Goods(Money.Diamonds, offer[1]));
    }

    (ushort, List<Goods>) ClaimLevels(Hero hero, byte level, byte type)
    {
        var due = Due(Of(hero)).Where(reward => level == Everything && type == Everything || reward.Level == level && reward.Type == type).ToList();
        List<Goods> gains = [.. due.SelectMany(reward => reward.Goods)];
        if (due.Count == 0) return (Refused.NothingDue, gains);
        ushort code = hero.Goods.Give(gains);
        if (code == ResultCodes.Done) Take(Of(hero), due);
        return (code, gains);
    }

    sealed record Reward(uint Level, byte Type, Goods[] Goods);

    IEnumerable<Reward> Due(Book book)
    {
        foreach (var row in Levels.Where(row => row.level <= book.Level))
        {
            if (!book.Common.Contains(row.level)) yield return new(row.level, Common, Goods.From(row.common));
            if (book.HasToken && !book.Special.Contains(row.level)) yield return new(row.level, Special, Goods.From(row.special));
        }
    }

    static void Take(Book book, List<Reward> rewards)
    {
        foreach (var reward in rewards) (reward.Type == Common ? book.Common : book.Special).Add(reward.Level);
    }

    // ---- the gold token

    /// <summary>It cannot be refused, for it is paid: who has one, or has no season, gets its worth in diamonds.</summary>
    void GiveToken(Hero hero)
    {
        if (!season.IsOpenTo(hero) || Of(hero).HasToken)
        {
            hero.Goods.Grant(new Goods(Money.Diamonds, TokensWorth));
            return;
        }
        Of(hero).HasToken = true;
        hero.Send(Reply_29.write_29_125(ResultCodes.Done));
        // Its tasks were counted all along.
        hero.Send(Reply_29.write_29_122([.. Tasks.Select(task => Record(Of(hero), task))]));
    }

    // ---- the season

    /// <summary>Empty fields say that there is none.</summary>
    void SendSeason(Hero hero)
    {
        if (!season.IsOpenTo(hero))
        {
            hero.Send(Reply_29.write_29_120(0, 0, 0, 0, 0, false, [], []));
            return;
        }
        var book = Of(hero);
        // Clients write the last day beside each week: it ends in the last second of a day.
        hero.Send(Reply_29.write_29_120(Act, season.Ends - 1, Weeks, book.Level, book.Exp, book.HasToken, [.. Tasks.Select(task => Record(book, task))],
            [.. book.Common.Select(level => Taken(level, Common)), .. book.Special.Select(level => Taken(level, Special))]));

        static PPassportLvlReward Taken(uint level, byte type) => new() { actId = Act, lvl = (byte)level, type = type };
    }

    void SendUnclaimed(Hero hero)
    {
        var book = season.Kept<Book>(hero);
        PayTasks(hero, book, _ => true);
        var due = Due(book).ToList();
        if (due.Count == 0) return;
        Take(book, due);
        // A letter does not hold a whole season.
        foreach (var part in due.SelectMany(reward => reward.Goods).Chunk(GoodsOfLetter))
            Other<Mail>().Send(hero, "Rewards of the pass", "The season is over. These rewards had waited for you.", part);
    }

    const int GoodsOfLetter = 10;
}
