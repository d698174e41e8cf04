namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class PayUtils
{
    public static void GetOrderList() { }
    public static void CheckTencentConfirmOrder() { }
}
