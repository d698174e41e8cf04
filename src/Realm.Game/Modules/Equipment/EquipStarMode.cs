namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipStarMode : BaseMode<EquipStarMode>
{
    public bool NeedCheckEquipStar;
}
