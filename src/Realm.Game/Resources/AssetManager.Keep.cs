using System.Collections;

namespace Realm.Game.Resources;

// What stays and what is let go.
public sealed partial class AssetManager
{
    const double SliceSeconds = 0.01, PassSeconds = 0.1;

    // By key: the name of a package without folder and extension.
    readonly Dictionary<string, bool> undestoryList = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> manualList = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<SceneObject>> GCache = [];
    readonly Dictionary<string, PictureData> imgCache = [];
    SceneObject? SubTarget;

    /// <summary>"common" of "UI/Common/common.assetbundle".</summary>
    public static string GetAssetKey(string url) => Path.GetFileNameWithoutExtension(url);

    /// <summary>Never lets a package go.</summary>
    public void AddUnDestoryList(string? url, bool clearMirror)
    {
        if (!string.IsNullOrEmpty(url)) undestoryList.TryAdd(GetAssetKey(url), clearMirror);
    }

    public bool IsUnDestory(string key) => undestoryList.ContainsKey(key);

    /// <summary>Lets a package go only when <see cref="ReleaseManual"/> says so.</summary>
    public void AddManualList(string url) => manualList.Add(GetAssetKey(url));
    public void RemoveManualList(string url) => manualList.Remove(GetAssetKey(url));
    public bool IsInManualList(string key) => manualList.Contains(key);

    public void UpdateAssetTime(string url)
    {
        if (assDic.TryGetValue(url, out var record)) record.UpdateTime();
    }

    public void ReleaseCachedAssets(string? url)
    {
        if (string.IsNullOrEmpty(url)) return;
        cachedAssets.Remove(url);
        if (assDic.Remove(url, out var record)) record.Dispose();
    }

    /// <summary>Of the windows that are destroyed when they close, so many layouts wait for the next opening. Others are read again.</summary>
    const int MostLayouts = 30;

    void LetGoSpareLayout()
    {
        int layouts = 0;
        Asset? oldest = null;
        foreach (var record in assDic.Values)
        {
            if (!record.url.StartsWith("UI/", StringComparison.OrdinalIgnoreCase)) continue;
            layouts++;
            if (record.CanRemove(Platform.Clocks.Real) && record.t < (oldest?.t ?? double.MaxValue)) oldest = record;
        }
        if (layouts > MostLayouts && oldest != null) ReleaseCachedAssets(oldest.url);
    }

    readonly HashSet<string> handedOver = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// A window that is kept has its copy for good, and its template would only be in memory a second time. One that is asked for once more
    /// stays: there are several who copy it.
    /// </summary>
    internal void HandOver(string url, SceneObject template)
    {
        if (IsReplaceObj(template) || !handedOver.Add(url) || !cachedAssets.Remove(url)) return;
        template.Retire();
    }

    /// <summary>The window is gone after all, and the next one copies its layout anew.</summary>
    internal void TakeBack(string url) => handedOver.Remove(url);

    public void ReleaseManual(string url)
    {
        RemoveManualList(url);
        ReleaseCachedAssets(url);
    }

    public static int SortAssetByTime(Asset a, Asset b) => a.t.CompareTo(b.t);

    /// <summary>For a change of maps.</summary>
    public IEnumerator ClearOnChangeMap(bool all) => UnloadAssets(all, true);

    /// <summary>Lets go what was not asked for lately, the oldest first and a little each frame; without <paramref name="all"/> only what a tenth of a second is enough for.</summary>
    /// <param name="excludeMe">Keeps what the player wears.</param>
    public IEnumerator UnloadAssets(bool all, bool excludeMe)
    {
        var kept = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        if (excludeMe && AppMap.Instance.me is { } me) kept.UnionWith(me.GetUrls());
        yield return null;
        ForgetPictures();
        ViewManager.CloseAllView(false, null, true);
        ViewManager.ForgetRows();
        var records = assDic.Values.ToList();
        records.StableSort(SortAssetByTime);
        double began = Platform.Clocks.Real, slice = Platform.Clocks.Spent(), spent = 0;
        foreach (var record in records)
        {
            // Another pass may have been here while this one waited.
            if (record.url.Length == 0 || kept.Contains(record.key) && !IsOfMap(record.url) || !record.CanRemove(began)) continue;
            ReleaseCachedAssets(record.url);
            if (Platform.Clocks.Spent() - slice > SliceSeconds)
            {
                spent += Platform.Clocks.Spent() - slice;
                if (!all && spent > PassSeconds) break;
                yield return null;
                slice = Platform.Clocks.Spent();
            }
        }
        yield return null;
    }

    /// <summary>What still shows one of these keeps it; the others are backgrounds as large as the screen.</summary>
    public void ForgetPictures() => imgCache.Clear();

    /// <summary>Sceneries and their music are numbered like the clothes of heroes, but nobody wears them.</summary>
    static bool IsOfMap(string url) => url.StartsWith("Scene/", StringComparison.OrdinalIgnoreCase) || SoundMgr.IsSceneAuio(url);

    /// <summary>
    /// Forgets who waits for a load; what is on its way is still kept when it arrives, and what is there already is still handed over.
    /// Windows that must come whatever happens get theirs, and so does whoever asked for something that stays for the whole run.
    /// </summary>
    public void ClearWaitingAssetsBundles()
    {
        var windows = ViewManager.LoadingViews.Where(static view => !view.IsCloseCantrol).Select(static view => view.url!).ToHashSet(StringComparer.OrdinalIgnoreCase);
        bool Wanted(string address) => windows.Contains(address) || IsUnDestory(GetAssetKey(address));

        WaitingAssetsBundles.RemoveAll(loader => !Wanted(loader.url));
        foreach (string address in cachedAssetsCallBack.Keys.ToArray())
            if (!Wanted(address)) cachedAssetsCallBack.Remove(address);
        ViewManager.CloseAllLoadingView();
    }

    // ---- models that are parked for the next one of their kind

    /// <summary>Keeps an object for <see cref="TryGetCache"/>. False when it cannot be used again: then it is gone.</summary>
    public bool AddGCache(string url, SceneObject? item, SceneObject? body)
    {
        if (!item.Alive()) return false;
        if (IsReplaceObj(body) && !GameDownLoadingManager.instance.IsReplaceAsset(url) || !SubTarget.Alive())
        {
            item.Destroy();
            return false;
        }
        if (!GCache.TryGetValue(url, out var parked)) GCache.Add(url, parked = []);
        if (parked.Contains(item))
        {
            Log.Error($"{url} was parked twice");
            return false;
        }
        item.SetParent(SubTarget, keepWorldPlace: false);
        parked.Add(item);
        return true;
    }

    public SceneObject? TryGetCache(string url)
    {
        if (!GCache.TryGetValue(url, out var parked) || parked.Count == 0) return null;
        var item = parked[0];
        parked.RemoveAt(0);
        if (!item.Alive()) return null;
        item.Active = true;
        foreach (var child in item.Children) child.Active = true;
        item.Get<ClipPlayer>()?.Enabled = true;
        item.Get<BoxCollider>()?.Enabled = true;
        item.PlaceLocally(Vector3.Zero, Quaternion.Identity, item.LocalScale);
        item.SetParent(null, keepWorldPlace: false);
        item.SetLayer(Layers.Default);
        ModelEffectManager.RemoveSpriteColorEffect(item);
        ModelEffectManager.ChangeAlpha(item, 1, true);
        return item;
    }

    public void ClearGCache()
    {
        foreach (var parked in GCache.Values)
            foreach (var item in parked) item.Destroy();
        GCache.Clear();
    }

    public void RemoveGCache(string key)
    {
        if (!GCache.Remove(key, out var parked)) return;
        foreach (var item in parked) item.Destroy();
    }

    // ---- objects that stand in for what is still to be downloaded

    const string ReplaceTag = "Replace";

    readonly HashSet<string> loadingReplaceList = new(StringComparer.OrdinalIgnoreCase);

    public static void TagReplaceObj(SceneObject? go)
    {
        if (go.Alive()) go.Tag = ReplaceTag;
    }

    public static bool IsReplaceObj(SceneObject? obj) => obj.Alive() && obj.Tag == ReplaceTag;

    List<SysSubcontractVo>? _subcontractList;
    Dictionary<string, string>? replaceUrls;

    /// <summary>Which package stands in for which; empty until the tables are read.</summary>
    public List<SysSubcontractVo> SubcontractList =>
        BaseDataMgr.instance.inited ? _subcontractList ??= BaseDataMgr.instance.GetDataListByType<SysSubcontractVo>() : [];

    /// <summary>The package that stands in for another one; of several rows the first counts.</summary>
    public string? GetReplaceUrl(string? url)
    {
        if (string.IsNullOrEmpty(url) || SubcontractList is not [_, ..] rows) return null;
        replaceUrls ??= rows.DistinctBy(static row => row.url).ToDictionary(static row => row.url, static row => row.re_url);
        return replaceUrls.GetValueOrDefault(url);
    }

    public void AddLoadingReplaceUrl(string url) => loadingReplaceList.Add(url);
    public void RemoveLoadingReplaceUrl(string url) => loadingReplaceList.Remove(url);
    public bool ContainReplaceUrl(string url) => loadingReplaceList.Contains(url);

    // ---- pictures that are no packages

    /// <summary>A picture by its path or address; one that is kept is handed over at once.</summary>
    public void LoadImg(string path, Action<PictureData?>? call, bool cache)
    {
        if (imgCache.TryGetValue(path, out var picture)) call?.Invoke(picture);
        else Platform.Tasks.Start(DoLoadImg(path, call, cache));
    }

    IEnumerator DoLoadImg(string path, Action<PictureData?>? call, bool cache)
    {
        using var request = WebRequest.GetPicture(path);
        yield return request;
        if (request.Picture is { } picture)
        {
            if (cache) imgCache.TryAdd(path, picture);
        }
        else Log.Warning($"picture {path}: {request.Error}");
        call?.Invoke(request.Picture);
    }
}
