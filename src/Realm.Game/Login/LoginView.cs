/*
 * Runs the login screen from the choice of a server to the start of the connection. Init wires the
 * buttons once, and HandleAfterOpenView fills the window at each opening. News of the server list
 * arrives in UpdateServerData, which settles Info, the server that LoginOnClick checks and
 * ConnectServer connects to. While a full server makes the player wait, DoQueue and DoQueueInfo
 * show the queue, and CancelQueue leaves it. startConnectTime ties these together: it holds back
 * hasty repeats, and whoever gives up a server sets it to 0.
 */
using System.Globalization;
using Realm.Engine.Effects;

namespace Realm.Game.Login;

/// <summary>The login screen: the server that will be entered, the account, and the way in.</summary>
[OutlivesLogout]
public partial class LoginView : BaseView<LoginView>
{
    const string Music = "1001";
    /// <summary>
    /// Seconds in which ConnectServer ignores a further try, unless the last one failed or
    /// startConnectTime was set to 0.
    /// </summary>
    const float ConnectGuard = 3;
    /// <summary>Where the people of the picture stand, from its middle.</summary>
    const float Ground = -330;

    public override Priority Priority => Priority.fastUI;
    public override bool isDestroy => true;
    public override string url => "UI/Login/LoginView.assetbundle";
    public override bool MustStay => true;
    public override bool waiting => false;
    /// <summary>It opens while what the last character left is still put away, which closes all windows once more.</summary>
    public override bool IsCloseCantrol => false;

    [Child("denglu/logo")]                      Button logo;
    [Child("denglu/logo")]                      UITexture logoTexture;
    [Child("denglu/logo")]                      UITextureLoader logoLoader;
    [Child("denglu/ground")]                    SceneObject ground;
    [Child("denglu/lowground")]                 SceneObject lowGround;
    [Child("denglu/inp_account")]               UIInput accountInput;
    [Child("denglu/inp_account/tips")]          UILabel accountTips;
    [Child("denglu/inp_key")]                   UIInput keyInput;
    [Child("denglu/inp_test")]                  UIInput testInput;
    [Child("denglu/btn_testMode")]              Button btnTestMode;
    [Child("denglu/currentserver")]             Button currentServer;
    [Child("denglu/currentserver/label")]       UILabel serverName;
    [Child("denglu/currentserver/state")]       UILabel serverState;
    [Child("denglu/currentserver/tip")]         UILabel serverTip;
    [Child("denglu/currentserver/sp_state")]    UISprite serverIcon;
    [Child("denglu/currentserver/request")]     UILabel serverRequest;
    [Child("denglu/btn_daanniu2")]              Button btnLogin;
    [Child("denglu/btn_daanniu2/lab_beginGame")] UILabel loginLabel;
    [Child("denglu/btn_daanniu_tw")]            Button? btnLoginTw;
    [Child("denglu/btn_account")]               Button btnAccount;
    [Child("denglu/TR/btn_announce")]           Button btnAnnounce;
    [Child("denglu/TR/btn_changeAcc")]          Button btnChangeAcc;
    [Child("denglu/updateMode")]                SceneObject updateMode;
    [Child("denglu/updateMode/label")]          UILabel updateModeLabel;
    [Child("denglu/updateMode/btn_chg")]        Button btnUpdateMode;
    [Child("denglu/btn_facebookLogin")]         Button? btnFacebook;
    [Child("denglu/btn_visitorLogin")]          Button? btnVisitor;
    [Child("queue")]                            SceneObject queue;
    [Child("queue/lab_pos")]                    UILabel queuePlace;
    [Child("queue/lab_time")]                   UILabel queueTime;
    [Child("queue/name/lab_name")]              UILabel queueServer;
    [Child("queue/btn_cancel")]                 Button btnCancelQueue;
    [Child("queue/btn_close")]                  Button btnCloseQueue;
    [Child("queue/btn_switch")]                 Button btnSwitchQueue;

    /// <summary>The server that will be entered.</summary>
    public ServerInfo? Info;
    /// <summary>
    /// The second choice when a server list arrives: it is looked up only if Info is not set or no
    /// longer in the list.
    /// </summary>
    public int serverId = -1;
    public bool isRelogin;
    /// <summary>When the last connect was accepted, in real seconds.</summary>
    public float startConnectTime;
    public ServerListInfo? serverList;
    public EffectControler? bgEffect;

    public int ServerId => serverId;

    /// <summary>A development run has no channel, and any name is an account.</summary>
    static bool HasAccounts => !AppStart.IsDebug();

    public override void Init()
    {
        serverList = gameObject!.GetOrAdd<ServerListInfo>();
        logo.onClick = TempOnClick;
        logo.onPress = TempOnPress;
        currentServer.onClick = ServerOnClick;
        btnLogin.onClick = LoginOnClick;
        btnLoginTw?.onClick = LoginOnClick;
        // At most one of the two login buttons shows, and both lead to LoginOnClick; OnReturn
        // presses the one that is active.
        btnLogin.SetActive(!GameConst.IsFantiVer());
        btnLoginTw?.SetActive(GameConst.IsFantiVer());
        btnAccount.onClick = ChangeUserNameOnClick;
        btnAnnounce.onClick = AnnounceOnClick;
        btnAnnounce.SetActive(!LoginMode.IsAttention);
        InitVideo();
        btnChangeAcc.SetActive(HasAccounts);
        btnChangeAcc.onClick = OnChangeAccBtnClick;
        btnTestMode.onClick = OnCheckTestMode;
        btnUpdateMode.onClick = ChgUpdate;
        btnCancelQueue.onClick += CancelQueue;
        btnCloseQueue.onClick = CancelQueue;
        // Escape presses the close button, so it leaves the queue by way of CancelQueue just as a
        // tap does.
        queue.ClosesOnEscape(btnCloseQueue.PressByKey);
        btnSwitchQueue.onClick = SwitchQueue;
        // These start hidden, and ShowAccount or DoQueue brings some of them back. The optional
        // buttons may be missing from the window, hence the nullable array.
        foreach (var hidden in (SceneObject?[])[keyInput.Owner, testInput.Owner, btnTestMode.Owner, updateMode, btnFacebook?.Owner, btnVisitor?.Owner, queue])
            hidden?.Active = false;
    }

    public override void OnReturn() => (btnLogin.Owner.Active ? btnLogin : btnLoginTw)?.PressByKey();

    public override void DisposeLangText() => loginLabel.text = Word("LoginView_2800");

    public override void RegisterUpdateHandler() => Listen(SelectServerMode.Instance, UpdateServerData);

    // ---- opening

    public override void OpenView()
    {
        // Only sets the logo loading early: nothing waits for it here, and ShowLogo fetches what
        // it shows by itself.
        AssetManager.Instance.LoadAsset<Picture>(UrlUtils.GetLogoUrl(), null, Priority.fastUI);
        SoundMgr.Instance.PlaySceneAudio(Music, true);
        base.OpenView();
    }

    /// <summary>Opens after the account was changed: the server is chosen anew.</summary>
    public void ReLogin()
    {
        // Set before the opening, so that whatever runs during it can already see the flag;
        // closing clears it.
        isRelogin = true;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        // OpenView has already asked for the music; this starts it again only if it is not playing
        // by now.
        if (!SoundMgr.Instance.IsPlaying(Music)) SoundMgr.Instance.PlaySceneAudio(Music, true);
        // Once for each start of the program.
        if (!LoginMode.Instance.IsOpenLoginView) UpdateAnnounceControl.Instance.GetAnnounce();
        LoginMode.Instance.IsOpenLoginView = true;
        ShowModeInfo();
        // Draws what Info holds at this moment, perhaps nothing. UpdateServerData draws it again
        // when a list arrives.
        SetCurrentServerInfo();
        LoadSetting();
        serverList?.GetServerInfo(false);
        EffectMgr.Instance.CreateUIEffect(UrlUtils.GetLogoBg(), Vector3.Zero, null, true, OnBgEffectCreated, false, false, false, Priority.fastUI);
        ShowLogo();
    }

    /// <summary>
    /// Runs when the effect has been made, which may be after the window was closed. An older
    /// effect is cleared before the new one takes its place, so only one hangs behind the window.
    /// </summary>
    void OnBgEffectCreated(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        bgEffect?.Clear(true);
        bgEffect = effect.Get<EffectControler>();
        // The picture comes later still, so ShowBackground checks again whether the effect is
        // alive.
        if (AppNet.main.GetLoginBgUrl() is { } address) AssetManager.Instance.LoadImg(address, picture => ShowBackground(effect, picture), false);
        foreach (var anchor in effect.AllBelow<UIAnchor>(true)) anchor.Place();
        effect.SetLayer(Layers.LowUI);
        UIDrawBinding.Bind(effect, gameObject?.Find("denglu")?.Get<UIWidget>(), -1);
        // HandleBeforeCloseView has already run for a closed window, so an effect that comes late
        // has to be cleared here or it would stay.
        if (IsOpened) return;
        bgEffect?.Clear(true);
        bgEffect = null;
    }

    static void ShowBackground(SceneObject effect, Picture? picture)
    {
        if (picture == null || !effect.Alive() || effect.GetBelow<SpriteRenderer>(true) is not { } sprite) return;
        sprite.texture = picture;
        // The cover takes the height of the UI and a width that keeps the shape of the picture: at
        // a height of 720, a picture of 2048 by 1024 gives 1440 by 720. A sprite without a parent
        // shows the picture but is not fitted.
        if (sprite.Owner.Parent?.GetOrAdd<CoverScreen>() is not { } cover) return;
        (cover.width, cover.height, cover.ground) = (UIRoot.Height * picture.Width / picture.Height, UIRoot.Height, Ground);
        cover.Fit();
    }

    /// <summary>
    /// Chooses among three logos: none for the Fanti version or an address with xxx_logo in it,
    /// else the picture whose address AppNet gives, else the one from the asset bundle.
    /// </summary>
    void ShowLogo()
    {
        string address = UrlUtils.GetLogoUrl();
        if (GameConst.IsFantiVer() || address.Contains("xxx_logo"))
        {
            logoTexture.mainTexture = null;
            return;
        }
        if (AppNet.main.GetLogoUrl() is { } own)
            AssetManager.Instance.LoadImg(own, picture =>
            {
                // The window may be gone when the picture arrives. A failed load leaves the logo
                // as it was.
                if (picture == null || !logoTexture.Alive()) return;
                logoTexture.mainTexture = picture;
                logoTexture.MakePixelPerfect();
            }, false);
        else
            logoLoader.Load(address.Replace(".assetbundle", ""), () =>
            {
                // The size is taken from the texture, so this has to wait until it is loaded.
                if (logoTexture.Alive()) logoTexture.MakePixelPerfect();
            });
    }

    /// <summary>Whether the account is typed here or comes from the channel.</summary>
    public void ShowModeInfo()
    {
        // Has to come first: the ground follows from whether the account field was left visible,
        // and exactly one of the two grounds is shown.
        ShowAccount();
        (ground.Active, lowGround.Active) = (accountInput.Owner.Active, !accountInput.Owner.Active);
    }

    /// <summary>
    /// Sorts the screen into three cases. A typed account opens the field, a test list opens it
    /// together with the key field, and an account from the channel closes it to typing and may
    /// hide it altogether.
    /// </summary>
    void ShowAccount()
    {
        bool typed = AppStart.IsDebug() || LoginMode.Instance is { Suid: "", VerifyToken: "" };
        bool test = !typed && ServerListInfo.IsTest;
        btnFacebook?.SetActive(false);
        keyInput.Owner.Active = test;
        if (test) accountInput.Owner.Active = true;
        // Without its collider the field cannot be tapped, so an account from the channel can be
        // seen but not edited.
        accountInput.Owner.Get<UICollider>()?.Enabled = typed || test;
        accountTips.Owner.Active = typed || test;
        btnAccount.SetActive(!typed && !test && HasAccounts);
        if (typed || test) return;
        // LoginOnClick reads this value even while the field is hidden, and turns back if it is
        // empty.
        accountInput.value = Word("LoginView_1200");
        // Only these channels keep the field and the button for changing the account; both are
        // hidden for the others, and also when there is no SDK manager.
        if (Main.MySDKManager?.SDKType is "_000064" or "_009999" or "_100018" or "_a200000" or "900000" || GameConst.IsYingYongBao()) return;
        btnAccount.SetActive(false);
        accountInput.Owner.Active = false;
    }

    // ---- the server

    public void UpdateServerData(object sender, int code)
    {
        // Other codes are ignored. A login error moves the player to the recommended server, while
        // a new server list keeps the choice where it can.
        switch (code)
        {
            case SelectServerMode.UPDATE_LOGIN_ERROR:
                SetRecomServer();
                SetCurrentServerInfo();
                break;
            case SelectServerMode.LOGINSERVERLIST: ShowModeInfo(); break;
            case SelectServerMode.SERVERLIST:
                var servers = SelectServerMode.Instance;
                // Looked up again by its id, so that Info becomes the entry of the new list and
                // does not keep the state of the old one.
                var chosen = Info == null ? null : servers.GetServerInfoByServerId(Info.Id);
                // For example, with Info at server 12 and serverId at 7: 12 if the list has it,
                // else 7, else the default server.
                Info = chosen ?? servers.GetServerInfoByServerId(ServerId) ?? servers.GetDefaultServer();
                SetCurrentServerInfo();
                break;
        }
    }

    public void SetRecomServer()
    {
        // Without a recommendation both the chosen server and the time of the last connect stay as
        // they are.
        if (SelectServerMode.Instance.GetRecomServer() is not { } server) return;
        Info = server;
        // Lifts the guard in ConnectServer, which would otherwise hold the new server back because
        // of the try at the old one.
        startConnectTime = 0;
    }

    public void OnSetRecomServer()
    {
        if (!IsOpened) return;
        SetRecomServer();
        SetCurrentServerInfo();
    }

    /// <summary>
    /// Draws Info on the server button. With no server the name, tip and icon are blanked, and the
    /// line below uses another text. It can be called while the window has no object; then it does
    /// nothing.
    /// </summary>
    public void SetCurrentServerInfo()
    {
        if (gameObject == null) return;
        serverState.Owner.Active = false;
        serverName.SetLiteral(Info?.Name ?? "");
        serverTip.text = Info?.ServerStateStr("", false) ?? "";
        serverIcon.spriteName = Info?.GetRunStateSpName() ?? "";
        SetServerTips(LanguageManager.GetWord(Info != null ? "LoginView_3600" : "LoginView_1600"));
    }

    public void SetServerTips(string tips)
    {
        if (gameObject != null) serverRequest.text = tips;
    }

    public void RefreshServerState() => serverList?.GetServerStateInfo();

    public void ServerOnClick(SceneObject? go)
    {
        Report("LoginView_3900");
        // Read before the request goes out. With at least one server known the choice opens at
        // once while the list is refreshed; with none, only a hint is shown while it is fetched.
        bool known = SelectServerMode.Instance.serverList.Count > 0;
        serverList?.GetServerInfo(known);
        if (known) SelectServerView.Instance.OpenView();
        else SetServerTips(Word("LoginView_2300"));
    }

    // ---- entering

    public void LoginOnClick(SceneObject? go)
    {
        Report("LoginView_3700");
        // Each check ends the try with a message of its own. Settings are saved and the connection
        // begun only once there is a server, an account and no reason to stay out.
        if (Info == null)
        {
            MessageManager.Show(Word("LoginView_1700"));
            return;
        }
        string account = accountInput.value;
        if (StringUtils.isEmpty(account))
        {
            accountInput.Say(Word("LoginView_1800"));
            MessageManager.Show(Word("LoginView_1900"));
            return;
        }
        // With a test list the state of the server is not asked, so a closed one can be entered
        // too.
        if (!ServerListInfo.IsTest && WhyClosed(Info) is { } reason)
        {
            ConfirmMgr.Instance.ShowOkAlert(reason, ConfirmCommands.OK, null, Word("ConfirmView.Ok"));
            return;
        }
        SaveSetting();
        // ShowAccount shows the key field only for a test list, so only there are the typed
        // account and key handed to LoginMode, before the connection starts.
        if (keyInput.Owner.Active && account != Word("LoginView_2200"))
        {
            MyDebug.Log("SetCommonAuthInfo》：" + account);
            LoginMode.Instance.SetCommonAuthInfo(account, 1, keyInput.value, null);
        }
        ConnectServer();
    }

    /// <summary>
    /// Null means the server may be entered, and that goes for all states but these two. A closed
    /// server gives its own description if it has one, else the standard text.
    /// </summary>
    static string? WhyClosed(ServerInfo server) => server.State switch
    {
        ServerInfo.SERVER_STATE_CLOSE => server.StateDesc.Length > 0 ? UILabel.Literal(server.StateDesc) : Word("LoginView_2000"),
        ServerInfo.SERVER_STATE_PREPARE_OPEN => string.Format(Word("LoginView_2100"), UILabel.Literal(server.OpenTime)),
        _ => null,
    };

    public void ConnectServer()
    {
        if (Info is not { } server) return;
        float now = (float)Platform.Clocks.Real;
        // A try accepted at 100.0 blocks one at 102.5, while one at 103.0 passes. A failed link or
        // a start time of 0 lets the next try through at once.
        if (AppNet.gameNet.GetNetStatus() != "linkFail" && startConnectTime != 0 && now - startConnectTime < ConnectGuard)
        {
            MyDebug.Log(Word("LoginView_3800"));
            return;
        }
        // Only an accepted try moves the time, so tapping on and on does not lengthen the wait.
        startConnectTime = now;
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_CONNECT_SERVER_START);
        LoginMode.Instance.userName = accountInput.value;
        (AppNet.ip, AppNet.port) = (server.IP, server.Port);
        AppNet.main.isHeartBeatError = false;
        AppNet.gameNet.connect(server.IP, server.Port);
        LoginMode.Instance.serverId = server.Id;
        LoginMode.Instance.serverName = server.Name;
    }

    /// <summary>
    /// Logs a tap with the server id in LoginMode. ConnectServer sets that one, so a server that
    /// was only chosen in Info does not appear here yet.
    /// </summary>
    static void Report(string key) => AppStart.Setlog(LanguageManager.GetWord(key), 0, LoginMode.Instance.serverId.ToString(CultureInfo.InvariantCulture), GameConst.LOAD_STEP_URL, false);

    // ---- the queue before a full server

    public SceneObject? getQueueRoot() => gameObject == null ? null : queue;

    /// <summary>
    /// Opens the panel without any numbers; DoQueueInfo fills them in but does not open it.
    /// </summary>
    public void DoQueue()
    {
        if (gameObject == null) return;
        queueServer.SetLiteral(Info?.Name ?? "");
        // Until the server has told the place; what stands there may be that of an earlier queue.
        ShowQueueUnknown();
        queue.Active = true;
    }

    public void DoQueueInfo(int num, int pos, int time, int max)
    {
        if (gameObject == null) return;
        // A num above max counts as no usable answer, and the texts for an unknown place and time
        // are shown.
        if (num > max)
        {
            ShowQueueUnknown();
            return;
        }
        queuePlace.text = Word("LoginView_3200", pos, num);
        // The time is in seconds, and what is left below a minute is dropped: 3900 gives 1 hour
        // and 5 minutes, 7200 gives 2 hours and 0 minutes, and 45 gives neither, which has a text
        // of its own.
        int hours = time / 3600, minutes = time % 3600 / 60;
        string wait = hours == 0 && minutes == 0 ? Word("LoginView_3300")
            : (hours > 0 ? hours + Word("LoginView_3400") : "") + minutes + Word("LoginView.Minutes");
        queueTime.text = string.Format(Word("LoginView_3500"), wait);
    }

    void ShowQueueUnknown() => (queuePlace.text, queueTime.text) = (Word("LoginView_3000"), Word("LoginView_3100"));

    /// <summary>The wait is over, whether the player was let in or not.</summary>
    public void EndQueue() => getQueueRoot()?.Active = false;

    public override void Update()
    {
        // A lost connection ends the wait as well; hiding a panel that is already hidden changes
        // nothing.
        if (!AppNet.main.connected) EndQueue();
    }

    public void CancelQueue(SceneObject? go)
    {
        EndQueue();
        // The next server can be tried at once.
        startConnectTime = 0;
        AppNet.main.QueueStop();
    }

    void SwitchQueue(SceneObject? go)
    {
        // The place in the queue is given up before the choice opens, so closing the choice does
        // not lead back to it.
        CancelQueue(go);
        ServerOnClick(go);
    }

    // ---- announcement and account

    public void AnnounceOnClick(SceneObject? go)
    {
        Report("LoginView_4000");
        UpdateAnnounceControl.Instance.ShowAnnounce(true);
    }

    public void OnChangeAccBtnClick(SceneObject? go)
    {
        // Two builds show the login of the SDK, those that allow a change of user sign out, and
        // the rest open the user centre. The message below appears in all cases.
        if (GameConst.IsZentraTw() || GameConst.IsVerso_iOS()) AppNet.main.ShowSDKLoginView(true);
        else if (GameConst.IsShowChangeUser()) Main.MySDKManager?.SDKLogout();
        else Main.MySDKManager?.SDKUserCenter();
        if (GameConst.IsYingYongBao()) AppNet.main.TecentLogined = false;
        MessageManager.Show(Word("LoginView_2900"));
    }

    public void ChangeUserNameOnClick(SceneObject? go)
    {
        // In a debug run the account is typed into the field, so there is no channel account to
        // change.
        if (AppStart.IsDebug()) return;
        if (Main.MySDKManager?.SDKType is "_000064" or "_009999") Main.MySDKManager.SDKLogout();
        else Main.MySDKManager?.SDKUserCenter();
        if (GameConst.IsYingYongBao()) AppNet.main.TecentLogined = false;
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        CommonShowInfoView.Instance.CloseView();
        UpdateAnnounceView.Instance.Dismiss();
        // Also ends a wait for files. If the film was showing, this starts the login music again.
        StopVideo();
        isRelogin = false;
        // Clears only an effect that has arrived; OnBgEffectCreated deals with one that is still
        // on its way.
        bgEffect?.Clear(true);
        bgEffect = null;
        base.HandleBeforeCloseView();
    }

    /// <summary>The chosen server outlives the window: who comes back from the roles finds it again.</summary>
    public override void Destroy()
    {
        // Lets go of the picture, so that the destroyed window no longer refers to it.
        if (logoTexture.Alive()) logoTexture.mainTexture = null;
        Instance.Info = Info;
        base.Destroy();
    }
}
