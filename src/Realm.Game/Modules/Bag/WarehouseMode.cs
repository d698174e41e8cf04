/*
 * Declares two capacities and two methods with empty bodies, so calling them changes nothing.
 */
namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class WarehouseMode : BaseMode<WarehouseMode>
{
    public int capacity;
    public int capacity1;
    public void DeleteGoods(byte repos, List<uint> ids) { }
    public void UpdateWarehoseCount(byte repos, byte count) { }
}
