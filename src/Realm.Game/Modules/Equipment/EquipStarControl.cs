namespace Realm.Game.Modules.Equipment;

public class EquipStarControl : BaseControl<EquipStarControl>;
