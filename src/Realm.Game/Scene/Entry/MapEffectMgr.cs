namespace Realm.Game.Scene.Entry;

/// <summary>Where the weather of a map is decided. None has any; a script can give it some.</summary>
public class MapEffectMgr : Singleton<MapEffectMgr>
{
    public const string ID_RAIN = "20061", ID_SNOW = "20062";
    public const int EFFECT_WIDTH = 20, EFFECT_HEIGHT = 20;

    public readonly List<SceneObject> listFollowEffects = [];
    public readonly List<string> listUrls = [];

    public void init() => MapMode.Instance.dataUpdated += update;

    public void update(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.CHANGE_MAP_OVER) updateEffect();
    }

    public void updateEffect() { }
}
