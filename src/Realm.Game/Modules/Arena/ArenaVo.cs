namespace Realm.Game.Modules.Arena;

/// <summary>The player's standing in the arena.</summary>
[Unbuilt]
public class ArenaVo
{
    public ushort buyTimes;
}
