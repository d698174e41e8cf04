namespace Realm.Game.Modules.Bag;

public class GoodsView : BaseView<GoodsView>
{
    public PGoods? CurrentGoods;
    public void UpdateBagUseInfo() { }
}
