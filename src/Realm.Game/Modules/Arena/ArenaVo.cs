namespace Realm.Game.Modules.Arena;

/// <summary>The player's standing in the arena.</summary>
[Unbuilt]
public class ArenaVo
{
    public ushort buyTimes;

    /// <summary>Of the last duel: 0 is a win.</summary>
    public byte challengeResult;
    public List<PKeyValue> reward = [];
    public uint rank, score, UpScore, dan;
}
