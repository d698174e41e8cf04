namespace Realm.Game.Ui;

public class GetItemView : BaseView<GetItemView>
{
    public static bool CanNotOpen;
    public void SetPGoods(PGoods goods) { }
}
