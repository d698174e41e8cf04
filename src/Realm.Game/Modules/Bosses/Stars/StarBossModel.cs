namespace Realm.Game.Modules.Bosses.Stars;

/// <summary>Which of the fallen stars shine, and whether the player can challenge them.</summary>
public sealed class StarBossModel : BaseMode<StarBossModel>, IGearBosses
{
    public const int UPDATE_STARBOSS_INFO = 0, UPDATE_STARBOSS_BELONGER = 1;

    const int Group = (int)BossRemindMode.BossType.StarBoss;

    /// <summary>Null until the server has told.</summary>
    public DungeonStarSpaceBossMsg_8_88? bossInfo;
    uint costGoodsId;
    /// <summary>The player has seen the dot: it stays away.</summary>
    bool clicked;
    /// <summary>While an answer is told of that has brought more attempts.</summary>
    public bool isNumAdd { get; private set; }
    ulong belongerId;

    public ushort GetRemainTimes() => bossInfo?.remainTimes ?? 0;
    public int GetBuyTimes() => bossInfo?.buyTimes ?? 0;

    /// <summary>What gives another attempt.</summary>
    public uint GetCostGoodsId()
    {
        if (costGoodsId == 0) costGoodsId = Misc.Num(GameConst.BuyTimes_StarBoss, column: 2);
        return costGoodsId;
    }

    public List<SysBossFight> GetCurList() => BaseDataMgr.instance.GetBossFightList(Group);
    public PBossSimple? GetBossInfo(uint bossId) => bossInfo?.bossInfo.Find(boss => boss.bossId == bossId);

    /// <summary>It has fallen, and does not shine again yet.</summary>
    public bool IsResting(uint bossId) => GetBossInfo(bossId) is { rebornTime: not 0 and var back } && back > ServerTime.Instance.Timestamp;

    /// <param name="Sethhhd">Only whether the player has attempts left.</param>
    public bool IsCan(uint bossId, bool Sethhhd) => GetRemainTimes() != 0 && (Sethhhd || !IsResting(bossId)
        && BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.monster == bossId && boss.group == Group) is { } boss && StarEquipMode.Instance.GetAllFight() >= boss.score);

    bool IGearBosses.IsCan(uint bossId) => IsCan(bossId, false);

    public uint GetMyFouceAndAliveBossId() => bossInfo?.bossInfo.Find(static boss =>
        boss.rebornTime == 0 && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.StarBoss, boss.bossId))?.bossId ?? 0;

    public ulong GetBelongerID() => belongerId;

    // ---- changes

    public void UpdateStarBossInfo(DungeonStarSpaceBossMsg_8_88 msg)
    {
        isNumAdd = bossInfo?.remainTimes < msg.remainTimes;
        bossInfo = msg;
        CalculteTipsState();
        DataUpdate(UPDATE_STARBOSS_INFO);
        isNumAdd = false;
    }

    public void CalculteTipsState()
    {
        ShowTips = !clicked && OpenLevelLimitManager.CheckOpenState(Function.StarBoss, false) && GetCurList().Exists(boss => IsCan(boss.monster, true));
        DataUpdate(UPDATE_STARBOSS_INFO);
    }

    public void SetClicked()
    {
        if (!ShowTips) return;
        (clicked, ShowTips) = (true, false);
        DataUpdate(UPDATE_STARBOSS_INFO);
    }

    public void UpdateBelonger(ulong belongerId)
    {
        this.belongerId = belongerId;
        DataUpdate(UPDATE_STARBOSS_BELONGER);
    }
}
