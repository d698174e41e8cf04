namespace Realm.Practice.Features;

/// <summary>Emberbloom opens under the moon: as long as the harvest lasts, it is night in Emberwood.</summary>
sealed class EmberwoodNights : PracticeFeature
{
    const uint Emberwood = 10003, MoonlitHarvest = 20115;
    const int ByDay = 1, ByNight = 2;
    const double Patience = 3;

    int Look => Other<Timetable>().IsRunning(MoonlitHarvest) ? ByNight : ByDay;

    protected override void Register()
    {
        Other<Lines>().Looks.Add(Emberwood, _ => Look);
        // Whoever is there already sees it fall, and day break again, in a quiet moment.
        Every(Patience, () =>
        {
            int look = Look;
            foreach (var hero in World.Heroes.Playing.ToList())
                if (hero is { Dead: false, Place: { Map: Emberwood } place } && place.Phase != look && !Other<Gathering>().IsAtWork(hero)
                    && !place.Beasts.Values.Any(beast => beast.Prey == hero))
                    Other<Maps>().Travel(hero, Emberwood, hero.Character.X, hero.Character.Y);
        });
    }
}
