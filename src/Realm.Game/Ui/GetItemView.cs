namespace Realm.Game.Ui;

public class GetItemView : BaseView<GetItemView>
{
    public static bool CanNotOpen;
}
