/*
 * Checks GuildBossMode and its views: the state of a boss by its hours, the countdown after a
 * fight, and replies about bosses that no table holds. The hours decide until a server reply names
 * the boss; from then on the reply does.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The guilds' boss against the clock, and odd or repeated replies.</summary>
public sealed class GuildBossTests : CaseTest
{
    static GuildBossMode Boss => GuildBossMode.Instance;

    /// <summary>
    /// The clock stands at noon. The end is start plus length in whole minutes: 11:45 and 5400
    /// seconds give 13:15, the odd 30 seconds of the fourth row are dropped, and 23:30 runs past
    /// midnight.
    /// </summary>
    [Theory]
    [InlineData(13, 0, 3600, GuildBossState.NotOpen, "13:00 - 14:00[-]")]
    [InlineData(12, 0, 3600, GuildBossState.OpeningDie, "12:00 - 13:00[-]")]
    [InlineData(11, 45, 5400, GuildBossState.OpeningDie, "11:45 - 13:15[-]")]
    [InlineData(11, 59, 90, GuildBossState.Die, "11:59 - 12:00[-]")]
    [InlineData(23, 30, 3600, GuildBossState.NotOpen, "23:30 - 00:30[-]")]
    public void A_boss_stands_as_its_hours_say_unless_the_server_speaks_of_it(uint hour, uint minute, uint last, GuildBossState expected, string hours)
    {
        Show(nameof(GuildBossView));
        var boss = new SysFamilyBoss { id = 5, start_hour = hour, start_min = minute, last_time = last };
        Assert.Equal((expected, hours), (Boss.IsOpen(boss), GuildBossMode.TimeOf(boss)));
        Hear(Reply_161.write_161_1(2, 5, 0, 0, 0, 0, 0, []));
        // After this reply the boss is Die in every row, whatever its hours say, and a rank of 0
        // reads as not ranked.
        Hear(Reply_161.write_161_1(7, 5, 0, 0, 0, 0, 0, []));
        Assert.Equal((GuildBossState.Die, "Not ranked"), (Boss.IsOpen(boss), Boss.myFamilyRank));
    }

    [Fact]
    public void A_second_result_begins_the_countdown_anew_and_it_leaves_once()
    {
        Show(nameof(GuildBossBattleView), "won");
        Seconds(5);
        // Comes five seconds into the first countdown. Six seconds later nothing may be sent yet;
        // after twelve the request must be there once, so the first countdown must not go on
        // beside the second.
        Hear(Reply_161.write_161_5(4, 2, 99, [], []));
        Seconds(6);
        string leave = Hex(Module_8.write_8_4(false, 0, 0, 0));
        Assert.DoesNotContain(leave, Sent);
        Seconds(6);
        Assert.Equal(1, Sent.Count(request => request == leave));
    }

    [Fact]
    public void Bosses_that_no_table_knows_harm_nothing()
    {
        Show(nameof(GuildBossView), "awake");
        // Boss 99 is in no table, the name is empty and the damage is the largest a ulong holds.
        Hear(Reply_161.write_161_1(1, 99, 50, 0, 0, 9, 1, [new() { rank = 1, name = "", damage = ulong.MaxValue }]));
        Hear(Reply_161.write_161_3(99, 100, 0, 0));
        Assert.False(GuildBossMode.Instance.GetMyFouceAndAliveBossId() > 0);
    }
}
