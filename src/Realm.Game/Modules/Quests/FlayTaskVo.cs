namespace Realm.Game.Modules.Quests;

/// <summary>A flight to a quest's place: the quest goes on when the player has landed there. Empty without a quest.</summary>
public struct FlayTaskVo(TaskVo? task, uint mapId, uint tx, uint ty)
{
    public TaskVo? task = task;
    public uint mapId = mapId, tx = tx, ty = ty;

    public void Clear() => task = null;
}
