namespace Realm.Game.Scene.Entry;

// Who comes onto the map and who leaves it.
public partial class MapControl
{
    void Fun_4_4(INetData data) { } // TODO
    void Fun_4_5(INetData data) { } // TODO
    void Fun_4_7(INetData data) { } // TODO
    void Fun_4_8(INetData data) { } // TODO
    void Fun_4_12(INetData data) { } // TODO
    void Fun_4_22(INetData data) { } // TODO
    void Fun_4_24(INetData data) { } // TODO
    void Fun_4_26(INetData data) { } // TODO
    void Fun_4_27(INetData data) { } // TODO
    void Fun_4_28(INetData data) { } // TODO
    void Fun_4_35(INetData data) { } // TODO
    void Fun_4_36(INetData data) { } // TODO
    void Fun_4_37(INetData data) { } // TODO
    void Fun_4_38(INetData data) { } // TODO
    void Fun_4_43(INetData data) { }
    void Fun_4_44(INetData data) { }
    void Fun_4_70(INetData data) { } // TODO
    void Fun_13_38(INetData data) { } // TODO

    public void AddMonList(List<PMapMon> monList) { } // TODO
    public void AddElemList(List<PMapElem> elemList) { } // TODO
    public void PickElemBuff(ulong id) { } // TODO
    public void RefreshMonsterByTrigger(ushort wave) { } // TODO
}
