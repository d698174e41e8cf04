/*
 * Accepts calls to place the list, open it and change its set, but does nothing with them.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipList : BaseView<EquipList>
{
    public enum OpenMode { RoleViewMode, BagMode }

    public static bool ReLoginTag;
    public void setParent(SceneObject parent, OpenMode openMode) { }
    public void OpenTheView(byte set, int subPanelId) { }
    public void OnChangeEquiptBySet(byte set) { }
}
