namespace Realm.Practice.Features;

/// <summary>Emberbloom opens under the moon: as long as the harvest lasts, it is night in Emberwood.</summary>
sealed class EmberwoodNights : PracticeFeature
{
    const uint Emberwood = 10003, MoonlitHarvest = 20115;
    const int ByDay = 1, ByNight = 2;
    const double Beat = 2, QuietMoment = 4;

    /// <summary>Where a hero stands, and since when it has neither moved nor struck.</summary>
    sealed class Rest
    {
        public (ushort X, ushort Y) At { get; set; }
        public double Since { get; set; }
    }

    int Look => Other<Timetable>().IsRunning(MoonlitHarvest) ? ByNight : ByDay;

    protected override void Register()
    {
        Other<Lines>().Looks.Add(Emberwood, _ => Look);
        When<BeastHurt>(blow =>
        {
            if (blow.Place.Map == Emberwood && !blow.By.IsWanderer) blow.By.Visit<Rest>().Since = World.Seconds;
        });
        // Whoever is there already sees it fall, and day break again. Nobody is taken out of a hunt or off the way for it.
        Every(Beat, () =>
        {
            int look = Look;
            foreach (var hero in World.Heroes.Playing.ToList())
                if (hero is { Dead: false, Place: { Map: Emberwood } place } && place.Phase != look && Rests(hero, place))
                    Other<Maps>().Travel(hero, Emberwood, hero.Character.X, hero.Character.Y);
        });
    }

    bool Rests(Hero hero, Place place)
    {
        var (rest, at) = (hero.Visit<Rest>(), (hero.Character.X, hero.Character.Y));
        if (rest.At != at) (rest.At, rest.Since) = (at, World.Seconds);
        return World.Seconds >= rest.Since + QuietMoment && !Other<Gathering>().IsAtWork(hero) && !place.Beasts.Values.Any(beast => beast.Prey == hero);
    }
}
