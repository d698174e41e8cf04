namespace Realm.Practice.Features;

/// <summary>Emberbloom opens under the moon: as long as the harvest lasts, it is night in Emberwood.</summary>
sealed class EmberwoodNights : PracticeFeature
{
    const uint Emberwood = 10003, MoonlitHarvest = 20115;
    const int ByDay = 1, ByNight = 2;
    const double Beat = 0.5, QuietMoment = 4;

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
        // Whoever is there already sees it fall, and day break again, on setting out after a rest. Nobody is taken out of a hunt or off the way for it,
        // or has a window closed: those who stand still may be reading, or writing to somebody.
        Every(Beat, () =>
        {
            foreach (var hero in World.Heroes.Playing.ToList())
                if (hero is { Dead: false, Place: { Map: Emberwood } place } && SetsOut(hero, place) && place.Phase != Look)
                    Other<Maps>().Travel(hero, Emberwood, hero.Character.X, hero.Character.Y);
        });
    }

    bool SetsOut(Hero hero, Place place)
    {
        var (rest, at) = (hero.Visit<Rest>(), (hero.Character.X, hero.Character.Y));
        if (rest.At == at) return false;
        bool hasRested = World.Seconds >= rest.Since + QuietMoment;
        (rest.At, rest.Since) = (at, World.Seconds);
        return hasRested && !Other<Gathering>().IsAtWork(hero) && !place.Beasts.Values.Any(beast => beast.Prey == hero);
    }
}
