/*
 * Takes notices of level, money and goods without acting on them, so the equipment dot it reports
 * is always off.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class MagicExchangeMode : BaseMode<MagicExchangeMode>
{
    public void OnLevelUpdate() { }
    public void OnDataReadyOK() { }
    public void OnMoneyUpdate() { }
    public void OnGoodsVirtualUpdate() { }
    public void OnGoodsUpdate() { }
    public const int UPDATE_EXCHANGE_EQUIP = 3;
    public bool EquipExchangeHHHDState => false;
}
