using Realm.Game.Modules.Arena.Lords;
using Realm.Game.Modules.Arena.Plunder;

namespace Realm.Game.Tests.Modules.Arena;

/// <summary>The lords' challenge against the clock, odd replies and repeated results.</summary>
public sealed class LordsTests : CaseTest
{
    static ChallengeTheLordsModel Lord => ChallengeTheLordsModel.Instance;

    [Fact]
    public void The_court_asks_every_five_seconds_keeps_the_chosen_page_and_closes_when_refused()
    {
        var court = Show(nameof(ChallengeTheLordsView));
        string ask = Hex(Module_127.write_127_1());
        int before = Sent.Count(request => request == ask);
        Seconds(21);
        Assert.InRange(Sent.Count(request => request == ask) - before, 2, 4);
        court.Tap("windows/btns_left/reward_rank");
        Hear(Reply_127.write_127_1(0, Lord.cacheData.endTime, 16301, 61, 2, 5, 0, 0, [], [], [], []));
        Assert.Equal(ChallengeTheLordsView.FuncType.RankAward, ChallengeTheLordsView.Instance.m_curTag);
        Hear(Reply_127.write_127_1(52701));
        Assert.False(ChallengeTheLordsView.Instance.IsOpened);
    }

    [Theory]
    [InlineData(1f, 1)]
    [InlineData(0.7f, 2)]
    [InlineData(0.3f, 3)]
    [InlineData(0f, 3)]
    [InlineData(2f, 1)]
    public void The_weaker_the_lord_the_more_a_blow_counts(float health, uint times)
    {
        Show(nameof(InspireView));
        Assert.Equal(times, Lord.GetPhase(health));
    }

    [Fact]
    public void What_a_fight_earned_waits_until_the_player_is_outside_and_comes_once()
    {
        Show(nameof(ChallengeLordsBattleView));
        Hear(Reply_127.write_127_7(12, [new() { id = 900003, count = 5 }]));
        Assert.NotNull(Lord.cache127_7);
        Lord.TryShow127_7Award();
        Assert.Null(Lord.cache127_7);
    }

    [Fact]
    public void A_duel_has_one_result_and_two_minutes()
    {
        Show(nameof(LootBattleView));
        string lost = Hex(Module_127.write_127_4(2001, 0)), won = Hex(Module_127.write_127_4(2001, 1));
        LootModel.Instance.ChallengeResult(1);
        LootModel.Instance.ChallengeResult(0);
        Seconds(125);
        Assert.Equal((1, 0), (Sent.Count(request => request == won), Sent.Count(request => request == lost)));
        Show(nameof(LootBattleView));
        Seconds(125);
        Assert.Equal(1, Sent.Count(request => request == lost));
    }
}
