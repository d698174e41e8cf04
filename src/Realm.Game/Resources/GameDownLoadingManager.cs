namespace Realm.Game.Resources;

/// <summary>Fetches what a small install lacks while the player plays. Every install of ours is whole.</summary>
[Unbuilt]
public class GameDownLoadingManager
{
    /// <summary>A package that is still to be fetched, and the one that stands in for it.</summary>
    public sealed record Item(string url, string rePlaceUrl);

    public static readonly GameDownLoadingManager instance = new();

    /// <summary>What is still to be fetched, by address.</summary>
    public readonly Dictionary<string, Item> Missing = new(StringComparer.OrdinalIgnoreCase);

    public int totalCount => 0;
    public int DownCount() => 0;
    public bool GetDownloadFinish() => true;
    public void DownLoad() { }
    public void DownLoadImmediately(string url) { }
    public bool CheckNeedDownLoad(string url) => Missing.ContainsKey(url);
    public bool IsExists(string url) => !string.IsNullOrEmpty(url) && !Missing.ContainsKey(url);
    public Item? FindItemFromSubPackage(string url) => Missing.GetValueOrDefault(url);
    public void AddAssetBundleLoader(string url, AssetBundleLoader loader) { }
    public bool IsReplaceAsset(string url) => false;
}
