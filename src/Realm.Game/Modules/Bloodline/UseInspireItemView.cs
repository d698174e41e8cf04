namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class UseInspireItemView : BaseView<UseInspireItemView>
{
    public void OpenViewById(uint goodsID) => OpenView();
}
