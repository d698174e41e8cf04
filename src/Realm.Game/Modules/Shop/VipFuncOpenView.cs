namespace Realm.Game.Modules.Shop;

public class VipFuncOpenView : BaseView<VipFuncOpenView>
{
    public void OpenTheView(SysVipInfoVo vip) => OpenView();
}
