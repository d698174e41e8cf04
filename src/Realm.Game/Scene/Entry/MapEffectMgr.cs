namespace Realm.Game.Scene.Entry;

/// <summary>The weather of a map; none has any.</summary>
[Unbuilt]
public class MapEffectMgr : Singleton<MapEffectMgr>
{
    public void init() { }
}
