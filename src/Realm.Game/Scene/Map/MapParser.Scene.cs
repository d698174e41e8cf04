using System.Collections;

namespace Realm.Game.Scene.Map;

// Loading the scenery of a map and what stands in it.
public sealed partial class MapParser
{
    /// <summary>The loaded scenery.</summary>
    public SceneObject? MapGameObject { get; private set; }
    /// <summary>The far layer of the scenery, and the two in it that lag behind the camera.</summary>
    public SceneObject? FarLayer1 { get; private set; }
    public SceneObject? CameraTransform { get; private set; }
    public SceneObject? MidTransform { get; private set; }
    /// <summary>Width and height of the map in hundredths of a world unit.</summary>
    public Vector2 MapWh { get; private set; }

    public void LoadMap(uint mapId, uint phase, MapCallback? callback) { } // TODO
    public void LoadSceneBack(bool showMapEffect) { } // TODO
    public void LoadSceneCallBack(object? obj) => LoadSceneBack(true);
    public IEnumerator LoadMapAssets(uint resourceId, Action? call) { yield break; } // TODO
    public string GetSceneUrl(uint resourceId) => $"Scene/{resourceId}.assetbundle";
    public void PreLoadFirstGuide() { } // TODO
    public void SetDependMapAssets(string fileName, string[] assets) { } // TODO
    public string[]? GetDependMapAssets(string fileName) => null; // TODO
    public void ResetLayer() { } // TODO
    public void HideMap() => MapGameObject?.Active = false;
    public void ShowMap() => MapGameObject?.Active = true;
    public void ShowNpc() { } // TODO
    public void ShowTrap() { } // TODO
    public void ShowBarrier() { } // TODO
    public void LoadMapEffect() { } // TODO
    public void LoadMesTextCallBack(string? text, uint mapId) { } // TODO
    public void ShowMapEffect() { } // TODO
    public void UpdateMapEffectScreen() => ShowMapEffect();
    public void ClearMapEffect() { } // TODO
}
