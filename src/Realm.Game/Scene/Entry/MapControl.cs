namespace Realm.Game.Scene.Entry;

public partial class MapControl : BaseControl<MapControl>;
