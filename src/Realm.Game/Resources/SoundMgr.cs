namespace Realm.Game.Resources;

public class SoundMgr : Singleton<SoundMgr>;
