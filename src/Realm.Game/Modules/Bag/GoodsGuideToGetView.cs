namespace Realm.Game.Modules.Bag;

public class GoodsGuideToGetView : BaseView<GoodsGuideToGetView>
{
    public void OpenTheView(uint goodsId, Action? callback) { }
}
