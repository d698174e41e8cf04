/*
 * Ignores requests to open, while closing goes straight to CloseView.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipPutOnView : BaseView<EquipPutOnView>
{
    public void OpenTheView() { }
    public void CloseViewAndClearData() => CloseView();
}
