namespace Realm.Game.Scene.Entry;

/// <summary>Strews traps over a dungeon, as its table row says.</summary>
public sealed class TrapSpawnMgr
{
    public static readonly TrapSpawnMgr instance = new();

    public void start() { } // TODO
    public void stop() { } // TODO
    public void execute() { } // TODO
}
