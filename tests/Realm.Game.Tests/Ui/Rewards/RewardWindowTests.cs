/*
 * Follows the windows that present rewards, mostly by their timing. Gains are collected with
 * addOneGoods or addAllGoods and appear only after addComplete; treasures open at once and hold
 * back a win or the main screen until they close. The windows are singletons that close by their
 * own timers, so the tests advance the clock with Seconds and count callbacks.
 */
namespace Realm.Game.Tests.Ui.Rewards;

public sealed class RewardWindowTests : CaseTest
{
    const uint Ore = 2001, Shard = 2005, GuildScore = 900044;

    readonly Pretence pretence = new();

    /// <summary>
    /// Brings up the stage with a small card, so tests that never call Show themselves have
    /// somewhere to open their windows.
    /// </summary>
    public RewardWindowTests() => Show("LockLevelTipsView");

    static CommonNewItemsAlertView Alert => CommonNewItemsAlertView.Instance;
    static CommonGetTreasureView Reveal => CommonGetTreasureView.Instance;
    static CopyWinReward Win => CopyWinReward.Instance;

    /// <summary>
    /// A window without an object yields an empty list, so "nothing opened" can be compared like
    /// any other result.
    /// </summary>
    static List<ItemContainer> Cells(IView view) => view.gameObject?.AllBelow<ItemContainer>() ?? [];

    /// <summary>
    /// The two Ores stay separate cells behind the Shard. In the second case 1001 is excluded and
    /// 424242 is dropped too, while a guild score in the third silences the whole batch, Ore
    /// included.
    /// </summary>
    [Theory]
    [InlineData(new[] { Ore, Shard, Ore }, new[] { Shard, Ore, Ore })]
    [InlineData(new[] { 1001u, Ore, 424242u }, new[] { Ore })]
    [InlineData(new[] { GuildScore, Ore }, new uint[0])]
    [InlineData(new uint[0], new uint[0])]
    public void A_batch_is_sorted_and_never_merged_and_gains_that_come_late_are_not_shown(uint[] added, uint[] shown)
    {
        Alert.AddExcludeId(1001);
        foreach (uint id in added) Alert.addOneGoods(id, 1);
        Alert.addComplete();
        Seconds(1);
        // This Shard comes while the window is open, so even another addComplete must not add a
        // cell. The exclusion of 1001 lasts for one batch only and is gone at the end, also after
        // an empty one.
        if (Alert.IsOpened) Alert.addOneGoods(Shard, 1);
        Alert.addComplete();
        Seconds(1);
        Assert.Equal(shown, Cells(Alert).Select(cell => cell.GoodsId));
        Assert.False(Alert.IsInExcludeList(1001));
    }

    [Fact]
    public void Gains_drop_in_one_by_one_and_the_seconds_begin_after_the_last()
    {
        var calls = new List<string>();
        // The last entry has no count and is skipped, so two cells are expected.
        Alert.addAllGoods([[Ore, 1], [Shard, 1], [Ore]]);
        Alert.CallBack = () => calls.Add($"closed {Alert.IsOpened}");
        Alert.AddGuideCallBack(() => calls.Add("guide"));
        Alert.addComplete(showAnim: true);
        Seconds(0.9);
        Assert.Single(Cells(Alert));
        // At 6.9 seconds both cells are there and nothing was called; by 7.6 the window has
        // closed. The guide is called first, and the other callback already finds the window shut.
        Seconds(6);
        Assert.Equal((2, 0), (Cells(Alert).Count, calls.Count));
        Seconds(0.7);
        Assert.Equal(["guide", "closed False"], calls);
    }

    /// <summary>
    /// Cells 120 apart are centred up to a point: 4 of them start at -180. Ten would start at -540,
    /// so the line is pinned at -415 and runs out to the right. When flying, the step shrinks to
    /// 110 and ten are centred again, as 9 × 110 / 2 = 495.
    /// </summary>
    [Theory]
    [InlineData(3, false, -120, 120)]
    [InlineData(4, false, -180, 120)]
    [InlineData(10, false, -415, 120)]
    [InlineData(10, true, -495, 110)]
    public void The_line_of_a_win_is_centred_until_it_overflows(int count, bool flying, int first, int step)
    {
        Win.addAllGoods([.. Enumerable.Repeat<uint[]>([Ore, 1], count)]);
        Win.addComplete(flying);
        Seconds(2);
        Assert.Equal(Enumerable.Range(0, count).Select(i => first + step * i),
            Cells(Win).Select(cell => (int)MathF.Round(Win.gameObject!.ToLocal(cell.Owner.Position).X)));
    }

    /// <summary>
    /// The seconds of the win start at addComplete, although the treasure covers it. After 3
    /// seconds there is time left and it appears; after 7 its time is over and it is never seen,
    /// but its callback still runs once.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(7, false)]
    public void A_win_waits_for_a_treasure_while_its_seconds_run_and_always_leads_on(int revealed, bool shown)
    {
        int left = 0;
        Reveal.ShowMount(1, 0);
        Win.addOneGoods(Ore, 1);
        Win.CallBack = () => left++;
        Win.addComplete();
        Seconds(revealed);
        Reveal.CloseView();
        Seconds(1);
        Assert.Equal(shown, Win.IsOpened);
        Seconds(3);
        Assert.Equal((false, 1), (Win.IsOpened, left));
    }

    [Fact]
    public void A_second_batch_restarts_the_seconds_of_a_win()
    {
        Win.addOneGoods(Ore, 1);
        Win.addComplete();
        Seconds(4);
        // No goods are added here, yet the count starts over: 9 seconds after the first call the
        // window is open, though a single count is over within 7.
        Win.addComplete();
        Seconds(5);
        Assert.True(Win.IsOpened);
    }

    [Fact]
    public void Thanks_show_the_name_as_it_is_written_and_lead_away_from_the_boss()
    {
        GameData.OnMap(6, 31);
        AssistWinReward.Instance.OpenAssistWinView("[b]Bert", 1, 1, "", []);
        Seconds(1);
        // Only the part after the bracket is compared, which tolerates a mark set behind it to
        // keep the name from being read as markup.
        Assert.Contains(Texts(), text => text.EndsWith("b]Bert"));
        Seconds(6);
        Assert.Equal(Hex(Module_8.write_8_4(false, 0, 0, 0)), Sent[^1]);
    }

    [Fact]
    public void Logout_leaves_nothing_waiting()
    {
        int called = 0;
        Reveal.OpenGetTrump(1, () => called++);
        Seconds(1);
        Alert.addOneGoods(Ore, 1);
        Alert.addComplete();
        Win.CallBack = () => called++;
        Win.addComplete();
        // The treasure is open and the other two windows wait behind it. Logout must drop the
        // callbacks, not run them, and no timer may open anything later.
        AppNet.main.ClearData(clearSocket: false);
        Seconds(8);
        Assert.Equal((0, false), (called, Alert.IsOpened));
    }

    [Fact]
    public void The_first_timer_closes_a_later_treasure_and_a_callback_runs_once()
    {
        int called = 0;
        Reveal.OpenGetTrump(1, () => called++);
        // The wing opens at 10 seconds and is closed by 16, only 6 seconds into its own time, by
        // the timer of the first treasure.
        Seconds(10);
        Reveal.ShowWing(424242);
        Seconds(6);
        Assert.Equal((false, 1), (Reveal.IsOpened, called));

        GameData.Add(77004, new SysItemVo { id = 77004, type = 5, subtype = 6, other = "no number" });
        // The row names nothing that can be revealed, so no window opens and the callback runs at
        // once. The mount shown next must not run it a second time.
        Reveal.OpenGetSpecialFromChoujiang(new() { id = 77004 }, 1, () => called++);
        Assert.Equal((false, 2), (Reveal.IsOpened, called));
        Reveal.ShowMount(1, 0);
        Seconds(17);
        Assert.Equal(2, called);
    }

    /// <summary>
    /// Level 78 is the last at which closing the treasure resumes the quest. The other two cases
    /// keep a low level, so the draw or the guide alone holds it back.
    /// </summary>
    [Theory]
    [InlineData(78, false, false, 1)]
    [InlineData(79, false, false, 0)]
    [InlineData(30, true, false, 0)]
    [InlineData(30, false, true, 0)]
    public void The_quest_goes_on_unless_the_hero_is_old_or_draws_or_is_guided(ushort level, bool draws, bool guided, int calls)
    {
        var quests = pretence.Replace<TaskModel>("AutoFindTask");
        MeVo.instance.Level = level;
        Reveal.OpenGetSpecialFromChoujiang(new() { id = Shard }, 1, null, false, draws);
        if (guided) Reveal.AddGuideCallBack(() => { });
        Seconds(16);
        Assert.Equal(calls, quests.Count);
    }

    [Fact]
    public void The_main_screen_that_was_refused_under_a_treasure_opens_after_it()
    {
        Show("CommonGetTreasureView");
        MainView.Instance.OpenView();
        // The refused opening is remembered: closing the treasure opens the main screen without a
        // second call.
        Assert.False(MainView.Instance.IsOpened);
        Reveal.CloseView();
        Assert.True(MainView.Instance.IsOpened);
    }

    [Fact]
    public void Goods_that_hold_a_mount_reveal_the_mount()
    {
        // The row has no name of its own, so the text found below can only come from the mount
        // that "[2,0]" leads to.
        GameData.Add(77005, new SysItemVo { id = 77005, type = 9, subtype = 2, other = "[2,0]" });
        Reveal.OpenGetSpecialFromChoujiang(new() { id = 77005 }, 1, null);
        Seconds(1);
        Assert.Contains("Moonlight", Texts());
    }

    /// <summary>
    /// The pet is still there after 10.5 seconds and gone after 11.5. Goods without a pet are
    /// finished within the first second, and their callback runs all the same.
    /// </summary>
    [Theory]
    [InlineData(5002u, 10.5, true)]
    [InlineData(5002u, 11.5, false)]
    [InlineData(Ore, 1, false)]
    public void A_precious_pet_stays_eleven_seconds_and_goods_without_one_not_at_all(uint goods, double seconds, bool open)
    {
        int closed = 0;
        NewPreciousItemsAlertView.Instance.OpenView(1, goods, () => closed++);
        Seconds(seconds);
        Assert.Equal((open, open ? 0 : 1), (NewPreciousItemsAlertView.Instance.IsOpened, closed));
    }

    [Fact]
    public void A_sweep_lists_twelve_pieces_at_most_and_fades()
    {
        // A count of 0 gives no line and the swords give 2, which leaves 10 of the 12 for the Ore.
        // Its count is the largest possible, so the listing has to stop at the limit instead of
        // running through it.
        CommonNewItemsAlert1View.Instance.OpenViewByList(
            [new() { key = Shard, val = 0 }, new() { key = 101100301, val = 2 }, new() { key = Ore, val = ulong.MaxValue }]);
        Seconds(1);
        Assert.Equal([.. Enumerable.Repeat("You got Ember Sword ×1", 2), .. Enumerable.Repeat("You got Iron Ore ×1", 10)],
            Texts().Where(text => text.StartsWith("You got")));
        Seconds(4);
        Assert.False(CommonNewItemsAlert1View.Instance.IsOpened);
    }

    /// <summary>
    /// The mark needs both an unbound reward and a tradable record in the bag. The name and the
    /// record are checked in each case, so a missing mark cannot be due to data that never arrived.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(1, 1, false)]
    [InlineData(0, 0, false)]
    [InlineData(0, 1, true)]
    public void Only_a_gain_that_can_be_traded_wears_the_mark_of_the_auction(byte bound, uint tradable, bool marked)
    {
        Show(Write("CommonNewItemsAlertView", $$"""
            include hero
            reply 5/1 GoodsInfo repos:1 goodsInfo:[{id:1 goodsId:{{Ore}} type:1 count:1 pos:1 canAuction:{{tradable}}}]
            reply 5/21 type:1 reward:[{id:{{Ore}} count:1 bind:{{bound}}}]
            """));
        Assert.Equal(marked, Assert.Single(Alert.itemContainerList).MallTips!.Owner.Active);
        Assert.Equal(("Iron Ore", tradable), (Alert.itemNameList[0].plainText, GoodsMode.Instance.AllDic[1].canAuction));
    }

    [Fact]
    public void Gains_go_on_arriving_after_a_precious_one_was_presented()
    {
        Alert.addAllGoods([[Ore, 1], [Shard, 1], [5002, 1]]);
        Alert.addComplete(showAnim: true);
        Seconds(0.8);
        // The presentation runs in the scope of the alert and interrupts the arrival of the cells;
        // after it is closed the remaining ones must still drop in.
        Platform.Tasks.Start(Alert.ShowNewPreciousItemsAlertView(5002), Alert.gameObject!.Scope);
        Seconds(0.4);
        Assert.True(NewPreciousItemsAlertView.Instance.IsOpened);
        NewPreciousItemsAlertView.Instance.CloseView();
        Seconds(2);
        Assert.Equal([5002, Shard, Ore], Cells(Alert).Select(cell => cell.GoodsId));

        Alert.BgEffectCreatedCallback(new SceneObject("shine"));
        Assert.Equal(Layers.TopUI, Alert.gameObject.Children.Single(child => child.Name.StartsWith("shine")).Layer);
        Seconds(6);
        Assert.False(Alert.IsOpened);
    }

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }
}
