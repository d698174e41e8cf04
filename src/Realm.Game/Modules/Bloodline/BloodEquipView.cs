/*
 * Opens the same way whatever type and position are passed; setParent does nothing.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodEquipView : BaseView<BloodEquipView>
{
    public void setParent(SceneObject? parent) { }
    public void OpenView(uint type, int pos) => OpenView();
}
