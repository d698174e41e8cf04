/*
 * Brings the game back to life once a new map has loaded. ChangeSceneOk works through a list of
 * named steps: it starts the managers of monsters, players and things, then handles the camera,
 * stories, views and the player, and at last the loading view. Late steps hand over to other
 * methods here: EnterKind sets views by the map's type, CreateOpponents picks opponents, and GoOn
 * resumes a walk across maps. They share flags on MapMode, the current map as MapParser sees it
 * and the mapId of MeVo. Several steps undo or override earlier ones, so their order matters.
 */
namespace Realm.Game.Scene.Entry;

// The scene stands: everything that follows, in its order. Each step is on its own, so that one that fails costs itself only.
public partial class MapControl
{
    public void ChangeSceneOk()
    {
        var mode = MapMode.Instance;
        var parser = MapParser.Instance;
        bool first = mode.IsFirstInToScene;
        // Lowered before the steps run, because PlayMonsterDeadStory skips its story and calls
        // back at once while this is set.
        mode.IsChangingScene = false;
        MapSteps.Run("telling the server", TryCallLoadMapOk);

        MapSteps.Run("bullets of the old map", EffectMgr.Instance.EndBullets);
        MapSteps.Run("monsters", MonsterMgr.Instance.start);
        MapSteps.Run("players", PlayerMgr.Instance.start);
        MapSteps.Run("people", NpcMgr.Instance.start);
        MapSteps.Run("random traps", TrapSpawnMgr.instance.start);
        MapSteps.Run("things", MapElemsMgr.Instance.start);
        MapSteps.Run("the team's map", () =>
        {
            if (!TeamMode.Instance.IsTeamNull() && TeamMode.Instance.MyTeamInfo is { } team)
                TeamControl.Instance.ChangeMap(parser.MapId, team.minLvl, team.maxLvl);
        });
        MapSteps.Run("the camera", () =>
        {
            // The camera is built on a first entry or when none exists yet; otherwise the existing
            // one is only put back into position.
            if (first || MyCamera == null) InitMyCamera();
            else MyCamera.InitPos();
            // A quest that crosses maps gets its key reset once per request, since the flag is
            // lowered with it. On a first entry the flag is left as it was.
            if (first || !TaskModel.Instance.ChangeMapAndAutoTask) return;
            TaskNavigator.Instance.ResetTaskKey();
            TaskModel.Instance.ChangeMapAndAutoTask = false;
        });
        MapSteps.Run("the entry story", () =>
        {
            // Has to be lowered before the entry story is tried: CanPlayCopyStory refuses while
            // InStory is set, so a value left from the last map would skip the story and go
            // straight to StartBattle.
            MapMode.InStory = false;
            PlayEnterSceneStory();
        });
        MapSteps.Run("stories and guides", () =>
        {
            LoginControl.Instance.IgnoreDelay = true;
            GuideScriptManager.Instance.CacelGuideState();
            StoryMode.Instance.ClearData();
            StoryMode.StoryCanOperate = true;
            StoryActionMgr.Instance.ClearData();
        });
        MapSteps.Run("the main screen's parts", () =>
        {
            MainView.Instance.UpdateCommonViewVisible();
            MainView.Instance.skillView?.OnChangeScene();
            MainView.Instance.CloseView();
            GoodsGuideToGetModel.Instance.ClearStack();
            if (parser.IsSpecialChangeMapType) WaitingView.Instance.CloseView();
        });
        MapSteps.Run("quests and mail after a new login", () =>
        {
            if (!NeedCallCopyInfo) return;
            // Cleared ahead of the two calls, so that a failure in one of them does not repeat
            // both on the next map.
            NeedCallCopyInfo = false;
            TaskModel.Instance.GetTaskInfo();
            MailMode.Instance.StartTips();
        });
        MapSteps.Run("states of the last map", () =>
        {
            MPAutomaticKillMode.Instance.isMyCopyMap = false;
            CanChangeBody = true;
            ArenaControl.Instance.OnChangeScene();
            GoodsControl.Instance.isFirstUpdateGoodsInfo = false;
            MonsterMgr.Instance.lockKey = null;
            mode.dropId.Clear();
            DamageCheck.isFirstMeAttack = true;
            CameraEffectManager.NormalAttackShake();
        });
        // Shared by the steps below. Both map and me may be null, which the steps allow for
        // through patterns and null-conditional calls.
        var vo = MeVo.instance;
        var map = BaseDataMgr.instance.GetMapVo(vo.mapId);
        var me = AppMap.Instance.me;
        MapSteps.Run("companions", () =>
        {
            vo.ReCreateFollowLove();
            MainView.Instance.skillView?.ResetGuide();
            // A missing map row counts as one without with_trump, so the player's pet is reset as
            // on an ordinary map.
            if (map is { with_trump: true })
            {
                mode.needShowMlBD = mode.needShowRobotMLBD = true;
                vo.SetPetList(null, true);
            }
            else me?.ResetPet(true);
            me?.CreateDeedSpriteDisplay();
            me?.CreateGuarderDisplay();
        });
        MapSteps.Run("the battle's drops", () => BattleView.Instance.InitDropInfo());
        // PlayFightStageStory turns this off and FightStage turns it on again. Setting it here
        // covers a fight story whose end did not come before the map changed.
        MonsterMgr.CanSetAi = true;
        MapSteps.Run("guides", () => GuideSkillOpen.Instance.ChangeSceneOk());
        MapSteps.Run("statistics", StatisLog.ChangeSceneOk);
        MyCamera?.Reset();
        MapSteps.Run("the chat", () => ChatView.Instance.CloseView());
        MapSteps.Run("windows that open by themselves", () => AutoPopPanelControl.Instance.Begin());
        // When no story plays, StartStage has already opened the main view during the entry story
        // step, but the step for the main screen's parts closed it afterwards, so it is opened
        // again here.
        MapSteps.Run("the main screen", OpenMainView);
        MapSteps.Run("the right side", () => MainRightView.Instance.OnChangeScene());
        MapSteps.Run("the left side", () => MainLeftView.Instance.OnChangeScene());
        MapSteps.Run("the upper left", () => MainTopLeftView.Instance.OnChangeScene());
        MapSteps.Run("the battle view", () =>
        {
            // Decides first whether the battle view is open; only then is the view told of the new
            // map.
            CheckBattleView();
            BattleView.Instance.OnChangeScene();
            MainView.Instance.skillView?.UpdateBtnChangeModeState();
        });
        MapSteps.Run("the player", () =>
        {
            // A missing map row also passes this test, as null differs from CITY_MAP. The loop
            // takes the player and then its solo pets: with two pets in the list three caches are
            // emptied, with an empty list just the player's own.
            if (map?.type != MapTypeConst.CITY_MAP)
                foreach (var side in (DisplayVo[])[vo, .. vo.SoloMapPetList])
                {
                    side.CacheDamageVo.Clear();
                    // What was taken in earlier fights is no part of this one's result.
                    side.CacheDamageVo.Def = 0;
                }
            me?.InitGoName();
            // On a wild map the step ends here, so the follow target and its tips survive the
            // arrival; elsewhere both are dropped.
            if (parser.IsWildMap || me == null) return;
            me.FollowTarget = Vector3.Zero;
            MainBottomView.Instance.ShowTeamFollowTips(false);
        });
        MapSteps.Run("who came dead", () =>
        {
            // The double negative leaves both when there is no player display and when DeathTime
            // is 0. Only a display with a recorded death goes on.
            if (me is not { DeathTime: not 0 }) return;
            // A lost connection came between the death and the way back: either the server has raised the player, or it is asked again.
            if (me.IsDie) me.DoDeath();
            else me.Relive();
        });
        // Runs after the general view steps above, so that what EnterKind opens or closes for this
        // type of map prevails over them.
        MapSteps.Run("what this kind of map needs", () => EnterKind(map));
        MapSteps.Run("opponents and companions of the map", () => CreateOpponents(map));
        MapSteps.Run("stand-ins for players", () => PlayerRobotMgr.Instance.CreateRobot());
        // Nothing in this method lowers the flag before this point, so code called by the steps
        // above can still tell a first entry from a later one.
        mode.IsFirstInToScene = false;
        MapSteps.Run("marks of quests", parser.SetNpcTaskEffect);
        MapSteps.Run("the player's feet", SetMeFootEffect);
        MapSteps.Run("the role's panel", () => MainBottomLeftView.Instance.RoleLocked = false);
        MapSteps.Run("arrival", mode.OnChangeMapOver);
        MapSteps.Run("the time of arrival", PingView.Instance.ResetEnterScene);
        MapSteps.Run("the window asked for in the dungeon", OpenPanelAfterDungeon);
        MapSteps.Run("windows that are always open", () =>
        {
            // Those without a layout have nothing to show yet.
            if (CollectView.Instance is { IsOpened: false } collect) collect.OpenView();
            if (!NoticeController.Instance.IsOpened) NoticeController.Instance.OpenView();
            if (!ChatLaBaView.Instance.IsOpened) ChatLaBaView.Instance.OpenView();
        });
        TestLog("9");
        MapSteps.Run("quest clicks", TaskUtil.ResetStatus);
        MapSteps.Run("memory of the way", Platform.SceneReady);
        // GoOn normally closes the loading view itself, in some cases after a delay. If it fails,
        // nobody else here would do so and the view would stay over the map, hence the check of
        // the result.
        if (!MapSteps.Run("going on across maps", GoOn)) StartLoadingView.Instance.CloseView();
        MapSteps.Run("the first payment", OfferFirstPayment);
        MapSteps.Run("ways out of a story", () =>
        {
            if (parser.IsStoryCopy()) AppMap.Instance.SetAllMapPointVisible(false);
            if (parser.IsFirstMap) StoryControl.Instance.QueryStory();
        });
        if (mode.ShowChangeSceneEffect) MapSteps.Run("arriving", () => me?.ShowTransEffect(2));
        // Lowered whether or not the effect could be shown, so one request yields at most one
        // attempt.
        mode.ShowChangeSceneEffect = false;
        MapSteps.Run("gifts for a level", () => RoleMode.Instance.CheckSpecailLevelGift());
    }

    /// <summary>
    /// Acts on the type in the map row. A null row, or a type without a case, changes nothing and
    /// leaves the views as the earlier steps set them.
    /// </summary>
    void EnterKind(SysMapVo? map)
    {
        var parser = MapParser.Instance;
        uint mapId = MeVo.instance.mapId;
        switch (map?.type)
        {
            case MapTypeConst.CITY_MAP:
                TaskControl.Instance.EnterCityAutoTask();
                break;
            case MapTypeConst.COPY_MAP or MapTypeConst.CROSS or MapTypeConst.MMO_COPY_MAP:
                // The three types share this case but not the points: a COPY_MAP gets them in any
                // event, CROSS and MMO_COPY_MAP only when one of the parser's flags holds.
                if (map.type == MapTypeConst.COPY_MAP || parser.IsGoldCopy || parser.IsConvoyMap || parser.isTeamDungeon || parser.IsSiege
                    || parser.IsBabelTower || parser.IsGuildWar) CreateMapPoint(mapId);
                if (MapMode.Instance.lastMapId == MapTypeConst.MiningWarBattleMap) PetControl.Instance.requset1();
                // Going from one dungeon directly into another keeps the open views; coming from
                // elsewhere closes them.
                if (!MapMode.Instance.lastMapIsCopy) ViewManager.CloseAllView();
                Show(ViewTree.battle, true);
                // Both stories triggered by falling HP are armed anew for this visit.
                CanPlayHeroHpChangeStory = CanPlayMonsterHpChangeStory = true;
                MainTopGongNengView.Instance.ShowView(false);
                CopyClearManager.Instance.overMapId = mapId;
                SpeechMgr.Instance.PlayEnterCopySpeech();
                comeInPhaseFunc();
                break;
            case MapTypeConst.SPECIAL_MAP:
                ViewManager.CloseAllView();
                BattleView.Instance.OpenView();
                // StartStage may have let the waiting monsters in already; this call then finds an
                // empty list and returns.
                RefreshMonster();
                break;
            case MapTypeConst.WILD_BOSS_MAP:
                EnterField(mapId);
                break;
            case MapTypeConst.QUIZ_MAP:
                CloseForEvent();
                OpenMainView();
                break;
            case MapTypeConst.MARRY_MAP_TYPE:
                NpcDialogView.Instance.CloseView();
                CloseForEvent();
                MainTopGongNengView.Instance.ShowView(false);
                // While the story plays the main view stays hidden, and EndMarryStory opens it and
                // resumes the dungeon as the callback. Without a story the same two calls are made
                // at once.
                if (StoryControl.Instance.PlayEnterSceneStory(parser.MapId, EndMarryStory)) CloseMainView();
                else
                {
                    OpenMainView();
                    CopyMode.Instance.ResumeCopy();
                }
                break;
            case MapTypeConst.GUILD_MAP_TYPE:
                NpcDialogView.Instance.CloseView();
                CloseForEvent();
                OpenMainView();
                GuildMode.Instance.GetGuildAnimalInfo();
                if (TransPowerMode.Instance.state == TransPowerMode.Agreed) TransPowerControl.Instance.requset5();
                break;
            case MapTypeConst.LOVE_MAP:
                NpcDialogView.Instance.CloseView();
                CloseForEvent();
                CloseMainView();
                break;
            case MapTypeConst.PARTY_MAP:
                NpcDialogView.Instance.CloseView();
                CloseForEvent();
                OpenMainView();
                break;
        }
    }

    /// <summary>
    /// Field maps show the city views, and the battle views beside them only where isHangUpOnline
    /// is set. The second half decides whether the main quest should take the player further.
    /// </summary>
    void EnterField(uint mapId)
    {
        CreateMapPoint(mapId);
        // Where the player fights unattended, the battle view tells what that brings.
        bool battle = MapParser.Instance.isHangUpOnline;
        if (!battle) BattleView.Instance.CloseView();
        Show(ViewTree.city, true);
        Show(ViewTree.battle, battle);
        TeamCopyMode.Instance.EnterSceneOk();
        LootModel.Instance.CheckOpenState();
        TaskControl.Instance.EnterCityAutoTask();
        if (MapMode.Instance.lastMapId is MapTypeConst.ARENA_MAP or MapTypeConst.KINGWAR_MAP or MapTypeConst.MiningWarBattleMap) PetControl.Instance.requset1();
        // Only a main quest that can be handed in and has subType 6 goes on from here; with any
        // other, or none, the arrival is complete.
        if (TaskModel.Instance.CurrentMainTaskVo is not { CanCommit: true, SysTaskVo.subType: 6 } quest) return;
        // Its own click has led here, and goes on from here. An experience quest that is under way would lead elsewhere.
        if (TaskUtil.taskFlyVo.task == quest || TaskUtil.Errand == quest && (MapMode.Instance.changeMapFunc != null || AutoRoad.intance.rolePaths.Count > 0))
        {
            // The condition groups as the flight's quest, or the errand together with a pending
            // action or a remaining path. An errand with changeMapFunc null and no rolePaths
            // therefore does not end here, but falls through to the new search below.
            MapMode.Instance.needAutoTask = false;
            return;
        }
        // A pending action of another goal is dropped before the search starts, otherwise it could
        // still pull the player elsewhere.
        MapMode.Instance.changeMapFunc = null;
        ViewManager.CloseAllView();
        MapSteps.After(0, () => TaskModel.Instance.AutoFindTask(false));
    }

    /// <summary>
    /// Each case that calls this goes on to open or close the main view itself, so that choice is
    /// not made here.
    /// </summary>
    static void CloseForEvent()
    {
        ViewManager.CloseAllView();
        GuideView.Instance.CloseView();
        BattleView.Instance.CloseView();
    }

    void EndMarryStory()
    {
        OpenMainView();
        CopyMode.Instance.ResumeCopy();
        MapSteps.After(0, () =>
        {
            // Tested when the delayed action runs, not when it is scheduled, since the quit button
            // may be missing, gone or hidden by then. The guide starts only if the button can
            // really be seen.
            if (MainView.Instance.btnQuit is { } quit && quit.Alive() && quit.Owner.ActiveInTree)
                GuideScriptManager.TriggerGuideForTest(GuideType.GuideQuitMarry);
        });
    }

    /// <summary>Those whom the client itself puts onto maps of duels; the first that fits.</summary>
    void CreateOpponents(SysMapVo? map)
    {
        // The tests mix the mapId of MeVo with flags of the parser and may overlap, so moving a
        // branch can change the outcome. The map row counts only at the end: without with_robot,
        // or without a row, the challenger is cleared, and with it a robot is made if the teammate
        // is one.
        var parser = MapParser.Instance;
        uint mapId = MeVo.instance.mapId;
        if (mapId == MapTypeConst.ARENA_MAP || parser.ISContestMap)
        {
            ArenaMode.Instance.CountdownArena();
            CreateRoleChallenger(ArenaMode.Instance.vsPlayerAttr, mapId, true);
        }
        else if (parser.Is3_10) CreateRoleChallenger(BraveChallengeModel.Instance.VsVo, mapId, false);
        else if (mapId == MapTypeConst.ChallengeLootScore) CreateChallenger(LootModel.Instance.vsPlayerAttr);
        else if (parser.MapId == MapTypeConst.MiningWarBattleMap) CreateMiningPlayer(ArenaMode.Instance.vsPlayerAttr);
        else if (mapId == MapTypeConst.KINGWAR_MAP)
        {
            KingWarMode.Instance.CountdownArena();
            CreateRoleChallenger(KingWarMode.Instance.vsPlayerAttr, mapId, true);
        }
        else if (parser.Is2_42) CreateGuildSecretAreaPlayerVo();
        else if (parser.IsPVPMap) CreatePVPDuelEnemy();
        else if (map is not { with_robot: true }) ArenaMode.Instance.setChallenger(null);
        else if (TeamCopyMode.Instance.IsTeammateRobot()) createTeammateRobot();
    }

    static void OpenPanelAfterDungeon()
    {
        var asked = CopyMode.Instance.AfterExitCopyOpenPanelStruct;
        // An id below 1 means that nothing was asked for. The reset at the end writes 0, so a
        // request for panel 12 opens it on one arrival and the next arrival stops here.
        if (asked.PanelId < 1) return;
        ViewManager.CloseAllView();
        UIGuideConst.openByUIGuideID(asked.PanelId, asked.PanelData);
        CopyMode.Instance.SetAfterExitCopyOpenPanel(0, null);
    }

    /// <summary>The player sees the map, and walks on when the way leads further.</summary>
    void GoOn()
    {
        var road = AutoRoad.intance;
        // Tested before the path, so that steps left over in rolePaths are not walked on such a
        // map by the delayed CheckCrossMove.
        if (MapParser.Instance.MapVo is { type: MapTypeConst.WILD_BOSS_MAP, subtype: MapTypeConst.ELITE_COPY }) StartLoadingView.Instance.CloseView();
        else if (road.rolePaths.Count > 0)
        {
            TestLog("10");
            // The loading view covers the map for DelayCloseLoading and is closed before the walk
            // goes on.
            MapSteps.After(MapMode.DelayCloseLoading, () =>
            {
                TestLog("11");
                StartLoadingView.Instance.CloseView();
                road.CheckCrossMove();
            });
        }
        else StartLoadingView.Instance.CloseView();
        // Runs in all three cases, without waiting for the delayed close above. A null
        // LastTargetPoint means there is nowhere left to go.
        if (road.LastTargetPoint is { } last) road.GoOnOutside(last);
    }

    void OfferFirstPayment()
    {
        if (!showPay) return;
        // Cleared before the status is looked at, so the offer is used up even for a player whose
        // status is already HASGET.
        showPay = false;
        if (MallMode.Instance.firstPayStatus == MallMode.FirstPayStatus.HASGET) return;
        MallMainView.Instance.OpenView(MallMainView.OpenType.FirstPay);
        MapSteps.After(18, () => FristPayGiftView.Instance.CloseView());
    }
}
