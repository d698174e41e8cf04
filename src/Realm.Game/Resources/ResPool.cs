/*
 * Two separate tables lead from an address to an object, and callers fill and empty them
 * themselves. Nothing is loaded or freed here: removing an entry only drops the reference.
 * Addresses are compared with case.
 */
namespace Realm.Game.Resources;

/// <summary>Resources that scripts want to find again by address: those in use, and those that were only loaded.</summary>
public class ResPool
{
    public static readonly ResPool instance = new();

    readonly Dictionary<string, object> usedPool = [], loadedPool = [];

    public void addRes(string url, object? data) => Add(usedPool, url, data);
    public void addLoadedRes(string url, object? data) => Add(loadedPool, url, data);
    /// <summary>
    /// A dictionary throws on a null key, so null is looked up as "".
    /// </summary>
    public bool hasRes(string url) => usedPool.ContainsKey(url ?? "");
    public bool hasLoadedRes(string url) => loadedPool.ContainsKey(url ?? "");
    public object? getRes(string url) => usedPool.GetValueOrDefault(url ?? "");
    public object? getLoaedRes(string url) => loadedPool.GetValueOrDefault(url ?? "");
    /// <summary>
    /// Null also when the entry is of another type.
    /// </summary>
    public PictureData? getTexture2D(string url) => getRes(url) as PictureData;
    public ClipData? getAnimationClip(string url) => getRes(url) as ClipData;
    public bool delRes(string url) => usedPool.Remove(url ?? "");
    public bool delLoadedRes(string url) => loadedPool.Remove(url ?? "");

    /// <summary>
    /// The single | runs both removals; || would skip the second after a hit.
    /// </summary>
    public bool dispose(string url) => delRes(url) | delLoadedRes(url);

    static void Add(Dictionary<string, object> pool, string url, object? data)
    {
        // The first entry for an address stays; delete it before adding another.
        if (data != null && !StringUtils.isEmpty(url)) pool.TryAdd(url, data);
    }
}
