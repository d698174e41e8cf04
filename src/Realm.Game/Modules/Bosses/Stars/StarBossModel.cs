/*
 * Keeps the latest message about the star bosses and answers from it. Before the first one comes,
 * attempts and purchases are 0 and IsCan is false.
 */
namespace Realm.Game.Modules.Bosses.Stars;

/// <summary>Which of the fallen stars shine, and whether the player can challenge them.</summary>
public sealed class StarBossModel : GearBossModel<StarBossModel>
{
    public const int UPDATE_STARBOSS_INFO = 0, UPDATE_STARBOSS_BELONGER = 1;

    public DungeonStarSpaceBossMsg_8_88? bossInfo;

    protected override BossRemindMode.BossType Kind => BossRemindMode.BossType.StarBoss;
    protected override int Opening => Function.StarBoss;
    protected override uint Prices => GameConst.BuyTimes_StarBoss;
    protected override List<PBossSimple>? Listed => bossInfo?.bossInfo;
    /// <summary>
    /// Passing true leaves out rest and power: one attempt left is enough.
    /// </summary>
    protected override bool Beckons(uint bossId) => IsCan(bossId, true);

    public override ushort GetRemainTimes() => bossInfo?.remainTimes ?? 0;
    public override int GetBuyTimes() => bossInfo?.buyTimes ?? 0;

    /// <param name="Sethhhd">Only whether the player has attempts left.</param>
    public bool IsCan(uint bossId, bool Sethhhd) =>
        GetRemainTimes() != 0 && (Sethhhd || !IsResting(bossId) && RowOf(bossId) is { } boss && StarEquipMode.Instance.GetAllFight() >= boss.score);

    public override bool IsCan(uint bossId) => IsCan(bossId, false);

    public void UpdateStarBossInfo(DungeonStarSpaceBossMsg_8_88 msg)
    {
        // Compared before the old message is replaced: 2 to 3 attempts gives true, a first message
        // false. The flag holds only while the tips and listeners below are run.
        isNumAdd = bossInfo?.remainTimes < msg.remainTimes;
        bossInfo = msg;
        CalculteTipsState();
        DataUpdate(UPDATE_STARBOSS_INFO);
        isNumAdd = false;
    }
}
