/*
 * Declares a view, marked Unbuilt, that adds nothing to its base.
 */
namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class WarehouseView : BaseView<WarehouseView>;
