namespace Realm.Game.Resources;

public class AssetManager : Component;
