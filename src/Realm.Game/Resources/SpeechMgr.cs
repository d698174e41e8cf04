namespace Realm.Game.Resources;

public class SpeechMgr : Singleton<SpeechMgr>
{
    public bool IsMagicSpeech => false;
    public bool IsAssassinSpeech => false;
    public void PlaySpeech(int commandType) { }

    public void PlayEnterCopySpeech() { }
}
