/*
 * Plays a marriage between two players from both sides: the hero acts through windows, while Bert
 * and Finn answer by sending protocol messages themselves. The run leads through a team of two, a
 * proposal, two oaths and a booked time to the ceremony. Each stage needs the state that the one
 * before it left. A restart at the end must still show the marriage.
 */
namespace Realm.Journeys.Marriage;

/// <summary>Another player asks for the hero's hand, and pays for the wedding. Both go there, a friend of theirs comes as a guest, and the two are married.</summary>
public sealed class MarryEachOther : Journey
{
    const uint Meadow = 41000, BoundDiamonds = 900002;
    const byte Chapel = 1, FreeFireworks = 1;
    const ushort HalfPastTwelve = 6;
    const string Oath = "I'll always share my umbrella.";

    protected override void Play()
    {
        Begin(level: 45);
        var (bert, finn) = (Join("Bert"), Join("Finn"));
        Order("level 45");
        Give(BoundDiamonds, 600);
        finn.Send(Module_7.write_7_2(bert.Id));
        // Bert must have received the request before he answers it on the next line.
        Hears<RelationPushAcceptMsg_7_3>(bert);
        bert.Send(Module_7.write_7_4(finn.Id, 1));

        bert.Send(Module_50.write_50_1(0));
        bert.Send(Module_50.write_50_4(TeamControl.ToOne, Me.Id));
        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        See("Bert", prompt);
        prompt.Button("Accept").Tap();
        Expect(() => TeamMode.Instance.Members.Count, 2);
        bert.Send(Module_152.write_152_5(Me.Id));
        var question = Opened<MarryPrayView>();
        See("Bert asks", question);
        Picture("Bert asks");
        question.Button("Yes, I will").Tap();
        question.Type("barrage/input", Oath);
        question.Tap("btn_send");
        Closed<MarryPrayView>();
        // The answer is read from the message that reaches Bert, so the yes is proved on his side
        // and not just in the hero's window.
        Require(Hears<MarryUpPushAnwserMsg_152_9>(bert).isAgree);
        bert.Send(Module_152.write_152_25("[b]I'll cook.[/b]"));
        Expect(() => (MarryMode.Instance.ringInfo.oathA, MarryMode.Instance.ringInfo.oathB), (Oath, "[b]I'll cook.[/b]"));
        var life = OpenDoor<MarryView>("btn_marry");
        life.Button("Wedding ring").Tap();
        See("[b]I'll cook.[/b]", life);
        Picture("what they have promised");
        Close<MarryView>();

        bert.Send(Module_152.write_152_3(HalfPastTwelve, Chapel));
        // The booked time comes back as the room's id, here 6.
        Expect(() => MarryMode.Instance.MyRoomId, HalfPastTwelve);
        // The two spans add up to 30 minutes, after which Bert's prompt is due.
        Away(TimeSpan.FromMinutes(26));
        Pass(TimeSpan.FromMinutes(4));
        Asked("Bert").Ok();
        Arrive(Meadow);
        // Null, or a message with another state or without the invitation, fails the pattern, so
        // the poll goes on.
        Until(() => finn.Take<MarryUpWeddingStateMsg_152_10>() is { state: MarryMode.WeddingState_Start, haveInvited: true }, "Finn is invited");
        finn.Travel(Meadow);
        Actor("Finn");
        finn.Send(Module_152.write_152_14(FreeFireworks));
        Expect(() => MarryMode.Instance.hot, 20u);
        Picture("waiting for the groom");
        bert.Travel(Meadow);
        Asked("Shall the ceremony begin?").Ok();
        Until(() => MarryMode.Instance.onMarryStory, "the ceremony begins");
        Hears<MarryUpWeddingStartNotifyMsg_152_22>(bert);
        Hears<MarryUpWeddingStartNotifyMsg_152_22>(finn);
        Wait(11);
        Picture("the two say yes");
        // The end of the story alone would not prove the marriage, so both are awaited.
        Until(() => !MarryMode.Instance.onMarryStory && Me.IsMarry, "they are married", seconds: 90);
        Picture("married");
        Restart();
        // The wedding day itself counts as day 1.
        Expect(() => (Me.loveName, Me.IsMarry, MarryMode.Instance.info.days), ("Bert", true, (ushort)1));
    }
}
