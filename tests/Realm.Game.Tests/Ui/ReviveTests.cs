/*
 * Checks the window shown after the hero's death: the price of reviving, the request each choice
 * sends and the countdown. The constructor swaps the network for a recorder and prepares tables
 * and a map, Die opens the window and returns the panel in use, and the tests read its labels and
 * the recorded requests.
 */
namespace Realm.Game.Tests.Ui;

public sealed class ReviveTests : WindowTest
{
    readonly SentRequests sent = new();
    readonly ISocket before = AppNet.gameNet;
    readonly SysMapVo map = new() { unikey = 10002, type = 4, subtype = 1, revive_cost = [10, 20, 50], can_revive = 3, name = "" };

    public ReviveTests()
    {
        AppNet.gameNet = sent;
        // Every table exists but is empty, so what a test needs, such as a revive item, has to be
        // added by itself.
        BaseDataMgr.instance.init(TableList.All.ToDictionary(table => table.Name, _ => new Dictionary<uint, object>()));
        MapParser.Instance.MapVo = map;
        MapParser.Instance.CacheMapTypes(true);
    }

    public override void Dispose()
    {
        // The window is closed while the recorder is still in place, before the former network
        // returns.
        if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
        AppNet.gameNet = before;
        base.Dispose();
    }

    UIHand Die(int left, bool limited, string? killer = null)
    {
        ReviveView.Instance.OpenView(left, true, limited, killer);
        // The layout arrives some frames after opening, so up to 60 are granted; the panel then
        // depends on whether a killer was named.
        for (int i = 0; i < 60 && ReviveView.Instance.gameObject == null; i++) Platform.Frame();
        Frames(2);
        return new(ReviveView.Instance.gameObject!.Find(killer == null ? "go_child/go_otherKillView" : "go_child/go_playerKillView")!);
    }

    /// <summary>
    /// With 3 of 3 revivals left the first price, 10, applies; with 1 left two are used, which
    /// gives the third, 50. Without a limit the first price stays.
    /// </summary>
    [Theory]
    [InlineData(3, true, 0, "10", 1)]
    [InlineData(1, true, 0, "50", 1)]
    [InlineData(0, false, 0, "10", 1)]
    [InlineData(0, false, 2, "1", 2)]           // a revive item goes before money
    public void A_way_back_costs_more_each_time(int left, bool limited, int items, string cost, int kind)
    {
        GameData.Own(100055, (ushort)items);
        var panel = Die(left, limited);
        Assert.Equal(cost, panel.Text("btn_queding/cost/lab_num"));
        panel.Tap("btn_queding");
        Assert.Equal($"0314{kind:X8}", sent.Sent[^1]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Without_a_way_back_left_one_may_only_leave()
    {
        var panel = Die(0, true);
        Assert.False(ReviveView.Instance.CanRevive);
        Assert.Equal("Leave", panel.Text("btn_queding/label"));
    }

    /// <summary>
    /// Neither the markup nor the placeholder in the name may take effect; zero-width spaces in the
    /// label are ignored.
    /// </summary>
    [Fact]
    public void The_name_of_the_killer_is_shown_as_it_is_written() =>
        Assert.StartsWith("[b]{0}Bert has", Die(0, false, "[b]{0}Bert").Text("lab").Replace("\u200B", ""));

    [Fact]
    public void The_safe_way_is_taken_once_when_the_time_is_over()
    {
        var panel = Die(0, false, "Bert");
        Assert.Equal("Bert has defeated you.", panel.Text("lab"));
        Assert.StartsWith("14 s", panel.Text("lab_time"));
        // 17 seconds outlast the countdown, which must stop at 0 and send its request once, not
        // again each second.
        Seconds(17);
        Assert.StartsWith("0 s", panel.Text("lab_time"));
        Assert.Equal(["031400000004"], sent.Sent);
    }
}
