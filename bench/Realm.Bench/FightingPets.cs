/*
 * Finds the cost of five pets by timing the same dungeon fight with and without them. Measure
 * lines the pets up, enters the hollow and alternates both cases over five rounds. Fight refills
 * everybody's health, so that neither side runs out during a round. The result is the median of
 * the added times and the average of the added bytes.
 */
using Realm.Game.Combat;
using Realm.Game.Common.Vo;
using Realm.Game.Modules.Pets;
using Realm.Game.Modules.Pets.LineUp;
using Realm.Game.Scene.Entry;
using Realm.Practice.Features;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>What a whole line-up costs that fights by itself in a dungeon.</summary>
static class FightingPets
{
    const uint Hollow = 20004;
    const int Frames = 300, Rounds = 5, Guards = 3;

    [Bench("pets", "what five fighting pets add to a frame", Milliseconds = 0.2)]
    static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.Order("level 40");
        LineUp();
        Town.world.Console.Run($"go {Hollow}");
        Town.Until(() => MeVo.instance.mapId == Hollow && !MapMode.Instance.IsChangingScene && AppMap.Instance.me!.PetList.Count == 5, "the hollow, with five pets");
        Town.Until(() => AppMap.Instance.monsterList.Count >= Guards, "its guards");
        List<double> added = [];
        long bytes = 0;
        for (int round = 0; round < Rounds; round++)
        {
            // The previous round ended without pets, and the check below demands the full number
            // again.
            MeVo.instance.SetPetList(null, true);
            // An untimed fight follows each change of the line-up, so its one-time costs stay out
            // of the next measurement.
            Fight();
            var with = Fight();
            // Looked at after the measured fight, since pets or guards lost on the way would make
            // the difference too small.
            if (AppMap.Instance.me!.PetList.Count != PetEmbattleView.PetPosNum || AppMap.Instance.monsterList.Count < Guards)
                throw new InvalidOperationException("The fight is over before it is measured.");
            AppMap.Instance.me!.DisposePet();
            Fight();
            var without = Fight();
            added.Add(with.Milliseconds - without.Milliseconds);
            // Each share is divided as a whole number, so 104 added bytes count as 20 per round.
            bytes += (with.Bytes - without.Bytes) / Rounds;
        }
        return (added.Order().ElementAt(Rounds / 2), bytes);
    }

    /// <summary>Five pets, one in each place.</summary>
    internal static void LineUp()
    {
        Town.Order("vip 5");
        var hero = Town.world.Heroes.Playing.First();
        for (uint kind = 1; kind <= 5; kind++) Town.world.Feature<Pets>().Give(hero, kind);
        Town.Until(() => PetMode.Instance.AllPets.Count == 5, "five pets");
        var owned = PetMode.Instance.AllPets.ConvertAll(pet => pet.Id);
        // Place 1 gets no request here. Place 2 takes owned[1], the second pet, and so on up to
        // owned[4].
        for (ushort place = 2; place <= 5; place++)
        {
            RoleControl.Instance.Send_3_72(1, place);
            PetControl.Instance.requset2(owned[place - 1], (byte)place);
            Town.Pass();
        }
    }

    /// <summary>Nobody falls, so that each round has the same fight.</summary>
    static (double Milliseconds, long Bytes) Fight() => Town.Time(Frames, stirs: false, () =>
    {
        foreach (var monster in AppMap.Instance.monsterList) monster.BaseRoleVo!.CurHp = monster.BaseRoleVo.Hp;
        foreach (var pet in AppMap.Instance.me!.PetList) pet.petVo!.CurHp = pet.petVo.Hp;
    });
}
