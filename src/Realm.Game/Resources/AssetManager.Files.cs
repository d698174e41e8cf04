using System.Collections;

namespace Realm.Game.Resources;

public delegate void LoadAssetBundleFinish(AssetBundleLoader loader);

// Where the files lie, for who reads one past the queue.
public sealed partial class AssetManager
{
    static bool? _isTest;

    /// <summary>The folder of downloaded files; they count before the installed ones.</summary>
    public static string persistentDataPath => AppStart.PersistentDataPath;
    public static string dataPathURL => AppStart.clientUpdate.dataPathURL;
    public string filePersistentDataPath => AppStart.clientUpdate.FilePersistentDataPath;

    /// <summary>The folder that has this file, as the beginning of an address.</summary>
    public string GetAssetBundleLoaderPath(string fileName) =>
        File.Exists(PackageFiles.Resolve(persistentDataPath, fileName)) ? filePersistentDataPath : dataPathURL;

    /// <summary>Runs one load at once; nothing of it is kept here.</summary>
    public IEnumerator DownloadAndStoreAssetBundle(AssetBundleLoader assetBundleLoader, LoadAssetBundleFinish? callBack)
    {
        yield return assetBundleLoader.LoadAssetBundle();
        callBack?.Invoke(assetBundleLoader);
    }

    /// <summary>"a_dep.txt" of "a.txt": the list of what a file needs.</summary>
    public string GetDepAssetFileName(string assetFileName) => assetFileName.Split('.', StringSplitOptions.RemoveEmptyEntries) is [var name, var extension, ..]
        ? $"{name}_dep.{extension}" : throw new ArgumentException($"\"{assetFileName}\" has no extension");

    public string[] GetDependeAssetFilesName(FileData text) => GameUtils.GetLineString(text.Text);

    /// <summary>A file in the update folder makes the program say more.</summary>
    public bool isTest() => _isTest ??= File.Exists(Path.Combine(persistentDataPath, "test.aabb"));
}
