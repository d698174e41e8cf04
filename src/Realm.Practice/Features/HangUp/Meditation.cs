/*
 * Turns time spent sitting still in a city into experience and pearls. SitDown notes where the
 * hero is, and a check each second either adds a second through Gather or, if the hero has moved,
 * ends the sitting through StandUp. The seconds are kept in Gathered, apart from the Seat, so
 * standing up loses nothing. Collect turns them into goods, for free or doubled for diamonds.
 */
namespace Realm.Practice.Features;

/// <summary>A hero who sits still in a city gathers experience and pearls, for up to twelve hours.</summary>
sealed class Meditation : PracticeFeature
{
    static class Refused
    {
        public const ushort NotInCity = 48301, Full = 48302, Nothing = 48303;
    }

    const uint Function = 20004, FullTime = 12 * 3600, Minute = 60, MinutesAPearl = 10, MinutesADiamond = 10, TellEvery = 10;
    const ulong MinutesALevel = 600;
    const int City = 1;
    const byte Free = 1, Paid = 2;

    sealed class Gathered
    {
        public uint Seconds { get; set; }
    }

    sealed class Seat
    {
        /// <summary>None while the hero does not meditate.</summary>
        public (Place? Place, ushort X, ushort Y)? At { get; set; }
    }

    protected override void Register()
    {
        On<Request_83_1>((hero, _) => Tell(hero));
        On<Request_83_2>((hero, _) =>
        {
            hero.Send(Reply_83.write_83_2(SitDown(hero)));
            Tell(hero);
        });
        On<Request_83_3>((hero, _) =>
        {
            // Only the seat is cleared: the time gathered stays until it is collected.
            hero.Visit<Seat>().At = null;
            hero.Send(Reply_83.write_83_3(ResultCodes.Done));
        });
        On<Request_83_4>((hero, wish) => Collect(hero, wish.type));
        When<Entered>(entered =>
        {
            // After a broken line the client may still believe that it meditates.
            if (entered.Hero.State<Gathered>().Seconds > 0) StandUp(entered.Hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Visit<Seat>().At is { } seat)
                {
                    // Place, X and Y must all be unchanged, so a step or a change of map ends the
                    // sitting without a request from the client.
                    if (seat == Whereabouts(hero)) Gather(hero, 1);
                    else StandUp(hero);
                }
        });
        Order("meditated MINUTES", "adds to what meditation has built up", (hero, words) => Gather(hero, uint.Parse(words[0]) * Minute));
    }

    static (Place?, ushort, ushort) Whereabouts(Hero hero) => (hero.Place, hero.Character.X, hero.Character.Y);

    ushort SitDown(Hero hero)
    {
        if (hero.Place?.Row.type != City) return Refused.NotInCity;
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        // At twelve hours the gains must be collected before the hero can sit down again.
        if (hero.State<Gathered>().Seconds >= FullTime) return Refused.Full;
        hero.Visit<Seat>().At = Whereabouts(hero);
        return ResultCodes.Done;
    }

    void StandUp(Hero hero)
    {
        hero.Visit<Seat>().At = null;
        hero.Send(Reply_83.write_83_5(0));
        Tell(hero);
    }

    void Gather(Hero hero, uint seconds)
    {
        // Capped at 43200 seconds. Reaching the cap ends the sitting, and StandUp then tells the
        // client. Otherwise single seconds are reported at every tenth, larger additions at once.
        uint all = hero.State<Gathered>().Seconds = Math.Min(FullTime, hero.State<Gathered>().Seconds + seconds);
        if (all == FullTime) StandUp(hero);
        else if (seconds > 1 || all % TellEvery == 0) Tell(hero);
    }

    /// <summary>Only whole minutes count.</summary>
    (uint Minutes, uint Exp, uint Pearls) Gains(Hero hero)
    {
        uint minutes = hero.State<Gathered>().Seconds / Minute;
        // Multiplies before it divides, to lose little to rounding. With 25 minutes and an ExpFull
        // of 6000 this gives 6000 * 25 / 600 = 250 experience and 25 / 10 = 2 pearls.
        return (minutes, (uint)(Other<Growth>().ExpFull(hero.Level) * minutes / MinutesALevel), minutes / MinutesAPearl);
    }

    void Tell(Hero hero) => hero.Send(Reply_83.write_83_1(hero.State<Gathered>().Seconds, Gains(hero).Exp, Gains(hero).Pearls));

    void Collect(Hero hero, byte type)
    {
        var (minutes, exp, pearls) = Gains(hero);
        if (type == Paid) (exp, pearls) = (2 * exp, 2 * pearls);
        // Rounds up, so a started ten minutes costs a whole diamond: 25 minutes cost (25 + 9) / 10
        // = 3.
        Goods[] price = type == Paid ? [new(Money.Diamonds, (minutes + MinutesADiamond - 1) / MinutesADiamond)] : [];
        Goods[] gains = [new(Goods.Experience, exp), new(Money.Pearls, pearls)];
        // An unknown type or less than a whole minute is refused before the goods are checked. A
        // refusal leaves both goods and time as they were.
        ushort code = type is not (Free or Paid) ? ResultCodes.NotOffered : minutes == 0 ? Refused.Nothing
            : hero.Goods.Check(price, gains);
        // Before the gains: a new level would change the bonus that the client adds to its message.
        hero.Send(Reply_83.write_83_4(code, exp, pearls));
        if (code != ResultCodes.Done) return;
        hero.Goods.Settle(price, gains);
        // Keeps only the seconds short of a minute: of 1530, 30 remain. Minutes that did not make
        // up a whole pearl are used up too.
        hero.State<Gathered>().Seconds %= Minute;
        Tell(hero);
    }
}
