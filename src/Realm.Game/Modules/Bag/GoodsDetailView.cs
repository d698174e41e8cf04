namespace Realm.Game.Modules.Bag;

public class GoodsDetailView : BaseView<GoodsDetailView>
{
    public void Follow(List<PGoods> changed) { }
    public void Forget(List<uint> ids) { }
}
