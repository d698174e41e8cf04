/*
 * Follows a team through its life: founding, target and levels, recruiting, an invitation, an
 * application, a change of leader, a removal, a restart and the end. The team window opened at the
 * start serves as the handle for nearly everything up to the restart, after which it is opened
 * afresh. Names lists the leader first, so one string checks both the members and who leads.
 */
namespace Realm.Journeys.Teams;

/// <summary>A team is founded, set up and filled; the lead goes away and comes back, and the team outlives a restart.</summary>
public sealed class LeadTeam : TeamJourney
{
    protected override void Play()
    {
        Begin(level: 22);
        var finder = OpenTeam<TeamSelectView>();
        See("Ysolde", finder);
        Picture("the wanderers' teams");
        finder.Button("Create team").Tap();
        var team = Opened<TeamInfoView>();

        team.Tap("btn_target");
        var settings = Opened<TeamSetView>();
        settings.Tap("TeamTarget/Sprite");
        settings["superMapList"].Label("Team Dungeons").Row().Tap();
        settings.Tap("TeamLvl/MinLvl/Sprite");
        Opened<KeyBoardView>().Tap("items/5/bg");
        Press(Key.Enter);
        Closed<KeyBoardView>();
        Picture("target and levels are set");
        settings.Button("Save").Tap();
        See("Frostfang Pass", team);
        // Any lower bound above 1 passes; the exact level is not checked.
        Require(TeamMode.Instance.MyTeamInfo!.minLvl > 1);

        team.Button("Recruit").Tap();
        Toast("Word of your team");
        team.Tap("addList/0");
        var invite = Opened<TeamInviteView>();
        invite.Tap("function/tog_near");
        invite.Row("Corvin").Button("Invite").Tap();
        Toast("Corvin has declined");
        invite.Row("Petra").Button("Invite").Tap();
        Picture("those who are near");
        Toast("Petra has joined");
        Close<TeamInviteView>();

        // The application answers the recruiting call above, so it may take a while to come.
        Until(() => team.Shows("left/btn_list/tips"), "somebody has heard the call");
        team.Button("Applications").Tap();
        var applications = Opened<TeamAppliedListView>();
        // Who applies is not fixed, so the name is read from the list before the row is accepted,
        // and used in the checks below.
        string applicant = applications.Text("teamlist/grid/0/name");
        applications.Row(applicant).Button("Accept").Tap();
        Expect(() => Names, $"Tilda, Petra, {applicant}");
        Close<TeamAppliedListView>();
        Expect(() => team.Text("addexp_show/addexp"), "10%");
        Picture("a team of three");

        // The grid counts from 0: in "Tilda, Petra, applicant" slot 1 is Petra, and slot 2,
        // further down, is the applicant.
        team.Tap("teamlist/grid/1");
        team["social"].Button("Make leader").Tap();
        Toast("Petra now leads");
        // The order below makes Petra offer the lead back, so the hero must first have really lost
        // it.
        Until(() => !team.Shows("left/btn_Inv2"), "the leader's buttons are gone");
        Order("team offer");
        var offer = Opened<TeamLeaderTransferConfirmView>();
        See("Petra offers you", offer);
        offer.Button("Take the lead").Tap();
        Expect(() => Names, $"Tilda, Petra, {applicant}");

        team.Tap("teamlist/grid/2");
        Picture("the menu of a member");
        team["social"].Button("Remove").Tap();
        Expect(() => Names, "Tilda, Petra");

        Restart();
        Expect(() => Names, "Tilda, Petra");
        OpenTeam<TeamInfoView>().Button("Leave team").Tap();
        Closed<TeamInfoView>();
        // With no members left the joined names are an empty string, which stands for no team.
        Expect(() => Names, "");
    }
}
