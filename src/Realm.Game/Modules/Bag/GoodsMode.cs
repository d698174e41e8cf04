namespace Realm.Game.Modules.Bag;

public class GoodsMode : BaseMode<GoodsMode>
{
    public void UpdateAllEquipFight(bool all) { } // TODO
}
