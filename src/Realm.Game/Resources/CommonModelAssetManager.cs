namespace Realm.Game.Resources;

public class CommonModelAssetManager : Singleton<CommonModelAssetManager>;
