namespace Realm.Game.Modules.Equipment;

/// <summary>Sets a piece beside the one that is worn.</summary>
[Unbuilt]
public class EquiptTipsCompareView : BaseView<EquiptTipsCompareView>
{
    public void OpenView(PGoods _bagGoods, PGoods _roleGoods, byte set) => GoodsDetailView.Instance.OpenView(Vector3.Zero, _bagGoods);
}
