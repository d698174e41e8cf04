namespace Realm.Game.Modules.Equipment;

public class EquipSetControl : BaseControl<EquipSetControl>;
