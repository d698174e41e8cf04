namespace Realm.Game.Modules.Bag;

public class WarehouseControl : BaseControl<WarehouseControl>;
