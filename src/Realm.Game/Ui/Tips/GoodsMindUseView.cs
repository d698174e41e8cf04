namespace Realm.Game.Ui.Tips;

[Unbuilt]
public class GoodsMindUseView : BaseView<GoodsMindUseView>
{
    /// <summary>What waits to be offered.</summary>
    public List<PGoods> pgoods = [];

    public void OpenListView() => OpenView();
}
