using Realm.Game.Common.Vo;
using Realm.Game.Scene.Entry;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The crowd of the town under a hundred balloons, as at a wedding or over the robbers' hollow.</summary>
static class Balloons
{
    const int Count = 100;

    [Bench("balloons", "crowd frame of the real game under a hundred balloons", Milliseconds = 3, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.WarmUp();
        // Out of the hero's reach, or it would ask for them.
        int me = (int)(MeVo.instance.X * 5);
        Town.world.Sends(Reply_139.write_139_1(0, 0, [.. Enumerable.Range(0, Count).Select(i => new PBubble
        {
            bubbleId = (ushort)(i + 1), type = (byte)(i % 4 + 1), fromX = (ushort)(me + 20), fromY = 10, toX = (ushort)(me + (i % 2 == 0 ? 10 + i / 4 : -10 - i / 4)),
            toY = (ushort)(4 + i % 9), speed = 50_000, startTime = Town.world.Timestamp, disappearTime = 3600, goodsList = [new() { id = 900003, count = 1 }],
        })]));
        Town.Until(() => AppMap.Instance.balloonList.Count >= Count, "the balloons");
        Town.Time(300);
        var result = Town.Time(300);
        foreach (var balloon in AppMap.Instance.balloonList.ToArray()) balloon.Dispose();
        return result;
    }
}
