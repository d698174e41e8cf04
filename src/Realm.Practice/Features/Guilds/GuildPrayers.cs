/*
 * Tells a hero how many prayers of the day are used, and carries out a prayer by taking its price
 * and crediting hero and guild. The prayer type counts from 1 and serves, less one, as the index
 * into Most, Moneys, the day's counts and both price rows, so these must keep the same order and
 * cover the same types.
 */
namespace Realm.Practice.Features;

/// <summary>Members pray for their guild, for gold or diamonds: it brings them merit, and the guild fund and activity.</summary>
sealed class GuildPrayers : PracticeFeature
{
    const uint Function = 139, Prices = 4605, Gains = 4606;
    const uint ActivityOfPrayer = 5;
    const ushort NoneLeft = 43133;

    /// <summary>How often each can be said in a day.</summary>
    static readonly byte[] Most = [3, 2, 1];
    static readonly uint[] Moneys = [Money.Gold, Money.BoundDiamonds, Money.Diamonds];

    sealed class Said
    {
        public byte[] Times { get; set; } = new byte[Most.Length];
    }

    protected override void Register()
    {
        On<Request_31_82>((hero, _) => hero.Send(Counts(hero)));
        When<DayChanged>(news => news.Hero.Send(Counts(news.Hero)));
        On<Request_31_83>((hero, wish) =>
        {
            ushort code = Pray(hero, wish.type, out uint merit);
            hero.Send(Reply_31.write_31_83(code, wish.type, code == ResultCodes.Done ? [new() { id = Money.Merit, count = merit }] : []));
        });
    }

    ushort Pray(Hero hero, byte type, out uint merit)
    {
        merit = 0;
        if (Other<Guilds>().GuildOf(hero) == 0) return Guilds.Refused.NoGuild;
        if (!hero.HasOpen(Function)) return Guilds.Refused.IsClosed;
        // The range is tested before anything is indexed. Type 2 may be said twice, so it is
        // refused once Times[1] has reached 2.
        if (type < 1 || type > Most.Length || hero.Today<Said>().Times[type - 1] >= Most[type - 1]) return NoneLeft;
        // Payment comes before counting: if it fails, the attempt is not used up and merit stays
        // 0.
        ushort code = hero.Goods.Take(new Goods(Moneys[type - 1], Rules.Row<SysPriceVo>(Prices)!.diam[type - 1]));
        if (code != ResultCodes.Done) return code;
        hero.Today<Said>().Times[type - 1]++;
        merit = Rules.Row<SysPriceVo>(Gains)!.diam[type - 1];
        Other<Guilds>().Contribute(hero, merit, merit, ActivityOfPrayer);
        return code;
    }

    static ByteStream Counts(Hero hero) => Reply_31.write_31_82(0,
        [.. Most.Select((most, place) => new PPrayInfo { type = (byte)(place + 1), prayTimes = hero.Today<Said>().Times[place], maxPrayTimes = most })]);
}
