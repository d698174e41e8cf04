namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallMainView : BaseView<MallMainView>
{
    public const int FirstPay = 4;
}
