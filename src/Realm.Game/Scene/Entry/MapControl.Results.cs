/*
 * Reacts to what the server reports about deaths, stage changes and the end of a map's fight.
 * Handlers read a message and pass it on: the player's own death goes to OnSelfDie, a monster's to
 * MonsterDeadFromServer. The finish message sets isSceneFightOver and isSceneWon and leads to
 * MapWon or MapLost, which pick the result by the kind of map. A stage change may play a story
 * first; EndStage then closes it, and EndStageStoryEnd opens the way to the next phase.
 * PreSortStoryPlay pauses the dungeon and must be answered by PostSortStoryStop.
 */
namespace Realm.Game.Scene.Entry;

// Deaths, the end of a stage, and how the fight on a map ended.
public partial class MapControl
{
    const uint ChallengeMap = 33, PracticeMap = 40001;
    /// <summary>
    /// FailedReason has two uses in MapLost: it is the server's code that is tested for and the
    /// reason handed to the fail view. KilledReason is passed by OnSelfDie.
    /// </summary>
    const int KilledReason = 2, FailedReason = 1, DungeonWithOwnFailure = 30;
    const int Duels = 3;
    const string FailedSound = "1006";
    const int AssistResult = 5, ResultTime = 10, BraveResultTime = 6;

    /// <summary>The map's fight is over.</summary>
    public bool isSceneFightOver, isSceneWon;
    /// <summary>In a dungeon or a duel that is not decided yet.</summary>
    public bool IsFighting => MapParser.Instance is { IsMiningWarMap: false } map && (map.IsAllCopyType || map.MapVo?.type == Duels) && !isSceneFightOver;

    // Deaths

    void Fun_4_13(INetData data)
    {
        var reply = data.Read<MapRoleDeadMsg_4_13>();
        if (AppMap.Instance.GetRoleDisplay(reply.id) is not { } player)
        {
            // A player without a display has nothing to animate, so only the record's HP is set to
            // 0 and no death event is raised.
            PlayerMgr.instance.getPlayer(reply.id)?.CurHp = 0;
            return;
        }
        RoleMode.Instance.DataUpdateWithParam(RoleMode.UPDATE_ROLE_DIE, reply.id);
        // No killer is read from this message, so null is passed; Fun_4_67 is the handler that
        // hands one on.
        if (player is MeDisplay) OnSelfDie(null, reply.reviveCount);
        else player.DoDeath();
    }

    void Fun_4_67(INetData data)
    {
        var reply = data.Read<MapBeKilledMsg_4_67>();
        OnSelfDie(reply.killer, reply.reviveCount);
    }

    /// <summary>
    /// Reached from both death messages. Without a display of the player nothing is recorded, not
    /// even the revive count.
    /// </summary>
    public void OnSelfDie(string? killer, byte reviveCount)
    {
        if (AppMap.Instance.me is not { } me) return;
        // The revive count and the killer are stored before DoDeath, so that whatever the death
        // sets off can already read them.
        MapMode.Instance.reviveNum = reviveCount;
        SkillMode.Instance.ClearMonHurtCache();
        me.BaseRoleVo?.CurHp = 0;
        // The record's HP may have led here already; what the server says of the killer is news.
        MapMode.Instance.killer = killer;
        me.DoDeath();
        me.Clear();
        // Outside a dungeon the death ends here; inside, the fail view also gets the number of
        // revives.
        if (CopyMode.Instance.isCopyMap(MapParser.Instance.MapVo)) CopyControl.Instance.OpenCopyFailView(KilledReason, reviveCount);
    }

    void Fun_4_66(INetData data)
    {
        var reply = data.Read<MapKillRoleMsg_4_66>();
        KillOtherView.Instance.OpenView(reply.target, reply.args == 1);
    }

    void Fun_4_39(INetData data)
    {
        // The notice matters only to the two involved: the killer gets a tip or a text depending
        // on the map, the victim a text, and everyone else nothing.
        var kill = data.Read<MapKillNoticeMsg_4_39>();
        if (kill.killerId == MeVo.instance.Id)
        {
            if (MapParser.Instance is { IsStarCraftMap: true } or { IsPUBGMap: true } or { IsBossMap: true } or { IsWildBossMap: true } or { IsZazeDoorBoss: true })
                MainView.Instance.ShowKillTip(kill.bekilledName, kill.bekilledJob, kill.bekilledSex, kill.bekilledTurnLvl);
            else Tell("MapControl_1000", kill.bekilledName);
        }
        else if (kill.bekilledId == MeVo.instance.Id) Tell("MapControl_1100", kill.killerName);

        // Puts the coloured name into the translated text, so a plain name such as Ann goes in as
        // [DB0606]Ann[-]. Literal is applied to the name alone, which leaves the codes around it
        // working as markup.
        static void Tell(string key, string name) =>
            MessageManager.Show(string.Format(LanguageManager.GetWord(key), $"[DB0606]{UILabel.Literal(name)}[-]"));
    }

    void Fun_4_20(INetData data)
    {
        var reply = data.Read<MapMultiBattleMonDeadMsg_4_20>();
        MonsterDeadFromServer(reply.id, reply.killer);
    }

    public void MonsterDeadFromServer(uint monsterId, ulong killer)
    {
        // Its explosion ends it.
        if (MonsterMgr.Instance.IsSelfBombing(monsterId)) return;
        string id = monsterId.ToString();
        if (AppMap.Instance.GetMonster(id) is not { Monster: { } vo } display)
        {
            // Without a display or its record there is no death to show and no monsterId to
            // report, so the entry is just removed.
            MonsterMgr.Instance.RemoveMonster(id);
            return;
        }
        // These three are told before the HP is looked at, so they hear of the death on either
        // path below.
        WorldServerModel.Instance.OnMonsterDieEvent(vo.monsterId);
        WorldServerModel.Instance.OnBossDied(vo.monsterId);
        DarkBossModel.Instance.OnMonsterDieEvent(vo.monsterId);
        // With HP already at 0 only the removal is left to do. With HP remaining, OtherDead
        // carries the death out.
        if (vo.CurHp == 0)
        {
            MonsterMgr.Instance.RemoveMonster(id);
            return;
        }
        DamageCheck.Instance.OtherDead(vo, display, 0, null, killer != 0);
        // Checked after OtherDead, which may have taken the display's object away. Only the
        // player's own kills raise the anger event.
        if (killer == MeVo.instance.Id && display.HasObject && display.body.Alive()) RoleMode.Instance.DataUpdateWithParam(RoleMode.UPDATE_MONSTER_ANGER, killer);
    }

    void Fun_136_5(INetData data)
    {
        var reply = data.Read<BossResultMsg_136_5>();
        MyDebug.Log($"boss result of type {reply.type} for guild {reply.guildId}; the player's is {MeVo.instance.guildId}");
        // The test against 0 keeps a reply without a guild from matching a player whose guildId is
        // also 0. Any result that is not an assist for the player's own guild goes to the general
        // view.
        if (reply.type == AssistResult && reply.guildId != 0 && reply.guildId == MeVo.instance.guildId) BossAssistView.Instance.OpenView(reply.ownerName, reply.customIcon, ResultTime);
        else BossFailView.Instance.OpenView(reply.ownerName, reply.ownerId, reply.type, reply.isSucc == 1, reply.customIcon, ResultTime);
    }

    // Stages

    void Fun_4_16(INetData data) => MapMode.Instance.MonAdaptRatioList = data.Read<MapMonAdpatRatioMsg_4_16>().list;

    void Fun_4_17(INetData data)
    {
        var reply = data.Read<MapEnterReqMsg_4_17>();
        MapMode.Instance.changeScene(reply.mapid, isBornPlace: false, reply.x, reply.y);
    }

    void Fun_4_19(INetData data)
    {
        MapMode.NEXT_MAP_PHASE = data.Read<MapSwitchNextPhaseMsg_4_19>().nextPhase;
        // Holds new monsters back until RefreshMonster lowers it in the next stage.
        MapMode.WaitRefreshMonster = true;
        MapMode.Instance.StopLeftTime();
        MonsterMgr.Instance.PositionIndex = MonsterMgr.Instance.WoodIndex = 0;
        // There are three ways on. If no story is allowed, the stage ends directly. If one is
        // allowed but does not start, EndStage finds its flag down and does the same. If one
        // plays, the dungeon is paused and EndStage follows as its callback.
        if (!CanPlayCopyStory(MeVo.instance.mapId)) EndStageStoryEnd();
        else if (!StoryControl.Instance.PlayEndStageStory(curMapId, MapParser.Instance.MapResouceIdPrev, EndStage)) EndStage();
        else
        {
            MapMode.InStageEndStory = endStageStoryPlaying = true;
            PreSortStoryPlay();
        }
    }

    /// <summary>
    /// InStory keeps a second story from starting inside a running one. The arena test looks at the
    /// parser's current map and ignores the argument, while the other two conditions use it.
    /// </summary>
    public bool CanPlayCopyStory(uint mapId) =>
        !MapMode.InStory && (isBeginnersCopy(mapId) || MapParser.Instance.MapId == MapTypeConst.ARENA_MAP || mapId == CurTaskCopyMapId);

    public void PreSortStoryPlay()
    {
        MapMode.InStory = true;
        CopyMode.Instance.PauseCopy();
    }

    public void EndStage()
    {
        // The flag tells a call after a story from a direct one, so the pause is lifted only if it
        // was set, and only once.
        if (endStageStoryPlaying)
        {
            endStageStoryPlaying = MapMode.InStageEndStory = false;
            PostSortStoryStop();
        }
        EndStageStoryEnd();
    }

    public void EndStageStoryEnd()
    {
        MapMode.CanGoToNextPhase = true;
        changePhaseFunc();
    }

    public void changePhaseFunc()
    {
        // May be called at any time: it does nothing until the next phase is allowed, and while
        // StartAutoMove is set no second task is started.
        if (MapMode.CanGoToNextPhase && !MapMode.StartAutoMove) StartPhaseTask(AutoMoveToNextPhase());
    }

    void Fun_4_59(INetData data) => MapMode.Instance.UpdateMonsterNum(data.Read<MapMonCountMsg_4_59>());
    void Fun_4_21(INetData data) { }

    // The end

    void Fun_4_15(INetData data)
    {
        // Code 0 is a victory; any other value is a defeat and is handed on as its reason.
        ushort code = data.Read<MapFinishMsg_4_15>().code;
        (isSceneFightOver, isSceneWon) = (true, code == 0);
        if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
        if (MapParser.Instance.IsMPAKMap) MPAutomaticKillFight.Instance.HideAdd();
        if (code == 0) MapWon();
        else MapLost(code);
    }

    void MapLost(ushort code)
    {
        uint id = MeVo.instance.mapId;
        if (!MapParser.Instance.Is2_42) ViewManager.CloseAllView();
        SoundMgr.Instance.PlaySceneAudio(FailedSound, false);
        if (id is MapTypeConst.ARENA_MAP or MapTypeConst.MAP_ID_SHEN_MO_DIAN or ChallengeMap or MapTypeConst.KINGWAR_MAP) ArenaControl.Instance.ChallengeFail();
        // ShowOwnDefeat stands first so that it runs for every defeat, whatever the code. With
        // code 3 the feature is still told but no dungeon fail view opens; with code 1 it opens
        // only for a COPY_MAP whose subtype is not 30 and when the call returned false.
        if (!ShowOwnDefeat(id) && code == FailedReason && BaseDataMgr.instance.GetMapVo(id) is { type: MapTypeConst.COPY_MAP, subtype: not DungeonWithOwnFailure })
            CopyControl.Instance.OpenCopyFailView(FailedReason, 0);
    }

    /// <summary>Tells the feature that the map belongs to. True when the dungeon's usual end is not wanted beside that.</summary>
    static bool ShowOwnDefeat(uint id)
    {
        // Branches that fall to the bottom return true and suppress the dungeon's fail view. The
        // challenge, practice and job change maps do their part and return false, so the view may
        // still follow. A map that fits no branch answers with isChallengeScore.
        var map = MapParser.Instance;
        if (map.Is3_10)
        {
            // The result is true even if this view is not opened, so the usual one does not step
            // in.
            if (!FailView_BraveChallenge.Instance.IsOpened && GuildSecretAreaNewMode.Instance.CurChallengeAdventure == null) FailView_BraveChallenge.Instance.OpenView();
        }
        else if (map.IsHeroExpedition) heroExpeditionResultView.Instance.OpenView(null);
        else if (id is ChallengeMap or PracticeMap)
        {
            if (id == PracticeMap) MessageManager.Show(Word("MapControl_600"));
            return false;
        }
        else if (id is MapTypeConst.ChallengeBoss or MapTypeConst.ChallengeBoss_Cross) DamageinfoView.Instance.OpenView(ChallengeTheLordsModel.Instance.bossVo, false);
        else if (map.IsDungeonTeamMap) DungeonTeamMode.Instance.BattleFail();
        else if (map.MapId == MapTypeConst.MiningWarBattleMap) return true;
        else if (map.IsBloonTask) BloodTaskBattleModel.Instance.BattleFail();
        else if (map.isChangeJob)
        {
            ChangeJobBattleModel.Instance.UpdateFailInfo();
            return false;
        }
        else if (map.isRobberTreasure) MainBottomView.Instance.BallonToolTip.OpenRobberTreasureBtn(false);
        else return map.isChallengeScore;
        return true;
    }

    void MapWon()
    {
        // Set for every victory before the map is examined, including the 2_42 maps, for which
        // nothing further happens here.
        MeVo.instance.IsUnbeatable = true;
        var map = MapParser.Instance;
        if (map.Is3_10)
        {
            BraveChallengeControl.Instance.Request_169_1();
            // AwardList is read when the delayed action runs, so an answer to the request above
            // that arrives in the meantime still counts.
            MapSteps.After(0.1f, () => SuccessView_BraveChallenge.Instance.OpenView(BraveChallengeModel.Instance.AwardList, BraveResultTime));
        }
        else if (map.Is2_42) return;
        else if (map.isMaterialCopy) MaterialCopyModel.Instance.ResultSuccuss();
        else if (map.isRobberTreasure) RobberTreasureBattleMode.Instance.ResultSuccuss();
        else if (MeVo.instance.mapId is MapTypeConst.ChallengeBoss or MapTypeConst.ChallengeBoss_Cross) DamageinfoView.Instance.OpenView(ChallengeTheLordsModel.Instance.bossVo, true);
        else if (map.isChangeJob) ChangeJobBattleModel.Instance.UpdateSuccInfo();
        else if (!map.IsMirrorCopy) MainBottomView.Instance.BallonToolTip.OpenRobberTreasureBtn(false);
        else LeaveMirror((uint)map.MapVo!.mirror_mapid);
    }

    /// <summary>A mirror of a field is won: the player goes on where it stands.</summary>
    static void LeaveMirror(uint field)
    {
        if (AppMap.Instance.me is not { } me) return;
        // A player with a FightSpirit only loses it and is reloaded; no request to leave is sent
        // in that case.
        if (MeVo.instance.FightSpirit != null)
        {
            MeVo.instance.FightSpirit = null;
            me.ReLoad();
            return;
        }
        // The current tile goes along with the request, so that the player appears on the field at
        // the same spot.
        me.GetTilePos(out ushort tx, out ushort ty);
        CopyMode.Instance.ApplyQuitCopy(fixedPos: true, field, tx, ty);
    }
}
