namespace Realm.Game.Modules.Equipment;

public class EquipPutOnView : BaseView<EquipPutOnView>
{
    public void OpenTheView() { }
}
