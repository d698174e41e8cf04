/*
 * Supplies the TickingPage base with star gear, a grade held in memory and the rule for ticking,
 * and shows the yield next to the stars already owned.
 */
namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>Recycles star gear into the star currency. Its grade is forgotten at logout.</summary>
public sealed class EquipDestory_starEquipt : TickingPage<EquipDestory_starEquipt>
{
    const int HighestGrade = 9;

    int selectedGrade;

    protected override uint awardGoodsId => Salvage.StarCurrency;
    protected override int Grade { get => selectedGrade; set => selectedGrade = value; }

    /// <summary>
    /// The position is the grade, from 0 to 9.
    /// </summary>
    protected override IEnumerable<string> GradeNames =>
    [
        Word("EquipDestory_starEquipt_1500"),
        .. Enumerable.Range(1, HighestGrade).Select(grade => Word("EquipDestory_starEquipt_1700", grade)),
    ];

    protected override List<PGoods> Offered() => GoodsMode.Instance.GetCanDestroyStarEquipListInBag();
    /// <summary>
    /// The limit is included: grade 0 still ticks pieces of grade 0, and grade 3 ticks 0 to 3.
    /// </summary>
    protected override bool? Ticks(SysEquipVo row) => row.grade <= selectedGrade;

    public override void SetAward()
    {
        base.SetAward();
        // Replaces whatever the base wrote to this label.
        lab_awardV.text = Salvage.Estimate(Salvage.StarsOwned, Salvage.Yield(Ticked, awardGoodsId));
    }
}
