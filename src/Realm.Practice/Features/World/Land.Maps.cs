/*
 * Moves heroes between maps in steps that client requests start. Travel checks the wish and writes
 * the new map and tile into the character, Show reports that position, and Arrive puts the hero
 * into a Place and tells it and the others of each other. They share hero.Place: null means the
 * hero is between maps, LeavePlace clears it, and Arrive acts only while it is null. Smaller
 * handlers take over or pass on movements within the current place.
 */
using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// From map to map, and what heroes see of each other.
sealed partial class Land
{
    const ushort NoSuchMap = ResultCodes.NotOffered;
    const ushort TooWeak = 65005;

    void RegisterMaps()
    {
        On<Request_4_1>((hero, wish) => Travel(hero, wish.mapid, wish.x, wish.y));
        On<Request_4_2>((hero, _) => Show(hero));
        On<Request_4_3>((hero, _) => Arrive(hero));
        On<Request_4_48>((hero, wish) =>
        {
            bool known = Rules.Plan(wish.mapid) != null;
            // Tells only whether the map exists; Travel may still refuse the hero's level in its
            // own reply, 4/1.
            hero.Session.Send(Reply_4.write_4_48(known ? (ushort)0 : NoSuchMap));
            if (known) Travel(hero, wish.mapid, wish.x, wish.y);
        });
        On<Request_8_4>((hero, _) => GoOutside(hero));
        On<Request_4_6>((hero, step) =>
        {
            // A step onto a tile that cannot be stood on, or by a hero without a place, is dropped
            // without an answer.
            if (hero.Place?.Plan.CanStand(step.x, step.y) == true) (hero.Character.X, hero.Character.Y) = (step.x, step.y);
        });
        On<Request_4_18>((hero, walk) =>
        {
            if (walk.id == hero.Id && walk.paths.Count > 0)
            {
                // Path points are finer than tiles, 20 to one: an end at (1230, 640) becomes tile
                // (61, 32). The hero counts as standing there at once, not after the walk.
                hero.Path = walk.paths;
                (hero.Character.X, hero.Character.Y) = ((ushort)(walk.paths[^1].x / 20), (ushort)(walk.paths[^1].y / 20));
            }
            hero.Place?.Send(Reply_4.write_4_18(walk.id, walk.paths, walk.type), hero);
        });
        // This and the next three only relay; the character's own tile stays as it was.
        On<Request_4_53>((hero, jump) => hero.Place?.Send(Reply_4.write_4_53(hero.Id, jump.vx, jump.vy, jump.x, jump.y, jump.type), hero));
        On<Request_4_65>((hero, dash) => hero.Place?.Send(Reply_4.write_4_65(hero.Id, dash.x, dash.y, dash.dir), hero));
        On<Request_4_55>((hero, push) =>
            hero.Place?.Send(Reply_4.write_4_55(push.id, push.type, push.dir, push.action, push.time, push.startX, push.startY, push.endX, push.endY), hero));
        On<Request_4_57>((hero, stop) => hero.Place?.Send(Reply_4.write_4_57(stop.id, stop.type, stop.dir, stop.x, stop.y), hero));
        On<Request_4_32>((hero, _) => hero.Session.Send(Reply_4.write_4_32(1, [1])));
        On<Request_4_50>((hero, _) => Search(hero));
    }

    void Travel(Hero hero, uint map, ushort x, ushort y)
    {
        // The plan is tested first because the row is then read without a null check. A map of lvl
        // 30 refuses level 29 and admits level 30.
        ushort refusal = Rules.Plan(map) == null ? NoSuchMap : Rules.Row<SysMapVo>(map)!.lvl > hero.Character.Level ? TooWeak : (ushort)0;
        if (refusal == 0)
        {
            // A way that the hero stands on knows where it ends; other wishes name a tile or leave it to the map.
            var way = (hero.Place?.Plan.Ways ?? []).FirstOrDefault(way => way.Target == map);
            // The tile is chosen in order: the wished one if it can be stood on, with (0, 0)
            // meaning no wish; then the end of the way; then the map's arrival point.
            var plan = Rules.Plan(map)!;
            // Has to run before the position is overwritten below, since it may store the
            // character's present tile. Leaving a dungeon skips it, so going from one dungeon to
            // the next keeps the earlier way back.
            if (hero.Place is { IsDungeon: false } here) KeepWayBack(hero.Character, here, way);
            LeavePlace(hero);
            (hero.Character.Map, (hero.Character.X, hero.Character.Y)) = (map,
                plan.CanStand(x, y) && (x, y) != (0, 0) ? (x, y) : way.Target != 0 && plan.CanStand(way.TargetX, way.TargetY) ? (way.TargetX, way.TargetY) : plan.Arrival());
            hero.Phase = 1;
        }
        hero.Session.Send(Reply_4.write_4_1(refusal, map, Rules.Row<SysMapVo>(map)?.name ?? ""));
    }

    /// <summary>Who goes down into a dungeon comes up again before its gate, or else where it stood.</summary>
    static void KeepWayBack(Character character, Place here, MapWay gate)
    {
        // Steps from the gate towards the middle of the map: with 200 columns, a gate at 30 gives
        // 30 + Room, one at 180 gives 180 - Room. Without a gate, or if that tile is blocked, the
        // hero's own tile is kept.
        var (x, y) = (gate.X + (gate.X < here.Plan.Columns / 2 ? Room : -Room), here.Plan.Arrival().Y);
        character.OutsideMap = here.Map;
        (character.OutsideX, character.OutsideY) = gate.Target != 0 && here.Plan.CanStand(x, y) ? ((ushort)x, y) : (character.X, character.Y);
    }

    /// <summary>Says where the hero is. From now on its client loads and sees nobody.</summary>
    void Show(Hero hero)
    {
        // Clears hero.Place, without which the Arrive that follows would return at once.
        LeavePlace(hero);
        var character = hero.Character;
        var plan = Rules.Plan(character.Map, hero.Phase);
        // A stored map or phase that has no plan sends the hero home in phase 1.
        if (plan == null)
        {
            (character.Map, character.X, character.Y) = world.Home;
            hero.Phase = 1;
            plan = Rules.Plan(character.Map);
        }
        if (plan?.CanStand(character.X, character.Y) == false) (character.X, character.Y) = plan.Arrival();
        hero.Session.Send(Reply_4.write_4_2(character.Map, (ushort)hero.Phase, character.X, character.Y));
    }

    void Arrive(Hero hero)
    {
        // A repeated request while the hero is already in a place does nothing, so it cannot be
        // listed twice.
        if (hero.Place != null || Rules.Plan(hero.Character.Map, hero.Phase) is not { } plan) return;
        var place = PlaceFor(hero, plan);
        hero.Place = place;
        hero.Path = [];
        place.Send(Reply_4.write_4_4([hero.Seen()]));
        // The others were told before the newcomer joined the list; the crowd sent to it below
        // leaves it out in turn.
        place.Heroes.Add(hero);
        // From here on the world's count of its strength holds, whatever its client made of it alone.
        if (place.IsSynchronised && hero.Alone && !hero.Dead) TellStrength(hero, place, hp: true, mp: true);
        // Set only after the test above, which needs the value from the previous place: strength
        // is told on coming from an unsynchronised place, not between two synchronised ones.
        hero.Alone = !place.IsSynchronised;
        List<PMapRole> crowd = [.. place.Heroes.Where(other => other != hero).Select(other => other.Seen()), .. place.Wanderers.Select(other => other.Seen(place.Map))];
        if (crowd.Count > 0) hero.Session.Send(Reply_4.write_4_4(crowd));
        if (place.IsDungeon)
        {
            StartClock(place, hero);
        }
        else if (place.Beasts.Count > 0) hero.Session.Send(Reply_4.write_4_7([.. place.Beasts.Values.Select(beast => beast.Seen())]));
    }

    Place PlaceFor(Hero hero, MapPlan plan)
    {
        uint map = hero.Character.Map;
        var row = Rules.Row<SysMapVo>(map)!;
        // Such a map gives each arrival a fresh Place of its own, never entered in the shared
        // ones. A dungeon among them is not populated here.
        if (!row.need_synchronization)
        {
            var own = new Place(map, hero.Phase, row, plan);
            if (!own.IsDungeon) Populate(own);
            return own;
        }
        // The first arrival creates and fills the place; later ones with the same map and phase
        // join it and find its monsters as they are.
        if (!shared.TryGetValue((map, hero.Phase), out var place))
        {
            shared.Add((map, hero.Phase), place = new Place(map, hero.Phase, row, plan));
            Populate(place);
            Invite(place);
        }
        return place;
    }

    void LeavePlace(Hero hero)
    {
        // Without a place this does nothing, so Travel, Show and Leave can call it whatever the
        // hero's state.
        if (hero.Place is not { } place) return;
        hero.Place = null;
        place.Heroes.Remove(hero);
        // Hunt drops prey that is dead, on safe ground or too far from the beast's home, but does
        // not ask whether it is still here; a forgotten reference would keep the beast chasing.
        foreach (var beast in place.Beasts.Values)
            if (beast.Prey == hero) beast.Prey = null;
        place.Send(Reply_4.write_4_5([hero.Id]));
    }

    void GoOutside(Hero hero)
    {
        var character = hero.Character;
        if (hero.Place is not { IsDungeon: true }) return;
        // OutsideMap 0 means that no way back was kept, and home takes its place.
        var (map, x, y) = character.OutsideMap == 0 ? world.Home : (character.OutsideMap, character.OutsideX, character.OutsideY);
        hero.Session.Send(Reply_4.write_4_17(map, x, y));
    }

    /// <summary>Where the next monster is, for heroes that fight by themselves.</summary>
    void Search(Hero hero)
    {
        // Only columns count: for a hero at 50, a beast at 40 wins over one at 65, whatever their
        // rows. No place or no beasts gives null, answered as false with 0, 0.
        var near = hero.Place?.Beasts.Values.MinBy(beast => Math.Abs(beast.X - hero.Character.X));
        hero.Session.Send(Reply_4.write_4_50(near != null, near?.X ?? 0, near?.Y ?? 0));
    }
}
