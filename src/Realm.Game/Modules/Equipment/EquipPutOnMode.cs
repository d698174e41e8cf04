/*
 * Accepts pieces to be checked as better gear but compares nothing. No method here adds to
 * tipsEquipList, so it holds only what callers put in.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipPutOnMode : BaseMode<EquipPutOnMode>
{
    public void CheckBetterWingEquip(PGoods goods) { }
    public void CheckBetterBloodEquip(PGoods goods) { }
    public void CheckBetterStarEquip(PGoods goods) { }
    public void CheckBetterElfEquip(PGoods goods) { }
    public void CheckBetterBadgeEquip(PGoods goods) { }
    public bool ChangeMapShowTips;
    public readonly List<PGoods> tipsEquipList = [];
    public void CheckBetterEquip(PGoods goods) { }
}
