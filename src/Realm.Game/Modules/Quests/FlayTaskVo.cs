namespace Realm.Game.Modules.Quests;

/// <summary>A flight on the way, and the quest that it serves.</summary>
public class FlayTaskVo(TaskVo? task, uint mapId, uint tx, uint ty)
{
    public TaskVo? task = task;
    public readonly uint mapId = mapId, tx = tx, ty = ty;

    /// <summary>It did not come about.</summary>
public class FlayTaskVo
{
    public TaskVo? task;
    public uint mapId;
    public ushort tx, ty;
    
    public void Clear() => task = null;
}
