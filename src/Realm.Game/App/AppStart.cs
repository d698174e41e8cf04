using System.Collections;
using System.Globalization;

namespace Realm.Game.App;

/// <summary>
/// The first object of the game. It brings the resources up to date and then puts the application root beside itself. What it
/// knows of the install belongs to the whole run.
/// </summary>
public partial class AppStart : Component
{
    public const ushort START_STEP_SET_SDKTYPE = GameConst.START_STEP_SET_SDKTYPE;
    public const ushort START_STEP_ASSET_UPDATE_START = GameConst.START_STEP_ASSET_UPDATE_START;
    public const ushort START_STEP_ASSSET_UPDATE_SERVERGET_START = GameConst.START_STEP_ASSSET_UPDATE_SERVERGET_START;
    public const ushort START_STEP_ASSET_UPDATE_SERVERGET_OVER = GameConst.START_STEP_ASSET_UPDATE_SERVERGET_OVER;
    public const ushort START_STEP_ASSET_UPDATED = GameConst.START_STEP_ASSET_UPDATED;

    /// <summary>0 is a development run: no update, no channel, and the player types a name.</summary>
    public static int debug = 1;

    /// <summary>The install fetches a part of its files while it is played.</summary>
    public static bool isSubPackage;

    public static AppStart? This;
    public static string versionName = "1";
    public static ClientUpdate2 clientUpdate = new();
    public static string Operators = "";

    /// <summary>When the program was made on its phone, in Unix seconds.</summary>
    public static long startTime;

    /// <summary>Where updates are kept.</summary>
    public static string PersistentDataPath => Platform.Folders.Packages.Updates ?? "";

    /// <summary>The camera of the world.</summary>
    public static Camera? MainCamera => MyCamera.Instance?.MainCamera;

    public static bool IsDebug() => debug == 0;

    /// <summary>A desktop pays for no megabyte.</summary>
    public static bool IsWiFi => Platform.Machine.HasNetwork;

    protected override void Started()
    {
        This = this;
        clientUpdate = new();
        GameDownLoadingManager.Forget();
        startTime = GetOncreateTime() is { Length: >= 10 } time ? long.Parse(time[..10], CultureInfo.InvariantCulture) : 0;
        Operators = GetOperators();
        Setlog("a1", 1, "", "", false);
        initApp();
        Platform.Tasks.Start(StartGame());
    }

    /// <summary>While files are read behind a loading screen, nothing waits for the next tick. Waiting for a server or the player is no reason to hurry.</summary>
    protected override void Step()
    {
        Platform.Pacer.Unpaced = !GameDownLoadingManager.IsWaitedFor && UpdateDataManager.Instance?.CheckUpdating() != true && ReadsFiles;
        if (!isMain) UpdateView.Instance.AnswerByKey();
    }

    /// <summary>The game itself has begun, and has the keys.</summary>
    bool isMain;

    bool ReadsFiles => StartLoadingView.Instance.IsOpened
        ? ConfirmMgr.Instance.CurrentConfirmView is not { visible: true } && (!MapMode.Instance.IsChangingScene || MapControl.Instance.IsLoadingMap)
        : Platform.Workers.Pending > 0 && (UpdateView.Instance.IsOpen || isMain && !AppNet.main.GetIsLogin());

    /// <summary>The program on the other side of the bridge.</summary>
    public const string ActivityClass = "com.kuzt.game.GameActivity";

    public static string GetOncreateTime() => Bridge.Call(ActivityClass, "getOncreateTime") as string ?? "0";
    public static string GetOperators() => Bridge.Call(ActivityClass, "getOperators") as string ?? "";

    /// <summary>Asks for the channel; the answer comes to <see cref="SetSDKType"/>. A development run has none.</summary>
    public void initApp()
    {
        if (IsDebug()) SetSDKType(SDKType.Default);
        else Bridge.Call(ActivityClass, "getSDKType");
    }

    /// <summary>Channels that install the program without its data, which are then fetched in one piece.</summary>
    public static bool ComesWithoutData(string? channel) => channel is "_000502" or "_002001" or "_001101" or "_292001";

    public void SetSDKType(string value)
    {
        SDKType.init(value);
        if (ComesWithoutData(value)) Owner.GetOrAdd<UpdateDataManager>();
        StepLog(null, START_STEP_SET_SDKTYPE);
    }

    /// <summary>Takes "major.minor.patch". The branch of an install never falls.</summary>
    public void SetApkInfo(string value)
    {
        versionName = value;
        if (value.Split('.', StringSplitOptions.RemoveEmptyEntries) is not [_, var minor, var patch, ..]
            || !int.TryParse(minor, CultureInfo.InvariantCulture, out int high) || !int.TryParse(patch, CultureInfo.InvariantCulture, out int low)) return;
        int branch = high * 10 + low;
        int known = Platform.Preferences.GetInt(ClientUpdate2.LOCAL_BRANCH_VERSION, -1);
        if (branch <= known) return;
        Platform.Preferences.Set(ClientUpdate2.LOCAL_BRANCH_VERSION, branch);
        MyDebug.Log((known < 0 ? "init LocalBranchVersion:" : "init LocalBranchVersion1:") + branch);
    }

    IEnumerator StartGame()
    {
        yield return LoadLogInfo();
        if (IsDebug()) appStart();
        else yield return clientUpdate.ClientStart(Owner, appStart, false);
    }

    IEnumerator LoadLogInfo()
    {
        var file = new InstallFile("login_info.txt");
        yield return file.Read(installed: true);
        if (file.Error != null) MyDebug.LogError("获取登陆配置文件失败");
        if (file.Lines is not [var logo, var background, ..]) yield break;
        clientUpdate.login_logo = logo;
        clientUpdate.login_bg = background;
        if (file.Lines.Length > 2) clientUpdate.loading_bg = file.Lines[2];
    }

    public void appStart()
    {
        StepLog(null, START_STEP_ASSET_UPDATED);
        Platform.Tasks.Start(loadMain());
    }

    IEnumerator loadMain()
    {
        yield return null;
        isMain = true;
        Owner.Add<Main>();
    }

    /// <summary>Copies the scripts of the install among the updates, where they can be changed. Scripts ask for it.</summary>
    public IEnumerator CopyLuaFiles()
    {
        const string Scripts = "luascripts";
        string install = Platform.Folders.Install, folder = Path.Combine(install, Scripts);
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.lua", SearchOption.AllDirectories) : [];
        MyDebug.Log("copy lua files total:" + files.Length);
        foreach (string file in files)
        {
            string name = Path.GetRelativePath(install, file).Replace('\\', '/');
            using var request = WebRequest.Get(clientUpdate.dataPathURL + name);
            yield return request;
            if (request.Error == null && CreateFile(clientUpdate.persistentDataPath, name, request.Bytes))
                MyDebug.Log($"copy success:{clientUpdate.persistentDataPath}/{name}");
        }
    }

    /// <summary>Has the screen of the update count again what has come. Scripts ask for it.</summary>
    public void update() => UpdateView.Instance.UpdateDownLoadSize();

    public static bool CreateFile(string path, string fileName, byte[] bytes) => BaseClientUpdate.CreateFile(path, fileName, bytes);

    static string? PicturePath(string? name) => name?.Contains('.') == true ? clientUpdate.GetLocalAssetBundlePath(name, false) : null;

    public static string? GetLogoUrl() => PicturePath(clientUpdate.login_logo);
    public static string? GetLoginBgUrl() => PicturePath(clientUpdate.login_bg);
    public static string? GetLoadingBgUrl(int index) => PicturePath(clientUpdate.GetRandomLoadingBg(index));

    /// <summary>Has the code of all windows and messages compiled before they are first needed.</summary>
    public static Thread CompileEarly() => EarlyCompiler.Start(typeof(Platform).Assembly, typeof(AppStart).Assembly, typeof(Messages).Assembly);
}
