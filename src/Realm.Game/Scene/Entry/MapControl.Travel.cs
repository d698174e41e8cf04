namespace Realm.Game.Scene.Entry;

// Inspiration of a map, answers to flights, and where to dig.
public partial class MapControl
{
    /// <summary>The server accepted a flight; the next map ends the walk that it replaced.</summary>
    public bool isfly;

    void Fun_4_30(INetData data) { } // TODO
    void Fun_4_31(INetData data) { } // TODO
    void Fun_4_48(INetData data) { } // TODO
    void Fun_4_49(INetData data) { } // TODO

    public void RequestGuWuInfo(int mapID) { } // TODO
    public void RequestGuWu(int mapID) { } // TODO
    public Vector3 getWabaoNewPoint(uint mapId, Vector3 pos) => pos; // TODO
}
