/*
 * Adds one public flag, false at first, to its base.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class StarEquipMode : BaseMode<StarEquipMode>
{
    public bool needCheckTime;
}
