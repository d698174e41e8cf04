/*
 * Measures a busy wedding scene as a whole, with no quiet run subtracted. Console orders lead the
 * hero through partner and wedding to the meadow, and replies then add guests and balloons. During
 * the timed frames a callback keeps sending bouquets, rockets, wishes and a rising value, so that
 * the load does not die away.
 */
using Realm.Engine.Scene;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Scene.Entry;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>A wedding with forty guests: a rocket in each second, balloons, wishes across the screen, and petals over all of it.</summary>
static class Feast
{
    const int People = 40, Balloons = 30, Frames = 900, Second = 30;
    const uint Meadow = 41000;
    const ulong FirstGuest = 92_000_001;
    const byte Bouquet = 2;

    [Bench("wedding", "a wedding with 40 guests, fireworks and petals", Milliseconds = 4, Kilobytes = 24)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        // The orders run in this sequence, so the partner exists before the wedding, and the
        // wedding before the visit to the meadow.
        foreach (string order in (string[])["level 45", "partner Clementine", "wedding now", $"go {Meadow}"]) Town.world.Console.Run(order);
        Town.Until(() => MeVo.instance.mapId == Meadow && !MapMode.Instance.IsChangingScene && MainView.Instance.IsOpened, "the meadow");
        // Columns repeat after 20 guests and rows after 9, so no two of the forty share a place.
        Town.world.Sends(Reply_4.write_4_4([.. Enumerable.Range(0, People).Select(i => new PMapRole
        {
            id = FirstGuest + (ulong)i, name = $"Guest {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), level = 20, x = (ushort)(75 + i * 3 % 60), y = (ushort)(6 + i % 9),
            hp = 800, hpFull = 1000, weapon = (uint)(101_100_101 + i % 3 * 100_000), hair = (uint)(40_101 + i % 7 * 100 + i % 8),
        })]));
        // More than forty means at least one living body beyond the guests that were sent.
        Town.Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) > People, "the guests");
        uint now = Town.world.Timestamp;
        // All start from one point and spread to x 20 to 49, with ids counted from 1.
        Town.world.Sends(Reply_152.write_152_18([.. Enumerable.Range(0, Balloons).Select(i => new PBubble
        {
            bubbleId = (ushort)(i + 1), type = (byte)(i % 4 + 1), fromX = 20, fromY = 14, toX = (ushort)(20 + i), toY = (ushort)(6 + i % 9), speed = 50_000, startTime = now,
            disappearTime = 3600, goodsList = [new() { id = 900003, count = 1 }],
        })]));
        int frame = 0;
        return Town.Time(Frames, stirs: false, between: () =>
        {
            // Sent at frames 0, 360 and 720, with the numbers 1, 361 and 721. This test must stand
            // before the next line, which raises the frame.
            if (frame % (12 * Second) == 0) Town.world.Sends(Reply_52.write_52_9((uint)frame + 1, Bouquet, 1, 5, "Petra", 6, "Ansel", "", 0, []));
            if (frame++ % Second != 0) return;
            int second = frame / Second;
            Town.world.Sends(Reply_152.write_152_15((byte)(second % 3 + 1), (ushort)(80 + second % 30), 0));
            Town.world.Sends(Reply_152.write_152_23(0, FirstGuest, "Guest 0", 1, 1, 20, 0, "", 0, now, 0, $"Long live the couple, {second} times!"));
            Town.world.Sends(Reply_152.write_152_17((uint)second * 20));
        });
    }
}
