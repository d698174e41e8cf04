namespace Realm.Game.Ui;

public class GetItemView : BaseView<GetItemView>
{
    public static bool CanNotOpen;

    /// <summary>Goods that the window will show when it opens.</summary>
    public void SetPGoods(PGoodsSimple goods) { }
}
