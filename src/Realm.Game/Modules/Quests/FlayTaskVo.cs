namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class FlayTaskVo
{
    public TaskVo? task;
    public uint mapId;
    public ushort tx, ty;
    
    public void Clear() => task = null;
}
