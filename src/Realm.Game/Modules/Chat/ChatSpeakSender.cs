namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class ChatSpeakSender : Singleton<ChatSpeakSender>
{
    public void USpeakOnSerializeAudio(int length, string word) { }
}
