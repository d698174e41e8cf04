namespace Realm.Game.Modules.Bag;

public class GoodsGuideToGetModel : BaseMode<GoodsGuideToGetModel>
{
    public void ClearStack() { }
}
