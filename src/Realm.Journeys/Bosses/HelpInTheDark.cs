namespace Realm.Journeys.Bosses;

/// <summary>A guildmate calls from a dark boss. The player follows the link in the chat, fights at their side and is thanked; then it calls for help itself.</summary>
public sealed class HelpInTheDark : Guilds.GuildJourney
{
    static DarkBossModel Helpers => DarkBossModel.Instance;

    protected override void Play()
    {
        Begin(level: 36);
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder["btn_apply"].Tap();
        Opened<GuildView>();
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
        Fight(() => AssistWinReward.Instance.IsOpened || CopyFailView2.Instance.IsOpened);
        Wait(1.5);
        Picture("thanks");
        Require(Owned(900056) > before, "helping earns reputation");
        Until(() => !MapParser.Instance.IsDarkBoss && !MapMode.Instance.IsChangingScene, "outside", seconds: 60);
    }
}
