namespace Realm.Game.Modules.Dungeons;

/// <summary>How much of something clears a dungeon; id 0 means anything of its kind.</summary>
public class CopyClearData
{
    public int id;
    public int num;
}
