using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// The time that a dungeon allows. It stands still while its only hero is asked something, and whoever runs out of it is sent outside.
sealed partial class Land
{
    void RegisterClock()
    {
        On<Request_8_6>((hero, _) =>
        {
            if (hero.Place is not { IsDungeon: true, IsSynchronised: false } place || place.Halted != 0) return;
            place.Halted = time;
            hero.Session.Send(Reply_8.write_8_6(0));
        });
        On<Request_8_7>((hero, _) =>
        {
            if (hero.Place is not { IsDungeon: true } place) return;
            if (place.Halted != 0) (place.Ends, place.Halted) = (place.Ends + time - place.Halted, 0);
            if (place.Ends != 0) hero.Session.Send(Reply_8.write_8_7(0, (ushort)Left(place)));
        });
    }

    double Left(Place place) => Math.Max(0, place.Ends - (place.Halted != 0 ? place.Halted : time));

    void StartClock(Place place, Hero hero)
    {
        if (place.Row.duration <= 0) return;
        if (place.Ends == 0) place.Ends = time + place.Row.duration;
        hero.Session.Send(Reply_8.write_8_8((uint)Left(place)));
    }

    void WatchClock(Place place)
    {
        if (place.Ends == 0 || Left(place) > 0) return;
        // Said again now and then: a client may be unable to go just now.
        place.Ends = time + Breath;
        foreach (var hero in place.Heroes.ToArray()) GoOutside(hero);
    }
}
