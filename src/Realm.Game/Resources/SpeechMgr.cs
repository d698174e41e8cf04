namespace Realm.Game.Resources;

public class SpeechMgr : Singleton<SpeechMgr>
{
    public void PlayEnterCopySpeech() { } // TODO
}
