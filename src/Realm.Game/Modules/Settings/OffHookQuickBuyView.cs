namespace Realm.Game.Modules.Settings;

public class OffHookQuickBuyView : BaseView<OffHookQuickBuyView>
{
    public void InitOpenView(uint goodsId) { }
}
