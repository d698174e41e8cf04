namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipList
{
    public static bool ReLoginTag;
}
