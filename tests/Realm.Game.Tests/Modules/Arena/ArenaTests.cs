/*
 * Feeds the arena with server replies through Hear and reads back what the views, ArenaMode and
 * the list of sent requests make of them. ArenaControl takes the results of duels and sends the
 * reports, while ArenaMode keeps the score and the ranking. Tests that open no window touch
 * ArenaControl.Instance first, so that the control exists before a reply comes.
 */
namespace Realm.Game.Tests.Modules.Arena;

public sealed class ArenaTests : CaseTest
{
    const string Cards = "ArenaMainView/Heroes/grid/";

    static PHeroes Rival(ulong id, ulong power) => new() { userid = id, name = $"R{id}", fightpoint = power, canChallenge = true, rank = 1, job = 1, sex = 1 };

    /// <summary>The server names the new one by its own list, whose order is another.</summary>
    [Fact]
    public void The_card_that_turns_is_that_of_the_new_rival()
    {
        Show("ArenaView");
        Hear(Reply_19.write_19_2([Rival(1, 900), Rival(2, 300), Rival(3, 1200)], 1, [Rival(9, 100)]));
        var view = ArenaView.Instance.gameObject!;
        // By fightpoint R1 (900) stands between 300 and 1200, so its card is number 1 although the
        // server lists it first.
        Assert.True(view.Find(Cards + "1/state_old")!.Active);
        Assert.False(view.Find(Cards + "0/state_old")!.Active);
        Seconds(3);
        Assert.False(view.Find(Cards + "1/state_old")!.Active);
        Assert.Equal("R1", view.Find(Cards + "1/state_cur/name")!.Get<UILabel>()!.text);
    }

    [Fact]
    public void A_score_that_falls_gains_nothing()
    {
        _ = ArenaControl.Instance;
        Hear(Reply_19.write_19_0(0, 5, 1, 0, 0, 5, 0, 700, 4, 0, 0));
        ArenaMode.Instance.UpdateMyRank(0, 4, [], 0, 30, 1);
        // UpScore is unsigned, so a fall has to end at 0 and not at a wrapped difference.
        Assert.Equal((0u, 30u, true), (ArenaMode.Instance.myArenaVo.UpScore, ArenaMode.Instance.myArenaVo.score, ArenaMode.Instance.IsGetNewBestRank));
    }

    /// <summary>
    /// Each reply brings one line. Pages 1, 2, 2, 3, 3 leave three lines because a repeated page
    /// adds nothing, and a second page 1 drops the rest.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, 3)]
    [InlineData(new[] { 1, 2, 2, 3, 3 }, 3)]
    [InlineData(new[] { 1, 2, 3, 1 }, 1)]
    public void Only_the_first_page_begins_the_ranking_anew(int[] pages, int lines)
    {
        _ = ArenaControl.Instance;
        foreach (int page in pages) Hear(Reply_19.write_19_13(0, 0, (ushort)page, 3, [new() { pos = (uint)page }]));
        Assert.Equal(lines, ArenaMode.Instance.HeroesScoreRankList.Count);
    }

    [Fact]
    public void Whoever_pays_for_the_end_of_the_rest_can_fight_at_once()
    {
        var window = Show("ArenaView", "resting");
        bool MayFight() => window.Node(Cards + "0/state_cur/btn_fight").Get<Button>()!.isEnabled;
        Assert.False(MayFight());
        Hear(Reply_19.write_19_3(0));
        Assert.True(MayFight());
    }

    /// <summary>Both fall by one blow, or the time ends as one does.</summary>
    [Fact]
    public void A_duel_is_reported_once()
    {
        Show("ArenaFightView", "arena");
        int before = Sent.Count;
        ArenaControl.Instance.SoloMapResult(ArenaControl.Won);
        ArenaControl.Instance.SoloMapResult(ArenaControl.Lost);
        ArenaControl.Instance.ChallengeFail();
        Assert.Equal([Hex(Module_19.write_19_5(0))], Sent.Skip(before));
        // The change of scene lifts the block on reports, so the next failure is sent, with 1 for
        // lost where 0 meant won.
        ArenaControl.Instance.OnChangeScene();
        ArenaControl.Instance.ChallengeFail();
        Assert.Equal(Hex(Module_19.write_19_5(1)), Sent[^1]);
    }
}
