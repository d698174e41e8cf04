/*
 * Puts the boss windows, their reminders and the guest bosses through replies that are early,
 * repeated or name unknown ids. Tests show a window, send replies with Hear or call the modes
 * directly, and let time pass with Seconds where a window closes by itself. Standing builds the
 * common reply about the leaders. The modes are singletons, so the steps within a test build on
 * each other.
 */
using static Realm.Game.Modules.Bosses.Reminders.BossRemindMode;

namespace Realm.Game.Tests.Modules.Bosses;

/// <summary>The windows of bosses against odd, early and repeated replies.</summary>
public sealed class BossWindowTests : CaseTest
{
    const uint Barnacle = 17001, Bramble = 17002, Hen = 17301;

    /// <summary>
    /// One boss that is there, one that returns as late as the number allows, and one that no table
    /// knows. The argument is the number of attempts left out of 3, shown as 1/3 for 1.
    /// </summary>
    static ByteStream Standing(byte left) =>
        Reply_135.write_135_1([new() { bossId = Barnacle }, new() { bossId = Bramble, rebornTime = uint.MaxValue }, new() { bossId = 999 }], left, 0, 3, 0, 2);

    [Fact]
    public void The_chosen_leader_stays_chosen_while_news_of_the_others_come()
    {
        var window = Show(nameof(DungeonBossView));
        window.Row("Old Barnacle").Tap();
        Assert.Equal("Wreckers' Bay", window.Text("wild/left/map"));
        Hear(Standing(1));
        Assert.Equal("Wreckers' Bay", window.Text("wild/left/map"));
        Assert.Contains("1/3", window.Text("wild/right/lab_num"));
        // With no attempts left the button stays but is disabled.
        Hear(Standing(0));
        Assert.False(window.Node("wild/right/btn_button").Get<Button>()!.isEnabled);
    }

    [Fact]
    public void The_log_bears_bosses_and_goods_that_no_table_knows()
    {
        var window = Show(nameof(DungeonBossView), "log");
        Hear(Reply_136.write_136_6([new() { type = 200, bossId = 999, roleName = "[b]Bert", goodsId = 999, mTime = 1 }, new() { type = 1, bossId = Barnacle, roleName = "Mira", goodsId = 900003 }]));
        DungeonBossView.Instance.OpenLog(BossRemindMode.Instance.logList);
        Seconds(0.2);
        // The name is shown with its brackets as written, so a player's name does not work as
        // markup. The entry about 999 does not keep the next one from the list.
        Assert.True(window.Says("[b]Bert") && window.Says("Old Barnacle"));
    }

    [Fact]
    public void A_reminder_comes_only_in_the_open_and_only_for_a_boss_that_can_be_fought()
    {
        Show("BossResurgenceRemindView");
        // The case has opened the reminder itself; unless it is closed first, the checks below
        // would say nothing.
        BossResurgenceRemindView.Instance.CloseView();
        MeVo.instance.Level = 40;
        Hear(Standing(1));
        Hear(Reply_136.write_136_3(1, [999]));
        Hear(Reply_136.write_136_3(1, [17006]));
        Assert.False(BossResurgenceRemindView.Instance.IsOpened);
        // A known boss in the list is enough, and the unknown one beside it does no harm.
        Hear(Reply_136.write_136_3(1, [Barnacle, 999]));
        Assert.True(BossResurgenceRemindView.Instance.IsOpened);
        Stage.Reset();
        // The same reply as before, but now during a fight, where no reminder may cover the
        // window.
        Show("WildBossBattleView");
        Hear(Reply_136.write_136_3(1, [Barnacle]));
        Assert.False(BossResurgenceRemindView.Instance.IsOpened);
    }

    [Fact]
    public void Two_bosses_that_come_back_at_once_have_one_card()
    {
        Show("MainView");
        // Two kinds name the same boss; the second call must not add another card.
        BossResurgenceRemindView.Instance.OpenView(BossType.StarBoss, Barnacle);
        BossResurgenceRemindView.Instance.OpenView(BossType.WorldLeader, Barnacle);
        Stage.Settle();
        Assert.Single(ViewManager.OpenViews.OfType<BossResurgenceRemindView>());
    }

    [Fact]
    public void A_reminder_goes_by_itself_after_its_seconds()
    {
        Show(nameof(BossResurgenceRemindView));
        // The reminder lasts more than 8 and at most 13 seconds.
        Seconds(8);
        Assert.True(BossResurgenceRemindView.Instance.IsOpened);
        Seconds(5);
        Assert.False(BossResurgenceRemindView.Instance.IsOpened);
    }

    [Fact]
    public void The_first_reminder_waits_until_each_kind_has_told_how_it_stands()
    {
        // WorldLeader comes twice on purpose. There are six kinds to wait for, and these six calls
        // bring only five of them, so counting calls instead of kinds would set firstShow too
        // early.
        BossType[] kinds = [BossType.WorldLeader, BossType.WorldLeader, BossType.BloodBoss, BossType.DarkBoss, BossType.ZazeDoor, BossType.GuildBoss];
        foreach (var kind in kinds) BossRemindMode.Instance.OnBossInfoInit(kind);
        Assert.False(BossRemindMode.Instance.firstShow);
        BossRemindMode.Instance.OnBossInfoInit(BossType.StarBoss);
        Assert.True(BossRemindMode.Instance.firstShow);
        BossRemindMode.Instance.firstShow = false;
        // Once all have reported, further news must not raise the flag again.
        BossRemindMode.Instance.OnBossInfoInit(BossType.WorldLeader);
        Assert.False(BossRemindMode.Instance.firstShow);
    }

    /// <summary>
    /// The list is read as pairs of level and goods: 100 from level 1, 200 from level 50. Level 60
    /// gets 200, level 30 gets 100, and level 0, below the first pair, still gets 100.
    /// </summary>
    [Theory]
    [InlineData(60, 200u)]
    [InlineData(30, 100u)]
    [InlineData(0, 100u)]
    public void A_guest_leaves_what_suits_the_level(int level, uint drop)
    {
        MeVo.instance.Level = level;
        Assert.Equal(drop, VIPBossMode.Instance.GetDrop([1, 100, 50, 200]));
    }

    [Fact]
    public void Guests_below_the_players_invitations_go_when_all_of_their_chapter_are_beaten()
    {
        Show(nameof(VIPBossView));
        VIPModel.Instance.vipLevel = 2;
        // Subtracting 17300 leaves short numbers, so Hen, 17301, is listed as 1.
        string Listed() => string.Join(' ', VIPBossMode.Instance.GetVipBossList().Select(boss => boss.monster - 17300));
        VIPBossMode.Instance.UpdateBossInfo([new() { key = Hen, val = 1 }]);
        Assert.Equal("1 2 3 4 5 6", Listed());
        // Hen's value falls to 0, so nobody of its chapter is left and 1 and 2 go together.
        // Before, Hen's 1 had kept both in the list. The value of 17303 keeps 3 and those after
        // it.
        VIPBossMode.Instance.UpdateBossInfo([new() { key = Hen }, new() { key = 17303, val = 1 }]);
        Assert.Equal(("3 4 5 6", true), (Listed(), VIPBossMode.Instance.ShowTips));
        VIPBossMode.Instance.UpdateBossInfo([]);
        Assert.False(VIPBossMode.Instance.ShowTips);
    }

    [Fact]
    public void Stars_that_one_follows_stay_followed()
    {
        // The reply arrives before the window opens and says that 17401 is followed. The request
        // sent after the tap must still contain it.
        Show(Write(nameof(BossResurgenceRemindSettingView), """
            include hero
            reply 136/1 BossFocusInfo type:9 list:[17401]
            open BossResurgenceRemindSettingView 9
            """)).Button("Tell me of these").Tap();
        Seconds(0.5);
        Assert.Contains(Hex(Module_136.write_136_2(9, [17401])), Sent);
    }

    [Fact]
    public void Each_batch_of_rewards_is_shown_and_counted_down()
    {
        var window = Show(nameof(DungeonBossRewardView));
        Seconds(2);
        // The new batch arrives two seconds after the first and gets its own time: 3.5 seconds
        // later it is on view, and after 5 more the window has closed.
        DungeonBossRewardView.Instance.addOneGoods(2005, 3, 1);
        DungeonBossRewardView.Instance.addComplete(7);
        Seconds(3.5);
        Assert.Equal("7", window.Text("down/rank"));
        Seconds(5);
        Assert.False(DungeonBossRewardView.Instance.IsOpened);
    }
}
