namespace Realm.Game.Scene.Entry;

// What monsters leave behind, and who picks it up.
public partial class MapControl
{
    /// <summary>Goods shown since the map was loaded, by drop id.</summary>
    public readonly Dictionary<uint, PGoodsSimple> dropDic = [];
    /// <summary>Own drops that the server has handed over.</summary>
    public readonly List<uint> pickList = [];

    void Fun_4_60(INetData data) { } // TODO
    void Fun_4_61(INetData data) { } // TODO
    void Fun_4_62(INetData data) { } // TODO
    void Fun_8_58(INetData data) { } // TODO
    void Fun_8_59(INetData data) { } // TODO

    public void ItemDrop(uint id, PGoodsSimple goods, uint x, uint y, Vector3 pos, byte type) { } // TODO
    public void Request_4_62(uint id) { } // TODO
    public void RequestPickItem(uint id) { } // TODO
    public List<Vector3> GetDropHurtPoints(float mx, float my, int num) => []; // TODO
    public Vector3 GetNearestCanGoPosition(float x, float y, bool isTile) => new(x, y, 0); // TODO
}
