namespace Realm.Game.Scene.Entry;

public class CollectControl : BaseControl<CollectControl>;
