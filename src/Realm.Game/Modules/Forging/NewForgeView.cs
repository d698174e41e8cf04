/*
 * Opens the same view whichever suit number is passed.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class NewForgeView : BaseView<NewForgeView>
{
    public override bool IsLazyUI => true;
    public void OpenTheView(uint suit) => OpenView();
}
