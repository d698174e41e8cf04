namespace Realm.Game.Scene.Entry;

public class CollectTrapView : BaseView<CollectTrapView>;
