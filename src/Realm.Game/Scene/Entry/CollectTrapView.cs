namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class CollectTrapView : BaseView<CollectTrapView>;
