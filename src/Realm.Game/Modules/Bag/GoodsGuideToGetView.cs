namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class GoodsGuideToGetView : BaseView<GoodsGuideToGetView>
{
    /// <summary>Tells where goods are to be had.</summary>
    public void OpenTheView(uint goodsId, Action? okCallBack = null) =>
        MessageManager.Show(string.Format(Word("GoodsGuideToGetView.more"), GoodsConst.GetItemName(goodsId, false)));
}
