namespace Realm.Game.Ui;

public class GoodsMindUseView : BaseView<GoodsMindUseView>
{
    /// <summary>What waits to be offered.</summary>
    public List<PGoods> pgoods = [];

    public void OpenListView() => OpenView();
}
