namespace Realm.Game.Modules.Equipment;

public class StarEquipMode : BaseMode<StarEquipMode>
{
    public bool needCheckTime;
}
