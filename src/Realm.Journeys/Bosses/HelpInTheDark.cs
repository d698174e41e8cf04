/*
 * Plays help against a dark boss from both sides. In the first half the hero answers a guildmate's
 * call and earns reputation. In the second Bert, another signed-in player steered by messages,
 * answers the hero's call. He must be in the hero's guild before the call goes out, because it
 * reaches him through the chat.
 */
namespace Realm.Journeys.Bosses;

/// <summary>
/// A guildmate calls from a dark boss. The player follows, fights at their side and is thanked. Then it calls for help itself: another player reads
/// that in the guild's chat, comes, and strikes for the one who has called.
/// </summary>
public sealed class HelpInTheDark : Guilds.GuildJourney
{
    const uint Whisper = 17101;

    static DarkBossModel Helpers => DarkBossModel.Instance;

    protected override void Play()
    {
        Begin(level: 36);
        JoinGuild();
        Close<GuildView>();

        Order("darkcall");
        Until(() => GuildAssistMode.Instance.IsHasNewAssist, "the call is announced");
        var calls = Open<GuildAssistView>("btn_guildAssist");
        Picture("who calls for help");
        calls.Button("Go").Tap();
        Opened<GuildAssistChallengeView>().Button("Help").Tap();
        Asked("needs help against").Ok();
        Until(() => MapParser.Instance.IsDarkBoss && !MapMode.Instance.IsChangingScene, "at the boss");
        Until(() => Helpers.IsInAssist(), "the hero helps");
        Until(() => AppMap.Instance.GetRoleDisplay(Helpers.GetMyAssitId()) != null, "the caller is there");
        Wait(2);
        Picture("side by side");
        long before = Owned(900056);
        // Either window ends the fight, won or lost, but the reputation must have risen below in
        // both cases.
        Fight(() => AssistWinReward.Instance.IsOpened || CopyFailView2.Instance.IsOpened);
        Wait(1.5);
        Picture("thanks");
        Require(Owned(900056) > before, "helping earns reputation");
        Until(() => !MapParser.Instance.IsDarkBoss && !MapMode.Instance.IsChangingScene, "outside", seconds: 60);

        var bert = Join("Bert");
        Level(36);
        bert.Send(Module_31.write_31_44([]));
        // Waits until Bert is told of his new guild, and that it is the hero's.
        Hears<MapGuildChangeMsg_4_34>(bert, news => news.roleId == bert.Id && news.guildId == Me.guildId);
        Order("veteran");
        Order($"boss wake {Whisper}");
        Wait(2);
        Travel(Whisper);
        Screen["BattleView/DarkBossBattleView/left/go_damage/btn_assist"].Tap();
        Toast("guild");
        // The chat line carries the caller's id and the boss's map, and Bert's request below sends
        // the same two back.
        Hears<ChatContentPushMsg_10_3>(bert, line => line.content.Contains($"dark_help#{Me.Id}#{Whisper}"));
        bert.Send(Module_157.write_157_10(Me.Id, Whisper));
        Require(Hears<DarkBossAssistMsg_157_10>(bert).code == 0, "Bert may help");
        bert.Travel(Whisper);
        Until(() => Helpers.GetBeAssistId(bert.Id) == Me.Id, "Bert helps");
        var boss = Nearest() ?? throw new JourneyException("nobody is in the dark");
        // The condition itself acts: each check lets Bert strike once more. It ends when the boss
        // belongs to the hero, although Bert does the striking.
        Until(() =>
        {
            bert.Strike(boss.ID);
            return DarkBossBattleModel.Instance.BelongerId == Me.Id;
        }, "what he does counts for the hero", seconds: 60);
        Picture("help has come");
        // Ordered only once the boss is the hero's, so that Bert is thanked in the hero's name.
        bert.Order("boss fall");
        Hears<DarkBossAssistResultMsg_157_11>(bert, thanks => thanks.id == Me.Id);
    }
}
