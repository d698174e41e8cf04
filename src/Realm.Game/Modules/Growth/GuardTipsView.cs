namespace Realm.Game.Modules.Growth;

/// <summary>Explains a guardian. The detail window shows it for now.</summary>
[Unbuilt]
public class GuardTipsView : BaseView<GuardTipsView>
{
    public void openViewByGoodsId(uint goodsId, PopupRule rule, uint level, float clickX, float clickY, bool isShowUse_tips, uint bagId) =>
        TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsId), new(clickX, clickY, 0));
}
