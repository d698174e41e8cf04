namespace Realm.Game.Modules.Equipment;

public sealed class EquipSuitEnoughTipsView : BaseView<EquipSuitEnoughTipsView>
{
    public void OpenView(string name, int count, int needed) { }
}
