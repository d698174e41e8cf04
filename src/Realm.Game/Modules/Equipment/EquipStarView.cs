/*
 * Hands itself to ViewManager.Refuse when asked to open.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipStarView : BaseView<EquipStarView>
{
    public override bool IsLazyUI => true;
    public override void OpenView() => ViewManager.Refuse(this);
}
