namespace Realm.Game.App;

// What happens when the connection comes, goes and is lost for good; and how the player leaves.
public sealed partial class Main
{
    const float LookAround = 3, ReconnectDelay = 3;
    const byte LeftWithoutWord = 4;

    /// <summary>A connection was restored since the last logout.</summary>
    public static bool isReConnect;

    /// <summary>A test switch: every request waits for seconds.</summary>
    public bool isSocketTimeInterval;

    bool isAutoReconnecting, isShowReconnectWin;

    /// <summary>Nothing is tried any more until the player says so.</summary>
    bool awaitsDecision;

    public void receiveNetStatus(string? status)
    {
        EndRequests();
        switch (status)
        {
            case NetParams.LINK_OK: OnLinkOk(); break;
            case NetParams.LINK_FAIL: OnLinkFail(); break;
            case NetParams.LINKING:
                connected = awaitsDecision = false;
                WaitingView.Instance.OpenView(true, null);
                break;
        }
    }

    void OnLinkOk()
    {
        (connected, isHeartBeatError) = (true, false);
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_SERVER_CONNECTED);
        AppNet.gameNet.ResetLastReceiveDataTime();
        IOSPaymentManager.ForgetSent();
        Login();
        if (isReConnect)
        {
            MapMode.Instance.lastMapId = MapMode.Instance.EnterMapId = 0;
            ViewManager.ReConnect();
        }
        isAutoReconnecting = false;
    }

    void OnLinkFail()
    {
        connected = false;
        NetworkInfoView.Instance.SetDisConnect();
        StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY);
        // The server's farewell may still stand in the queue, behind a burst.
        if (netDataList.FirstOrDefault(static data => data.GetCMD() == CMD.CMD_1_4) is { } farewell) CallHandlers(farewell);
        WaitingView.Instance.CloseView();
        if (!LoginControl.Instance.IsKicked) ShowNetFailDialog();
    }

    /// <summary>In the game: asks whether the server is closed for maintenance, and waits no longer than three seconds for the answer.</summary>
    public void ShowNetFailDialog()
    {
        if (LoginView.Instance.IsOpened)
        {
            if (!SelectServerView.Instance.IsOpened)
                ConfirmMgr.Instance.ShowOkAlert(Word("Main_3200"), ConfirmCommands.OK);
            return;
        }
        bool shown = false;
        Platform.Tasks.Start(ServerListInfo.RequestServerInfo(ServerListInfo.ServerListUrl, Answered), connectionTasks);
        Platform.Timers.After(LookAround, GoOn, connectionTasks);

        void GoOn()
        {
            if (shown) return;
            shown = true;
            showCommonNetFailDialog();
        }

        void Answered(bool success)
        {
            if (shown) return;
            var server = SelectServerMode.Instance.GetServerInfoByServerId(LoginView.Instance.Info?.Id ?? LoginMode.Instance.serverId);
            if (!success || server?.State != ServerInfo.SERVER_STATE_CLOSE)
            {
                GoOn();
                return;
            }
            shown = awaitsDecision = true;
            // Who stays must not be left in a world that never answers again.
            ConfirmMgr.Instance.ShowSelectOneAlert(server.StateDesc, ConfirmCommands.OK, BackToLoginView, Word("ConfirmView.Ok"), OnReconnectFailed).ShowNow();
        }
    }

    /// <summary>The next server and character may be other ones, so the world goes; the account stays signed in.</summary>
    void BackToLoginView()
    {
        string ticket = LoginMode.Instance.commonAuthKey;
        ClearData(true);
        LoginMode.Instance.commonAuthKey = ticket;
        LoginView.Instance.OpenView();
    }

    /// <summary>Tries once by itself; after that the player decides.</summary>
    public void showCommonNetFailDialog()
    {
        if (isAutoReconnecting)
        {
            OnReconnectFailed();
            WaitingView.Instance.CloseView();
            return;
        }
        (isAutoReconnecting, awaitsDecision) = (true, false);
        WaitingView.Instance.OpenView(true, Word("Main_3300"));
        Platform.Timers.Cancel(AutoReconnectServer);
        Platform.Timers.After(ReconnectDelay, AutoReconnectServer);
    }

    public void AutoReconnectServer()
    {
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true, WantsToBeRead: true } asked) asked.CloseView();
        ReConnectClick();
    }

    public void OnReconnectFailed()
    {
        isShowReconnectWin = awaitsDecision = true;
        string text = (isHeartBeatError ? Word("Main_1700") : "") + Word("ConnetAlertView.Message");
        if (NetSocket.netErrorCode != 0) text += $" ({NetSocket.netErrorCode})";
        ConfirmMgr.Instance.ShowOkAlert(text, ConfirmCommands.CONNECT_SERVER_ERROR, ReConnectClick, Word("ConnetAlertView.Reconnect"));
    }

    /// <summary>The world goes on behind the question, and may put one of its own in its place: once that is answered, ours comes again.</summary>
    void KeepAsking()
    {
        if (awaitsDecision && ConfirmMgr.Instance.GetConfirmView(0) is not { IsAsking: true }) OnReconnectFailed();
    }

    /// <summary>The server that had gone answers again: whoever is still being asked whether to try need not say so.</summary>
    /// <returns>Whether that has helped, or was not needed. As long as the game tries by itself, nobody knows.</returns>
    public bool ServerIsBack()
    {
        if (!awaitsDecision) return connected;
        if (ConfirmMgr.Instance.GetConfirmView(0) is { Cmd: ConfirmCommands.CONNECT_SERVER_ERROR } asked) asked.CloseView();
        AutoReconnectServer();
        return true;
    }

    /// <summary>What waits for an answer of the lost connection; ended when the next one is tried.</summary>
    Scope connectionTasks = new("connection");

    void EndConnectionTasks()
    {
        connectionTasks.End();
        connectionTasks = new("connection");
    }

    public void ReConnectClick()
    {
        netDataList.Clear();
        EndConnectionTasks();
        LoginControl.Instance.ResetHeartBeatState();
        RoleCreateView.Instance.OnlyCloseView();
        ArenaMainView.Instance.CloseView();
        FlowerControl.Instance.OnReConnect();
        CopyMode.Instance.SetAfterExitCopyOpenPanel(0, null);
        MapControl.Instance.NeedCallCopyInfo = true;
        MapMode.Instance.changeMapFunc = null;
        ChatMode.Instance.ClearCache();
        PetMode.Instance.needGetMainInfo = true;
        // The result for which pop-ups wait was lost with the line.
        RoleMode.DelayShows = RoleMode.DelayShowsType.none;
        TeamMode.Instance.OnQuit(LeftWithoutWord);
        isReConnect = true;
        connected = awaitsDecision = false;
        MyCamera.Instance?.toNormal();
        AppNet.gameNet.connect(AppNet.gameNet.ip, AppNet.gameNet.port);
    }

    // ---- leaving

    public void ShowQuitView(string msg)
    {
        if (MapView.Instance.IsOpened) MapView.Instance.CloseView();
        var question = ConfirmMgr.Instance.ShowSelectOneAlert(Word("QuitAlertView.Message"), ConfirmCommands.SELECT_ONE, QuitClick,
            Word("QuitAlertView.Quit"), Stay, Word("QuitAlertView.Continue"));
        question.MustStay = false;
        question.ShowNow();
    }

    void Stay()
    {
        if (!connected && !isAutoReconnecting && isShowReconnectWin) showCommonNetFailDialog();
    }

    public void QuitClick()
    {
        if (MySDKManager?.SDKType == GameConst.SDK_OFFICIAL_ENGLISH_AD) EngAndroidSDKManager.GetInstance()?.FirstLogout();
        QuitGame();
    }

    public void QuitGame()
    {
        if (MySDKManager is { SDKType: "_000015" or "_000011" } sdk) sdk.SDKExitGame(ExitReport());
        else
        {
            MyDebug.Log("用户确认退出游戏");
            if (GameConst.IsAndroidKillQuit()) MySDKManager?.SDKKillGame();
        }
        Platform.Window.CloseAsked = true;
    }

    public void QuitNow() => ConfirmMgr.Instance.ShowOkAlert(Word("Main_2200"), ConfirmCommands.OK, QuitGame);
    public void BeforeQuitGameCallBack(string msg) => Platform.Window.CloseAsked = true;

    bool isPaused;

    /// <summary>The window was put away, or is back: a dungeon waits meanwhile.</summary>
    public void OnApplicationPause(bool pause)
    {
        MyDebug.Log($"OnApplicationPause: {pause}, isInit: {isInit}");
        if (!isInit) return;
        if (pause) CopyMode.Instance.PauseCopy();
        else CopyMode.Instance.ResumeCopy();
    }
}
