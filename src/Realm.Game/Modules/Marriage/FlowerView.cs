namespace Realm.Game.Modules.Marriage;

public class FlowerView : BaseView<FlowerView>
{
    public void OpenView(ulong roleId) => OpenView();
}
