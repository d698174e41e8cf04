/*
 * Runs one dungeon with the hero as leader, a scripted player Bert and two robots. Bert's answers
 * are built from the messages his side receives, so the steps must keep the order of request and
 * reply. After the first kill the hero signs in anew, and the run must still hold its count. At
 * the end Bert drops out but stays a member of the team.
 */
namespace Realm.Journeys.Teams;

/// <summary>Two players team up, take two robots along, and meet in one dungeon, where each sees what the robots do.</summary>
public sealed class EnterTogether : TeamJourney
{
    protected override void Play()
    {
        Begin();
        var bert = Join("Bert", Job.Mage);
        Level(20);
        OpenTeam<TeamSelectView>().Label("Team Dungeons").Row().Tap();
        Opened<TeamSelectView>().Button("Create team").Tap();
        var team = Opened<TeamInfoView>();

        var call = Hears<TeamInviteMsg_50_4>(bert);
        // Team and map come from the call Bert has heard, so he applies to the very team that was
        // just founded.
        bert.Send(Module_50.write_50_5(call.teamId, call.mapId));
        Toast("Bert asks to join");
        Until(() => team.Shows("left/btn_list/tips") && !WaitingView.Instance.IsOpened, "the application is there");
        LetIn("Bert");
        Expect(() => Names, "Tilda, Bert");

        team.Button("Quick match").Tap();
        Until(() => DungeonTeamConfirmView.Instance.IsOpened, "the team is full, and asked");
        See("Waiting", Opened<DungeonTeamConfirmView>());
        Picture("Bert has still to answer");
        bert.Send(Module_49.write_49_5(Hears<TeamDungeonEnterConfirmMsg_49_5>(bert).mapId, 1));
        // The first confirmation told Bert which map to answer for; this later one must show
        // status 1 for each member, the hero included.
        Require(Hears<TeamDungeonEnterConfirmMsg_49_5>(bert).members.TrueForAll(member => member.confirmStatus == 1));
        bert.Travel(FrostfangPass);
        Arrive(FrostfangPass);
        Actor("Bert");
        Expect(() => Robots.Count, 2);
        Picture("both are in the dungeon");
        Until(() => bert.Take<SkillUseSyncMsg_13_11>() is { } blow && TeamMode.IsRobot(blow.id), "Bert sees a robot strike");

        // Bert stays, so the run goes on where it was.
        FightOn(() => HasBeatenOne, "a monster is beaten");
        SignInAnew();
        // The short limit makes sure that the old count is restored, not earned again by a new
        // kill.
        Until(() => HasBeatenOne, "the count is back", seconds: 1.5);
        Expect(() => Robots.Count(robot => robot.IsMyRobot), 2);

        var victory = Victory();
        // While no reward has come, the comparison with null is false and the wait goes on.
        Until(() => bert.Take<GoodsRewardPopUpMsg_5_21>()?.type == 8, "Bert is rewarded too");
        bert.Leave();
        // No exit button is pressed here, unlike in the other runs.
        Until(() => !victory.Window.Active, "the way leads out by itself");
        Arrive(Maps.Town);
        Expect(() => Names, "Tilda, Bert");
        See("Offline", OpenTeam<TeamInfoView>());
    }
}
