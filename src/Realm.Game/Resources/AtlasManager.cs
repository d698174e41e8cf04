namespace Realm.Game.Resources;

public class AtlasManager : Singleton<AtlasManager>;
