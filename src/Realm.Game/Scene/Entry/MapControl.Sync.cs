namespace Realm.Game.Scene.Entry;

// Steps, jumps, dashes and reactions to hits, as the other clients report them and as this one does.
public partial class MapControl
{
    void Fun_4_9(INetData data) { } // TODO
    void Fun_4_18(INetData data) { } // TODO
    void Fun_4_23(INetData data) { }
    void Fun_4_46(INetData data) { }
    void Fun_4_50(INetData data) { } // TODO
    void Fun_4_52(INetData data) { }
    void Fun_4_53(INetData data) { } // TODO
    void Fun_4_54(INetData data) { } // TODO
    void Fun_4_55(INetData data) { } // TODO
    void Fun_4_56(INetData data) { } // TODO
    void Fun_4_57(INetData data) { } // TODO
    void Fun_4_65(INetData data) { } // TODO

    public void SendJumpPath(int vx, int vy, int x, int y, byte type) { } // TODO
    public void SendSynHitBack(ulong id, int type, int dir, int action, float time, Vector3 startPos, Vector3 endPos) { } // TODO
    public void SendSynBreak(ulong id, int type, int dir, Vector3 pos) { } // TODO
    public void SendSynBeAttack(ulong id, int type, int dir, int action) { }
    public void SendSynHitFloat(ulong id, int type, int dir, int action, Vector3 pos, float speedX, float speedY, float bodyY) { }
    public void Request_4_65(int x, int y, byte dir) { } // TODO
    public void WhereEnemy() { } // TODO
}
