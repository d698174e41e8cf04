namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class CollectControl : BaseControl<CollectControl>;
