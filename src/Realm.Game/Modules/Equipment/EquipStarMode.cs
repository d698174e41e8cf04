/*
 * Reports that nothing can be raised and that any set has zero stars.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipStarMode : BaseMode<EquipStarMode>
{
    public bool NeedCheckEquipStar;
    public const int UPDATE_STAR = 1;
    public bool CanUp => false;
    public int GetAllEquipStar(int set) => 0;
}
