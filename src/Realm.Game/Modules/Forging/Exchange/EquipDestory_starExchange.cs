namespace Realm.Game.Modules.Forging.Exchange;

/// <summary>Star gear of any job for the star currency, whichever goods an offer names as its price.</summary>
public sealed class EquipDestory_starExchange : ExchangePage<EquipDestory_starExchange>
{
    protected override int WornAs => 2;
    protected override bool CanExchange() => Mode.starEqiupCanExchange();
    protected override bool CanExchange(uint type) => Mode.starEqiupCanExchange(type);
    protected override bool Lists(SysExchangeCrystalVo entry) => true;
    protected override ulong Owned(uint goodsId) => Salvage.StarsOwned;
    protected override void NameTab(UILabel label, string name) => label.text = name;
}
