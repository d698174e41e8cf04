namespace Realm.Journeys.Guilds;

/// <summary>Somebody in the guild looks for company: the main screen says so, and one tap joins the team.</summary>
public sealed class HelpAGuildmate : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 26);
        JoinGuild();
        Close<GuildView>();

        Order("guildcall");
        Until(() => GuildAssistMode.Instance is { ShowTips: true, IsHasNewAssist: true }, "the call is announced");
        Picture("somebody calls");
        var calls = Open<GuildAssistView>("btn_guildAssist");
        See("Frostfang Pass", calls);
        Picture("who calls for help");
        Require(!GuildAssistMode.Instance.ShowTips, "the dot is out");
        calls.Button("Go").Tap();
        Until(() => TeamMode.Instance.MyTeamInfo != null, "the hero is in the team");
    }
}
