/*
 * Pools monster displays by their look. AddMonCache hands the object to AssetManager under a key
 * made of res and print and keeps the display in _monCache; TryGetMonCache takes both out again.
 * The two stores must be changed together, because the gameObject is the one link between them.
 */
namespace Realm.Game.Scene.Entry;

// Displays that have left the scene wait, with their bodies, for the next monster that looks the same.
public sealed partial class MonsterMgr
{
    readonly List<MonsterDisplay> _monCache = [];
    readonly Dictionary<(int, int), string> cacheKeys = [];

    string CacheKey(SysMonsterVo row)
    {
        var look = ((int)row.res, (int)row.print);
        if (!cacheKeys.TryGetValue(look, out string? key)) cacheKeys[look] = key = $"mon_{row.res}_{row.print}";
        return key;
    }

    public void AddMonCache(MonsterDisplay md)
    {
        // An object that is gone is ignored; one without body or row has no key and is destroyed.
        if (!md.gameObject.Alive()) return;
        if (!md.body.Alive() || md.SysMonsterVo is not { } row)
        {
            md.gameObject.Destroy();
            md.DisposeHudview();
            return;
        }
        if (AssetManager.Instance.AddGCache(CacheKey(row), md.gameObject, md.body)) _monCache.Add(md);
        else md.DisposeHudview();
    }

    public MonsterDisplay? TryGetMonCache(SysMonsterVo row)
    {
        if (_monCache.Count == 0 || AssetManager.Instance.TryGetCache(CacheKey(row)) is not { } root) return null;
        int at = _monCache.FindIndex(md => md.gameObject == root);
        if (at < 0)
        {
            // A root that no kept display owns cannot be used again, so the caller gets null, just
            // as for an empty cache.
            root.Destroy();
            return null;
        }
        var display = _monCache[at];
        _monCache.RemoveAt(at);
        display.CtrIsEnable(true);
        return display;
    }

    public void ClearMonCache()
    {
        foreach (var md in _monCache) md.DisposeHudview();
        _monCache.Clear();
        AssetManager.Instance.ClearGCache();
    }

    public override void Clear()
    {
        base.Clear();
        ClearMonCache();
    }
}
