namespace Realm.Game.Modules.JobChange;

[Unbuilt]
public class ChangeJobTaskModel : BaseMode<ChangeJobTaskModel>
{
    public const int CHANGE_JOB_LEVEL_UP = 1;
    public const int FINISH_CHAGEJOBTASK = 4;
    public const int TWOTURN_PAHSE_UPDATE = 9;
    public const int UPDATE_INSPIRE = 13;

    const uint Levels = 1134;

    /// <summary>How far the running change has come; 0 = none runs.</summary>
    public byte CurPhase;
    /// <summary>Somebody opened the second change for this player.</summary>
    public bool Opener;
    /// <summary>Which stages of the second change were passed, and under whom.</summary>
    public DungeonExpelDevilInfoMsg_8_101 SecondChangeJobTask = new();
    public DungeonExpelDevilMagicPowerMsg_8_102 MagicPower = new();
    /// <summary>Whether a change of class holds the level back.</summary>
    public bool IsGradeSeal => false;
    public bool IsInMidMap() => false;
    public bool IsInFirstChangeJobTask => false;

    /// <summary>How often inspiration was bought, by the kind of money.</summary>
    public readonly Dictionary<byte, byte> InspireInfo = [];

    public void ClearInspierInfo() => InspireInfo.Clear();

    public void UpdateInspireInfo(byte moneyType, byte num)
    {
        InspireInfo[moneyType] = num;
        DataUpdate(UPDATE_INSPIRE);
    }

    /// <summary>Whether the way to the next job is shown yet, whether it is open, and from which level on it is.</summary>
    public bool IsShowChangeJobBtn(out bool isOpened, out uint level)
    {
        (isOpened, level) = (false, 0);
        var me = MeVo.instance;
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(Levels)?.num is not { } levels || me.ChangeJobLevel >= levels.Length
            || levels[me.ChangeJobLevel] is not [var shown, var open, ..]) return false;
        level = open;
        isOpened = me.ChangeJobLevel == 0 && me.Level >= shown || me.ChangeJobLevel == 1 && Opener;
        if (isOpened) return true;
        isOpened = me.Level >= open;
        return me.Level >= shown;
    }
    public uint GetNowLevelBuffAdd() => GetNowLevelBuffAdd_ForArray() is [_, _, var bonus, ..] ? bonus : 0;
    public uint[]? GetNowLevelBuffAdd_ForArray() => null;
    public bool IsChangeJobTask(TaskType type) => type == TaskType.ChangeJob1;
    public bool isSecondeChangeJobTask(TaskType type) => type == TaskType.ChangeJob2BossTask;
    public void UpdateTask(TaskVo vo) { }
    public void UpdateSecondTask(TaskVo vo) { }
    public void UpdateTaskAcc(TaskAcceptMsg_6_2 msg) { }
    public void UpdateTaskCommit(uint taskId) { }
    public void UpdateTaskTrace(TaskTrackInfoMsg_6_5 msg) { }
    public void UpdateSecondTaskTrace(TaskTrackInfoMsg_6_5 msg) { }
    public List<TaskVo> GetSecChangeJobTask(TaskType type) => [];
}
