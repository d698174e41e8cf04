using System.Collections;
using System.Text.Json.Nodes;
using Realm.Game.App.Scripts;

namespace Realm.Game.App;

// How the game comes up: install files and texts, the channel, the interface, the scripts, the packages, and then the login.
public sealed partial class Main
{
    const string ActivityClass = AppStart.ActivityClass;

    /// <summary>The channel of this build; there is one for the whole run.</summary>
    public static SDKManager? MySDKManager;

    /// <summary>Pictures of the login screen and the loading screens that this install brings; several are separated by commas.</summary>
    public static string? logUrl, loginBgUrl, loadingBgUrl;
    static string[]? loadingBgs;

    /// <summary>The first line of the install's info.txt.</summary>
    public static string? VersionStr { get; private set; }

    /// <summary>Names the folder of the files that a small install fetches while it is played.</summary>
    public static string? SubPkgVer;

    protected override void Started() => Platform.Tasks.Start(CheckAndLoadAliYun());
    protected override void Destroyed()
    {
        PrivateChatMode.Instance.SaveLogs();
        AppNet.gameNet.close();
    }

    /// <summary>The store of avatar pictures is part of the program, so there is nothing to wait for.</summary>
    IEnumerator CheckAndLoadAliYun()
    {
        AppStart.StepLog(null, GameConst.START_STEP_ENTER_MAIN);
        QVLog.Init();
        yield return OnLoadLang(InitMain);
    }

    IEnumerator OnLoadLang(Action done)
    {
        AppStart.StepLog(null, GameConst.START_STEP_APK_UPDATE_START);
        var info = new InstallFile("info.txt");
        yield return info.Read();
        if (info.Lines is [var version, _, ..]) VersionStr = version;
        else if (info.Error != null) MyDebug.LogError("获取本地版本文件失败");
        yield return LoadLoginInfo();
        var part = new InstallFile("subpkg_ver.txt");
        yield return part.Read();
        SubPkgVer = part.Lines.FirstOrDefault();

        var words = Platform.Loads.Load(LanguageManager.URL, int.MaxValue);
        yield return words;
        if (words.Package == null)
        {
            MyDebug.LogError($"获取语言文件失败:{words.Error}\n{LanguageManager.URL}");
            yield return AppStart.clientUpdate.GiveUpWithoutTexts(Owner);
            yield break;
        }
        LanguageManager.SetUp(words.Package.Load<Engine.Packages.FileData>().Text);
        done();
    }

    IEnumerator LoadLoginInfo()
    {
        var update = AppStart.clientUpdate;
        if (!string.IsNullOrEmpty(update.login_logo))
        {
            (logUrl, loginBgUrl, loadingBgUrl) = (update.login_logo, update.login_bg, update.loading_bg);
            (UrlUtils.login_logo, UrlUtils.login_bg) = (update.login_logo, update.login_bg);
            yield break;
        }
        var file = new InstallFile("login_info.txt");
        yield return file.Read();
        if (file.Error != null) MyDebug.LogError("获取登陆配置文件失败");
        if (file.Lines is not [var logo, var background, ..]) yield break;
        logUrl = update.login_logo = logo;
        loginBgUrl = update.login_bg = background;
        if (file.Lines.Length > 2) loadingBgUrl = file.Lines[2];
        (UrlUtils.login_logo, UrlUtils.login_bg) = (logo, background);
    }

    void InitMain()
    {
        AppStart.StepLog(null, GameConst.START_STEP_APK_UPDATED);
        MyDebug.Log("deviceModel " + Platform.Machine.Model);
        MySDKManager = SDKManager.instance = CreateChannel();
        foreach (string question in (string[])["getSystemMemory", "getApkVersionAndName", "getPushInfo", "RegisterBattery"])
            CallJniMethod(ActivityClass, question);
        MySDKManager.SetSDKType(SDKType.GetValue());
        if (!AppStart.IsDebug())
            MySDKManager.extFunc("StartPush", new JsonObject { ["deviceId"] = Platform.Machine.Id, ["pullDataUrl"] = GameConst.GET_PUSH_MSG_URL }.ToJsonString());
        MyDebug.Log("获取屏幕适配数据");
        MySDKManager.extFunc("liuhai", "");
        Platform.Clocks.Scale = 1;
        TakeOver();
        // Gathering the jumps looks through all classes: now, and not in the frame of the first tap.
        _ = UIGuideConst.Actions;
        GameConfig.initMoneyMode();
        UIStyleMgr.Init();
        BuildInterface();
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_SDK_INITSTART);
        if (AppStart.IsDebug()) App_Start();
        else
        {
            WaitingView.Instance.OpenView(true, null);
            UpdateView.Instance.SetInfo(Word("Main_100"));
            MySDKManager.SDKInit(new SDKInitData("driver", "SDKCallback"), App_Start);
        }
        isMainInit = true;
    }

    /// <summary>A feature may have been asked for before there was a root; its handlers come along.</summary>
    void TakeOver()
    {
        if (AppNet.main == this) return;
        foreach (var (cmd, callbacks) in AppNet.main.handlerList)
            foreach (var callback in callbacks.All) addCMD(cmd, callback);
        AppNet.main = this;
    }

    /// <summary>Tests put a channel of their own here.</summary>
    public static Func<SDKManager> CreateChannel { get; set; } = () =>
        SDKType.IsAndroidEnSDKManager() ? new EngAndroidSDKManager() : new AndroidSDKManager();

    void BuildInterface()
    {
        AppStart.clientUpdate.Init(Owner, AppStart.clientUpdate.updateInit);
        var publisher = Platform.Scene.Root.Find(Bridge.Publisher) ?? new SceneObject(Bridge.Publisher) { SurvivesSceneChange = true };
        publisher.GetOrAdd<PlatformInterface>();
        publisher.GetOrAdd<QMTRShareSdk>();
        publisher.GetOrAdd<IOSPaymentManager>();
        var hud = ViewTree.go.Find("hudview")!;
        hud.GetOrAdd<HudView>().MountPoint = hud.Find("mountpoint");
    }

    void App_Start()
    {
        UpdateView.Instance.SetInfo(Word("Main_3000"));
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_SDK_INITED);
        if (MySDKManager!.initResult == 1)
        {
            MyDebug.LogError("init error");
            UpdateView.Instance.SetInfo(Word("Main_200"));
            return;
        }
        WaitingView.Instance.CloseView();
        SetLogLevel();
        AfterUpdate();
        PhoneUtil.DonotSleep();
        Owner.GetOrAdd<QualityMgr>();
    }

    /// <summary>Of the connection only errors are written.</summary>
    void SetLogLevel() => NetParams.addLevel("4");

    void AfterUpdate()
    {
        UpdateView.Instance.SetInfo(Word("Main_3100"));
        try { MyXLua.StartXLua(); }
        catch (Exception error)
        {
            // Half a patch is worse than none. The next start asks for an update before it runs any script.
            Log.Exception(error, "start of the scripts");
            Platform.Tasks.Start(AppStart.clientUpdate.GiveUp(Owner, Word("Main_3500"), Word("QuitAlertView.Quit")));
            return;
        }
        UpdateView.Instance.SetInfo(Word("Main_300"));
        UpdateView.Instance.HideUIElement();
        Platform.Timers.After(0, LoadPackages);
    }

    void LoadPackages()
    {
        UpdateView.ClearOldFont();
        AssetManager.Instance.init(startLoadingFinish);
    }

    /// <summary>The game cannot be played like this: says why, and all that is left is to quit. The log has the details.</summary>
    public void StopStart(string key) =>
        ConfirmMgr.Instance.ShowOkAlert(LanguageManager.GetWord(key), ConfirmCommands.OK, QuitGame, Word("QuitAlertView.Quit"));

    /// <summary>Creates the features, in the first frame in which the game is connected.</summary>
    public void initApp()
    {
        if (isInit) return;
        isInit = true;
        AppNet.main = this;
        AppFacde.Init();
        LoginControl.Instance.maxdelay = LoginControl.MAX_DELAY_CONST;
        LoginControl.Instance.heartGap = LoginControl.HEART_GAP_CONST;
        CommonModelAssetManager.Instance.Init();
        DevelopHelper.Init();
    }

    // ---- pictures of this install

    /// <summary>Where a picture file lies; nothing when none is named.</summary>
    static string? PicturePath(string? name) => name?.Contains('.') == true ? AppStart.clientUpdate.GetLocalAssetBundlePath(name, false) : null;

    public string? GetLogoUrl() => PicturePath(logUrl);
    public string? GetLoginBgUrl() => PicturePath(loginBgUrl);
    public string? GetLoadingBgUrl(int index) => PicturePath(GetRandomLoadingBg(index));

    /// <summary>One of the loading pictures; by chance when the index is negative.</summary>
    public string? GetRandomLoadingBg(int index)
    {
        if (string.IsNullOrEmpty(loadingBgUrl)) return null;
        loadingBgs ??= loadingBgUrl.Split(',');
        return loadingBgs[index < 0 ? Platform.Random.Next(loadingBgs.Length) : Math.Min(index, loadingBgs.Length - 1)];
    }

    public int GetBgNum() => string.IsNullOrEmpty(loadingBgUrl) ? 1 : (loadingBgs ??= loadingBgUrl.Split(',')).Length;

    /// <summary>Sends one report to the error service. Its answer does not matter.</summary>
    public static void DoCommitErrorLog(string msg)
    {
        string address = LoginMode.Instance.UploadErrUrl(msg);
        if (address.Length > 0) Platform.Tasks.Start(LoginControl.Instance.RequestCommonAuth(address, null));
    }

    const int ScrambledBytes = 100;

    /// <summary>Turns a scrambled code package into a readable one, and back.</summary>
    public static byte[] GetCodeBytes(byte[] data)
    {
        for (int i = 0; i < Math.Min(ScrambledBytes, data.Length); i++) data[i] ^= (byte)i;
        return data;
    }
}
