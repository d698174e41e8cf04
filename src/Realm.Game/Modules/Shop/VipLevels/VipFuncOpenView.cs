namespace Realm.Game.Modules.Shop.VipLevels;

[Unbuilt]
public class VipFuncOpenView : BaseView<VipFuncOpenView>
{
    public void OpenTheView(SysVipInfoVo vip) => OpenView();
}
