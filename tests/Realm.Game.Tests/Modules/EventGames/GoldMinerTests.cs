/*
 * Sends replies of module 151 to the gold mine and checks the counters, the helper list and the
 * state of the own miner in GoldMinerModel. The steps build on each other: the dig started first
 * is still running when the helpers are checked, and ends only after the wait.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>The gold mine against odd answers.</summary>
public sealed class GoldMinerTests : CaseTest
{
    static GoldMinerModel Mine => GoldMinerModel.Instance;

    [Fact]
    public void Digs_and_thanks_never_fall_below_none_and_each_guildmate_is_listed_once()
    {
        var mine = Show("GoldMinerView", "best");
        Assert.Equal((3u, "No digs left today", false), (Mine.MaxMinerSum, mine.Text("btn_dig/label"), mine.Shows("hire")));
        uint now = (uint)ServerTime.Instance.Timestamp;
        Hear(Reply_151.write_151_2(0, 0, now + 5));
        Hear(Reply_151.write_151_7(0, 21));
        // Six thanks arrive in all; the counters are unsigned, so one step below zero would wrap
        // to a huge number.
        for (int i = 0; i < 5; i++) Hear(Reply_151.write_151_7(0, 21));
        Assert.Equal((0u, 0u), (Mine.MinerSum, Mine.HelpRewardTimes));
        Hear(Reply_151.write_151_6(0, []));
        Hear(Reply_151.write_151_6(0, [new() { roleId = 21, minerQuality = 1 }]));
        // The same role comes again with quality 3, which replaces the entry instead of adding a
        // second.
        Hear(Reply_151.write_151_6(0, [new() { roleId = 21, minerQuality = 3 }]));
        Assert.Equal(3, Assert.Single(Mine.HelpersInfo).minerQuality);
        Assert.Equal((byte)GoldMinerModel.MinerState.Doing, Mine.GetMyMinerState());
        // The dig was set to end five seconds after it began, so six seconds carry the clock past
        // it.
        Seconds(6);
        Assert.Equal((byte)GoldMinerModel.MinerState.Notthing, Mine.GetMyMinerState());
        Hear(Reply_151.write_151_4(0, [new() { key = 900003, val = 500 }]));
        Assert.Equal((500u, true, "idel_03"), (Mine.GetRewardCoin(), mine.Shows("btn_collect"), Mine.GetBoxIdelState((GoldMinerModel.MinerState)Mine.GetMyMinerState())));
    }
}
