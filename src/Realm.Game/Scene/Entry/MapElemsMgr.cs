namespace Realm.Game.Scene.Entry;

/// <summary>Things that the server lays on the map, and the barriers that close behind a wave of monsters.</summary>
public sealed class MapElemsMgr : BaseMode<MapElemsMgr>
{
    /// <summary>The scene stands: things are shown as they come.</summary>
    public bool IsStart;
    /// <summary>A wave waits for the player to come near.</summary>
    public bool isWaitingMonsterBorn;

    public void AddTrap(TrapVo vo) { } // TODO
    public void RemoveTrap(ulong id) { } // TODO
    public void PlayEffect(uint id) { }
    public void start() { } // TODO
    public void stop() { } // TODO
    public void execute() { } // TODO
    public void Reset() { } // TODO
    public void AddEatedGold(ulong id) { } // TODO
    public void DoBarriersLogic() { } // TODO
    public bool CheckCanStartMonsterBorn() => true; // TODO
}
