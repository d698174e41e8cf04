namespace Realm.Game.Resources;

[Unbuilt]
public class SpeechMgr : Singleton<SpeechMgr>
{
    public bool IsMagicSpeech => false;
    public bool IsAssassinSpeech => false;
    public void PlaySpeech(int commandType) { }

    public void PlayEnterCopySpeech() { }
    public void PlayFailedSpeech() { }
}
