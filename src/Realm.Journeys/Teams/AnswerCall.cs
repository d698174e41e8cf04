/*
 * Plays a hero who answers a team call in the chat, with a second player, Bert, whose part is
 * played by messages sent straight from the script. Bert founds the team and leads it into the
 * dungeon, and the hero follows through the windows. Once inside, the steps check which client
 * steers the two robots, before and after Bert leaves.
 */
namespace Realm.Journeys.Teams;

/// <summary>A call in the chat leads into another player's team, whose leader takes it into a dungeon and then drops out.</summary>
public sealed class AnswerCall : TeamJourney
{
    const byte TeamChannel = 4;

    protected override void Play()
    {
        Begin();
        var bert = Join("Bert");
        Level(20);
        bert.Send(Module_50.write_50_1(FrostfangPass));
        bert.Send(Module_50.write_50_12(TeamMode.OpenToAll));
        bert.Send(Module_50.write_50_4(TeamControl.ToWorld, 0));

        new UIHand(ChatSmallView.Instance.gameObject!).Tap("background2");
        var chat = Opened<ChatView>();
        chat.Tap("go_root/function/btn_team");
        See("Team Dungeons: our team has 1 of 4", chat);
        Picture("Bert calls for members");
        chat.Named("btn_join").Tap();
        Expect(() => Names, "Bert, Tilda");

        chat.Type("go_root/chat/bottom/inp_msg", "Ready when you are");
        Press(Key.Enter);
        // Take may yield nothing yet; the pattern is then false and the wait goes on.
        Until(() => bert.Take<ChatContentPushMsg_10_3>() is { chatType: TeamChannel, content: "Ready when you are" }, "Bert reads it");

        bert.Send(Module_49.write_49_2(FrostfangPass));
        Hears<TeamDungeonMatchResultMsg_49_4>(bert);
        bert.Send(Module_49.write_49_5(FrostfangPass, 1));
        Opened<DungeonTeamConfirmView>().Tap("btn_confirm");
        Until(() => MapMode.Instance.IsChangingScene, "all are ready");
        bert.Travel(FrostfangPass);
        Arrive(FrostfangPass);

        // The leader's client plays the robots; when it is gone, the hero's does.
        Expect(() => Robots.Count(robot => !robot.IsMyRobot), 2);
        var walker = Robots[0];
        bert.Send(Module_4.write_4_18([new() { x = 400, y = 180 }, new() { x = 200, y = 100 }], DisplayType.ROBOT, walker.ID));
        // The path sent for the robot ends at x = 200, and the hero's client must show it left of
        // 2.2.
        Until(() => walker.Position.X < 2.2f, "the robot goes where Bert's client sends it");
        bert.Leave();
        // The same two robots that were not the hero's before Bert left.
        Expect(() => Robots.Count(robot => robot.IsMyRobot), 2);
        Victory();
    }
}
