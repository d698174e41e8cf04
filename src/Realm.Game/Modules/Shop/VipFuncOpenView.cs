/*
 * A view whose opener takes a VIP row and goes straight to OpenView.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class VipFuncOpenView : BaseView<VipFuncOpenView>
{
    public void OpenTheView(SysVipInfoVo vip) => OpenView();
}
