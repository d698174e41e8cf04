namespace Realm.Game.Modules.Bag;

public class WarehouseMode : BaseMode<WarehouseMode>;
