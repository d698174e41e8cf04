/*
 * Runs the fighting of a place: monsters appear, are struck, fall, pay their killer and come again
 * or end a wave. On an unsynchronised map a death arrives through Report, on a synchronised one
 * hits pass through Strike and Wound, and both ways meet in Fall. In a dungeon NextWave starts a
 * group of monsters and EndWave decides whether a wave, a phase or the whole dungeon is done.
 * Damage to heroes goes through Hurt to Die, and Revive brings them back. Learn raises levels and
 * has strength measured anew through Remeasure.
 */
using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// Who strikes whom. On a map that is not synchronised the client fights alone and reports the dead; on the others the hits are
// reported, and the world keeps everybody's strength.
sealed partial class Land
{
    /// <summary>
    /// The kinds that tell in hits, heals and strength records whose number the id is.
    /// </summary>
    const byte KindMonster = 1, KindPlayer = 2;
    /// <summary>
    /// The dieType that earns the reporting hero experience and finds; with another value the
    /// monster falls without a killer.
    /// </summary>
    const byte Killed = 1;
    /// <summary>
    /// Added to lastDrop for drops that lie open to everybody, so the seventh drop gets 10,000,007
    /// there but 7 as a private find.
    /// </summary>
    const uint FirstPublicDrop = 10_000_000;
    /// <summary>
    /// How long after a death Fall lets the next monster appear outside dungeons; BossRest is for
    /// quality 3.
    /// </summary>
    const double MonsterRest = 12, BossRest = 60;
    const uint Farewell = 20;

    /// <summary>
    /// Counts the monsters of all places together, so no two places share a number.
    /// </summary>
    uint lastBeast;

    void RegisterFights()
    {
        On<Request_3_6>((hero, now) => Keep(hero, now.hp, now.mp));
        On<Request_4_12>(Report);
        // The client may report only its own hero's death. The empty name makes Die send the
        // message without a killer.
        On<Request_4_13>((hero, death) =>
        {
            if (death.id == hero.Id && hero.Place != null) Die(hero, "");
        });
        On<Request_3_20>((hero, wish) => Revive(hero, wish.type));
        On<Request_3_53>((hero, wish) =>
        {
            hero.Character.PkMode = wish.pkMode;
            hero.Session.Send(Reply_3.write_3_53(0, wish.pkMode));
            hero.Place?.Send(Reply_4.write_4_10(hero.Id, [Change(34, wish.pkMode)]), hero);
        });
        On<Request_8_44>((hero, _) => NextWave(hero));
        On<Request_4_19>((hero, wish) =>
        {
            // A phase without a plan is ignored, and the hero stays where he is.
            if (hero.Place == null || Rules.Plan(hero.Place.Map, wish.phase) is not { } plan) return;
            hero.Phase = wish.phase;
            (hero.Character.X, hero.Character.Y) = plan.Arrival();
            Show(hero);
        });
        On<Request_13_11>((hero, use) =>
        {
            hero.Stirred = time;
            hero.Place?.Send(Reply_13.write_13_11(hero.Id, use.type, use.petId, use.skillId, use.x, use.y, use.angle, use.targetX, use.targetY), hero);
        });
        On<Request_13_12>((hero, hits) => Strike(hero, hits.damage));
        On<Request_13_15>((hero, gain) =>
        {
            // Only a gain for the hero himself counts; gains reported for others are dropped.
            if (gain.type == KindPlayer && gain.id == hero.Id) Heal(hero, gain.addHp);
        });
        On<Request_13_18>((hero, now) => hero.Character.Mp = Math.Min(now.mp, hero.MpFull));
        On<Request_13_28>((hero, hurts) =>
        {
            // Only entries with id 0 are taken as damage to this hero, and no killer is named for
            // them.
            foreach (var hurt in hurts.damage)
                if (hurt.id == 0) Hurt(hero, hurt.hurt, "");
        });
    }

    static PItem Change(byte key, params ulong[] values) => new() { key = key, value = [.. values] };

    static PMapObjHp Strength(Hero hero, bool isInc = false) =>
        new() { id = hero.Id, type = KindPlayer, hp = hero.Character.Hp, hpFull = hero.HpFull, isInc = isInc };

    /// <summary>
    /// Takes over the client's numbers, capped at the full values. It sends nothing and does not
    /// run Die, even for 0 HP.
    /// </summary>
    void Keep(Hero hero, ulong hp, uint mp)
    {
        hero.Character.Hp = Math.Min(hp, hero.HpFull);
        hero.Character.Mp = Math.Min(mp, hero.MpFull);
    }

    // ---- monsters come and go

    void Populate(Place place)
    {
        // Sets out the monsters of all groups at once, whereas NextWave takes one group at a time.
        foreach (var thing in place.Plan.Things)
            if (thing.Kind == MapPlan.Monster) Spawn(place, thing);
    }

    // Each gets a new number: the client forgets those that it has seen dying.
    Beast? Spawn(Place place, MapThing home)
    {
        // A monster without a row in the tables is left out, and no number is used up for it.
        if (Rules.Row<SysMonsterVo>((uint)home.Id) is not { } kind) return null;
        var beast = new Beast(++lastBeast, kind, home);
        place.Beasts.Add(beast.Id, beast);
        return beast;
    }

    /// <summary>
    /// Refuses deaths on synchronised maps, where Wound decides them, and deaths of unknown
    /// monsters. A second report of the same death is refused too, because Fall has removed the
    /// monster.
    /// </summary>
    void Report(Hero hero, Request_4_12 death)
    {
        if (hero.Place is not { IsSynchronised: false } place || !place.Beasts.TryGetValue(death.id, out var beast))
        {
            hero.Session.Send(Reply_4.write_4_12(ResultCodes.NotOffered, death.id));
            return;
        }
        // Must come before Fall: a level gained there refills HP and MP, and the reported values
        // would undo that.
        Keep(hero, death.hp, death.mp);
        hero.Session.Send(Reply_4.write_4_12(0, death.id, (uint)beast.Kind.id, death.dieType, death.x, death.y));
        (beast.X, beast.Y) = (death.x, death.y);
        // The only word of where a hero is who fights alone.
        if (place.Plan.CanStand(death.roleX, death.roleY)) (hero.Character.X, hero.Character.Y) = (death.roleX, death.roleY);
        // The monster's place is already updated here, because Scatter lays the finds where it
        // stands.
        Fall(place, beast, death.dieType == Killed ? hero : null);
    }

    /// <summary>
    /// Both kinds of map end a monster here. Without a killer, as when a wanderer strikes the last
    /// blow, there is neither experience nor a find.
    /// </summary>
    void Fall(Place place, Beast beast, Hero? killer)
    {
        // Removed first, since EndWave takes an empty list to mean that the wave is beaten.
        place.Beasts.Remove(beast.Id);
        if (killer != null)
        {
            // Worth rounds up before it multiplies: at level 6 the divisor is 7, so a level of 705
            // experience gives 101, and a monster of quality 3 gives 2020.
            Learn(killer, Worth(beast.Kind), fromFight: true);
            Scatter(place, beast, killer);
        }
        // Nothing comes back in a dungeon. Elsewhere a new monster with a new number appears at
        // the same home after the rest.
        if (place.IsDungeon) EndWave(place);
        else
            world.After(beast.Kind.quality == 3 ? BossRest : MonsterRest, () =>
            {
                if (Spawn(place, beast.Home) is { } next) place.Send(Reply_4.write_4_7([next.Seen()]));
            });
    }

    /// <summary>Four monsters of one's own level make the second level, fifteen the twentieth: the dungeon's lord falls in the first hour.</summary>
    ulong Worth(SysMonsterVo kind) =>
        (ulong)Math.Ceiling((Rules.Row<SysRoleGrowUp>((uint)kind.lvl)?.exp_level ?? 0) / (3.4 + 0.6 * kind.lvl)) * (kind.quality switch { 3 => 20ul, 2 => 4ul, _ => 1ul });

    // ---- dungeons

    void NextWave(Hero hero)
    {
        // The client may ask twice for the first one.
        if (hero.Place is not { IsDungeon: true, Over: false } place || place.Beasts.Count > 0) return;
        // Wave counts the waves already begun and so is the index of the next one. With groups 2,
        // 5, 5 and 9 the waves are 2, 5, 9; at Wave 1 group 5 comes and Wave becomes 2.
        var waves = Waves(place);
        if (place.Wave >= waves.Count) return;
        int group = waves[place.Wave++];
        foreach (var thing in place.Plan.Things)
            if (thing.Kind == MapPlan.Monster && thing.Group == group) Spawn(place, thing);
        // The list was empty before, so this is just the new wave.
        hero.Session.Send(Reply_4.write_4_7([.. place.Beasts.Values.Select(beast => beast.Seen())]));
    }

    /// <summary>
    /// The different groups in rising order, however the plan lists them.
    /// </summary>
    static List<int> Waves(Place place) =>
        [.. place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster).Select(thing => thing.Group).Distinct().Order()];

    void EndWave(Place place)
    {
        // Runs after each death in a dungeon, but goes on only when the last monster of the wave
        // is gone.
        if (place.Beasts.Count > 0 || place.Over) return;
        place.Send(Reply_8.write_8_45((ushort)place.Wave));
        if (place.Wave < Waves(place).Count) return;
        // From here on NextWave refuses, and the reward cannot come a second time.
        place.Over = true;
        // With phases left there is no reward yet, only the number of the next one; a hero gets
        // there through Request_4_19.
        if (place.Phase < Rules.Phases(place.Map)) place.Send(Reply_4.write_4_19((byte)(place.Phase + 1)));
        else
        {
            place.Send(Reply_4.write_4_15(0));
            foreach (var hero in place.Heroes.ToArray()) Reward(hero, place.Row.lvl);
            // Time to pick up what is left; then the way leads out by itself.
            (place.Ends, place.Halted) = (time + Farewell, 0);
            // Ends is set even where the dungeon had no time limit, so WatchClock leads the heroes
            // out in either case.
            place.Send(Reply_8.write_8_8(Farewell));
        }
    }

    // ---- hits that are reported

    void Strike(Hero hero, List<PHurt> hits)
    {
        // On other maps hits are ignored, because deaths come through Report there.
        if (hero.Place is not { IsSynchronised: true } place) return;
        // A hit on a monster that has already fallen finds nothing, so two deadly hits in one list
        // pay once. Another hero is struck only if he is in the same place.
        foreach (var hit in hits)
            if (hit.type == KindMonster && place.Beasts.TryGetValue((uint)hit.id, out var beast)) Wound(place, beast, hit.hurt, hero);
            else if (hit.type == KindPlayer && heroes.GetValueOrDefault(hit.id) is { } other && other.Place == place)
            {
                other.Session.Send(Reply_13.write_13_13([hit]));
                Hurt(other, hit.hurt, hero.Character.Name);
            }
    }

    /// <summary>
    /// Also called for wanderers, with no hero as by. Who strikes last is the killer, whoever
    /// struck first.
    /// </summary>
    void Wound(Place place, Beast beast, ulong hurt, Hero? by)
    {
        // HP is unsigned: 80 damage against 50 HP must take 50, or the rest would wrap to a huge
        // number.
        beast.Hp -= Math.Min(beast.Hp, hurt);
        // The first hero to strike stays here, and PreyFor then keeps wanderers away from the
        // monster.
        beast.Prey ??= by;
        if (beast.Hp > 0)
        {
            place.Send(Reply_4.write_4_11(beast.Id, [Change(2, beast.Hp)]));
            return;
        }
        // Without its last HP: clients would take it for dead already, and let it vanish instead of fall.
        place.Send(Reply_4.write_4_20(beast.Id, by?.Id ?? 0));
        Fall(place, beast, by);
    }

    /// <summary>
    /// The dead take no more damage, so Die is not run again by later hits. Damage is capped at the
    /// HP left, as in Wound.
    /// </summary>
    void Hurt(Hero hero, ulong hurt, string by)
    {
        if (hero.Dead || hurt == 0) return;
        hero.Stirred = time;
        hero.Character.Hp -= Math.Min(hero.Character.Hp, hurt);
        if (hero.Dead) Die(hero, by);
        else hero.Place?.Send(Reply_4.write_4_25([Strength(hero)]));
    }

    /// <summary>
    /// Does nothing for the dead; only Revive brings them back.
    /// </summary>
    void Heal(Hero hero, ulong gain)
    {
        if (hero.Dead) return;
        hero.Character.Hp = Math.Min(hero.HpFull, hero.Character.Hp + gain);
        hero.Place?.Send(Reply_4.write_4_25([Strength(hero, isInc: true)]));
    }

    void Die(Hero hero, string killer)
    {
        // Needed for deaths that the client reports, where the hero may still have HP here.
        hero.Character.Hp = 0;
        if (killer.Length > 0) hero.Session.Send(Reply_4.write_4_67(killer, hero.Revivals));
        else hero.Session.Send(Reply_4.write_4_13(hero.Id, hero.Revivals));
        hero.Place?.Send(Reply_4.write_4_13(hero.Id, hero.Revivals), hero);
    }

    void Revive(Hero hero, uint way)
    {
        const uint Paid = 1, Home = 3, Safe = 4;
        uint price = hero.Place?.Row.revive_cost is [var cost, ..] ? cost : 0;
        // The living are refused whichever way they ask. Diamonds matter only for the paid way:
        // with 5 of them and a price of 10, way 1 is refused but way 3 works.
        if (!hero.Dead || way == Paid && hero.Character.Diamonds < price)
        {
            hero.Session.Send(Reply_3.write_3_20(ResultCodes.NotOffered, way, hero.Id));
            return;
        }
        if (way == Paid)
        {
            hero.Character.Diamonds -= price;
            SendMoney(hero);
        }
        hero.Revivals++;
        (hero.Character.Hp, hero.Character.Mp) = (hero.HpFull, hero.MpFull);
        // Moved before the reply is built, because the reply carries the position.
        if (way == Safe && hero.Place != null) (hero.Character.X, hero.Character.Y) = hero.Place.Plan.Arrival();
        var revived = Reply_3.write_3_20(0, way, hero.Id, hero.Character.X, hero.Character.Y);
        if (hero.Place != null) hero.Place.Send(revived);
        else hero.Session.Send(revived);
        if (way == Home) hero.Session.Send(Reply_4.write_4_17(world.Home.Map, world.Home.X, world.Home.Y));
        else if (hero.Place is { } place) TellStrength(hero, place, hp: false, mp: true);
    }

    // ---- growth

    void Learn(Hero hero, ulong gain, bool fromFight = false)
    {
        var character = hero.Character;
        character.Exp += gain;
        // Counted before the level changes, to see at the end whether new skills call for the
        // whole record.
        int skills = hero.Skills(Rules).Count;
        ushort before = character.Level;
        // One gain may bring several levels, and the rest carries over: 380 experience against 100
        // and then 250 makes two levels and leaves 30. It stops at the last level in the tables.
        while (character.Exp >= hero.ExpFull(Rules) && Rules.Row<SysRoleGrowUp>((uint)character.Level + 1) != null)
        {
            character.Exp -= hero.ExpFull(Rules);
            character.Level++;
        }
        // Matters only at the last level, where surplus experience is cut off.
        character.Exp = Math.Min(character.Exp, hero.ExpFull(Rules));
        hero.Session.Send(Reply_3.write_3_10(gain, character.Exp, type: fromFight ? (byte)1 : (byte)0, rate: 100));
        if (character.Level == before) return;
        hero.Session.Send(Reply_3.write_3_11(character.Level, character.Exp, hero.ExpFull(Rules)));
        // Measured before Refresh, which fills up to the full values.
        Remeasure(hero);
        Refresh(hero);
        hero.Place?.Send(Reply_4.write_4_10(hero.Id, [Change(5, character.Level)]), hero);
        if (hero.Skills(Rules).Count != skills) hero.Session.Send(Reply_3.write_3_1(hero.Whole(Rules)));
    }

    void Refresh(Hero hero)
    {
        if (hero.Dead) return;
        Heal(hero, hero.HpFull);
        hero.Character.Mp = hero.MpFull;
        hero.Session.Send(Reply_4.write_4_10(hero.Id, [Change(3, hero.MpFull)]));
    }

    /// <summary>Skips the hours up to a level: its experience, and the best equipment that it may wear.</summary>
    void Grow(Hero hero, ushort level)
    {
        var character = hero.Character;
        // From level 3 to 6 this adds the rows 3, 4 and 5. A target not above the present level
        // gives 0, and only the equipment follows.
        ulong way = Rules.Rows<SysRoleGrowUp>().Where(row => row.level >= character.Level && row.level < level).Aggregate(0ul, (sum, row) => sum + row.exp_level);
        // Experience already gained counts towards the way; the comparison also keeps the unsigned
        // difference from wrapping.
        if (way > character.Exp) Learn(hero, way - character.Exp);
        foreach (var piece in Fitting(character.Job, character.Level))
            if (!character.Worn.Exists(worn => worn.GoodsId == piece.id) && Bag.Add(character, (uint)piece.id, 1, Rules) is { } item) PutOn(hero, item.Id);
        // Once more after dressing, since each piece put on has the strength measured again.
        Refresh(hero);
    }

    /// <summary>
    /// Call it after whatever changes level or equipment. The fight points travel apart from the
    /// other attributes, and only a synchronised place is told the new strength.
    /// </summary>
    void Remeasure(Hero hero)
    {
        hero.Measure(Rules);
        hero.Session.Send(Reply_4.write_4_47(hero.Id, hero.Attributes[Attr.FightPoint],
            [.. hero.Attributes.Where(pair => pair.Key != Attr.FightPoint).Select(pair => new PAttrPiece { type = (uint)pair.Key, val = pair.Value })]));
        if (hero.Place is { IsSynchronised: true } place) place.Send(Reply_4.write_4_25([Strength(hero, isInc: true)]));
    }
}
