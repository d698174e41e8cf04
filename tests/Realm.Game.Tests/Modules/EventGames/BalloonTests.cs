/*
 * Feeds hand-made bubble messages to the treasure battle mode and reads the outcome from the map's
 * balloon list. The constructor registers a map and sets the clock to 1000 before the test body
 * runs, because each bubble takes its start time from that clock.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>Balloons in the air of a map.</summary>
public sealed class BalloonTests : Crowdland
{
    static RobberTreasureBattleMode Mode => RobberTreasureBattleMode.Instance;

    static PBubble Bubble(ushort id, ushort x) =>
        new() { bubbleId = id, type = 2, fromX = x, fromY = 6, toX = (ushort)(x + 10), toY = 6, speed = 11000, startTime = (uint)ServerTime.Instance.Timestamp, disappearTime = 20 };

    public BalloonTests()
    {
        GameData.Add(10001, new SysMapVo { id = 10001, type = 4, resource = "[[10001,0,0]]" });
        MapParser.Instance.MapId = 10001;
        MapParser.Instance.CacheMapTypes(false);
        ServerTime.Instance.Timestamp = 1000;
        Me();
    }

    [Fact]
    public void A_balloon_goes_to_whoever_has_caught_it()
    {
        Mode.ShowBubble([Bubble(1, 60), Bubble(2, 70), Bubble(3, 80)]);
        // A balloon is placed at the middle of its tile, so fromX 60 gives 60.5 tile sizes.
        Assert.Equal([60.5f * TileConstant.TILE_SIZE, 70.5f * TileConstant.TILE_SIZE, 80.5f * TileConstant.TILE_SIZE], AppMap.Instance.balloonList.Select(one => one.GetVo()!.X));
        Mode.DestroyBubble(new() { bubbleId = 2, catchRole = 99 });
        Mode.DestroyBubble(new() { bubbleId = 9, catchRole = 99 });
        Assert.Equal([1, 3], AppMap.Instance.balloonList.Select(one => (int)one.balloonID));
        // A catch by the own role keeps the balloon listed until the wait is over, while one by
        // role 99 removes it at once.
        Mode.DestroyBubble(new() { bubbleId = 1, catchRole = MeVo.instance.Id });
        Assert.Equal(2, AppMap.Instance.balloonList.Count);
        Wait(2);
        Assert.Equal([3], AppMap.Instance.balloonList.Select(one => (int)one.balloonID));
    }
}
