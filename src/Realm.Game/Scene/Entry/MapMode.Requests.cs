namespace Realm.Game.Scene.Entry;

public partial class MapMode
{
    public bool changeScene(uint mapId, bool isBornPlace, float toX, float toY, uint npcId, Action? func, bool forceRefresh, bool showEffect, bool needCheckDie) => false; // TODO
    public void write_4_1(uint mapId, bool isBornPlace, float toX, float toY, uint npcId, Action? func) { } // TODO
    public void ApplySceneInfo() { } // TODO
    public void changePhase(byte phase) { } // TODO
    public void SendRolePoint(ushort x, ushort y, bool force) { } // TODO
    public void SendRoleMovePath(PPath path, uint type, ulong id) { } // TODO
    public void SendDisplayMovePath(List<PPath>? paths, uint type, ulong id) { } // TODO
    public void MonsterDeath(uint id, byte dieType, ushort posX, ushort posY, List<PGoodsSimple> goods, List<PKeyValue64> petHp) { } // TODO
    public void RoleDeath(ulong id) { } // TODO
    public void SendPetDeath(ulong id) { } // TODO
    public void FightNpc(ulong roleId, uint taskId, bool help) { } // TODO
}
