/*
 * Checks who stands where in the list at a gate, how the holder's time runs, and how gates and
 * fallen stars follow the clock. Strikes reach the windows either from SkillMode or from reply
 * 13/42, and their effect fades after a short while, so the tests alternate news with Seconds.
 * Order is judged by the height of the rows, not by their place among the children.
 */
namespace Realm.Game.Tests.Modules.Bosses;

/// <summary>The order of those at a gate, and the fallen stars against the clock.</summary>
public sealed class GateAndStarTests : CaseTest
{
    [Fact]
    public void At_a_gate_whoever_strikes_stands_first_and_everybody_has_one_place()
    {
        Show(nameof(ZazeDoorBossBattleView));
        var list = ZazeDoorBossBattleView.Instance.gameObject!.Find("left/scrollview/grid_players")!;
        // Reads the list from top to bottom. Rows that are not active are left out, as they may
        // still bear an old name.
        string[] Names() => [.. list.Children.Where(row => row.Active).OrderByDescending(row => row.LocalPosition.Y).Select(row => row.Find("lab_name")!.Get<UILabel>()!.plainText)];
        Assert.Equal(["Old Tom", "Somebody with a long name", "Aldric"], Names());
        // 79 is the one with the long name and 77 is Petra, who holds the gate.
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UPDATE_BEHURT, 79ul);
        // Its holder has a second row while it strikes the player.
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UPDATE_BEHURT, 77ul);
        Seconds(0.2);
        Assert.Equal(["[b]Petra[-]", "Somebody with a long name", "Old Tom", "Aldric"], Names());
        // After 1.7 seconds the strikes are forgotten: the old order returns and the holder's
        // extra row is gone.
        Seconds(1.5);
        Assert.Equal(["Old Tom", "Somebody with a long name", "Aldric"], Names());
        // So it has while it strikes the player's team. Nobody else counts for that, nor does anybody strike only for being in no team, either.
        foreach (ulong attacker in (ulong[])[79, 77]) Hear(Reply_13.write_13_42(1002, attacker));
        Seconds(0.2);
        Assert.Equal(["[b]Petra[-]", "Old Tom", "Somebody with a long name", "Aldric"], Names());
        Seconds(1.5);
        // 79 does not hold the gate, so its strike at the team moves nobody.
        Hear(Reply_13.write_13_42(1002, 79));
        Seconds(0.2);
        Assert.Equal(["Old Tom", "Somebody with a long name", "Aldric"], Names());
        // Numbers beyond 32 bits have an order, too.
        var (a, b) = (new PRankZazeDoor { id = 5 }, new PRankZazeDoor { id = (1ul << 40) + 1 });
        // The low 32 bits of the second id are 1, so a shortened comparison would put it before 5.
        // Asking both ways shows that the order agrees with itself.
        Assert.True(ZazeDoorBossBattleView.Instance.SortList(a, b) < 0 && ZazeDoorBossBattleView.Instance.SortList(b, a) > 0);
    }

    [Fact]
    public void The_time_of_a_gates_holder_goes_on_while_others_begin_to_strike()
    {
        Show(nameof(ZazeDoorBossBattleView));
        var held = ZazeDoorBossBattleView.Instance.gameObject!.Find("left/belonger/lab_buff_b")!.Get<UILabel>()!;
        // The label begins with the seconds, followed by a space and further text.
        int Held() => int.Parse(held.plainText.Split(' ')[0]);
        Seconds(3);
        int before = Held();
        Assert.True(before > 184);
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UPDATE_BEHURT, 78ul);
        Seconds(0.2);
        // Within 0.2 seconds the count may step on by one at most; a restart would make it fall
        // below the earlier value.
        Assert.InRange(Held(), before, before + 1);
    }

    [Fact]
    public void The_wait_at_the_gates_ends_when_they_close()
    {
        Show(nameof(ZazeDoorBossView));
        // Counts the effects that are playing in slots of that name, hidden ones included.
        int Glowing() => ZazeDoorBossView.Instance.gameObject!.AllBelow<EffectSlot>(includeInactive: true)
            .Count(static slot => slot.IsPlaying && slot.Owner.Name == "effectContainer");
        Assert.Contains(Texts(), text => text.EndsWith(" s"));
        Assert.Equal(2, Glowing());
        // An empty list of gates ends the wait: countdown, hint and glow must all stop.
        Hear(Reply_156.write_156_1(1740861900, []));
        Assert.Equal((0, 0, false), (ZazeDoorBossMode.Instance.downTime, ZazeDoorBossMode.Instance.downTimes, ZazeDoorBossMode.Instance.ShowTips));
        Assert.Equal(0, Glowing());
    }

    /// <summary>
    /// Seconds have two digits, so 307 is 5 times 60 plus 7, shown as 5:07. Whole hours are
    /// dropped: 3601 shows as 0:01.
    /// </summary>
    [Theory]
    [InlineData(59, "0:59")]
    [InlineData(307, "5:07")]
    [InlineData(3601, "0:01")]
    public void A_star_counts_minutes_and_seconds(int seconds, string shown)
    {
        Show(nameof(StarBossView));
        // The reply carries a point in time and not a duration, hence the sum with the server's
        // clock.
        Hear(Reply_8.write_8_88([new() { bossId = 17401, rebornTime = (uint)(ServerTime.Instance.Timestamp + seconds) }], 2, 2, 0));
        Assert.Contains(shown, Texts());
        Assert.True(StarBossModel.Instance.IsResting(17401) && StarBossModel.Instance.ShowTips);
    }
}
