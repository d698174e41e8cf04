namespace Realm.Game.Modules.Equipment;

public class EquipStarMode : BaseMode<EquipStarMode>;
