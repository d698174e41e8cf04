/*
 * Ignores the name and counts it receives and opens nothing.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public sealed class EquipSuitEnoughTipsView : BaseView<EquipSuitEnoughTipsView>
{
    public void OpenView(string name, int count, int needed) { }
}
