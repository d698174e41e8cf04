namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class OffHookQuickBuyView : BaseView<OffHookQuickBuyView>
{
    public void InitOpenView(uint goodsId) { }
}
