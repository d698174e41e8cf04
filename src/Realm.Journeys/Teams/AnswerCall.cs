namespace Realm.Journeys.Teams;

/// <summary>A call in the chat leads into another player's team, whose channel then carries its words.</summary>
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
        Until(() => bert.Take<ChatContentPushMsg_10_3>() is { chatType: TeamChannel, content: "Ready when you are" }, "Bert reads it");
    }
}
