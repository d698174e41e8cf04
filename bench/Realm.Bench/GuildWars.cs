/*
 * Measures the mean time the practice world needs for one second of a guild war with 180 fighters.
 * Join makes each fighter with a client of its own, and the fighter's number alone decides field,
 * guild, path and foe. The order counts: the guilds must apply before the console moves the war
 * on, and the fighters can enter only once the fight has begun. After that each second sends a
 * step and a blow for everyone and advances the world.
 */
using System.Diagnostics;
using Realm.Core;
using Realm.Journeys;
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The three battlefields of the guild war with sixty players on each, who run around the totem and strike each other every second.</summary>
static class GuildWars
{
    const int Fields = 3, Fighters = 60, Seconds = 60, Letters = 26;
    const uint FirstField = 23201;
    const ulong Hearth = 10000, Lamplighters = 1;

    [Bench("guildwar", "a second of the practice world with 60 fighters on each field of the guild war", Milliseconds = 250)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        var world = Town.world;
        // The array makes Join run once for each number; a bare query would create the fighters
        // again at each pass.
        var fighters = Enumerable.Range(0, Fields * Fighters).Select(number => Join(world, number)).ToArray();
        world.Console.Run("level 30");
        // Fighters 0 and 3 are the first of each guild, so both guilds send the request.
        fighters[0].Client.Send(Module_55.write_55_2());
        fighters[Fields].Client.Send(Module_55.write_55_2());
        // The applications end, and the first fight begins.
        world.Console.Run("guildwar next");
        world.Console.Run("guildwar next");
        foreach (var (number, (client, _)) in fighters.Index())
            foreach (var request in (ByteStream[])[Module_4.write_4_1(FirstField + (uint)(number % Fields), 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()]) client.Send(request);
        // Fewer fighters would make the world look faster than it is, so the run stops unless
        // everyone has arrived.
        if (fighters.Count(one => one.Hero.Place?.Map >= FirstField) is var there && there < fighters.Length) throw new InvalidOperationException($"Only {there} have come.");

        var watch = new Stopwatch();
        for (int second = 0; second < Seconds; second++)
        {
            watch.Start();
            foreach (var (number, (client, _)) in fighters.Index())
            {
                // Each fighter moves one cell a second along x from 170 to 199 and then starts
                // over. Fighter 5 begins at 175, 43 and is back at 170 in second 25.
                client.Send(Module_4.write_4_6((ushort)(170 + (number + second) % 30), (ushort)(38 + number % 8)));
                // Three numbers on lies the same field but the other guild. The last fighters wrap
                // round: 179 strikes 2, which still holds because 180 divides by 6.
                var foe = fighters[(number + Fields) % fighters.Length].Hero;
                client.Send(Module_13.write_13_12([new() { id = foe.Id, type = ActorKind.Player, hurt = 50 }]));
            }
            world.Advance(1);
            watch.Stop();
            // The replies are read with the watch stopped, so the clients' share is not counted.
            foreach (var (client, _) in fighters) client.Replies();
        }
        return (watch.Elapsed.TotalMilliseconds / Seconds, 0);
    }

    /// <summary>Neighbours on a field belong to two guilds.</summary>
    static (PracticeClient Client, Hero Hero) Join(PracticeWorld world, int number)
    {
        // Two letters keep the names apart, which the lookup by name needs: number 30 becomes
        // "Allybe".
        string name = $"Ally{(char)('a' + number / Letters)}{(char)('a' + number % Letters)}";
        var client = new PracticeClient(world);
        client.Send(Module_1.write_1_1(name, "", 0, "", "", 0, [], 0));
        client.Send(Module_1.write_1_3(name, 1, 1, 0, 0, 0, 0, 0, 1, ""));
        var hero = world.Heroes.Find(name)!;
        var guilds = world.Feature<Guilds>();
        // Three fighters in a row share a guild: 0 to 2 join Hearth, 3 to 5 Lamplighters, and so
        // on by turns.
        world.Step("bench", () => guilds.Join(guilds.Find(number / Fields % 2 == 0 ? Hearth : Lamplighters)!, hero));
        return (client, hero);
    }
}
