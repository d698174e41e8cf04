namespace Realm.Game.Modules.Shop.VipLevels;

[Unbuilt]
public class VipNeedTipsView : BaseView<VipNeedTipsView>
{
    public void OpenTheView(int vip, int mcId) => OpenView();
}
