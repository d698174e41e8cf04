/*
 * Covers the realm floors: who may be struck, what can still be gathered, the boss ranking, the
 * names of grouped realms, and replies with unknown ids. The rules are asked directly of
 * WorldServerModel after the player's values or a Reply_174 have set it up. The window tests send
 * replies, let the slides run with Seconds and look at which part of the panel shows. Player data
 * is written straight into the MeVo singleton, so a test sets the values that it depends on
 * itself.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.Modules.Wars;

/// <summary>The floors of the realms against odd replies, and who is fair game there.</summary>
public sealed class WorldServerTests : CaseTest
{
    /// <summary>
    /// Below this path lie the boss list and the ranking, which take turns: where one shows, the
    /// other is hidden.
    /// </summary>
    const string Panel = "left/go_pop/";

    static WorldServerModel Model => WorldServerModel.Instance;

    [Theory]
    // The player's guild, the other's realm and guild, and whether the player strikes all but their guild.
    [InlineData(7, 1, 7, true, false)]
    [InlineData(7, 1, 8, true, true)]
    [InlineData(7, 1, 8, false, false)]
    [InlineData(7, 2, 7, false, true)]
    [InlineData(0, 1, 0, true, true)]
    [InlineData(0, 1, 0, false, false)]
    [InlineData(0, 2, 0, false, true)]
    public void Whom_a_player_may_strike_goes_by_realm_and_guild(ulong guild, uint realm, ulong otherGuild, bool strikesAll, bool may)
    {
        Show(nameof(WorldServerBattleView));
        (MeVo.instance.serverId, MeVo.instance.guildId, Model.ServerCanPK) = (1, guild, strikesAll);
        var other = new PlayerVo { servId = realm, guildId = otherGuild };
        // Someone from another realm may be struck whatever the guild. In the same realm it takes
        // the setting and a different guild; guild 0 means none, so two players without one are
        // not guild mates.
        Assert.Equal(may, Model.CanAttack(other, false));
        // A pet is judged by its master. The second argument is the opposite of what is expected,
        // which shows that it does not decide the answer.
        Assert.Equal(may, Model.CanAttack(new PetVo { MasterVo = other }, !may));
        Assert.True(Model.CanAttack(new PetVo(), true));
    }

    [Fact]
    public void Without_vigour_no_boss_can_be_struck_and_without_attempts_nothing_is_gathered()
    {
        Show(nameof(WorldServerBattleView));
        var boss = new MonsterVo { monsterId = 59111 };
        Assert.True(Model.CanAttack(boss, false) && Model.CanCollection(3));
        // Key 5 carries the vigour and key 3 the attempts to gather. A vigour of 4 is not nothing,
        // but too little for this boss.
        Hear(Reply_174.write_174_5([new() { key = 5, val = 4 }, new() { key = 3, val = 0 }]));
        // Both answers must be no, the boss's even with the second argument set to true.
        Assert.False(Model.CanAttack(boss, true) || Model.CanCollection(3));
        Assert.Equal(4, Model.remainFightVig);
    }

    [Fact]
    public void A_ranking_that_is_gone_before_it_has_slid_in_leaves_the_list()
    {
        var screen = Show(nameof(WorldServerBattleView));
        Hear(Reply_174.write_174_8(59111, 1, 5, [new() { rank = 1, roleName = "Mira", serverId = 1, data = [5] }]));
        // Long enough for the ranking to set out, too short for it to arrive; the reply that
        // removes it comes in the middle of the slide.
        Seconds(0.1);
        Hear(Reply_174.write_174_9());
        Seconds(1.5);
        Assert.Equal((true, false), (screen.Shows(Panel + "go_bossRoot"), screen.Shows(Panel + "go_rank")));
        // The interrupted slide must not spoil the next one. This entry also comes without the
        // data that the first one had.
        Hear(Reply_174.write_174_8(59111, 1, 5, [new() { rank = 1, roleName = "Mira", serverId = 1 }]));
        Seconds(1.5);
        Assert.Equal((false, true), (screen.Shows(Panel + "go_bossRoot"), screen.Shows(Panel + "go_rank")));
    }

    /// <summary>The text for the player's own realm ends in its comma; the last one of a line is cut off.</summary>
    [Theory]
    [InlineData(new[] { 1u, 7u, 2u }, "A1,{0}A2")]
    [InlineData(new[] { 1u, 2u }, "A1,A2")]
    [InlineData(new uint[0], "")]
    public void The_realms_of_a_group_stand_in_one_line(uint[] ids, string line)
    {
        // With this server id, entry 7 of a group is the player's own realm.
        LoginMode.Instance.serverId = 300_007;
        var group = new PCrossServer { serverList = [.. ids.Select(id => new PKeyString { key = id, val = $"A{id}" })] };
        // For 1, 7, 2 the own text takes the place of A7 and brings its comma along, so A2 follows
        // directly. Without the own realm the names are simply joined by commas.
        Assert.Equal(string.Format(line, LanguageManager.GetWord("WorldServerModel_300")), Model.GetWorldServerName(group));
    }

    [Fact]
    public void Realms_that_nobody_knows_and_empty_lists_leave_their_part_empty()
    {
        var window = Show(nameof(WorldServerBossView), "silent");
        // These three replies name a floor, an activity and bosses that have no data, and leave
        // their lists empty.
        Hear(Reply_174.write_174_1(0, [new() { pos = 99 }], [new() { actId = 9 }]));
        Hear(Reply_174.write_174_2(0, 0, 0, 0, 0, [], [new() { bossId = 5 }]));
        Hear(Reply_174.write_174_3([new() { bossId = 5 }]));
        // Opening both pages makes each draw itself from those replies. The test passes if nothing
        // throws and the window is still open.
        window.Tap("go_root/grid_funcs/btn_Boss");
        Seconds(1);
        window.Tap("go_root/grid_funcs/btn_Server");
        Seconds(1);
        Assert.True(WorldServerView.Instance.IsOpened);
    }
}
