/*
 * Checks the short-lived parts of the main screen: gain lines, wedding wishes, the map name, level
 * effects, gifts and passed-on power. Stand opens the screen and empties the item queue, so that a
 * test starts from a known state. Tests then fill the static queues of MainView or call its Show
 * methods, let a measured time pass and count the copies that appeared in the tree. Several tests
 * alter the shared map row or a mode singleton and put it back in a finally block, because other
 * tests read the same objects.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>What the main screen shows for a moment, and what can be tapped meanwhile.</summary>
public sealed class MainBannersTests : WorldTest
{
    const ulong Gold = 900003;
    const uint Meadow = 10002;

    static MainView Screen => MainView.Instance;

    void Stand()
    {
        Arrive();
        Until(() => Screen.gameObject.Alive(), "the main screen is loaded");
        Screen.OpenView();
        Until(() => Screen is { IsOpened: true, isInited: true }, "the main screen is there");
        Seconds(5);
        // The wait lets the screen work through what the arrival brought, and the clearing removes
        // the rest; otherwise such lines would be counted by the tests.
        MainView.itemQueue.Clear();
    }

    /// <summary>
    /// Matches by the beginning of the name, so a suffix on a copy does not matter. Dead or
    /// inactive nodes and deeper descendants are not counted.
    /// </summary>
    static int Copies(string template) => ViewTree.go.Children.Count(node => node.Alive() && node.Active && node.Name.StartsWith(template));

    [Fact]
    public void Gains_come_one_by_one_and_wishes_only_at_weddings()
    {
        Stand();
        for (ulong i = 1; i <= 3; i++) MainView.itemQueue.Enqueue([Gold, i]);
        MainView.goodsQueue.Enqueue([1, 1]);
        MainView.barrageQueue.Enqueue("Anna: Long live the couple!");
        Seconds(0.55);
        // The single goods entry went first, so all three items still wait. The wish was taken off
        // its queue without being shown, since this map is not of the wedding type.
        Assert.Equal((1, 3, 0, 0), (Copies("ExpAndGoldGetView"), MainView.itemQueue.Count, MainView.barrageQueue.Count, Copies("BarrageView")));
        Seconds(0.5);
        Assert.Equal((2, 2), (Copies("ExpAndGoldGetView"), MainView.itemQueue.Count));
        Seconds(3);
        // Fifty items at once are too many: the queue is emptied and none of them gets a line.
        for (ulong i = 0; i < 50; i++) MainView.itemQueue.Enqueue([Gold, i]);
        Seconds(0.55);
        Assert.Equal((0, 0), (Copies("ExpAndGoldGetView"), MainView.itemQueue.Count));

        var map = MapParser.Instance.MapVo!;
        var type = map.type;
        try
        {
            // Type 8 makes the same wish appear. The row is shared, so the old type is kept and
            // restored.
            map.type = 8;
            MainView.barrageQueue.Enqueue("Anna: Long live the couple!");
            Seconds(0.55);
            Assert.Equal(1, Copies("BarrageView"));
            Screen.ClearBarrage();
            Seconds(0.1);
            Assert.Equal(0, Copies("BarrageView"));
        }
        finally { map.type = type; }
    }

    [Fact]
    public void The_name_of_a_map_does_not_wait_behind_a_talk_for_the_next_map()
    {
        Stand();
        var banner = Screen.FindChild("welcomeTip")!;
        Screen.ShowWelcome("Sunmeadow");
        Seconds(0.5);
        Assert.True(banner.ActiveInTree);
        Screen.CloseView();
        // The screen stays closed for four seconds, and the banner must not return when it opens
        // again.
        Seconds(4);
        Screen.OpenView();
        Seconds(0.1);
        Assert.False(banner.ActiveInTree);
    }

    [Fact]
    public void The_name_of_a_map_gives_way_to_a_gathering_and_does_not_go_along_to_the_next_map()
    {
        Stand();
        var banner = Screen.FindChild("welcomeTip")!;
        CollectMode.Instance.OpenCollectView();
        Until(() => CollectView.Instance is { IsOpened: true, isInited: true }, "things can be gathered");
        Greet();
        CollectMode.Instance.DataUpdateWithParam(CollectMode.EVENT_COLLECTSTART, 7u);
        Seconds(0.1);
        Assert.False(banner.ActiveInTree);
        // Ends the gathering, so that the banner can be shown a second time for the check of the
        // map change.
        CollectMode.Instance.DataUpdateWithParam(CollectMode.EVENT_COLLECTSTOP, 7u);

        Greet();
        uint here = MapParser.Instance.MapId;
        MapParser.Instance.MapId = Meadow;
        Seconds(0.1);
        // Restored before the assertion, so a failure does not leave the player with a wrong map
        // id.
        MapParser.Instance.MapId = here;
        Assert.False(banner.ActiveInTree);

        void Greet()
        {
            Screen.ShowWelcome("Sunhaven");
            Seconds(0.5);
            // Proves that the banner was really up; a later check that it is gone would mean
            // nothing otherwise.
            Assert.True(banner.ActiveInTree);
        }
    }

    [Fact]
    public void Small_experience_is_passed_over_and_floods_lose_their_oldest_lines()
    {
        Stand();
        var least = Screen.minExpShow;
        Screen.minExpShow = 10;
        // With a limit of 10 the first queue skips 9 and yields 10, since the limit itself is
        // still shown. In the second queue all entries are too small, and the last one, 9, is
        // returned.
        ulong[] shown = [Screen.GetItemQueue(new([[900000, 9], [900000, 10], [Gold, 1]]))[1], Screen.GetItemQueue(new([[900000, 8], [900000, 9]]))[1]];
        Screen.minExpShow = least;
        Assert.Equal([10, 9], shown);
        for (ulong i = 1; i <= 80; i++) MainView.goodsQueue.Enqueue([1001, i]);
        Until(() => Copies("ExpAndGoldGetView") == 1, "the first line shows");
        Assert.Equal((49, 32ul), (MainView.goodsQueue.Count, MainView.goodsQueue.Peek()[1]));
    }

    [Fact]
    public void Behind_a_window_gains_and_new_levels_are_told_below_it()
    {
        Stand();
        Assert.False(ViewManager.CoversMessages());
        RoleView.Instance.OpenView();
        Until(ViewManager.CoversMessages, "a window is open");
        GetItemView.Instance.SetPGoods(new PGoodsSimple { id = 1001, count = 3 });
        GetItemView.Instance.OpenView();
        LevelUpEffect.Instance.OpenView();
        Until(() => Copies("ExpAndGoldGetView") == 1 && LevelUpEffect.Instance.IsOpened, "both are told");
        Screen.ShowItem(Gold, 120, true, 0, 0);
        Seconds(0.1);
        // Collects the backgrounds of the gain lines and the ground of the level effect, and
        // converts their heights to the coordinates of the view tree so that they can be compared.
        float[] heights = [.. ViewTree.go.AllBelow<UIWidget>().Where(part => part.Owner.Name == "bg" && part.Owner.Parent!.Parent!.Name.StartsWith("ExpAndGold"))
            .Append(LevelUpEffect.Instance.gameObject!.Find("left/ground")!.Get<UIWidget>()!).Select(part => ViewTree.go.ToLocal(part.Owner.Position).Y)];
        // Two gain lines, one from GetItemView and one from ShowItem, plus the level effect. The
        // count also keeps the range check from passing on an empty list.
        Assert.Equal(3, heights.Length);
        Assert.All(heights, height => Assert.InRange(height, -390, -370));

        var map = MapParser.Instance.MapVo!;
        var (type, subtype, least) = (map.type, map.subtype, Screen.minExpShow);
        try
        {
            // Lets the earlier lines vanish, so that the counts below start from zero.
            Seconds(3);
            (map.type, map.subtype, Screen.minExpShow) = (6, 20, 10);
            Screen.ShowItem(900000, 9, true, 0, 0);
            Assert.Equal(0, Copies("ExpAndGoldGetView"));
            Screen.ShowItem(900000, 10, true, 0, 0);
            Assert.Equal(1, Copies("ExpAndGoldGetView"));
        }
        finally { (map.type, map.subtype, Screen.minExpShow) = (type, subtype, least); }
    }

    [Fact]
    public void A_tap_takes_the_gift_that_fell()
    {
        Stand();
        RedPacketMode.Instance.packetIdInMainView = 7;
        RobberTreasureBattleMode.Instance.giftId = [new PKeyValue { key = 9 }];
        try
        {
            Screen.ShowRedPacket();
            Screen.ShowRobber();
            Seconds(6);
            var packet = Viewport.go.Children.Single(node => node.Name.StartsWith("RedPacket"));
            Assert.Equal(new Vector3(113, -100, 0), packet.LocalPosition);
            // Discards the requests heard so far; the next call returns what the two taps caused.
            Server.Heard();
            // The packet hangs under the viewport and the gift under the main screen, so each
            // needs a hand with its own root.
            new UIHand(Viewport.go).Tap(packet.Name);
            new UIHand(Screen.gameObject!).Tap("RobberTreasureGift");
            Seconds(1);
            var heard = Server.Heard();
            Assert.Contains(heard, line => line.StartsWith("request 54/5 id:7"));
            Assert.Contains(heard, line => line.StartsWith("request 139/4 id:9"));
        }
        finally
        {
            Screen.DeleteRedPacket();
            Screen.DeleteRobber();
            RobberTreasureBattleMode.Instance.giftId = [];
        }
        Frames(2);
        Assert.DoesNotContain(Viewport.go.Children, node => node.Name.StartsWith("RedPacket"));
        Assert.False(new UIHand(Screen.gameObject!).Shows("RobberTreasureGift"));
    }

    [Fact]
    public void Passed_on_power_brings_gains_until_its_time_is_over()
    {
        Stand();
        // A run of two seconds: the first check at 1.1 seconds falls inside it, and the second,
        // three seconds later, well after its end.
        BaseDataMgr.instance.GetTable(nameof(SysTransPower))[1] = new SysTransPower { time = 2, earning = [[Gold, 200]] };
        var transfer = TransPowerMode.Instance;
        try
        {
            (transfer.state, transfer.remainTimes) = (2, 1);
            transfer.DataUpdate(1);
            Seconds(1.1);
            var screen = new UIHand(Screen.gameObject!);
            Assert.True(screen.Shows("TransPowerView/bg"));
            Assert.True(Copies("ExpAndGoldGetView") > 0);
            Seconds(3);
            Assert.False(screen.Shows("TransPowerView/bg"));
        }
        finally { (transfer.state, transfer.remainTimes) = (0, 0); }
    }
}
