namespace Realm.Game.Scene.Entry;

/// <summary>The people of the map: those of its data at once, those that the server places one by one.</summary>
public sealed class NpcMgr : BaseMode<NpcMgr>
{
    /// <summary>Server NPCs that wait for their display, by map.</summary>
    public Dictionary<string, List<DisplayVo>> ServerNpcVoList { get; } = [];
    public float delay => 0.1f;

    public void addServerNpc(string mapId, uint id, uint npcId, float x, float y, uint enterNum, byte state) { } // TODO
    public void addInvasionNpc(ushort id, float x, float y, byte state, bool isBoss, uint cd) { } // TODO
    public void PutInvasionNpcIntoServerNpcVoList(NpcVo vo) { } // TODO
    public void UpdateNPCState(string id, byte state) { } // TODO
    public void UpdateInvasionNpc(string id, byte state, bool isBoss) { } // TODO
    public void UpdateInvasionNpcCD(string id, uint endTime) { } // TODO
    public void RemoveNpc(string id) { } // TODO
    public void CreateNpc(uint id, float x, float y) { } // TODO
    public void start() { } // TODO
    public void stop() { } // TODO
    public void execute() { } // TODO
    public void NpcLoadCallback(BaseDisplay npcDisplay) { } // TODO
}
