namespace Realm.Game.Modules.Equipment;

public class EquipList
{
    public static bool ReLoginTag;
}
