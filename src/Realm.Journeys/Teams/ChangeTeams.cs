/*
 * Takes the hero from a team of her own into Petra's, and from there into a dungeon and back to
 * town. The refusals come first: Brindle turns the hero down, and the hero declines Corvin.
 * Members are checked by name, leader first, so the order of the names also tells who leads.
 */
namespace Realm.Journeys.Teams;

/// <summary>Of two invitations one is refused, and the other is worth leaving a team for: it leads into a dungeon.</summary>
public sealed class ChangeTeams : TeamJourney
{
    protected override void Play()
    {
        Begin(level: 28);
        OpenTeam<TeamSelectView>().Row("Brindle").Button("Apply").Tap();
        Toast("Brindle has turned down");
        Opened<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>();
        // The new team is kept: accepting Petra later has to ask whether to leave it.
        Close<TeamInfoView>();

        Order("team invite Corvin");
        Order($"team invite Petra {CinderForge}");
        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        See("Corvin", prompt);
        Wait(1.5);
        Picture("an invitation, and the balloon of both");
        var list = Open<TeamBeInviteView>("TeamInvitationTips");
        Picture("both invitations");
        list.Row("Corvin").Button("Decline").Tap();
        Close<TeamBeInviteView>();

        // The same prompt showed Corvin before; with him declined, it must move on to Petra.
        See("Petra", prompt);
        prompt.Button("Accept").Tap();
        Asked("Leave your team and join Petra").Ok();
        Expect(() => Names, "Petra, Tilda");

        Until(() => DungeonTeamConfirmView.Instance.IsOpened, "Petra wants to set out");
        var check = Opened<DungeonTeamConfirmView>();
        See("Ready for The Cinder Forge", check);
        Picture("the leader asks");
        check.Tap("btn_confirm");
        Arrive(CinderForge);
        Expect(() => string.Join(", ", Robots.Select(robot => robot.PlayerVo!.Name)), "Petra");
        Until(() => Robots[0].Position.X > 7, "Petra comes along");
        Wait(3);
        Picture("Petra fights beside the hero");

        Order("kill");
        // Victory would also get the hero up, but the fall is caught here first so that it can be
        // pictured.
        Opened<ReviveView>();
        Picture("a fall does not end the run");
        Rise();
        Victory().Tap("button_exit");
        Arrive(Maps.Town);
        Expect(() => Names, "Petra, Tilda");
    }
}
