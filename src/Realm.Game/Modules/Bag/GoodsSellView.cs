namespace Realm.Game.Modules.Bag;

public sealed class GoodsSellView : BaseView<GoodsSellView>
{
    public void updateSellCount() { }
}
