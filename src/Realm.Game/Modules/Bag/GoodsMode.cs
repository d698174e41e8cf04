namespace Realm.Game.Modules.Bag;

public class GoodsMode : BaseMode<GoodsMode>
{
    public uint getGoodsCountInBag(uint goodsId, int bind) => 0; // TODO
    public void ShowMindUseItemOnLoad() { }
    public void UpdateAllEquipFight(bool all) { } // TODO
}
