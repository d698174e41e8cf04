namespace Realm.Game.Modules.Bloodline;

public class UseInspireItemView : BaseView<UseInspireItemView>
{
    public void OpenViewById(uint goodsID) => OpenView();
}
