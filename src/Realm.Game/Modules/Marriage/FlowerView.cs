/*
 * Opens as the plain OpenView does, whichever roleId is given.
 */
namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class FlowerView : BaseView<FlowerView>
{
    public void OpenView(ulong roleId) => OpenView();
}
