namespace Realm.Game.Scene.Entry;

public partial class MapMode
{
    static SysMapVo? Current => MapParser.Instance.MapVo;

    /// <summary>A story plays on the map. When it ends, camera and main screen are the player's again.</summary>
    public static bool InStory
    {
        get;
        set
        {
            bool changes = field != value;
            field = value;
            if (changes) AppMap.Instance.StoryChanged();
            if (!value)
            {
                MapControl.Instance.MyCamera?.ResetCamera();
                MainView.Instance.ShowView();
                StoryMode.Instance.CallCloseStoryFun();
            }
            MainView.Instance.CanOperate = !value || StoryMode.StoryCanOperate || GuideModel.Instance.IsSpecialGuide;
        }
    }

    public void OnChangeMap() => DataUpdate(CHANGE_MAP);
    public void SelectMapAgain() => DataUpdate(UPDATE_START_CHANGE_MAP);

    public void UpdateExpire(uint leftTime)
    {
        expire = leftTime;
        EndTimestamp = (int)leftTime + ServerTime.Instance.Timestamp;
        DataUpdate(EVENT_CODE_UPDATE_LEFTTIME);
    }

    public void StopLeftTime() => DataUpdate(EVENT_CODE_STOP_LEFTTIME);

    /// <summary>Seconds that the player has spent on a map with a limit.</summary>
    public static int PassTime => EndTimestamp == 0 ? 0 : ServerTime.Instance.Timestamp + (Current?.duration ?? 0) - EndTimestamp;

    public void UpdateLine(uint line)
    {
        Line = line;
        DataUpdate(UPDATE_LINE);
    }

    public void UpdateMonsterNum(MapMonCountMsg_4_59 msg)
    {
        killNum = msg.count;
        DataUpdateWithParam(UPDATE_MAP_MONSTER_NUM, msg);
    }

    /// <summary>Where an enemy is; in a team's dungeon without any the player goes on to the exit.</summary>
    public void UpdateEnemyLocal(MapWhereIsTheEnemyMsg_4_50 msg)
    {
        if (msg.exist)
        {
            m_EnemyLocal = msg;
            DataUpdate(UPDATE_ENEMY_LOCAL);
            return;
        }
        if (!MapParser.Instance.IsDungeonTeamMap) MapElemsMgr.Instance.LoseTheWay();
        if (!MapParser.Instance.IsDungeonTeamMap || AppMap.Instance is not { me: { } me, MapPointList: [var exit, ..] }) return;
        if (AutoRoad.intance.FindPath(me.Position, exit.Position, 3) is { } path) me.MoveByPath(path, null, true);
    }

    public void UpdateFlyShoeFreeCount(byte num) => FlyShoeFreeCount = num;

    /// <summary>Leaves the map for something else, after a question where that costs something.</summary>
    public void CheckMapAction(Action callBack, bool needCheck)
    {
        if (!needCheck || MapParser.Instance.IsWildMap) callBack();
        else if (MapParser.Instance.isSecondChangeJobFightMap) MessageManager.Show(Word("MapMode_2100"));
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("MapMode_2200"), "OK_CANCEL", () => callBack());
    }

    /// <summary>To the best place for fighting unattended that the player's level allows; there it begins or ends.</summary>
    public void GotoHangUpOnlineMap()
    {
        var maps = BaseDataMgr.instance.GetItems<SysMapVo>(map => map is { type: MapTypeConst.WILD_BOSS_MAP, subtype: 9 } && map.lvl <= MeVo.instance.Level);
        if (maps.Count == 0) return;
        if (MapParser.Instance.isHangUpOnline) Switch();
        else changeScene((uint)maps[^1].id, true, 0, 0, 0, Switch, false, false, true);

        static void Switch()
        {
            AppMap.Instance.me?.SetHalfAi(!BattleMode.Instance.IsHalfAutoSystem);
            AppMap.Instance.me?.SetTaskMonster(null);
        }
    }

    public bool IsAutoAIMap(uint type) => Array.IndexOf(autoAIMap, type) >= 0;
    /// <summary>Not 0 where the heads of targets are shown.</summary>
    public uint isShowHead => (uint)(Current?.is_display ?? 0);
    public Vector2 GetMonsterTargetPos() => goldTargetPos;

    /// <summary>What the loading view plays before some dungeons.</summary>
    public string? GetLoadEffectName() => BaseDataMgr.instance.GetMapVo(EnterMapId) is not { } map ? null : (map.type, map.subtype) switch
    {
        (2, 1) => "tz_zqmj",
        (2, 20) => "tz_jymk",
        (2, 36) => "tz_xmyj",
        (2, 38) => "tz_yhzt",
        (2, 39) => "tz_vipboss",
        (2, 40) or (6, 33) => "tz_ywboss",
        (6, 31) => "tz_mysd",
        (6, 32) => "tz_myzm",
        (6, 39) => "tz_symk",
        (3, 6) when EnterMapId == MapTypeConst.ARENA_MAP => "tz_jjc",
        _ => null,
    };

    public bool NeedShowEnterEffect() => GetLoadEffectName() != null;
}
