namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class ZazeDoorBossMode : BaseMode<ZazeDoorBossMode>
{
    /// <summary>Server time until which the boss behind the gate waits, and how often the player has left it.</summary>
    public int downTime, downTimes;
    public bool IsOcuppier(ulong id) => false;
    public uint GetMyFouceAndAliveBossId() => 0;
}
