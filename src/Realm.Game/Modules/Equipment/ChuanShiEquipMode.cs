/*
 * Answers with no hint and no piece; the Inherited namespace has a working class of this name.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class ChuanShiEquipMode : BaseMode<ChuanShiEquipMode>
{
    public bool IsShowUptips(PGoods goods) => false;
    public PGoods? GetGoodsInfoByPos(int pos) => null;
}
