namespace Realm.Game.Modules.Equipment;

public sealed class EquipSuitEnoughTipsView : BaseView<EquipSuitEnoughTipsView>;
