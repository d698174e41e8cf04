/*
 * Counts what heroes do toward the tasks of the days so far, and keeps progress, claimed tasks and
 * opened prizes in an Account that belongs to one run of the event. Game events go through Count,
 * which raises progress and sends the client the tasks that changed. Claim pays a finished task,
 * whose stars then count toward ClaimPrize. When the event closes, SendUnclaimed settles what was
 * earned but not taken and mails it. The shops, gifts and rockets are event games on the same
 * DayEvent, handled by EventGames.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The carnival, every other week. For five days it has new tasks, which pay stars and points, and then two days to catch up. The stars
/// open prizes, and the points buy goods; boxes, rockets and gifts for recharges stand beside them.
/// </summary>
sealed class Carnival : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 54601, NotDone = 54602, Claimed = 54603, TooFewStars = 54604;
    }

    const uint Window = 10002, Diamonds = 1, Points = 20, Rocket = 100724;
    const int DaysOfTasks = 5;
    const byte UnderWay = 1, Done = 2, Paid = 3, Over = 0;

    /// <summary>What a task counts; its row's condition says of which.</summary>
    enum Deed : uint { Activity = 1, Kill, Liveness, Gold }

    /// <summary>
    /// Progress goes by task id and Claimed holds task ids, but Prizes holds the numbers of stars
    /// at which prizes open. A task's state and the hero's stars are worked out from these, not
    /// stored.
    /// </summary>
    sealed class Account
    {
        public SortedDictionary<uint, uint> Progress { get; set; } = [];
        public SortedSet<uint> Claimed { get; set; } = [];
        public SortedSet<uint> Prizes { get; set; } = [];
    }

    /// <summary>The goods for points. A card points to the first as soon as the points reach it, and again for each further one.</summary>
    sealed class PointsMall(uint id, DayEvent days) : EventGame(id, Window, days,
        Sells(1, new(100012), 80, 2), Sells(2, new(1026), 120, 1), Sells(3, new(100403, 2), 40, 3), Sells(4, new(160008, 2), 40, 3),
        Sells(5, new(100305), 60, 2), Sells(6, new(110002), 50, 2), Sells(7, new(100003, 5), 35, 4), Sells(8, new(1027), 30, 3),
        Sells(9, new(Rocket, 2), 20, 5), Sells(10, new(100050), 15, 5))
    {
        static EventEntry Sells(uint index, Goods goods, uint points, uint limit) =>
            new(index, goods) { MoneyType = Points, Price = points, Limit = limit, Other = [0, index <= 2 ? 1u : 0, index <= 2 ? 1u : 0] };

        /// <summary>
        /// The first entry alone carries the thresholds, from zero up to its limit times its price:
        /// a price of 80 and a limit of 2 give 0, 80 and 160.
        /// </summary>
        protected internal override PActData Record(Hero hero, EventEntry entry)
        {
            var record = base.Record(hero, entry);
            // The first threshold never counts.
            if (entry.Index == 1) record.other2 = [.. Enumerable.Range(0, (int)entry.Limit + 1).Select(times => new PKvt { key = (uint)times * entry.Price })];
            return record;
        }
    }

    /// <summary>Rockets: who has bought enough of them gets something on top.</summary>
    sealed class Fireworks(uint id, DayEvent days) : EventGame(id, Window, days, new EventEntry(1, new Goods(Rocket)) { MoneyType = Diamonds, Price = 10 })
    {
        static readonly (uint Rockets, Goods Bonus)[] bonuses =
            [(5, new(100050)), (10, new(1027)), (30, new(100012)), (60, new(1026, 2)), (100, new(191050))];

        protected internal override PActData Record(Hero hero, EventEntry entry)
        {
            var record = base.Record(hero, entry);
            // Each bonus shows the rockets bought, capped at its own threshold: 17 rockets read as
            // 5 of 5, 10 of 10 and 17 of 30.
            record.other2 = [.. bonuses.Select(bonus => new PKvt { key = bonus.Bonus.Id, val = Math.Min(Taken(hero, entry), bonus.Rockets), type = bonus.Rockets })];
            return record;
        }

        // Grants the bonuses whose threshold this purchase crossed. Taken must already include
        // count, since now - count is the total before it.
        protected internal override void Sold(Hero hero, EventEntry entry, uint count)
        {
            uint now = Taken(hero, entry);
            foreach (var (rockets, bonus) in bonuses)
            {
                // Passes over thresholds not yet reached and those reached earlier. Buying 10 to
                // arrive at 12 means 2 before, so the bonuses for 5 and 10 are granted together,
                // and the one for 30 is not.
                if (now < rockets || now - count >= rockets) continue;
                hero.Goods.Grant(bonus);
                Bag.ShowGains(hero, [bonus], RewardPopUp.Lines);
            }
        }
    }

    static readonly EventEntry[] boxes =
    [
        new(1, new Goods(1071)) { MoneyType = Diamonds, Price = 20, FormerPrice = 50, Limit = 5 },
        new(2, new Goods(1072)) { MoneyType = Diamonds, Price = 60, FormerPrice = 140, Limit = 3 },
        new(3, new Goods(1073)) { MoneyType = Diamonds, Price = 120, FormerPrice = 300, Limit = 2 },
        new(4, new Goods(1074)) { MoneyType = Diamonds, Price = 300, FormerPrice = 800, Limit = 1 },
    ];

    /// <summary>By the play money that they take.</summary>
    static readonly EventEntry[] pearls =
    [
        Pays(1, 1, new(Money.Pearls, 60), new(100049, 2)), Pays(2, 5, new(Money.Pearls, 200), new(1027), new(Rocket, 3)),
        Pays(3, 15, new(Money.Pearls, 500), new(100012), new(Rocket, 5)), Pays(4, 30, new(Money.Pearls, 900), new(1026), new(Rocket, 10)),
        Pays(5, 60, new(Money.Pearls, 1800), new(191050), new(Rocket, 20)),
    ];

    /// <summary>
    /// The amount is both the goal to reach and the title shown.
    /// </summary>
    static EventEntry Pays(uint index, uint money, params Goods[] goods) => new(index, goods) { Goal = money, Title = $"{money}" };

    DayEvent Week => Other<EventWeeks>().Carnival;

    /// <summary>After the last tasks there are days to catch up.</summary>
    int Today => Math.Min(Week.Day, DaysOfTasks);

    protected override void Register()
    {
        var games = Other<EventGames>();
        games.Add(new PointsMall(100015, Week));
        games.Add(new EventGame(100016, Window, Week, boxes));
        var gifts = games.Add(new EventGame(100017, Window, Week, pearls));
        games.Add(new Fireworks(100018, Week));

        On<Request_146_1>((hero, _) => Send(hero));
        On<Request_146_2>((hero, wish) =>
        {
            ushort code = Claim(hero, wish.id);
            hero.Send(Reply_146.write_146_2(code, wish.id, Stars(hero)));
        });
        On<Request_146_3>((hero, wish) => hero.Send(Reply_146.write_146_3(ClaimPrize(hero, wish.starId), wish.starId)));

        // Outside the event the client gets only the message that it is over.
        Week.Tells(hero =>
        {
            if (Week.IsOpenTo(hero)) Send(hero);
            else hero.Send(Reply_146.write_146_4(Over));
        });
        Week.Closes(SendUnclaimed);
        // A new day can bring new tasks, so the whole state is sent again.
        When<DayChanged>(day => { if (Week.IsOpenTo(day.Hero)) Send(day.Hero); });

        When<ActivityDone>(done => Count(done.Hero, Deed.Activity, (ulong)done.Times, done.Id));
        When<Killed>(killed => Count(killed.Hero, Deed.Kill, 1));
        When<LivenessGained>(gained => Count(gained.Hero, Deed.Liveness, gained.Points));
        When<GoodsChanged>(change =>
        {
            // Only gold that leaves the hero counts: a change of -250 is turned round and adds
            // 250.
            if (change is { GoodsId: Money.Gold, Change: < 0 }) Count(change.Hero, Deed.Gold, (ulong)-change.Change);
        });
        // The price is in hundredths and is rounded to the nearest whole: 1499 + 50 = 1549, which
        // gives 15. The sum is counted for each gift separately, as each has its own goal.
        When<Paid>(payment =>
        {
            // 0.99 counts as 1.
            if (payment.IsRecharge) foreach (var gift in pearls) games.Count(payment.Hero, gifts, gift.Index, (payment.Product.Price + 50) / 100);
        });
    }

    // ---- tasks

    Account Of(Hero hero) => Week.Kept<Account>(hero);
    /// <summary>
    /// On day 3 these are the tasks of days 1 to 3; from day 5 on the list stays the same. Count
    /// and Claim go through it, so a later day's task neither gathers progress nor can be claimed
    /// early.
    /// </summary>
    IEnumerable<SysCarnival> Tasks => Rules.Rows<SysCarnival>().Where(task => task.days <= Today);

    /// <summary>
    /// Claimed is looked at first, because a paid task still has its full progress.
    /// </summary>
    static byte StateOf(Account account, SysCarnival task) => account.Claimed.Contains(task.id) ? Paid
        : account.Progress.GetValueOrDefault(task.id) >= task.progress ? Done : UnderWay;

    static PActCarnival Record(Account account, SysCarnival task) =>
        new() { id = task.id, curNum = account.Progress.GetValueOrDefault(task.id), state = StateOf(account, task) };

    /// <summary>
    /// Added up anew from the claimed tasks, so a task that is done but not claimed brings no stars
    /// yet.
    /// </summary>
    uint Stars(Hero hero) => (uint)Rules.Rows<SysCarnival>().Where(task => Of(hero).Claimed.Contains(task.id)).Sum(task => task.stars);

    /// <summary>
    /// Raises the matching tasks that are still under way. With of at 0 the row's condition is not
    /// looked at; otherwise its first value must equal of.
    /// </summary>
    void Count(Hero hero, Deed deed, ulong by, uint of = 0)
    {
        if (hero.IsWanderer || !Week.IsOpenTo(hero)) return;
        var account = Of(hero);
        List<PActCarnival> changed = [];
        foreach (var task in Tasks)
        {
            if (task.type != (uint)deed || of != 0 && task.condition.FirstOrDefault() != of || StateOf(account, task) != UnderWay) continue;
            // Stops at the goal: 8 of 10 plus 5 becomes 10. The sum is made in ulong, so a large
            // amount of gold is capped before it is cast to uint.
            account.Progress[task.id] = (uint)Math.Min(task.progress, account.Progress.GetValueOrDefault(task.id) + by);
            changed.Add(Record(account, task));
        }
        if (changed.Count > 0) hero.Send(Reply_146.write_146_5(changed));
    }

    ushort Claim(Hero hero, uint id)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        // An unknown task, or one of a later day, gets the same answer as an unfinished one.
        if (Tasks.FirstOrDefault(task => task.id == id) is not { } task || StateOf(Of(hero), task) == UnderWay) return Refused.NotDone;
        if (StateOf(Of(hero), task) == Paid) return Refused.Claimed;
        return Pay(hero, Of(hero).Claimed, id, Goods.From([task.goods]));
    }

    ushort ClaimPrize(Hero hero, uint stars)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        // A number of stars without a prize is refused like too few stars. Opening a prize spends
        // none, so the same stars count for the higher prizes as well.
        if (Rules.Rows<SysCarnivalReward>().FirstOrDefault(row => row.stars == stars) is not { } prize || Stars(hero) < stars) return Refused.TooFewStars;
        return Of(hero).Prizes.Contains(stars) ? Refused.Claimed : Pay(hero, Of(hero).Prizes, stars, Goods.From([prize.goods]));
    }

    /// <summary>
    /// The set passed in is the account's own, so adding to it records the claim. That happens only
    /// after the goods were given; if Give refuses, nothing is marked and the hero can claim again.
    /// </summary>
    static ushort Pay(Hero hero, SortedSet<uint> claimed, uint what, Goods[] gains)
    {
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        claimed.Add(what);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    /// <summary>Tasks that were done count for their stars, too.</summary>
    void SendUnclaimed(Hero hero)
    {
        var account = Of(hero);
        // The list must be made here: the next step marks these tasks as claimed, and a query run
        // later would no longer find them done.
        var tasks = Rules.Rows<SysCarnival>().Where(task => StateOf(account, task) == Done).ToList();
        account.Claimed.UnionWith(tasks.Select(task => task.id));
        // Counted after the tasks were marked, so their stars can still open prizes: 20 stars and
        // two unclaimed tasks of 3 make 26, enough for a prize at 25.
        uint stars = Stars(hero);
        // Add both marks the prize and leaves out those already taken. ToList makes this happen
        // exactly once.
        var prizes = Rules.Rows<SysCarnivalReward>().Where(prize => prize.stars <= stars && account.Prizes.Add(prize.stars)).ToList();
        Goods[] left = [.. Goods.From(tasks.Select(task => task.goods)), .. Goods.From(prizes.Select(prize => prize.goods))];
        if (left.Length > 0) Other<Mail>().Send(hero, "Found behind the tents", "The carnival has moved on, and you had earned more than you took. Here it is.", left);
    }

    void Send(Hero hero)
    {
        if (!Week.IsOpenTo(hero)) hero.Send(Reply_146.write_146_1(0, 0, [], 0, []));
        else hero.Send(Reply_146.write_146_1(Week.Ends, (uint)Today, [.. Tasks.Select(task => Record(Of(hero), task))], Stars(hero), [.. Of(hero).Prizes]));
    }
}
