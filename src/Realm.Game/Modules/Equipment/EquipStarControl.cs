/*
 * Adds no listener and no request to the base control.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class EquipStarControl : BaseControl<EquipStarControl>;
