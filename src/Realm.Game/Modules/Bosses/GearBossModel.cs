namespace Realm.Game.Modules.Bosses;

/// <summary>What is known of bosses that ask for strong enough gear of one kind: which of them are awake, and how many attempts are left.</summary>
public abstract class GearBossModel<T> : BaseMode<T>, IGearBosses where T : class, new()
{
    ulong belongerId;
    uint costGoodsId;
    /// <summary>The player has seen the dot: it stays away.</summary>
    bool clicked;

    protected abstract BossRemindMode.BossType Kind { get; }
    protected abstract int Opening { get; }
    /// <summary>The client setting that holds the prices of more attempts.</summary>
    protected abstract uint Prices { get; }
    /// <summary>Null until the server has told.</summary>
    protected abstract List<PBossSimple>? Listed { get; }
    /// <summary>Whether a dot leads the player to it.</summary>
    protected abstract bool Beckons(uint bossId);

    public abstract ushort GetRemainTimes();
    public abstract int GetBuyTimes();
    public abstract bool IsCan(uint bossId);

    public bool isNumAdd { get; protected set; }
    public ulong GetBelongerID() => belongerId;

    public uint GetCostGoodsId()
    {
        if (costGoodsId == 0) costGoodsId = Misc.Num(Prices, column: 2);
        return costGoodsId;
    }

    public List<SysBossFight> GetCurList() => BaseDataMgr.instance.GetBossFightList((int)Kind);
    public PBossSimple? GetBossInfo(uint bossId) => Listed?.Find(boss => boss.bossId == bossId);
    protected SysBossFight? RowOf(uint bossId) => BaseDataMgr.instance.GetItem<SysBossFight>(boss => boss.monster == bossId && boss.group == (int)Kind);

    /// <summary>It has fallen, and is not back yet.</summary>
    public bool IsResting(uint bossId) => GetBossInfo(bossId) is { rebornTime: not 0 and var back } && back > ServerTime.Instance.Timestamp;

    public uint GetMyFouceAndAliveBossId() =>
        Listed?.Find(boss => boss.rebornTime == 0 && BossRemindMode.Instance.GetFouceState(Kind, boss.bossId))?.bossId ?? 0;

    // ---- changes

    public void CalculteTipsState()
    {
        ShowTips = !clicked && OpenLevelLimitManager.CheckOpenState(Opening) && GetCurList().Exists(boss => Beckons(boss.monster));
        DataUpdate(IGearBosses.UPDATE_INFO);
    }

    /// <summary>Its page was opened: it needs no dot any more.</summary>
    public void SetClicked()
    {
        if (!ShowTips) return;
        (clicked, ShowTips) = (true, false);
        DataUpdate(IGearBosses.UPDATE_INFO);
    }

    public void UpdateBelonger(ulong belongerId)
    {
        this.belongerId = belongerId;
        DataUpdate(IGearBosses.UPDATE_BELONGER);
    }
}
