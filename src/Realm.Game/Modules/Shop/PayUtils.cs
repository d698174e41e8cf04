namespace Realm.Game.Modules.Shop;

public class PayUtils
{
    public static void GetOrderList() { }
    public static void CheckTencentConfirmOrder() { }
}
