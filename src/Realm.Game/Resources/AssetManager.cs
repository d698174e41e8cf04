using System.Collections;

namespace Realm.Game.Resources;

/// <summary>
/// Everything that comes out of packages comes through here: what is loaded is kept and shared, what is asked for twice is loaded once.
/// A callback is never run within the call that asks.
/// </summary>
public sealed partial class AssetManager : Component, IAssetManager
{
    /// <summary>Effects that many windows show.</summary>
    static readonly string[] shared = ["10457", "30040", "100180", "10513", "10304", "200070"];

    static AssetManager? instance;

    static AssetManager() => LayoutParts.Register();

    public static AssetManager Instance => instance.Alive() ? instance : Create();

    /// <summary>Loads that run at the same time.</summary>
    public int MaxLoadingNum = 4;

    /// <summary>Until the program has its files, requests only wait.</summary>
    public bool isInited;

    readonly record struct Delivery(int Frame, Action<object?> Call, object? Asset, string Address)
    {
        public bool IsDue => Frame <= Platform.Clocks.FrameCount;
    }

    // All of them by address, in any case.
    readonly Dictionary<string, object> cachedAssets = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<Action<object?>>> cachedAssetsCallBack = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, AssetBundleLoader> loadingAssetsBundles = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Asset> assDic = new(StringComparer.OrdinalIgnoreCase);
    readonly List<AssetBundleLoader> WaitingAssetsBundles = [];
    readonly List<Delivery> deliveries = [], due = [];
    uint assetIndex;
    bool waitingListChanged;

    static AssetManager Create()
    {
        instance = new SceneObject("AssetManagerObj") { SurvivesSceneChange = true }.Add<AssetManager>();
        instance.SubTarget = new SceneObject("cache", instance.Owner) { Active = false };
        UITextureLoader.assetManager = instance;
        instance.Init();
        return instance;
    }

    void Init()
    {
        foreach (string key in shared) AddUnDestoryList(key, true);
    }

    // ---- asking

    /// <summary>
    /// Asks for what a package holds; the callback gets it, or nothing when that failed. Answers the loader, for showing how far it
    /// is, or nothing when the asset is there already.
    /// </summary>
    /// <param name="priority">The highest comes first.</param>
    public AssetBundleLoader? LoadAsset<T>(string? fileName, LoadAssetFinish<T>? callBack = null, Priority priority = Priority.defalt) where T : class
    {
        if (string.IsNullOrEmpty(fileName))
        {
            Log.Error("NULL filename under loadAsset.");
            return null;
        }
        bool wantsObject = typeof(T) == typeof(SceneObject);
        if (Cached(fileName) is { } cached && (!wantsObject || cached is SceneObject))
        {
            if (callBack != null) ICallback(callBack, cached, fileName);
            UpdateAssetTime(fileName);
            return null;
        }
        bool running = loadingAssetsBundles.TryGetValue(fileName, out var loader);
        loader ??= UpdateWaitingList(fileName, priority);
        if (wantsObject && loader is { WantsObject: false } && (running || cachedAssetsCallBack.ContainsKey(fileName)))
        {
            // That load brings the plain file, for somebody else: the object is asked for when it has ended.
            addCallBack<object>(fileName, _ => LoadAsset(fileName, callBack, priority));
            return loader;
        }
        if (callBack != null) addCallBack(fileName, callBack);
        if (loader == null)
        {
            loader = new(fileName) { Index = assetIndex++, Priority = priority };
            AddWaitList(loader);
        }
        loader.WantsObject |= wantsObject;
        return loader;
    }

    /// <summary>A layout as the install has it, read within the call and never from an update; nothing when it cannot be had.</summary>
    public static SceneObject? LoadBuiltIn(string? url)
    {
        if (string.IsNullOrEmpty(url)) return null;
        try
        {
            var package = new PackageFiles(Platform.Folders.Packages.Install).Open(url);
            return PackagedObject.Read(package, package.FindAsset(url) ?? package.AssetNames[0]).Make();
        }
        catch (Exception fault) when (fault is PackageException or Engine.Ui.Layout.LayoutException)
        {
            Log.Error($"{url}: {fault.Message}");
            return null;
        }
    }

    /// <summary>Hands over what was there already, in the next frame.</summary>
    void ICallback<T>(LoadAssetFinish<T> callback, object asset, string address) where T : class =>
        deliveries.Add(new(Platform.Clocks.FrameCount + 1, given => Give(given, address, callback), asset, address));

    static void Give<T>(object? asset, string fileName, LoadAssetFinish<T> callBack) where T : class
    {
        if (asset is not (null or T)) Log.Error($"{fileName} holds a {asset.GetType().Name}, not a {typeof(T).Name}");
        callBack(asset as T);
    }

    public void addCallBack<T>(string assetKey, LoadAssetFinish<T> callBack) where T : class
    {
        if (!cachedAssetsCallBack.TryGetValue(assetKey, out var calls)) cachedAssetsCallBack.Add(assetKey, calls = []);
        calls.Add(asset => Give(asset, assetKey, callBack));
    }

    public void LoadTextrue(string fileName, Action<Picture?> callBack) => LoadAsset<Picture>(fileName, picture => callBack(picture), Priority.View);

    /// <summary>Whether a package can be read without a download.</summary>
    public bool IsExists(string url) => GameDownLoadingManager.IsExists(url);

    /// <summary>What nobody uses is let go by itself.</summary>
    public void UnloadAsset(string url) { }

    /// <summary>1 while somebody waits for it, 2 when it is there, otherwise 0.</summary>
    public int GetResourceState(string filename) => cachedAssetsCallBack.ContainsKey(filename) ? 1 : cachedAssets.ContainsKey(filename) ? 2 : 0;

    /// <summary>Whatever is asked for now has to wait for others.</summary>
    public bool IsLoading => WaitingAssetsBundles.Count + loadingAssetsBundles.Count > 0;

    public bool ContainsInCachedAssets(string url) => cachedAssets.ContainsKey(url);

    /// <summary>A template that somebody has destroyed is as good as never loaded.</summary>
    internal object? Cached(string url) => cachedAssets.TryGetValue(url, out var asset) && (asset is not SceneObject template || template.Alive()) ? asset : null;

    /// <summary>Takes an asset out of the cache.</summary>
    public object? GetAssetsAndRemoveRef(string fileName) => cachedAssets.Remove(fileName, out var asset) ? asset : null;

    public void AddCache(AssetBundleLoader loader)
    {
        if (loader.GetAsset() is { } asset) cachedAssets[loader.url] = asset;
    }

    // ---- the queue

    public void AddWaitList(AssetBundleLoader loader)
    {
        WaitingAssetsBundles.Add(loader);
        waitingListChanged = true;
    }

    /// <summary>The waiting request for an address, moved forward if need be.</summary>
    public AssetBundleLoader? UpdateWaitingList(string fileName, Priority priority)
    {
        foreach (var loader in WaitingAssetsBundles)
        {
            if (!loader.url.Equals(fileName, StringComparison.OrdinalIgnoreCase)) continue;
            if (priority > loader.Priority)
            {
                loader.Priority = priority;
                waitingListChanged = true;
            }
            return loader;
        }
        return null;
    }

    public static int SortAssetBundleLoader(AssetBundleLoader a, AssetBundleLoader b) =>
        a.Priority != b.Priority ? b.Priority.CompareTo(a.Priority) : a.Index.CompareTo(b.Index);

    protected override void Step()
    {
        Deliver();
        if (!isInited || WaitingAssetsBundles.Count == 0 || loadingAssetsBundles.Count >= MaxLoadingNum) return;
        if (waitingListChanged) WaitingAssetsBundles.StableSort(SortAssetBundleLoader);
        waitingListChanged = false;
        var next = WaitingAssetsBundles[0];
        WaitingAssetsBundles.RemoveAt(0);
        if (loadingAssetsBundles.TryAdd(next.url, next)) Platform.Tasks.Start(LoadAssetInProgress(next), Owner.Scope);
    }

    IEnumerator LoadAssetInProgress(AssetBundleLoader loader)
    {
        yield return loader.LoadAssetBundle();
        var asset = loader.GetAsset();
        string address = loader.isReplace && loader.replaceUrl is { Length: > 0 } replaced ? replaced : loader.url;
        if (asset != null)
        {
            // Whoever holds one that stands in for many keeps it.
            if (!loader.isReplace || !cachedAssets.ContainsKey(address)) cachedAssets[address] = asset;
            if (loader.isReplace && asset is SceneObject template) TagReplaceObj(template);
            if (!IsUnDestory(GetAssetKey(address)) && !assDic.ContainsKey(address))
            {
                var record = ObjectPoolMgr.get<Asset>();
                record.Init(address, GetAssetKey(address), IsInManualList(GetAssetKey(address)));
                assDic.Add(address, record);
                if (asset is SceneObject) LetGoSpareLayout();
            }
        }
        loader.UnloadAssetBundle();
        loadingAssetsBundles.Remove(loader.url);
        callBack(loader.url, asset);
    }

    /// <summary>Hands an asset to all who wait for it: the first now, each other one a frame later, so that no frame bears them all.</summary>
    void callBack(string assetKey, object? asset)
    {
        if (!cachedAssetsCallBack.Remove(assetKey, out var calls)) return;
        delayCallback(1, calls, asset, assetKey);
        Call(calls[0], asset, assetKey);
    }

    void delayCallback(int index, List<Action<object?>> callbacks, object? asset, string address)
    {
        for (int i = index; i < callbacks.Count; i++) deliveries.Add(new(Platform.Clocks.FrameCount + i, callbacks[i], asset, address));
    }

    void Deliver()
    {
        foreach (var next in deliveries)
            if (next.IsDue) due.Add(next);
        if (due.Count == 0) return;
        deliveries.RemoveAll(static next => next.IsDue);
        foreach (var next in due) Call(next.Call, next.Asset, next.Address);
        due.Clear();
    }

    static void Call(Action<object?> call, object? asset, string address)
    {
        try { call(asset); }
        catch (Exception error) { Log.Exception(error, $"who asked for {address}"); }
    }
}
