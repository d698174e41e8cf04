namespace Realm.Game.Tests.Modules.Bosses;

/// <summary>Where the page of the dark bosses opens, who stands first in the fight, and odd replies.</summary>
public sealed class DarkBossTests : CaseTest
{
    static DarkBossModel Bosses => DarkBossModel.Instance;

    void Alive(params uint[] bosses) => Hear(Reply_157.write_157_1(3, 0, [.. bosses.Select(boss => new PDarkBoss { bossId = boss, hp = 5, hpFull = 5 })]));

    // Levels of the bosses: 35 40 45, 50 55 60, 65 70 75. The floors open at 50 and 65.
    [Theory]
    [InlineData(49, 1, new uint[] { 17103, 17111 })]
    [InlineData(56, 2, new uint[] { 17101, 17112 })]
    [InlineData(56, 1, new uint[] { 17101, 17113 })]
    [InlineData(72, 3, new uint[] { 17101, 17112, 17122 })]
    // Nobody looks at the third floor while the second is empty.
    [InlineData(72, 1, new uint[] { 17101, 17122 })]
    [InlineData(72, 1, new uint[0])]
    public void It_opens_where_the_strongest_boss_waits_that_the_player_can_fight(int level, uint floor, uint[] alive)
    {
        Show(nameof(DarkBossView));
        MeVo.instance.Level = level;
        Alive(alive);
        Assert.Equal(floor, DarkBossView.Instance.ComputeFloor());
    }

    [Fact]
    public void Whoever_strikes_stands_first_and_is_remembered_until_they_give_up()
    {
        Show(nameof(DarkBossBattleView));
        var list = DarkBossBattleView.Instance.gameObject!.Find("left/go_damage/scrollview/grid_players")!;
        string First() => list.Children.Where(row => row.Active).MaxBy(row => row.LocalPosition.Y)!.Find("lab_name")!.Get<UILabel>()!.text;
        // The case has shown somebody else who struck.
        Seconds(3);
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UPDATE_BEHURT, 80ul);
        Seconds(0.2);
        Assert.Equal("Hazel", First());
        // A new order does not make them forget it, nor call out once more.
        Hear(Reply_157.write_157_5(79, "Somebody", 1, 1, 0, ""));
        Seconds(1);
        Assert.Equal("Hazel", First());
        Seconds(2);
        Assert.NotEqual("Hazel", First());
    }

    [Fact]
    public void Whoever_begins_to_help_can_stop_at_once()
    {
        var panel = Show(nameof(DarkBossBattleView));
        Assert.True(panel.Says("Help"));
        Hear(Reply_157.write_157_9(1, 78, "Old Tom", 17111, 0));
        Assert.True(panel.Says("Stop"));
    }

    [Fact]
    public void Odd_replies_harm_nothing()
    {
        Show(nameof(DarkBossView));
        Hear(Reply_157.write_157_3(99, 5));
        Hear(Reply_157.write_157_14([1, 2, 3]));
        Assert.Equal((1ul, 0ul), (Bosses.GetBeAssistId(2), Bosses.GetBeAssistId(3)));
        Hear(Reply_157.write_157_12(0, 5, "Petra", 99, 3, 3, []));
        Hear(Reply_157.write_157_12(7, 5, "Petra", 17101, 3, 3, []));
        Assert.False(Bosses.IsInAssist());
        Hear(Reply_157.write_157_1(3, 0, []));
        Assert.Equal((0u, 0), (Bosses.GetMyFouceAndAliveBossId(), Bosses.GetBossCD(17101)));
    }

    [Theory]
    [InlineData(nameof(DarkBossBattleView), true)]
    [InlineData(nameof(DarkBossView), false)]
    public void Whoever_has_helped_is_led_out_of_the_dark_and_of_nowhere_else(string window, bool leaves)
    {
        Show(window);
        // There is no more reputation today, and no window that would lead out.
        MallMode.Instance.RepuNum = MallMode.MostReputation;
        Hear(Reply_157.write_157_11(0, 77, "Petra", 2, 2, 52, 0, 0, "", []));
        Seconds(6);
        Assert.Equal(leaves, Sent.Contains(Hex(Module_8.write_8_4(false, 0, 0, 0))));
    }
}
