namespace Realm.Game.Modules.Quests;

/// <summary>The monsters that a quest sends the player to; <c>monsterPos</c> is x, y and the map.</summary>
public sealed class TaskMonsterVo(uint TaskId, uint monsterId, Vector3 monsterPos)
{
    public uint TaskId = TaskId;
    public uint monsterId = monsterId;
    public Vector3 monsterPos = monsterPos;
}
