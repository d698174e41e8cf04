/*
 * Opens through the inherited OpenView, which is not given the type.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetEquiptMainView : BaseView<PetEquiptMainView>
{
    public void OpenView(PetView.OpenType type) => OpenView();
}
