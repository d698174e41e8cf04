namespace Realm.Game.Ui.Helpers;

/// <summary>What a texture loader asks of the resource loader.</summary>
public interface IAssetManager
{
    /// <summary>Loads the picture of a package and hands it over, or nothing when that failed.</summary>
    void LoadTextrue(string url, Action<Picture?> callback);
    /// <summary>The package is on this machine.</summary>
    bool IsExists(string url);
    void UnloadAsset(string url);
}
