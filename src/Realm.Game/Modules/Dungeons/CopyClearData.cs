namespace Realm.Game.Modules.Dungeons;

/// <summary>How much of something clears a dungeon, and how much there has been.</summary>
public class CopyClearData
{
    public int id, num, currentValue;
}

public enum CopyClearDataType { TYPE_KILL_MONSTER, TYPE_CONTINUE_CUT, TYPE_COLLECT_ITEM, TYPE_LIVE_TIME }
