/*
 * Drives the guild war through its model and its windows and checks points, rounds, teams, lights
 * and texts. Most tests open a window with a prepared case, then send replies with Hear or call
 * the model behind War directly, and read the model or the screen. What is loaded or counted down
 * needs Seconds before it can be checked. The order of the replies is the point of several tests,
 * as a war reply may repeat or replace an earlier one.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The guild war's data and windows against replies in any order.</summary>
public sealed class GuildWarTests : CaseTest
{
    static FamilyWarModel War => FamilyWarModel.Instance;

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(1, 1, false)]
    [InlineData(2, 1, true)]
    [InlineData(3, 0, false)]
    public void The_dot_calls_to_apply_and_then_to_fight(byte state, byte canJoin, bool expected)
    {
        Show("FamilyWarView");
        MeVo.instance.Level = 1;
        // In state 1 the dot shows while canJoin is 0 and goes once it is 1. In state 2 it shows
        // although canJoin is 1.
        War.UpdateMsg_55_1(new() { state = state, canJoin = canJoin });
        Assert.Equal(expected, War.ShowTips);
    }

    [Fact]
    public void A_new_round_begins_without_points_and_odd_changes_do_no_harm()
    {
        Show("GuildWarBattleView");
        // Key 4 is the player's own score and key 6 that of the second guild. The value
        // 0x1_0000_0007 does not fit into 32 bits, and its lower half, 7, is what remains. Keys 9
        // and 0 must pass without an exception.
        Hear(Reply_55.write_55_4([new() { key = 4, val = 0x1_0000_0007 }, new() { key = 6, val = 9 }, new() { key = 9, val = 1 }, new() { key = 0, val = 5 }]));
        Assert.Equal((7u, 9u), (War.warInfo!.score, War.warInfo.guildInfo[1].score));
        byte round = War.warInfo.round;
        Hear(Reply_55.write_55_1(1, 2, 3, 1, 1740830500, 1, 0, 1, [], []));
        Assert.Equal(0u, War.warInfo.score);
        Assert.Equal(round + 1, War.warInfo.round);
        // The same reply again must not count as a further round.
        Hear(Reply_55.write_55_1(1, 2, 3, 1, 1740830500, 1, 0, 1, [], []));
        Assert.Equal(round + 1, War.warInfo.round);
    }

    [Fact]
    public void A_team_strip_shows_whoever_it_was_given_before_it_was_there()
    {
        Show("FamilyWarView");
        GuildFTeam strip = new(GuildView.Instance.gameObject!);
        // The strip gets its members right after it is built, before any time has passed, so it
        // has to keep them until it can draw. The player's id comes first, which makes him the
        // leader, and the third place stays free.
        strip.Update([new() { id = MeVo.instance.Id, name = "[b]Zed", job = 1 }, new() { id = 7, name = "Quill", job = 2 }]);
        Seconds(1);
        Assert.True(strip.MeIsLeader);
        Assert.Equal(["[b]Zed", "Quill", "Free place"], Texts().Where(text => text is "[b]Zed" or "Quill" or "Free place"));
        strip.Update([]);
        Seconds(0.1);
        Assert.False(strip.MeIsLeader || strip.btn_c!.Owner.Active);
    }

    [Fact]
    public void The_light_of_a_totem_does_not_follow_the_player_to_another_map()
    {
        const ulong own = 7, other = 9;
        Show("GuildWarBattleView");
        Assert.Contains("100050", Lights(own, 23202));
        Assert.DoesNotContain("100060", Lights(other, 23201));

        static string Lit() => string.Concat(Platform.Scene.Root.AllBelow<EffectControler>().Select(light => light.Effect?.URL));

        string Lights(ulong holder, uint next)
        {
            // The holder has to be known before the map changes, and the three seconds let the
            // light of the new map load.
            War.UpdateWarInfo(new() { totemInfo = [new() { key = 2, val = holder }] });
            MapParser.Instance.MapId = next;
            Seconds(3);
            return Lit();
        }
    }

    [Fact]
    public void The_guilds_make_room_for_the_second_row_of_functions()
    {
        var fight = Show("GuildWarBattleView");
        Assert.True(fight.Shows("title"));
        using var pretence = new Pretence();
        // The window is not told of the change: it has to notice the replaced getter by itself
        // within a tenth of a second.
        pretence.Replace<MainTopRightView>("get_IsSpread", true);
        Seconds(0.1);
        Assert.False(fight.Shows("title"));
    }

    [Fact]
    public void Closing_ends_the_countdown_of_a_result()
    {
        Show("GuildWarBattleView", "won");
        BattleView.Instance.CloseView();
        BattleView.Instance.OpenView();
        Seconds(9);
        // Requests are kept as hex text, so the map is looked for as eight hex digits. Nine
        // seconds give a countdown left over from before the closing time to send it.
        Assert.DoesNotContain(Sent, request => request.Contains($"{FamilyWarModel.Battlefield:X8}"));
    }

    [Fact]
    public void The_turns_of_the_last_war_do_not_lie_over_a_new_one()
    {
        var hall = Show("FamilyWarView", "fight");
        Assert.Contains("Fight 3", Texts());
        Hear(Reply_55.write_55_1(1, 1, 1, 0, 1740870000, 0, 0, 0, [], []));
        Assert.DoesNotContain("The fights of your guild", Texts());
        Hear(Reply_55.write_55_1(1, 2, 1, 1, 1740830500, 1, 0, 1, [], [new() { stage = 1, round = 1, warZoneId = 1, guildMatch = "1#Lions" }]));
        // Single also fails if the heading stands there twice, as it would if the new list were
        // laid over the old one.
        Assert.Single(Texts(), "The fights of your guild");
        hall.Button("Bet").Tap();
        Seconds(0.5);
        Assert.Contains(Texts(), text => text.StartsWith("Who will win?"));
    }
}
