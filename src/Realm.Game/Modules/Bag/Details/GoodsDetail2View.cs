namespace Realm.Game.Modules.Bag.Details;

/// <summary>Explains goods that were clicked while the first detail window is open.</summary>
[Unbuilt]
public class GoodsDetail2View : BaseView<GoodsDetail2View>
{
    public void OpenView(PGoods goods, bool isGuideCompound, bool isNoBag, bool isSource, bool showAccess, float x, float y,
        bool IsAutoMoveUI) => GoodsDetailView.Instance.OpenView(Vector3.Zero, goods, isGuideCompound, isNoBag, isSource, showAccess, x, y);
}
