/*
 * Opens the same view for any sub-type and ignores the parent.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class EquipDestroyView : BaseView<EquipDestroyView>
{
    public void setParent(SceneObject? parent) { }
    public void OpenView(int subType) => OpenView();
}
