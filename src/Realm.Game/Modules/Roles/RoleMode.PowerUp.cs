/*
 * Answers in two separate ways whether growth hints are due. CanPowerUp runs the checks of the
 * PowerUps table and counts those that hold, while PowerUpValue joins a list of its own with ||
 * and keeps the resulting 1 or 0 in powerUpValue. The lists differ, so a new feature has to be
 * entered in each one that should notice it.
 */
namespace Realm.Game.Modules.Roles;

// Whether the player has anything to improve. The features know; this only asks them.
public partial class RoleMode
{
    /// <summary>
    /// The entries are delegates, so building the table asks nothing; the instances are looked up
    /// anew on each run of CanPowerUp.
    /// </summary>
    static readonly Func<bool>[] PowerUps =
    [
        () => AlchemyMode.Instance.ShowTips,
        () => SkillMode.Instance.ShowTips,
        () => MountMode.Instance.CheckUseItem(),
        () => MountMode.Instance.CheckGrowup(),
        () => WingMode.Instance.checkAdvancedRedTips(),
        () => WingMode.Instance.checkUseItem(),
        () => WingMode.Instance.checkEquipRedTips(),
        () => FightElfMode.Instance.CanStone,
        () => StarEquipMode.Instance.ShowTips,
        CanRaiseTitle,
        CanTakeMedicine,
        () => BloodMode.Instance.CanUpgradeBlood(),
        () => BloodMode.Instance.CanUpgradeTalent(BloodMode.AnyTalent),
        () => BloodMode.Instance.CanUpdateTalentSkill(BloodMode.AnyTalent),
        () => PetMode.Instance.CheckEmbattleTips(),
        () => ClosetMode.Instance.ShowTips,
        () => PetMode.Instance.ShowAwakeTips,
        () => BloodMode.Instance.CanStren,
        () => BloodMode.Instance.CompoundHHHD,
        () => FightElfMode.Instance.CanCombinePos.Count > 0,
        () => FightElfMode.Instance.CanStrengthen,
        () => PetMode.Instance.CheckLottoRedPoint(),
        () => GodHeadMode.Instance.canSublime,
        () => GodHeadMode.Instance.canUpStar,
    ];

    /// <summary>What <see cref="PowerUpValue"/> last was.</summary>
    public int powerUpValue;

    /// <summary>1 while any growth feature shows its hint, otherwise 0.</summary>
    public int PowerUpValue => powerUpValue =
        AlchemyMode.Instance.ShowTips || SkillMode.Instance.ShowTips || MountMode.Instance.ShowTips || WingMode.Instance.ShowQiPao
        || YuLingModel.Instance.ShowTips || RoleTitleMode.Instance.ShowTips || BloodMode.Instance.ShowTips
        || SynthesisMode.Instance.ShowTips || ClosetMode.Instance.ShowTips || PetMode.Instance.CheckLottoRedPoint()
        || PetMode.Instance.ShowAwakeTips ? 1 : 0;

    /// <summary>Adds one for each thing that can be improved now; true when there is any.</summary>
    public bool CanPowerUp(ref int num)
    {
        // The caller's running total is not reset: coming in at 3 with two checks due, num leaves
        // at 5.
        int before = num;
        foreach (var isDue in PowerUps)
            if (isDue()) num++;
        // Comparing with the value on entry keeps hits counted earlier by the caller out of the
        // answer.
        return num > before;
    }

    /// <summary>
    /// The &amp;&amp; asks for the open state first; while that is false the title is not looked at
    /// and the entry adds nothing.
    /// </summary>
    public static bool CanRaiseTitle() =>
        OpenLevelLimitManager.CheckOpenState(Function.PowerTitle) && RoleTitleMode.Instance.isUpgradeAvailable;

    public static bool CanTakeMedicine() =>
        OpenLevelLimitManager.CheckOpenState(Function.Medicine) && RoleTitleMode.Instance.isCanMedicine;
}
