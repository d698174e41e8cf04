/*
 * Sets up a guild and the activities by order, then follows the window of other realms to the
 * guild rankings and on to the way into the grove. The wait on Area comes before that window is
 * opened, so that the shared activity is already running when its pages are read.
 */
namespace Realm.Journeys.Realms;

/// <summary>On Sundays the guilds of all realms search one ground. The window of other realms leads there, and the rankings name them all.</summary>
public sealed class SearchWithAllRealms : Journey
{
    static GuildSecretAreaNewMode Area => GuildSecretAreaNewMode.Instance;

    protected override void Play()
    {
        Begin(level: 52);
        JoinGuild();
        Close<GuildView>();
        Order("day");
        Order("activity 113 600");
        Order("activity 651 600");
        Until(() => Area.crossrverActivityIsOpen, "all realms take part");
        var window = Open<WorldServerBossView>("btn_WorldServer");
        window.Button("Together").Tap();
        window.Button("The Secret Area").Tap();
        See("Every Sunday", window);
        Wait(1);
        Picture("all realms search one ground");
        window.Button("Places and rewards").Tap();
        var rankings = Opened<GuildSecretArea_RankAwardView>();
        rankings.Button("Guilds").Tap();
        // A serverId above 1 marks a guild from another realm. One such line is enough, and the
        // picture waits for it.
        Until(() => Area.GuildRankInfo.Exists(line => line.serverId > 1), "guilds of other realms are ranked");
        Wait(1);
        Picture("the guilds of all realms");
        Close<GuildSecretArea_RankAwardView>();
        window.Button("To the secret area").Tap();
        Until(() => GuildSecretAreaNewView.Instance.IsOpened, "the way into the grove");
    }
}
