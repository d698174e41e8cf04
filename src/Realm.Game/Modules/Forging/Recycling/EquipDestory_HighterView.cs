/*
 * Supplies the TickingPage base with the pieces, the grade and the rule for ticking them, and
 * writes two yields. The grade is read from and written to SystemSettingMode, so this class holds
 * no copy.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>Recycles pieces that are orange or better. Its grade counts tiers from 1 and is kept on the server.</summary>
public sealed class EquipDestory_HighterView : TickingPage<EquipDestory_HighterView>
{
    const uint RewardSetting = 1035;

    [Child("window/bottom/go_WingAward/lab_awardV")] UILabel lab_WingAwardV;

    protected override uint awardGoodsId => Misc.Num(RewardSetting);

    protected override int Grade
    {
        get => (int)SystemSettingMode.Instance.CollectEquipGrade;
        set => SystemSettingMode.Instance.SetEquipCollectGrade((uint)value);
    }

    /// <summary>
    /// The position in the list is the grade: two fixed names for 0 and 1, then tier 1 at grade 2,
    /// up to MaxChangeLvl.
    /// </summary>
    protected override IEnumerable<string> GradeNames =>
    [
        Word("EquipDestory_HighterView_1500"), Word("EquipDestory_HighterView_1700"),
        .. Enumerable.Range(1, (int)RoleMode.Instance.MaxChangeLvl).Select(tier => Word("EquipDestory_HighterView_1900", tier)),
    ];

    protected override List<PGoods> Offered() => GoodsMode.Instance.GetCanDestroyEquipListInBag_C5();
    /// <summary>
    /// Grade 0 ticks nothing, grade 1 ticks transfer 0, and grade 2 ticks transfer 0 and 1. Kinds
    /// other than these two give null instead of a yes or no.
    /// </summary>
    protected override bool? Ticks(SysEquipVo row) =>
        row.EquipKind is EquipType.Common or EquipType.WingEquip ? Grade > row.transfer : null;

    public override void SetAward()
    {
        // The base runs first, so the texts set below are the ones that remain.
        base.SetAward();
        (lab_awardV.text, lab_WingAwardV.text) = (Salvage.Estimate(Ticked, awardGoodsId), Salvage.Estimate(Ticked, Salvage.WingDust));
    }
}
