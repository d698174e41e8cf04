namespace Realm.Game.Modules.Bag;

public class GoodsDetailView : BaseView<GoodsDetailView>
{
    public void OpenView(Vector3 pos, PGoods? goods, bool isGuideCompound = false, bool isNoBag = false, bool isSource = false, bool showAccess = true,
        float x = 0, float y = 0, bool IsAutoMoveUI = true) { } // TODO
    public void Follow(List<PGoods> changed) { }
    public void Forget(List<uint> ids) { }
}
