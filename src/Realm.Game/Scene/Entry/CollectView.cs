namespace Realm.Game.Scene.Entry;

public class CollectView : BaseView<CollectView>;
