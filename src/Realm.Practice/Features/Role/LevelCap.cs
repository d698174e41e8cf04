namespace Realm.Practice.Features;

/// <summary>
/// The highest level that experience alone reaches. It rises every week; until then a hero may break through it, or exchange what
/// it learns for skill points.
/// </summary>
public sealed class LevelCap : PracticeFeature
{
    public static class Refused
    {
        public const ushort BelowCap = 40361, LittleExperience = 40362, LastLevel = 40363, NoExchangeLeft = 41361, OtherPrice = 41362;
    }

    const int First = 80, Rise = 5;
    /// <summary>It rises at four in the morning. Clients are told the midnight before, and add the hours themselves.</summary>
    const uint Week = 7 * 24 * 3600, HourOfGrowth = 4 * 3600;
    const byte Offer = 1, ExchangesADay = 3;
    const uint PriceStep = 20_000, Whole = 10_000;

    sealed class Schedule
    {
        public int Start { get; set; } = First;
        /// <summary>The midnight from which the weeks count; 0 until somebody asks.</summary>
        public uint Since { get; set; }
    }

    sealed class Exchanges
    {
        public byte Made { get; set; }
    }

    sealed class Told
    {
        public int Cap;
    }

    int Last => field != 0 ? field : field = Rules.Rows<SysRoleGrowUp>().Count();

    uint Since => World.State<Schedule>().Since is var since && World.HasBegun(since) ? since
        : World.State<Schedule>().Since = World.Timestamp - (uint)World.Now.TimeOfDay.TotalSeconds;

    uint Weeks => (uint)Math.Max(0, (long)World.Timestamp - HourOfGrowth - Since) / Week;

    public int Now => Math.Min(Last, World.State<Schedule>().Start + Rise * (int)Weeks);

    protected override void Register()
    {
        When<Entered>(entered => Tell(entered.Hero));
        When<MapEntered>(entered => CatchUp(entered.Hero));
        Every(1, TellAll);
        On<Request_3_68>((hero, _) => BreakThrough(hero));
        On<Request_13_36>((hero, wish) => hero.Send(Reply_13.write_13_36(Exchange(hero, wish), OfferTo(hero))));
        On<Request_13_37>((hero, _) => hero.Send(Reply_13.write_13_37(ResultCodes.Done, [OfferTo(hero)])));
        Order("cap LEVEL", "sets the highest level of the world", (_, words) => Set(ushort.Parse(words[0])));
    }

    /// <summary>For orders that skip the hours: the world has grown meanwhile, too.</summary>
    public void MakeRoomFor(int level)
    {
        if (level >= Now) Set(level + Rise);
    }

    void Set(int cap)
    {
        (World.State<Schedule>().Start, World.State<Schedule>().Since) = (Math.Max(1, cap), 0);
        foreach (var hero in World.Heroes.Playing) Tell(hero);
    }

    void TellAll()
    {
        foreach (var hero in World.Heroes.Playing)
        {
            if (hero.Visit<Told>().Cap == Now) continue;
            Tell(hero);
            CatchUp(hero);
        }
    }

    void Tell(Hero hero)
    {
        hero.Visit<Told>().Cap = Now;
        hero.Send(Reply_3.write_3_67((ushort)Now, (ushort)Math.Min(Last, Now + Rise), Since + (Weeks + 1) * Week));
    }

    /// <summary>What was saved up at the old cap makes a level now.</summary>
    void CatchUp(Hero hero)
    {
        if (hero.Level < Now && hero.Character.Exp >= Other<Growth>().ExpFull(hero.Level)) Other<Growth>().Learn(hero, 0);
    }

    void BreakThrough(Hero hero)
    {
        var me = hero.Character;
        ulong price = Other<Growth>().ExpFull(me.Level) * 3 / 2;
        ushort code = me.Level < Now || me.Level >= Other<SecondChange>().SealOf(hero) ? Refused.BelowCap
            : Other<Growth>().IsLast(me.Level) ? Refused.LastLevel
            : me.Exp < price ? Refused.LittleExperience
            : ResultCodes.Done;
        hero.Send(Reply_3.write_3_68(code));
        if (code != ResultCodes.Done) return;
        me.Exp -= price;
        Other<Growth>().Rose(hero, me.Level++);
    }

    static PExchangeSkillInfo OfferTo(Hero hero)
    {
        byte made = hero.Today<Exchanges>().Made;
        uint price = PriceStep * Math.Min(made + 1u, ExchangesADay);
        return new() { type = Offer, giftCount = (byte)(ExchangesADay - made), giftCountMax = ExchangesADay, consume = price };
    }

    /// <summary>The request names the price that the player saw: a second click does not buy at the next one.</summary>
    ushort Exchange(Hero hero, Request_13_36 wish)
    {
        if (wish.type != Offer || Rules.Row<SysSkillTransExp>(hero.Level) is not { } row) return ResultCodes.NotOffered;
        var offer = OfferTo(hero);
        ulong experience = Other<Growth>().ExpFull(hero.Level) * row.consume / Whole;
        ushort code = offer.giftCount == 0 ? Refused.NoExchangeLeft
            : wish.consume != offer.consume ? Refused.OtherPrice
            : hero.Character.Exp < experience ? Refused.LittleExperience
            : hero.Goods.Trade([new(Money.Gold, offer.consume)], [new(Money.Medals, row.trans)]);
        if (code != ResultCodes.Done) return code;
        hero.Today<Exchanges>().Made++;
        hero.Character.Exp -= experience;
        Other<Growth>().Learn(hero, 0);
        return code;
    }
}
