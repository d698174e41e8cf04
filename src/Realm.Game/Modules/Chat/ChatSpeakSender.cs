namespace Realm.Game.Modules.Chat;

public class ChatSpeakSender : Singleton<ChatSpeakSender>
{
    public void USpeakOnSerializeAudio(int length, string word) { }
}
