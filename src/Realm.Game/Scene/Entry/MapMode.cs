namespace Realm.Game.Scene.Entry;

/// <summary>What the client knows about maps and their changes, and what it asks of the server about them.</summary>
public partial class MapMode : BaseMode<MapMode>
{
    public const int EVENT_CODE_UPDATE_LEFTTIME = 2;    // the map's time was set
    public const int EVENT_CODE_STOP_LEFTTIME = 3;      // it is not shown any longer
    public const int UPDATE_MAP_MONSTER_NUM = 4;        // monsters killed on the map; with the message
    public const int UPDATE_LINE = 32;
    public const int UPDATE_NPCFB_ENTERNUM = 1213;
    public const int UPDATE_ENEMY_LOCAL = 6666;         // an enemy was found
    public const int CHANGE_MAP = 40000;                // a map begins to load
    public const int ROLE_ENTER = 40004;
    public const int UPDATE_GUWU_INFO = 40005;
    public const int CHANGE_MAP_OVER = 40010;           // the new map is ready
    public const int ROLE_LEAVE = 41000;
    public const int UPDETA_PET = 42000;
    public const int UPDATE_START_CHANGE_MAP = 43000;   // a change was asked for
    public const int DIE_TYPE_NORMAL = 1;
    public const int DIE_TYPE_RUN_END = 2;
    public const uint FIRST_MAP_ID = 20011;
    public const float DelayCloseLoading = 0.3f;
    public const int PET_OPERATION_MODE_FOLLOW = 1;
    public const int PET_OPERATION_MODE_STAY = 2;

    public Action? guajiCallback;
    /// <summary>Drops that the player has asked for.</summary>
    public List<ulong> dropId = [];
    /// <summary>From the login until the first map stands.</summary>
    public bool IsFirstInToScene = true;
    public bool NeedGuideMainTask;
    public bool lastMapIsCopy;
    public uint EnterMapId;
    public uint lastMapId;
    public bool needAutoTask;
    public bool needShowMlBD;
    public bool needShowRobotMLBD;
    public uint Line = 1;
    public uint killNum;
    public bool AscensionTipsOnCkick;
    public string? killer;
    /// <summary>Monsters that wait until the player can fight them.</summary>
    public List<PMapMon> waitMonList = [];
    public int MyPetOperationMode = PET_OPERATION_MODE_FOLLOW;
    /// <summary>Called once when the next change of maps is over.</summary>
    public Action? changeMapFunc;
    public MapWhereIsTheEnemyMsg_4_50? m_EnemyLocal;
    /// <summary>Kinds of maps on which the automatic fight runs.</summary>
    public uint[] autoAIMap = [2, 3, 5, 6];
    public int reviveNum;
    public bool ShowChangeSceneEffect;
    public List<PPath> pathList = [];
    /// <summary>Where runaway monsters run to.</summary>
    public Vector2 goldTargetPos = new(69, 7);
    public List<PMonument> pMonument = [];

    public List<PKeyValue> MonAdaptRatioList { get; set; } = [];
    public byte FlyShoeFreeCount { get; set; }
    /// <summary>From the request for another map, or another phase, until it stands.</summary>
    public bool IsChangingScene { get; set; }

    // These outlive a logout.
    public static ushort CUR_MAP_PHASE = 1;
    public static byte NEXT_MAP_PHASE = 1;
    public static uint expire;
    /// <summary>Server time at which the map closes; 0 without a limit.</summary>
    public static int EndTimestamp;
    public static bool DisableInput { get; set; }
    public static bool AIPause;
    /// <summary>A countdown to a fight runs: neither players nor those who are steered for them do anything.</summary>
    public static bool HoldsEverybody => DisableInput && AIPause;
    public static bool StartAutoMove { get; set; }
    public static bool WaitRefreshMonster { get; set; }
    public static bool AutoChangeMap { get; set; }
    public static bool InStoryMove { get; set; }
    public static bool InStageEndStory { get; set; }

    /// <summary>The player may go on to the next phase, and is left alone on the way.</summary>
    public static bool CanGoToNextPhase
    {
        get;
        set
        {
            field = value;
            MeVo.instance.IsUnbeatable = value;
        }
    }

}
