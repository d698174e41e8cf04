/*
 * Leads a team through the last stage of a change of job and checks that the outcome reaches all
 * three kinds of player: the leader, a mate and a bystander. The orders first bring the task to
 * its last stage; then the team is founded, filled and led in. Bert is moved by messages sent in
 * his name, while the hero plays through the windows. Olga is never taken into the team, yet must
 * hear who has won. AnswersCome stands between the team's steps, so that the next one does not run
 * into a waiting window.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Teams;

namespace Realm.Journeys.Roles;

/// <summary>Two players share one purification, and win the last stage as one team: that breaks the seal for everybody.</summary>
public sealed class BreakTheSeal : TeamJourney
{
    const uint GatheringPlace = 25007, LastGate = 25011;
    const ushort FirstStep = 1240;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    protected override void Play()
    {
        Begin(Job.Knight, level: 79);
        var bert = Join("Bert", Job.Mage);
        var olga = Join("Olga", Job.Ranger);
        Order("jobchange 1");
        Order("level 80");
        Order("purify 1300");
        bert.Send(Module_144.write_144_7(FirstStep));
        Require(Hears<TurnJobTwoTurnFirstPhaseGetMsg_144_7>(bert).code == 0, "what one has purified, another may claim");
        Order("secondchange 3");
        // Stages 1 to 3 are passed by order, which leaves the last gate to be won in play.
        for (int stage = 1; stage < 4; stage++) Order($"stage {stage}");
        Expect(() => Model.SecondChangeJobTask.mapPass.Count, 3);

        Travel(GatheringPlace);
        olga.Travel(GatheringPlace);
        Click("Keeper Aldous");
        Opened<ChangeJob2TipView>().Button("Found a team now").Tap();
        Expect(() => Names, "Tilda");
        // The team must exist by now, as its id is read from the hero's own team.
        bert.Send(Module_50.write_50_5(TeamMode.Instance.MyTeamInfo!.teamId, LastGate));
        Toast("Bert asks to join");
        AnswersCome();
        var team = OpenTeam<TeamInfoView>();
        team.Button("Recruit").Tap();
        Toast("Petra asks to join");
        AnswersCome();
        team.Button("Applications").Tap();
        foreach (string mate in (string[])["Bert", "Petra"])
        {
            Opened<TeamAppliedListView>().Row(mate).Button("Accept").Tap();
            Until(() => Names.Contains(mate, StringComparison.Ordinal), $"{mate} is in the team");
            AnswersCome();
        }
        Picture("a team of three");
        // The list may have gone by itself once the last applicant is accepted, and closing it
        // then would fail.
        if (TeamAppliedListView.Instance.IsOpened) Close<TeamAppliedListView>();
        Close<TeamInfoView>();

        Click("Keeper Aldous");
        Opened<ChangeJobTaskEnterView>().Button("Lead the team in").Tap();
        // Bert agrees to the very map that his request names, so the request must have reached him
        // first.
        bert.Send(Module_49.write_49_5(Hears<TeamDungeonEnterConfirmMsg_49_5>(bert).mapId, 1));
        Until(() => MapMode.Instance.IsChangingScene, "all are ready");
        // Bert has to make the journey himself; the hero's change of scene does not carry him
        // along.
        bert.Travel(LastGate);
        Arrive(LastGate);
        Picture("the last gate");
        FightOn(() => SuccessView_general.Instance.IsOpened, "the last guardian falls");
        Wait(1);
        Picture("the seal is broken");
        Expect(() => (Model.CurPhase, Model.IsGradeSeal), (ChangeJobTaskModel.HandingIn, false));
        // Take may give null while no message is there; the comparison is then false and the wait
        // goes on.
        Until(() => bert.Take<TurnJobTwoTurnInfoMsg_144_4>()?.phase == ChangeJobTaskModel.HandingIn, "Bert may change, too");
        Require(Hears<DungeonExpelDevilLeavePrepareMapMsg_8_103>(olga).leaderName == "Tilda", "Olga hears who has won");
        Press(Key.Escape);
        Arrive(Maps.Town);
    }

    void AnswersCome() => Until(() => !WaitingView.Instance.IsOpened, "the team's answers are there");
}
