namespace Realm.Journeys.Realms;

/// <summary>Somebody from another realm answers on the channel that all share, and is too far away to be a friend.</summary>
public sealed class TalkWithAllRealms : Chat.ChatJourney
{
    protected override void Play()
    {
        Begin(level: 50);
        var chat = OpenChat();
        chat.Tap(Tabs + "btn_worldServer");
        Write(chat, "Good evening, everybody");
        See("Good evening, everybody", chat);
        See("Good to see you", chat);
        Picture("an answer from another realm");
        Close<ChatView>("btn_close");
        See("Good to see you", Strip);
        Wait(1);
        Picture("the channel on the main screen");
    }
}
