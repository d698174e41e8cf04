/*
 * Takes a champion through one stage of the second change, from the gathering place and back to
 * it. Orders first bring the hero to the point where the stages are open. The team is then
 * founded, filled with one applicant and led through the keeper's door, and the fight runs until
 * the success view opens.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Teams;

namespace Realm.Journeys.Roles;

/// <summary>The stages of the second change are open: a champion goes to the gathering place, founds a team for one of them, and wins it.</summary>
public sealed class WinAStage : TeamJourney
{
    const uint GatheringPlace = 25007, Belfry = 25008, LastUse = 216056;

    protected override void Play()
    {
        Begin(Job.Knight, level: 80);
        Order("jobchange 1");
        Order("level 80");
        // Nothing else leads the hero away.
        Order($"quest {LastUse}");
        Order("quest end");
        Order("secondchange 3");
        var window = Open<ChangeJobSecondView>("btn_zz");
        See("Nobody yet", window);
        Picture("four stages");
        window.Button("To the gathering place").Tap();
        Arrive(GatheringPlace);
        Wait(1);
        Picture("the gathering place");

        Screen.Row("The Drowned Bell").Tap();
        See("Only teams may enter", Opened<ChangeJob2TipView>());
        Picture("a team is needed");
        // Nothing is pressed here: the tip goes by itself, and the team exists afterwards with
        // Tilda as its only member.
        Closed<ChangeJob2TipView>();
        Expect(() => Names, "Tilda");
        Picture("it is founded");
        var team = OpenTeam<TeamInfoView>();
        See("The Sunken Belfry", team);
        Picture("its target is set");
        team.Button("Recruit").Tap();
        // Applicants take their time, so this wait has a full minute.
        Until(() => team.Shows("left/btn_list/tips"), "somebody has heard the call", seconds: 60);
        team.Button("Applications").Tap();
        var applications = Opened<TeamAppliedListView>();
        // Who applies is not known beforehand, so the first name is read from the list while it is
        // still there; it then picks the row to accept and completes the expected member list.
        string mate = applications.Text("teamlist/grid/0/name");
        applications.Row(mate).Button("Accept").Tap();
        Expect(() => Names, $"Tilda, {mate}");
        Close<TeamAppliedListView>();
        Close<TeamInfoView>();
        Click("Keeper Isolde");
        var door = Opened<ChangeJobTaskEnterView>();
        Picture("the door to the stage");
        door.Button("Lead the team in").Tap();
        Arrive(Belfry);
        Wait(2);
        Picture("on the stage");
        FightOn(() => SuccessView_general.Instance.IsOpened, "the stage is won");
        Picture("the stage is won");
        // Escape on the success view also leaves the stage.
        Press(Key.Escape);
        Arrive(GatheringPlace);
        Picture("the plate of the stage");
    }
}
