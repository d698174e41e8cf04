namespace Realm.Game.Modules.Bosses.Reminders;

/// <summary>Which bosses the player follows, and what was won from whom.</summary>
public sealed class BossRemindMode : BaseMode<BossRemindMode>
{
    /// <summary>The kinds of bosses that one can follow; one byte in messages.</summary>
    public enum BossType { None, WorldLeader, BossHome, WorldBoss, BloodBoss, DarkBoss, ZazeDoor, GuildBoss, StarBoss = 9, WorldServerBoss }

    public const int Update = 0, UPDATE_LOG = 1;

    public readonly Dictionary<BossType, BossFocusInfoMsg_136_1> dic = [];
    public List<PBossLog> logList = [];
    /// <summary>The first reminder since the sign-in is still to come.</summary>
    public bool firstShow;
    /// <summary>All kinds have told how they stand.</summary>
    public bool bossInfoOK;
    readonly List<BossType> bossInfoList = [BossType.WorldLeader, BossType.BloodBoss, BossType.DarkBoss, BossType.ZazeDoor, BossType.GuildBoss, BossType.StarBoss];

    /// <summary>Whether the player follows a boss. Gates and the guilds' bosses are followed all together or not at all.</summary>
    public bool GetFouceState(BossType type, uint bossId) =>
        dic.GetValueOrDefault(type)?.list is { } followed && (type is BossType.ZazeDoor or BossType.GuildBoss ? followed.Count > 0 : followed.Contains(bossId));

    /// <summary>A kind of bosses has told for the first time how it stands.</summary>
    public void OnBossInfoInit(BossType type)
    {
        if (bossInfoOK) return;
        bossInfoList.Remove(type);
        if (bossInfoList.Count > 0) return;
        firstShow = bossInfoOK = true;
        BossRemindControl.Instance.FirstShow();
    }

    public void UpdateMsg_136_1(BossFocusInfoMsg_136_1 msg)
    {
        dic[(BossType)msg.type] = msg;
        DataUpdate(Update);
    }

    public void UpdateLog(List<PBossLog> log)
    {
        logList = log;
        DataUpdate(UPDATE_LOG);
    }

    // For scripts.
    public void Boot() { }
    public void OnSecondEvent() { }
}
