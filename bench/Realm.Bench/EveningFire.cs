/*
 * Measures what a burning campfire adds to a crowded scene. Measure brings a guild member to the
 * green, sends forty guests and then times the same crowd without and with the fire. Run sends the
 * fire's replies through the town's world while Town.Time counts the frames. Only the difference
 * of the two times is reported.
 */
using Realm.Engine.Scene;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Modules.Guild;
using Realm.Game.Modules.Guild.Campfire;
using Realm.Game.Scene.Entry;
using Realm.Practice.Features;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>Forty people on Banner Green, first by themselves, then around the fire: somebody answers the quiz in each second, and all throw dice.</summary>
static class EveningFire
{
    const int People = 40, Frames = 900;
    const uint Green = 42000, FirstQuestion = 1;
    const ulong FirstGuest = 91_000_001;

    [Bench("fire", "the evening fire with 40 people, quiz and dice: more than a frame without it", Milliseconds = 0.3)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.world.Console.Run("level 40");
        // Only guilds are let in.
        GuildMode.Instance.JoinGuild(GuildRoster.Open);
        Town.Until(() => MeVo.instance.guildId != 0, "a guild");
        Town.world.Console.Run($"go {Green} 65 9");
        Town.Until(() => MeVo.instance.mapId == Green && !MapMode.Instance.IsChangingScene && MainView.Instance.IsOpened, "the green");
        // Job and weapon both follow i % 3, so each job keeps its own weapon series. Places run
        // over x 45 to 102 and y 4 to 13, and guest 20 stands where guest 0 does.
        Town.world.Sends(Reply_4.write_4_4([.. Enumerable.Range(0, People).Select(i => new PMapRole
        {
            id = FirstGuest + (ulong)i, name = $"Guest {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), level = 20, x = (ushort)(45 + i * 3 % 60), y = (ushort)(4 + i % 10),
            hp = 800, hpFull = 1000, weapon = (uint)(101_100_101 + i % 3 * 100_000), hair = (uint)(40_101 + i % 7 * 100 + i % 8),
        })]));
        Town.Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) > People, "the guests");
        // This result is dropped, so that first-time costs do not count as quiet time.
        Run(burns: false);
        // Quiet must come before lively, because nothing here puts the fire out again.
        double quiet = Run(burns: false), lively = Run(burns: true);
        // A lively run that happens to be faster gives 0, not a negative cost. Bytes are not
        // measured.
        return (Math.Max(0, lively - quiet), 0);
    }

    static double Run(bool burns)
    {
        int frame = 0;
        uint now = Town.world.Timestamp;
        if (burns)
        {
            Town.world.Sends(Reply_142.write_142_1(now + 900, now + 6));
            Town.world.Sends(Reply_142.write_142_10(1));
            Town.world.Sends(Reply_142.write_142_7(1, now + 600));
            Town.world.Sends(Reply_142.write_142_8(0, [6, 1, 5]));
            Town.Until(() => CampfireBattleView.Instance.IsOpened && CampfireMode.Instance.rollNum.Count > 0, "the fire");
        }
        return Town.Time(Frames, stirs: false, between: () =>
        {
            // Passes at counts 0, 30, 60 and so on. The count is already raised below, so 31 / 30
            // gives second 1.
            if (!burns || frame++ % 30 != 0) return;
            int second = frame / 30;
            // A question lasts ten seconds: seconds 0 to 9 send number 1, and 10 to 19 number 2
            // with the next question id.
            Town.world.Sends(Reply_142.write_142_4((byte)(second / 10 + 1), 10, FirstQuestion + (uint)second / 10, now + 40, [new() { key = 1, val = (uint)second }], 0, 0, 5));
            if (second % 6 == 0)
            {
                Town.world.Sends(Reply_142.write_142_1(now + 900, now + (uint)second + 6));
                Town.world.Sends(Reply_142.write_142_3(1, 3000, 200, [new() { key = 900000, val = (ulong)second }]));
            }
        }).Milliseconds;
    }
}
