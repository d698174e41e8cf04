/*
 * Drives the star battlefield and battle royale windows with server replies and a test clock, then
 * checks the screen, the modes and the input lock. A window is opened with Show, replies built by
 * Reply_131 or Reply_130 reach it through Hear, and Seconds lets timers run before the result is
 * read. Round times are offsets from Now, so they hold whatever the server clock says. What is
 * checked lives partly in singletons and static members such as MapMode.DisableInput, which
 * outlast a single window.
 */
using Realm.Game.Common.Diag;

namespace Realm.Game.Tests.Modules.Wars;

/// <summary>The large battles against the clock, and replies that are partial, early or odd.</summary>
public sealed class BattleTests : CaseTest
{
    static int Now => ServerTime.Instance.Timestamp;

    // ---- star battlefield

    [Theory]
    [InlineData(0, "0/150", "Recruit", 0)]
    [InlineData(150, "150/400", "Stargazer", 0.375f)]
    [InlineData(1999, "1999/2000", "Nova", 0.9995f)]
    [InlineData(2000, "2000/2000", "Living Constellation", 1)]
    public void A_score_has_reached_a_goal_and_is_on_its_way_to_the_next(uint score, string progress, string title, float filled)
    {
        var screen = Show(nameof(StarCraftBattleView), "goals");
        Hear(Reply_131.write_131_3(score, score));
        const string page = "panel/reward/";
        // A score equal to a goal has reached it: 150 is already Stargazer and is measured against
        // 400, while 1999 is still Nova.
        Assert.Equal((progress, title), (screen.Text(page + "slider/value"), screen.Text(page + "now")));
        // The bar is the score divided by the goal in the text, so 150 of 400 fills 0.375 of it.
        Assert.Equal(filled, screen.Node(page + "slider").Get<UISlider>()!.value, 0.001f);
        Assert.Equal(score < 2000, screen.Shows(page + "next"));
    }

    [Fact]
    public void Nobody_moves_in_the_first_seconds_unless_they_are_over_or_the_player_has_left()
    {
        var panel = Show(nameof(StarCraftBattleView), "start");
        Assert.True(MapMode.DisableInput);
        // This round began 30 seconds ago, which lifts the lock set on opening. Of the 65 seconds
        // left, 1.5 pass before the check, so the clock reads 01:03 or 01:04.
        Hear(Reply_131.write_131_1((uint)Now - 30, (uint)Now + 65, 0, 0, 0, [], []));
        Seconds(1.5);
        Assert.False(MapMode.DisableInput);
        Assert.Matches("01:0[34]", panel.Text("title/time"));

        // A round that starts right now locks the input again, and two seconds are too few to
        // release it.
        Hear(Reply_131.write_131_1((uint)Now, (uint)Now + 480, 0, 0, 0, [], []));
        Seconds(2);
        Assert.True(MapMode.DisableInput);
        // The lock is static, so the view has to release it on closing or the player would stay
        // frozen outside the battle.
        StarCraftBattleView.Instance.CloseView();
        Assert.False(MapMode.DisableInput);
    }

    [Fact]
    public void The_chests_are_claimed_by_themselves_once_and_again_after_a_refusal()
    {
        var window = Show(nameof(StarCraftOverView));
        string claim = Hex(Module_131.write_131_6());
        // Counts over all requests sent so far, so the expected numbers below are totals and not
        // differences.
        int Claims() => Sent.Count(request => request == claim);
        Seconds(9);
        Assert.Equal(1, Claims());
        // A code other than 0 is a refusal; it must free the button, so that the tap sends the
        // claim a second time.
        Hear(Reply_131.write_131_6(53102));
        window.Tap("btn_go");
        Assert.Equal(2, Claims());
        Hear(Reply_131.write_131_6(0));
        Assert.Equal("Claimed", window.Text("btn_go/label"));
        // The same wait that brought the first claim by itself must bring no third one after
        // success.
        Seconds(9);
        Assert.Equal(2, Claims());
    }

    [Fact]
    public void Goals_that_pay_the_same_are_summed_up()
    {
        Show(nameof(StarCraftView));
        var goals = StarCraftMode.Instance.ScoreList;
        // The answer is a flat list in which each drop is followed by its number.
        Assert.Equal([goals[0].drop, 1ul, goals[1].drop, 1ul], StarCraftMode.Instance.GetScoreReward(goals[1].id));
        goals.AddRange([new() { id = 150, drop = goals[1].drop }, new() { id = 150, drop = 99 }]);
        // The added row with a known drop raises that number from 1 to 2 instead of adding a
        // second pair; the row with drop 99 does not appear.
        Assert.Equal([goals[0].drop, 1ul, goals[1].drop, 2ul], StarCraftMode.Instance.GetScoreReward(goals[1].id));
        // ScoreList belongs to the singleton, so the two rows are taken off its end again.
        goals.RemoveRange(goals.Count - 2, 2);
    }

    // ---- battle royale

    [Fact]
    public void News_of_a_round_change_only_what_they_name()
    {
        // Before any round is known they change nothing.
        Hear(Reply_130.write_130_3([new() { key = 2, val = 5 }], []));
        Hear(Reply_130.write_130_4(1, 1, 1, 0));
        Assert.Null(PUBGMode.Instance.battleInfo);

        Show(nameof(PUBGBattleView));
        // This one object is read after each reply below, so the replies have to change it in
        // place and not put a new one in the mode.
        var battle = PUBGMode.Instance.battleInfo!;
        // Key 2 is the score, and 70000 is more than 16 bits can hold. Key 9 is unknown and
        // ignored, and an empty ranking keeps the nine lines that were there.
        Hear(Reply_130.write_130_3([new() { key = 2, val = 70000 }, new() { key = 9, val = 4 }], []));
        Assert.Equal((70000u, 4, 9), (battle.myScore, battle.killNum, battle.battleRanks.Count));
        Hear(Reply_130.write_130_3([], []));
        Assert.Equal(9, battle.battleRanks.Count);
        // Key 1 sets the rank and key 3 the number of players; a ranking that is not empty
        // replaces the old one whole, nine lines by one.
        Hear(Reply_130.write_130_3([new() { key = 1, val = 3 }, new() { key = 3, val = 11 }], [new() { rank = 1, name = "Odo" }]));
        Assert.Equal((3, 11, 1), (battle.myRank, battle.roleNum, battle.battleRanks.Count));
    }

    [Theory]
    [InlineData(3, 1, 0, 0, false, true, false)]        // the winner is led out
    [InlineData(3, 1, 0, 1, true, false, false)]
    [InlineData(3, 2, 0, 0, true, false, false)]
    [InlineData(1, 9, 0, 0, false, false, false)]       // out: the client says nothing
    [InlineData(1, 2, 1, 0, false, false, true)]
    public void The_end_of_a_round_leads_on_or_out(byte round, ushort rank, byte next, byte killed, bool result, bool leaves, bool goesOn)
    {
        var screen = Show(nameof(PUBGBattleView));
        using var pretence = new Pretence();
        pretence.Replace(typeof(MyDebug), nameof(MyDebug.LogError));
        // In round 3 the winner with no killed flag is led out, while rank 2 or a set flag opens
        // the result. In round 1 it is the next flag that decides between a countdown and silence.
        Hear(Reply_130.write_130_4(round, rank, next, killed));
        Seconds(1.2);
        Assert.Equal((result, leaves, goesOn), (PUBGOverView.Instance.IsOpened, screen.Shows("Tips/over"), screen.Shows("downTime")));
        if (!goesOn) return;
        // The countdown that leads on ends in the result window as well, within about nine seconds
        // of the reply.
        Seconds(8);
        Assert.True(PUBGOverView.Instance.IsOpened);
    }

    [Fact]
    public void Who_has_left_is_asked_whether_to_go_on()
    {
        Show(nameof(PUBGBattleView));
        Stage.Reset();
        Show(nameof(PUBGView));
        // Round 2 is made known while PUBGView is open in place of the battle view. Its end with
        // the next flag set then brings a question that names round 2 + 1 = 3.
        Hear(Reply_130.write_130_2(2, (uint)Now - 100, (uint)Now + 80, 1, 0, 9, 0, []));
        Hear(Reply_130.write_130_4(2, 1, 1, 0));
        Assert.Contains(Texts(), text => text.Contains("round 3"));
    }

    [Theory]
    [InlineData(4, 10, "djs_")]
    [InlineData(60, 125, "")]
    public void The_start_and_the_end_are_counted_from_the_rounds_own_times(int elapsed, int left, string countdown)
    {
        var screen = Show(nameof(PUBGBattleView), "start");
        Hear(Reply_130.write_130_2(1, (uint)(Now - elapsed), (uint)(Now + left), 0, 0, 12, 0, []));
        Seconds(1.1);
        // All that counts of the countdown text is whether it is empty: 4 seconds into the round
        // the lock and the countdown are still there, after 60 both are gone.
        Assert.Equal((countdown != "", countdown != ""), (MapMode.DisableInput, screen.Shows("downTime")));
        // After 1.1 seconds, 125 seconds have become about 123.9 and 10 about 8.9; two digits are
        // allowed for because the clock may tick in between.
        Assert.Matches(left == 125 ? "02:0[34]" : "00:0[89]", screen.Text("title/time"));
        // In the first case the countdown is still running here, so closing has to release the
        // input early.
        PUBGBattleView.Instance.CloseView();
        Assert.False(MapMode.DisableInput);
    }
}
