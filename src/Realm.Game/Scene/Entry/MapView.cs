namespace Realm.Game.Scene.Entry;

public class MapView : BaseView<MapView>;
