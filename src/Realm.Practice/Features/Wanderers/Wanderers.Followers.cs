namespace Realm.Practice.Features;

// Wanderers in a player's team keep its leader company in the open country. Into dungeons their copies go.
sealed partial class Wanderers
{
    void Follow()
    {
        foreach (var one in all)
        {
            var leader = Other<Teams>().Of(one.Hero) is { } team ? Other<Teams>().LeaderOf(team) : null;
            if (leader is not { IsWanderer: false, IsOnline: true })
            {
                if (one.Leader == null) continue;
                one.Leader = null;
                SendHome(one.Hero);
            }
            // One that is somewhere on a visit of its own comes later.
            else if (!one.StandsStill && (one.Home == null || one.Leader != null)) Join(one, leader);
        }
    }

    void Join(Stroller one, Hero leader)
    {
        one.Leader = leader;
        if (leader.Place is not { IsSynchronised: true, Rules.IsDungeon: false } place || place == one.Hero.Place) return;
        one.Home ??= (one.Hero.Place, one.X, one.Y);
        var (x, y) = (leader.Character.X, place.Plan.Arrival().Y);
        int free = Enumerable.Range(1, 5).SelectMany(step => (int[])[x - step * Room, x + step * Room])
            .FirstOrDefault(column => place.Plan.CanStand(column, y) && HasRoom(place, one, column, Room), x);
        Shift(one, place, place.Map, (ushort)free, y);
        Other<Teams>().ShowPlace(one.Hero);
    }
}
