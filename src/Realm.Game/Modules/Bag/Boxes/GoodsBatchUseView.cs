namespace Realm.Game.Modules.Bag.Boxes;

[Unbuilt]
public class GoodsBatchUseView : BaseView<GoodsBatchUseView>
{
    public void SetGoodsInfo(PGoods goods) { }
}
