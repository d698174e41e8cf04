namespace Realm.Game.Modules.Shop;

/// <summary>Buys an offer of the shop.</summary>
[Unbuilt]
public class MallPuyView : BaseView<MallPuyView>
{
    public void OpenView(PLimitGoods offer, byte openType) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
