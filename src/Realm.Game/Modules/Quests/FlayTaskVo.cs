namespace Realm.Game.Modules.Quests;

public class FlayTaskVo
{
    public TaskVo? task;
    public uint mapId;
    public ushort tx, ty;
    
    public void Clear() => task = null;
}
