using System.Collections;

namespace Realm.Game.Resources;

public enum DownLoadState { Init, Loading, Loaded, Stored, LoadFailure, StoreFailure, Cached }

/// <summary>One request for one package, which everybody shares who asks for it meanwhile.</summary>
public sealed class AssetBundleLoader(string url)
{
    public string url { get; } = url;
    public Priority Priority;
    /// <summary>Among equal priorities the earlier request comes first.</summary>
    public uint Index;
    public DownLoadState state { get; private set; }
    /// <summary>Whatever the one who asked wants to find again.</summary>
    public object? data2;
    /// <summary>Another package stands in for this one until it has been downloaded.</summary>
    public bool isReplace { get; private set; }
    public string? replaceUrl { get; private set; }

    /// <summary>Somebody wants to put it into the scene: a layout or a model becomes a template.</summary>
    internal bool WantsObject;

    /// <summary>Whoever asked will show a copy of it at once: that is made in a frame of its own.</summary>
    internal bool CopiesAhead;

    /// <summary>Seconds that a layout takes at least, as on a slow machine: for tests, which have everything within the frame.</summary>
    public static double LayoutsTake { get; set; }

    object? asset;
    string? assetName;

    /// <summary>0 to 1.</summary>
    public float progress => state is DownLoadState.Loaded or DownLoadState.Stored ? 1 : state == DownLoadState.Loading ? 0.5f : 0;

    /// <summary>What the package holds for this address.</summary>
    public object? GetAsset() => asset;

    /// <summary>What it is called inside the package; nothing while none is open.</summary>
    public string? GetAssetName() => assetName;

    public void UnloadAssetBundle() => (asset, assetName) = (null, null);

    public bool CreateFile(string obj, string fileName, byte[] array) => BaseClientUpdate.CreateFile(obj, fileName, array);
    public bool CreateAssetBundleFile(string fileName, byte[] bytes) => CreateFile(AssetManager.persistentDataPath, fileName, bytes);

    /// <summary>Offers to fetch all that a small install lacks.</summary>
    public void OpenAssetsDownTip() => ConfirmMgr.Instance.ShowCommonAlert(Word("AssetBundleLoader_400"), ConfirmCommands.OK_CANCEL,
        () => DownloadGiftView.Instance.OpenView(), Word("AssetBundleLoader_500"), null, Word("AssetBundleLoader_600"));

    /// <summary>Reads the package on another thread, and the one that stands in for it where it is still to be downloaded.</summary>
    public IEnumerator LoadAssetBundle()
    {
        (state, isReplace, replaceUrl, asset) = (DownLoadState.Loading, false, null, null);
        var missing = GameDownLoadingManager.instance.FindItemFromSubPackage(url);
        // What is known to be missing is not looked for, and nothing is damaged.
        if (missing == null || Platform.Folders.Packages.Find(url) != null)
        {
            yield return Read(url);
            yield break;
        }
        state = DownLoadState.LoadFailure;

        GameDownLoadingManager.instance.AddAssetBundleLoader(url, this);
        GameDownLoadingManager.instance.DownLoadImmediately(url);
        replaceUrl = missing.rePlaceUrl;
        if (string.IsNullOrEmpty(replaceUrl)) yield break;
        isReplace = true;
        var manager = AssetManager.Instance;
        while (manager.ContainReplaceUrl(replaceUrl)) yield return null;
        if (manager.Cached(replaceUrl) is { } cached)
        {
            (asset, state) = (cached, DownLoadState.Loaded);
            yield break;
        }
        manager.AddUnDestoryList(replaceUrl, true);
        manager.AddLoadingReplaceUrl(replaceUrl);
        yield return Read(replaceUrl);
        manager.RemoveLoadingReplaceUrl(replaceUrl);
        if (state == DownLoadState.LoadFailure) Log.Error("====" + url);
    }

    IEnumerator Read(string address)
    {
        bool done = false;
        double due = Platform.Clocks.Real + (address.StartsWith("UI/", StringComparison.OrdinalIgnoreCase) ? LayoutsTake : 0);
        var files = Platform.Folders.Packages;
        bool wantsObject = WantsObject;
        IEnumerator<SceneObject?>? making = null;
        Platform.Workers.Run($"load {address}", () => Unpack(files, address, wantsObject), read =>
        {
            assetName = read.Name;
            making = (read.Asset as PackagedObject)?.MakeInSteps().GetEnumerator();
            if (making == null) (asset, state) = (read.Asset, DownLoadState.Loaded);
            done = true;
        }, error =>
        {
            Log.Error(error.Message);
            state = DownLoadState.LoadFailure;
            done = true;
        });
        while (!done || Platform.Clocks.Real < due) yield return null;
        for (bool goesOn = making != null; goesOn;)
        {
            while (HasSpent(MakingTime)) yield return null;
            double start = Platform.Clocks.Spent();
            goesOn = GoesOn(making!, address);
            Spend(start);
        }
        if (!CopiesAhead || Platform.Workers.Inline || asset is not SceneObject template) yield break;
        // A copy is made in one piece, and takes as long as half of the steps before it.
        while (HasSpent(MakingTime / 4)) yield return null;
        double begun = Platform.Clocks.Spent();
        template.CopyAhead();
        Spend(begun);
        yield return null;
    }

    /// <summary>Once loaders have made objects for so many seconds of a frame, the rest is left to the next one: windows come with several layouts.</summary>
    const double MakingTime = 0.002;

    static (int Frame, double Seconds) spent;

    /// <summary>Tests have everything within the frame.</summary>
    static bool HasSpent(double seconds) => !Platform.Workers.Inline && spent.Frame == Platform.Clocks.FrameCount && spent.Seconds >= seconds;

    static void Spend(double start)
    {
        int frame = Platform.Clocks.FrameCount;
        spent = (frame, (spent.Frame == frame ? spent.Seconds : 0) + Platform.Clocks.Spent() - start);
    }

    static (object Asset, string Name) Unpack(PackageFiles files, string address, bool wantsObject)
    {
        var package = files.Open(address);
        string name = package.FindAsset(address) ?? package.AssetNames[0];
        return (wantsObject ? PackagedObject.Read(package, name) : package.Load(name), name);
    }

    /// <summary>Objects of the scene are made on the main thread, a large layout over several frames. False when it is done.</summary>
    bool GoesOn(IEnumerator<SceneObject?> making, string address)
    {
        try
        {
            if (making.MoveNext() && making.Current == null) return true;
            (asset, state) = (making.Current, DownLoadState.Loaded);
        }
        catch (Exception fault)
        {
            // Whatever it was: a load that never ends would keep its place in the queue for ever.
            Log.Error($"{address}: {fault.Message}");
            state = DownLoadState.LoadFailure;
        }
        return false;
    }
}
