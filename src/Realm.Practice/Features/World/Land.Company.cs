using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// The other "players": they stroll and hunt around their haunts, and stand in nobody's way.
sealed partial class Land
{
    const int PlayerType = 100, PetType = 402;

    /// <summary>Columns that a person is wide, that a wanderer roams to each side, and that its pet stays behind.</summary>
    const int Room = 7, Roam = 16, Heel = 6;

    // Only on synchronised maps: elsewhere the world does not know where the monsters are, and its company would stand in a heap of them.
    static readonly Guest[] company =
    [
        new(10001, 105, "Petra", 1, 2, 24, Face: 10203, Hair: 40606) { Clothes = 1001, Pet = 1, PetName = "Socks" },
        new(10001, 55, "Corvin", 2, 1, 11, Face: 10104, Hair: 40505) { Wing = 2 },
        new(10001, 146, "Ysolde", 3, 2, 31, Face: 10204, Hair: 40308) { Clothes = 1003, Wing = 1, Pet = 3, PetName = "Pip" },
        new(10001, 24, "Tobin", 3, 1, 7, Face: 10102, Hair: 40103) { Hat = 50102 },
        new(10003, 114, "Brindle", 1, 1, 15, Face: 10103, Hair: 40107),
        new(10003, 80, "Ansel", 3, 1, 14, Face: 10103, Hair: 40304) { Clothes = 1003, Pet = 2, PetName = "Smudge" },
        new(10003, 142, "Maren", 2, 2, 17, Face: 10202, Hair: 40207) { Clothes = 1002, Wing = 3 },
    ];

    void Invite(Place place)
    {
        for (int i = 0; i < company.Length; i++)
        {
            var guest = company[i];
            if (guest.Map != place.Map) continue;
            uint weapon = (uint)(Array.Find(Fitting(guest.Job, guest.Level), piece => piece.pos == 1)?.id ?? 0);
            ushort row = place.Plan.Arrival().Y;
            place.Wanderers.Add(new(500_000 + (ulong)i, guest, weapon) { X = guest.Haunt, Y = row, PetAt = ((ushort)(guest.Haunt - Heel), row), NextStep = time + 4 + i });
        }
    }

    void Wander(Place place)
    {
        foreach (var one in place.Wanderers)
        {
            // Somebody who only passes by is no reason to go.
            bool hasRoom = HasRoom(place, one, one.X, Room);
            one.Crowded = hasRoom ? 0 : one.Crowded == 0 ? time : one.Crowded;
            if (time < one.NextStep && (hasRoom || time < one.Crowded + 1)) continue;
            (one.NextStep, one.Crowded) = (time + 3 + world.Chance.NextDouble() * 5, 0);

            var prey = PreyFor(place, one);
            int reach = one.Guest.Job == 1 ? 7 : 16;
            if (prey != null && hasRoom && Math.Abs(prey.X - one.X) <= reach && Math.Abs(prey.Y - one.Y) < 3)
            {
                Cast(place, one, prey);
                continue;
            }
            for (int tries = 0; tries < 12; tries++)
            {
                bool hunts = prey != null && tries < 2;
                int x = hunts ? prey!.X + (prey.X > one.X == (tries == 0) ? 1 - reach : reach - 1) : one.Guest.Haunt + world.Chance.Next(-Roam, Roam + 1);
                if (!HasRoom(place, one, x, Room) || !Walk(place, one, x, hunts ? prey!.Y : world.Chance.Next(5, 10))) continue;
                if (hunts) one.NextStep = time + 2;
                break;
            }
        }
    }

    /// <summary>People are taller than the ground is deep, so only the columns count: of heroes, the people of the map, its gates and each other.</summary>
    static bool HasRoom(Place place, Wanderer one, int x, int room)
    {
        bool Near(int column) => Math.Abs(column - x) < room;
        return !place.Heroes.Exists(hero => Near(hero.Character.X))
            && !place.Wanderers.Exists(other => other != one && (Near(other.X) || other.Guest.Pet != 0 && Near(other.PetAt.X)))
            && !Array.Exists(place.Plan.Things, thing => thing.Kind is MapPlan.Person or MapPlan.Birthplace && Near(thing.X))
            && !Array.Exists(place.Plan.Ways, way => Near(way.X));
    }

    /// <summary>A common monster of its haunt that no hero has to do with.</summary>
    static Beast? PreyFor(Place place, Wanderer one) => place.Beasts.Values
        .Where(beast => beast is { Prey: null, Kind.quality: 1 } && Math.Abs(beast.X - one.Guest.Haunt) <= Roam
            && !place.Heroes.Exists(hero => Math.Abs(hero.Character.X - beast.X) < 2 * Room))
        .MinBy(beast => Math.Abs(beast.X - one.X));

    /// <summary>In a straight line, if nothing is in the way; its pet comes along.</summary>
    static bool Walk(Place place, Wanderer one, int x, int y)
    {
        int steps = Math.Max(Math.Abs(x - one.X), Math.Abs(y - one.Y)), behind = x < one.X ? Heel : -Heel;
        if (steps < 2) return false;
        for (int step = 1; step <= steps; step++)
            if (!place.Plan.CanStand(one.X + (x - one.X) * step / steps, one.Y + (y - one.Y) * step / steps)) return false;
        Go(one.Id, PlayerType, (one.X, one.Y), (x, y));
        (one.X, one.Y) = ((ushort)x, (ushort)y);
        if (one.Guest.Pet == 0) return true;
        var heel = ((ushort)(x + (HasRoom(place, one, x + behind, Room - 2) ? behind : -behind)), (ushort)(y - 1));
        if (!place.Plan.CanStand(heel.Item1, heel.Item2)) return true;
        Go(one.PetId, PetType, one.PetAt, heel);
        one.PetAt = heel;
        return true;

        // Clients set the walker down on the first point.
        void Go(ulong id, uint type, (int X, int Y) from, (int X, int Y) to) =>
            place.Send(Reply_4.write_4_18(id, [new() { x = Middle(from.X), y = Middle(from.Y) }, new() { x = Middle(to.X), y = Middle(to.Y) }], type));
    }

    /// <summary>The middle of a tile, in hundredths.</summary>
    static ushort Middle(int tile) => (ushort)(tile * 20 + 10);

    void Cast(Place place, Wanderer one, Beast target)
    {
        var basic = Rules.Rows<SysSkillBaseVo>().FirstOrDefault(skill => skill.job == one.Guest.Job && skill.is_normal_attack);
        if (basic == null) return;
        one.NextStep = time + 1.2;
        place.Send(Reply_13.write_13_11(one.Id, KindPlayer, 0, (uint)basic.id, Middle(one.X), Middle(one.Y), target.X < one.X ? (ushort)4 : (ushort)2, Middle(target.X), Middle(target.Y)));
        Wound(place, target, (ulong)(40 + world.Chance.Next(40)), null);
    }
}
