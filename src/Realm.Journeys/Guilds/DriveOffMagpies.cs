/*
 * Starts the raid by order, walks to the green and talks to a magpie. Going in alone is refused,
 * so company is found before the second try leads into the fight. The rewards left are read once
 * the scene has changed back, and again after a new sign-in.
 */
namespace Realm.Journeys.Guilds;

/// <summary>Magpies raid Banner Green. The player talks to one, finds company, and wins the guild's spoons back. One reward less is left, also after a new sign-in.</summary>
public sealed class DriveOffMagpies : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        var hall = JoinGuild();
        Order("activity 138 30");
        Until(() => Guild.RobberIsOpen, "the raid has begun");
        hall.Button("Banner Green").Tap();
        Arrive(GuildMode.guildMapId);
        Until(() => GuildRobberActTimerView.Instance.IsOpened);
        See("Magpie Raid", Screen);
        // The button for talking is tapped next, so there must be somebody to talk to.
        Until(() => AppMap.Instance.serverNpcList.Count > 0, "they have landed");

        Screen.Named("btn_talk").Tap();
        var raid = Opened<GuildRobberView>();
        raid.Button("Drive them off").Tap();
        Toast("too many for one");
        Picture("a magpie on the green");
        raid.Button("Find company").Tap();
        Toast("company is here");
        // The view is fetched again after company has come, and the same button now leads into the
        // thicket.
        Opened<GuildRobberView>().Button("Drive them off").Tap();
        Arrive(97100);
        Wait(1);
        Picture("into the thicket");
        Fight(() => CommonNewItemsAlertView.Instance.IsOpened);
        Wait(1);
        Picture("what the magpies had");
        Close<CommonNewItemsAlertView>();
        Until(() => !MapParser.Instance.IsGuildRobber && !MapMode.Instance.IsChangingScene, "outside again");
        Expect(() => Guild.RobberRemainAwardTimes, (byte)2);
        SignInAnew();
        Expect(() => Guild.RobberRemainAwardTimes, (byte)2);
    }
}
