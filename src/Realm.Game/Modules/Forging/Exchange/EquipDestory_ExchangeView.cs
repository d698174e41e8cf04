/*
 * Fills in the exchange page for equipment paid with goods from the bag. It picks the tabs whose
 * equip is 1 and keeps offers and dots to one job.
 */
namespace Realm.Game.Modules.Forging.Exchange;

/// <summary>Equipment for crystals.</summary>
public sealed class EquipDestory_ExchangeView : ExchangePage<EquipDestory_ExchangeView>
{
    protected override int WornAs => 1;
    protected override bool CanExchange() => Mode.EqiupCanExchange(MeVo.instance.job);
    protected override bool CanExchange(uint type) => Mode.EqiupCanExchange(type, curJob);
    protected override bool Lists(SysExchangeCrystalVo entry) => entry.job == curJob;
    protected override ulong Owned(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);
    protected override void NameTab(UILabel label, string name) => VoUtils.setJobName(label, MeVo.instance.job, 0, " " + name, "");

    /// <summary>
    /// For another job's offer base.Buy is only handed over as a callback, so no request goes out
    /// until the alert calls it.
    /// </summary>
    protected override void Buy(SysExchangeCrystalVo entry)
    {
        if (entry.job == MeVo.instance.job) base.Buy(entry);
        else ConfirmMgr.Instance.ShowSelectOneAlert(Word("EquipDestory_ExchangeView_100"), ConfirmCommands.SELECT_ONE,
            () => base.Buy(entry));
    }
}
