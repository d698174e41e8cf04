namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>A window that nothing opens any more; scripts may.</summary>
public sealed class EquipmentUpAlert : BaseView<EquipmentUpAlert>;
