namespace Realm.Game.Ui;

public class GetItemView : BaseView<GetItemView>
{
    /// <summary>Goods that the window will show when it opens.</summary>
    public void SetPGoods(PGoodsSimple goods) { }
}
