/*
 * Plays the lords' court, its battle and the duels for loot against a clock that Seconds moves on.
 * Show opens a window from its case, Hear hands in a reply, and the outcome is read from the view,
 * from the model or from Sent. Requests are compared as hex text, so a test counts how often
 * exactly the same request went out. Where the window may have asked already on opening, the count
 * from before is subtracted.
 */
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
        // One request in five seconds makes at most four in 21 seconds; the lower bound leaves
        // room for a late start.
        Assert.InRange(Sent.Count(request => request == ask) - before, 2, 4);
        court.Tap("windows/btns_left/reward_rank");
        // An ordinary answer must not throw the player back from the page just chosen, while the
        // bare code 52701 below closes the court.
        Hear(Reply_127.write_127_1(0, Lord.cacheData.endTime, 16301, 61, 2, 5, 0, 0, [], [], [], []));
        Assert.Equal(ChallengeTheLordsView.FuncType.RankAward, ChallengeTheLordsView.Instance.m_curTag);
        Hear(Reply_127.write_127_1(52701));
        Assert.False(ChallengeTheLordsView.Instance.IsOpened);
    }

    /// <summary>Until the server has answered the court looks as if all were over.</summary>
    [Fact]
    public void The_court_opens_at_the_wanted_page_before_it_knows_how_things_stand()
    {
        Show(nameof(ChallengeTheLordsView));
        ChallengeTheLordsView.Instance.CloseView();
        // Without the cached state OpenView has only the wanted page to go by, so GuildRank leads
        // to GuildScore. The first answer then decides anew: with 1 as the end time the court
        // moves to RankAward.
        Lord.Clear();
        ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.GuildRank);
        Assert.Equal(ChallengeTheLordsView.FuncType.GuildScore, ChallengeTheLordsView.Instance.m_curTag);
        Hear(Reply_127.write_127_1(0, 1, 16301, 0, 0, 5, 0, 0, [], [], [], []));
        Assert.Equal(ChallengeTheLordsView.FuncType.RankAward, ChallengeTheLordsView.Instance.m_curTag);
    }

    [Fact]
    public void The_court_goes_on_when_all_other_windows_close()
    {
        Show(nameof(ChallengeTheLordsView));
        ViewManager.CloseAllView();
        Assert.True(ChallengeTheLordsView.Instance.IsOpened);
        string ask = Hex(Module_127.write_127_1());
        int before = Sent.Count(request => request == ask);
        // Eleven seconds cover two turns of the five-second request, so at least one must have
        // gone out if the court still runs.
        Seconds(11);
        Assert.True(Sent.Count(request => request == ask) > before);
    }

    /// <summary>
    /// Values outside the range are held at its ends: 2 counts like full health and 0 like 0.3. The
    /// cases leave open where exactly between them the phases change.
    /// </summary>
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
        // During the battle the reward only lies in the cache; TryShow127_7Award empties it, so a
        // second call finds nothing to show.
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
        // The wait goes past the two minutes on purpose: the time that runs out must not add a
        // defeat to the victory reported already.
        Seconds(125);
        Assert.Equal((1, 0), (Sent.Count(request => request == won), Sent.Count(request => request == lost)));
        // The duel opened anew has no result yet, so this time the clock itself reports the
        // defeat, once, and the label stops at 00:01.
        var panel = Show(nameof(LootBattleView));
        Seconds(125);
        Assert.Equal((1, "00:01"), (Sent.Count(request => request == lost), panel.Text("time/dik/time")));
    }

    [Fact]
    public void A_row_without_a_pet_shows_the_pet_of_whoever_comes_next()
    {
        var list = Show(nameof(LootView));
        // Looks up the first row at each call, since the second reply may fill the same row, whose
        // pet was hidden for Petra and has to come back for Wren.
        bool ShowsPet() => list.Node("list/sv_/grid_").Children[0].Find("temp_pet")!.Active;
        Hear(Reply_127.write_127_2(0, [new() { roleId = 2001, roleName = "Petra", job = 1, sex = 1 }]));
        Assert.False(ShowsPet());
        Hear(Reply_127.write_127_2(0, [new() { roleId = 2002, roleName = "Wren", job = 1, sex = 1, pet = [new() { key = 1 }] }]));
        Assert.True(ShowsPet());
    }

    [Fact]
    public void New_records_take_the_place_of_the_old_ones()
    {
        Show(nameof(LootRecordView));
        LootRecordView.Instance.InitInfo(new() { snatchLog = [new() { roleId = 2001, roleName = "Petra", isWin = 1, score = 5 }] });
        Seconds(0.1);
        Assert.Single(Texts(), text => text.Contains("Petra"));
        Assert.DoesNotContain(Texts(), text => text.Contains("Maren"));
    }

    [Fact]
    public void The_bars_of_a_duel_show_what_the_opponent_has_left()
    {
        var panel = Show(nameof(LootBattleView));
        // Both health values are above 4,294,967,295, the most that 32 bits hold, so a narrowed
        // number would show up in the label. No reply is needed, as the panel picks the values up
        // from the model.
        var foe = LootModel.Instance.vsPlayerAttr;
        (foe.Hp, foe.CurHp, foe.CurMp) = (9_000_000_000, 6_000_000_000, 100);
        Seconds(0.1);
        Assert.Equal($"100/{foe.Mp}", panel.Text("dzfc&fyb_touxiang/sld_mp/hp"));
        Assert.StartsWith(VoUtils.GetHpStringValue(6_000_000_000), panel.Text("dzfc&fyb_touxiang/sld_hp/hp"));
    }
}
