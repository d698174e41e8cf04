namespace Realm.Game.Modules.Equipment;

public class EquipList;
