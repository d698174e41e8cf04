namespace Realm.Game.Modules.Bag;

public class WarehouseMode : BaseMode<WarehouseMode>
{
    public int capacity;
    public int capacity1;
}
