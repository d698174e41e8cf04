/*
 * Holds the list of hints that point the player to ways of growing stronger. An Entry ties a
 * button of the layout to a check on one of the game's modes and to the function that the button
 * leads to. IsDue asks the mode whether there is something to do, while IsOpen asks
 * OpenLevelLimitManager about the same function that Jump names. The two answers are independent,
 * so a hint can be due while its function is still closed.
 */
namespace Realm.Game.Hud;

public sealed partial class AscensionTipsView
{
    /// <summary>
    /// Travels as the Parameter of the "petUpLvlTips" entry. It is boxed there as an int, so a
    /// reader that unboxes it has to cast to int.
    /// </summary>
    const int PetLevelPage = 11;
    /// <summary>
    /// These pages go to SynthesisMode.PageTips and not into Parameter. The entries name their
    /// targets separately, as BagSynthesis4 and BagSynthesis7, so page and target have to be
    /// changed together.
    /// </summary>
    const uint BadgePage = 4, AncientPage = 7;

    /// <summary>A way to grow stronger: its button in the layout, whether it is open now, and where it leads.</summary>
    sealed record Entry(string Button, Func<bool> IsDue, int Jump, object? Parameter = null)
    {
        /// <summary>
        /// Asked anew at each read, so a change of state shows without rebuilding the entries. It
        /// depends on Jump alone: "wingCultivateTips" and "wingEquipTips" share WingsPage2 and
        /// therefore open together.
        /// </summary>
        public bool IsOpen => OpenLevelLimitManager.CheckOpenState(Jump);
    }

    /// <summary>
    /// Built once for the class, but the checks are lambdas: the modes are not touched until IsDue
    /// is called, and each call sees their present state. Button names tell entries apart, since
    /// several share a Jump. A Parameter of 0 is not the same as none: "heraldryUpgradeTips"
    /// carries a boxed 0 to Artifacts, while "heraldryUpSkillTips" goes there with null.
    /// </summary>
    static readonly Entry[] Entries =
    [
        new("ascensionTips", () => AlchemyMode.Instance.StrengthShowTip, Function.Strengthen),
        new("noteSpiritTips", () => AlchemyMode.Instance.RefineShowTip, Function.Refine),
        new("washsPracticeTips", () => AlchemyMode.Instance.CheckPolishShowTip(false), Function.Polish),
        new("modificationTips", () => AlchemyMode.Instance.CheckForgeShowTip(false), Function.Forge),
        new("skillsUpgradingTips", () => SkillMode.Instance.ShowTips, Function.Skills),
        new("mountUpgradeTips", () => MountMode.Instance.CheckUseItem(), Function.Mounts),
        new("mountAwakeTips", () => MountMode.Instance.IsCanAwake(), Function.StableMount),
        new("spiritBeastTrainingTips", () => MountMode.Instance.CheckGrowup(), Function.MountsPage2),
        new("wingUpgradingTips", () => WingMode.Instance.checkAdvancedRedTips(), Function.Wings),
        new("wingCultivateTips", () => WingMode.Instance.checkUseItem(), Function.WingsPage2),
        new("wingEquipTips", () => WingMode.Instance.checkEquipRedTips(), Function.WingsPage2),
        new("elfCombineTips", () => FightElfMode.Instance.CanCombinePos.Count > 0, Function.FightElfCombine),
        new("elfStrengthenTips", () => FightElfMode.Instance.CanStrengthen, Function.FightElfStrengthenEntry2),
        new("petUpLvlTips", () => PetMode.Instance.ShowLvlTips, Function.Pets, PetLevelPage),
        new("starEquipTips", () => StarEquipMode.Instance.ShowTips, Function.StarMarks),
        new("petUpStarTips", () => PetMode.Instance.ShowStarTips, Function.PetCombine),
        new("soulFigureUpgradeTips", () => FightElfMode.Instance.CanStone, Function.FightElfStone),
        new("imperialSpiritEquipmentTips", () => YuLingModel.Instance.CheckDZTogRedPoint(), Function.YuLing),
        new("titlePromotionTips", () => RoleMode.CanRaiseTitle(), Function.PowerTitle),
        new("medicinePromotionTips", () => RoleMode.CanTakeMedicine(), Function.Medicine),
        new("bloodAdvancedTips", () => BloodMode.Instance.CanUpgradeBlood(), Function.Bloodline),
        new("heraldryUpgradeTips", () => BloodMode.Instance.CanUpgradeTalent(BloodMode.AnyTalent), Function.Artifacts, 0),
        new("heraldryUpSkillTips", () => BloodMode.Instance.CanUpdateTalentSkill(BloodMode.AnyTalent), Function.Artifacts),
        new("achievementTips", () => false, Function.Achievements),
        new("petEmbattleTips", () => PetMode.Instance.CheckEmbattleTips(), Function.PetLineUp),
        new("petAwakenTips", () => PetMode.Instance.ShowAwakeTips, Function.PetAwaken),
        new("synthesisTips", () => AlchemyMode.Instance.UpEquipTips, Function.EquipSynthesis),
        new("fashionTips", () => ClosetMode.Instance.ShowTips, Function.Decorations1),
        new("petLottoTips", () => PetMode.Instance.CheckLottoRedPoint(), Function.PetLotto),
        new("petAdvanceTips", () => false, Function.Pets),
        new("bloodEquipStrenTips", () => BloodMode.Instance.CanStren, Function.BloodEquipEntry2),
        new("bloodEquipCombTips", () => BloodMode.Instance.CompoundHHHD, Function.BloodEquipGrowth),
        new("upQualityTips", () => AlchemyMode.Instance.UpQualityTips, Function.EquipQuality),
        new("upAwakenTips", () => AlchemyMode.Instance.AwakenTips, Function.EquipAwaken),
        new("upSynthesisBadge", () => SynthesisMode.Instance.PageTips(BadgePage), Function.BagSynthesis4),
        new("upSynthesisHuanggu", () => SynthesisMode.Instance.PageTips(AncientPage), Function.BagSynthesis7),
        new("godHeadSublime", () => GodHeadMode.Instance.canSublime, Function.GodHead),
        new("godHeadStar", () => GodHeadMode.Instance.canUpStar, Function.GodHeadStars),
    ];
}
