namespace Realm.Game.Modules.Bag;

/// <summary>A box of which one thing is chosen. The detail window shows it for now.</summary>
[Unbuilt]
public class GoodsSelectTipsView : BaseView<GoodsSelectTipsView>
{
    public void OpenView(uint goodsId, uint uid) => TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsId));
}
