using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login;

public delegate void RequestCommonAuthCallback(string result);

/// <summary>
/// Signing in to a game server: the key of the connection, the heartbeat, the queue, the account's roles, and entering the world
/// with one of them. Logout keeps this object.
/// </summary>
public partial class LoginControl : BaseControl<LoginControl>
{
    public const short HEART_GAP_CONST = 5;
    public const short MAX_DELAY_CONST = 10;

    const ushort NoRole = 12, ServerClosed = 42, ServerFull = 43, ServerRefuses = 17350;
    const double WebPatience = 20;
    const float AssumedDelay = 0.05f;

    /// <summary>The role that was chosen last.</summary>
    public static ulong myID;

    /// <summary>The server has sent this client away: a lost connection is then no news.</summary>
    public bool IsKicked;

    /// <summary>Set while maps change, when no honest delay can be measured.</summary>
    public bool IgnoreDelay;

    /// <summary>A switch of scripts.</summary>
    public bool NeedRandomRun;

    double lastSendTime, lastReceiveTime, lastDelayTime;
    int timerId;
    bool awaitsFirstScene;
    /// <summary>From the making of a role until it is let in.</summary>
    bool _isCreateRole;

    /// <summary>The creation of a role was opened by the server's word.</summary>
    public bool openCreateView { get; private set; }

    public short heartGap { get; set; }
    public short maxdelay { get; set; }

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_1_0, Fun_1_0);
        AppNet.main.addCMD(CMD.CMD_1_1, Fun_1_1);
        AppNet.main.addCMD(CMD.CMD_1_2, Fun_1_2);
        AppNet.main.addCMD(CMD.CMD_1_3, Fun_1_3);
        AppNet.main.addCMD(CMD.CMD_1_6, Fun_1_6);
        AppNet.main.addCMD(CMD.CMD_1_9, Fun_1_9);
        AppNet.main.addCMD(CMD.CMD_1_10, Fun_1_10);
        AppNet.main.addCMD(CMD.CMD_1_11, Fun_1_11);
        AppNet.main.addCMD(CMD.CMD_1_20, Fun_1_20);
        AppNet.main.addCMD(CMD.CMD_1_21, Fun_1_21);
        AppNet.main.addCMD(CMD.CMD_1_30, Fun_1_30);
        AppNet.main.addCMD(CMD.CMD_1_4, Fun_1_4);
        AppNet.main.addCMD(CMD.CMD_1_8, Fun_1_8);
    }

    /// <summary>Registers again, after a logout has emptied the table.</summary>
    public void ReNet() => NetListener();

    // ---- the key and the heartbeat

    /// <summary>Tells the server by its place which key signs the frames from now on. That frame itself goes unsigned.</summary>
    public void SendCryptoKey()
    {
        NetSocket.crypto = 0;
        int index = Platform.Random.Next(NetSocket.CryptoKeys.Length);
        Send(Module_1.write_1_9((byte)(index + 1)));
        NetSocket.crypto = NetSocket.CryptoKeys[index];
    }

    /// <summary>Empty by design: the server's time is taken as it comes, and no count of its slips is kept.</summary>
    public void ResetLastServerTime() { }

    public void SendHeartMsg()
    {
        if (heartGap == 0) heartGap = HEART_GAP_CONST;
        if (Platform.Clocks.Game - lastSendTime >= heartGap) SendHeartMsgDirect();
    }

    public void SendHeartMsgDirect()
    {
        lastReceiveTime = 0;
        lastSendTime = Platform.Clocks.Game;
        if (IgnoreDelay && timerId == 0) timerId = Platform.Timers.After(heartGap + 0.5f, MeasureAgain);
        Send(Module_1.write_1_0());
    }

    void MeasureAgain()
    {
        timerId = 0;
        IgnoreDelay = false;
    }

    public void Fun_1_0(INetData data)
    {
        long time = (long)data.Read<LoginHeartMsg_1_0>().serverTime;
        ServerTime.Instance.Timestamp = (int)(time / 1000);
        lastReceiveTime = Platform.Clocks.Game;
        lastDelayTime = lastReceiveTime - lastSendTime;
        ServerTime.SetMilliSecond(time + (long)(getLastDelayTime() * 1000));
    }

    /// <summary>Seconds between a heartbeat and its answer; grows while one is awaited.</summary>
    public float getLastDelayTime() =>
        IgnoreDelay ? AssumedDelay : (float)(lastReceiveTime != 0 ? lastDelayTime : Math.Max(lastDelayTime, Platform.Clocks.Game - lastSendTime));

    public void ResetHeartBeatState() => lastDelayTime = lastReceiveTime = lastSendTime = 0;

    /// <summary>
    /// Whether the server has been silent for too long. Loading a map takes as long as it takes; waiting for the server's word about one
    /// does not, or a lost connection would leave the world frozen.
    /// </summary>
    public bool CheckTimeOut()
    {
        if (maxdelay == 0) maxdelay = MAX_DELAY_CONST;
        if (AppNet.gameNet is not { } net) return false;
        if (MapMode.Instance.IsChangingScene && MapControl.Instance.IsLoadingMap) net.ResetLastReceiveDataTime();
        if ((float)Platform.Clocks.Game - net.GetLastReceiveDataTime() <= maxdelay) return false;
        MyDebug.LogError("心跳超时信息");
        return true;
    }

    // ---- getting in: the queue, then the roles

    public void Fun_1_9(INetData data)
    {
        if (!data.Read<LoginKeyIndexMsg_1_9>().needQueue)
        {
            AppNet.main.DoRealLogin();
            return;
        }
        if (!LoginView.Instance.IsOpened) return;
        WaitingView.Instance.CloseView();
        LoginView.Instance.DoQueue();
    }

    public void Fun_1_20(INetData data)
    {
        if (!LoginView.Instance.IsOpened) return;
        var queue = data.Read<LoginQueueLenMsg_1_20>();
        LoginView.Instance.DoQueueInfo(queue.n, queue.pos, queue.time, queue.max);
    }

    public void Fun_1_21(INetData data)
    {
        LoginView.Instance.EndQueue();
        WaitingView.Instance.OpenView(true, null);
        AppNet.main.DoRealLogin();
    }

    public void Fun_1_6(INetData data)
    {
        ushort code = data.Read<LoginClientInfoMsg_1_6>().code;
        if (code != 0) ErrorCodeManager.ShowError(code);
    }

    public void Fun_1_1(INetData data)
    {
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_GET_ROLELIST);
        var reply = data.Read<LoginLoginMsg_1_1>();
        if (reply.code is not (0 or NoRole or ServerClosed or ServerFull))
        {
            ShowRefusal(reply.code);
            if (reply.code == ServerRefuses) SelectServerMode.Instance.UpdateMsg_1_1_Error();
            return;
        }
        var mode = LoginMode.Instance;
        var roles = reply.loginInfo.Where(role => !GameConst.IsZentraTw() || role.serverId == mode.serverId).ToArray();
        SortLoginInfoByLoginTime(roles);
        int known = reply.code == 0 && Main.hasSelectRole && Main.isReConnect && MeVo.instance.Id != 0 ? Array.FindIndex(roles, role => role.id == MeVo.instance.Id) : -1;
        if (mode.loginSuc && known < 0 && reply.code is (0 or NoRole)) LeaveWorld();
        AppNet.main.ClearOnChangePlayer();
        // What the last character was asked is nothing to the next one.
        if (known < 0) ConfirmMgr.Instance.CloseAll();
        TakeAccount(reply);
        // What the last character had begun ends here; what belongs to the application or to a window goes on.
        Main.BeginSession();
        // Nor is a new function on its way any more: its button is simply there.
        FunOpenMgr.Instance.Clear();
        MainView.CheckButtonsAgain();
        mode.LoginInfos = [];

        // Nobody can be chosen from an empty list.
        if (reply.code == NoRole || reply.code == 0 && roles.Length == 0)
        {
            WaitingView.Instance.CloseView();
            EffectCameraMgr.Instance.OpenCamera();
            AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_CREATE_ROLE_START);
            OpenRoleCreateView();
            return;
        }
        if (reply.code is ServerClosed or ServerFull)
        {
            WaitingView.Instance.CloseView();
            ConfirmMgr.Instance.ShowOkAlert(ErrorCodeManager.GetErrorDesc(reply.code), ConfirmCommands.OK, AppNet.main.QuitGame, Word("LoginControl_1800"));
            return;
        }
        mode.LoginInfos = roles;
        if (known >= 0)
        {
            mode.selectIndex = known;
            BattleView.Instance.ResetGuide();
            ChooseRoleLogin(known);
            return;
        }
        mode.selectIndex = 0;
        WaitingView.Instance.CloseView();
        if (!GameConst.IsZentraTw())
        {
            RoleCreateView.Instance.OpenView(true, null);
            return;
        }
        RoleRandomNameMode.Instance.LoadRandomNameData(null);
        ChooseRoleLogin(0);
    }

    /// <summary>The player chooses anew while a character is still in the world: the next one must not inherit its figure and its goods.</summary>
    static void LeaveWorld()
    {
        int server = LoginMode.Instance.serverId;
        AppNet.main.ClearData(false);
        LoginMode.Instance.serverId = server;
    }

    static void TakeAccount(LoginLoginMsg_1_1 reply)
    {
        var (mode, me) = (LoginMode.Instance, MeVo.instance);
        mode.PaymentOpened = reply.paymentOpened;
        Main.CheckHeartBeat = reply.heartCheck;
        MyDebug.Log("CheckHeartBeat:" + reply.heartCheck);
        me.serverId = reply.serverId;
        mode.SetUserNameByServer(mode.GetAccountName(reply.accname));
        me.accountName = reply.accname;
        if (reply.channelInfo.Count > 0) mode.ChannelInfo = reply.channelInfo;
        me.qqZoneId = reply.qqZoneid;
        if (AppStart.IsDebug() || SDKManager.instance is not { } sdk) return;

        string[] parts = reply.accname.Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length > 1) sdk.SDKSetUId(string.Join('_', parts.Skip(1)));
        if (GameConst.IsVerso()) sdk.extFunc("VSAuth", new JsonObject { ["VSToken"] = mode.PayExtentInfo }.ToJsonString());
        if (GameConst.IsHW_a()) sdk.extFunc("SelectServer", new JsonObject { ["serverId"] = me.serverId, ["serverName"] = mode.serverName }.ToJsonString());
        if (!Main.isReConnect)
            sdk.SDKLoginStastic(new JsonObject { ["serverId"] = me.serverId.ToString(CultureInfo.InvariantCulture), ["serverName"] = mode.serverName }.ToJsonString());
    }

    static void ShowRefusal(ushort code)
    {
        WaitingView.Instance.CloseView();
        string text = BaseDataMgr.instance.GetErrorCodeVo(code)?.desc ?? string.Format(CultureInfo.InvariantCulture, "Errorcode {0} is not defined", code);
        ConfirmMgr.Instance.ShowOkAlert(text, ConfirmCommands.OK);
    }

    /// <summary>The last one played comes first.</summary>
    public void SortLoginInfoByLoginTime(PLoginInfo[] roles) => roles.StableSort(LoginMode.Instance.SortByTime);

    // ---- roles

    public void OpenRoleCreateView()
    {
        openCreateView = true;
        WaitingView.Instance.CloseView();
        SoundMgr.Instance.StopAll();
        SoundMgr.Instance.PlaySceneAudio("1001", true);
        RoleCreateView.Instance.OpenView(false, null);
        CGManager.PreLoadCGAssets();
    }

    public void setUnOpenRoleCreateView() => openCreateView = false;

    public void ChooseRoleLogin(int index)
    {
        if (LoginMode.Instance.LoginInfos?.ElementAtOrDefault(index) is not { } role)
        {
            MyDebug.LogError($"There is no role {index} to play");
            return;
        }
        var me = MeVo.instance;
        myID = me.Id = role.id;
        me.Name = role.name;
        me.job = role.job;
        me.Level = role.level;
        me.sex = role.sex;
        me.lastLoginTime = role.lastLoginTime;
        me.regTime = role.regTime;
        Send(Module_1.write_1_2(role.id));
    }

    public void RequestDelRole(ulong uid) => Send(Module_1.write_1_10(uid));

    public void Fun_1_10(INetData data)
    {
        var reply = data.Read<LoginDeleteRoleMsg_1_10>();
        if (reply.code != 0) ErrorCodeManager.ShowError(reply.code);
        else LoginMode.Instance.DelLoginRole(reply.id);
    }

    public void Fun_1_3(INetData data)
    {
        var reply = data.Read<LoginCreateRoleMsg_1_3>();
        if (reply.code != 0)
        {
            ShowRefusal(reply.code);
            return;
        }
        // The server lets the new role in by itself.
        _isCreateRole = true;
        var me = MeVo.instance;
        me.Id = reply.id;
        me.regTime = 0;
        LocalVarManager.ResetData();
        StoryControl.Instance.ClearPlayerPrefs();
    }

    public void Fun_1_2(INetData data)
    {
        WaitingView.Instance.CloseView();
        var reply = data.Read<LoginSelectRoleMsg_1_2>();
        if (reply.code != 0)
        {
            ErrorCodeManager.ShowError(reply.code);
            return;
        }
        if (reply.role.FirstOrDefault() is not { } role)
        {
            MyDebug.LogError("The server let a role in without saying which");
            ConfirmMgr.Instance.ShowOkAlert(Word("LoginControl_2200"), ConfirmCommands.OK);
            return;
        }
        var me = MeVo.instance;
        me.Id = role.id;
        me.Name = role.name;
        me.sex = role.sex;
        me.Level = role.level;
        me.job = role.job;
        me.mapId = role.mapId;
        me.X = TileConstant.ToPiexls(role.x);
        me.Y = TileConstant.ToPiexls(role.y);
        if (me.regTime == 0)
        {
            me.regTime = (uint)ServerTime.Instance.Timestamp;
            if (!AppStart.IsDebug()) SDKManager.instance?.SDKRoleCreate(RoleReport().ToJsonString());
        }
        GameConfig.setKeyStringDic(reply.item);
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_LOGIN_SUCCESS);
        awaitsFirstScene = true;
        LoginSuccess();
    }

    /// <summary>What channels want to know of a character.</summary>
    public static JsonObject RoleReport() => new()
    {
        ["serverId"] = MeVo.instance.serverId,
        ["roleName"] = MeVo.instance.Name,
        ["level"] = MeVo.instance.Level,
        ["roleId"] = MeVo.instance.Id.ToString(CultureInfo.InvariantCulture),
        ["serverName"] = LoginMode.Instance.serverName,
        ["diamond"] = MeVo.instance.diamond,
        ["vipLevel"] = MeVo.instance.vip & 0xFF,
        ["gold"] = MeVo.instance.gold,
        ["guildName"] = MeVo.instance.guildName,
        ["regTime"] = MeVo.instance.regTime,
        ["serverTime"] = ServerTime.Instance.Timestamp,
    };

    /// <summary>
    /// Asks for the first map, once for each role that was let in, however many windows think that it is their turn.
    /// </summary>
    public void ChangeToFirstScene()
    {
        if (!awaitsFirstScene) return;
        awaitsFirstScene = false;
        StartLoadingView.Instance.OpenView();
        MapMode.Instance.ApplySceneInfo();
    }

    // ---- what the server says at any time

    public void Fun_1_4(INetData data)
    {
        IsKicked = true;
        var (text, button) = data.Read<LoginRejectMsg_1_4>().code switch
        {
            0 => ("LoginControl_100", "LoginControl_200"),
            1 => ("LoginControl_300", "LoginControl_400"),
            2 => ("LoginControl_500", "LoginControl_600"),
            3 => ("LoginControl_700", "LoginControl_800"),
            4 => ("LoginControl_2000", "LoginControl_2100"),
            _ => ("LoginControl_900", "LoginControl_1000"),
        };
        ConfirmMgr.Instance.ShowOkAlert(LanguageManager.GetWord(text), ConfirmCommands.OK, AppNet.main.QuitGame, LanguageManager.GetWord(button));
    }

    /// <summary>How long the player has been playing. Nobody is told before the world is there.</summary>
    public void Fun_1_8(INetData data)
    {
        if (MapMode.Instance.IsFirstInToScene)
        {
            // Not a task of the session: that begins anew with the list of roles, which may still be to come.
            CoroutineManager.StartCoroutine(TellLater(data));
            return;
        }
        string? text = data.Read<LoginCmAlarmMsg_1_8>().code switch
        {
            0 => "LoginControl_1100",
            1 => "LoginControl_1200",
            2 => "LoginControl_1300",
            3 => "LoginControl_1400",
            _ => null,
        };
        if (text != null) ConfirmMgr.Instance.ShowOkAlert(LanguageManager.GetWord(text), ConfirmCommands.OK, RealNameRegister);
    }

    IEnumerator TellLater(INetData data)
    {
        while (MapMode.Instance.IsFirstInToScene) yield return new WaitSeconds(3);
        Fun_1_8(data);
    }

    public void RealNameRegister()
    {
        if (Main.MySDKManager is { SDKType: "_000011" } sdk) sdk.SDKRealNameRegister();
    }

    public void Fun_1_11(INetData data)
    {
        byte zone = data.Read<LoginTimeZoneMsg_1_11>().zone;
        LoginMode.Instance.Time_zone = zone;
        ServerTime.Instance.SetTick1970(zone);
    }

    public void Fun_1_30(INetData data)
    {
        var reply = data.Read<LoginConfigMsg_1_30>();
        GameConfig.setKeyStringDic(reply.item);
        GameConfig.SetDisplayClose(reply.displayClose);
        GameConfig.SetCloseFunctions(reply.closeFunctions);
    }

    public void SendNewbieStep(ushort step)
    {
        MyDebug.Log("发送新手步骤:" + step);
        Send(Module_1.write_1_7(step));
    }

    public void PreloadStartMovieResource()
    {
        foreach (string effect in (string[])["30028", "30034", "30035"]) EffectMgr.Instance.PreloadUIEffect(effect);
    }

    public void PlayStartMovieMusic(SceneObject? effect) => WaitingView.Instance.CloseView();
    public void QuitGame() => Platform.Window.CloseAsked = true;

    // ---- web services

    /// <summary>Hands over the reply; an empty text when there is none within reasonable time.</summary>
    public IEnumerator RequestCommonAuth(string url, RequestCommonAuthCallback? callback)
    {
        using var request = WebRequest.Get(url, timeOut: WebPatience);
        yield return request;
        callback?.Invoke(request.Error == null ? request.Text : "");
    }

    /// <summary>The same with a form; without a positive time-out it waits as long as it takes.</summary>
    public IEnumerator HttpRequestPost(string url, List<string> keys, List<string> values, RequestCommonAuthCallback? callback, float timeout)
    {
        using var request = WebRequest.Post(url, keys.Zip(values, KeyValuePair.Create), timeout);
        yield return request;
        callback?.Invoke(request.Error == null ? request.Text : "");
    }
}
