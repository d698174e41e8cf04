/*
 * Sends the moves between bag and warehouse and takes in the server's answers. A move clears
 * WarehouseMode.canMove, which the click handlers check, and its answer sets it again; the goods
 * themselves are changed by 5_1 lists, of which only those for the two warehouse pages are passed
 * on.
 */
namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>Server traffic of the warehouse. A move changes nothing here: the server lists both stores.</summary>
public sealed class WarehouseControl : BaseControl<WarehouseControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_22, Fun_5_22);
        AppNet.main.addCMD(CMD.CMD_5_23, Fun_5_23);
    }

    public void PutInWarehouse(byte repos, uint id) => Move(Module_5.write_5_22(repos, id));
    public void GetFromWarehouse(byte repos, uint id) => Move(Module_5.write_5_23(repos, id));

    static void Move(ByteStream request)
    {
        WarehouseMode.Instance.canMove = false;
        Send(request);
    }

    void Fun_5_1(INetData data)
    {
        var msg = data.Read<GoodsInfoMsg_5_1>();
        if (WarehouseMode.Holds(msg.repos)) WarehouseMode.Instance.UpdateGoodsInfo(msg);
    }

    void Fun_5_22(INetData data) => Moved(data.Read<GoodsPutinStoreMsg_5_22>().code);
    void Fun_5_23(INetData data) => Moved(data.Read<GoodsTakeoutStoreMsg_5_23>().code);

    static void Moved(ushort code)
    {
        Accepted(code);
        // Set whatever the code says, so that a refused move does not block the next one.
        WarehouseMode.Instance.canMove = true;
    }
}
