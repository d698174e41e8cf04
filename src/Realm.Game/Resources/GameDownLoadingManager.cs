using System.Collections;

namespace Realm.Game.Resources;

/// <summary>A file that a small install lacks. Smaller levels are fetched first, then smaller ids.</summary>
public sealed class DownLoadItem(SysSubcontractVo row)
{
    public readonly string url = row.url, rePlaceUrl = row.re_url;
    public readonly uint level = row.priority, id = row.id;
    /// <summary>Tries that took too long.</summary>
    public int times;
}

/// <summary>What is left to do with a file that has arrived.</summary>
public sealed record FileCreateInfo(DownLoadItem item, string path)
{
    /// <summary>Where it lies until it is known to be whole.</summary>
    public string Draft => PackageFiles.Resolve(path, item.url) + ".part";
}

/// <summary>One address of the order in which a hero needs files.</summary>
public sealed record SortItem(string url, string? type, int id);

/// <summary>
/// Fetches what a small install lacks while the player plays, one file at a time, and first what is needed now. Until then other files
/// stand in for it.
/// </summary>
public class GameDownLoadingManager
{
    const int MAX_TIMES = 3;
    const float FirstPatience = 40, LaterPatience = 60, Look = 0.1f, Pause = 2;

    static GameDownLoadingManager? made;

    public static GameDownLoadingManager instance
    {
        get
        {
            if (made == null)
            {
                made = new();
                made.init();
            }
            made.InitData();
            return made;
        }
    }

    /// <summary>Another start of the program in this process.</summary>
    public static void Forget() => (made, waitedAt) = (null, -2);

    /// <summary>Nothing else goes on until a file has come, which may take its time.</summary>
    public static bool IsWaitedFor => Platform.Clocks.FrameCount - waitedAt is 0 or 1;

    // The last one is the next to be fetched.
    public List<DownLoadItem> downList = [], errList = [], unlimitList = [];
    public readonly Dictionary<string, AssetBundleLoader> replaceAssets = new(StringComparer.OrdinalIgnoreCase);
    public DownLoadItem? currentItem;
    public bool isLoading, downloadFinish, initData, AutoDownLoad, clickStop, isForceDown;
    public int timerId, totalCount;
    public string domain = "";
    WebRequest? request;
    (ConfirmView Dialog, int Question)? roomAsked;

    /// <summary>The frame in which somebody last waited for a file.</summary>
    static int waitedAt = -2;

    /// <summary>The folder on the file server for this version.</summary>
    public static string SubPkgDir => $"{Main.VersionStr}_{Main.SubPkgVer}";
    public string CDNDomain => domain;

    /// <summary>Where files are fetched from in a development run; a setting.</summary>
    public static string? TestDomain;

    void init()
    {
        string files = AppStart.clientUpdate.domain.TrimEnd('/');
        domain = AppStart.IsDebug() && TestDomain != null ? TestDomain : $"{files}/{SubPkgDir}";
        if (AppStart.isSubPackage) MyDebug.Log(LanguageManager.GetWord("GameDownLoadingManager_100") + domain);
    }

    void InitData()
    {
        if (initData || !AppStart.isSubPackage || !BaseDataMgr.instance.inited) return;
        initData = true;
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysSubcontractVo>())
        {
            if (!IsSafe(row.url)) MyDebug.LogError($"\"{row.url}\" is no address of a file of the game; it is not fetched");
            else if (!IsExistInLocalPath(row.url)) downList.Add(new(row));
        }
        downList.StableSort(SortDownList);
        totalCount = downList.Count;
        downloadFinish = totalCount == 0;
    }

    static bool IsSafe(string url)
    {
        try { return PackageFiles.Resolve(AppStart.PersistentDataPath, url).Length > 0; }
        catch (PackageException) { return false; }
    }

    public static int SortDownList(DownLoadItem a, DownLoadItem b) => a.level != b.level ? b.level.CompareTo(a.level) : b.id.CompareTo(a.id);

    // ---- what is there

    static DownLoadItem? Find(List<DownLoadItem> list, string? url) =>
        string.IsNullOrEmpty(url) ? null : list.Find(item => item.url.Equals(url, StringComparison.OrdinalIgnoreCase));

    public static bool IsExistInLocalPath(string? url) => !string.IsNullOrEmpty(url) && IsSafe(url) && File.Exists(PackageFiles.Resolve(AppStart.PersistentDataPath, url));
    public static bool IsExistDownList(string? url) => instance.FindItem(url) != null;

    /// <summary>Downloaded, never missing, or given up: whoever loads it gets what can be had.</summary>
    public static bool IsExists(string? url) => !string.IsNullOrEmpty(url) && (!IsExistDownList(url) || IsExistInLocalPath(url));

    public DownLoadItem? FindItem(string? url) => Find(downList, url);
    public DownLoadItem? FindFromErrList(string? url) => Find(errList, url);
    public DownLoadItem? FindItemFromSubPackage(string? url) => FindItem(url) ?? FindFromErrList(url);
    public bool IsInSubPackage(string? url) => FindItemFromSubPackage(url) != null;

    // ---- what is needed now

    public void DownLoadImmediately(string url)
    {
        if (FindItem(url) is not { } item) return;
        downList.Remove(item);
        downList.Add(item);
        if (!unlimitList.Contains(item)) unlimitList.Add(item);
    }

    /// <summary>Also while the player has stopped all others.</summary>
    public void DownLoadForce(string url)
    {
        isForceDown = true;
        DownLoadImmediately(url);
        Update();
        isForceDown = false;
    }

    public bool CheckNeedDownLoad(string url)
    {
        if (!IsExistDownList(url)) return false;
        waitedAt = Platform.Clocks.FrameCount;
        DownLoadForce(url);
        return true;
    }

    /// <summary>Nothing stands in for a map: one whose download has failed is fetched once more for each visit.</summary>
    public void FetchAgain(string url)
    {
        if (FindFromErrList(url) is not { } item) return;
        errList.Remove(item);
        // It goes on where it stopped.
        item.times = 1;
        downList.Add(item);
        downloadFinish = false;
    }

    // ---- what stands in

    public void AddAssetBundleLoader(string key, AssetBundleLoader loader) => replaceAssets.TryAdd(key, loader);
    public bool IsReplaceAsset(string url) => replaceAssets.ContainsKey(url);
    public AssetBundleLoader? RemoveAssetBundleLoader(string key) => replaceAssets.Remove(key, out var loader) ? loader : null;

    // ---- how far it is

    public int DownCount() => totalCount - downList.Count - errList.Count;
    public int ErrorCount() => errList.Count;
    public DownLoadItem? GetCurrDown() => currentItem;
    public string GetCurrentItemUrl() => currentItem?.url ?? "";
    public float GetCurrentProgress() => request?.Progress ?? 0;
    public float GetCurrentDownloaded() => request?.BytesReceived ?? 0;
    public bool GetDownloadFinish() => downloadFinish;

    public bool IsDownloading() => AutoDownLoad || !clickStop;
    public void StartDownload() => AutoDownLoad = true;
    public void StopDownload() => (clickStop, AutoDownLoad) = (true, false);

    public bool CanSubPackDownload() => AppStart.isSubPackage && !MapMode.Instance.IsChangingScene && (IsUnlimit() || !IsIOSLimit());
    /// <summary>The next file is wanted now. One that is the only one left is in no hurry.</summary>
    public bool IsUnlimit() => downList.Count >= 2 && unlimitList.Contains(downList[^1]);
    public bool IsIOSLimit() => false;
    public bool NeesShowTip() => false;
    public void ShowDownLoadTip() { }

    // ---- fetching

    public void DownLoad()
    {
        if (CanSubPackDownload()) Update();
    }

    public void Update()
    {
        if (downloadFinish || !initData || !AutoDownLoad && clickStop && !isForceDown || isLoading) return;
        if (downList.Count == 0)
        {
            downloadFinish = true;
            return;
        }
        var item = downList[^1];
        if (IsExistInLocalPath(item.url))
        {
            Leave(item);
            return;
        }
        isLoading = true;
        Platform.Tasks.Start(StartDownLoadItem(item));
    }

    void Leave(DownLoadItem item)
    {
        downList.Remove(item);
        unlimitList.Remove(item);
    }

    void Fail(DownLoadItem item)
    {
        Leave(item);
        errList.Add(item);
    }

    IEnumerator StartDownLoadItem(DownLoadItem item)
    {
        currentItem = item;
        string address = $"{domain}/{item.url}";
        var info = new FileCreateInfo(item, AppStart.PersistentDataPath);
        // What an earlier run has left may be the beginning of another version.
        if (item.times == 0) RangeDownload.Remove(info.Draft);
        var running = request = WebRequest.Download(address, info.Draft);
        double start = Platform.Clocks.Game;
        float patience = item.times > 0 ? LaterPatience : FirstPatience;
        while (!running.Done && Platform.Clocks.Game - start <= patience) yield return new WaitSeconds(Look);

        bool late = !running.Done;
        running.Dispose();
        // The file is in use until then.
        while (!running.Done) yield return null;
        request = null;
        if (!late && running.Error == null)
        {
            // The next one has to wait until this one is kept: until then it still counts as missing.
            CreateFileByThread(info);
            yield break;
        }
        timerId = Platform.Timers.After(Pause, ResetLoadingState);
        if (running.DiskFull)
        {
            // What little room there is belongs to the player's settings and characters.
            RangeDownload.Remove(info.Draft);
            WaitForRoom();
        }
        else if (!late)
        {
            MyDebug.LogError($"===资源不存在{address}: {running.Error}");
            Fail(item);
        }
        else if (++item.times == MAX_TIMES)
        {
            MyDebug.LogError("===资源请求超时" + address);
            Fail(item);
        }
        else
        {
            MyDebug.LogError($"===资源第{item.times}次请求超时{address}");
            Leave(item);
            downList.Insert(0, item);
        }
    }

    void ResetLoadingState()
    {
        isLoading = false;
        CancelTimerId();
    }

    void CancelTimerId()
    {
        if (timerId != 0) Platform.Timers.Cancel(timerId);
        timerId = 0;
    }

    void CreateFileByThread(FileCreateInfo info) => Platform.Workers.Run("keep " + info.item.url, () => CreateFile(info), _ => Created(info.item), error =>
    {
        MyDebug.LogWarning($"create file fail:{info.item.url}: {error.Message}");
        if (WebRequest.IsDiskFull(error)) WaitForRoom();
        else Fail(info.item);
        ResetLoadingState();
    });

    /// <summary>Runs on another thread. The file gets its name only now, when it is whole: until then nobody takes it for present.</summary>
    static bool CreateFile(FileCreateInfo info)
    {
        string path = PackageFiles.Resolve(info.path, info.item.url);
        try
        {
            // A page that asks to sign in to a network must not pass for a file of the game.
            if (path.EndsWith(Package.Extension, StringComparison.Ordinal)) Package.Open(info.Draft, info.item.url);
            else if (path.EndsWith(AviFile.Extension, StringComparison.Ordinal)) new AviFile(info.Draft).Dispose();
        }
        catch (Exception error) when (error is PackageException or InvalidDataException or EndOfStreamException)
        {
            RangeDownload.Remove(info.Draft);
            throw;
        }
        File.Move(info.Draft, path, overwrite: true);
        return true;
    }

    void Created(DownLoadItem item)
    {
        Leave(item);
        if (RemoveAssetBundleLoader(item.url) is { } loader)
        {
            AssetManager.Instance.RemoveGCache(item.url);
            loader.UnloadAssetBundle();
        }
        ResetLoadingState();
    }

    /// <summary>The disk is full: all stops until the player has made room.</summary>
    void WaitForRoom()
    {
        StopDownload();
        // What a map needs goes on trying meanwhile.
        if (roomAsked is { } asked && asked.Dialog.IsAsking && asked.Dialog.Question == asked.Question) return;
        var dialog = ConfirmMgr.Instance.ShowSelectOneAlert(LanguageManager.GetWord("GameDownLoadingManager.DiskFull"), ConfirmCommands.OK_CANCEL, StartDownload,
            LanguageManager.GetWord("GameDownLoadingManager.Retry"), null, LanguageManager.GetWord("AssetBundleLoader_600"));
        roomAsked = (dialog, dialog.Question);
    }

    // ---- in which order a hero needs them: for who makes the rows

    static bool stasticAsset;
    static List<SortItem>? downSortList;
    static string? roleType;
    static int order;

    public void StartStasticAsset() => stasticAsset = true;
    public void StopStasticAsset() => stasticAsset = false;

    public static string? GetRoleType() => AppMap.Instance.me is { } me ? $"{me.GetJob()}_{me.GetSex()}" : null;

    public void RecordDownSort(string url)
    {
        if (!stasticAsset) return;
        string? type = GetRoleType();
        if (type != roleType) (order, roleType) = (0, type);
        downSortList ??= [];
        if (!downSortList.Exists(item => item.url == url && item.type == type)) downSortList.Add(new(url, type, ++order));
    }

    public List<string> GetDownloadSort() => [.. (downSortList ?? []).DistinctBy(item => item.url).OrderBy(item => item.id).Select(item => item.url)];
}
