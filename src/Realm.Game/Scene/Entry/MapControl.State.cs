namespace Realm.Game.Scene.Entry;

// What changes about actors that are on the map.
public partial class MapControl
{
    void Fun_4_10(INetData data) { } // TODO
    void Fun_4_11(INetData data) { } // TODO
    void Fun_4_25(INetData data) { } // TODO
    void Fun_4_40(INetData data) { } // TODO
    void Fun_4_41(INetData data) { }
    void Fun_4_47(INetData data) { } // TODO
    void Fun_4_51(INetData data) { }
    void Fun_4_68(INetData data) { } // TODO
    void Fun_4_69(INetData data) { } // TODO
}
