namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Which blood bosses are awake, and whether the player's level and blood gear are enough for them.</summary>
public sealed class BloodBossModel : GearBossModel<BloodBossModel>
{
    public const int UPDATE_BLOODBOSS_INFO = 0, UPDATE_BLOODBOSS_BELONGER = 1;

    public AbyssBossInfoMsg_163_1? bossInfo;

    protected override BossRemindMode.BossType Kind => BossRemindMode.BossType.BloodBoss;
    protected override int Opening => Function.BloodBoss;
    protected override uint Prices => GameConst.BuyTimes_BloodBoss;
    protected override List<PBossSimple>? Listed => bossInfo?.bossInfo;
    protected override bool Beckons(uint bossId) => IsCan(bossId);

    public override ushort GetRemainTimes() => bossInfo?.remainTimes ?? 0;
    public override int GetBuyTimes() => bossInfo?.buyTimes ?? 0;

    /// <summary>A boss that the server has not listed is nowhere.</summary>
    bool IsFair(uint bossId) => GetBossInfo(bossId) != null && !IsResting(bossId) && RowOf(bossId) is { } boss
        && MeVo.instance.Level >= boss.enter && BloodMode.Instance.GetAllEquipScore() >= boss.score;

    public override bool IsCan(uint bossId) => GetRemainTimes() != 0 && IsFair(bossId);

    /// <summary>The same, when a ticket counts as an attempt.</summary>
    public bool IsCanEnter(uint bossId) => IsFair(bossId) && (GetRemainTimes() != 0 || GoodsMode.Instance.GetGoodsNum(GetCostGoodsId()) > 0);

    public SysBossFight? GetNextBloodFloorCfg(uint floor) => GetCurList().Find(boss => boss.floor == floor + 1);
    public uint FristBloodBossCopyLimitBloodLv() => GetCurList().Select(static boss => boss.enter).DefaultIfEmpty().Min();

    // ---- changes

    public void UpdateBloodBossInfo(AbyssBossInfoMsg_163_1 msg)
    {
        isNumAdd = true;
        bossInfo = msg;
        CalculteTipsState();
        DataUpdate(UPDATE_BLOODBOSS_INFO);
        isNumAdd = false;
    }

    /// <summary>The bloodline has risen a level.</summary>
    public void BloodLvUp() => CalculteTipsState();
}
