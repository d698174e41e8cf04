namespace Realm.Game.App;

// Back to the state before the first login, without a restart.
public sealed partial class Main
{
    public void ClearData(bool clearSocket)
    {
        CoroutineManager.StopAllCoroutine();
        // After that, or it would be stopped itself.
        Platform.Tasks.Start(AssetManager.Instance.UnloadAssets(all: true, excludeMe: true));
        BeginSession();
        EndRequests();
        StoryActionMgr.Instance.DropStory();
        StoryActionMgr.Instance.ClearData();
        FunOpenMgr.Instance.StopFlyTask();
        GuideScriptManager.Instance.Forget();
        MeVo.instance.StateFlag = 0;
        MyCamera.Instance?.toNormal();

        WaitingView.Instance.CloseView();
        RulesView.instance.Clear();
        PendingRewards.Forget();
        StartLoadingView.Instance.CloseImediately();
        MainView.Instance.CloseView();
        MainView.Instance.ClearData();
        RoleCreateView.Instance.OnlyCloseView();
        // Pop-ups that wait for a result of the old character.
        RoleMode.DelayShows = RoleMode.DelayShowsType.none;
        SynthesisTips.Instance.closedCallback = petSynthesisTips.Instance.closedCallback = FightElfCombineTipsView.Instance.closedCallback = null;
        ViewManager.CloseAllView(force: true);

        if (clearSocket)
        {
            connected = isReConnect = hasSelectRole = isAutoReconnecting = awaitsDecision = isHeartBeatError = false;
            // Whoever waits to reconnect would do it for the next player.
            Platform.Timers.Cancel(AutoReconnectServer);
            EndConnectionTasks();
            NewSocket();
            LoginMode.Instance.commonAuthKey = "";
            LoginMode.Instance.ServerUpdateVersion = 0;
        }
        EquipList.ReLoginTag = true;
        AppMap.Instance.me?.Dispose();
        AppMap.Instance.me = null;
        AppMap.Instance.dispose();
        LoginControl.Instance.setUnOpenRoleCreateView();
        MainTopGongNengView.Instance.ShowView(false);
        EffectMgr.Instance.Clear(true);
        ChatMode.Instance.ClearCache();
        SoundMgr.Instance.StopAll();
        SoundMgr.Instance.Clear();
        TaskNavigator.Instance.ClearData();
        MainTopLeftView.Instance.ResetFunOpenState();

        Leaving.All();

        handlerList.Clear();
        // What the old character was told is nothing to the next one.
        netDataList.Clear();
        ClearControl();
        OpenLevelLimitManager.ClearDicData();
        ClearMode();
        LoginControl.Instance.ReNet();
        TrapSpawnMgr.instance.stop();
        MapMode.Instance.IsFirstInToScene = true;
        AppFacde.Init();
        StoryMode.Instance.Init();
        GoodsControl.Instance.isFirstUpdateGoodsInfo = true;
        MeVo.ClearInstance();
        FunOpenMgr.Instance.Clear();
        MapParser.Instance.ResetMap();
        MapParser.Instance.HideMap();
        MapControl.Instance.NeedCallCopyInfo = true;
    }

    /// <summary>The login Control stays; its being sent away is forgotten.</summary>
    public static void ClearControl()
    {
        foreach (var control in controls.ToArray())
        {
            if (control is LoginControl kept) kept.IsKicked = false;
            else ((IClear)control).Clear();
        }
        // It is not made anew, so it would not come back by itself.
        var login = LoginControl.Instance;
        controls.RemoveAll(control => control != login);
    }

    /// <summary>The two Modes of the login clear themselves and stay.</summary>
    public static void ClearMode()
    {
        foreach (var mode in modes.ToArray()) ((IClear)mode).Clear();
        object[] kept = [LoginMode.Instance, UpdateAnnounceMode.Instance];
        modes.RemoveAll(mode => !kept.Contains(mode));
        if (Scripts.MyXLua.luaenv != null) Scripts.MyXLua.ClearAllLuaMode();
    }

    /// <summary>The list of roles has come; scripts can add what a change of character needs.</summary>
    public void ClearOnChangePlayer() { }
}
