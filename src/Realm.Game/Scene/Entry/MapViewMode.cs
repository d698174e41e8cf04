namespace Realm.Game.Scene.Entry;

/// <summary>Holds nothing: the map window reads the map itself. Scripts know it by name.</summary>
public sealed class MapViewMode : BaseMode<MapViewMode>;
