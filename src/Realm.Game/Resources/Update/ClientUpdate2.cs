using System.Collections;
using System.Globalization;
using System.Text;

namespace Realm.Game.Resources.Update;

/// <summary>
/// Brings the game's files up to date before it starts: asks the update service, fetches what has changed, and keeps only files
/// that are what the service's list says. When it cannot go on it says so on its screen, and the game does not start.
/// </summary>
public sealed partial class ClientUpdate2 : BaseClientUpdate
{
    public const string FILE_PRE = "FILE_", ASSETS_VERSION = "AssetsVersion", BRANCH_VERSION = "BranchVersion", PACK_BRANCH_VERSION = "PackBranchVersion",
        PACK_VERSION = "PackVersion", PACK_ASSETS_VERSION = "PackAssetsVersion", LOCAL_BRANCH_VERSION = "LocalBranchVersion";

    const int Tries = 3;
    const double Patience = 5, DownloadPatience = 20;

    string localBranchVersion = "", localPackVersion = "", localPackAssetsVesion = "";
    UpdateCheckVO? answer;
    UpdateFinish? call;

    /// <summary>Files were fetched or removed since the program started.</summary>
    bool filesChanged;

    /// <summary>Where the update service answers; a setting of the deployment.</summary>
    public static string ServiceAddress = "http://127.0.0.1:8002";

    public static string VersionCheckAPI => ServiceAddress + "/api/client_update/check_update.php";

    /// <summary>A service on this machine is reached without any network.</summary>
    static bool IsHere(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback;

    public override IEnumerator ClientStart(SceneObject gameObject, UpdateFinish call, bool init)
    {
        this.call = call;
        yield return null;
        // The service may know something even newer once this is there: once more from the beginning.
        for (bool again = true; again;)
        {
            again = false;
            yield return Run(gameObject, init, () => again = true);
        }
    }

    IEnumerator Run(SceneObject gameObject, bool init, Action startOver)
    {
        AppStart.StepLog(null, GameConst.START_STEP_ASSET_UPDATE_START);
        UpdateMD5(null);
        downLoadList = [];
        MyDebug.Log($"currentSavePath:{persistentDataPath}");
        MyDebug.Log($"currentStreamPath:{dataPathURL}");
        Init(gameObject, init || updateInit);

        yield return ReadInfo();
        yield return ReadVersion();
        CheckLocalFile();
        var words = Platform.Loads.Load(LanguageManager.URL);
        yield return words;
        if (words.Package == null)
        {
            MyDebug.LogError($"获取语言文件失败:{words.Error}\n{LanguageManager.URL}");
            yield return GiveUpWithoutTexts(gameObject);
            yield break;
        }
        LanguageManager.SetUp(words.Package.Load<FileData>().Text);
        yield return OpenScreen();
        if (!Screen.IsOpen) yield break;

        while (!Platform.Machine.HasNetwork && !IsHere(VersionCheckAPI))
        {
            Screen.SetInfo(Word("UpdateView.NetFail"));
            yield return null;
        }
        netWorkState = NetWorkState.CanDown;

        yield return RequestServer(Query("check"), Tries);
        if (answer is not { } check)
        {
            Stop("UpdateView.NoAnswer", ServiceAddress);
            yield break;
        }
        announceUrl = check.announce;
        MyDebug.Log("版本检测返回结果：" + check.status);
        if (check.status != UpdateCheckVO.NewPackage && UpdateDataManager.Instance is { } package)
        {
            package.SetPkgConfig2(check.data);
            package.LocalApkVersion = PackVersion;
            if (package.CheckUpdate())
            {
                while (package.CheckUpdating()) yield return null;
                TakeDataPackage();
                startOver();
                yield break;
            }
            MyDebug.LogWarning("apk updateManager result2:");
        }
        if (check.status != UpdateCheckVO.NewPackage)
        {
            yield return CheckProgram();
            if (ApkUpdateManager.CheckUpdating()) yield break;
        }
        switch (check.status)
        {
            case UpdateCheckVO.NewPackage:
                MyDebug.Log("强更 Enter update process..");
                OpenURL = GetDecodeUrl(check.apk.url);
                netWorkState = NetWorkState.Client_Update;
                Screen.SetInfo(Word("UpdateView.NewApkVersion"));
                AskForNewPackage();
                yield break;
            case UpdateCheckVO.UpToDate:
                MyDebug.Log("无需更新进入游戏...");
                yield return Finish();
                yield break;
            case UpdateCheckVO.NewFiles:
                MyDebug.Log("开始更新...");
                break;
            default:
                Stop("UpdateView.WrongParameters");
                yield break;
        }

        yield return Fetch(check, startOver);
    }

    /// <summary>Asks the player, fetches what has changed, and asks the service once more.</summary>
    IEnumerator Fetch(UpdateCheckVO check, Action startOver)
    {
        Choose(check.hotfix);
        if (downLoadList.Count == 0)
        {
            yield return Finish();
            yield break;
        }
        Screen.setSize(totalSize);
        Question("UpdateView.Consent", "UpdateView.Download", () => OnButtonClick(null), UpdateView.getBytesDes(totalSize));
        while (netWorkState == NetWorkState.CanDown) yield return null;

        bool damaged = false;
        for (int i = 0, saved = 0; i < downLoadList.Count; i++)
        {
            var file = downLoadList[i];
            using var request = WebRequest.Get($"{domain.TrimEnd('/')}/{urlSubDir}/{file.fileName}", most: Math.Max(file.length, WebRequest.MostInMemory));
            Screen.SetDownLoading(request, file.length);
            yield return Follow(request);
            Screen.SetDownLoading(null, 0);
            if (request.Error != null)
            {
                MyDebug.LogWarning($"{file.fileName}: {request.Error}");
                Stop("UpdateView.DownloadFailed");
                yield break;
            }
            if (request.Bytes.Length != file.length || GetFileMD5(request.Bytes) != file.md5)
            {
                MyDebug.LogError($"{file.fileName} is not the file that the update lists; it is not kept");
                damaged = true;
                continue;
            }
            if (!CreateFile(persistentDataPath, file.fileName, request.Bytes))
            {
                Stop("UpdateView.WriteFailed");
                yield break;
            }
            filesChanged = true;
            Platform.Preferences.Set(FILE_PRE + saved++, file.fileName);
        }
        MyDebug.Log("共更新文件数:" + downLoadList.Count);
        downLoadList = [];

        yield return RequestServer(Query("get_version"), Tries);
        if (answer == null)
        {
            Stop("UpdateView.NoAnswer", ServiceAddress);
            yield break;
        }
        if (answer.asset_version > check.hotfix.version)
        {
            Screen.SetInfo(Word("UpdateView.CheckAgain"));
            startOver();
            yield break;
        }
        if (damaged)
        {
            Stop("UpdateView.Damaged");
            yield break;
        }
        UpdateMD5(check.hotfix.asset);
        Platform.Preferences.Set(ASSETS_VERSION, check.hotfix.version);
        Platform.Preferences.Set(BRANCH_VERSION, check.hotfix.branch);
        Screen.SetInfo(Word("UpdateView.Done"));
        yield return Finish();
    }

    /// <summary>Shows how a download goes on. It may take as long as it likes, but one that stands still is given up.</summary>
    static IEnumerator Follow(WebRequest request)
    {
        var (received, since) = (0L, Platform.Clocks.Real);
        while (!request.Done)
        {
            if (request.BytesReceived > received) (received, since) = (request.BytesReceived, Platform.Clocks.Real);
            else if (Platform.Clocks.Real - since > DownloadPatience) request.Dispose();
            Screen.UpdateDownLoadSize();
            yield return null;
        }
    }

    /// <summary>The data of this version are unpacked; what was known of earlier updates is void.</summary>
    void TakeDataPackage()
    {
        filesChanged = true;
        Platform.Preferences.Delete(ASSETS_VERSION);
        Platform.Preferences.Delete(BRANCH_VERSION);
        Platform.Preferences.Set(UpdateDataManager.DataVersion, PackVersion);
        MyDebug.Log("zip包解压完毕,重新进入游戏更新流程");
    }

    IEnumerator Finish()
    {
        // What the program read at its start may be the old version by now.
        if (filesChanged)
        {
            yield return LoadFontAssets();
            yield return LoadCommonAssets();
        }
        OnUpdateFinish();
    }

    public void OnUpdateFinish()
    {
        updateFinish = true;
        call?.Invoke();
    }

    // ---- what is installed

    IEnumerator ReadInfo()
    {
        var info = new InstallFile("info.txt");
        yield return info.Read(installed: true);
        if (info.Lines is [var branch, var address, ..]) (PackBranchVersion, domain) = (branch.TrimStart('v'), address);
        else MyDebug.LogWarning("获取包体info.txt文件失败");
        domain = FileServer ?? domain;
        BranchVersion = Known(BRANCH_VERSION, PackBranchVersion);
        localBranchVersion = Recorded(PACK_BRANCH_VERSION, PackBranchVersion);
        MyDebug.Log($"BranchVersion:{BranchVersion} localBranchVersion:{localBranchVersion}");
    }

    IEnumerator ReadVersion()
    {
        var version = new InstallFile("Version.txt");
        yield return version.Read(installed: true);
        if (getLocalVersionString(string.Join('\n', version.Lines)) is [var package, var assets]) (PackVersion, PackAssetsVersion) = (package, assets);
        else MyDebug.LogWarning("获取包体的版本文件Version.txt失败");
        AssetsVersion = Known(ASSETS_VERSION, PackAssetsVersion);
        localPackVersion = Recorded(PACK_VERSION, PackVersion);
        localPackAssetsVesion = Recorded(PACK_ASSETS_VERSION, PackAssetsVersion);
    }

    /// <summary>What stands behind the colons of the first two lines: the version of the program, and that of its files.</summary>
    public static string[] getLocalVersionString(string str) => [.. getLineString(str).Take(2).Select(line => line.Split(':').ElementAtOrDefault(1)?.Trim() ?? "")];

    static string Known(string key, string otherwise) => Platform.Preferences.GetString(key) is { Length: > 0 } known ? known : otherwise;

    /// <summary>What was installed when the game last started; at the first start what is installed now.</summary>
    static string Recorded(string key, string now)
    {
        string known = Known(key, now);
        Platform.Preferences.Set(key, known);
        return known;
    }

    /// <summary>Another version was installed over the old one: its updates and settings are of no use any more.</summary>
    void CheckLocalFile()
    {
        if (localBranchVersion == PackBranchVersion && localPackVersion == PackVersion && localPackAssetsVesion == PackAssetsVersion) return;
        MyDebug.Log("覆盖安装删除本地缓存资源...");
        filesChanged = true;
        try
        {
            if (Directory.Exists(persistentDataPath)) Directory.Delete(persistentDataPath, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { MyDebug.LogError("The old update cannot be removed: " + error.Message); }
        Platform.Preferences.DeleteAll();
        Platform.Preferences.Set(ASSETS_VERSION, AssetsVersion = PackAssetsVersion);
        Platform.Preferences.Set(PACK_ASSETS_VERSION, PackAssetsVersion);
        Platform.Preferences.Set(PACK_BRANCH_VERSION, BranchVersion = PackBranchVersion);
        Platform.Preferences.Set(PACK_VERSION, PackVersion);
    }

    // ---- the update service

    /// <summary>What every question to the service begins with.</summary>
    public FormData GetFormData()
    {
        var form = new FormData();
        string channel = SDKType.GetValue() ?? "";
        form.AddField("is_test_mode", Platform.Preferences.GetInt(LocalVarConst.IS_TEST_UPDATE_MODE + channel) != 0 ? "1" : "0");
        form.AddField("channel", channel);
        return form;
    }

    FormData Query(string action)
    {
        var form = GetFormData();
        form.AddField("action", action);
        if (action == "check")
        {
            form.AddField("branch", BranchVersion);
            form.AddField("local_version", AssetsVersion);
            form.AddField("apk_version", PackVersion);
        }
        form.AddField("sign", GetFormMD5(form, action == "check"
            ? ["channel", "branch", "apk_version", "local_version", "is_test_mode", "action"] : ["channel", "is_test_mode", "action"]));
        return form;
    }

    public static string GetFormMD5(FormData data, params ReadOnlySpan<string> param)
    {
        var all = new StringBuilder();
        foreach (string name in param) all.Append(data.KV[name]);
        return GetFileMD5(Encoding.UTF8.GetBytes(all.ToString()));
    }

    /// <summary>Asks again when there is no answer in time; an error is not asked again.</summary>
    IEnumerator RequestServer(FormData data, int tryMax)
    {
        answer = null;
        MyDebug.Log($"正在请求更新接口：{VersionCheckAPI}?{data.GetRequestParams()}");
        for (int tries = 0; tries < tryMax; tries++)
        {
            double start = Platform.Clocks.Real;
            using var request = WebRequest.Post(VersionCheckAPI, data.Form, timeOut: 0);
            while (!request.Done && Platform.Clocks.Real - start <= Patience) yield return null;
            if (!request.Done)
            {
                MyDebug.LogWarning($"超时正在重新请求{VersionCheckAPI}>>try{tries + 1}");
                continue;
            }
            if (request.Error != null) MyDebug.LogWarning($"{VersionCheckAPI}: {request.Error}");
            else answer = UpdateCheckVO.Read(request.Text);
            yield break;
        }
        MyDebug.LogWarning("达到最大请求次数" + VersionCheckAPI);
    }

    /// <summary>Lists the files whose kept copy is another one.</summary>
    void Choose(HotfixVO hotfix)
    {
        urlSubDir = hotfix.dir;
        downLoadList = [.. hotfix.asset.Where(file => Platform.Preferences.GetString(file.name) != file.md5).Select(file => new AssetFileDes(file.name, file.md5, file.size))];
        totalSize = downLoadList.Sum(file => (long)file.length);
    }

    /// <summary>
    /// Settles what an update has saved so far: with its list by the list, or after an interrupted one by what the files are. The sums are what
    /// the next update compares, and what scripts must match to be run.
    /// </summary>
    public void UpdateMD5(List<HotfixItemVO>? items)
    {
        var saved = new List<string>();
        while (Platform.Preferences.GetString(FILE_PRE + saved.Count) is { Length: > 0 } name) saved.Add(name);
        if (items != null)
        {
            foreach (var item in items.Where(item => saved.Contains(item.name))) Platform.Preferences.Set(item.name, item.md5);
        }
        else
        {
            foreach (string name in saved)
                if (PackageFiles.Resolve(persistentDataPath, name) is var path && File.Exists(path)) Platform.Preferences.Set(name, GetFileMD5(File.ReadAllBytes(path)));
        }
        for (int i = saved.Count - 1; i >= 0; i--) Platform.Preferences.Delete(FILE_PRE + i.ToString(CultureInfo.InvariantCulture));
    }
}
