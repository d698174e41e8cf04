namespace Realm.Game.Resources;

public class SpeechMgr : Singleton<SpeechMgr>;
