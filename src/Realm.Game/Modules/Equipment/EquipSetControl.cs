namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipSetControl : BaseControl<EquipSetControl>;
