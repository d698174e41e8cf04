namespace Realm.Game.Modules.Bag;

/// <summary>A box that offers some things by chance. The detail window shows it for now.</summary>
[Unbuilt]
public class GoodsRandomSelectTipsView : BaseView<GoodsRandomSelectTipsView>
{
    public void OpenView(uint goodsId, uint uid) => TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsId));
}
