namespace Realm.Game.Scene.Entry;

// The road onto a map: from the server's answer to the moment in which its scenery stands.
public partial class MapControl
{
    /// <summary>Seconds for which one sees the player vanish before the map changes.</summary>
    const float LeaveTime = 0.7f;

    /// <summary>After a logout or a lost connection: the next map asks for the quests anew.</summary>
    public bool NeedCallCopyInfo;
    public bool CanChangeBody = true;
    public bool cacheIsHalfAi;

    /// <summary>The timer that will load the next map.</summary>
    int changeMapId;
    /// <summary>The server waits to hear that the map is loaded.</summary>
    bool needCallLoadMapOk;

    /// <summary>From the server's word about a map until it stands.</summary>
    public bool IsLoadingMap => needCallLoadMapOk;

    /// <summary>The scene's camera; none before the first map.</summary>
    public MyCamera? MyCamera { get; private set; }

    /// <summary>The map whose scenery stands.</summary>
    public uint curMapId
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            CurMapVo = BaseDataMgr.instance.GetMapVo(value);
        }
    }

    public SysMapVo? CurMapVo { get; set; }
    /// <summary>The map of the quest dungeon that the player is in.</summary>
    public uint CurTaskCopyMapId { get; set; }

    /// <summary>Whether the player may go to another map.</summary>
    void Fun_4_1(INetData data)
    {
        isSceneFightOver = isSceneWon = false;
        var reply = data.Read<MapSwitchMsg_4_1>();
        if (reply.code != 0)
        {
            Refuse(reply);
            return;
        }
        MapMode.Instance.lastMapIsCopy = MapParser.Instance.isTeamDungeon;
        MapMode.Instance.ApplySceneInfo();
        StoryActionMgr.Instance.SkipAllActionScript();
        AppMap.Instance.me?.BreakAction();
    }

    void Refuse(MapSwitchMsg_4_1 reply)
    {
        MapMode.Instance.ShowChangeSceneEffect = false;
        TaskUtil.taskFlyVo.Clear();
        MapMode.Instance.IsChangingScene = false;
        // What was to follow this change must not follow the next phase or flight instead.
        MapMode.Instance.changeMapFunc = null;
        StartLoadingView.Instance.CloseView();
        if (reply.code is 5800 or 5801 && !WildBossRetryView.Instance.IsOpened) WildBossRetryView.Instance.OpenView(reply.code, reply.mapid);
        else if (reply.code == 5803) MessageManager.ShowError(UILabel.Literal(reply.name) + Word("MapControl_700"));
        else ErrorCodeManager.ShowError(reply.code);
    }

    /// <summary>Where the player is now.</summary>
    void Fun_4_2(INetData data)
    {
        var sight = data.Read<MapSightMsg_4_2>();
        uint mapId = sight.mapId;
        if (mapId == 0)
        {
            // The player stays where it is; only one who waits for this answer has to ask again.
            MyDebug.LogError("4/2 names no map");
            if (MapMode.Instance.IsChangingScene && !IsLoadingMap && changeMapId == 0) LoadFailed();
            return;
        }
        ushort phase = Math.Max((ushort)1, sight.phase);        // 0 leaves it open, and they count from 1
        float delay = 0;
        MapSteps.Run("leaving the map", () =>
        {
            TestLog("1");
            if (!MapMode.Instance.ShowChangeSceneEffect || AppMap.Instance.me is not { } me) return;
            me.ShowTransEffect(1);
            delay = LeaveTime;
        });
        AppStart.StepLog(GameConst.LOAD_STEP_URL, GameConst.START_STEP_ENTER_SCENE);
        cacheIsHalfAi = false;
        if (MapMode.Instance.IsFirstInToScene)
        {
            MapSteps.Run("the first map", ResetFirstIntoScene);
            MapSteps.Run("the first requests", AppFacde.InitAfterIntoScene);
        }
        var vo = MeVo.instance;
        vo.preMapId = MapParser.Instance.MapId;
        vo.monWave = sight.lastMonWave;
        vo.X = TileConstant.ToPiexls(sight.x);
        vo.Y = TileConstant.ToPiexls(sight.y);
        vo.fightCamp = sight.camp;
        vo.mapId = mapId;
        MapType = BaseDataMgr.instance.GetMapVo(mapId)?.type ?? MapTypeConst.NONE_MAP;
        MapMode.CUR_MAP_PHASE = phase;
        MapSteps.Run("the way to the next map", () =>
        {
            SystemSettingMode.Instance.AutoRevive = false;
            ChangeJobTaskModel.Instance.ClearInspierInfo();
            AppMap.Instance.me?.SetAIStateByMapId(mapId, true);
            if (MapType is not (MapTypeConst.CITY_MAP or MapTypeConst.WILD_BOSS_MAP)) return;
            Show(ViewTree.battle, false);
            MapSteps.After(0.1f, OpenTaskNavigator);
        });
        TestLog("2");

        // The newest answer counts, also when one still waits for the player to vanish.
        Platform.Timers.Cancel(changeMapId);
        changeMapId = 0;
        if (delay == 0) ReadyLoadMap(mapId, phase);
        else
            changeMapId = MapSteps.After(delay, () =>
            {
                changeMapId = 0;
                ReadyLoadMap(mapId, phase);
            });
    }

    static void OpenTaskNavigator() => TaskNavigator.Instance.OpenView();

    static void Show(SceneObject? layer, bool visible)
    {
        if (layer.Alive()) layer.Active = visible;
    }

    public void ResetFirstIntoScene() => TaskNavigator.Instance.ShowGuide(false);

    public void ReadyLoadMap(uint mapId, ushort phase)
    {
        LoadMap(mapId, phase);
        MapSteps.Run("who follows the map", MapMode.Instance.OnChangeMap);
        MapSteps.Run("the time of arrival", PingView.Instance.ResetEnterScene);
    }

    /// <summary>Stops everything that belongs to the old scene and loads the new one.</summary>
    public void LoadMap(uint mapId, uint phase)
    {
        var parser = MapParser.Instance;
        needCallLoadMapOk = true;
        EndPhaseTask();
        // A new phase, or the map after a lost connection, comes without the answer that gives a story up.
        MapSteps.Run("the story of the old map", StoryActionMgr.Instance.SkipAllActionScript);
        MapSteps.Run("pets of the old map", MeVo.instance.ClearController);
        MapMode.WaitRefreshMonster = true;
        MapSteps.Run("players of the old map", () =>
        {
            PlayerMgr.Instance.stop();
            PlayerMgr.Instance.Clear();
        });
        MapSteps.Run("sounds of the old map", SoundMgr.Instance.Clear);
        MapSteps.Run("monsters of the old map", MonsterMgr.Instance.stop);
        MapSteps.Run("people of the old map", NpcMgr.Instance.stop);
        MapSteps.Run("random traps of the old map", TrapSpawnMgr.instance.stop);
        MapSteps.Run("things of the old map", MapElemsMgr.Instance.stop);
        MapSteps.Run("floating texts", HeadInfoItemManager.Instance.Clear);
        MapSteps.Run("effects of the old map", () => EffectMgr.Instance.Clear(false));
        MapSteps.Run("the clicked actor", ClickEventHandler.RemoveClicker);
        if (!MapMode.Instance.IsFirstInToScene) MapSteps.Run("waiting packages", AssetManager.Instance.ClearWaitingAssetsBundles);

        MapMode.Instance.EnterMapId = mapId;
        MapMode.Instance.lastMapId = parser.MapId;
        MyCamera?.IsRuning = false;
        if (phase != parser.Phase || mapId != parser.MapId) MapSteps.Run("looks of the old map", ModelEffectManager.Clear);
        // After a logout the record is still that of the last character's map.
        if (parser is { MapId: not 0, MapVo: { type: MapTypeConst.MMO_COPY_MAP, subtype: MapTypeConst.ZORKDOOR } }) LeaveGateBoss();
        MapSteps.Run("the revive view", () =>
        {
            if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
        });
        TestLog("3");
        pickList.Clear();
        dropDic.Clear();
        entered.Clear();
        MapMode.Instance.waitMonList.Clear();

        parser.LoadMap(mapId, phase, MapCallback);
        AutoRoad.intance.Init();
    }

    /// <summary>Who leaves the boss behind the gate waits longer each time.</summary>
    static void LeaveGateBoss()
    {
        var state = ZazeDoorBossMode.Instance;
        int times = state.downTimes++;
        state.downTime = ServerTime.Instance.Timestamp + times switch { 0 => 10, 1 or 2 => times * 5 + 10, _ => times * 10 };
    }

    /// <summary>The map cannot be shown. The player hears it and can ask for it again.</summary>
    public void LoadFailed()
    {
        MapMode.Instance.IsChangingScene = needCallLoadMapOk = false;
        string text = Word("MapParser_300");
        StartLoadingView.Instance.SetLoadText(text);
        ConfirmMgr.Instance.ShowOkAlert(text, "MAP_RETRY", MapMode.Instance.ApplySceneInfo);
    }

    public void MapCallback(uint mapId)
    {
        MapSteps.Run("the loading view", () => StartLoadingView.Instance.SetProgress(4, 100));
        MapSteps.Run("tips", TipsManager.Instance.CloseAllTips);
        MapSteps.Run("the player's bar", () => PlayerMgr.UpdateBloodSliderInfo(AppMap.Instance.me));
        MapSteps.Run("stories", () => StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY));
        MapMode.Instance.MyPetOperationMode = MapMode.PET_OPERATION_MODE_FOLLOW;
        MapMode.Instance.reviveNum = 0;
        MapSteps.Run("the quest's dungeon", () => CurTaskCopyMapId = TaskModel.Instance.TaskCopyMapId);
        MapSteps.Run("music", () =>
        {
            SoundMgr.Instance.StopAll();
            SoundMgr.Instance.PlaySceneAudio(GetMapBackMusicName(mapId, MapParser.Instance.Phase), true);
        });
        MapSteps.Run("things of the map", MapElemsMgr.Instance.Reset);
        TestLog("7");
        if (isfly) AutoRoad.intance.ClearRoadPath();
        isfly = false;
        ChangeSceneOk();
    }

    /// <summary>One for each phase; without one of its own a phase has the first.</summary>
    public string? GetMapBackMusicName(uint mapId, uint phase)
    {
        if (mapId == 0) return null;
        string[] names = StringUtils.GetValueListFromString(BaseDataMgr.instance.GetMapVo(mapId)?.bgMusic ?? "");
        return names.Length == 0 ? null : names[phase >= 1 && phase <= names.Length ? phase - 1 : 0];
    }

    public void CallLoadMapOk() => Send(Module_4.write_4_3());

    /// <summary>Tells the server once for each load that the map can be filled.</summary>
    public void TryCallLoadMapOk()
    {
        if (!needCallLoadMapOk) return;
        needCallLoadMapOk = false;
        CallLoadMapOk();
    }

    /// <summary>The player stepped onto a transfer point.</summary>
    public void changeSceneByTransPoint(MapTransferVo? transferVo)
    {
        if (transferVo == null) return;
        if (MapParser.Instance.IsBabelTower)
        {
            BabelTowerControl.Instance.Request_128_2((byte)transferVo.tar_Map);
            return;
        }
        if (BaseDataMgr.instance.GetDataById<SysTransPosVo>(transferVo.id) is not { type: MapTransformConst.POS_TYPE_CITY })
        {
            if (CurMapVo?.type is not (MapTypeConst.COPY_MAP or MapTypeConst.MMO_COPY_MAP)) return;
            if (MapMode.CanGoToNextPhase)
            {
                MapMode.Instance.changePhase(MapMode.NEXT_MAP_PHASE);
                return;
            }
        }
        MapMode.Instance.changeScene((uint)transferVo.tar_Map, isBornPlace: false, transferVo.tar_tx, transferVo.tar_ty);
    }

    public void ResetDataBeforeChangeScene()
    {
        MapMode.CanGoToNextPhase = false;
        MapMode.AutoChangeMap = false;
        MapMode.StartAutoMove = false;
        MapMode.WaitRefreshMonster = false;
        MapMode.DisableInput = false;
    }

    /// <summary>Marks the stages of the road in the log of a test build.</summary>
    public void TestLog(string tag)
    {
        if (AssetManager.Instance.isTest()) MyDebug.LogError("error:" + tag);
    }
}
