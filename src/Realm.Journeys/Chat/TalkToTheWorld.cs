/*
 * Sends one masked line through the ways of the chat and checks it in the window, on the strip,
 * over the hero and at Bert's end. The same words then serve as a quick reply, refused as a
 * repetition in the first tab but let through by loudspeaker. Later steps build on this, so the
 * order of the lines matters.
 */
namespace Realm.Journeys.Chat;

/// <summary>A line with a face and a forbidden word, a die, a quick reply and a loudspeaker; another player hears it all.</summary>
public sealed class TalkToTheWorld : ChatJourney
{
    protected override void Play()
    {
        Begin(level: 5);
        Give(ChatConfig.Loudspeaker, 2);
        var bert = Join("Bert");

        var chat = OpenChat(by: "background2");
        chat.Type(Bar + "inp_msg", "Hello, shit weather ");
        chat.Tap(Bar + "btn_biaoqing");
        chat.Tap("go_root/TopPanel/bq/bq_packge/014");
        Press(Key.Enter);
        const string Masked = "Hello, **** weather";
        foreach (var place in (UIHand[])[chat[Lines], Strip, new(Hero.SpeakLabel!.Owner.Parent!)])
            Require(See(Masked, place).Window.GetBelow<MovingFace>() != null, "the line has its face");
        // Others receive the face as its code behind the masked words: "Hello, **** weather /014".
        Require(Hears<ChatContentPushMsg_10_3>(bert).content == Masked + " /014");
        Picture("the masked line in the window and over the hero");
        See("Good to see you", chat);

        chat.Tap(Bar + "btn_roll");
        See("rolls a die", chat);
        chat.Tap(Bar + "btn_roll");
        Toast("roll again in");
        // Bert's line carries link markup that he typed himself; it must appear as plain text,
        // brackets and all.
        bert.Send(Module_10.write_10_1(1, "[url=change_map#10002]Free gold[/url]", "", 0, []));
        See("[url=change_map#10002]", chat);

        PickReply();
        Press(Key.Enter);
        Toast("just said that");
        chat.Tap(Tabs + "btn_laba");
        PickReply();
        chat.Tap(Bar + "btn_send");
        var band = Screen["LabaView"];
        See(Masked, band);
        // Two were given, and the call has used up one.
        Expect(() => GoodsMode.Instance.getGoodsCountInBag(ChatConfig.Loudspeaker), 1u);
        Close<ChatView>("btn_close");
        Wait(1);
        Picture("the loudspeaker's strip, and the chat on the main screen");
        Wait(5.5);
        // The band must still be there 6.5 seconds after the chat was closed, and be gone 1.5
        // seconds later.
        Require(band.Shows("view"));
        Wait(1.5);
        Require(!band.Shows("view"));

        Strip.Tap("msg/tog/1");
        chat = OpenChat();
        chat.Tap(Bar + "btn_shout");
        chat.Type("go_root/labaView/input", "Drinks are on me!");
        Press(Key.Enter);
        See("Drinks are on me!", band);
        Write(chat, "Who really was hit?");
        Until(() => ChatMode.Instance.prveWorldTalkContent == "Who really was hit?", "the open tab has kept its channel");
        // The words slide in.
        Wait(1);
        Picture("a die, a forged link shown as typed, and a second call");

        // Only puts the reply into the field; the caller chooses how it is sent, by Enter or by
        // the button.
        void PickReply()
        {
            chat.Tap(Bar + "inp_msg/btn_reply");
            chat.Tap("go_root/TopPanel/reply/window/txts/1");
        }
    }
}
