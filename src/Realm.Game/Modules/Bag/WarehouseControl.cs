/*
 * Declares a controller, marked Unbuilt, that adds nothing to its base.
 */
namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class WarehouseControl : BaseControl<WarehouseControl>;
