namespace Realm.Game.Modules.Equipment;

public class EquipStarMode : BaseMode<EquipStarMode>
{
    public bool NeedCheckEquipStar;
}
