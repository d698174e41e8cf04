namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Which blood bosses are awake, and whether the player's level and blood gear are enough for them.</summary>
public sealed class BloodBossModel : BaseMode<BloodBossModel>, IGearBosses
{
    public const int UPDATE_BLOODBOSS_INFO = 0, UPDATE_BLOODBOSS_BELONGER = 1;

    const int Group = (int)BossRemindMode.BossType.BloodBoss;

    /// <summary>Null until the server has told.</summary>
    public AbyssBossInfoMsg_163_1? bossInfo;
    ulong belongerId;
    uint costGoodsId;
    /// <summary>The player has seen the dot: it stays away.</summary>
    bool clicked;

    public bool isNumAdd { get; private set; }

    public ushort GetRemainTimes() => bossInfo?.remainTimes ?? 0;
    public int GetBuyTimes() => bossInfo?.buyTimes ?? 0;
    public ulong GetBelongerID() => belongerId;

    public uint GetCostGoodsId()
    {
        if (costGoodsId == 0) costGoodsId = Misc.Num(GameConst.BuyTimes_BloodBoss, column: 2);
        return costGoodsId;
    }

    public List<SysBossFight> GetCurList() => BaseDataMgr.instance.GetBossFightList(Group);
    public PBossSimple? GetBossInfo(uint bossId) => bossInfo?.bossInfo.Find(boss => boss.bossId == bossId);
    static SysBossFight? RowOf(uint bossId) => BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.monster == bossId && boss.group == Group);

    /// <summary>It has fallen, and is not back yet.</summary>
    public bool IsResting(uint bossId) => GetBossInfo(bossId) is { rebornTime: not 0 and var back } && back > ServerTime.Instance.Timestamp;

    /// <summary>A boss that the server has not listed is nowhere.</summary>
    bool IsFair(uint bossId) => GetBossInfo(bossId) != null && !IsResting(bossId) && RowOf(bossId) is { } boss
        && MeVo.instance.Level >= boss.enter && BloodMode.Instance.GetAllEquipScore() >= boss.score;

    public bool IsCan(uint bossId) => GetRemainTimes() != 0 && IsFair(bossId);

    /// <summary>The same, when a ticket counts as an attempt.</summary>
    public bool IsCanEnter(uint bossId) => IsFair(bossId) && (GetRemainTimes() != 0 || GoodsMode.Instance.GetGoodsNum(GetCostGoodsId()) > 0);

    public uint GetMyFouceAndAliveBossId() => bossInfo?.bossInfo.Find(static boss =>
        boss.rebornTime == 0 && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.BloodBoss, boss.bossId))?.bossId ?? 0;

    public SysBossFight? GetNextBloodFloorCfg(uint floor) => GetCurList().Find(boss => boss.floor == floor + 1);
    public uint FristBloodBossCopyLimitBloodLv() => GetCurList().Select(static boss => boss.enter).DefaultIfEmpty().Min();

    // ---- changes

    public void UpdateBloodBossInfo(AbyssBossInfoMsg_163_1 msg)
    {
        isNumAdd = bossInfo?.remainTimes < msg.remainTimes;
        bossInfo = msg;
        CalculteTipsState();
        isNumAdd = false;
    }

    public void CalculteTipsState()
    {
        ShowTips = !clicked && OpenLevelLimitManager.CheckOpenState(Function.BloodBoss, false) && GetCurList().Exists(boss => IsCan(boss.monster));
        DataUpdate(UPDATE_BLOODBOSS_INFO);
    }

    /// <summary>Its page was opened: it needs no dot any more.</summary>
    public void SetClicked()
    {
        if (!ShowTips) return;
        (clicked, ShowTips) = (true, false);
        DataUpdate(UPDATE_BLOODBOSS_INFO);
    }

    /// <summary>The bloodline has risen a level.</summary>
    public void BloodLvUp() => CalculteTipsState();

    public void UpdateBelonger(ulong belongerId)
    {
        this.belongerId = belongerId;
        DataUpdate(UPDATE_BLOODBOSS_BELONGER);
    }
}
