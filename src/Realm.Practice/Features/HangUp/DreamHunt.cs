namespace Realm.Practice.Features;

/// <summary>While its player is away a hero hunts on, for as long as it has time banked, at the best stage that it has reached.</summary>
sealed class DreamHunt : PracticeFeature
{
    static class Refused
    {
        public const ushort BankIsFull = 40356, NotReached = 40357, Claimed = 40358;
    }

    public const uint Hourglass = 100242;

    const uint MostSeconds = 72000, Minute = 60, Hour = 3600, TimeKey = 0;
    const ulong Whole = 10_000;
    /// <summary>So long after its arrival a client that wants to ask has asked.</summary>
    const double TimeToAsk = 5;

    sealed class Account
    {
        public uint Banked { get; set; }
        /// <summary>Seconds that were hunted and are not paid yet.</summary>
        public uint Hunted { get; set; }
        public uint LastSeconds { get; set; }
        public ulong LastExp { get; set; }
        public bool Reminds { get; set; }
        public SortedSet<ushort> Claimed { get; set; } = [];
    }

    sealed class Paid
    {
        public double? At { get; set; }
        public bool HasAsked { get; set; }
    }

    protected override void Register()
    {
        When<Entered>(entered => Spend(entered.Hero.State<Account>(), entered.Away));
        // The client asks with its first requests, when it is ready to hear of goods and levels.
        On<Request_3_57>((hero, _) =>
        {
            hero.Visit<Paid>().HasAsked = true;
            Report(hero);
        });
        // After a lost line it asks no more.
        When<MapEntered>(entered =>
        {
            var (hero, visit) = (entered.Hero, entered.Hero.Visit<Paid>());
            if (!visit.HasAsked && hero.State<Account>().Hunted > 0)
                World.After(TimeToAsk, () =>
                {
                    if (hero.Place != null && hero.Visit<Paid>() == visit && !visit.HasAsked) Report(hero);
                });
        });
        On<Request_3_61>((hero, wish) => hero.State<Account>().Reminds = wish.isRemind);
        On<Request_3_76>((hero, wish) =>
        {
            hero.Send(Reply_3.write_3_76(Claim(hero, wish.lvl)));
            Report(hero);
        });
        When<LevelChanged>(grown =>
        {
            // The client looks for rewards only when it is told the account; a report that it has just got must not be replaced.
            var hero = grown.Hero;
            if (hero.Place == null || hero.Visit<Paid>().At == World.Seconds) return;
            if (Rules.Rows<SysOffHookVo>().Any(stage => grown.Before < stage.lvl && stage.lvl <= hero.Level)) Report(hero);
        });
        Other<Bag>().AddUse(Hourglass, Turn);
    }

    static void Spend(Account account, TimeSpan away)
    {
        uint seconds = (uint)Math.Clamp(away.TotalSeconds, 0, account.Banked);
        if (seconds > Minute) (account.Banked, account.Hunted) = (account.Banked - seconds, account.Hunted + seconds);
    }

    static bool HasReached(Hero hero, SysOffHookVo stage) => hero.Level >= stage.lvl && hero.Whole().turnLvl >= stage.reborn;

    /// <summary>Pays what was hunted, and names its goods this once: the client opens its report for every list of them.</summary>
    void Report(Hero hero)
    {
        var before = Standing(hero);
        var gains = Pay(hero);
        var (account, after) = (hero.State<Account>(), Standing(hero));
        hero.Send(Reply_3.write_3_57(account.LastSeconds, account.Banked, account.LastExp, account.LastExp, before.Level, before.Share,
            after.Level, after.Share, account.Reminds, [],
            [.. gains.Select(goods => new PKeyValue64 { key = goods.Id, val = goods.Count })], [.. account.Claimed]));
    }

    (ushort Level, ushort Share) Standing(Hero hero) =>
        (hero.Level, (ushort)(hero.Character.Exp * Whole / Math.Max(1, Other<Growth>().ExpFull(hero.Level))));

    Goods[] Pay(Hero hero)
    {
        var account = hero.State<Account>();
        if (account.Hunted == 0) return [];
        var stages = Rules.Rows<SysOffHookVo>().OrderBy(stage => stage.lvl).ToList();
        var stage = stages.FindLast(stage => HasReached(hero, stage)) ?? stages[0];
        (account.LastSeconds, account.LastExp, account.Hunted) = (account.Hunted, stage.exp * account.Hunted / Minute, 0);
        Goods[] gains =
        [
            new(Goods.Experience, account.LastExp),
            .. Goods.From(stage.display).Select(goods => goods with { Count = goods.Count * account.LastSeconds / Hour })
                .Where(goods => goods.Count > 0),
        ];
        hero.Goods.Grant(gains);
        hero.Visit<Paid>().At = World.Seconds;
        return gains;
    }

    ushort Claim(Hero hero, ushort level)
    {
        if (Rules.Row<SysOffHookVo>(level) is not { } stage || !HasReached(hero, stage)) return Refused.NotReached;
        if (hero.State<Account>().Claimed.Contains((ushort)stage.id)) return Refused.Claimed;
        var prize = Rules.Drop(stage.first_prize);
        ushort code = hero.Goods.Give(prize);
        if (code != ResultCodes.Done) return code;
        hero.State<Account>().Claimed.Add((ushort)stage.id);
        Bag.ShowGains(hero, prize);
        return code;
    }

    /// <summary>The last one may fill the bank to its brim, but none may be turned for nothing.</summary>
    static ushort Turn(ItemUse use)
    {
        var account = use.Hero.State<Account>();
        ulong each = ulong.Parse(use.Row.value), all = account.Banked + each * use.Count;
        ushort code = all - each >= MostSeconds ? Refused.BankIsFull : use.Spend();
        if (code != ResultCodes.Done) return code;
        account.Banked = (uint)Math.Min(all, MostSeconds);
        use.Hero.Send(Reply_3.write_3_56(new() { key = TimeKey, val = account.Banked }));
        return code;
    }
}
