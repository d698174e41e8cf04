namespace Realm.Game.Modules.Bag;

public class GoodsControl : BaseControl<GoodsControl>
{
    public bool isFirstUpdateGoodsInfo = true;
}
