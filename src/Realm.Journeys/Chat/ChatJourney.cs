/*
 * Holds the paths within the chat window that its journeys share, and the steps to open it from
 * the strip on the main screen and to send a typed line.
 */
namespace Realm.Journeys.Chat;

/// <summary>What all journeys through the chat do.</summary>
public abstract class ChatJourney : Journey
{
    protected const string Bar = "go_root/chat/bottom/", Lines = "go_root/chat/TXT", Tabs = "go_root/function/";

    protected static UIHand Strip => new(ChatSmallView.Instance.gameObject!);

    protected UIHand OpenChat(string by = "btn_chat")
    {
        Strip.Tap(by);
        return Opened<ChatView>();
    }

    protected static void Write(UIHand chat, string text)
    {
        chat.Type(Bar + "inp_msg", text);
        Press(Key.Enter);
    }
}
