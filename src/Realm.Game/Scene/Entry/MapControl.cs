namespace Realm.Game.Scene.Entry;

public class MapControl : BaseControl<MapControl>;
