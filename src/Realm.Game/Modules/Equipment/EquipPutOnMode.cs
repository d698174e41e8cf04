namespace Realm.Game.Modules.Equipment;

public class EquipPutOnMode : BaseMode<EquipPutOnMode>
{
    public bool ChangeMapShowTips;
}
