namespace Realm.Game.Scene.Entry;

public class CollectMode : BaseMode<CollectMode>;
