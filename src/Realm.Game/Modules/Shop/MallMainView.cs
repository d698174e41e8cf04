namespace Realm.Game.Modules.Shop;

public class MallMainView : BaseView<MallMainView>
{
    public const int FirstPay = 4;
}
