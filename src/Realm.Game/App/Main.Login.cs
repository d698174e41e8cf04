using System.Collections;
using System.Text.Json.Nodes;

namespace Realm.Game.App;

// From the finished start to the login screen: the channel signs the player in, the authentication service confirms it.
public sealed partial class Main
{
    const string RefusedByChannel = "10100000_";

    /// <summary>The player chose a role, or made one.</summary>
    public static bool hasSelectRole;

    /// <summary>The answer of a channel that repeats itself was taken.</summary>
    public bool TecentLogined;

    /// <summary>The socket stands, and what the world needs is on its way.</summary>
    public bool assetInit;

    bool _logined, isFirstLogin = true;
    int preLoadCount;

    /// <summary>Seconds that the login screen waits for its background.</summary>
    const float PreloadPatience = 5;

    public bool GetIsLogin() => _logined;

    public void startLoadingFinish(object? obj) => PreLoadLoginAsset();

    /// <summary>Back from the roles to the choice of a server.</summary>
    public void ReturnToServer() => startLoadingFinish(null);
    public void ReturnToRoleListView() => LoginMode.Instance.getRoleList();

    void PreLoadLoginAsset()
    {
        preLoadCount = 0;
        Platform.Timers.After(PreloadPatience, GiveUpPreload);
        EffectMgr.Instance.PreloadUIEffect(GetLoginBgUrl() != null ? "loginBgEffect" : UrlUtils.GetLogoBg(), OnPreLoaded);
        if (GetLoginBgUrl() is { } picture) AssetManager.Instance.LoadImg(picture, OnPreLoaded, cache: true);
        else OnPreLoaded(null);
    }

    void GiveUpPreload()
    {
        if (preLoadCount >= 2) return;
        preLoadCount = 1;
        OnPreLoaded(null);
    }

    void OnPreLoaded(object? obj)
    {
        if (++preLoadCount != 2) return;
        Platform.Timers.Cancel(GiveUpPreload);
        StartLoadingView.Instance.CloseImediately();
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_SDK_LOGINSTART);
        if (AppStart.IsDebug()) PlatformLoginFinish();
        else
        {
            MyDebug.Log("RunMode = RM_ANYSDK");
            ShowSDKLoginView(true);
        }
    }

    // ---- the channel

    public void ShowSDKLoginView(bool bCallLogin)
    {
        if (_logined)
        {
            // The next answer is no repetition: the player signs in anew.
            TecentLogined = false;
            ClearData(true);
            LoginView.Instance.CloseView();
        }
        if (!SDKLoginView.Instance.IsOpen()) Platform.Tasks.Start(OpenSDKLoginView(bCallLogin));
        else if (bCallLogin) CallSDKLogin();
    }

    IEnumerator OpenSDKLoginView(bool callLogin)
    {
        yield return SDKLoginView.Instance.Load(GetLoginBgUrl());
        if (!SDKLoginView.Instance.IsOpen()) yield break;
        SDKLoginView.Instance.SetClickDelegate(plat =>
        {
            if (GameConst.IsYingYongBao()) MySDKManager?.SDKAuth(plat);
            else CallSDKLogin();
        });
        yield return new WaitSeconds(0.1f);
        if (callLogin) CallSDKLogin();
    }

    public void CallSDKLogin()
    {
        MyDebug.Log("callSDKLogin");
        MySDKManager?.SDKLogin(new SDKLoginData(), LoginComplete);
    }

    public void LoginComplete(JsonObject data)
    {
        string Value(string key) => data[key]?.ToString() ?? throw new KeyNotFoundException($"The channel's login says nothing about \"{key}\"");
        var mode = LoginMode.Instance;
        string channel = MySDKManager!.SDKType;
        if (GameConst.IsYingYongBao())
            mode.UpdateQQLoginInfo(Value("sid"), Value("token"), channel, "0", "", Value("paytoken"), Value("pf"), Value("pfKey"), Value("plat"), Value("mid"));
        else
        {
            mode.UpdateLoginInfo(Value("userid"), Value("token"), channel, "0", "");
            if (data.TryGetPropertyValue("channel_info", out var info)) mode.UpdateLoginChannelInfo(info);
        }
        PlatformLoginFinish();
    }

    public void PlatformLoginFinish()
    {
        if (GameConst.IsYingYongBao())
        {
            if (TecentLogined)
            {
                MyDebug.LogWarning("tencent duplete login call back when has login!");
                return;
            }
            TecentLogined = true;
        }
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_SDK_LOGINED);
        if (isFirstLogin)
        {
            isFirstLogin = false;
            DoRequestCommonAuth(OnAuthCallBack);
            return;
        }
        // In this order: what is cleared takes every request that still runs with it, and the new account would have no ticket.
        OnAuthCallBack(false);
        DoRequestCommonAuth(null);
    }

    // ---- the authentication service

    public void DoRequestCommonAuth(Action<bool>? callback)
    {
        string address = LoginMode.Instance.CommonAuthUrl;
        if (address.Length == 0)
        {
            callback?.Invoke(false);
            return;
        }
        // Not the address itself: it holds the player's token.
        MyDebug.Log("请求authKey " + GameConst.COMMON_AUTH_URL);
        Platform.Tasks.Start(LoginControl.Instance.RequestCommonAuth(address, reply =>
        {
            // Also when nobody waits for it: the ticket is new.
            bool taken = TakeAuthentication(reply);
            callback?.Invoke(taken);
        }), connectionTasks);
    }

    static bool TakeAuthentication(string reply)
    {
        // Whatever is no proper answer is a refusal: the login screen must open all the same.
        if (LooseJson.ReadObject(reply) is { } data && data.Number("result") == 1 && data.Text("ticket_common") is { Length: > 0 } ticket)
        {
            MyDebug.Log("通用认证成功!");
            List<string>? channel = data["channel_info"] is JsonArray info ? [.. info.Select(entry => entry?.ToString() ?? "")] : null;
            LoginMode.Instance.SetCommonAuthInfo(data.Text("accname"), data.Number("cm") ?? 0, ticket, channel);
            return true;
        }
        MyDebug.LogError("通用认证失败!");
        return false;
    }

    /// <summary>Goes on with or without a ticket; the game server has the last word.</summary>
    public void OnAuthCallBack(bool isSuccess)
    {
        ServerListInfo.IsTest = false;
        EngLoginView.Instance.closeView();
        SDKLoginView.Instance.closeView();
        if (_logined)
        {
            if (LoginView.Instance.IsOpened)
            {
                SelectServerMode.Instance.DataUpdate(LoginMode.UPDATE_ACCOUNT);
                return;
            }
            ClearData(true);
            LoginView.Instance.ReLogin();
            return;
        }
        _logined = true;
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_OPEN_LOGINVIEW);
        OpenLoginView(true);
        WaitingView.Instance.CloseView();
        NewSocket();
        HudView.Instance.StartLoadAsset();
        EffectCameraMgr.Instance.Init();
        StoryMode.Instance.Init();
        GuideScriptManager.Instance.Init();
        SystemSettingMode.Instance.SetDefaultSysSettingOnBeforRoleEnterScene();
        assetInit = true;
    }

    public void OpenLoginView(bool openMain)
    {
        if (openMain) MainView.Instance.OpenView();
        LoginView.Instance.OpenView();
    }

    void NewSocket()
    {
        // The old one goes without a word: nobody has lost anything.
        AppNet.gameNet.QueueClose();
        AppNet.gameNet = NetFactory.newSocket();
        AppNet.gameNet.msgListenner(receiveNetMsg);
        AppNet.gameNet.statusListener(receiveNetStatus);
    }

    // ---- the game server

    /// <summary>The first words on a new connection.</summary>
    public void Login()
    {
        var control = LoginControl.Instance;
        control.ResetLastServerTime();
        control.SendCryptoKey();
        control.SendHeartMsgDirect();
        Platform.Clocks.Scale = 1;
    }

    public void DoRealLogin()
    {
        LoginMode.Instance.SendClientInfo();
        LoginMode.Instance.getRoleList();
    }

    /// <summary>Leaves the queue of the server.</summary>
    public void QueueStop()
    {
        connected = false;
        AppNet.gameNet.QueueClose();
    }

    // ---- what the channel says

    public void LoginError(string errmsg) => ShowAndQuit(Word("Main_1200") + errmsg);
    public void LoginException(string msg) => ShowAndQuit(Word("Main_1300") + msg);

    void ShowAndQuit(string text) => ConfirmMgr.Instance.ShowOkAlert(text, ConfirmCommands.OK_CANCEL, QuitGame, Word("ConfirmView.Ok"));

    public void LoginCancel(string msg)
    {
        if (!LoginMode.Instance.IsOpenLoginView) QuitGame();
    }

    public void SDKKitOnResponse(string sResponse)
    {
        if (sResponse.StartsWith(RefusedByChannel, StringComparison.Ordinal))
            ConfirmMgr.Instance.ShowOkAlert(Word("Main_1400"), ConfirmCommands.OK, QuitGame, Word("Main_1500"));
        else MySDKManager?.AnySDKCallBack(sResponse);
    }

    public void SDKKitOnError(string sResponse)
    {
        MyDebug.LogError(sResponse);
        UpdateView.Instance.SetInfo(Word("Main_1600"));
    }

    public void ShowTencentLoginView(string msg) => ShowSDKLoginView(msg == "true");
    public void CloseWaitingView() => WaitingView.Instance.CloseView();
}
